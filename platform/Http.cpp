#include "platform/Http.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <condition_variable>
#include <cstdio>
#include <fstream>
#include <mutex>
#include <optional>
#include <queue>
#include <thread>
#include <vector>

#include "engine/Files.h"
#include "engine/Guard.h"
#include "platform/Connection.h"

namespace platform::Http {

namespace {

constexpr size_t largestReply = 64 << 20;
constexpr double longestSilence = 20;  // seconds
constexpr int workers = 4;

struct Address {
    std::string name, host, path = "/";  // `name` with the port, as the host knows itself
    int port = 443;
    Connection::Secrecy secrecy = Connection::Secrecy::tls;
};

std::optional<Address> parseUrl(std::string_view url) {
    Address address;
    if (url.starts_with("http://")) address.port = 80, address.secrecy = Connection::Secrecy::plain;
    else if (!url.starts_with("https://")) return {};
    url.remove_prefix(url.find("//") + 2);
    size_t end = std::min(url.find_first_of("/?"), url.size());
    std::string_view host = url.substr(0, end);
    address.name = host;
    if (end < url.size()) address.path = (url[end] == '?' ? "/" : "") + std::string(url.substr(end));
    if (size_t colon = host.rfind(':'); colon != host.npos && host.back() != ']') {
        auto number = host.substr(colon + 1);
        if (std::from_chars(number.data(), number.data() + number.size(), address.port).ec != std::errc()) return {};
        host = host.substr(0, colon);
    }
    if (host.starts_with('[') && host.ends_with(']')) host = host.substr(1, host.size() - 2);
    address.host = host;
    // Neither a line break nor a space may smuggle in a second request.
    if (host.empty() || std::any_of(address.path.begin(), address.path.end(), [](unsigned char c) { return c <= ' '; }))
        return {};
    return address;
}

std::string head(const Request& request, const Address& to) {
    static constexpr const char* names[] = {"GET ", "POST ", "PUT "};
    std::string text = names[request.method] + to.path + " HTTP/1.1\r\nHost: " + to.name +
                       "\r\nConnection: close\r\nAccept-Encoding: identity\r\n";
    if (request.method != GET || !request.body.empty())
        text +=
            "Content-Type: application/x-www-form-urlencoded\r\nContent-Length: " + std::to_string(request.body.size()) + "\r\n";
    return text + "\r\n";
}

bool save(const std::string& path, const std::string& body) {
    std::string part = path + ".part";
    std::ofstream file(part, std::ios::binary);
    file.write(body.data(), std::streamsize(body.size()));
    file.close();
    return file && std::rename(part.c_str(), path.c_str()) == 0;
}

Response fetch(const Request& request, std::string& error) {
    auto address = parseUrl(request.url);
    if (!address) error = "no address of a web service";
    auto connection = address ? Connection::open(address->host, address->port, address->secrecy, longestSilence, error) : nullptr;
    if (!connection) {
        if (address) error = address->name + ": " + error;  // never the path
        return {};
    }
    std::string sending = head(request, *address) + request.body, reply;
    char buffer[16384];
    for (int got = 0; got != Connection::ended && reply.size() < largestReply;) {
        int sent = connection->write(sending);
        if (sent > 0) sending.erase(0, size_t(sent));
        got = connection->read(buffer, sizeof buffer);
        if (got > 0) reply.append(buffer, size_t(got));
        if (got == 0 && sent <= 0 && !connection->wait(!sending.empty(), longestSilence)) return {};
    }
    Response response = parse(reply);
    if (response.status == 200 && !request.file.empty()) {
        if (!save(request.file, response.body)) response.status = 0;
        response.body.clear();
    }
    return response;
}

struct Job {
    Request request;
    std::function<void(const Response&)> done;
    Response response;
    std::string error;
};

// Never destroyed: its threads may outlast `main`.
struct Office {
    std::mutex mutex;
    std::condition_variable come;
    std::queue<Job> open;
    std::vector<Job> finished;
    size_t running = 0;  // sent and not yet handed out
    int threads = 0;

    void work() {
        for (std::unique_lock lock(mutex);;) {
            come.wait(lock, [this] { return !open.empty(); });
            Job job = std::move(open.front());
            open.pop();
            lock.unlock();
            job.response = fetch(job.request, job.error);
            lock.lock();
            finished.push_back(std::move(job));
        }
    }
};
Office& office() {
    static auto* it = new Office;
    return *it;
}

bool sameWord(std::string_view a, std::string_view b) {
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](char x, char y) { return std::tolower(x) == std::tolower(y); });
}

std::optional<std::string> joinChunks(std::string_view rest) {
    for (std::string body;;) {
        size_t size = 0, end = rest.find("\r\n");
        if (end == rest.npos || std::from_chars(rest.data(), rest.data() + end, size, 16).ec != std::errc()) return {};
        rest.remove_prefix(end + 2);
        if (size == 0) return body;
        if (size > rest.size() || rest.size() - size < 2) return {};
        body += rest.substr(0, size);
        rest.remove_prefix(size + 2);
    }
}

}  // namespace

Response parse(std::string_view reply) {
    Response response;
    size_t end = reply.find("\r\n\r\n");
    if (end == reply.npos || !reply.starts_with("HTTP/1.") || reply.size() < 12) return {};
    std::from_chars(reply.data() + 9, reply.data() + 12, response.status);
    std::string_view lines = reply.substr(0, end), body = reply.substr(end + 4);
    std::optional<size_t> length;
    bool chunked = false;
    while (!lines.empty()) {
        std::string_view line = lines.substr(0, lines.find("\r\n"));
        lines.remove_prefix(std::min(lines.size(), line.size() + 2));
        size_t colon = line.find(':');
        if (colon == line.npos) continue;
        std::string_view name = line.substr(0, colon), value = line.substr(colon + 1);
        value.remove_prefix(std::min(value.find_first_not_of(' '), value.size()));
        if (sameWord(name, "Transfer-Encoding")) chunked = sameWord(value, "chunked");
        if (size_t number; sameWord(name, "Content-Length") &&
                           std::from_chars(value.data(), value.data() + value.size(), number).ec == std::errc())
            length = number;
    }
    if (chunked) {
        auto whole = joinChunks(body);
        if (!whole) return {};
        response.body = std::move(*whole);
    } else {
        if (length && body.size() < *length) return {};
        response.body = body.substr(0, length.value_or(body.size()));
    }
    return response;
}

void send(Request request, std::function<void(const Response&)> done) {
    Office& all = office();
    std::lock_guard lock(all.mutex);
    all.open.push({std::move(request), std::move(done), {}, {}});
    if (++all.running > size_t(all.threads) && all.threads < workers) {
        ++all.threads;
        std::thread([&all] { all.work(); }).detach();
    }
    all.come.notify_one();
}

void deliver() {
    Office& all = office();
    std::vector<Job> finished;
    {
        std::lock_guard lock(all.mutex);
        finished.swap(all.finished);
        all.running -= finished.size();
    }
    for (Job& job : finished) {
        if (!job.error.empty()) engine::complain(job.error);
        if (job.done) engine::guard(job.done, job.response);
    }
}

size_t waiting() {
    Office& all = office();
    std::lock_guard lock(all.mutex);
    return all.running;
}

}  // namespace platform::Http

/*
 * Runs web requests on a few threads. `send` queues a job, a worker takes it and runs `fetch`,
 * which makes one `exchange` for each redirect, and `deliver` later calls the handlers on its
 * caller's thread. The pool's mutex guards the queue, the results and the counters, but is not
 * held during a transfer or a handler.
 */
#include "platform/Http.h"

#include <curl/curl.h>

#include <condition_variable>
#include <cstdlib>
#include <memory>
#include <mutex>
#include <queue>
#include <thread>
#include <vector>

#include "engine/Files.h"
#include "engine/Guard.h"
#include "platform/Connection.h"
#include "platform/SafeFile.h"

namespace platform::Http {

namespace {

using Clock = std::chrono::steady_clock;

constexpr int workers = 4, mostRedirects = 5;

// Returns an empty text if the URL is invalid or lacks the part, so `isSafe` refuses such a URL.
// The brackets of an IPv6 host are removed: "[::1]" becomes "::1", the form that `isThisMachine`
// knows.
std::string partOf(const std::string& url, CURLUPart part) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
    char* text = nullptr;
    if (curl_url_set(parsed.get(), CURLUPART_URL, url.c_str(), 0) || curl_url_get(parsed.get(), part, &text, 0)) return {};
    std::string found = text;
    curl_free(text);
    return found.starts_with('[') ? found.substr(1, found.size() - 2) : found;
}

bool isSafe(const std::string& url) {
    std::string scheme = partOf(url, CURLUPART_SCHEME);
    return scheme == "https" || (scheme == "http" && Connection::mayBePlain(partOf(url, CURLUPART_HOST)));
}

struct Reply {
    size_t maxSize;
    Response response{};
    std::string redirect{};
};

// Returning less than `count` makes curl stop with CURLE_WRITE_ERROR, which `fetch` reports as
// "too large". With a limit of 100 and 90 bytes stored, 11 more are refused. The body never
// exceeds the limit, so the subtraction cannot wrap around.
size_t append(char* bytes, size_t, size_t count, Reply* reply) {
    if (count > reply->maxSize - reply->response.body.size()) return 0;
    reply->response.body.append(bytes, count);
    return count;
}

CURLcode exchange(const Request& request, Clock::time_point deadline, Reply& reply) {
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> line(curl_easy_init(), curl_easy_cleanup);
    auto set = [&](CURLoption option, auto value) { curl_easy_setopt(line.get(), option, value); };
    // What is left of the time for all redirects. It is raised to at least 1 ms below, since curl
    // takes 0 as no limit.
    auto left = std::chrono::duration_cast<std::chrono::milliseconds>(deadline - Clock::now());
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_TIMEOUT_MS, std::max(1L, long(left.count())));
    set(CURLOPT_CONNECTTIMEOUT, 10L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_WRITEFUNCTION, append);
    set(CURLOPT_WRITEDATA, &reply);
    // An empty proxy also overrides one from the environment, which could not reach this machine's
    // own server.
    if (Connection::isThisMachine(partOf(request.url, CURLUPART_HOST))) set(CURLOPT_PROXY, "");
    if (const char* certificates = std::getenv("SSL_CERT_FILE")) set(CURLOPT_CAINFO, certificates);  // as OpenSSL does
    // The method is named explicitly because setting a body alone would make it a POST. The names
    // must be in the order of `Method`. Curl does not copy the body, so `request` must outlive the
    // transfer.
    if (request.method != GET || !request.body.empty()) {
        constexpr const char* names[] = {"GET", "POST", "PUT"};
        set(CURLOPT_CUSTOMREQUEST, names[request.method]);
        set(CURLOPT_POSTFIELDSIZE, long(request.body.size()));
        set(CURLOPT_POSTFIELDS, request.body.data());
    }
    if (CURLcode failure = curl_easy_perform(line.get())) return failure;
    long status = 0;
    char* redirect = nullptr;
    curl_easy_getinfo(line.get(), CURLINFO_RESPONSE_CODE, &status);
    // Curl only reports the target, as it is not told to follow it. The text belongs to the
    // handle, hence the copy below.
    curl_easy_getinfo(line.get(), CURLINFO_REDIRECT_URL, &redirect);
    reply.response.status = int(status);
    reply.redirect = redirect ? redirect : "";
    return CURLE_OK;
}

// Follows redirects itself, so that `isSafe` checks each URL, but never with a form, which may contain secrets.
Response fetch(Request request, std::string& error) {
    auto deadline = Clock::now() + request.timeout;
    // Makes up to six exchanges: the first and five redirects. Each starts with a new Reply, so
    // the body of a redirect is not mixed into the next.
    for (int turn = 0; turn <= mostRedirects; ++turn) {
        Reply reply{request.maxSize};
        CURLcode failure = isSafe(request.url) ? exchange(request, deadline, reply) : CURLE_UNSUPPORTED_PROTOCOL;
        if (failure) {
            const char* why = failure == CURLE_WRITE_ERROR ? "too large" : curl_easy_strerror(failure);
            error = partOf(request.url, CURLUPART_HOST) + ": no answer (" + why + ")";  // the path may be secret
            return {};
        }
        if (!reply.redirect.empty() && request.method == GET && request.body.empty()) {
            request.url = reply.redirect;
            continue;
        }
        // Other statuses, including the redirect of a form, go back with their body, neither
        // converted nor saved.
        if (reply.response.status != 200) return reply.response;
        if (request.convert && (reply.response.body = request.convert(reply.response.body)).empty()) return {};
        if (request.file.empty()) return reply.response;
        return {replaceFile(request.file, reply.response.body) ? 200 : 0, {}};
    }
    error = partOf(request.url, CURLUPART_HOST) + ": no answer (too many redirects)";
    return {};
}

struct Job {
    Request request;
    std::function<void(const Response&)> done;
    Response response;
    std::string error;
};

// The requests and the threads that send them. Never destroyed: the threads may outlast `main`.
struct WorkerPool {
    std::mutex mutex;
    std::condition_variable wakeUp;
    std::queue<Job> open;
    std::vector<Job> finished;
    size_t running = 0;  // requests whose reply has not been delivered
    int threads = 0;

    void work() {
        for (std::unique_lock lock(mutex);;) {
            // The condition also covers a job queued before this thread began to wait, whose
            // notification it has missed.
            wakeUp.wait(lock, [this] { return !open.empty(); });
            Job job = std::move(open.front());
            open.pop();
            lock.unlock();
            job.response = fetch(job.request, job.error);
            lock.lock();
            finished.push_back(std::move(job));
        }
    }
};
WorkerPool& pool() {
    // Curl is initialized once, before the first worker exists.
    static auto* it = (curl_global_init(CURL_GLOBAL_DEFAULT), new WorkerPool);
    return *it;
}

}  // namespace

void send(Request request, std::function<void(const Response&)> done) {
    WorkerPool& all = pool();
    std::lock_guard lock(all.mutex);
    all.open.push({std::move(request), std::move(done), {}, {}});
    // `running` also counts replies not yet delivered. The first four requests, sent in one go,
    // start a thread each; a fifth waits in the queue.
    if (++all.running > size_t(all.threads) && all.threads < workers) {
        ++all.threads;
        std::thread([&all] { all.work(); }).detach();
    }
    all.wakeUp.notify_one();
}

void deliver() {
    WorkerPool& all = pool();
    std::vector<Job> finished;
    {
        std::lock_guard lock(all.mutex);
        // Takes the results out under the lock and calls the handlers without it, so that a
        // handler may call `send`, which locks the same mutex.
        finished.swap(all.finished);
        all.running -= finished.size();
    }
    for (Job& job : finished) {
        if (!job.error.empty()) engine::complain(job.error);
        if (job.done) engine::guard(job.done, job.response);
    }
}

size_t waiting() {
    WorkerPool& all = pool();
    std::lock_guard lock(all.mutex);
    return all.running;
}

}  // namespace platform::Http

#include "platform/SocketClient.h"

#include <netdb.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <mutex>
#include <utility>
#include <vector>

#include "engine/Guard.h"
#include "proto/Frame.h"

namespace platform {

// What both threads share; it lives until the network thread has seen the end of the line.
struct SocketClient::Line {
    int socket = -1;
    int wake[2] = {-1, -1};
    std::mutex mutex;
    std::string outgoing;
    std::vector<msg::Frame> incoming;
    std::atomic<bool> open{true};

    ~Line() {
        for (int fd : {socket, wake[0], wake[1]})
            if (fd >= 0) ::close(fd);
    }

    void work() {
        msg::FrameReader reader;
        std::string sending;
        while (open) {
            {
                std::lock_guard lock(mutex);
                sending += std::exchange(outgoing, {});
            }
            pollfd fds[2] = {{socket, short(POLLIN | (sending.empty() ? 0 : POLLOUT)), 0}, {wake[0], POLLIN, 0}};
            if (::poll(fds, 2, -1) < 0) continue;
            char buffer[16384];
            if (fds[1].revents) [[maybe_unused]] auto drained = ::read(wake[0], buffer, sizeof buffer);
            if (fds[0].revents & POLLOUT) {
                ssize_t sent = ::send(socket, sending.data(), sending.size(), MSG_NOSIGNAL);
                if (sent < 0) break;
                sending.erase(0, size_t(sent));
            }
            if (fds[0].revents & (POLLIN | POLLHUP | POLLERR)) {
                ssize_t got = ::recv(socket, buffer, sizeof buffer, 0);
                if (got <= 0) break;
                reader.feed({buffer, size_t(got)});
                std::lock_guard lock(mutex);
                while (auto frame = reader.next()) incoming.push_back(std::move(*frame));
                if (reader.broken()) break;
            }
        }
        open = false;
    }

    void nudge() const { [[maybe_unused]] auto written = ::write(wake[1], "", 1); }
};

SocketClient& SocketClient::get() {
    static SocketClient it;
    return it;
}

SocketClient::~SocketClient() { disconnect(); }

bool SocketClient::connect(const std::string& host, int port) {
    disconnect();
    addrinfo hints{}, *found = nullptr;
    hints.ai_socktype = SOCK_STREAM;
    if (::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &found) != 0) return false;
    auto made = std::make_shared<Line>();
    for (addrinfo* address = found; address && made->socket < 0; address = address->ai_next) {
        int fd = ::socket(address->ai_family, address->ai_socktype, address->ai_protocol);
        if (fd >= 0 && ::connect(fd, address->ai_addr, address->ai_addrlen) == 0) made->socket = fd;
        else if (fd >= 0) ::close(fd);
    }
    ::freeaddrinfo(found);
    if (made->socket < 0 || ::pipe(made->wake) != 0) return false;
    int on = 1;
    ::setsockopt(made->socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    line = made;
    std::thread([made] { made->work(); }).detach();
    return true;
}

void SocketClient::disconnect() {
    if (!line) return;
    line->open = false;
    line->nudge();
    line.reset();
    answers.clear();
}

bool SocketClient::connected() const { return line && line->open; }

bool SocketClient::send(int requestId, std::string_view body, Bytes answer) {
    if (!connected()) return false;
    std::string bytes = msg::encodeFrame({msg::Frame::Kind::Request, uint32_t(requestId), ++lastSerial, std::string(body)});
    if (bytes.empty()) return false;
    answers[lastSerial] = std::move(answer);
    {
        std::lock_guard lock(line->mutex);
        line->outgoing += bytes;
    }
    line->nudge();
    return true;
}

void SocketClient::deliver() {
    if (!line) return;
    std::vector<msg::Frame> frames;
    {
        std::lock_guard lock(line->mutex);
        frames.swap(line->incoming);
    }
    for (msg::Frame& frame : frames) {
        if (frame.kind == msg::Frame::Kind::Push) {
            auto handler = pushes.find(int(frame.id));
            if (handler != pushes.end() && handler->second) engine::guard(handler->second, frame.body);
        } else if (auto answer = answers.find(frame.serial); answer != answers.end()) {
            Bytes handler = std::move(answer->second);
            answers.erase(answer);
            if (handler) engine::guard(handler, frame.body);
        }
    }
}

}  // namespace platform

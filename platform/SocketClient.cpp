/*
 * Keeps a connection to the game server, and connects again after a loss. Each attempt has a
 * `Line` and a detached thread, which connects and then moves bytes; the two threads share the
 * line's atomics, its pipe, and the data under its mutex. `deliver` must be called regularly on
 * the game's thread: it adopts finished attempts, hands out answers and pushes, and checks the
 * deadlines. A new line waits in `attempt` and replaces `line` only once it is open, so a redirect
 * does not interrupt play.
 */
#include "platform/SocketClient.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "engine/Files.h"
#include "engine/Guard.h"
#include "platform/Connection.h"
#include "proto/Frame.h"

namespace platform {

namespace {
constexpr double connectTime = 15, firstPause = .5, longestPause = 30;
}

// A connection, which its network thread and the game's thread share.
struct SocketClient::Line {
    // Written by the network thread alone. It moves forward, and a failed attempt goes from
    // `opening` straight to `ended`.
    enum class State { opening, open, ended };
    std::atomic<State> state = State::opening;
    // `talk` checks this on each round. An attempt that is still connecting notices it only after
    // `Connection::open` has returned.
    std::atomic<bool> abandoned = false;
    int wake[2] = {-1, -1};
    std::mutex mutex;
    std::string outgoing, fault;
    std::vector<msg::Frame> incoming;

    Line() {
        if (::pipe(wake) != 0) return;
        // Neither end may block: `nudge` must not stall the game when the pipe is full, and the
        // loop that empties the pipe must stop when nothing is left.
        for (int end : wake) ::fcntl(end, F_SETFL, O_NONBLOCK);
    }
    ~Line() {
        for (int end : wake) ::close(end);
    }

    void work(const Server& server) {
        std::string reason;
        auto encryption = Connection::mayBePlain(server.host) ? Connection::Encryption::plain : Connection::Encryption::tls;
        if (auto connection = Connection::open(server.host, server.port, encryption, connectTime, reason)) {
            state = State::open;
            reason = talk(*connection);
        }
        std::lock_guard lock(mutex);
        // The fault is set before the state, so whoever sees `ended` and then takes the lock finds
        // the final text.
        fault = reason;
        state = State::ended;
    }

    // Sends and receives until the connection ends. Returns the error to report, if any.
    std::string talk(Connection& connection) {
        msg::FrameReader reader;
        std::string sending;
        char buffer[16384];
        while (!abandoned) {
            {
                std::lock_guard lock(mutex);
                // New bytes go behind those that the last write left over. The lock covers just
                // this exchange, so the game does not wait for the network.
                sending += std::exchange(outgoing, {});
            }
            int sent = connection.write(sending);
            if (sent > 0) sending.erase(0, size_t(sent));
            int got = connection.read(buffer, sizeof buffer);
            if (got > 0) {
                reader.feed({buffer, size_t(got)});
                std::lock_guard lock(mutex);
                while (auto frame = reader.next()) incoming.push_back(std::move(*frame));
            }
            if (reader.broken()) return "the server does not speak the game's language";
            if (sent == Connection::ended || got == Connection::ended) return {};
            // Goes on without waiting while bytes arrive or a partial write makes progress.
            if (got > 0 || (sent > 0 && !sending.empty())) continue;
            // Bytes queued since the exchange above are not missed: their nudge is still in the
            // pipe and ends the wait. Emptying the pipe afterwards turns several nudges into one
            // round.
            connection.wait(!sending.empty(), 3600, wake[0]);
            while (::read(wake[0], buffer, sizeof buffer) > 0) {
            }
        }
        return {};
    }

    void send(std::string_view bytes) {
        std::lock_guard lock(mutex);
        outgoing += bytes;
        nudge();
    }
    void abandon() {
        abandoned = true;
        nudge();
    }
    // The result does not matter: if the pipe is full, the thread wakes up anyway.
    void nudge() const { [[maybe_unused]] auto written = ::write(wake[1], "", 1); }
};

// Never destroyed: its threads may outlast `main`.
SocketClient& SocketClient::get() {
    static auto* it = new SocketClient;
    return *it;
}

// --- connecting

void SocketClient::tryServer(Purpose why, Server where) {
    if (attempt) attempt->abandon();
    retryAt.reset();
    purpose = why;
    target = std::move(where);
    attempt = std::make_shared<Line>();
    // The thread holds its own reference to the line and a copy of the server. Both stay valid
    // when the game drops the attempt or changes `target`.
    std::thread([line = attempt, server = target] { line->work(server); }).detach();
}

void SocketClient::connect(const std::string& host, int port, std::function<void(bool)> done) {
    disconnect();
    // If an earlier `connect` is still pending, its callback is replaced without being called.
    connectDone = std::move(done);
    tryServer(Purpose::connect, {host, port});
}

void SocketClient::redirect(const std::string& host, int port) {
    // Unlike `connect`, this keeps the present line, and requests on it go on until the new server
    // is reached.
    left = false;
    tryServer(Purpose::redirect, {host, port});
}

void SocketClient::finishAttempt() {
    Line::State state = attempt ? attempt->state.load() : Line::State::opening;
    if (state == Line::State::opening) return;
    // Attempt and purpose are cleared before any callback runs, since a callback may start the
    // next attempt.
    auto made = std::exchange(attempt, nullptr);
    Purpose why = std::exchange(purpose, Purpose::none);
    bool reached = state == Line::State::open;
    if (reached) {
        if (line) line->abandon();
        line = made;
        // `server` is the last one reached, and the one for reconnecting; `target` may have
        // failed. Open requests belonged to the old line, and are dropped without an answer.
        server = target;
        requests.clear();
    } else {
        std::lock_guard lock(made->mutex);
        engine::complain(target.host + ":" + std::to_string(target.port) + ": " + made->fault);
    }
    // A failed `connect` is not retried here; its caller learns of it through `done`.
    if (why == Purpose::connect) {
        if (auto done = std::exchange(connectDone, nullptr)) engine::guard(done, reached);
        return;
    }
    // If the old line was lost during a redirect, `lose` left the retry to this place. If it still
    // works, no retry is needed.
    if (!reached && !line) retryLater();
    if (why == Purpose::redirect) tell(reached ? Event::Redirect : Event::RedirectError);
    else if (reached) tell(Event::ReconnectEnd);
}

void SocketClient::retryLater() {
    if (!reconnects || server.host.empty()) return;
    // From 0, the pauses are 0.5, 1, 2, 4, 8, 16 and then 30 seconds.
    pause = std::clamp(pause * 2, firstPause, longestPause);
    retryAt = time + pause;
}

// --- disconnecting

void SocketClient::disconnect() {
    for (auto* each : {&line, &attempt})
        if (*each) std::exchange(*each, nullptr)->abandon();
    purpose = Purpose::none;
    retryAt.reset();
    leaveAt.reset();
    left = false;
    requests.clear();
}

void SocketClient::disconnect(double delay) { leaveAt = time + delay; }

void SocketClient::cancelDelayDisconnect() {
    leaveAt.reset();
    // Before the deadline, clearing it is enough. After it, the connection is gone, and `left`
    // leads to a new one.
    if (std::exchange(left, false)) retryLater();
}

void SocketClient::lose() {
    std::exchange(line, nullptr)->abandon();
    requests.clear();
    if (!attempt) retryLater();  // else a redirect is under way
    tell(Event::Disconnect);
}

void SocketClient::tell(Event event) {
    if (events) engine::guard(events, event);
}

// --- requests, answers and pushes

bool SocketClient::send(int requestId, std::string_view body, Bytes answer) {
    if (!line) return false;
    // The serial pairs an answer with its request, since the same `requestId` may be under way
    // more than once.
    std::string bytes = msg::encodeFrame({msg::Frame::Kind::Request, uint32_t(requestId), ++lastSerial, std::string(body)});
    if (bytes.empty()) return false;
    requests[lastSerial] = {time, std::move(answer)};
    line->send(bytes);
    return true;
}

void SocketClient::deliver(float seconds) {
    // The clock for all deadlines here. It stands still while `deliver` is not called.
    time += seconds;
    finishAttempt();
    if (line) receive();
    // Looks at the first request alone, which relies on `requests` being in order of rising
    // serials.
    if (line && !requests.empty() && time - requests.begin()->second.sent >= answerTime) lose();
    if (leaveAt && time >= *leaveAt) {
        disconnect();
        // Set after `disconnect`, which clears it.
        left = true;
    }
    if (retryAt && time >= *retryAt) {
        tryServer(Purpose::reconnect, server);
        tell(Event::Reconnect);
    }
}

void SocketClient::receive() {
    // This reference keeps the line alive if a handler disconnects.
    auto current = line;
    bool ended = current->state == Line::State::ended;  // read first: frames from before the end still count
    std::vector<msg::Frame> frames;
    {
        std::lock_guard lock(current->mutex);
        // Handlers run later, without the lock, because `send` takes it too.
        frames.swap(current->incoming);
        if (ended && !current->fault.empty()) engine::complain(current->fault);
    }
    for (msg::Frame& frame : frames) {
        if (line != current) return;  // a handler has disconnected
        if (frame.kind == msg::Frame::Kind::Push) {
            auto handler = pushes.find(int(frame.id));
            if (handler != pushes.end() && handler->second) engine::guard(handler->second, frame.body);
        } else if (auto request = requests.find(frame.serial); request != requests.end()) {
            Bytes answer = std::move(request->second.answer);
            // Erased before the answer runs, since the handler may send or disconnect and so
            // change `requests`.
            requests.erase(request);
            pause = 0;  // an answer resets the back-off, a mere connection does not
            if (answer) engine::guard(answer, frame.body);
        }
    }
    // A handler may have replaced the line, and then the new one must not be dropped.
    if (ended && line == current) lose();
}

}  // namespace platform

// A connection to the game server or a chat room. Threads do the network work; `deliver` calls the handlers of answers, pushes
// and events on the game's thread, once a frame.
//
// A connection that breaks, or on which an answer is overdue, is replaced while reconnection is enabled, with growing pauses
// between the attempts. Nothing is sent twice, and open requests get no answer: after `ReconnectEnd`, the game must fetch the
// current state.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace platform {

class SocketClient {
 public:
    enum class Event {
        Disconnect,     // the connection was lost
        Reconnect,      // an attempt to reconnect begins
        ReconnectEnd,   // the new connection is open
        Redirect,       // connected to the other server; the old connection is closed
        RedirectError,  // the other server cannot be reached; an open connection stays
    };
    using Bytes = std::function<void(std::string_view)>;

    static constexpr double answerTime = 75;  // seconds until an answer is overdue

    static SocketClient& get();  // the connection of the game; each chat room has another

    void connect(const std::string& host, int port, std::function<void(bool connected)> done);
    void redirect(const std::string& host, int port);
    void disconnect();
    void disconnect(double delay);  // when the game goes to the background; `delay` in seconds
    void cancelDelayDisconnect();   // when it returns; reconnects if the delay was over
    void setReconnectEnabled(bool yes) { reconnects = yes; }
    void onEvent(std::function<void(Event)> handler) { events = std::move(handler); }
    bool connected() const { return line != nullptr; }
    bool reconnecting() const { return !line && (retryAt || attempt); }

    // `answer` is called with the answer, but never if the connection is lost. False if the request cannot be sent.
    bool send(int requestId, std::string_view body, Bytes answer);
    void onPush(int notifyId, Bytes handler) { pushes[notifyId] = std::move(handler); }

    void deliver(float seconds);
    size_t waiting() const { return requests.size() + (attempt ? 1 : 0); }  // open requests, and an attempt to connect

 private:
    struct Line;
    struct Server {
        std::string host;
        int port = 0;
    };
    struct Request {
        double sent;
        Bytes answer;
    };
    enum class Purpose { none, connect, reconnect, redirect };

    void tryServer(Purpose why, Server where);
    void finishAttempt();
    void receive();
    void lose();  // handles the loss of the connection
    void retryLater();
    void tell(Event event);

    double time = 0;  // total seconds passed to `deliver`
    std::shared_ptr<Line> line, attempt;
    Purpose purpose = Purpose::none;  // what `attempt` is for
    Server server, target;            // the servers of the latest `line` and `attempt`
    std::function<void(bool)> connectDone;
    std::optional<double> retryAt, leaveAt;
    double pause = 0;
    bool reconnects = false, left = false;

    std::map<unsigned, Request> requests;  // by serial number, so the oldest is first
    std::map<int, Bytes> pushes;
    std::function<void(Event)> events;
    unsigned lastSerial = 0;
};

}  // namespace platform

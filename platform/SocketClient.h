// The line to the game server. Threads of their own do the network work; answers, pushes and events wait until `deliver` hands
// them out on the game's thread, once a frame.
//
// A line that breaks, or on which an answer is overdue, is replaced by a new one as long as reconnection is enabled, with growing
// pauses between the attempts. Nothing is ever sent twice: what had no answer on the old line gets none, and whoever hears
// `ReconnectEnd` asks the server how things stand.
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
        Disconnect,     // the line has broken
        Reconnect,      // a new one is being looked for
        ReconnectEnd,   // ... and has been found
        Redirect,       // the other server is reached, and the line to the old one closed
        RedirectError,  // it is not; the old line stays
    };
    using Bytes = std::function<void(std::string_view)>;

    static constexpr double answerTime = 75;  // seconds within which every answer must come

    static SocketClient& get();  // the game's own; each room of the chat has another

    void connect(const std::string& host, int port, std::function<void(bool connected)> done);
    void redirect(const std::string& host, int port);
    void disconnect();
    void disconnect(double delay);  // the game goes to the background ...
    void cancelDelayDisconnect();   // ... and comes back, to a new line if the old one had to go
    void setReconnectEnabled(bool yes) { reconnects = yes; }
    void onEvent(std::function<void(Event)> handler) { events = std::move(handler); }
    bool connected() const { return line != nullptr; }
    bool reconnecting() const { return !line && (retryAt || attempt); }

    // Hands a request over; `answer` is called once with the answer to it. False when there is no line.
    bool send(int requestId, std::string_view body, Bytes answer);
    void onPush(int notifyId, Bytes handler) { pushes[notifyId] = std::move(handler); }

    void deliver(float seconds);
    size_t waiting() const { return requests.size() + (attempt ? 1 : 0); }  // for the server's next move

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
    void lose();  // the line is gone, and not by the game's wish
    void retryLater();
    void tell(Event event);

    double time = 0;  // seconds of all frames
    std::shared_ptr<Line> line, attempt;
    Purpose purpose = Purpose::none;  // of the attempt
    Server server, target;            // where the line leads, and the attempt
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

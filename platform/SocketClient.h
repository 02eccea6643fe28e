// The line to the game server. One thread of its own does the network work; answers, pushes and events wait until `deliver` hands
// them out on the game's thread, once a frame.
#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <thread>

namespace platform {

class SocketClient {
   public:
    using Bytes = std::function<void(std::string_view)>;

    static SocketClient& get();
    ~SocketClient();

    bool connect(const std::string& host, int port);
    void disconnect();
    bool connected() const;

    // Hands a request over; `answer` is called once with the answer to it. False when there is no line.
    bool send(int requestId, std::string_view body, Bytes answer);
    void onPush(int notifyId, Bytes handler) { pushes[notifyId] = std::move(handler); }

    void deliver();
    size_t waiting() const { return answers.size(); }    // requests without an answer yet

   private:
    struct Line;
    SocketClient() = default;

    std::shared_ptr<Line> line;
    std::map<unsigned, Bytes> answers;                   // by serial number
    std::map<int, Bytes> pushes;
    unsigned lastSerial = 0;
};

}  // namespace platform

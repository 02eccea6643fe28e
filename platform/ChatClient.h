// The connection to one chat room. It logs in by itself, also after a refusal or a loss. For its JSON, see proto/ChatLine.h.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "platform/SocketClient.h"

namespace platform {

class ChatClient {
 public:
    enum State { IDLE = 0, LOGGING_IN = 1, RECONNECTING = 3, READY = 5 };
    static constexpr int UNREACHABLE = -1;  // the result if the server cannot be reached, or reports an error without a code

    struct Login {
        std::string host;
        int port = 0;
        std::string userId, token, roomId, language;
    };
    struct Callbacks {
        std::function<void(int result, std::string_view json)> connect, history;
        std::function<void(std::string_view json)> chat;
        std::function<void()> stateChanged;  // not called when a login ends: `connect` is
    };
    ChatClient(Login login, Callbacks callbacks);
    ChatClient(const ChatClient&) = delete;
    ~ChatClient();

    State getState() const { return state; }
    const Login& login() const { return account; }
    void useToken(const std::string& token);  // from the next login on

    void requestSend(const std::string& text, const std::string& time, const std::string& firstTime,
                     const std::string& pictureUrl);
    void requestHistory(int64_t before);
    void requestSendMail(const std::string& text, const std::string& id, const std::string& property, const std::string& tab);

    // --- for all rooms
    static void deliver(float seconds);
    static void ping();  // the answer comes after everything that the server has sent before
    static size_t waiting();

 private:
    void connect();
    void logIn();
    void loginEnded(int result, std::string_view json);
    void change(State to);
    void update(float seconds);

    Login account;
    Callbacks handlers;
    SocketClient socket;
    State state = IDLE;
    std::optional<double> retryIn;
    double pause = 0, quiet = 0;
};

}  // namespace platform

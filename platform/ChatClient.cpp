/*
 * Keeps one chat room logged in. The static `deliver` runs `update` for each client: it hands out
 * what the socket has received, then advances two timers, `retryIn` for the next login attempt and
 * `quiet` for the ping. The answer to a login, or a failure to connect, leads to `loginEnded`,
 * which sets the state and the pause before the next attempt.
 */
#include "platform/ChatClient.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

#include "platform/Json.h"
#include "proto/ChatLine.h"

using nlohmann::json;

namespace platform {

namespace {

constexpr double FIRST_BACKOFF = 2, MAX_BACKOFF = 60, PING_INTERVAL = 60;

// Never destroyed, since clients may outlast it at exit.
std::set<ChatClient*>& clients() {
    static auto* all = new std::set<ChatClient*>;
    return *all;
}

// Invalid UTF-8, which a typed text may contain, is replaced; by default `dump` would throw.
std::string toJsonText(const json& request) { return request.dump(-1, ' ', false, json::error_handler_t::replace); }

// Anything but an object with "error" counts as success, 0. With "error", a "code" of 7 gives 7; a
// missing code gives UNREACHABLE, since `[]` adds a null for it.
int resultOf(std::string_view answer) {
    json read = parseJson(answer);
    if (!read.is_object() || !read.contains("error")) return 0;
    return read["code"].is_number_integer() ? read["code"].get<int>() : ChatClient::UNREACHABLE;
}

}  // namespace

ChatClient::ChatClient(Login login, Callbacks callbacks) : account(std::move(login)), handlers(std::move(callbacks)) {
    clients().insert(this);
    socket.setReconnectEnabled(true);
    socket.onPush(msg::CHAT_MESSAGE, handlers.chat);
    socket.onEvent([this](SocketClient::Event event) {
        // ReconnectEnd logs in at once, so a timer left running would send a second login.
        retryIn.reset();
        if (event == SocketClient::Event::Disconnect) change(IDLE);
        if (event == SocketClient::Event::Reconnect) change(RECONNECTING);
        if (event == SocketClient::Event::ReconnectEnd) logIn();
    });
    // Set directly, not by `change`, so `stateChanged` is not called during construction.
    state = LOGGING_IN;
    connect();
}

ChatClient::~ChatClient() {
    socket.disconnect();
    clients().erase(this);
}

void ChatClient::connect() {
    socket.connect(account.host, account.port, [this](bool connected) { connected ? logIn() : loginEnded(UNREACHABLE, {}); });
}

void ChatClient::logIn() {
    json request{
        {"userId", account.userId}, {"token", account.token}, {"roomId", account.roomId}, {"language", account.language}};
    socket.send(msg::CHAT_LOGIN, toJsonText(request), [this, used = account.token](std::string_view answer) {
        int result = resultOf(answer);
        // The refusal concerns the token that was sent. If `useToken` has replaced it since, the
        // new one is tried without a pause.
        if (result && used != account.token) logIn();
        else loginEnded(result, answer);
    });
}

void ChatClient::loginEnded(int result, std::string_view answer) {
    state = result ? IDLE : READY;
    // Successive failures give pauses of 2, 4, 8, 16, 32 and then 60 seconds; a success starts
    // over. The timer is set before the handler runs, so a handler that calls `useToken` can still
    // shorten it.
    pause = result ? std::clamp(pause * 2, FIRST_BACKOFF, MAX_BACKOFF) : 0;
    if (result) retryIn = pause;
    handlers.connect(result, answer);
}

void ChatClient::useToken(const std::string& token) {
    if (std::exchange(account.token, token) != token && retryIn) retryIn = 0;
}

void ChatClient::change(State to) {
    state = to;
    handlers.stateChanged();
}

void ChatClient::update(float seconds) {
    socket.deliver(seconds);
    if (retryIn && (*retryIn -= seconds) <= 0) {
        retryIn.reset();
        change(LOGGING_IN);
        // After a refusal the socket may still be connected, and then only the login is repeated.
        socket.connected() ? logIn() : connect();
    }
    // Pings the server: if the connection has died silently, the answer will be overdue.
    if (state == READY && (quiet += seconds) >= PING_INTERVAL) {
        quiet = 0;
        socket.send(msg::CHAT_PING, {}, {});
    }
}

void ChatClient::requestSend(const std::string& text, const std::string& time, const std::string& firstTime,
                             const std::string& pictureUrl) {
    socket.send(msg::CHAT_SEND, toJsonText({{"text", text}, {"time", time}, {"first", firstTime}, {"fbUrl", pictureUrl}}), {});
}

void ChatClient::requestHistory(int64_t before) {
    socket.send(msg::CHAT_HISTORY, toJsonText({{"before", before}}),
                [this](std::string_view page) { handlers.history(resultOf(page), page); });
}

void ChatClient::requestSendMail(const std::string& text, const std::string& id, const std::string& property,
                                 const std::string& tab) {
    json request{{"text", text}, {"language", account.language}, {"mailInstanceId", id}, {"property", property}, {"tab", tab}};
    socket.send(msg::CHAT_TRANSLATE, toJsonText(request), {});
}

void ChatClient::deliver(float seconds) {
    // Goes through a copy, since a handler may create or destroy clients; those destroyed
    // meanwhile are skipped.
    for (ChatClient* client : std::set(clients()))
        if (clients().contains(client)) client->update(seconds);
}

void ChatClient::ping() {
    for (ChatClient* client : clients()) client->socket.send(msg::CHAT_PING, {}, {});
}

size_t ChatClient::waiting() {
    size_t open = 0;
    for (ChatClient* client : clients()) open += client->socket.waiting();
    return open;
}

}  // namespace platform

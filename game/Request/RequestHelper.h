// The only way to send a request to the game server.
//
//     RequestHelper::sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, req, {
//         .onData = [](const auto& resp) { ... updates the player's data; runs even if the page closed ... },
//         .onView = whileOpen([this](const auto& resp) { ... updates the page; runs only while it is open ... })});
//
// If the answer's `result` is not 0, or there is no connection, `onRollBackData` and `onError` run, and the player usually gets
// an error message. After a reconnection, all pending requests are dropped, and the data is loaded again.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"
#include "game/Data/ItemData.h"
#include "proto/Request.h"

namespace google::protobuf {
class Message;
}

namespace RequestHelper {

enum LoadingMode {
    HOLD_PAGE = 1,  // blocks the page, dialog or scene on top; the player can still leave it
    HOLD_ALL,       // blocks all, and leads back to the login when no answer comes
    RECONNECTING,   // blocks all and says that the connection is being restored
    ONLY_SPINNER,   // blocks nothing
    SILENT,         // no spinner, but an error message; see `sendRequestPurely`
    BACKGROUND,     // no spinner and no error message; see `sendInBackground`
};

// Error messages by result code, in place of the usual ones.
using Wording = std::map<int, const char*>;

template <class Resp>
struct Handler {
    ItemCost costs{};  // reserved while the request is pending; deducted before `onData`
    std::function<void()> onPretreatData{};
    std::function<void(const Resp&)> onData{};
    ExpiringCallback<const Resp&> onView{};
    std::function<void()> onRollBackData{};
    ExpiringCallback<int> onError{};  // gets the result
    // Returns true if the caller has handled this error: then there is no message, and no retry. The compiler
    // does not check this one: it also runs after the page has closed.
    std::function<bool(int result)> isHandled{};
    Wording wording{};
};

// A handler with its answer type erased.
struct RawHandler {
    ItemCost costs;
    std::function<void()> onPretreatData, onRollBackData;
    ExpiringCallback<int> onError;
    std::function<bool(int)> isHandled;
    bool awaitsAnswer;
    Wording wording;
    // Decodes the answer, and applies it if its `result` is 0; with `onlyView`, only runs `onView`. Returns the result, or
    // `undecodable`.
    std::function<int(std::string_view body, bool onlyView)> answer;
};

// The client's own result codes: no connection, and an answer that cannot be decoded.
constexpr int noConnection = 2147483646, undecodable = 2147483647;
inline bool isNoConnection(int result) { return result == noConnection; }  // the `isHandled` of pages that show this themselves

void send(msg::AnyRequest request, const google::protobuf::Message& message, RawHandler handler, LoadingMode mode,
          bool inOrder = false);

template <class Resp>
RawHandler eraseType(Handler<Resp> handler) {
    bool awaitsAnswer = handler.onData || handler.onView;
    auto answer = [costs = handler.costs, onData = std::move(handler.onData), onView = std::move(handler.onView)](
                      std::string_view body, bool onlyView) {
        Resp resp;
        if (!resp.ParseFromArray(body.data(), int(body.size()))) return undecodable;
        if (resp.result() != 0) return int(resp.result());
        if (costs.itemId && !onlyView) ItemData::spend(costs);
        if (onData && !onlyView) onData(resp);
        onView(resp);
        return 0;
    };
    return {handler.costs,
            std::move(handler.onPretreatData),
            std::move(handler.onRollBackData),
            std::move(handler.onError),
            std::move(handler.isHandled),
            awaitsAnswer,
            std::move(handler.wording),
            std::move(answer)};
}

// Sends a request. If the same one is still pending, perhaps from another page, it is not sent again: the answer then runs the
// latest caller's handler, and the `onView` of the earlier callers. See `msg::OnRepeat`.
template <class Req, class Resp>
void sendRequest(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}, LoadingMode mode = HOLD_PAGE) {
    return send(request, message, eraseType(std::move(handler)), mode);
}
// Sends a request of the player without a spinner; most errors are shown. If `msg::OnRepeat` merges it with a pending one, this
// call is dropped, handler included.
template <class Req, class Resp>
void sendRequestPurely(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}) {
    return send(request, message, eraseType(std::move(handler)), SILENT);
}
// Like `sendRequestPurely`, for what the game requests by itself, such as after a push. Errors are not shown: the player may have
// lost the permission, or the object may be gone.
template <class Req, class Resp>
void sendInBackground(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}) {
    return send(request, message, eraseType(std::move(handler)), BACKGROUND);
}
// Sends requests one at a time: each waits until the previous one has its answer.
template <class Req, class Resp>
void sendRequestOrderly(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}) {
    return send(request, message, eraseType(std::move(handler)), HOLD_PAGE, true);
}

// While such an object exists, new requests that have `onData` or `onView`, but no spinner, are repeated if the server refuses
// them: with a growing delay, and without an error message.
class RetryScope {
 public:
    RetryScope();
    RetryScope(const RetryScope&) = delete;
    ~RetryScope();

 private:
    const bool before;
};

void cleanup();  // drops all pending requests, without calling their handlers
void showErrorTip(int result, const Wording& wording = {});
size_t pending();
void trace(const std::function<std::string()>& line);  // for development: VOSK_TRACE=1 logs requests, answers and pushes
int64_t getUnderWay(int itemId);                       // how many of an item the pending requests spend

// Drops the connection and all requests, and says why in a dialog that only leads to the login.
void endGame(const std::string& why);
bool hasEnded();

// --- connection
void connect(const std::string& ip, int port, std::function<void(bool connected)> done);
void redirect(const std::string& ip, int port);  // connects to a game server, and loads the game again from there
void disconnect(double delay);
void cancelDelayDisconnect();
void setReconnectEnabled(bool yes);

// --- set by the screens
inline Hook<void(int index, LoadingMode mode)> openLoading;  // shows the request's spinner on the current page, and only there
inline Hook<void(int index)> closeLoading;
inline Hook<void(bool yes)> setReconnecting;  // shows or hides a text on open spinners
inline Hook<void()> syncGameData;             // loads all data again and closes the pages
inline Hook<void()> reloadGameData;           // loads all data again and starts in the city
inline Hook<bool()> isPhone;
inline Hook<void()> relogin;  // leads back to the login

}  // namespace RequestHelper

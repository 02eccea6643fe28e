// The one way to ask the game server for something.
//
//     RequestHelper::sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, req, {
//         .onData = [](const auto& resp) { ... the player's data; always runs ... },
//         .onView = whileOpen([this](const auto& resp) { ... the screen; dies with it ... })});
//
// An answer whose `result` is not 0 runs `onRollBackData` and `onError`, and shows the player what is wrong; so does a request
// for which there is no line. When a broken line is back, all that waited is forgotten, and the server tells everything anew.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "game/Core/Hook.h"
#include "game/Data/ItemData.h"
#include "proto/Request.h"

namespace google::protobuf {
class Message;
}

namespace RequestHelper {

enum LoadingMode {
    HOLD_PAGE = 1,  // touches on the top and bottom strips still pass
    HOLD_ALL,       // blocks all, and leads back to the login when no answer comes
    RECONNECTING,   // blocks all and says that the line is being restored
    ONLY_SPINNER,   // blocks nothing
    SILENT,         // no spinner at all, but a word of a failure; see `sendRequestPurely`
    UNASKED,        // ... nor a word; see `renew`
};

// By result: texts for the player where the usual ones are meant for somebody else.
using Wording = std::map<int, const char*>;

template <class Resp>
struct Handler {
    ItemCost costs{};  // spent as soon as the request is on its way; it is booked before `onData`, or comes back
    std::function<void()> onPretreatData{};
    std::function<void(const Resp&)> onData{};
    std::function<void(const Resp&)> onView{};
    std::function<void()> onRollBackData{};
    std::function<void(int result)> onError{};
    // True: the caller has treated this failure. No dialog tells of it, and nobody asks again.
    std::function<bool(int result)> isHandled{};
    Wording wording{};
};

// A handler whose answer type is forgotten.
struct RawHandler {
    ItemCost costs;
    std::function<void()> onPretreatData, onRollBackData;
    std::function<void(int)> onError;
    std::function<bool(int)> isHandled;
    bool awaitsAnswer;
    Wording wording;
    // Decodes, and runs the halves if `result` is 0. Gives back the result, or `noSense`.
    std::function<int(std::string_view body, bool onlyView)> answer;
};

// Result codes of the client's own.
constexpr int noLine = 2147483646, noSense = 2147483647;
inline bool isNoLine(int result) { return result == noLine; }  // for `isHandled`, where the page says that nothing has come

void send(msg::AnyRequest request, const google::protobuf::Message& message, RawHandler handler, LoadingMode mode,
          bool inOrder = false);

template <class Resp>
RawHandler forget(Handler<Resp> handler) {
    bool awaitsAnswer = handler.onData || handler.onView;
    auto answer = [costs = handler.costs, onData = std::move(handler.onData), onView = std::move(handler.onView)](
                      std::string_view body, bool onlyView) {
        Resp resp;
        if (!resp.ParseFromArray(body.data(), int(body.size()))) return noSense;
        if (resp.result() != 0) return int(resp.result());
        if (costs.itemId && !onlyView) ItemData::spend(costs);
        if (onData && !onlyView) onData(resp);
        if (onView) onView(resp);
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

// What is asked again before its answer is there, perhaps on another page, goes out once. The answer then goes to the handler of
// the later caller, and to the `onView` of all.
template <class Req, class Resp>
void sendRequest(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}, LoadingMode mode = HOLD_PAGE) {
    return send(request, message, forget(std::move(handler)), mode);
}
// Without a spinner, for what a finger has asked: he is told when it fails. Here the first caller keeps the answer.
template <class Req, class Resp>
void sendRequestPurely(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}) {
    return send(request, message, forget(std::move(handler)), SILENT);
}
// For what the game asks by itself, such as a page after a push: the player may have lost his right to it, or its object be gone.
template <class Req, class Resp>
void renew(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}) {
    return send(request, message, forget(std::move(handler)), UNASKED);
}
// Goes out when the one before it that was sent this way has its answer.
template <class Req, class Resp>
void sendRequestOrderly(msg::Request<Req, Resp> request, const Req& message, Handler<Resp> handler = {}) {
    return send(request, message, forget(std::move(handler)), HOLD_PAGE, true);
}

// What the game must know from the beginning: whatever is asked silently while this lives is asked again if the server refuses
// it, a little later each time, and the player hears nothing of that.
class Insistence {
 public:
    Insistence();
    Insistence(const Insistence&) = delete;
    ~Insistence();

 private:
    const bool before;
};

void cleanup();  // forgets everything that waits for an answer
void showErrorTip(int result, const Wording& wording = {});
size_t pending();
void trace(const std::function<std::string()>& line);  // for development: VOSK_TRACE=1 writes what goes over the line
int64_t getUnderWay(int itemId);                       // how many of an item the requests that wait for their answers take

// The player can only log in again: a notice says why and leads there, nothing covers it, and nothing more is asked.
void endGame(const std::string& why);
bool hasEnded();

// --- the line
void connect(const std::string& ip, int port, std::function<void(bool connected)> done);
void redirect(const std::string& ip, int port);  // to another server of the game, and load the game anew from there
void disconnect(double delay);
void cancelDelayDisconnect();
void setReconnectEnabled(bool yes);

// --- what the screens put in
inline Hook<void(int index, LoadingMode mode)> openLoading;  // over what the player sees, in place of the request's former one
inline Hook<void(int index)> closeLoading;
inline Hook<void(bool yes)> setReconnecting;  // what the open spinners say
inline Hook<void()> syncGameData;             // asks for everything anew, in place
inline Hook<void()> reloadGameData;           // ... and begins again in the city
inline Hook<bool()> isPhone;
inline Hook<void()> relogin;  // leads back to the login

}  // namespace RequestHelper

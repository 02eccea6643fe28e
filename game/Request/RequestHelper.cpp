#include "game/Request/RequestHelper.h"

#include <google/protobuf/message.h>

#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <optional>
#include <utility>
#include <vector>

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Request/MockRequestController.h"
#include "game/Request/Pushes.h"
#include "platform/SocketClient.h"
#include "proto/Names.h"
#include "rules/Notices.h"
#include "rules/Results.h"

namespace RequestHelper {

namespace {

using platform::SocketClient;

constexpr double FIRST_BACKOFF = 3, MAX_BACKOFF = 300;  // seconds between tries

struct Item {
    int index, id;
    std::optional<std::string> dedupKey;  // see `dedupKeyOf`
    std::string body;
    RawHandler handler;
    LoadingMode mode;
    bool inOrder, isSending = false;
    double backoff = 0;                 // seconds until a retry; 0: none
    std::vector<RawHandler> earlier{};  // handlers of earlier callers of the same request
};
std::vector<Item> queue;
int lastIndex = 0;
bool retrying = false, ended = false;
Synced<Timers> laterTries;

Item* find(int index) {
    auto found = std::find_if(queue.begin(), queue.end(), [index](const Item& item) { return item.index == index; });
    return found == queue.end() ? nullptr : &*found;
}

std::string nameOf(int id) {
    const msg::Name* name = msg::findRequest(id);
    return name ? name->name : std::to_string(id);
}

// Returns a key that all duplicates of a request share; nullopt: repeated requests are not duplicates. While a request blocks its
// page, the player can only repeat it after leaving the page, and then wants the action once.
std::optional<std::string> dedupKeyOf(msg::AnyRequest request, const google::protobuf::Message& message, LoadingMode mode) {
    if (request.onRepeat == msg::OnRepeat::duplicate) return "";
    bool pageWaits = mode == HOLD_PAGE && SocketClient::get().connected();
    if (request.onRepeat != msg::OnRepeat::duplicateIfEqual && !pageWaits) return {};
    return message.SerializeAsString();
}

bool hasSpinner(LoadingMode mode) { return mode != SILENT && mode != BACKGROUND; }

void showSpinner(const Item& item) {
    if (hasSpinner(item.mode)) openLoading(item.index, item.mode);
}

// Whether the player is told that the request has failed. If the connection is lost, a request without a spinner counts only if
// its caller awaits the answer.
bool isFailureShown(const Item& item, int result) {
    if (result == rules::loginRefused || hasSpinner(item.mode)) return true;
    return item.mode == SILENT && !item.backoff && (result != noConnection || item.handler.awaitsAnswer);
}

void answered(int index, std::string_view body);

void handOver(int index) {
    Item& item = *find(index);
    item.isSending = true;
    showSpinner(item);
    if (auto pretreat = item.handler.onPretreatData) pretreat();  // may send requests, which can move the item in memory
    Item* handed = find(index);
    if (!handed) return;
    std::string body = handed->backoff ? handed->body : std::exchange(handed->body, {});
    int id = handed->id;
    if (auto canned = MockRequestController::answerOf(id)) return answered(index, canned(body));
    if (!SocketClient::get().send(id, body, [index](std::string_view answer) { answered(index, answer); })) answered(index, {});
}

void sendNextInOrder() {
    auto sending = [](const Item& item) { return item.inOrder && item.isSending; };
    auto waiting = [](const Item& item) { return item.inOrder && !item.isSending; };
    if (std::any_of(queue.begin(), queue.end(), sending)) return;
    if (auto next = std::find_if(queue.begin(), queue.end(), waiting); next != queue.end()) handOver(next->index);
}

// Calls the error handlers of a request. Returns whether the caller must show an error message.
bool fail(Item& item, int result) {
    if (item.handler.onRollBackData) item.handler.onRollBackData();
    item.handler.onError(result);
    for (const RawHandler& handler : item.earlier) handler.onError(result);
    if (result != rules::loginRefused && item.handler.isHandled && item.handler.isHandled(result)) {
        item.backoff = 0;
        return false;
    }
    return isFailureShown(item, result);
}

void retryLater(Item item) {
    double backoff = item.backoff;
    item.backoff = std::min(2 * backoff, MAX_BACKOFF);
    item.isSending = false;
    laterTries->once(backoff, [item = std::move(item)]() mutable {
        item.index = ++lastIndex;
        queue.push_back(item);
        handOver(item.index);
    });
}

// Handles an answer. A `body` without data (nullptr) means that the request was never sent.
void answered(int index, std::string_view body) {
    Item* found = find(index);
    if (!found) return sendNextInOrder();
    closeLoading(index);
    Item item = std::move(*found);
    queue.erase(queue.begin() + (found - queue.data()));
    sendNextInOrder();
    Pushes::bumpRevision();
    int result = body.data() ? item.handler.answer(body, false) : noConnection;
    if (result == 0)
        for (const RawHandler& handler : item.earlier) handler.answer(body, true);
    trace([&] { return "answer " + std::to_string(index) + " to " + nameOf(item.id) + ": " + std::to_string(result); });
    if (result == 0) return;
    bool untold = fail(item, result);
    if (item.backoff && result != noConnection && result != rules::loginRefused) return retryLater(std::move(item));
    if (untold) showErrorTip(result, item.handler.wording);
    if (result != noConnection && hasSpinner(item.mode)) Pushes::tell(CALLBACK_TYPE::REFUSED);
}

// Returns an error code if a pending request forbids this one, or if too few items are left; otherwise 0.
int objectionTo(msg::AnyRequest request, const ItemCost& costs) {
    if (request.onRepeat == msg::OnRepeat::refused && std::ranges::count(queue, request.id, &Item::id)) return rules::jobRuns;
    bool isGone = costs.itemId && !costs.mayPay && ItemData::getItemNumber(costs.itemId) < costs.num;
    return isGone ? rules::tooFewItems : 0;
}

// Fails the pending requests that `fails` selects. Returns whether the caller must show an error message.
bool failAll(bool (*fails)(const Item&)) {
    auto failed = std::stable_partition(queue.begin(), queue.end(), std::not_fn(fails));
    std::vector<Item> items(std::make_move_iterator(failed), std::make_move_iterator(queue.end()));
    queue.erase(failed, queue.end());
    bool visible = false;
    for (Item& item : items) {
        closeLoading(item.index);
        visible = fail(item, noConnection) || visible;
    }
    return visible;
}

bool isAny(const Item&) { return true; }
// Whether the player waits for this request without seeing a spinner.
bool waitsUnseen(const Item& item) { return !hasSpinner(item.mode) && isFailureShown(item, noConnection); }

void onEvent(SocketClient::Event event) {
    switch (event) {
        case SocketClient::Event::Disconnect:
            if (!SocketClient::get().reconnecting()) {
                if (failAll(isAny)) showErrorTip(noConnection);
                break;
            }
            setReconnecting(true);
            // Shows a toast, because a dialog would close with all pages after the reconnection.
            if (failAll(waitsUnseen))
                RewardTipDialog::add(GetLanByKey("提示"), GetLanByKey("连接已断开,正在重新连接,请稍后再试"));
            break;
        case SocketClient::Event::Reconnect:
            break;
        case SocketClient::Event::ReconnectEnd:
            setReconnecting(false);
            cleanup();
            syncGameData();
            break;
        case SocketClient::Event::Redirect:
            setReconnecting(false);
            cleanup();
            reloadGameData();
            break;
        case SocketClient::Event::RedirectError:
            commonDialog2(GetLanByKey("提示"), GetLanByKey("加载游戏失败,请重新登录游戏"));
            break;
    }
}

}  // namespace

void send(msg::AnyRequest request, const google::protobuf::Message& message, RawHandler handler, LoadingMode mode, bool inOrder) {
    if (ended) return;
    int id = request.id;
    auto dedupKey = inOrder ? std::nullopt : dedupKeyOf(request, message, mode);
    auto twin = std::find_if(queue.begin(), queue.end(),
                             [&](const Item& item) { return dedupKey && item.id == id && item.dedupKey == dedupKey; });
    if (twin != queue.end()) {
        if (hasSpinner(mode)) {
            twin->earlier.push_back(std::exchange(twin->handler, std::move(handler)));
            showSpinner(*twin);  // moves the spinner to this caller's page
        }
        return;
    }
    if (int objection = objectionTo(request, handler.costs)) {
        Item refused{0, id, {}, {}, std::move(handler), mode, inOrder};
        bool untold = fail(refused, objection);
        // Shows a toast, because a dialog would cover what the first request opens, such as a payment.
        if (untold && objection == rules::jobRuns)
            RewardTipDialog::add(GetLanByKey("提示"), GetLanByKey(rules::errorCodeConfig.at(rules::jobRuns).error_text));
        else if (untold) showErrorTip(objection);
        return;
    }
    queue.push_back({++lastIndex, id, dedupKey, message.SerializeAsString(), std::move(handler), mode, inOrder});
    if (retrying && !hasSpinner(mode) && queue.back().handler.awaitsAnswer) queue.back().backoff = FIRST_BACKOFF;
    int index = lastIndex;
    trace([&] { return "request " + std::to_string(index) + " " + nameOf(id) + " {" + msg::describe(message) + "}"; });
    if (inOrder) sendNextInOrder();
    else handOver(index);
}

RetryScope::RetryScope() : before(std::exchange(retrying, true)) {}
RetryScope::~RetryScope() { retrying = before; }

void trace(const std::function<std::string()>& line) {
    static const bool on = std::getenv("VOSK_TRACE");
    if (on) std::clog << line() << std::endl;
}

void cleanup() {
    for (const Item& item : std::exchange(queue, {})) closeLoading(item.index);
}

void showErrorTip(int result, const Wording& wording) {
    if (result == 0) return;
    std::string title = GetLanByKey("提示");
    if (auto own = wording.find(result); own != wording.end()) return commonDialog2(title, GetLanByKey(own->second));
    if (result == rules::loginRefused && isPhone()) return endGame(GetLanByKey("重连失败,请重新登录"));
    if (result == noConnection && SocketClient::get().reconnecting())
        return commonDialog2(title, GetLanByKey("连接已断开,正在重新连接,请稍后再试"));
    auto* row = rules::errorCodeConfig.find(result);
    std::string text = row ? GetLanByKey(row->error_text) : GetLanByKey("未知错误,errorCode = ") + std::to_string(result);
    result == rules::loginRefused ? endGame(text) : commonDialog2(title, text);
}

size_t pending() { return queue.size(); }

int64_t getUnderWay(int itemId) {
    int64_t num = 0;
    for (const Item& item : queue)
        if (item.handler.costs.itemId == itemId) num += item.handler.costs.num;
    return num;
}

void endGame(const std::string& why) {
    if (std::exchange(ended, true)) return;
    cleanup();
    setReconnectEnabled(false);
    SocketClient::get().disconnect();
    commonDialog3(GetLanByKey("提示"), why, atAnyTime([] { relogin(); }));
}
bool hasEnded() { return ended; }

// --- connection

void connect(const std::string& ip, int port, std::function<void(bool)> done) {
    ended = false;
    SocketClient::get().onEvent(onEvent);
    // After a login on another device, this one must not reconnect.
    static Pushes pushes;
    pushes.clear();
    pushes.on(CALLBACK_TYPE::LOGIN_OTHER_DEVICE, [] { setReconnectEnabled(false); });
    SocketClient::get().connect(ip, port, std::move(done));
}
void redirect(const std::string& ip, int port) {
    if (!ended) SocketClient::get().redirect(ip, port);
}
void disconnect(double delay) { SocketClient::get().disconnect(delay); }
void cancelDelayDisconnect() { SocketClient::get().cancelDelayDisconnect(); }
void setReconnectEnabled(bool yes) { SocketClient::get().setReconnectEnabled(yes); }

}  // namespace RequestHelper

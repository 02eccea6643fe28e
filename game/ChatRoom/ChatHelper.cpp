#include "game/ChatRoom/ChatHelper.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <ranges>

#include "engine/Stage.h"
#include "game/ChatRoom/BlackList.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCQueue.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Start.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/ChatTokenData.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/Request/Pushes.h"
#include "platform/ChatClient.h"
#include "proto/sync.pb.h"
#include "rules/Names.h"

using platform::ChatClient;

namespace ChatHelper {

namespace {

constexpr size_t KEPT_AFTER_READING = 10, KEPT_UNSEEN = 1000;
constexpr double SAME_TIME = 0.0001;

struct Room {
    std::unique_ptr<ChatClient> client;
    std::deque<ChatItem> items;
    std::deque<ChatItem> early;  // received before the login's answer or during a reload
    int64_t newest = 0;          // stamp of the newest message, except for those in `early`
    int64_t oldest = 0;          // older messages are requested from before this stamp
    int unread = 0, loginResult = 0;
};
Room rooms[2];
int64_t lastId = 0;

Loaded<Pushes> pushes;
Loaded<std::map<std::string, Translated>> awaited;  // the callbacks of pending translations, by `translationKey`
Loaded<bool> entered;                               // whether `enterRooms` has run; until then, messages wait in `early`

Room& roomOf(int room) { return rooms[room == CHAT_ROOM_TYPE_ALLIANCE ? 1 : 0]; }

void tell(int room, Event event) {
    toStrip(room, event);
    toWindow(room, event);
}

void empty(int room) {
    Room& it = roomOf(room);
    it.items.clear();
    it.early.clear();
    it.newest = it.oldest = it.unread = 0;
}

void keepNewest(Room& room, size_t count) {
    for (; room.items.size() > count; room.items.pop_front()) room.oldest = std::max(room.oldest, room.items.front().stamp + 1);
}

// --- receiving

// Whether the echo belongs to the pending message, perhaps to an earlier attempt to send it.
bool isEcho(const ChatItem& echo, const ChatItem& item) {
    bool sinceFirstTry = echo.sentAt > item.time - SAME_TIME && echo.sentAt < item.sentAt;
    return std::abs(item.sentAt - echo.sentAt) < SAME_TIME || (sinceFirstTry && item.ori == echo.ori);
}

// Marks the echoed message as sent. This may happen during a reload: do not use the player's id here.
bool confirm(Room& room, const ChatItem& echo) {
    auto waits = [&](const ChatItem& item) { return !item.stamp && item.from == echo.from && isEcho(echo, item); };
    auto own = std::ranges::find_if(room.items, waits);
    if (own == room.items.end()) return false;
    own->state = ChatItem::CHAT_SUCCESS;
    own->stamp = echo.stamp;
    return true;
}

bool insertChats(Room& room, ChatItem item, bool atEnd) {
    if (isBlacked(item.from)) return false;
    item.id = ++lastId;
    room.items.insert(atEnd ? room.items.end() : room.items.begin(), std::move(item));
    if (!toWindow) keepNewest(room, KEPT_UNSEEN);
    return true;
}

std::string translationKey(const std::string& property, const std::string& id, const std::string& tab) {
    return property + "/" + id + "/" + tab;
}

void receiveTranslation(LooseJson message) {
    LooseJson extra = message["extra"], translation = message["msg"][CCTranslater::systemLanguage()];
    auto asked = awaited->extract(translationKey(extra["property"].text(), extra["mailInstanceId"].text(), extra["tab"].text()));
    if (asked) asked.mapped()((translation ? translation : message["msg"]["ori"]).text());
}

void receive(int room, ChatItem item) {
    Room& it = roomOf(room);
    it.newest = std::max(it.newest, item.stamp);
    if (!it.oldest) it.oldest = item.stamp;
    if (item.isMine()) {
        if (confirm(it, item)) tell(room, Event::confirmed);
    } else if (insertChats(it, std::move(item), true)) {
        ++it.unread;
        tell(room, Event::added);
    }
}

void onChat(int room, std::string_view json) {
    LooseJson message = LooseJson::parse(json);
    if (!message.isObject()) return;
    if (message["extra"]["mailInstanceId"] || message["extra"]["property"]) return receiveTranslation(message);
    ChatItem item = ChatItem::read(message, room);
    if (getIsValid(room) && *entered) return receive(room, std::move(item));
    auto& early = roomOf(room).early;
    early.push_back(std::move(item));
    if (early.size() > KEPT_UNSEEN) early.pop_front();
}

void takeEarly(int room) {
    for (ChatItem& item : std::exchange(roomOf(room).early, {}))
        if (item.stamp > roomOf(room).newest) receive(room, std::move(item));
}

// Adds the new messages among the latest ones, which the login's answer contains. If all are new, there may be a gap, so older
// ones are removed.
void onLogin(int room, int result, std::string_view json) {
    Room& it = roomOf(room);
    it.loginResult = result;
    auto messages = LooseJson::parse(json)["msgs"].elements();
    if (!messages.empty() && messages.front()["time"].number() > it.newest) {
        std::erase_if(it.items, [](const ChatItem& item) { return item.stamp != 0; });
        it.oldest = messages.front()["time"].number();
    }
    for (int64_t known = it.newest; const LooseJson& message : messages) {
        ChatItem item = ChatItem::read(message, room);
        if (item.stamp <= known) continue;
        it.newest = std::max(it.newest, item.stamp);
        bool mine = item.isMine();
        if (!confirm(it, item) && insertChats(it, std::move(item), true) && !mine) ++it.unread;
    }
    tell(room, Event::replaced);
    takeEarly(room);
}

// Adds a page of older messages. Servers may send it in either order.
void onRequestHistory(int room, std::string_view json) {
    Room& it = roomOf(room);
    CCQueue<ChatItem, &ChatItem::stamp> page;
    for (const LooseJson& text : LooseJson::parse(json).elements()) page.pushByTime(ChatItem::read(text.decoded(), room));
    for (int64_t known = it.oldest; ChatItem & item : std::views::reverse(page)) {
        if (item.stamp <= 0 || (known && item.stamp >= known)) continue;
        it.oldest = item.stamp;
        insertChats(it, std::move(item), false);
    }
    tell(room, Event::older);
}

// --- connections

void loginChatRoom(int room) {
    if (!ChatTokenData::isActive(room)) return tell(room, Event::status);
    auto& client = roomOf(room).client;
    ChatClient::Login login{VDConfigHelper::chatIp(),      VDConfigHelper::chatPort(),     std::to_string(UserData::getUserId()),
                            ChatTokenData::getToken(room), ChatTokenData::getRoomId(room), CCTranslater::systemLanguage()};
    if (client && client->login().roomId == login.roomId && client->login().userId == login.userId) {
        client->useToken(login.token);
        if (getIsValid(room)) takeEarly(room);
        return tell(room, Event::status);  // the screens may still show the state before a reload
    }
    empty(room);
    client = std::make_unique<ChatClient>(
        login, ChatClient::Callbacks{.connect = [room](int result, std::string_view json) { onLogin(room, result, json); },
                                     .history = [room](int, std::string_view json) { onRequestHistory(room, json); },
                                     .chat = [room](std::string_view json) { onChat(room, json); },
                                     .stateChanged =
                                         [room] {
                                             roomOf(room).loginResult = 0;
                                             tell(room, Event::status);
                                         }});
    tell(room, Event::joined);
}

void keepTokens(const msg::ChatRoomTokenResult& tokens) {
    for (auto [room, keys] :
         {std::pair<int, ChatTokenData::Room>{CHAT_ROOM_TYPE_WORLD, {tokens.kingdom_room_id(), tokens.kingdom_token()}},
          {CHAT_ROOM_TYPE_ALLIANCE, {tokens.alliance_room_id(), tokens.alliance_token()}}}) {
        if (!keys.roomId.empty() && !keys.token.empty()) ChatTokenData::setData(room, keys);
    }
}

void enterRooms() {
    *entered = true;
    for (int room : {CHAT_ROOM_TYPE_WORLD, CHAT_ROOM_TYPE_ALLIANCE}) loginChatRoom(room);
}

const Start start{[] {
    engine::Stage::get().everyFrame(ChatClient::deliver);
    Hooks::joinChat = joinChat;
    Hooks::exitChat = exitChat;
}};

const LoadFunction listen{LoadFunction::CHAT, [](auto&) {
                              pushes->on(CALLBACK_TYPE::CHAT_TOKEN, [](const msg::ChatRoomTokenResult& tokens) {
                                  keepTokens(tokens);
                                  enterRooms();
                              });
                          }};

// Loads the list of blocked players first, if possible, so that none of their messages come in with the login.
const LoadFunction enter{LoadFunction::CHAT,
                         [](const msg::SyncDateResp& resp) {
                             if (!AllianceDataHelper::haveJoinedAlliance()) exitChat(CHAT_ROOM_TYPE_ALLIANCE);
                             keepTokens(resp.chat_token_result());
                             auto once = [entered = std::make_shared<bool>()] {
                                 if (!std::exchange(*entered, true)) enterRooms();
                             };
                             requestGetBlackList(true, atAnyTime(once));
                         },
                         true};

bool translate(const std::string& text, int64_t id, const std::string& property, const std::string& tab, Translated done,
               const std::string& unavailable) {
    auto& client = roomOf(CHAT_ROOM_TYPE_WORLD).client;
    if (!client) {
        commonDialog2(GetLanByKey("提示"), unavailable);
        return false;
    }
    (*awaited)[translationKey(property, std::to_string(id), tab)] = std::move(done);
    client->requestSendMail(text, std::to_string(id), property, tab);
    return true;
}

void send(const ChatItem& item) {
    if (auto& client = roomOf(item.room).client)
        client->requestSend(item.ori, fillText("%.4f", item.sentAt), fillText("%.4f", item.time), item.fbUrl);
}

}  // namespace

Status getStatus(int room) {
    const Room& it = roomOf(room);
    if (!it.client) return Status::outside;
    switch (it.client->getState()) {
        case ChatClient::READY:
            return Status::ready;
        case ChatClient::LOGGING_IN:
            return Status::loggingIn;
        case ChatClient::RECONNECTING:
            return Status::reconnecting;
        default:
            return it.loginResult ? Status::refused : Status::broken;
    }
}

int getLoginResult(int room) { return roomOf(room).loginResult; }

std::string getStateText(int room) {
    bool world = room == CHAT_ROOM_TYPE_WORLD;
    if (!world && !AllianceDataHelper::haveJoinedAlliance()) return GetLanByKey("[您未加入联盟,点击加入联盟]");
    switch (getStatus(room)) {
        case Status::ready:
            return GetLanByKey("[暂无聊天信息]");
        case Status::loggingIn:
            return GetLanByKey("[正在登录聊天室]");
        case Status::refused:
            return GetLanByKey("[登录聊天室失败]");
        case Status::reconnecting:
            return GetLanByKey("[重新连接聊天室...]");
        default:
            return world ? GetLanByKey("[世界聊天]") : GetLanByKey("[联盟聊天]");
    }
}

std::deque<ChatItem>& getChatsHistory(int room) { return roomOf(room).items; }
int getUnreadNum(int room) { return roomOf(room).unread; }
void markRead(int room) { roomOf(room).unread = 0; }

void removeChats(int room) { keepNewest(roomOf(room), KEPT_AFTER_READING); }

bool say(int room, const std::string& text) {
    if (refuseIf(!getIsValid(room), room == CHAT_ROOM_TYPE_WORLD ? "[世界聊天室不可用]" : "[联盟聊天室不可用]") ||
        refuseIf(rules::trimmed(text).empty(), "内容为空,不能发送..."))
        return false;
    insertChats(roomOf(room), ChatItem::own(GetSubString(text, rules::CHAT_TEXT_MAX), room), true);
    send(roomOf(room).items.back());
    tell(room, Event::added);
    return true;
}

void resend(ChatItem& item) {
    if (item.state != ChatItem::CHAT_FAILED) return;
    item.state = ChatItem::CHAT_SENDING;
    item.sentAt = System::getEpochTime();
    send(item);
}

void requestHistory(int room) {
    if (Room& it = roomOf(room); it.client) it.client->requestHistory(it.oldest);
}

bool requestTranslateMail(const std::string& text, int64_t instanceId, int tab, const std::string& property, Translated done) {
    return translate(text, instanceId, property, std::to_string(tab), std::move(done), GetLanByKey("邮件翻译功能暂不可用"));
}

// Gives each request a number of its own, because comments on different boards may have the same id.
bool requestTranslateComment(const std::string& text, int64_t commentId, Translated done) {
    return translate(text, commentId, "comment", std::to_string(++lastId), std::move(done),
                     GetLanByKey("留言板翻译功能暂不可用"));
}

void joinChat(int room) {
    if (!roomOf(room).client) empty(room);
    tell(room, Event::joined);
}

void exitChat(int room) {
    ChatTokenData::clearupByChatId(room);
    empty(room);
    bool wasThere = std::exchange(roomOf(room).client, nullptr) != nullptr;
    tell(room, wasThere ? Event::left : Event::replaced);
}

void stop() {
    for (Room& room : rooms) room = {};
    forgetBlackList();
}

std::string replaceN(std::string text) {
    std::ranges::replace_if(
        text, [](char letter) { return letter == '\n' || letter == '\r'; }, ' ');
    return text;
}

}  // namespace ChatHelper

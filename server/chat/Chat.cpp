/*
 * Runs the chat rooms of kingdoms and alliances. Each sync hands the player signed tokens for
 * their rooms; logIn checks such a token and fills the ChatSession, on which answerChat relies for
 * all later requests except pings and new logins. A message passes through speak, which checks it
 * and adds details of the speaker, to post, which stores it in the room's record and pushes it to
 * everyone in the room. History and login read the same record, leaving out speakers whom the
 * reader has blocked.
 */
#include "server/chat/Chat.h"

#include <openssl/crypto.h>
#include <openssl/hmac.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "proto/ChatLine.h"
#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "rules/Buildings.h"
#include "rules/Chat.h"
#include "rules/Mail.h"
#include "rules/Names.h"
#include "server/Account.h"
#include "server/Control.h"
#include "server/JsonText.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "server/mail/Mailbox.h"
#include "state/chat.pb.h"
#include "state/social.pb.h"

using nlohmann::json, rules::CHAT_ROOM_TYPE_ALLIANCE, rules::CHAT_ROOM_TYPE_WORLD;

namespace server {

namespace {

enum ChatResult { badChatRequest = 2, tokenRefused = 3, notInRoom = 4 };
// The most messages that a room keeps, and the most that one request for history returns.
constexpr int KEPT = 200, PAGE = 10;
// Messages are pushed on this number plus the room's type: 1101 for a kingdom, 1102 for an
// alliance.
constexpr int FIRST_CHANNEL = 1100;
constexpr const char* LANGUAGES[] = {"en", "de", "ru", "zh-CN", "zh-TW"};

ChatAnswer refusal(ChatResult code) { return {toJsonText({{"code", code}, {"error", "refused"}})}; }

// --- rooms and their tokens

// The id of a room is the number of its kingdom, or the negative id of its alliance. Returns 0 if there is none.
int64_t roomOf(const Player& player, int type) {
    const auto& info = player.game().user_info();
    if (type == CHAT_ROOM_TYPE_WORLD) return info.position().d();
    // A player without an alliance has the alliance id 0, which stays 0 when negated and so means
    // no room.
    if (type == CHAT_ROOM_TYPE_ALLIANCE) return -info.user_alliance_info().id();
    return 0;
}
// Expects an existing room: 0 would count as an alliance.
int typeOf(int64_t room) { return room > 0 ? CHAT_ROOM_TYPE_WORLD : CHAT_ROOM_TYPE_ALLIANCE; }
// Room 3 becomes "kingdom-3" and room -3 "alliance-3", so equal numbers do not clash.
std::string nameOf(int64_t room) { return (room > 0 ? "kingdom-" : "alliance-") + std::to_string(std::abs(room)); }

// Returns a token for one player and one room. It is never stored, and valid at most until the player's next login or the
// server's end.
std::string tokenFor(const Player& player, int64_t room) {
    // Drawn once per run of the server, at the first use, so tokens from an earlier run no longer
    // match.
    static const std::string key = randomText();
    // Binds the token to player, room and login: for player 42 in kingdom 3, the text is
    // "42/kingdom-3/" and the account's login token. If one of the three changes, so does the
    // result.
    std::string signedText = std::to_string(idOf(player)) + "/" + nameOf(room) + "/" + player.account().token();
    unsigned char digest[EVP_MAX_MD_SIZE], token[2 * EVP_MAX_MD_SIZE];
    unsigned size = 0;
    HMAC(EVP_sha256(), key.data(), int(key.size()), reinterpret_cast<const unsigned char*>(signedText.data()), signedText.size(),
         digest, &size);
    // Base64 turns the 32 bytes of SHA-256 into 44 characters. EVP_EncodeBlock also writes a final
    // zero byte, which the buffer must hold but the returned length does not count.
    return {reinterpret_cast<char*>(token), size_t(EVP_EncodeBlock(token, digest, int(size)))};
}

msg::ChatRoomTokenResult tokensOf(const Player& player) {
    msg::ChatRoomTokenResult tokens;
    int64_t kingdom = roomOf(player, CHAT_ROOM_TYPE_WORLD), alliance = roomOf(player, CHAT_ROOM_TYPE_ALLIANCE);
    tokens.set_kingdom_room_id(nameOf(kingdom));
    tokens.set_kingdom_token(tokenFor(player, kingdom));
    if (alliance) tokens.set_alliance_room_id(nameOf(alliance));
    if (alliance) tokens.set_alliance_token(tokenFor(player, alliance));
    return tokens;
}

const OnSync handOutTokens{
    [](World&, Player& player, msg::SyncDateResp& resp) { *resp.mutable_chat_token_result() = tokensOf(player); }};

const OnChange openAllianceRoom{[](World& world, const Player* before, Player& player) {
    int64_t room = roomOf(player, CHAT_ROOM_TYPE_ALLIANCE);
    // Sends new tokens only to a player who has joined or changed an alliance. Someone who has
    // just left has no room to open, and a player without an earlier state is passed over.
    if (!before || !room || room == roomOf(*before, CHAT_ROOM_TYPE_ALLIANCE)) return;
    msg::UserNotifyMessageResp news;
    *news.mutable_user_chat_room_token_result() = tokensOf(player);
    world.push(idOf(player), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}};

// --- messages

std::string translated(const std::string& text, const std::string& language) { return "[" + language + "] " + text; }

// For "Hi" in "en", `msg` holds "Hi" under "ori" and four marked copies, such as "[de] Hi" under
// "de". A language outside the list gets all five copies.
json messageOf(const std::string& text, const std::string& language) {
    json message{{"msg", {{"ori", text}}}, {"msgOriLang", language}};
    for (const char* other : LANGUAGES)
        if (other != language) message["msg"][other] = translated(text, other);
    return message;
}

void post(World& world, int64_t room, json message) {
    auto& said = *world.edit<state::ChatRoom>(room).mutable_said();
    // Times are in milliseconds and strictly increase within a room: if the last message has 5000
    // and the clock also says 5000, this one gets 5001. History asks for messages before a given
    // time, so with equal times one could be lost between two pages.
    int64_t time = std::max(int64_t(world.now() * 1000), said.empty() ? 0 : said.rbegin()->time() + 1);
    message["time"] = time;
    message["extra"]["roomTypeId"] = std::to_string(typeOf(room));
    auto& added = *said.Add();
    added.set_time(time);
    added.set_json(toJsonText(message));
    // The speaker is among the receivers, and this push is the echo that confirms the message to
    // them.
    for (auto& [id, member] : world.all())
        if (roomOf(member, typeOf(room)) == room) world.push(id, FIRST_CHANNEL + typeOf(room), added);
    // Each call adds one message, so removing the oldest one is enough to keep the limit.
    if (said.size() > KEPT) said.erase(said.begin());
}

bool speak(World& world, const Player& speaker, int64_t room, const std::string& text, const std::string& language, json extra) {
    if (!room || text.empty() || !rules::fits(text, rules::CHAT_TEXT_MAX)) return false;
    const auto& info = speaker.game().user_info();
    // These values replace fields of the same name in `extra`. They are stored with the message,
    // so old messages keep the name and title that the speaker had at the time.
    extra.update({{"userName", info.name()},
                  {"abbr", info.user_alliance_info().abbr()},
                  {"titleId", std::to_string(info.kingdom_title_id())},
                  {"heroId", std::to_string(info.icon_id())},
                  {"allianceId", std::to_string(info.user_alliance_info().id())},
                  {"cclv", std::to_string(maxLevel(speaker, rules::BUILDING_ID_STRONG_HOLD))}});
    json message = messageOf(text, language);
    message.update({{"from", info.id()}, {"extra", extra}});
    post(world, room, std::move(message));
    return true;
}

// Finds a message that the client sends again because its echo was lost: every try has the time of the first one.
json saidAlready(const World& world, int64_t room, const Player& speaker, const std::string& firstTry) {
    // Searches from the newest message back. Without a `first` there is nothing to compare, and
    // the result is null, as it is when no message matches.
    if (const auto kept = world.find<state::ChatRoom>(room); kept && !firstTry.empty())
        for (auto said = kept->said().rbegin(); said != kept->said().rend(); ++said) {
            json message = json::parse(said->json());
            if (message.value("from", int64_t()) == idOf(speaker) && message["extra"]["first"] == firstTry) return message;
        }
    return {};
}

// Whether the reader has blocked the speaker, who may have got a new id since, by moving to another kingdom.
bool isBlocked(const World& world, const Player& reader, const std::string& said) {
    const Player* speaker = world.findPlayer(json::parse(said).value("from", int64_t()));
    // A message whose speaker cannot be found counts as not blocked.
    return speaker && hasBlocked(reader, idOf(*speaker));
}

// Returns the latest messages before `time` (0: now), the newest first, without those of players whom the reader has blocked.
std::vector<std::string> saidBefore(const World& world, const Player& reader, int64_t room, int64_t time, int most) {
    std::vector<std::string> page;
    if (const auto kept = world.find<state::ChatRoom>(room))
        for (auto said = kept->said().rbegin(); said != kept->said().rend() && int(page.size()) < most; ++said)
            if ((!time || said->time() < time) && !isBlocked(world, reader, said->json())) page.push_back(said->json());
    return page;
}

// --- requests

std::string field(const json& request, const char* name, size_t longest = 4 * rules::MAIL_CONTENT_MAX) {
    // A field that is missing, not a string or longer than `longest` bytes reads as an empty
    // string, so callers need to handle only that case.
    auto found = request.find(name);
    bool usable = found != request.end() && found->is_string() && found->get_ref<const std::string&>().size() <= longest;
    return usable ? found->get<std::string>() : "";
}
constexpr size_t WORD = 40;  // largest size of a language, a time or an id, in bytes

ChatAnswer logIn(const World& world, ChatSession& session, const json& request) {
    // Emptied first, so that a failed login also ends the earlier one.
    session = {};
    const Player* player = world.findPlayer(std::strtoll(field(request, "userId").c_str(), nullptr, 10));
    for (int type : {CHAT_ROOM_TYPE_WORLD, CHAT_ROOM_TYPE_ALLIANCE}) {
        int64_t room = player ? roomOf(*player, type) : 0;
        // Looks for the requested room among those the player belongs to now. Once the name
        // matches, a wrong token ends the search, as the other room has another name.
        if (!room || nameOf(room) != field(request, "roomId")) continue;
        std::string right = tokenFor(*player, room), given = field(request, "token");
        // The lengths are compared first because CRYPTO_memcmp reads the same number of bytes from
        // both. Its running time does not depend on where they differ.
        if (given.size() != right.size() || CRYPTO_memcmp(given.data(), right.data(), right.size()) != 0) break;
        session = {idOf(*player), room, field(request, "language", WORD)};
        json messages = json::array();
        // saidBefore gives the newest message first. Inserting each at the front turns the order
        // around, so the client gets the oldest first.
        for (const std::string& said : saidBefore(world, *player, room, 0, rules::chatRoomConfig.at(type).initialiseMessage))
            messages.insert(messages.begin(), json::parse(said));
        return {toJsonText({{"msgs", messages}})};
    }
    return refusal(tokenRefused);
}

ChatAnswer translate(const json& request) {
    std::string text = field(request, "text"), language = field(request, "language", WORD);
    json answer{{"msg", {{"ori", text}, {language, translated(text, language)}}}};
    // These fields go back as they came, or empty if they are missing, not strings or over 40
    // bytes.
    for (const char* name : {"mailInstanceId", "property", "tab"}) answer["extra"][name] = field(request, name, WORD);
    return {.push = toJsonText(answer)};
}

// say USER ROOM LANGUAGE TEXT, where ROOM is 1 (kingdom) or 2 (alliance). The user 0 is the system, which speaks in kingdom 1.
const Command sayCommand{"say", [](World& world, std::istream& words) -> std::string {
                             int64_t userId = 0;
                             int type = 0;
                             std::string language, text;
                             // The text is the rest of the line and may contain spaces, as in "say
                             // 42 1 en Hello there".
                             std::getline(words >> userId >> type >> language >> std::ws, text);
                             // The system has no player record, so its text goes straight to post,
                             // without the checks and the speaker's details that speak adds.
                             if (!userId) post(world, 1, messageOf(text, language));
                             else if (!world.findPlayer(userId) || !say(world, *world.findPlayer(userId), type, text, language))
                                 return "the player cannot post that text there";
                             return {};
                         }};

}  // namespace

int chatChannelOf(const ChatSession& session) { return FIRST_CHANNEL + typeOf(session.room); }
bool isChatChannel(int notifyId) { return notifyId > FIRST_CHANNEL; }

// Unpacks the stored form that post pushes and returns only the JSON text in it.
std::string chatMessageOf(const std::string& pushed) {
    state::ChatRoom::Said said;
    said.ParseFromString(pushed);
    return said.json();
}

bool say(World& world, const Player& speaker, int roomType, const std::string& text, const std::string& language) {
    return speak(world, speaker, roomOf(speaker, roomType), text, language, json::object());
}

ChatAnswer answerChat(World& world, ChatSession& session, uint32_t id, std::string_view body) {
    // Answered before parsing, so a ping needs no valid body and no login.
    if (id == msg::CHAT_PING) return {};
    // With `false`, a faulty body does not throw but gives a value that is no object, which the
    // next line refuses.
    json request = json::parse(body, nullptr, false);
    if (!request.is_object()) return refusal(badChatRequest);
    if (id == msg::CHAT_LOGIN) return logIn(world, session, request);
    const Player* player = world.findPlayer(session.userId);
    // Checked at every request, because a player can leave an alliance or move to another kingdom
    // after logging in. They must then log in to a room they belong to.
    if (!player || roomOf(*player, typeOf(session.room)) != session.room) return refusal(notInRoom);
    if (id == msg::CHAT_TRANSLATE) return translate(request);
    // Messages come newest first, each as a JSON text, whereas login sends objects with the oldest
    // first. A `before` of 0 asks for the latest page; without a whole number there, the request
    // is refused below.
    if (id == msg::CHAT_HISTORY && request["before"].is_number_integer())
        return {toJsonText(json(saidBefore(world, *player, session.room, request["before"], PAGE)))};
    if (id != msg::CHAT_SEND) return refusal(badChatRequest);
    std::string text = field(request, "text"), time = field(request, "time", WORD), first = field(request, "first", WORD);
    // A repeated message is not posted again; only the stored one is returned, with the time of
    // the new try. If the try at "100" lost its echo and the next says time "105" and first "100",
    // the answer carries "105", by which the client can match it.
    if (json message = saidAlready(world, session.room, *player, first); !message.is_null()) {
        message["extra"]["time"] = time;
        return {.push = toJsonText(message)};
    }
    json extra{{"time", time}, {"first", first}};
    // The client's value only tells that a picture is wanted; the address itself comes from the
    // player's own record.
    if (!field(request, "fbUrl").empty()) extra["fbUrl"] = player->GetExtension(state::social).photo_url();
    // Success needs no content here, since the speaker receives the message through the push in
    // post.
    return speak(world, *player, session.room, text, session.language, extra) ? ChatAnswer() : refusal(badChatRequest);
}

}  // namespace server

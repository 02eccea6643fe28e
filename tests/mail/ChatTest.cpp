/*
 * Checks chat on both sides: the server's answers to raw JSON requests, and the client's reading
 * of messages and of coordinates in them. The server tests share one session, which remembers the
 * player and the room of the last login, so a login has to come before sending or reading. Room
 * ids and tokens are taken from a full sync of the player. A login's answer brings the room's
 * messages along, and the tests log in again to see what has been stored.
 */
#include <gmock/gmock.h>

#include "game/ChatRoom/ChatShortcuts.h"
#include "proto/ChatLine.h"
#include "proto/requests/Chat.h"
#include "server/chat/Chat.h"
#include "tests/GameTest.h"

namespace {

constexpr int64_t VEGA = 1048600, KRELL = 1048652;

class Chat : public GameTest {
 protected:
    Chat() { enter("mail/correspondent"); }

    // Commits after each request, so that the next one works on what this one has written. Only
    // the answer is returned. What the server pushes is dropped here.
    LooseJson request(msg::ChatFrame id, const std::string& body) {
        auto answer = server::answerChat(world, session, id, body);
        world.commit();
        return LooseJson::parse(answer.body);
    }
    LooseJson logIn(int64_t userId, const std::string& room, const std::string& token) {
        return request(msg::CHAT_LOGIN, fillText(R"({"userId": "%d", "roomId": "%s", "token": "%s"})", userId, room, token));
    }
    msg::ChatRoomTokenResult tokens(int64_t userId) {
        return server::fullSyncOf(world, *world.editPlayer(userId)).chat_token_result();
    }

    server::ChatSession session;
};

// A token is tied to a room and a player. The refused logins use Vega's own token for the wrong
// room, Krell's token for the right room, and Vega's matching token under Krell's id.
TEST_F(Chat, AcceptsATokenOnlyForItsOwnRoomAndPlayer) {
    auto vega = tokens(VEGA), krell = tokens(KRELL);
    EXPECT_TRUE(logIn(VEGA, vega.alliance_room_id(), vega.kingdom_token())["error"]);
    EXPECT_TRUE(logIn(VEGA, vega.kingdom_room_id(), krell.kingdom_token())["error"]);
    EXPECT_TRUE(logIn(KRELL, vega.alliance_room_id(), vega.alliance_token())["error"]);
    // After refused logins the session belongs to nobody, so it cannot send either.
    EXPECT_TRUE(request(msg::CHAT_SEND, R"({"text": "Hi"})")["error"]);

    EXPECT_FALSE(logIn(VEGA, vega.alliance_room_id(), vega.alliance_token())["error"]);
    world.editPlayer(VEGA)->mutable_game()->mutable_user_info()->clear_user_alliance_info();
    // Membership is checked again at each request. A player who has left the alliance loses the
    // room at once, although the login was valid.
    EXPECT_TRUE(request(msg::CHAT_HISTORY, R"({"before": 0})")["error"]);
}

TEST_F(Chat, IgnoresAForgedSenderNameAndTitle) {
    auto krell = tokens(KRELL);
    logIn(KRELL, krell.kingdom_room_id(), krell.kingdom_token());
    EXPECT_TRUE(request(msg::CHAT_SEND, R"({"text": ")" + std::string(10'000, 'x') + R"("})")["error"]);
    // The sender's id, name and title are taken from the session and the world, so the extra
    // fields have no effect.
    request(msg::CHAT_SEND, R"({"text": "Hi", "from": 1048600, "userName": "King", "titleId": "1", "property": "title"})");

    auto messages = logIn(KRELL, krell.kingdom_room_id(), krell.kingdom_token())["msgs"].elements();
    // One message, so the text of 10,000 characters was not stored.
    ASSERT_EQ(messages.size(), 1u);
    ChatItem item = ChatItem::read(messages[0], rules::CHAT_ROOM_TYPE_WORLD);
    EXPECT_EQ(std::tuple(item.from, item.userName, item.titleId), std::tuple(KRELL, "Baron Krell", 10));
    EXPECT_FALSE(messages[0]["extra"]["property"]);
}

// The block is made with Krell's old id, and he then moves. Of the two lines said before, Vega
// must still see only her own.
TEST_F(Chat, KeepsAPlayerBlockedAfterAMoveToAnotherKingdom) {
    server::say(world, *world.findPlayer(KRELL), rules::CHAT_ROOM_TYPE_WORLD, "Fools!", "en");
    server::say(world, *world.findPlayer(VEGA), rules::CHAT_ROOM_TYPE_WORLD, "Farewell.", "en");
    ASSERT_EQ(ask(VEGA, msg::REQUEST_BLOCKLIST_ADD, fillText("hit_user_id: %d", KRELL)), 0);
    world.move(KRELL, 2);
    world.commit();
    auto vega = tokens(VEGA);
    EXPECT_EQ(logIn(VEGA, vega.kingdom_room_id(), vega.kingdom_token())["msgs"].elements().size(), 1u);
}

TEST_F(Chat, StoresARetriedMessageOnlyOnce) {
    auto krell = tokens(KRELL);
    auto messageCount = [&] { return logIn(KRELL, krell.kingdom_room_id(), krell.kingdom_token())["msgs"].elements().size(); };
    // `time` belongs to the current try and `first` to the first try of the same message. The
    // pushed message is read here, not the answer, because the test wants the time that the others
    // get to see.
    auto send = [&](double time, double first) {
        std::string body = fillText(R"({"text": "Hello?", "time": "%.4f", "first": "%.4f"})", time, first);
        return ChatItem::read(LooseJson::parse(server::answerChat(world, session, msg::CHAT_SEND, body).push), 1).sentAt;
    };
    // Logs the session in, without which the sends below would be refused.
    messageCount();
    EXPECT_EQ(send(NOON - 12, NOON - 12), 0);
    EXPECT_EQ(send(NOON - 6, NOON - 12), NOON - 6);
    EXPECT_EQ(send(NOON - 1, NOON - 12), NOON - 1);
    // The three tries share the first time NOON - 12 and count as one message. The next two share
    // NOON - 5 and make the second, though the text is the same throughout.
    EXPECT_EQ(messageCount(), 1u);
    send(NOON - 5, NOON - 5);  // the player writes the same text again, which is a new message
    EXPECT_EQ(messageCount(), 2u);
    send(NOON - 0.5, NOON - 5);
    EXPECT_EQ(messageCount(), 2u);
}

TEST_F(Chat, ShortensLongTextsAndIgnoresInvalidTitles) {
    auto json = R"({"from": "7", "msg": {"ori": ")" + std::string(10'000, 'x') + R"("}, "extra": {"titleId": "99", "cclv": []}})";
    ChatItem item = ChatItem::read(LooseJson::parse(json), rules::CHAT_ROOM_TYPE_WORLD);
    // The id is given as text and still read as 7. The unknown title 99 becomes 0, and the missing
    // alliance becomes -1.
    EXPECT_EQ(std::tuple(item.from, item.titleId, item.allianceId), std::tuple(7, 0, -1));
    EXPECT_LT(item.getTransContent().size(), 500u);
}

// Two numbers alone are taken to lie in kingdom 1. A place out of range is passed over and the
// search goes on, so "1:100:600 or 5,6" gives 5,6, but "99:1:1" does not yield its tail 1:1. The
// last case is 2^32 + 1, which would turn into a valid 1 if it were cut to 32 bits.
TEST_F(Chat, FindsMapCoordinatesInAMessage) {
    for (auto [text, place] : {std::pair{"go to 1:100:200 now", "1 100 200"},
                               {"1:100:600", ""},
                               {"1:100:600 or 5,6", "1 5 6"},
                               {"99:1:1", ""},
                               {"120 300", "1 120 300"},
                               {"120：300", "1 120 300"},
                               {"1000 troops", ""},
                               {"12:700 and 5,6, or 7:8", "1 7 8"},
                               {"4294967297:5", ""}}) {
        auto found = ChatShortcuts::getCoord(text);
        EXPECT_EQ(found ? fillText("%d %d %d", found->d, found->x, found->y) : "", place) << text;
    }
}

}  // namespace

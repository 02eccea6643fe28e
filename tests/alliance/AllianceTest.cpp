// What the server allows in alliances, on message boards and for new names, even if a client offers more. Also the lists of
// alliances and members in the client.
#include "server/Alliance.h"

#include "game/Alliance/RankedList.h"
#include "game/Common/Portraits.h"
#include "game/Search/Searches.h"
#include "proto/requests/Alliance.h"
#include "proto/requests/AllianceHelp.h"
#include "proto/requests/AllianceStore.h"
#include "proto/requests/Comment.h"
#include "proto/requests/Player.h"
#include "proto/requests/Profile.h"
#include "rules/AllianceGifts.h"
#include "server/Profile.h"
#include "tests/GameTest.h"

using namespace msg;

namespace {

// These ids are fixed in the player file that the fixture loads, and the request texts below
// repeat them as plain numbers.
constexpr int64_t DEPUTY = 1048600, LEADER = 1048611, RECRUIT = 1048612, OTHER_RECRUIT = 1048613, STRANGER = 1048614;
constexpr int64_t HARBOUR = 1048677, NORTH_WIND = 1048678;
constexpr int NOT_PERMITTED = 708, HOUR = 3600;

class Alliance : public GameTest {
 protected:
    Alliance() {
        // The test decides through `online` who counts as connected. The set is read at each call,
        // so it can change in the middle of a test.
        world.isConnected = [this](int64_t userId) { return online.contains(userId); };
        load("alliance/officer");
    }
    // The rank is 0 for a player without an alliance.
    int rank(int64_t userId) { return server::rankOf(*world.findPlayer(userId)); }
    template <class Req, class Resp>
    Resp answer(int64_t userId, Request<Req, Resp> request, const std::string& text) {
        // Gives the whole typed answer, where `ask` gives only its result code.
        return server::act(world, userId, request, message<Req>(text));
    }
    std::set<int64_t> online{DEPUTY};
};

using Boards = Alliance;
using Renaming = Alliance;
using AllianceLists = Alliance;

TEST_F(Alliance, RefusesActionsAboveAMembersRank) {
    const std::string identity = "name: 'New Name' abbr: 'NEW' color: 1 icon_bg: 1 icon_fg: 1 language: 'English'";
    // Where the sender's rank forbids the action, the result must be exactly 708. The checks with
    // EXPECT_NE further down accept any refusal, since the reason can be another, such as a
    // receiver from outside the alliance.
    EXPECT_EQ(ask(RECRUIT, REQUEST_FIRE_MEMBER, "member_id: 1048613"), NOT_PERMITTED);
    EXPECT_EQ(ask(RECRUIT, REQUEST_ADJUST_LEVEL, "member_id: 1048612 level: 4"), NOT_PERMITTED);
    EXPECT_EQ(ask(RECRUIT, REQUEST_INVITE_MEMBER_JOIN, "accepter_id: 1048614"), NOT_PERMITTED);
    EXPECT_EQ(ask(RECRUIT, REQUEST_QUERY_APPLY_JOIN, "alliance_id: 1048677"), NOT_PERMITTED);
    EXPECT_EQ(ask(RECRUIT, REQUEST_CHANGE_ALLI_INFO, "open: true"), NOT_PERMITTED);
    EXPECT_EQ(ask(RECRUIT, REQUEST_CHANGE_ALLIANCE_ANNOUNCEMENT, "announcement: 'mine'"), NOT_PERMITTED);
    EXPECT_EQ(ask(RECRUIT, REQUEST_ALLI_LEADER_BUY_ITEM, "item_id: 54 item_num: 1"), NOT_PERMITTED);
    EXPECT_EQ(ask(DEPUTY, REQUEST_FIRE_MEMBER, "member_id: 1048611"), NOT_PERMITTED);
    EXPECT_EQ(ask(DEPUTY, REQUEST_CHANGE_ALLI_INFO, identity), NOT_PERMITTED);
    EXPECT_EQ(ask(DEPUTY, REQUEST_TRANSFER_ALLIANCE, "receiver_id: 0"), NOT_PERMITTED);
    EXPECT_EQ(ask(LEADER, REQUEST_EXIT_ALLIANCE, ""), NOT_PERMITTED);
    EXPECT_NE(ask(DEPUTY, REQUEST_ADJUST_LEVEL, "member_id: 1048612 level: 5"), 0);
    // The body names the leader as `user_id`, but the server must go by the actual sender.
    EXPECT_NE(ask(STRANGER, REQUEST_FIRE_MEMBER, "user_id: 1048611 member_id: 1048612"), 0);
    EXPECT_NE(ask(LEADER, REQUEST_TRANSFER_ALLIANCE, "receiver_id: 1048614"), 0);
    // None of the refused requests has removed a member.
    EXPECT_EQ(server::membersOf(world, HARBOUR).size(), 4u);

    // The officer of the same alliance sees when the recruit last logged out, while a fellow
    // recruit and a stranger do not.
    auto seenBy = [this](int64_t viewer) { return answer(viewer, REQUEST_QUERY_USERINFO, "user_id: 1048613").players(0); };
    EXPECT_TRUE(seenBy(DEPUTY).has_last_logout_time());
    EXPECT_FALSE(seenBy(RECRUIT).has_last_logout_time());
    EXPECT_FALSE(seenBy(STRANGER).has_last_logout_time());
}

TEST_F(Alliance, IgnoresTheOpenFlagBesideOtherChanges) {
    EXPECT_EQ(ask(LEADER, REQUEST_CHANGE_ALLI_INFO, "open: true"), 0);
    EXPECT_TRUE(server::allianceInfo(world, HARBOUR).open());
    // Closed again first, so that it would show if the deputy's request opened the alliance.
    EXPECT_EQ(ask(LEADER, REQUEST_CHANGE_ALLI_INFO, "open: false"), 0);
    EXPECT_EQ(ask(DEPUTY, REQUEST_CHANGE_ALLI_INFO, "open: true description: 'We ride at six.'"), 0);
    EXPECT_FALSE(server::allianceInfo(world, HARBOUR).open());
    EXPECT_EQ(server::allianceInfo(world, HARBOUR).description(), "We ride at six.");
}

TEST_F(Alliance, AcceptsOneHelpRequestPerJobAndOnlyKnownTypes) {
    // The order counts: type 1 is accepted with 0 and then refused with 2, because its first
    // request is still open. Types 4, 0 and -1 are refused from the start.
    for (auto [type, result] : {std::pair{4, 2}, {0, 2}, {-1, 2}, {1, 0}, {1, 2}})
        EXPECT_EQ(ask(RECRUIT, REQUEST_APPLY_ALLIANCE_HELP, "type: " + std::to_string(type)), result) << type;
}

TEST_F(Alliance, PushesTheNewNameOfAPlayerWaitingForHelp) {
    ASSERT_EQ(ask(RECRUIT, REQUEST_APPLY_ALLIANCE_HELP, "type: 1"), 0);
    AllianceNotifyMessageResp push;
    // Set only after the request for help, so the push about the request itself is not counted.
    // Merging appends to repeated fields, so a name pushed twice would give a size of 2.
    world.deliver = [&push](int64_t userId, int notifyId, const std::string& body) {
        if (userId == DEPUTY && notifyId == REQUEST_NOTIFY_ID::ALLIANCE_ID.id) push.MergeFromString(body);
    };
    world.editPlayer(RECRUIT)->mutable_game()->mutable_user_info()->set_name("Olav Prime");
    world.commit();
    ASSERT_EQ(push.help_info_size(), 1);
    EXPECT_EQ(push.help_info(0).user_name(), "Olav Prime");
}

TEST_F(Alliance, IsDissolvedByATransferOnlyIfItsReceiverIsSetToZero) {
    // A missing `receiver_id` reads as 0, the very value that dissolves the alliance, so the
    // server must ask whether the field was set at all.
    EXPECT_NE(ask(LEADER, REQUEST_TRANSFER_ALLIANCE, "user_id: 1048611"), 0);
    EXPECT_EQ(rank(RECRUIT), 1);
    EXPECT_EQ(ask(LEADER, REQUEST_TRANSFER_ALLIANCE, "receiver_id: 0"), 0);
    EXPECT_EQ(rank(RECRUIT), 0);
    EXPECT_EQ(ask(STRANGER, REQUEST_QUERY_NAME_VALID, "name: 'irh' name_type: 4"), 0);
}

TEST_F(Alliance, AdmitsOnlyApplicantsAndNoneBeyondItsMemberLimit) {
    int64_t newcomer = server::idOf(world.create());
    world.commit();
    // There is neither an invitation nor an application yet, so neither the newcomer nor the
    // deputy can bring about the admission alone.
    EXPECT_NE(ask(newcomer, REQUEST_MEMBER_ACCEPT_INVITE, "alliance_id: 1048677 accept: true"), 0);
    EXPECT_NE(ask(DEPUTY, REQUEST_MEMBER_ACCEPT_APPLY, "accept: true user_id: " + std::to_string(newcomer)), 0);
    EXPECT_EQ(ask(newcomer, REQUEST_APPLY_JOIN_ALLI, "alliance_id: 1048677"), 0);
    EXPECT_EQ(ask(newcomer, REQUEST_APPLY_JOIN_ALLI, "alliance_id: 1048678"), 0);
    EXPECT_EQ(answer(newcomer, REQUEST_QUERY_ALLIANCE, "max_count: 20").apply_count(), 2);

    // Fills HARBOUR with copies of the recruit's membership. The right side of the assignment is
    // evaluated first, so the reference it yields must stay valid while `create` adds a player.
    while (server::membersOf(world, HARBOUR).size() < rules::ALLIANCE_MEMBERS)
        *world.create().mutable_game()->mutable_user_info()->mutable_user_alliance_info() =
            world.findPlayer(RECRUIT)->game().user_info().user_alliance_info();
    world.commit();
    EXPECT_EQ(ask(DEPUTY, REQUEST_MEMBER_ACCEPT_APPLY, "accept: true user_id: " + std::to_string(newcomer)),
              server::allianceFull);
    // The refusal by the full alliance leaves the newcomer's other application standing, and
    // STRANGER can accept it for NORTH_WIND. The admission also removes the application that was
    // left with HARBOUR.
    EXPECT_EQ(ask(STRANGER, REQUEST_MEMBER_ACCEPT_APPLY, "accept: true user_id: " + std::to_string(newcomer)), 0);
    EXPECT_EQ(server::allianceOf(*world.findPlayer(newcomer)), NORTH_WIND);
    EXPECT_EQ(answer(DEPUTY, REQUEST_QUERY_APPLY_JOIN, "").applies_size(), 0);
}

TEST_F(Alliance, KeepsAnImpeachedLeaderAfterAReturnInTime) {
    EXPECT_EQ(ask(RECRUIT, REQUEST_IMPEACH_LEADER, ""), 0);
    EXPECT_NE(ask(OTHER_RECRUIT, REQUEST_IMPEACH_LEADER, ""), 0);
    world.advance(HOUR);
    // The leader is connected for a single request, one hour after the impeachment. That must be
    // enough to end it, so after four more hours he still has his rank.
    online.insert(LEADER);
    EXPECT_EQ(ask(LEADER, REQUEST_QUERY_ALLI_GIFT, ""), 0);
    online.erase(LEADER);
    world.advance(4 * HOUR);
    EXPECT_EQ(rank(LEADER), rules::RANK_LEADER);
    EXPECT_NE(ask(RECRUIT, REQUEST_IMPEACH_LEADER, ""), 0);
}

TEST_F(Alliance, LetsEachMemberOpenAGiftOnceBeforeItExpires) {
    server::giveAllianceGifts(world, HARBOUR, 7, 2);
    world.commit();
    // This must be a copy, as the answer is a temporary. The ids are still needed after the gifts
    // have expired.
    auto gifts = answer(RECRUIT, REQUEST_QUERY_ALLI_GIFT, "").gifts();
    auto open = [&](int64_t userId, int n) {
        return ask(userId, REQUEST_OPEN_ALLI_GIFT, "gift_id: " + std::to_string(gifts[n].id()));
    };
    EXPECT_NE(open(STRANGER, 0), 0);
    EXPECT_EQ(open(RECRUIT, 0), 0);
    EXPECT_NE(open(RECRUIT, 0), 0);
    EXPECT_EQ(open(OTHER_RECRUIT, 0), 0);
    // A gift has expired as soon as its full lifetime is over. The recruit has not opened gift 1
    // before, so only its age can be the reason for the refusal.
    world.advance(rules::GIFT_LIFETIME);
    EXPECT_NE(open(RECRUIT, 1), 0);
    EXPECT_EQ(server::fullSyncOf(world, *world.editPlayer(DEPUTY)).alliance_data().gift_num(), 0);
}

TEST_F(Alliance, LetsDeputiesGiveShopItemsToOtherMembersOnly) {
    // In turn these are an item that cannot be given, a receiver from outside the alliance and the
    // giver himself.
    for (const char* refused : {"user_id: 1048612 item_id: 699", "user_id: 1048614 item_id: 1", "user_id: 1048600 item_id: 1"})
        EXPECT_NE(ask(DEPUTY, REQUEST_ALLI_SEND_GIFT, refused), 0) << refused;
    EXPECT_EQ(ask(RECRUIT, REQUEST_ALLI_SEND_GIFT, "user_id: 1048600 item_id: 1"), NOT_PERMITTED);
    EXPECT_EQ(ask(DEPUTY, REQUEST_ALLI_SEND_GIFT, "user_id: 1048612 item_id: 1"), 0);
}

TEST_F(Alliance, LimitsShopPurchasesByStockAndFunds) {
    // The item is not in stock yet. The same purchase works further down, after the deputy has
    // bought some for the alliance.
    EXPECT_NE(ask(DEPUTY, REQUEST_ALLI_MEMBER_BUY_ITEM, "item_id: 54 item_num: 1"), 0);
    EXPECT_NE(ask(DEPUTY, REQUEST_ALLI_MEMBER_BUY_ITEM, "item_id: 66 item_num: -5"), 0);
    EXPECT_NE(ask(DEPUTY, REQUEST_ALLI_LEADER_BUY_ITEM, "item_id: 66 item_num: 1"), 0);
    // Requests for too many are cut, not refused: 100 become the 5 that use up the funds, 9 become
    // the 5 in stock, and 2000000000 become the 5 that use up the loyalty. Twice the last number
    // no longer fits a signed 32-bit integer, so the price of the whole must not be computed in
    // one.
    EXPECT_EQ(answer(DEPUTY, REQUEST_ALLI_LEADER_BUY_ITEM, "item_id: 54 item_num: 100").item_num(), 5);
    EXPECT_EQ(answer(DEPUTY, REQUEST_ALLI_MEMBER_BUY_ITEM, "item_id: 54 item_num: 9").item_num(), 5);
    EXPECT_EQ(answer(DEPUTY, REQUEST_ALLI_MEMBER_BUY_ITEM, "item_id: 66 item_num: 2000000000").item_num(), 5);
    EXPECT_EQ(world.findPlayer(DEPUTY)->game().user_info().loyalty(), 0);
    EXPECT_EQ(server::allianceInfo(world, HARBOUR).founds(), 0);
}

// `Boards` is an alias of `Alliance`, which gives these tests a suite name of their own on the
// same fixture. Of 20 posts 15 count as unread, because the 5 others have dropped off the board.
TEST_F(Boards, CountOnlyPostsThatTheyStillContainAsUnread) {
    for (int post = 0; post < 20; ++post) EXPECT_EQ(ask(RECRUIT, REQUEST_ADD_USER_COMMENTS, "user_id: 1048600 comment: 'Hi'"), 0);
    EXPECT_EQ(server::fullSyncOf(world, *world.editPlayer(DEPUTY)).user_comment_num_info().unread_comment_num(), 15);
}

TEST_F(Boards, LetOnlyTheirOwnerOrOfficersDeletePosts) {
    auto id = [](int64_t commentId) { return "comment_id: " + std::to_string(commentId); };
    auto post = id(answer(STRANGER, REQUEST_ADD_COMMENT, "alliance_id: 1048677 comment: 'hello'").comment().comment_id());
    // Having written a post gives no right to delete it. On the board of an alliance that takes an
    // officer.
    EXPECT_NE(ask(STRANGER, REQUEST_DELETE_COMMENT, post), 0);
    EXPECT_NE(ask(RECRUIT, REQUEST_DELETE_COMMENT, post), 0);
    EXPECT_EQ(ask(DEPUTY, REQUEST_DELETE_COMMENT, post), 0);
    // A player's board is his alone: even the leader of his alliance is refused.
    post = id(answer(STRANGER, REQUEST_ADD_USER_COMMENTS, "user_id: 1048612 comment: 'hello'").comment_info().comment_id());
    EXPECT_NE(ask(LEADER, REQUEST_DEL_USER_COMMENTS, post), 0);
    EXPECT_EQ(ask(RECRUIT, REQUEST_DEL_USER_COMMENTS, post), 0);
}

TEST_F(Renaming, IsRefusedForTakenAndInvalidNames) {
    // In turn the names are taken but for upper and lower case, too short, with an apostrophe,
    // with a letter beyond ASCII, with a leading space, and 21 letters long. They go into double
    // quotes because one contains a single quote.
    for (const char* name : {"nadia REYES", "ab", "O'Neil", "Zoë", " Vega", "abcdefghijklmnopqrstu"})
        EXPECT_NE(ask(DEPUTY, REQUEST_CITY_RENAME, std::string("item_id: 593 name_type: 0 name: \"") + name + "\""), 0) << name;
    EXPECT_NE(ask(DEPUTY, REQUEST_CITY_RENAME, "item_id: 45 name_type: 0 name: 'Vega'"), 0);
    EXPECT_EQ(ask(DEPUTY, REQUEST_CITY_RENAME, "item_id: 593 name_type: 0 name: 'MARSHAL VEGA'"), 0);
}

TEST_F(AllianceLists, CreateOnlyTheirVisibleRows) {
    enter("alliance/officer");
    auto table = engine::make<engine::TableView>();
    table->setSize({960, 1000});
    std::vector members(rules::ALLIANCE_MEMBERS, message<PlayerInfo>("alliance_info { level: 1 }"));
    int made = 0;
    listByRank(*table, members, "allianceMemberListUnit1.lyt", [&made](auto&, auto&) { ++made; });
    EXPECT_EQ(table->rows(), 105);
    EXPECT_LE(made, 20);  // only the visible rows are created, and each is filled twice

    // These 998 alliances and the two from the player file make the 1000 rows expected at the end.
    for (int n = 1; n < 999; ++n) world.edit<state::Alliance>(2000000 + n).set_kingdom(1);
    world.commit();
    PagedList<AllianceInfo> alliances;
    table->setCell("searchAllianceScrollviewUnit.lyt");
    alliances.setup(*table, &AllianceInfo::id, showAllianceRow);
    alliances.load(Searches::alliances({}));
    EXPECT_EQ(table->rows(), 15);
    // Scrolling to the end and updating brings the next page while there is one. After the first
    // 15 rows, 66 more pages of that size reach 1000, so 200 turns are ample. The number of live
    // cells must not grow with the rows.
    for (int page = 0; page < 200; ++page) {
        table->scrollToEnd();
        table->update(0);
        ASSERT_LE(table->liveCells(), 8);
    }
    EXPECT_EQ(table->rows(), 1000);
}

TEST_F(AllianceLists, EndIfTheAnswerHasNoTokenForTheNextPage) {
    enter("alliance/officer");
    auto table = engine::make<engine::TableView>();
    table->setSize({960, 1000});
    table->setCell("searchAllianceScrollviewUnit.lyt");
    PagedList<AllianceInfo> alliances;
    alliances.setup(*table, &AllianceInfo::id, showAllianceRow);
    // Takes the place of the server's answer for the rest of the test and names no next page.
    MockRequestController::respond(REQUEST_QUERY_ALLIANCE, [this](const auto&) {
        return message<QueryAllianceResp>("alliances { id: 2000001 } alliances { id: 2000002 }");
    });
    alliances.load(Searches::alliances({}));
    // The updates give the list three chances to go on loading, and it must stay at its two rows.
    for (int page = 0; page < 3; ++page) table->update(0);
    EXPECT_EQ(table->rows(), 2);
}

}  // namespace

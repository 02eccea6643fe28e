// The world map and its kingdoms on the server.
#include <gmock/gmock.h>

#include "proto/Notifies.h"
#include "proto/requests/Kingdom.h"
#include "proto/requests/Map.h"
#include "proto/requests/March.h"
#include "proto/requests/Profile.h"
#include "rules/MailKinds.h"
#include "rules/MapTables.h"
#include "rules/Terrain.h"
#include "server/Kingdom.h"
#include "server/Mail.h"
#include "server/Map.h"
#include "server/Profile.h"
#include "server/Stocks.h"
#include "server/mail/Mailbox.h"
#include "tests/GameTest.h"

using rules::KingDomState, rules::Place;
using server::TileContent;

// A kingdom is 512 tiles wide. From x 500 in kingdom 2 it is 12 tiles to the shared edge, and x 5
// lies 5 tiles beyond it, so the distance is 17 and not the 495 that subtracting the coordinates
// would give.
TEST(WorldMap, MeasuresDistancesAndAnglesAcrossKingdoms) {
    // Kingdom 2 is next to the edge of kingdom 1 where x is 0, and kingdom 7 next to the edge where y is highest.
    EXPECT_EQ(rules::getDistance({2, 500, 10}, {1, 5, 10}), 17);
    EXPECT_EQ(rules::getAngle({1, 5, 10}, {2, 500, 10}), 180);
    // The way leads towards lower y although 509 is more than 3, because kingdom 7 begins where
    // kingdom 1 ends. That is why the angle is 270.
    EXPECT_EQ(rules::getAngle({7, 5, 3}, {1, 5, 509}), 270);
    // Both coordinates leave the kingdom at once: x wraps from -1 to 511 and y from 512 to 0, and
    // the kingdom changes to the one across the corner.
    EXPECT_EQ(rules::acrossBorder({1, -1, 512}), Place(5, 511, 0));

    // Beyond this edge of kingdom 2 there is no kingdom. Such a place still gets a kingdom number,
    // counts as water, and seenFrom turns it back into the coordinates outside 0 to 511 that it
    // came from.
    Place sea = rules::acrossBorder({2, -3, 7});
    EXPECT_FALSE(rules::getIsExsitArea(sea.d));
    EXPECT_TRUE(rules::isLake(sea));
    EXPECT_EQ(rules::seenFrom(2, sea), Place(2, -3, 7));
    EXPECT_FALSE(rules::getIsExsitArea(11)) << "it has no place among the maps";
}

// Loads a small world and collects in `pushed` what the server sends to Vega on the common
// channel. Pushes to other players or on other channels are dropped, so a test sees map changes
// once Vega has asked for map details.
class Map : public GameTest {
 protected:
    static constexpr int64_t VEGA = 1048600, NADIA = 1048701, VIKTOR = 1048703, OSKAR = 1048704;
    static constexpr int HOUR = 3600, DAY = 24 * HOUR;
    static constexpr Place SAWMILL{1, 59, 250}, REBEL{1, 60, 254};

    Map() {
        world.load("tests/players/map/lakeside.txt");
        // MergeFromString appends to repeated fields, so the counts in `pushed` add up over all
        // pushes since the start of the test or the last Clear.
        world.deliver = [this](int64_t userId, int channel, const std::string& body) {
            if (userId == VEGA && channel == msg::REQUEST_NOTIFY_ID::COMMON_ID.id) pushed.MergeFromString(body);
        };
    }
    // stopWatching takes an id but no world: the registration is kept outside this fixture's world
    // and would otherwise carry over into the next test.
    ~Map() override { server::stopWatching(VEGA); }

    // The result of findPlayer is used unchecked, so the id must belong to a player, under the
    // present id or the one from before a move.
    const msg::UserInfo& user(int64_t userId) const { return world.findPlayer(userId)->game().user_info(); }
    // Like the helpers below that send a request, this returns the server's result code, where 0
    // means that the request was accepted.
    int teleport(int64_t userId, Place to) {
        return ask(userId, msg::REQUEST_TELEPORT_ID, "pos {" + to.point().ShortDebugString() + "}");
    }
    int entitle(int64_t king, int title, int64_t userId) {
        return ask(king, msg::REQUEST_KINGDOM_SET_TITLE, fillText("title_id: %d user_id: %d", title, userId));
    }
    int gift(int64_t king, int64_t userId) {
        return ask(king, msg::REQUEST_GIFT_WONDER_FEAT_HERO, fillText("user_id: %d", userId));
    }
    int taxRedDawn() { return ask(VEGA, msg::REQUEST_IMPOSE_ALLIANCE_TAX, "alliance_id: 1048678"); }
    // Hands over the headquarters directly, without a march or a battle, so the outcome does not
    // depend on troops.
    void conquer(int64_t userId) {
        takeHeadquarters(world, 1, *world.findPlayer(userId));
        world.commit();
    }
    KingDomState phase() const { return headquartersOf(world, 1).phase; }

    msg::NotifyMessageResp pushed;
};

using Kingdom = Map;

// Goes through all 262,144 tiles of kingdom 2. The ASSERT lines end the test at the first
// misplaced tile instead of reporting thousands of them.
TEST_F(Map, PlacesResourcesAndRebelsInExpectedNumbersAndZones) {
    int tiles = 0, rebels = 0, lakes = 0;
    for (int x = 0; x <= rules::LAST_TILE; ++x)
        for (int y = 0; y <= rules::LAST_TILE; ++y) {
            Place place{2, x, y};
            TileContent content = contentAt(world, place);
            tiles += content.kind == TileContent::resource;
            rebels += content.kind == TileContent::rebel;
            lakes += content.kind == TileContent::lake;
            if (content.kind != TileContent::resource && content.kind != TileContent::rebel) continue;
            ASSERT_FALSE(place.isOnBorder() || place.isInHeadquartersZone()) << x << "," << y;
            // The type matters just for lake tiles, where cash is the one resource allowed.
            ASSERT_TRUE(!rules::isLake(place) || content.tile.type() == rules::RES_NUM::cash) << x << "," << y;
            if (!place.isForbidden()) continue;
            // A rebel's level has to be looked up by its id, while a resource tile carries its
            // own. In the forbidden zone both must be at least 5.
            ASSERT_GE(content.kind == TileContent::rebel ? rules::information.at(content.rebelId).level : content.tile.level(),
                      5);
        }
    // The division drops the fraction, so 7,865 to 34,078 lake tiles pass. A lake tile with cash
    // on it counts as a resource and not as a lake.
    EXPECT_THAT(lakes * 100 / (512 * 512), testing::AllOf(testing::Ge(3), testing::Le(12))) << "per cent";
    EXPECT_NEAR(tiles, 19000, 1000) << "20,000, but for those in the water";
    EXPECT_NEAR(rebels, 6500, 420);
}

TEST_F(Map, RestoresResourcesAndRebelsExceptUnderACity) {
    // This request also registers Vega for pushes. Its position is not a tile: it covers tiles
    // such as 59, 250 and 60, 254, which agrees with blocks of 8 tiles (59 / 8 = 7 and 250 / 8 =
    // 31).
    ASSERT_EQ(ask(VEGA, msg::REQUEST_MAP_DETAIL_ID, "pos {d: 1 x: 7 y: 31}"), 0);
    // `fresh` keeps the capacity from before the change, to compare with what comes back after an
    // hour.
    msg::MapResource fresh = contentAt(world, SAWMILL).tile, empty = fresh;
    empty.set_capacity(0);
    changeResource(world, empty);
    removeRebel(world, REBEL);
    world.commit();
    EXPECT_EQ(pushed.removed_reses_size() + pushed.remove_npcs_size(), 2);
    // Oskar's city now stands where the rebel would return. The resource tile stays free, so the
    // two can be told apart after the same hour.
    EXPECT_EQ(teleport(OSKAR, REBEL), 0);

    world.advance(HOUR);
    ASSERT_EQ(pushed.new_reses_size(), 1);
    EXPECT_EQ(pushed.new_reses(0).capacity(), fresh.capacity());
    EXPECT_EQ(pushed.new_npcs_size(), 0);
    // The rebel was already due, so it appears as soon as the city leaves, without any more time
    // passing.
    EXPECT_EQ(teleport(OSKAR, {1, 100, 400}), 0);
    EXPECT_EQ(pushed.new_npcs_size(), 1);
}

TEST_F(Map, ShowsARebelAgainWhenTheCampOnItsTileLeaves) {
    // Gives the player just the tanks needed, sends them to the rebel's tile and waits three
    // hours. That covers the march and the hour after which a rebel is due again.
    auto camp = [this](int64_t userId, int tanks) {
        server::addTroops(*world.editPlayer(userId), 1, tanks);
        std::string march = fillText("march_type: 0 dest {%s} troop_info {troop_types: 1 troops_num: %d}",
                                     REBEL.point().ShortDebugString(), tanks);
        ASSERT_EQ(ask(userId, msg::REQUEST_MATCH_ATTACK_ID, march), 0);
        world.advance(3 * HOUR);
        ASSERT_EQ(contentAt(world, REBEL).userId, userId);
    };
    ASSERT_EQ(ask(VEGA, msg::REQUEST_MAP_DETAIL_ID, "pos {d: 1 x: 7 y: 31}"), 0);
    removeRebel(world, REBEL);
    world.commit();
    camp(OSKAR, 1);
    EXPECT_EQ(pushed.new_npcs_size(), 0);

    // 100 tanks beat the one that Oskar left there. Between the loser's departure and the victor's
    // camp the tile is free for a moment, so the rebel is pushed as new and then as removed. The
    // other removal counted is that by removeRebel.
    camp(VIKTOR, 100);
    EXPECT_EQ(pushed.new_npcs_size(), 1);
    EXPECT_EQ(pushed.remove_npcs_size(), 2) << "the victor's camp hides it again";

    ASSERT_EQ(ask(VIKTOR, msg::REQUEST_MATCH_RECALL_ID, fillText("march_id: %d", contentAt(world, REBEL).marchId)), 0);
    EXPECT_EQ(pushed.new_npcs_size(), 2);
}

TEST_F(Map, PushesChangesUntilThePlayerStopsWatching) {
    ASSERT_EQ(ask(VEGA, msg::REQUEST_MAP_DETAIL_ID, "pos {d: 1 x: 7 y: 31}"), 0);
    // Thirty days are enough for shields to run out, which changes how cities look on the map
    // without any request by a player.
    world.advance(30 * DAY);
    ASSERT_EQ(pushed.modify_players_size(), 2);
    EXPECT_FALSE(pushed.modify_players(0).shield());

    // Emptying the message first lets the size of 0 below prove that no field at all was pushed
    // after Vega unregistered.
    pushed.Clear();
    ask(VEGA, msg::REQUEST_UNREGISTER_MAP_DETAIL_MESSAGE, "pos {d: 1 x: 7 y: 31}");
    EXPECT_EQ(teleport(OSKAR, {1, 62, 250}), 0);
    EXPECT_EQ(pushed.ByteSizeLong(), 0u);
}

TEST_F(Map, RefusesToMoveACityToATakenOrUnsuitablePlace) {
    // Every move here is refused, so the cases do not affect each other. Some refusals depend on
    // the player: Oskar may move to 2: 101, 98 and to 1: 62, 250 in other tests, but Vega is
    // refused the first and Nadia lacks the gold for the second. Result 1302 covers the border, x
    // beyond 511 and a kingdom that does not exist.
    const struct {
        int64_t userId;
        Place to;
        int result;
    } cases[] = {{VEGA, SAWMILL, 1100},
                 {VEGA, REBEL, 1100},
                 {VEGA, {1, 61, 249}, 1100},
                 {VEGA, {1, 60, 246}, 1101},
                 {VEGA, {1, 253, 255}, 1102},
                 {VEGA, {1, 0, 100}, 1302},
                 {VEGA, {1, 512, 100}, 1302},
                 {VEGA, {11, 100, 100}, 1302},
                 {VEGA, {2, 101, 98}, 2605},
                 {OSKAR, {3, 100, 100}, 2600},
                 {NADIA, {1, 62, 250}, server::tooLittleGold}};
    for (auto [userId, to, result] : cases) EXPECT_EQ(teleport(userId, to), result) << to.d << ": " << to.x << "," << to.y;
}

// A move to another kingdom gives the player a new id. The old one disappears from all(), yet
// findPlayer still follows it to the same player.
TEST_F(Map, RemovesTheOldCityAfterAMoveToAnotherKingdom) {
    ASSERT_EQ(teleport(OSKAR, {2, 101, 98}), 0);
    EXPECT_FALSE(world.all().contains(OSKAR));
    EXPECT_EQ(contentAt(world, {1, 61, 251}).kind, TileContent::land);
    EXPECT_EQ(world.findPlayer(contentAt(world, {2, 101, 98}).userId)->game().user_info().name(), "Oskar");
    EXPECT_EQ(world.findPlayer(OSKAR), world.findPlayer(contentAt(world, {2, 101, 98}).userId))
        << "the player is found by the old id";
}

TEST_F(Map, ClearsMailAndBoardOnlyIfThePlayerChoseToMove) {
    for (int64_t userId : {OSKAR, NADIA}) {
        server::sendMail(world, userId, rules::MailKind::cityLevel6);
        world.editPlayer(userId)->MutableExtension(state::profile)->add_comments()->set_comment("Farewell");
    }
    // Takes the player and not an id, because the id changes with the move.
    auto mailsAndComments = [this](const server::Player& player) {
        return std::pair(mailsOf(world, server::idOf(player)).size(), player.GetExtension(state::profile).comments_size());
    };
    // A move by the server keeps the mail and the comment. The teleport below is the player's own
    // request and clears both.
    EXPECT_THAT(mailsAndComments(world.move(NADIA, 2)), testing::Pair(1u, 1)) << "the server has moved her";
    world.commit();
    ASSERT_EQ(teleport(OSKAR, {2, 101, 98}), 0);
    EXPECT_THAT(mailsAndComments(*world.findPlayer(contentAt(world, {2, 101, 98}).userId)), testing::Pair(0u, 0));
    EXPECT_TRUE(mailsOf(world, OSKAR).empty());
}

TEST_F(Map, SettlesNewPlayersOnFreeLandInReachOfTheHeadquarters) {
    std::set<Place> places;
    for (int i = 0; i < 40; ++i) {
        Place place = world.create().game().user_info().position();
        // insert reports false in `second` for a place already in the set, so two players settled
        // on one tile fail here.
        EXPECT_TRUE(places.insert(place).second && !rules::isLake(place));
        EXPECT_LE(rules::getDistance(place, rules::getKingDomPosition(1)), rules::constant(rules::Constant::marchDistance));
    }
}

// The war lasts 6 hours from the latest conquest, the truce 3 days. Viktor conquers at hour 5, so
// at hour 10 it is still war, and at hour 11 the truce begins.
TEST_F(Kingdom, GoesFromWarThroughTruceToIdle) {
    conquer(NADIA);
    EXPECT_EQ(user(VEGA).kingdom_title_id(), rules::KING_TITLE) << "her leader";
    ASSERT_EQ(entitle(VEGA, 2, NADIA), 0);
    world.advance(5 * HOUR);
    conquer(VIKTOR);
    // Title ids are not negative, so a sum of 0 means that both have lost their titles.
    EXPECT_EQ(user(VEGA).kingdom_title_id() + user(NADIA).kingdom_title_id(), 0);
    world.advance(5 * HOUR);
    EXPECT_EQ(phase(), KingDomState::WAR) << "it begins again for a new holder";
    ASSERT_EQ(entitle(VIKTOR, 9, OSKAR), 0);
    world.advance(HOUR);
    EXPECT_EQ(phase(), KingDomState::TRUCE);
    world.advance(3 * DAY);
    EXPECT_EQ(phase(), KingDomState::IDLE);
    // The king's title ends with the truce, but a title that he gave outlasts it and is gone 4
    // days later.
    EXPECT_EQ(user(VIKTOR).kingdom_title_id(), 0);
    EXPECT_EQ(user(OSKAR).kingdom_title_id(), 9);
    world.advance(4 * DAY);
    EXPECT_EQ(user(OSKAR).kingdom_title_id(), 0);
}

TEST_F(Kingdom, GivesATitleToOnePlayerAndAPlayerOneTitle) {
    conquer(VEGA);
    EXPECT_EQ(entitle(NADIA, 2, OSKAR), 1706);
    for (int title : {rules::KING_TITLE, 16, 99}) EXPECT_EQ(entitle(VEGA, title, OSKAR), server::badRequest);
    // Title 2 passes from Nadia to Oskar, who gives up title 3 for it. One entry remains in the
    // kingdom's list, where the king's own title does not count.
    entitle(VEGA, 2, NADIA);
    entitle(VEGA, 3, OSKAR);
    entitle(VEGA, 2, OSKAR);
    EXPECT_EQ(user(NADIA).kingdom_title_id(), 0);
    EXPECT_EQ(user(OSKAR).kingdom_title_id(), 2);
    msg::GetKingdomInfoResp kingdom;
    describe(world, 1, kingdom);
    EXPECT_EQ(kingdom.titles_size(), 1);
}

TEST_F(Map, FindsAPlayerByTheOldIdAfterAMove) {
    int64_t moved = world.move(NADIA, 2).game().user_info().id();
    world.commit();
    // Compares whole serialized answers, so a difference in any field between the old and the new
    // id would show.
    auto placesOf = [this](int64_t id) {
        auto req = message<msg::QueryUserStatusReq>(fillText("user_id: %d", id));
        return server::act(world, VEGA, msg::REQUEST_QUERY_USER_STATUS, req).SerializeAsString();
    };
    EXPECT_EQ(placesOf(NADIA), placesOf(moved));
    server::sendMail(world, NADIA, rules::MailKind::cityLevel6);
    EXPECT_EQ(server::mailsOf(world, moved).back().second->bean().type_id(), rules::MailKind::cityLevel6);
}

TEST_F(Kingdom, LimitsTheKingsGiftsAndTaxesPerTerm) {
    conquer(VEGA);
    // Gifts are refused while the war lasts; 6 hours later the truce has begun and the same gift
    // is accepted.
    EXPECT_EQ(gift(VEGA, OSKAR), 1703);
    world.advance(6 * HOUR);
    EXPECT_EQ(gift(VEGA, OSKAR), 0);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(taxRedDawn(), 0);
    EXPECT_EQ(taxRedDawn(), 1704);
    EXPECT_EQ(user(VIKTOR).cash(), 342950);

    // A new leader of the alliance continues the term of the old leader.
    world.editPlayer(VEGA)->mutable_game()->mutable_user_info()->mutable_user_alliance_info()->set_level(4);
    // Level 5 makes Nadia the leader and thereby king when the change is committed. Vega then gets
    // 1706, as anyone does who is not king, while Nadia gets 1707 because the gift to Oskar was
    // made in this term.
    world.editPlayer(NADIA)->mutable_game()->mutable_user_info()->mutable_user_alliance_info()->set_level(5);
    world.commit();
    EXPECT_EQ(gift(VEGA, VIKTOR), 1706);
    EXPECT_EQ(gift(NADIA, OSKAR), 1707);

    // The truce must end before the headquarters can be taken for a new term. Vega conquers, but
    // Nadia leads the alliance and is the one who may give.
    world.advance(3 * DAY);
    conquer(VEGA);
    world.advance(6 * HOUR);
    EXPECT_EQ(gift(NADIA, OSKAR), 0);
}

TEST_F(Kingdom, BeginsATruceWithoutAKingWhenItsAllianceDissolves) {
    conquer(VIKTOR);
    world.editPlayer(VIKTOR)->mutable_game()->mutable_user_info()->clear_user_alliance_info();
    // No time passes after this commit, so the truce begins at once instead of after the 6 hours
    // of war.
    world.commit();
    EXPECT_EQ(phase(), KingDomState::TRUCE);
    EXPECT_EQ(headquartersOf(world, 1).kingId + user(VIKTOR).kingdom_title_id(), 0);
}

// How the server handles forge, skills and prison: what it refuses, and what happens to prisoners and bounties.
#include <gmock/gmock.h>

#include <numeric>

#include "proto/hero.pb.h"
#include "proto/requests/Building.h"
#include "proto/requests/Equipment.h"
#include "proto/requests/Hero.h"
#include "proto/requests/Prison.h"
#include "rules/Buildings.h"
#include "rules/Commander.h"
#include "rules/Forge.h"
#include "rules/Prison.h"
#include "server/Deeds.h"
#include "server/Prison.h"
#include "server/Stocks.h"
#include "tests/march/WarFixture.h"

#include <google/protobuf/text_format.h>

using rules::getMaterialId;
using testing::ElementsAre;

namespace {

// Runs the server without a client. Requests go through ask and send, while change edits a player
// directly to prepare a situation. In most prison tests, LIND captures the commander of OSKAR, and
// VIKTOR has the army to free him.
class Commander : public WarFixture {
 protected:
    static constexpr int64_t VEGA = 1048600;

    Commander() {
        // VIKTOR later sends 9000 units of type 1 at once, so these 8000 come on top of those he
        // has.
        change(VIKTOR, [](server::Player& player) { server::addTroops(player, 1, 8000); });
    }

    // The type of the request determines which message the text is parsed into and which answer
    // comes back. A wrong text is reported with EXPECT, because ASSERT cannot be used in a
    // function that returns a value.
    template <class Req, class Resp>
    Resp ask(int64_t userId, msg::Request<Req, Resp> request, const std::string& text) {
        Req req;
        EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &req)) << text;
        return act(*world, userId, request, req);
    }
    const msg::HeroInfo& hero(int64_t userId) const { return game(userId).hero_syns(); }
    const auto& prisoners(int64_t userId) const { return server::prisonersOf(*world->findPlayer(userId)); }

    // Every captor in these tests gets a prison before the battle. It is added straight to the
    // record, without costs or construction time.
    void buildPrison(int64_t userId) {
        change(userId, [](server::Player& player) {
            auto& prison = *player.mutable_game()->add_buildings();
            prison.set_config_id(rules::BUILDING_ID_PRISON);
            prison.set_level(1);
        });
    }
    // Lets Lind capture Oskar's commander Olga, who is then on the way to Lind's city.
    void captureOlga() {
        buildPrison(LIND);
        ASSERT_EQ(send(LIND, march(rules::MARCH_ATTACK, city(OSKAR), {{1, 6000}, {5, 1500}})), 0);
        // This is the arrival at the target. The army needs a second arrive(LIND) to bring the
        // prisoner home, and some tests check what is forbidden before that.
        arrive(LIND);
        ASSERT_EQ(prisoners(LIND).size(), 1);
    }
};

using Forge = Commander;

}  // namespace

TEST(ForgeRules, KeepTheQualityBetweenWorstAndBestMaterial) {
    // Takes the list by value, because it replaces each quality with the id of a material of type
    // 2. The caller's list keeps the qualities.
    auto odds = [](std::vector<int> qualities) {
        for (int& quality : qualities) quality = getMaterialId(2, quality);
        return rules::getQualityOdds(qualities);
    };
    // The six numbers belong to qualities 1 to 6 and are parts of 10000: 4671 + 4000 + 1000 + 250
    // + 63 + 16.
    EXPECT_THAT(odds({6, 1}), ElementsAre(4671, 4000, 1000, 250, 63, 16));
    EXPECT_THAT(odds({4, 2}), ElementsAre(0, 5000, 4000, 1000, 0, 0));
    EXPECT_THAT(odds({3, 4, 3}), ElementsAre(0, 0, 7500, 2500, 0, 0));
    EXPECT_THAT(odds({5}), testing::Each(0));

    // The digits of the counter in base 6 are the four qualities, which gives all 1296
    // combinations. For example, 8 becomes {3, 2, 1, 1}.
    for (int all = 0; all < 6 * 6 * 6 * 6; ++all) {
        std::vector<int> qualities{all % 6 + 1, all / 6 % 6 + 1, all / 36 % 6 + 1, all / 216 + 1};
        auto chances = odds(qualities);
        auto [lowest, best] = std::ranges::minmax(qualities);
        // Quality 1 is at index 0, so the sum runs from lowest - 1 up to and including best - 1.
        // For {4, 2}, these are indices 1 to 3, with 5000 + 4000 + 1000. Nothing may be left for
        // other qualities.
        ASSERT_EQ(std::accumulate(chances.begin() + lowest - 1, chances.begin() + best, 0), rules::CERTAIN) << all;
    }
}

TEST(ForgeRules, FindEachRecipeByItsMaterials) {
    for (const auto& [id, row] : rules::equipment) {
        std::vector<int> materials;
        // Inserting at the front reverses the order of the row, so the recipe must be found in
        // that order too.
        for (int type : row.material) materials.insert(materials.begin(), getMaterialId(type, row.property));
        // The rows of a piece follow each other by quality, and a recipe is named by its first
        // row. For quality 3, that is the row's id minus 2.
        ASSERT_EQ(rules::getRecipeOf(materials), id - row.property + 1);
    }
    EXPECT_EQ(rules::getCraftTime(rules::equipment.at(595), {67, 67, 31}, 0), 9000);
    EXPECT_EQ(rules::getCraftTime(rules::equipment.at(595), {72, 68, 31}, .5), 12000);
}

TEST_F(Commander, CannotForgeEquipOrLearnAgainstTheRules) {
    ASSERT_EQ(world->load("tests/players/grown.txt"), VEGA);
    // A refused request must leave no trace, such as spent materials. One comparison after all
    // requests is enough, because none of them may succeed.
    const std::string before = game(VEGA).SerializeAsString();
    auto expectRefusal = [&](auto request, const std::string& text, int result) {
        EXPECT_EQ(ask(VEGA, request, text).result(), result) << text;
    };

    expectRefusal(msg::REQUEST_CRAFT_EQUIPMENT, "equipment_id: 2 id {id: 7} id {id: 7} id {id: 19}", 909);
    expectRefusal(msg::REQUEST_CRAFT_EQUIPMENT, "equipment_id: 8 id {id: 72} id {id: 72} id {id: 25}", 910);
    expectRefusal(msg::REQUEST_CRAFT_EQUIPMENT, "equipment_id: 100 id {id: 67} id {id: 67} id {id: 31}", 302);
    expectRefusal(msg::REQUEST_COMBINE_MATERIAL, "material {id: 1 count: 4} count: 6", 2);
    // The counts have the ratio 4 to 1 like those in the next request, but both are negative. A
    // check of the ratio alone would not notice.
    expectRefusal(msg::REQUEST_COMBINE_MATERIAL, "material {id: 1 count: -4} count: -1", 2);
    expectRefusal(msg::REQUEST_COMBINE_MATERIAL, "material {id: 72 count: 4} count: 1", 900);
    expectRefusal(msg::REQUEST_COMBINE_GEM, "gem {id: 2 count: 4} count: 1", 910);
    expectRefusal(msg::REQUEST_EMBED_GEM, "equipment_instance_id: 9001 gem_id: 1 grid_id: 2", 901);
    expectRefusal(msg::REQUEST_EMBED_GEM, "equipment_instance_id: 9001 gem_id: 7 grid_id: 1", 904);
    expectRefusal(msg::REQUEST_EMBED_GEM, "equipment_instance_id: 9001 gem_id: 7 grid_id: 4", 2);
    expectRefusal(msg::REQUEST_REMOVE_GEM, "equipment_instance_id: 9001 gem_id: 6 grid_id: 1 item_id: 596", 907);
    expectRefusal(msg::REQUEST_REMOVE_GEM, "equipment_instance_id: 9001 gem_id: 2 grid_id: 1 item_id: 1", 911);
    expectRefusal(msg::REQUEST_REMOVE_GEM, "equipment_instance_id: 9001 gem_id: 2 grid_id: 1 item_id: 596", 1001);
    expectRefusal(msg::REQUEST_DISCOMPOSE_EQUIPMENT, "equipment_instance_id: 9001", 604);
    expectRefusal(msg::REQUEST_COMMADER_WEAR, "hero_singele_equipment {index: 6 instance_id: 9005}", 604);
    expectRefusal(msg::REQUEST_COMMADER_WEAR, "hero_singele_equipment {index: 2 instance_id: 9006}", 607);
    expectRefusal(msg::REQUEST_COMMADER_WEAR, "hero_singele_equipment {index: 6 instance_id: 9010}", 302);
    expectRefusal(msg::REQUEST_ASSIGN_SKILL_POINT_ID, "skill_id: 9 skill_point: 1", 610);
    expectRefusal(msg::REQUEST_ASSIGN_SKILL_POINT_ID, "skill_id: 1 skill_point: 1", 608);
    expectRefusal(msg::REQUEST_ASSIGN_SKILL_POINT_ID, "skill_id: 4 skill_point: 7", 602);
    // A negative number must not work as a way to take points back out of a skill.
    expectRefusal(msg::REQUEST_ASSIGN_SKILL_POINT_ID, "skill_id: 5 skill_point: -3", 2);
    expectRefusal(msg::REQUEST_COMMADER_RELIVE, "item_type: 0", 604);
    expectRefusal(msg::REQUEST_COMMADER_RECRUIT, "hero_id: 3", 604);
    expectRefusal(msg::REQUEST_COMMADER_BOUNTY, "add_money: 5", 604);
    EXPECT_EQ(game(VEGA).SerializeAsString(), before);
}

// After a cancelled craft, the next one with the same materials gets the same quality. Otherwise, players could cancel until they
// get a good one.
TEST_F(Forge, KeepsTheDrawnQualityUntilAPieceIsFinished) {
    ASSERT_EQ(world->load("tests/players/grown.txt"), VEGA);
    // FIRST is the id of the boots of quality 1. The odds of qualities 1 to 3 are 50, 40 and 10 %.
    constexpr int CRAFTS = 400, FIRST = 247;
    // The cash has to pay for 1200 crafts, three in each round.
    change(VEGA, [](server::Player& player) {
        server::addMaterial(player, 21, 1);
        server::changeResources(player, {.cash = 9e6});
    });
    std::map<int, int> made;
    // Starts a craft and cancels it at once. The id in the answer tells which quality was drawn,
    // since the pieces of qualities 1 to 3 have consecutive ids.
    auto craft = [&](const std::string& materials) {
        auto resp = ask(VEGA, msg::REQUEST_CRAFT_EQUIPMENT, "equipment_id: 42 " + materials);
        EXPECT_EQ(ask(VEGA, msg::REQUEST_CANCEL_BUILDING_ID, "type: 10").result(), 0);
        return resp.craft_equipment_block_state().equipment_id();
    };
    for (int i = 0; i < CRAFTS; ++i) {
        int piece = craft("id {id: 19} id {id: 21}");
        ++made[piece];
        // A craft with other materials in between must not replace the stored draw. The next line
        // then uses the first materials in reverse order, which must count as the same
        // combination.
        craft("id {id: 19} id {id: 19}");
        ASSERT_EQ(craft("id {id: 21} id {id: 19}"), piece);
        // Reports the piece as finished, which allows a new draw. Without this, all rounds would
        // return the same piece.
        change(VEGA, [&](server::Player& player) { tellDeed(*world, player, {server::Deed::crafted, piece, 1, 1}); });
    }
    EXPECT_EQ(made.size(), 3u);
    // The expected counts are 200, 160 and 40. Their standard deviations are about 10, 10 and 6,
    // so the tolerances are more than three times as wide and chance alone rarely fails the test.
    EXPECT_NEAR(made[FIRST], CRAFTS * .5, 35);
    EXPECT_NEAR(made[FIRST + 1], CRAFTS * .4, 35);
    EXPECT_NEAR(made[FIRST + 2], CRAFTS * .1, 20);
}

TEST_F(Commander, IsReleasedWhenTimeIsUpAndTheBountyIsRefunded) {
    captureOlga();
    EXPECT_EQ(prisoners(LIND)[0].status(), rules::PRISON_GOBACK);
    // On the way to the prison, the captor cannot release the commander yet.
    EXPECT_EQ(ask(LIND, msg::REQUEST_PRISON_RELEASE, "dest_user_id: 1048704").result(), 603);
    arrive(LIND);
    EXPECT_EQ(hero(OSKAR).hero_captured_state(), rules::PRISON_HOME);
    EXPECT_EQ(Place(hero(OSKAR).capture_postion()), city(LIND));
    EXPECT_EQ(ask(LIND, msg::REQUEST_COMMANDER_EXCUTE, "dest_user_id: 1048704").result(), 301);

    int64_t cash = user(OSKAR).cash();
    // A negative bounty would otherwise add cash to the owner.
    EXPECT_EQ(ask(OSKAR, msg::REQUEST_COMMADER_BOUNTY, "add_money: -7").result(), 2);
    EXPECT_EQ(ask(OSKAR, msg::REQUEST_COMMADER_BOUNTY, "add_money: 7000").result(), 0);
    EXPECT_TRUE(server::playerInfo(*world, *world->findPlayer(LIND)).has_bounty());

    begin(world->now());
    world->advance(6 * 3600);
    EXPECT_TRUE(prisoners(LIND).empty());
    // The prisoner is gone after six hours but still has to travel, so the state is checked an
    // hour later.
    world->advance(3600);
    EXPECT_EQ(hero(OSKAR).hero_state(), rules::HERO_IN_HOME);
    EXPECT_EQ(user(OSKAR).cash(), cash);
}

TEST_F(Commander, IsFreedForTheBountyByAVictoryOverTheCaptor) {
    captureOlga();
    arrive(LIND);
    ASSERT_EQ(ask(OSKAR, msg::REQUEST_COMMADER_BOUNTY, "add_money: 7000").result(), 0);
    // Read after the bounty was paid in. The rescuer gets the 7000 from that deposit, so the
    // owner's cash must not fall a second time.
    int64_t owner = user(OSKAR).cash(), rescuer = user(VIKTOR).cash();
    ASSERT_EQ(send(VIKTOR, march(rules::MARCH_ATTACK, city(LIND), {{1, 9000}, {6, 9000}})), 0);
    arrive(VIKTOR);
    EXPECT_TRUE(prisoners(LIND).empty());
    // Free, but still on the way home.
    EXPECT_EQ(hero(OSKAR).hero_state(), rules::HERO_MARCH);
    EXPECT_EQ(user(VIKTOR).cash(), rescuer + 7000);
    EXPECT_EQ(user(OSKAR).cash(), owner);
}

TEST_F(Commander, IsHeldInTheVictoriousCampUntilItIsBeaten) {
    buildPrison(LIND);
    Place field = find(server::TileContent::land);
    ASSERT_EQ(send(LIND, march(rules::MARCH_OCCUPY, field, {{1, 3000}})), 0);
    arrive(LIND);
    // Ten units against 3000 are meant to lose, and the last argument sends the commander with
    // them.
    ASSERT_EQ(send(OSKAR, march(rules::MARCH_OCCUPY, field, {{1, 10}}, true)), 0);
    arrive(OSKAR);
    EXPECT_EQ(hero(OSKAR).hero_captured_state(), rules::PRISON_ENCAMP);
    EXPECT_EQ(Place(hero(OSKAR).capture_postion()), field);

    ASSERT_EQ(send(VIKTOR, march(rules::MARCH_ATTACK, city(LIND), {{1, 9000}, {6, 4000}})), 0);
    arrive(VIKTOR);
    EXPECT_EQ(hero(OSKAR).hero_state(), rules::HERO_CAUGHT) << "the commander is not in the city";
    // Brings the army home from the first victory, so that it can be sent out again to the field.
    arrive(VIKTOR);
    ASSERT_EQ(send(VIKTOR, march(rules::MARCH_OCCUPY, field, {{1, 4000}, {6, 5000}})), 0);
    arrive(VIKTOR);
    EXPECT_EQ(hero(OSKAR).hero_state(), rules::HERO_MARCH);
}

TEST_F(Commander, IsHeldByTheRallyLeaderAndMovesWithThatCity) {
    buildPrison(LIND);
    // LIND leads the rally and another player joins it. The hour covers the gathering, the attack
    // and the way back, so the prisoner is already in the leader's prison.
    auto rally = march(rules::MARCH_ENCAMP_RALLY, city(OSKAR), {{1, 3000}});
    rally.set_target_id(OSKAR);
    ASSERT_EQ(send(LIND, rally), 0);
    ASSERT_EQ(send(NADIA, joining(LIND, {{1, 3000}})), 0);
    world->advance(3600);
    ASSERT_EQ(prisoners(LIND).size(), 1);
    EXPECT_EQ(prisoners(LIND)[0].status(), rules::PRISON_HOME);

    Place elsewhere = find(server::TileContent::land);
    // Moves the city by writing its position directly. The place of capture must follow and may
    // not stay what it was at the time of the battle.
    change(LIND,
           [&](server::Player& player) { *player.mutable_game()->mutable_user_info()->mutable_position() = elsewhere.point(); });
    EXPECT_EQ(Place(hero(OSKAR).capture_postion()), elsewhere);
}

TEST_F(Commander, IsHeldInTheHeadquartersUntilTheCaptorsLeaveIt) {
    Place headquarters = rules::getKingDomPosition(1);
    auto conquer = [&](int64_t userId, const Troops& troops, bool withCommander = false) {
        ASSERT_EQ(send(userId, march(rules::MARCH_ATTACK, headquarters, troops, withCommander)), 0);
        arrive(userId);
    };
    buildPrison(LIND);
    buildPrison(VIKTOR);
    // Each conquest defeats the one before: LIND captures the commander of OSKAR, then VIKTOR
    // frees that one and captures the commander of LIND, who went along.
    conquer(OSKAR, {{1, 100}}, true);
    conquer(LIND, {{1, 1500}}, true);
    ASSERT_EQ(prisoners(LIND).size(), 1);
    EXPECT_EQ(hero(OSKAR).hero_captured_state(), rules::PRISON_ENCAMP);
    EXPECT_EQ(Place(hero(OSKAR).capture_postion()), headquarters);

    conquer(VIKTOR, {{1, 1000}, {6, 9000}});
    EXPECT_TRUE(prisoners(LIND).empty());
    EXPECT_EQ(hero(OSKAR).hero_state(), rules::HERO_MARCH);
    ASSERT_EQ(prisoners(VIKTOR).size(), 1);

    // As long as the army holds the headquarters, the prisoner stays there. Recalling it takes him
    // along to the prison in the city.
    ASSERT_EQ(recall(VIKTOR, legs(VIKTOR)[0].march_id()), 0);
    arrive(VIKTOR);
    EXPECT_EQ(prisoners(VIKTOR)[0].status(), rules::PRISON_HOME);
    EXPECT_EQ(Place(hero(LIND).capture_postion()), city(VIKTOR));
}

TEST(Monument, ExtendsARunningBlessingAndRestartsAnExpiredOne) {
    msg::MemorialBuffer blessing;
    rules::lengthenBlessing(blessing, 60, 1000);
    // The first blessing would end at 1060. It is still running at 1020, so the 180 seconds are
    // added to its end: 1240.
    rules::lengthenBlessing(blessing, 180, 1020);
    EXPECT_EQ(blessing.start_time() + blessing.duration(), 1240);
    // At 5000 it has long expired, so the new 60 seconds count from now and not from 1240.
    rules::lengthenBlessing(blessing, 60, 5000);
    EXPECT_EQ(blessing.start_time() + blessing.duration(), 5060);
}

#include "server/World.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <numeric>

#include "rules/Table.h"
#include "state/alliance.pb.h"
#include "state/map.pb.h"
#include "state/profile.pb.h"
#include "state/social.pb.h"

using server::World;

namespace {

class WorldTest : public testing::Test {
 protected:
    std::string folder = std::filesystem::temp_directory_path() / ("vosk-world-" + std::to_string(::getpid()));
    ~WorldTest() override { std::filesystem::remove_all(folder); }

    void damage(uintmax_t at, int bytes) {
        std::fstream file(folder + "/journal", std::ios::in | std::ios::out | std::ios::binary);
        for (; bytes > 0; ++at, --bytes) {
            char byte = char(file.seekg(std::streamoff(at)).get() ^ 4);
            file.seekp(std::streamoff(at)).put(byte).flush();
        }
    }
};

int64_t gold(const World& world) {
    return std::accumulate(world.all().begin(), world.all().end(), int64_t(0),
                           [](int64_t sum, auto& entry) { return sum + entry.second.game().user_info().gold(); });
}

TEST_F(WorldTest, DamageCostsOneChangeAtMostAndIsKeptAside) {
    namespace fs = std::filesystem;
    auto aside = [this] { return std::distance(fs::directory_iterator(folder), {}) - 1; };
    int64_t id = 0;
    uintmax_t last = 0;
    {
        World world(folder);
        id = world.create().game().user_info().id();
        for (int gold = 1; gold <= 5; ++gold) {
            world.player(id)->mutable_game()->mutable_user_info()->set_gold(gold);
            last = fs::file_size(folder + "/journal");
            world.commit();
        }
    }
    // A single byte is put right: of a change's length, where it looks like a torn one, of its sum, and of its content.
    for (uintmax_t at : {last, last + 5, last + 12, last + 40}) {
        damage(at, 1);
        auto before = aside();
        EXPECT_EQ(gold(World(folder)), 5) << at - last;
        EXPECT_EQ(gold(World(folder)), 5) << at - last;
        EXPECT_EQ(aside(), before + 1);
    }
    damage(last + 40, 8);
    EXPECT_EQ(gold(World(folder)), 4);

    auto before = aside();
    fs::resize_file(folder + "/journal", fs::file_size(folder + "/journal") - 3);
    EXPECT_EQ(gold(World(folder)), 3);
    EXPECT_EQ(aside(), before) << "a torn last change is no damage";
}

TEST_F(WorldTest, DamageToAPackedJournalCostsOnePlayerAlone) {
    state::Change everything;
    for (int id : {1, 2, 3})
        everything.add_players()->mutable_game()->mutable_user_info()->set_name("player " + std::to_string(id));
    server::Journal(folder).restart(everything);
    damage(std::filesystem::file_size(folder + "/journal") / 2, 4);
    std::string left;
    server::Journal(folder).read([&](const state::Change& change) {
        for (const auto& player : change.players()) left += player.game().user_info().name() + ";";
    });
    EXPECT_EQ(left, "player 1;player 3;");
}

TEST_F(WorldTest, DeathAtAnyMomentLeavesWholeChanges) {
    int64_t ids[2];
    {
        World world(folder);
        for (int64_t& id : ids) {
            auto& info = *world.create().mutable_game()->mutable_user_info();
            info.set_gold(1'000'000);
            id = info.id();
        }
        world.commit();
    }
    for (auto& module : rules::modulesToLoad()) rules::loadModule(module);  // or each life would begin with that
    int64_t moved = 0;
    unsigned life = 3000;  // microseconds
    for (int round = 0; round < 30; ++round) {
        pid_t child = ::fork();
        if (child == 0) {
            World world(folder);
            for (;;) {
                auto& from = *world.player(ids[0])->mutable_game()->mutable_user_info();
                auto& to = *world.player(ids[1])->mutable_game()->mutable_user_info();
                from.set_gold(from.gold() - 1);
                to.set_gold(to.gold() + 1);
                world.commit();
            }
        }
        ::usleep(life + unsigned(round) * 371);
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);
        World world(folder);
        ASSERT_EQ(gold(world), 2'000'000) << "after death " << round;
        int64_t now = world.all().at(ids[1]).game().user_info().gold();
        ASSERT_GE(now, moved) << "nothing that was kept gets lost";
        moved = now;
        if (moved == 1'000'000 && life < 400'000) life *= 2;  // a slow machine: it has not got to work
    }
    EXPECT_GT(moved, 1'000'000);
}

TEST_F(WorldTest, RefusedChangeLeavesNoTrace) {
    World world(folder);
    std::vector<int64_t> told;
    world.deliver = [&](int64_t userId, int, std::string) { told.push_back(userId); };
    int64_t id = world.create().game().user_info().id();
    world.commit();
    int64_t before = gold(world);
    world.player(id)->mutable_game()->mutable_user_info()->set_gold(before + 5);
    int64_t taken = world.newBuildingId();
    world.create();
    world.push(id, 48, state::World());
    world.rollBack();
    world.commit();
    EXPECT_EQ(world.all().size(), 1u);
    EXPECT_EQ(gold(world), before);
    EXPECT_EQ(world.newBuildingId(), taken);
    EXPECT_TRUE(told.empty());
}

// As earlier servers kept it.
TEST_F(WorldTest, OpeningCutsTextsThatCouldNotBePassedOn) {
    const std::string tooLong(70'000, 'x'), broken = "hill \xe4\xb8";
    google::protobuf::LogSilencer silence;  // of what is no UTF-8
    int64_t id = 0;
    {
        World world(folder);
        auto& player = world.create();
        id = player.game().user_info().id();
        player.mutable_game()->mutable_user_info()->set_announcement(tooLong);
        player.AddExtension(state::bookmarks)->set_name(broken);
        player.MutableExtension(state::profile)->add_comments()->set_comment(broken);
        player.MutableExtension(state::profile)->add_comments()->set_comment("kept");
        player.MutableExtension(state::social)->set_platform_id(broken);
        player.MutableExtension(state::social)->set_photo_url(tooLong);
        auto& alliance = world.edit<state::Alliance>(77);
        alliance.mutable_info()->set_announcement(broken);
        alliance.mutable_info()->set_description(tooLong);
        alliance.add_comments()->set_comment(tooLong);
        world.edit<state::Kingdom>(1).set_announcement(broken);
        world.commit();
    }
    World world(folder);
    const auto& player = world.all().at(id);
    EXPECT_EQ(player.game().user_info().announcement(), std::string(50, 'x'));
    EXPECT_EQ(player.GetExtension(state::bookmarks, 0).name(), "hill ");
    ASSERT_EQ(player.GetExtension(state::profile).comments_size(), 1);
    EXPECT_EQ(player.GetExtension(state::profile).comments(0).comment(), "kept");
    EXPECT_EQ(player.GetExtension(state::social).ByteSizeLong(), 0u);
    const auto alliance = world.find<state::Alliance>(77);
    EXPECT_EQ(alliance->info().announcement(), "hill ");
    EXPECT_EQ(alliance->info().description(), std::string(150, 'x'));
    EXPECT_EQ(alliance->comments_size(), 0);
    EXPECT_EQ(world.find<state::Kingdom>(1)->announcement(), "hill ");
}

TEST_F(WorldTest, PreparedFileBringsAWholeWorld) {
    std::filesystem::create_directories(folder);
    std::ofstream(folder + "/two.txt") << R"(game { user_info { id: 1048600 name: "A" } buildings { id: 1003 } }
                                             others { game { user_info { id: 1048601 name: "B" } } })";
    World world(folder);
    EXPECT_EQ(world.load(folder + "/two.txt"), 1048600);
    EXPECT_EQ(world.all().size(), 2u);
    EXPECT_EQ(world.all().at(1048600).others_size(), 0);
    EXPECT_GT(world.newBuildingId(), 1003) << "ids of the prepared buildings are taken";
    EXPECT_EQ(world.load(folder + "/none.txt"), 0);
}

// Events of all players happen in the order of their moments, each when it is due.
std::vector<std::pair<int64_t, double>> happened;
double due(const server::Player& player) {
    auto& info = player.game().user_info();
    return info.name() == "timed" ? double(info.last_defend_time()) : 0;
}
void settle(World& world, server::Player& player) {
    auto& info = *player.mutable_game()->mutable_user_info();
    happened.emplace_back(info.id(), world.now());
    info.set_last_defend_time(info.last_defend_time() + 100);
}
const server::Upkeep upkeep{due, settle};

TEST_F(WorldTest, EventsOfAllPlayersHappenInTheirOrder) {
    World world(folder);
    world.steer();
    world.setNow(1000);
    int64_t ids[3];
    for (int i = 0; i < 3; ++i) {
        auto& info = *world.create().mutable_game()->mutable_user_info();
        info.set_name("timed");
        info.set_last_defend_time(1050 - i * 20);
        ids[i] = info.id();
    }
    world.commit();
    EXPECT_EQ(world.nextDue(), 1010);
    happened.clear();
    world.pass(120);
    std::vector<std::pair<int64_t, double>> expected{{ids[2], 1010}, {ids[1], 1030}, {ids[0], 1050}, {ids[2], 1110}};
    EXPECT_EQ(happened, expected);
    EXPECT_EQ(world.now(), 1120);
}

}  // namespace

/*
 * Tests how the server keeps its world on disk and in memory. A world is opened on a folder,
 * changed and committed, and a later opening of the same folder shows what was saved. Between the
 * two, tests damage, swap or remove the database, its log and its copy, kill the server in a child
 * process or make the disk appear full. Others cover undone changes, repaired texts, timers, moves
 * between kingdoms and the clock. A folder serves one open world at a time, so a test closes one
 * before it expects the next to open.
 */
#include "server/World.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <ctime>
#include <filesystem>
#include <fstream>
#include <numeric>

#include "rules/Table.h"
#include "server/storage/Storage.h"
#include "state/alliance.pb.h"
#include "state/map.pb.h"
#include "state/profile.pb.h"
#include "state/social.pb.h"

using server::World;

namespace {

// The process id in the name keeps test programs that run side by side apart. A forked child
// inherits the name and so works on the same folder. It must leave with `_exit` or be killed,
// since the destructor would remove the folder while the parent still needs it.
class ServerWorld : public testing::Test {
 protected:
    std::string folder = std::filesystem::temp_directory_path() / ("vosk-world-" + std::to_string(::getpid()));
    ~ServerWorld() override { std::filesystem::remove_all(folder); }

    // Opens the folder and closes it again at once. Returns the error's text, or an empty text if
    // the world could be opened.
    std::string openingError() {
        try {
            World world(folder);
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    }
};

int64_t gold(const World& world) {
    return std::accumulate(world.all().begin(), world.all().end(), int64_t(0),
                           [](int64_t sum, auto& entry) { return sum + entry.second.game().user_info().gold(); });
}

std::vector<int64_t> goldOfEachPlayer(const World& world) {
    std::vector<int64_t> all;
    for (auto& [id, player] : world.all()) all.push_back(player.game().user_info().gold());
    return all;
}

// Prepares a folder in which the database holds gold 2 for each player and the copy gold 1. Then
// flips one bit at a time, each in a fresh set of these files. The amount of gold tells which
// state a player was restored from.
TEST_F(ServerWorld, KeepsAllPlayersIfABitOfItsDatabaseFlips) {
    namespace fs = std::filesystem;
    const std::vector<int64_t> former{1, 1, 1}, latest{2, 2, 2};
    for (int64_t gold : {1, 2}) {
        World world(folder);
        while (world.all().size() < former.size()) world.create();
        for (auto& [id, player] : world.all()) world.editPlayer(id)->mutable_game()->mutable_user_info()->set_gold(gold);
        world.commit();
        // The second server is still open here, so the copy in the folder does not yet have its
        // change.
        if (gold == 2) fs::copy_file(folder + "/world.copy.db", folder + "/former");
    }
    fs::rename(folder + "/former", folder + "/world.copy.db");  // as if the second server had been killed before it made its copy
    const std::string whole = folder + "-whole";
    fs::rename(folder, whole);
    World(whole + "-read");  // loads the tables
    int partlyRestored = 0, restoredFromCopy = 0;
    std::vector<uintmax_t> places{18, 47};  // bytes of the header that define the file's format
    // Takes about 25 places spread over the file. With 100000 bytes the step would be 4000 and the
    // last place 96003.
    for (uintmax_t size = fs::file_size(whole + "/world.db"), at = 3; at < size; at += size / 25) places.push_back(at);
    for (uintmax_t at : places) {
        fs::remove_all(folder);
        fs::copy(whole, folder);
        std::fstream file(folder + "/world.db", std::ios::in | std::ios::out | std::ios::binary);
        // Reading moves the position on by one byte, and a file stream needs a new position before
        // it turns from reading to writing. Hence the second seek.
        char byte = char(file.seekg(std::streamoff(at)).get() ^ 8);
        file.seekp(std::streamoff(at)).put(byte);
        file.close();
        std::vector<int64_t> found;
        {
            World world(folder);
            found = goldOfEachPlayer(world);
            EXPECT_TRUE(world.transaction("change", [&] { return world.next("change") > 0; })) << "byte " << at;
        }
        if (found == former) ++restoredFromCopy;
        else if (found != latest) ++partlyRestored;
        // Unless the whole world comes from the copy, a flipped bit may cost the latest state of
        // one player at most. A result of 2, 1, 2 passes, while 2, 1, 1 fails.
        EXPECT_TRUE(found == former || std::ranges::count(found, 2) >= 2) << "byte " << at;
        EXPECT_EQ(found.size(), former.size()) << "byte " << at;
        // Opening once more must give the same result, so the repair itself has to be saved.
        EXPECT_EQ(goldOfEachPlayer(World(folder)), found) << "byte " << at;
    }
    // These two checks make sure that the chosen places led to both ways of repair.
    EXPECT_GT(partlyRestored, 0);
    EXPECT_GT(restoredFromCopy, 0);

    std::ofstream(folder + "/world.db") << "no database";
    EXPECT_EQ(goldOfEachPlayer(World(folder)).size(), former.size()) << "a server that ends normally leaves a copy";
    fs::remove_all(whole);
    fs::remove_all(whole + "-read");
}

TEST_F(ServerWorld, StartsEmptyIfDatabaseAndCopyAreUnreadable) {
    namespace fs = std::filesystem;
    {
        World world(folder);
    }
    // Both files are overwritten with text. The server then starts anew, but keeps each unreadable
    // file under a numbered name.
    for (const char* name : {"/world.db", "/world.copy.db"}) std::ofstream(folder + name) << "no database";
    EXPECT_TRUE(World(folder).all().empty());
    EXPECT_TRUE(fs::exists(folder + "/world.damaged-1.db"));
    EXPECT_TRUE(fs::exists(folder + "/world.damaged-2.db"));
}

// If the disk is too full to replace a damaged world by its copy, the server refuses to start. The copy must remain, since the
// next start may succeed.
TEST_F(ServerWorld, RefusesToStartIfTheDiskIsTooFullForARepair) {
    {
        World world(folder);
        world.create();
        world.commit();
    }
    std::ofstream(folder + "/world.db") << "no database";
    ::signal(SIGXFSZ, SIG_IGN);
    // A size limit of 0 makes files refuse to grow, as on a full disk. The signal has to be
    // ignored, since it would otherwise end the process. The hard limit stays as it was, because a
    // process without privileges could not raise it again.
    rlimit before{};
    ::getrlimit(RLIMIT_FSIZE, &before);
    rlimit full{0, before.rlim_max};
    ::setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_NE(openingError(), "");
    // The second attempt shows that the first has not used up the copy.
    EXPECT_NE(openingError(), "");
    ::setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_EQ(World(folder).all().size(), 1u);
}

TEST_F(ServerWorld, ReportsACrashOnlyIfChangesWereLost) {
    int64_t id = 0;
    {
        World world(folder);
        id = world.create().game().user_info().id();
        world.commit();
    }
    // The child leaves without closing its world, so its changes remain in the log as after a
    // kill. The folder is saved before the first opening, because the second half of the test
    // needs that log again.
    pid_t child = ::fork();
    if (child == 0) {
        World world(folder);
        for (int gold = 1; gold < 50; ++gold) {
            world.editPlayer(id)->mutable_game()->mutable_user_info()->set_gold(gold);
            world.commit();
        }
        ::_exit(0);
    }
    ::waitpid(child, nullptr, 0);
    const std::string log = folder + "/world.db-wal", saved = folder + "-log";
    std::filesystem::copy(folder, saved);
    auto goldNow = [&] { return gold(World(folder)); };
    testing::internal::CaptureStderr();
    EXPECT_EQ(goldNow(), 49);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");

    std::filesystem::remove_all(folder);
    std::filesystem::rename(saved, folder);
    // Cuts off the later changes while the earlier ones remain readable, so the gold ends up below
    // 49.
    std::filesystem::resize_file(log, std::filesystem::file_size(log) / 2);
    testing::internal::CaptureStderr();
    EXPECT_LT(goldNow(), 49);
    EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr("is lost"));
    testing::internal::CaptureStderr();
    goldNow();
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "") << "reported once";
}

// If an older database is put back from a backup, the server uses it, whatever other files are in the folder. If the database is
// lost or cut off, the server replaces it by its copy.
TEST_F(ServerWorld, UsesARestoredBackupEvenIfTheCopyIsNewer) {
    namespace fs = std::filesystem;
    const std::string kept = folder + "-kept", db = "/world.db", log = "/world.db-wal", copy = "/world.copy.db";
    fs::create_directories(kept);
    // Saves one state. With gold 3 it ends the process without closing the world, so that call
    // belongs in a child.
    auto runServer = [&](int gold) {
        World world(folder);
        if (world.all().empty()) world.create();
        world.editPlayer(world.all().begin()->first)->mutable_game()->mutable_user_info()->set_gold(gold);
        world.commit();
        if (gold == 3) ::_exit(0);
    };
    // Keeps the files under the name of a day, and half of the database besides. `substr(1)` drops
    // the slash, so "/world.db" becomes "yesterday world.db".
    auto keep = [&](const std::string& day) {
        for (const std::string& name : {db, log, copy, std::string("/lock")})
            if (fs::exists(folder + name)) fs::copy_file(folder + name, kept + "/" + day + name.substr(1));
        std::ofstream(kept + "/half " + day + "world.db") << std::ifstream(folder + db).rdbuf();
        fs::resize_file(kept + "/half " + day + "world.db", fs::file_size(folder + db) / 2);
    };
    runServer(1);
    keep("yesterday ");
    runServer(2);
    if (pid_t child = ::fork()) ::waitpid(child, nullptr, 0);
    else runServer(3);
    keep("");  // keeps the files as a killed server leaves them
    // The names say which kept file plays each part, with nullptr for a part that is left out. The
    // gold shows the source: yesterday's files have 1, the last copy and the database without its
    // log have 2, the database with its log has 3. An empty `reported` matches any output.
    const struct {
        const char *db, *log, *copy;
        int gold;
        const char* reported;
    } cases[] = {
        {"world.db", "world.db-wal", "world.copy.db", 3, ""},
        {"world.db", nullptr, "world.copy.db", 2, "is lost"},
        {"world.db", nullptr, nullptr, 2, "is lost"},
        {"yesterday world.db", nullptr, "world.copy.db", 1, "put back"},
        {"yesterday world.db", "world.db-wal", "world.copy.db", 1, "put back"},
        {"yesterday world.db", "world.db-wal", nullptr, 1, "put back"},
        {"yesterday world.db", nullptr, "yesterday world.db", 1, "put back"},
        {"yesterday world.db", "world.db-wal", "yesterday world.db", 1, "put back"},
        {"yesterday world.copy.db", "world.db-wal", "world.copy.db", 1, "put back"},
        {"world.copy.db", "world.db-wal", "world.copy.db", 2, "put back"},
        {"half yesterday world.db", "world.db-wal", "world.copy.db", 2, "damaged"},
        {"half world.db", nullptr, "world.copy.db", 2, "damaged"},
        {nullptr, "world.db-wal", "world.copy.db", 2, "damaged"},
        {nullptr, nullptr, "yesterday world.db", 1, "damaged"},
    };
    for (const auto& each : cases) {
        auto name = [](const char* file) { return std::string(file ? file : "nothing"); };
        SCOPED_TRACE(name(each.db) + ", " + name(each.log) + ", " + name(each.copy));
        fs::remove_all(folder);
        fs::create_directories(folder);
        // The lock file is that of the killed server in each case, even next to yesterday's
        // database.
        fs::copy_file(kept + "/lock", folder + "/lock");
        for (auto [from, to] : {std::pair{each.db, db}, {each.log, log}, {each.copy, copy}})
            if (from) fs::copy_file(kept + "/" + from, folder + to);
        testing::internal::CaptureStderr();
        EXPECT_EQ(gold(World(folder)), each.gold);
        EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr(each.reported));
        testing::internal::CaptureStderr();
        EXPECT_EQ(gold(World(folder)), each.gold);
        EXPECT_EQ(testing::internal::GetCapturedStderr(), "") << "reported once";
    }
    fs::remove_all(kept);
}

// The backup is taken when the second server has opened the world but not yet changed it. It
// therefore holds 1, while that server goes on to save 2.
TEST_F(ServerWorld, AcceptsABackupMadeWhileTheServerRan) {
    const std::string db = folder + "/world.db", backup = folder + "/backup";
    for (int gold : {1, 2}) {
        World world(folder);
        if (gold == 1) world.create();
        else std::filesystem::copy_file(db, backup);
        world.editPlayer(world.all().begin()->first)->mutable_game()->mutable_user_info()->set_gold(gold);
        world.commit();
    }
    std::filesystem::rename(backup, db);
    EXPECT_EQ(gold(World(folder)), 1);
}

TEST_F(ServerWorld, CopiesItsDatabaseWhileTheServerRuns) {
    // With an interval of zero seconds, the first write already makes a copy. The check comes
    // while the storage is still open, so it does not depend on what happens at closing.
    server::Storage storage(folder, std::chrono::seconds(0));
    storage.read();
    storage.write({{"state.World", 0, ""}});
    EXPECT_TRUE(std::filesystem::exists(folder + "/world.copy.db"));
}

// The child saves five changes and ends without closing the storage. The log is then removed, so
// the last change has to come from the copy that was renewed while the child ran.
TEST_F(ServerWorld, UsesTheNewerCopyIfTheDatabaseLostItsLog) {
    constexpr int LATEST = 5;
    if (pid_t child = ::fork()) {
        ::waitpid(child, nullptr, 0);
    } else {
        server::Storage storage(folder, std::chrono::seconds(0));
        storage.read();
        for (int change = 1; change <= LATEST; ++change) {
            state::World shared;
            shared.set_changes(change);
            storage.write({{"state.World", 0, shared.SerializeAsString()}});
        }
        ::_exit(0);
    }
    std::filesystem::remove(folder + "/world.db-wal");
    state::World found;
    found.ParseFromString(server::Storage(folder).read().at(0).message);
    EXPECT_EQ(found.changes(), LATEST);
}

// One write of 100 rows with 100000 bytes each puts about 10 MB into the log at once. The result
// has 101 rows, as the world's own row comes on top.
TEST_F(ServerWorld, ReadsALogThatBeginsWithALargeChange) {
    constexpr int ROWS = 100;
    if (pid_t child = ::fork()) {
        ::waitpid(child, nullptr, 0);
    } else {
        server::Storage storage(folder);
        storage.read();
        std::vector<server::Row> rows{{"state.World", 0, ""}};
        for (int id = 1; id <= ROWS; ++id) rows.push_back({"state.Alliance", id, std::string(100'000, 'a')});
        storage.write(rows);
        ::_exit(0);
    }
    EXPECT_EQ(server::Storage(folder).read().size(), ROWS + 1u);
}

// A change takes one gold from the first player and gives it to the second. The sum is 2000000
// before and after, so another sum would mean that half a change was saved.
TEST_F(ServerWorld, KeepsOnlyWholeChangesIfTheServerIsKilled) {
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
    for (auto& module : rules::modulesToLoad()) rules::loadModule(module);  // the child processes then need not load the tables
    int64_t moved = 0;
    unsigned runTime = 3000;  // microseconds
    // The kill comes 742 microseconds later each round, so that it strikes at different points of
    // a change. In round 14 this adds 10388 microseconds.
    for (int round = 0; round < 15; ++round) {
        pid_t child = ::fork();
        if (child == 0) {
            World world(folder);
            for (;;) {
                auto& from = *world.editPlayer(ids[0])->mutable_game()->mutable_user_info();
                auto& to = *world.editPlayer(ids[1])->mutable_game()->mutable_user_info();
                from.set_gold(from.gold() - 1);
                to.set_gold(to.gold() + 1);
                world.commit();
            }
        }
        ::usleep(runTime + unsigned(round) * 742);
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);
        World world(folder);
        ASSERT_EQ(gold(world), 2'000'000) << "after kill " << round;
        // The second player's gold counts the saved changes, so it may not fall from one round to
        // the next.
        int64_t now = world.all().at(ids[1]).game().user_info().gold();
        ASSERT_GE(now, moved) << "a saved change was lost";
        moved = now;
        if (moved == 1'000'000 && runTime < 400'000)
            runTime *= 2;  // a slow machine: the process was killed before its first change
    }
    // Otherwise no change would have been saved, and the checks above would have proved nothing.
    EXPECT_GT(moved, 1'000'000);
}

// Kills the server near the end of its start, when it has made its copy and writes the log into the database file.
TEST_F(ServerWorld, LosesNothingIfTheServerIsKilledWhileStarting) {
    namespace fs = std::filesystem;
    int64_t id = 0;
    {
        World world(folder);
        id = world.create().game().user_info().id();
        world.commit();
    }
    // Returns the child's id to the parent. The child ends without closing its world, so that the
    // next start finds a log to work through.
    auto runServer = [&](auto&& act) {
        pid_t child = ::fork();
        if (child) return child;
        World world(folder);
        act(world);
        ::_exit(0);
    };
    const fs::path copy = folder + "/world.copy.db";
    for (int round = 1; round <= 15; ++round) {
        ::waitpid(runServer([&](World& world) {
                      world.editPlayer(id)->mutable_game()->mutable_user_info()->set_gold(round);
                      world.commit();
                  }),
                  nullptr, 0);
        // With the old copy gone, a new one shows how far the next start has come.
        fs::remove(copy);
        // This server pauses once it has started. The wait below also stops if the child ends, so
        // a failed start cannot hang the test. The delay after it grows from 100 to 1500
        // microseconds over the rounds, to hit different moments.
        pid_t start = runServer([](World&) { ::pause(); });
        while (!fs::exists(copy) && ::waitpid(start, nullptr, WNOHANG) == 0) ::usleep(10);
        ::usleep(unsigned(round) * 100);
        ::kill(start, SIGKILL);
        ::waitpid(start, nullptr, 0);
        ASSERT_EQ(gold(World(folder)), round);
    }
}

// Changes data, takes an id, creates a player and queues a push, then takes it all back. The
// commit after that must send nothing, which shows that the push is dropped and not merely
// delayed.
TEST_F(ServerWorld, RollsBackDataPushesAndIdsOfARefusedChange) {
    World world(folder);
    std::vector<int64_t> receivers;
    world.deliver = [&](int64_t userId, int, std::string) { receivers.push_back(userId); };
    int64_t id = world.create().game().user_info().id();
    world.commit();
    int64_t before = gold(world);
    world.editPlayer(id)->mutable_game()->mutable_user_info()->set_gold(before + 5);
    int64_t taken = world.newBuildingId();
    world.create();
    world.push(id, 48, state::World());
    world.rollBack();
    world.commit();
    EXPECT_EQ(world.all().size(), 1u);
    EXPECT_EQ(gold(world), before);
    EXPECT_EQ(world.newBuildingId(), taken);
    EXPECT_TRUE(receivers.empty());
}

// Earlier servers saved texts that were too long or not valid UTF-8. The server shortens or removes them when it opens the world.
TEST_F(ServerWorld, RepairsTooLongOrInvalidTextsWhenOpened) {
    // The last two bytes begin a UTF-8 character of three bytes that is cut off. Where the repair
    // shortens such a text, it keeps the valid part, "hill ".
    const std::string tooLong(70'000, 'x'), broken = "hill \xe4\xb8";
    google::protobuf::LogSilencer silence;  // hides warnings about invalid UTF-8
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
    // A comment with a bad text goes as a whole instead of being shortened. The good one after it
    // moves up to position 0.
    ASSERT_EQ(player.GetExtension(state::profile).comments_size(), 1);
    EXPECT_EQ(player.GetExtension(state::profile).comments(0).comment(), "kept");
    EXPECT_EQ(player.GetExtension(state::social).ByteSizeLong(), 0u);
    const auto alliance = world.find<state::Alliance>(77);
    EXPECT_EQ(alliance->info().announcement(), "hill ");
    EXPECT_EQ(alliance->info().description(), std::string(150, 'x'));
    EXPECT_EQ(alliance->comments_size(), 0);
    EXPECT_EQ(world.find<state::Kingdom>(1)->announcement(), "hill ");
}

// The file holds players as text, the further ones nested in `others` of the first. Loading gives
// each its own entry, empties `others` and returns the first player's id, or 0 if there is no such
// file.
TEST_F(ServerWorld, LoadsAllPlayersOfAPreparedFile) {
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

// A timer for the players named "timed". It records in `events` the id of the player whose event happens, and the time.
std::vector<std::pair<int64_t, double>> events;
// Returns the time of the player's next event; 0 means that none is planned.
double due(const server::Player& player) {
    auto& info = player.game().user_info();
    return info.name() == "timed" ? double(info.last_defend_time()) : 0;
}
// Moves the player's time on by 100 seconds. Without this, the event would stay due and happen
// again.
void settle(World& world, server::Player& player) {
    auto& info = *player.mutable_game()->mutable_user_info();
    events.emplace_back(info.id(), world.now());
    info.set_last_defend_time(info.last_defend_time() + 100);
}
// Creating this object is enough to have the worlds in these tests run the timer; nothing passes
// it to them.
const server::Timer timer{due, settle};

TEST_F(ServerWorld, RunsTheTimersOfAllPlayersInOrderOfTime) {
    World world(folder);
    world.useManualClock();
    world.setNow(1000);
    int64_t ids[3];
    for (int i = 0; i < 3; ++i) {
        auto& info = *world.create().mutable_game()->mutable_user_info();
        info.set_name("timed");
        // Gives the times 1050, 1030 and 1010, so the events come in the reverse order of
        // creation.
        info.set_last_defend_time(1050 - i * 20);
        ids[i] = info.id();
    }
    world.commit();
    EXPECT_EQ(world.nextDue(), 1010);
    events.clear();
    // The clock goes from 1000 to 1120. The last player's event comes twice, at 1010 and 1110; the
    // one after that, at 1130, lies beyond the end.
    world.advance(120);
    std::vector<std::pair<int64_t, double>> expected{{ids[2], 1010}, {ids[1], 1030}, {ids[0], 1050}, {ids[2], 1110}};
    EXPECT_EQ(events, expected);
    EXPECT_EQ(world.now(), 1120);
}

// The disk is full for a while. A change that cannot be saved is undone, and a timer's event happens once there is space again.
TEST_F(ServerWorld, UndoesChangesItCannotSaveAndRetriesTimers) {
    ::signal(SIGXFSZ, SIG_IGN);
    rlimit before{};
    ::getrlimit(RLIMIT_FSIZE, &before);
    World world(folder);
    world.useManualClock();
    world.setNow(1000);
    auto& info = *world.create().mutable_game()->mutable_user_info();
    const int64_t id = info.id(), had = info.gold();
    info.set_name("timed");
    info.set_last_defend_time(1050);
    world.commit();
    events.clear();
    auto pay = [&] {
        return world.transaction("pay", [&] {
            world.editPlayer(id)->mutable_game()->mutable_user_info()->set_gold(7);
            return true;
        });
    };

    rlimit full{0, before.rlim_max};
    ::setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_FALSE(pay());
    EXPECT_EQ(gold(world), had);
    // Time passes 1050, but the event cannot be saved. It is undone along with the player's new
    // time, so it remains due at 1050.
    world.advance(60);
    EXPECT_FALSE(world.settle());
    EXPECT_EQ(world.nextDue(), 1050);
    ::setrlimit(RLIMIT_FSIZE, &before);

    // `events` is not part of the world, so undoing a change does not remove what failed attempts
    // have recorded there.
    events.clear();
    EXPECT_TRUE(world.settle());
    EXPECT_EQ(events, (std::vector<std::pair<int64_t, double>>{{id, 1050}}));
    EXPECT_TRUE(pay());
    EXPECT_EQ(gold(world), 7);
}

TEST_F(ServerWorld, ExplainsWhyItsFolderCannotBeUsed) {
    {
        World world(folder);
        EXPECT_EQ(openingError(), folder + " is in use by another server.");
    }
    std::filesystem::remove_all(folder);
    std::ofstream(folder) << "a file";
    EXPECT_THAT(openingError(), testing::StartsWith(folder));
}

TEST_F(ServerWorld, ReusesThePlayersIdAfterAReturnToAKingdom) {
    World world(folder);
    auto move = [&world](int64_t id, int kingdom) {
        int64_t next = world.move(id, kingdom).game().user_info().id();
        world.commit();
        return next;
    };
    int64_t home = world.create().game().user_info().id(), abroad = move(home, 2);
    // Someone else joins while the first player is away, and must not get the home id.
    world.create(1);
    EXPECT_EQ(move(home, 1), home);
    // Both ids lead to the same player, so `home` can be passed to `move` even while the player is
    // abroad.
    EXPECT_EQ(world.findPlayer(abroad), world.findPlayer(home));
    EXPECT_EQ(move(home, 2), abroad);
    EXPECT_EQ(world.findPlayer(home), world.findPlayer(abroad));
}

TEST(ServerClock, AddsTheTimeWhileTheServerWasStoppedButNeverGoesBack) {
    constexpr double HOUR = 3600, SAVED = 1e9;
    const double machine = double(std::time(nullptr));
    // `since` is how far the machine's clock has moved since the world was saved. After 3 hours,
    // 10800 seconds are added to the saved time. A machine clock set back by 8 hours adds nothing
    // and takes nothing away.
    for (auto [since, passed] : {std::pair{3 * HOUR, 3 * HOUR}, {-8 * HOUR, 0.}}) {
        state::World saved;
        saved.set_moment(SAVED);
        saved.set_device(machine - since);
        server::Clock clock;
        clock.restore(saved);
        EXPECT_NEAR(clock.now(), SAVED + passed, 5) << since;
        clock.save(saved);
        // In the second case the saved machine time stays 8 hours ahead. If it went back too, a
        // later start would add hours that have already been counted.
        EXPECT_NEAR(saved.device(), std::max(machine, machine - since), 5) << "the same time is added only once";
        // Unlike `restore`, `set` may move the clock back.
        clock.set(SAVED / 2);
        EXPECT_NEAR(clock.now(), SAVED / 2, 5);
    }
}

}  // namespace

// Provides a world with the players of march/front.txt, and short functions for playing a war.
#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "proto/requests/March.h"
#include "rules/Marches.h"
#include "server/Handler.h"
#include "server/Map.h"
#include "server/March.h"
#include "server/mail/Mailbox.h"

// Tests derive from this class, send requests with the functions below, and read the outcome
// straight from the world. The clock is manual, so a test moves time itself with arrive() or the
// world's own functions.
class WarFixture : public testing::Test {
 protected:
    using Troops = std::vector<rules::Amount>;
    using Place = rules::Place;
    // The ids must agree with front.txt. The constructor checks only LIND, the id that load()
    // returns.
    static constexpr int64_t LIND = 1048700, NADIA = 1048701, INES = 1048702, VIKTOR = 1048703, OSKAR = 1048704;
    static constexpr double NOON = 1467374400;
    static constexpr int COMMANDER = 2;

    WarFixture() {
        begin(NOON);
        EXPECT_EQ(world->load("tests/players/march/front.txt"), LIND);
    }
    ~WarFixture() override { std::filesystem::remove_all(folder); }

    // Can also be called in the middle of a test: the folder stays, so the new world finds the
    // files that the former one left there. Clock and callback belong to the world object and have
    // to be set again each time.
    void begin(double now) {
        world.reset();
        world.emplace(folder);
        world->useManualClock();
        world->setNow(now);
        // Calls the override of a derived class, except while this class's constructor runs: mails
        // or pushes sent during loading reach the empty version below.
        world->deliver = [this](int64_t userId, int channel, std::string body) { receive(userId, channel, body); };
    }
    virtual void receive(int64_t /*userId*/, int /*channel*/, const std::string& /*body*/) {}

    // The id must belong to a player of the current world, because the result of findPlayer is
    // used without a check.
    const msg::SyncDateResp& game(int64_t userId) const { return world->findPlayer(userId)->game(); }
    const msg::UserInfo& user(int64_t userId) const { return game(userId).user_info(); }
    Place city(int64_t userId) const { return user(userId).position(); }
    const auto& legs(int64_t userId) const { return game(userId).troop_info().march_info(); }
    int64_t atHome(int64_t userId) const {
        int64_t sum = 0;
        for (const auto& troop : user(userId).troops()) sum += troop.troop_num();
        return sum;
    }
    // Returns the kinds of a player's mails, oldest first.
    std::vector<int> mails(int64_t userId) const {
        std::vector<int> kinds;
        for (auto [key, mail] : server::mailsOf(*world, userId)) kinds.push_back(mail->bean().type_id());
        return kinds;
    }

    static msg::DispatchTroopReq march(int marchType, Place dest, const Troops& troops = {}, bool withCommander = false) {
        msg::DispatchTroopReq req;
        req.set_march_type(marchType);
        *req.mutable_dest() = dest.point();
        // Without troops and commander, troop_info stays absent from the request, as in
        // transport().
        if (!troops.empty()) rules::setTroops(*req.mutable_troop_info(), troops);
        if (withCommander) req.mutable_troop_info()->set_hero_id(COMMANDER);
        if (marchType == rules::MARCH_ENCAMP_RALLY) req.set_rally_time(300);
        return req;
    }
    msg::DispatchTroopReq joining(int64_t leader, const Troops& troops) const {
        // The leader's id gives both the destination and the rally: joining(LIND, ...) goes to
        // Lind's city with rally_id 1048700.
        auto req = march(rules::MARCH_RALLY, city(leader), troops);
        req.set_rally_id(leader);
        return req;
    }
    msg::DispatchTroopReq transport(int64_t receiver, int64_t wood) const {
        auto req = march(rules::MARCH_RESOURCE_HELP, city(receiver));
        req.set_target_id(receiver);
        // Types and amounts are parallel lists, so each type needs its amount at the same index.
        req.mutable_resource_info()->add_resource_type(rules::RES_NUM::wood);
        req.mutable_resource_info()->add_resource_num(wood);
        return req;
    }
    int send(int64_t userId, const msg::DispatchTroopReq& req) {
        return act(*world, userId, msg::REQUEST_MATCH_ATTACK_ID, req).result();
    }
    int recall(int64_t userId, int64_t marchId) {
        msg::RecallTroopReq req;
        req.set_march_id(marchId);
        return act(*world, userId, msg::REQUEST_MATCH_RECALL_ID, req).result();
    }
    int speedUp(int64_t userId, int64_t marchId, int itemId) {
        msg::SpeedUpMarchReq req;
        req.set_march_id(marchId);
        req.set_item_id(itemId);
        return act(*world, userId, msg::REQUEST_MATCH_SPEEDUP_ID, req).result();
    }
    // Moves the clock exactly to the end of the first leg: with an end at NOON + 600 and a clock
    // at NOON + 200, it advances by 400 seconds. The player needs at least one leg, and that leg
    // needs an end time.
    void arrive(int64_t userId) { world->advance(double(*rules::getEndTime(legs(userId).at(0))) - world->now()); }
    template <class F>
    void change(int64_t userId, F edit) {
        edit(*world->editPlayer(userId));
        world->commit();
    }

    // Searches outwards from Lind's city, and returns the first place whose content `accepts` returns true for.
    template <class Accepts>
    Place find(Accepts accepts) const {
        Place home = city(LIND);
        // Each round scans the whole square again, 9 places and then 25, so a match lies on the
        // newest ring, except in the first round, which includes the city itself. There is no
        // limit: `accepts` must accept some place, or the search goes on forever.
        for (int far = 1;; ++far)
            for (int x = home.x - far; x <= home.x + far; ++x)
                for (int y = home.y - far; y <= home.y + far; ++y)
                    if (accepts(server::contentAt(*world, {home.d, x, y}))) return {home.d, x, y};
    }
    Place find(server::TileContent::Kind kind) const {
        return find([kind](const server::TileContent& content) {
            // A resource place counts only if its tile has a type other than 0. For other kinds,
            // the kind is enough.
            return content.kind == kind && (kind != server::TileContent::resource || content.tile.type());
        });
    }

    // The process id keeps test processes that run at the same time apart. Tests of one process
    // share the name, so the destructor has to remove the folder.
    std::string folder = std::filesystem::temp_directory_path() / ("vosk-front-" + std::to_string(::getpid()));
    std::optional<server::World> world;
};

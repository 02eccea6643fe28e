// Connects the client's code directly to a server's world, without delay. Of the pushes, only those in `receive` arrive.
// `advance` moves the clocks of both.
#pragma once

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/Files.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/GameData.h"
#include "game/Data/UserData.h"
#include "game/Data/VitalityHelper.h"
#include "game/Request/MockRequestController.h"
#include "game/Request/Notify/Channels.h"
#include "platform/Clock.h"
#include "platform/Phone.h"
#include "proto/Notifies.h"
#include "proto/alliance_push.pb.h"
#include "proto/push.pb.h"
#include "proto/reward.pb.h"
#include "server/Handler.h"
#include "tools/pilot/Complaints.h"

constexpr double NOON = 1467374400;  // 1 July 2016, 12:00 UTC

class GameTest : public testing::Test {
 protected:
    GameTest() {
        engine::Files::addFolder("assets");
        engine::Files::addFolder("build/assets");
        platform::Phone::onCall([this](auto& method, auto& arguments) { calls.emplace_back(method, arguments); });
        // Both clocks start at the same moment, so the tests can count on fixed times.
        platform::Clock::useManualClock(NOON);
        world.useManualClock();
        world.setNow(NOON);
        world.deliver = [this](int64_t userId, int notifyId, const std::string& body) { receive(userId, notifyId, body); };
        // The user id is read at each request and not here, because no player has been entered
        // yet.
        for (int id : server::Handler::known())
            MockRequestController::respond(id, [=, this](std::string_view body) { return ask(UserData::getUserId(), id, body); });
    }
    ~GameTest() override {
        EXPECT_EQ(complaints.take(), "");
        // The answers and the phone callback hold `this`, so they must go before the fixture does.
        for (int id : server::Handler::known()) MockRequestController::respond(id, {});
        State::unload();
        platform::Phone::onCall({});
        platform::Phone::setKind(platform::Phone::ios);
        std::filesystem::remove_all(folder);
    }

    // `name` is a path below tests/players without its ending: "alliance/officer" reads
    // tests/players/alliance/officer.txt. The client is not told of the player until `enter`.
    server::Player& load(const std::string& name) { return *world.editPlayer(world.load("tests/players/" + name + ".txt")); }
    server::Player& enter(const std::string& name) {
        auto& player = load(name);
        GameData::load(server::fullSyncOf(world, player));
        syncTimeList(player.game().time_list());
        VitalityHelper::start();
        AllianceDataHelper::init();
        // Drops the toasts of loading, so that a test reads only those it causes itself.
        toasts();
        return player;
    }
    void advance(int seconds) {
        // The server goes the whole way in one step, then the client follows second by second.
        // Pushes that the step causes therefore arrive while the client's clock still shows the
        // old time.
        world.advance(seconds);
        for (; seconds > 0; --seconds) tick(1);
    }
    void tick(double seconds) {  // advances the client's clock only
        // The clock moves first, so that whatever the update runs already reads the new time.
        platform::Clock::advance(seconds);
        ScheduleController::update(seconds);
    }

    // Checks that the client has the same data as the server. `player` must be the one whose game the client shows.
    void expectClientMatchesServer(const server::Player& player);

    std::string ask(int64_t userId, int requestId, std::string_view body) {
        return server::act(world, userId, requestId, body).bytes;
    }
    template <class Req, class Resp>
    int ask(int64_t userId, msg::Request<Req, Resp> request, const std::string& text) {
        Resp resp;
        // The serialized string is a temporary that lives until the end of this statement, long
        // enough for the string_view in the inner call.
        resp.ParseFromString(ask(userId, request.id, message<Req>(text).SerializeAsString()));
        return resp.result();
    }

    template <class Message>
    static Message message(const std::string& text) {
        Message message;
        // Text that does not parse fails the test but does not stop it: the message is returned
        // all the same.
        EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &message)) << text;
        return message;
    }

    // Returns the toasts since the last call, one per line.
    static std::string toasts() {
        std::string texts;
        // Empties the queue. Each toast ends in a line break, and "" means that there was none.
        for (RewardTipDialog::Toast toast; RewardTipDialog::next(toast);) texts += toast.text + "\n";
        return texts;
    }

    Complaints complaints;
    // The process id keeps test processes that run side by side out of each other's folder.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("players" + std::to_string(::getpid()));
    server::World world{""};
    std::vector<std::pair<std::string, platform::Phone::Arguments>> calls;

 private:
    // `Push` must come out the same from the channel and the listener, so a listener for another
    // message does not compile. A body that does not parse is dropped.
    template <class Push>
    void receive(int notifyId, msg::Notify<Push> channel, const std::string& body, void (*listener)(const Push&)) {
        Push push;
        if (notifyId == channel.id && push.ParseFromString(body)) listener(push);
    }
    void receive(int64_t userId, int notifyId, const std::string& body) {
        // The client shows one player, so pushes for the others in the world stop here.
        if (userId != UserData::getUserId()) return;
        // A push with an id other than these four is dropped. A test that needs another kind must
        // have it added here.
        receive(notifyId, msg::REQUEST_NOTIFY_ID::ALLIANCE_ID, body, RequestNotifyManager::onAlliancePush);
        receive(notifyId, msg::REQUEST_NOTIFY_ID::COMMON_BEAN_ID, body, RequestNotifyManager::onBeansPush);
        receive(notifyId, msg::REQUEST_NOTIFY_ID::USER_ID, body, RequestNotifyManager::onUserPush);
        receive(notifyId, msg::REQUEST_NOTIFY_ID::REWARD_LIST, body, RequestNotifyManager::onRewardsPush);
    }
};

/*
 * Lists the friends who play the game, each with a button that selects this friend as referrer.
 * Friends already held by PlatformData are shown at once; otherwise ask() fetches them first and
 * showFriends() follows. The panel closes through the callback given to selectMaster().
 */
#include "game/GoldMine/RecommenderPanel.h"

#include "engine/TableView.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/GoldMine/GoldMineCells.h"
#include "game/GoldMine/GoldMineHelper.h"
#include "game/GoldMine/PlatformData.h"
#include "proto/social.pb.h"

using engine::Button, engine::Node;

RecommenderPanel::RecommenderPanel() : CommonTopPanel("RecommenderPanel", GetLanByKey("设置推荐人按钮")) {}

void RecommenderPanel::setup() {
    load("goldMineRecommender.lyt");
    node<Button>("laterBtn").onClick([this] { close(); });
    node<Button>("helpBtn").onClick(GoldMineCells::openManual);
    GoldMineCells::setHappened("firstMasterGuide");
    PlatformData::getGameUserList().empty() ? ask() : showFriends();
}

void RecommenderPanel::ask() {
    // On failure the placeholder in the list can call ask() again, so a retry takes the same path
    // as the first attempt.
    GoldMineHelper::getFriends(whileOpen([this] { showFriends(); }), ListPlaceholder::orRetry(node("list"), [this] { ask(); }));
}

void RecommenderPanel::showFriends() {
    // Works on a copy, so that row numbers and taps still match if the shared list changes while
    // the panel is open.
    auto friends = PlatformData::getGameUserList();
    auto& list = node<engine::TableView>("list");
    list.setNotice(GetLanByKey("暂无好友"));
    list.setRows(int(friends.size()), [this, friends](Node& cell, int row) {
        GoldMineCells::showFriend(cell, friends[size_t(row)]);
        auto& button = cell.get<Button>("referrallBtn");
        button.setVisible(true);
        button.onClick(
            [this, user = friends[size_t(row)]] { GoldMineHelper::selectMaster(user, whileOpen([this] { close(); })); });
    });
    timers.once(0, GoldMineCells::addReferrerGuide);
}

/*
 * Fills the gold mine's three tabs from PlatformData and the player's data, and passes taps on to
 * GoldMineHelper. The two lists describe each row by a key and a text, and hand both to the table,
 * which updates the rows that changed. Whatever a cell shows must therefore be reflected in its
 * row's text. The order of the rows in refresh must also match the row numbers that the cell
 * builders in setup work with.
 */
#include "game/GoldMine/GoldMineTabs.h"

#include <algorithm>
#include <utility>

#include "engine/TableView.h"
#include "game/Common/Goods.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/GoldMine/GoldMineCells.h"
#include "game/GoldMine/GoldMineHelper.h"
#include "game/GoldMine/PlatformData.h"
#include "game/GoldMine/RecommenderPanel.h"
#include "proto/social.pb.h"
#include "proto/user.pb.h"
#include "rules/GoldMine.h"

using engine::Button, engine::Label, engine::Node, engine::Ref, engine::Size, engine::TableView;
using namespace GoldMineCells;

// --- friends

namespace {
// getSocialUserInfos empties the list of receivers when a new day has begun, so this count starts
// again at 0.
int giftsSent() { return PlatformData::getSocialUserInfos().receiver_birth_id_list_size(); }  // number of today's gifts
bool isGiven(const msg::SocialUserInfo& user) {
    return std::ranges::count(PlatformData::getSocialUserInfos().receiver_birth_id_list(), user.birth_id());
}
}  // namespace

void FriendListPanel::setup() {
    load("goldMineFriends.lyt");
    node<TableView>("list").setRows(0, [](Node& cell, int row) {
        const auto& user = PlatformData::getGameUserList()[size_t(row)];
        bool given = isGiven(user);
        showFriend(cell, user);
        cell.get<Node>("giftDoneLabel").setVisible(given);
        cell.get<Node>("giftBtn").setVisible(!given);
        // The id is copied, because the friends may be loaded again before the tap, and `user`
        // would then refer to a replaced element.
        cell.get<Button>("giftBtn").onClick([id = user.birth_id()] { GoldMineHelper::sendGift(id); });
    });
    ask();
}

void FriendListPanel::ask() {
    // A failure offers a retry that runs this method again. Until one attempt succeeds, `known`
    // stays false.
    GoldMineHelper::getFriends(whileOpen([this] { known = true; }), ListPlaceholder::orRetry(node("list"), [this] { ask(); }));
}

void FriendListPanel::refresh() {
    std::vector<TableView::RowState> rows;
    // Until the answer comes, the list is empty but noFriendsLabel stays hidden, so that loading
    // does not look like having no friends. A gift is recorded in the player's data and not in the
    // friend's, so "given" is added to the row's text to make the cell swap its button for the
    // label.
    if (known)
        for (const auto& user : PlatformData::getGameUserList())
            rows.push_back({std::to_string(user.birth_id()), user.SerializeAsString() + (isGiven(user) ? "given" : "")});
    node<Label>("sectionLabel")
        .setText(
            GetLanByKey("免费礼物剩余数量: %d/%d", giftsSent(), rules::giftLimitOf(PlatformData::getMineLevel()).goldGiftLimit));
    node("noFriendsLabel").setVisible(known && rows.empty());
    node<TableView>("list").updateChangedRows(std::move(rows));
}

// --- invitations

void InviteFriendPanel::setup() {
    load("goldMineInvitePanel.lyt");
    node<Button>("inviteBtn").onClick(GoldMineHelper::invitePlatformFriend);
}

void InviteFriendPanel::refresh() {
    int friends = UserData::info().social_friend_amount_history_max();
    int next = rules::nextRewardLevel(rules::friendsNumberReward, UserData::info().social_friend_amount_reward_level());
    // When all rewards are claimed, `next` is 0 and the last milestone stays on display. This
    // needs levels numbered from 1 without gaps, since the number of rows serves as the last level
    // and `at` throws for an unknown one.
    const auto& milestone = rules::friendsNumberReward.at(next ? next : int(rules::friendsNumberReward.size()));
    // With a numberEnd of 5, a count of 4 leaves the invite button visible, and 5 swaps it for the
    // claim button. The count is the historical maximum, so losing friends later does not take the
    // reward away.
    bool earned = next && friends >= milestone.numberEnd;
    node<Label>("inviteTipLabel").setText(next ? GetLanByKey("好友数量达到%d个可以领取奖励", milestone.numberEnd) : "");
    showRewards(node("rewards"), goodsOf(milestone.reward));
    showProgress(node("friendsNumberBar"), friends, next ? milestone.numberEnd : 0);
    node("inviteBtn").setVisible(!earned);
    node("claimBtn").setVisible(earned);
    node<Button>("claimBtn").onClick([next] { GoldMineHelper::claimMilestone(next); });
}

// --- referrals

namespace {

int nextOwnReward() { return rules::nextRewardLevel(rules::claimOneselfReward, UserData::info().referral_growth_reward_level()); }

// Falls back to the id while the referrer's name is not known.
std::string referrerName() {
    int64_t id = UserData::info().master_birth_id();
    if (!id) return GetLanByKey("无");
    const std::string& name = PlatformData::getSocialOtherUserInfos().name();
    return name.empty() ? std::to_string(id) : name;
}

// Lets quick taps claim one reward after the other, until the next one needs a higher level.
void stopAt(int next, int level, Button& claim) {
    // With a next level of 10 and a level of 9, the button gets an endless cooldown; at level 10
    // it keeps its usual policy.
    if (next > level) claim.setTapPolicy({.cooldown = engine::TapPolicy::forever});
}

Ref<Node> referrerHeading(Size room) { return heading(GetLanByKey("我的推荐人:") + referrerName(), room); }

// Built only while one of the player's own rewards is left, because rowsAboveApprentices omits
// this row otherwise. The next level in the tip and the progress is therefore not 0.
Ref<Node> referrerCell(Size room) {
    auto cell = engine::Layout::load("goldMineUnit3.lyt", room);
    bool chosen = UserData::info().master_birth_id();
    cell->get<Node>("progressNode").setVisible(chosen);
    cell->get<Node>("setReferralBtn").setVisible(!chosen);
    cell->get<Label>("tipLabel").setText(GetLanByKey("升级指挥中心到lv%d可以领取奖励", nextOwnReward()));
    showProgress(cell->get<Node>("levelProgressSprite"), BuildingDataHelper::getCCLevel(), nextOwnReward());
    cell->get<Button>("claimBtn").onClick(GoldMineHelper::claimOwnReward);
    stopAt(nextOwnReward(), BuildingDataHelper::getCCLevel(), cell->get<Button>("claimBtn"));
    cell->get<Button>("setReferralBtn").onClick([] { UIViewLayer::open<RecommenderPanel>(); });
    return cell;
}

Ref<Node> apprenticeCell(const msg::SocialUserInfo& apprentice, Size room) {
    auto cell = engine::Layout::load("goldMineUnit2.lyt", room);
    // 0 when all rewards for this apprentice are claimed; the cell then shows maxLevelSprite in
    // place of the progress and the button.
    int next = rules::nextRewardLevel(rules::claimOthersReward, apprentice.current_reward_level());
    showPlayer(*cell, apprentice);
    cell->get<Label>("cityLevelLabel").setText(GetLanByKey("指挥中心等级:") + std::to_string(apprentice.strong_hold_level()));
    showProgress(cell->get<Node>("lvProgressBg"), apprentice.strong_hold_level(), next);
    cell->get<Node>("lvProgressBg").setVisible(next);
    cell->get<Node>("maxLevelSprite").setVisible(!next);
    cell->get<Node>("claimBtn").setVisible(next);
    // Captures a copy, because updateStudent may change the list or make it reallocate while the
    // cell exists.
    cell->get<Button>("claimBtn").onClick([apprentice] { GoldMineHelper::claimApprenticeReward(apprentice); });
    stopAt(next, apprentice.strong_hold_level(), cell->get<Button>("claimBtn"));
    return cell;
}

// Omits the two rows about the referrer when all of the player's own rewards are claimed.
int rowsAboveApprentices() { return nextOwnReward() ? 3 : 1; }

}  // namespace

void RecommendListPanel::setup() {
    load("goldMineReferrals.lyt");
    auto& list = node<TableView>("list");
    list.setRows(0, TableView::Make([&list](int row) {
                     const auto& apprentices = PlatformData::getStudents();
                     // With 3 rows above, rows 0 and 1 belong to the referrer, row 2 gives -1 and
                     // is the apprentices' heading, and row 3 gives apprentice 0. With 1 row
                     // above, row 0 already gives -1.
                     int apprentice = row - rowsAboveApprentices();
                     if (apprentice >= 0) return apprenticeCell(apprentices[size_t(apprentice)], list.size());
                     if (apprentice == -1)
                         return heading(GetLanByKey("我的推荐关系") + fillText("(%d)", apprentices.size()), list.size());
                     return row == 0 ? referrerHeading(list.size()) : referrerCell(list.size());
                 }));
    GoldMineHelper::getApprentices();  // the request at the start of the game may have failed
    timers.once(0, addReferrerGuide);
}

void RecommendListPanel::refresh() {
    const auto& apprentices = PlatformData::getStudents();
    std::vector<TableView::RowState> rows{{"apprentices", fillText("%d", apprentices.size())}};
    // Inserted in front, where the cell builder expects them. The text of the second row includes
    // the referrer's name, because that cell swaps its progress for a button depending on whether
    // a referrer is chosen.
    if (rowsAboveApprentices() > 1)
        rows.insert(rows.begin(),
                    {{"referrer", referrerName()},
                     {"own reward", fillText("%d %d", nextOwnReward(), BuildingDataHelper::getCCLevel()) + referrerName()}});
    for (const auto& apprentice : apprentices)
        rows.push_back({std::to_string(apprentice.birth_id()), apprentice.SerializeAsString()});
    node<TableView>("list").updateChangedRows(std::move(rows));
}

/*
 * Fills cells and bars that several pages have in common, and remembers which guides a player has
 * seen. `showFriend` builds on `showPlayer`, which also works alone for a cell with fewer labels.
 * The guides rest on flags in the device's key-value store: `addGuide` tests the flag, sets it and
 * then opens the dialog, so further calls with the same flag do nothing.
 */
#include "game/GoldMine/GoldMineCells.h"

#include <algorithm>

#include "engine/Layout.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"
#include "game/Help/HelpDetailPanel.h"
#include "platform/KeyValueStore.h"
#include "proto/social.pb.h"
#include "proto/user.pb.h"
#include "rules/Kingdoms.h"

using engine::Label, engine::Node;

namespace {

constexpr int MANUAL_CHAPTER = 18;

// The birth id keeps players on the same device apart: the flag "selectMasterGuide" of player 42
// is stored as "selectMasterGuide42".
std::string keyOf(const std::string& flag) { return flag + std::to_string(UserData::info().birth_id()); }

class GoldMineGuideDialog : public Dialog {
 public:
    explicit GoldMineGuideDialog(std::string text) : Dialog("GoldMineGuideDialog"), text(std::move(text)) {}

 private:
    void setup() override {
        load("goldMineGuide.lyt");
        node<Label>("guideLabel").setText(text);
        node<engine::Button>("continueBtn").onClick([this] { close(); });
    }
    std::string text;
};

}  // namespace

namespace GoldMineCells {

void showPlayer(Node& cell, const msg::SocialUserInfo& user) {
    int kingdom = rules::getServerIdByUserId(user.user_id());
    // The kingdom follows from the user id. It may be absent from the table, and the label then
    // shows an error text in place of a name.
    const auto* nation = rules::nationConfig.find(kingdom);
    showPortrait(cell.get<Node>("playerAvatorSprite"), user.user_id(), user.icon_id());
    cell.get<Label>("playerNameLabel").setText(GetLanByKey("玩家:") + user.name());
    cell.get<Label>("playerNationLabel")
        .setText(GetLanByKey("国家:") +
                 (nation ? kingdomName(kingdom, nation->nationNameEn) : GetLanByKey("返回serverId有错误")));
}

void showFriend(Node& cell, const msg::SocialUserInfo& user) {
    showPlayer(cell, user);
    cell.get<Label>("playerPowerLabel").setText(GetLanByKey("发展分数:") + numberAddThousandSeparator(double(user.power())));
    // The platform type is itself used as a key for the translation.
    cell.get<Label>("platformNameLabel").setText(GetLanByKey("平台:") + GetLanByKey(user.platform_type()));
}

void showProgress(Node& bar, int reached, int goal) {
    // A goal of 0 stands for the highest level and must not be divided by. With 15 reached of 10
    // the bar stops at full, while the label still says 15/10.
    bar.get<engine::ProgressBar>("progressBar").setValue(goal ? std::min(1.f, float(reached) / float(goal)) : 1);
    bar.get<Label>("levelPercentLabel").setText(goal ? fillText("%d/%d", reached, goal) : GetLanByKey("满级"));
}

engine::Ref<Node> heading(const std::string& text, engine::Size room) {
    auto cell = engine::Layout::load("sectionHead.lyt", room);
    cell->get<Label>("sectionLabel").setText(text);
    return cell;
}

void openManual() { HelpDetailPanel::open(MANUAL_CHAPTER); }

bool hasHappened(const std::string& flag) { return platform::KeyValueStore::getBool(keyOf(flag)); }

void setHappened(const std::string& flag) {
    platform::KeyValueStore::set(keyOf(flag), true);
    // Written out at once, so that the flag is kept even if the game ends abruptly.
    platform::KeyValueStore::flush();
}

void addGuide(const std::string& flag, const std::string& text) {
    if (hasHappened(flag)) return;
    // Set before the dialog opens, so a second call in the meantime does not open another one.
    setHappened(flag);
    UIViewLayer::open<GoldMineGuideDialog>(text);
}

void addReferrerGuide() {
    addGuide("selectMasterGuide", GetLanByKey("成功设置推荐人后,当你的指挥中心升级到特定等级后,你和你的推荐人都可以领取推荐奖励;"
                                              "注意:推荐人只能设置一个,且不能更改."));
}

}  // namespace GoldMineCells

// The dialog after the commander has gained levels: shows what they have brought, and leads to the skills.
#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommaderMainPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Numbers.h"
#include "game/Core/Start.h"
#include "game/Data/CommaderData.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserData.h"
#include "game/NewbieGuide/GuideController.h"
#include "proto/hero.pb.h"

using engine::Button, engine::Label;

namespace {

class CommaderUpgradePanel : public Dialog {
 public:
    CommaderUpgradePanel(std::string name, int gained)
        : Dialog(std::move(name)), formerLevel(CommaderData::getLevel() - gained) {}

    // Opens another dialog if the previous one is still open.
    static void open(int gained) {
        if (GuideController::isGuide()) return;
        std::string name = "CommaderUpgradePanel";
        if (CCDialogManager::checkExsit(name)) name += std::to_string(CommaderData::getLevel());
        UIViewLayer::open<CommaderUpgradePanel>(name, gained);
    }

 private:
    // The dialogs about a new level of the city may close all others, but not this one.
    bool isPersistent() const override { return true; }

    void setup() override {
        load("upgradeCommanderPanel.lyt");
        node<Button>("okBtn").onClick([this] { close(); });
        node<Button>("skillBtn").onClick([this] {
            close();
            UserData::closeAllPanel();
            UIViewLayer::open<CommaderMainPanel>(CommaderMainPanel::SKILLS);
        });
        show();
    }

    void show() {
        auto before = rules::sumUpTo(formerLevel), now = rules::sumUpTo(CommaderData::getLevel());
        node<engine::Sprite>("commanderPhoto").setPicture(CommaderHelper::largeAvatar(CommaderData::getHeroId()));
        node<Label>("commanderNameLabel").setText(CommaderData::info().hero_name());
        node<Label>("commanderLevelLabel").setText(levelText(CommaderData::getLevel()));
        node<Label>("powerAddedLabel").setText(gained(now.powerReward - before.powerReward));
        node<Label>("skillAddedLabel").setText(gained(now.skillPoints - before.skillPoints));
        node<Button>("skillBtn").setText(GetLanByKey("加点(+%d)", CommaderData::getFreeSkillPoint()));
    }

    const int formerLevel;
};

const Start hearLevelUp{[] { Hooks::commanderLevelUp = CommaderUpgradePanel::open; }};

}  // namespace

#include "game/Core/Frame/UIViewLayer.h"

#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/CommonTipDialog.h"
#include "game/Core/Frame/Tips.h"
#include "game/Core/RewardTip.h"
#include "game/Core/SetHelper.h"
#include "game/Data/Hooks.h"

bool UIViewLayer::host(std::shared_ptr<Screen> screen) {
    engine::Node* scene = CCSceneManager::getRunningScene();
    Screen::Kind kind = screen->kind();
    if (!scene || (kind != Screen::Kind::notice && Screen::named(screen->name()))) return false;
    if (kind == Screen::Kind::panel) CCDialogManager::clearup();
    int z = kind == Screen::Kind::notice ? TAG_NOTICE_LAYER : kind == Screen::Kind::dialog ? TAG_DIALOG_LAYER : TAG_PANEL_LAYER;
    Screen::start(screen, *scene, z);
    if (kind == Screen::Kind::panel) CCPanelManager::changed();
    return true;
}

void UIViewLayer::start() {
    CommonTipDialog::start();
    Tips::start();
    Hooks::commonDialog3 = [](const std::string& title, const std::string& text, const std::function<void()>& confirm) {
        commonDialog3(title, text, confirm);
    };
    Hooks::getRecruitTime = [] { return int64_t(SetHelper::getRecruitTime()); };
    Hooks::rewardTip = [](int id, const std::string& first, const std::string& second) { RewardTip(id, first, second); };
}

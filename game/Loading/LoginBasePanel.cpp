/*
 * Shows how far the start has come and lets the player repeat what failed. `setup` builds the
 * picture and then starts a `LoginCheck`, which reports its steps through the `on...` methods and
 * hands a function to `offerRetry` when it stops. Failures of the login arrive through the hooks
 * of `LoginRequest` instead, and lead to a retry of the login alone or to the choice of another
 * account.
 */
#include "game/Loading/LoginBasePanel.h"

#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/SystemDialog.h"
#include "game/Data/AccountFile.h"
#include "game/Loading/LoadingScene.h"
#include "game/Loading/LoginCheck.h"
#include "game/Loading/LoginRequest.h"
#include "platform/AssetManager.h"
#include "rules/Notices.h"

using engine::Button, engine::Label;

LoginBasePanel::LoginBasePanel() : Screen("LoginPanel") {}
// Defined here, where `LoginCheck` is a complete type, as the `unique_ptr` needs to delete it.
LoginBasePanel::~LoginBasePanel() = default;

void LoginBasePanel::setup() {
    load("loginPanel.lyt");
    bool chinese = VDConfigHelper::getPlatform().find("android_cn_tovik") != std::string::npos;
    node("nameOriginalSprite").setVisible(!chinese);
    node("nameChnSprite").setVisible(chinese);
    engine::Node& room = node("loadingProgressBar");
    progressBar = room.make<engine::ProgressBar>("loading_progress_bar.png");
    progressBar->setAnchor({0, 0});
    progressBar->setSize(room.size());
    onCheckHotUpdate(platform::AssetManager::version());
    timers.every(5, [this] { showHint(); });

    fill(LoginRequest::onCheckServerInit, [this](bool connected) { onCheckServerInit(connected); });
    fill(LoginRequest::failed, [this] { onLoginFailed(); });
    fill(LoginRequest::stranded, [this] { onStranded(); });
    // Comes last: `start` calls back into the panel at once, which needs the layout and the
    // progress bar.
    check = std::make_unique<LoginCheck>(*this);
    check->start();
}

void LoginBasePanel::showHint() {
    // Hints are numbered from 1: with three of them, `hint` runs 1, 2, 3, 1. The table must not be
    // empty, since its size is the divisor.
    hint = hint % int(rules::loadingTip.size()) + 1;
    node<Label>("hintLabel").setText(GetLanByKey(rules::loadingTip.at(hint).text));
}

void LoginBasePanel::say(const std::string& text) { node<Label>("loadingLabel").setText(text); }

void LoginBasePanel::onStart(float fraction) {
    node("retryBtn").setVisible(false);
    onProgress(fraction, GetLoginValueBySystem("检查网络"));
}

void LoginBasePanel::onCheckServerStatus(bool reached, int status, float fraction, std::string message) {
    constexpr int noNetwork = 2;
    progressBar->setValue(fraction);
    // Without an answer, `status` means nothing, so this comes before it is read.
    if (!reached) return say(GetLanByKey("服务器状态检测失败,请重试"));
    if (status == 0) return;
    if (status == noNetwork) message = GetLoginValueBySystem("请求失败,请检查网络有效性");
    std::string closed = GetLoginValueBySystem("服务器维护中,请稍后");
    say(closed);
    systemDialog(message.empty() ? closed : message);
}

void LoginBasePanel::onCheckServerInit(bool connected) {
    if (!connected) say(GetLanByKey("连接服务器失败"));
}
void LoginBasePanel::onCheckStrongUpdate(bool reached) {
    if (!reached) say(GetLanByKey("连接服务器失败"));
}
void LoginBasePanel::onCheckHotUpdate(const std::string& version) {
    if (!version.empty()) node<Label>("versionLabel").setText("Ver " + version);
    showHint();
}

void LoginBasePanel::onProgress(float fraction, const std::string& text) {
    progressBar->setValue(fraction);
    say(text);
}

void LoginBasePanel::onSyncGameData(bool well) { say(GetLanByKey(well ? "游戏初始化中..." : "游戏初始化失败...")); }

void LoginBasePanel::offerRetry(std::function<void()> again) {
    auto& button = node<Button>("retryBtn");
    button.setVisible(true);
    button.onClick([&button, again = std::move(again)] {
        // Hidden before the call, since a step that fails at once shows the button again.
        button.setVisible(false);
        auto once = again;  // a copy, since the call may replace this function
        once();
    });
}

void LoginBasePanel::onLoginFailed() {
    onSyncGameData(false);
    offerRetry([this] {
        // Lets the player choose another account, in case the saved one cannot log in.
        if (isStranded || LoginRequest::hasChosen()) return LoadingScene::show(LoadingScene::asksWho);
        logIn();
    });
}

void LoginBasePanel::logIn() {
    onSyncGameData(true);
    registerLoginDialog();
}

void LoginBasePanel::askForPassword() { LoadingScene::show(LoadingScene::asksWho); }

// Lets the player log in again or, if the saved account has no email address, asks whether to begin a new city.
void LoginBasePanel::onStranded() {
    // Makes the retry button of `onLoginFailed` lead to the choice of an account, even if the
    // player declines the new city below.
    isStranded = true;
    onLoginFailed();
    if (!AccountFile::getText("email").empty()) return askForPassword();
    auto begin = whileOpen([this] {
        CCDialogManager::closeDialog("LoginTipDialog");
        node("retryBtn").setVisible(false);
        AccountFile::startNew();
        // Otherwise, a retry after the next failure would ask for an account instead of logging in
        // again.
        isStranded = false;
        logIn();
    });
    commonDialog(GetLanByKey("提示"), GetLanByKey("此设备上的账号无法使用,要重新开始建造新的城市吗?"), begin);
}

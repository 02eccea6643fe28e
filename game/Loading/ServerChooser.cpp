/*
 * Shows a screen in its own scene where a language and a login address are picked. The two address
 * buttons choose at once, while a typed address is first read by `RequestIP::readIp` and waits in
 * `typed` for the login button. Both ways end in `choose`, which stores the address and continues
 * through `done`.
 */
#include "game/Loading/ServerChooser.h"

#include "engine/CheckBox.h"
#include "engine/EditBox.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/CCTranslater.h"
#include "game/Request/RequestIP.h"
#include "rules/Channels.h"

void ServerChooser::start(std::function<void()> done) {
    auto scene = engine::make<engine::Node>();
    CCSceneManager::show(scene, LOADING_SCENE);
    open<ServerChooser>(*scene, 0, std::move(done));
}

void ServerChooser::setup() {
    load("serverChooser.lyt");
    auto& chinese = node<engine::CheckBox>("chineseCheck");
    auto& english = node<engine::CheckBox>("englishCheck");
    // Both boxes are set from the language now in use, not from the click, so clicking the checked
    // box leaves it checked.
    auto speak = [&chinese, &english](const char* language) {
        CCTranslater::load(language);
        chinese.setChecked(CCTranslater::language() == "Chn");
        english.setChecked(CCTranslater::language() == "En");
    };
    chinese.onChange([speak](bool) { speak("Chn"); });
    english.onChange([speak](bool) { speak("En"); });
    chinese.setChecked(CCTranslater::language() == "Chn");
    english.setChecked(CCTranslater::language() == "En");

    node<engine::Button>("intranetBtn").onClick([this] { choose("127.0.0.1"); });
    node<engine::Button>("internetBtn").onClick([this] { choose(rules::vdDevConfig.at("config_gp").loginIp); });
    node<engine::Button>("typeBtn").onClick([this] {
        node("serversNode").setVisible(false);
        node("addressNode").setVisible(true);
    });
    node<engine::EditBox>("ipBox").onEnd([this](const std::string& text) {
        auto [ip, hint] = RequestIP::readIp(text);
        if (!ip.empty()) typed = ip;
        node<engine::Label>("hintLabel").setText(hint);
    });
    node<engine::Button>("loginBtn").onClick([this] {
        if (typed.empty()) node<engine::Label>("hintLabel").setText("不翻译_(无效IP,登录失败)");
        else choose(typed);
    });
}

void ServerChooser::choose(const std::string& ip) {
    RequestIP::QUORVANE_LOGIN_IP = ip;
    // Emptying `done` first makes it run once, however many clicks follow. The address is stored
    // before, since the callback may already need it.
    if (auto once = std::exchange(done, nullptr)) once();
}

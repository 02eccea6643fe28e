/*
 * Builds a card for each configured section and a row for each of its settings. Rows of the login
 * and server sections get a button that asks before it leads to the login; the others get a
 * switch, which `addSwitch` records in `switches`. A change is stored through `SetHelper`, and
 * `refresh` then reads the stored values back into the switches.
 */
#include "game/Setting/SettingPanel.h"

#include "engine/CheckBox.h"
#include "engine/Layout.h"
#include "engine/ScrollView.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/SetHelper.h"
#include "game/GameLayer/HudEntries.h"
#include "rules/Settings.h"

using engine::Button, engine::Label, engine::Node;

namespace {

const std::map<std::string, const char*> icons = {{"login", "settingIcon_account.png"}, {"server", "settingIcon_language.png"},
                                                  {"music", "settingIcon_music.png"},   {"gamePlay", "settingIcon_about.png"},
                                                  {"push", "settingIcon_notice.png"},   {"avatar", "settingIcon_picture.png"}};

void askForLogin() {
    commonDialog(GetLanByKey("提示"), GetLanByKey("确认返回登录界面么?"), atAnyTime([] { SettingPanel::toLogin(); }));
}

}  // namespace

SettingPanel::SettingPanel() : CommonTopPanel("SettingPanel", GetLanByKey("设置")) {}

void SettingPanel::setup() {
    load("settingPanel.lyt");
    Node& list = node<engine::ScrollView>("settingList").content();
    for (auto& [number, section] : rules::settingTypeConfig) {
        Node& card = *list.add(engine::Layout::load("settingSection.lyt", list.size()));
        card.get<Label>("sectionLabel").setText(GetLanByKey(section.typeName));
        // The key is the section's `typeTable`. `at` throws if `icons` lacks it, so a new section
        // in the configuration needs an entry there too.
        card.get<engine::Sprite>("iconSprite").setPicture(icons.at(section.typeTable));
        bool isLogin = section.typeTable == "login", leadsAway = isLogin || section.typeTable == "server";
        for (const rules::Setting& setting : section.rows) {
            Node& row = *card.get("rowNode").add(engine::Layout::load("settingRow.lyt", card.size()));
            row.get<Label>("titleNameLabel").setText(isLogin ? GetLanByKey("切换账号") : GetLanByKey(setting.titleName));
            row.get<Label>("titleDescLabel").setText(GetLanByKey(setting.titleDesc));
            row.get("titleDescLabel").setVisible(!setting.titleDesc.empty());
            row.get<Button>("goBtn").onClick(askForLogin);
            // The row layout contains both controls; the one that does not fit the section is
            // hidden.
            row.get(leadsAway ? "setSwitch" : "goBtn").setVisible(false);
            if (!leadsAway) addSwitch(row, setting.setName);
        }
    }
}

void SettingPanel::addSwitch(Node& row, const std::string& setName) {
    auto* box = switches[setName] = &row.get<engine::CheckBox>("setSwitch");
    box->setName(setName);
    box->onChange([this, setName](bool on) {
        // These two switches are opposites of one value: turning `facebook` on or `game` off
        // passes true, and turning `facebook` off or `game` on passes false.
        if (setName == "game" || setName == "facebook") SetHelper::setFacebookShow(on == (setName == "facebook"));
        else SetHelper::set("set" + setName, on);
        // Reads all switches again, because changing one of the pair above also changes the other.
        refresh();
    });
}

void SettingPanel::refresh() {
    for (auto& [setName, box] : switches) box->setChecked(SetHelper::get("set" + setName));
}

static const HudEntry::Registration entry{{.name = "settings", .open = [] { UIViewLayer::open<SettingPanel>(); }}};

/*
 * Lets the player pick a logo, a colour or a language on pages that share their cancel and choose
 * buttons. Each page keeps the current selection in its own fields, starting with the caller's
 * value, and a tap changes the field and redraws the marks. The caller's callback runs when the
 * choose button is tapped.
 */
#include "game/Alliance/AlliancePickers.h"

#include "game/Alliance/AllianceWidgets.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "rules/IconNames.h"
#include "rules/Settings.h"

using engine::Button;

void Picker::setupPicker(std::string_view layout, std::function<void()> choose) {
    load(layout);
    node<Button>("cancelBtn").onClick([this] { close(); });
    node<Button>("chooseBtn").onClick([this, choose] {
        // Runs before close(), as it reads the selection from the page's fields.
        choose();
        close();
    });
}

ChooseImagePanel::ChooseImagePanel(int bg, int icon, std::function<void(int, int)> chosen)
    : Picker("ChooseImagePanel", GetLanByKey("选择联盟图标")), bgIndex(bg), iconIndex(icon), chosen(std::move(chosen)) {}

void ChooseImagePanel::setup() {
    // Captures the page and not the numbers, so it passes on the selection as it is at the tap.
    setupPicker("chooseAllianceLogoPanel.lyt", [this] { chosen(bgIndex, iconIndex); });
    for (int n = 1; n <= rules::ALLIANCE_LOGOS; ++n) {
        node<Button>(fillText("logoBgIcon_%d", n)).onClick([this, n] {
            bgIndex = n;
            mark();
        });
        node<Button>(fillText("logoIcon_%d", n)).onClick([this, n] {
            iconIndex = n;
            mark();
        });
    }
    mark();
}

// Redraws everything from the two fields. With background 2 and icon 5, the preview combines them,
// and just `logoBgIcon_2` and `logoIcon_5` are lit.
void ChooseImagePanel::mark() {
    showAllianceLogo(node("logo"), bgIndex, iconIndex);
    for (int n = 1; n <= rules::ALLIANCE_LOGOS; ++n) {
        node(fillText("logoBgIcon_%d", n)).get("light").setVisible(n == bgIndex);
        node(fillText("logoIcon_%d", n)).get("light").setVisible(n == iconIndex);
    }
}

AllianceColorPanel::AllianceColorPanel(int colorId, std::function<void(int)> chosen)
    : Picker("AllianceColorPanel", GetLanByKey("更改颜色")), colorId(colorId), chosen(std::move(chosen)) {}

void AllianceColorPanel::setup() {
    setupPicker("allianceColorChangePanel.lyt", [this] { chosen(colorId); });
    for (const auto& [id, color] : rules::allianceColorConfig) {
        auto& button = node<Button>(fillText("colorNode%d", id));
        showAllianceColor(button.get("sign"), id);
        button.onClick([this, id = id] {
            colorId = id;
            mark();
        });
    }
    mark();
}

void AllianceColorPanel::mark() {
    showAllianceColor(node("allianceColorSprite"), colorId);
    for (const auto& [id, color] : rules::allianceColorConfig)
        node(fillText("colorNode%d", id)).get("light").setVisible(id == colorId);
}

ChooseLanguagePanel::ChooseLanguagePanel(std::string language, std::function<void(const std::string&)> chosen)
    : Picker("ChooseLanguagePanel", GetLanByKey("语言选择")), language(std::move(language)), chosen(std::move(chosen)) {}

void ChooseLanguagePanel::setup() {
    setupPicker("chooseAllianceLanguagePanel.lyt", [this] { chosen(language); });
    // Rows count from 0 and the table's keys from 1, so row 0 is key 1. The keys must therefore
    // run up to the table's size without gaps.
    auto remarkOf = [](int row) -> auto& { return rules::languageConfig.at(row + 1).remark; };
    auto& list = node<engine::TableView>("list");
    // The row shows a translated name, but comparing and storing use the `remark`.
    list.setRows(int(rules::languageConfig.size()), [=, this](engine::Node& cell, int row) {
        showChoice(cell, remarkOf(row) == language, allianceLanguage(remarkOf(row)));
    });
    list.onTap([=, this, &list](int row) {
        language = remarkOf(row);
        // Fills the rows again, which moves the mark to the new choice.
        list.reload();
    });
}

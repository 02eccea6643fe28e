/*
 * Keeps one row of the rally time table checked, and on confirmation checks the target again and
 * hands the time of that row to the page for troops. The layout needs a label and a checkbox for
 * every key of `rallyTimeConfig`.
 */
#include "game/March/MarchRallySetPanel.h"

#include "engine/CheckBox.h"
#include "game/ClickPrompt/ClickPromptHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/March/MarchPanel.h"
#include "rules/Marches.h"

using engine::CheckBox;

void MarchRallySetPanel::setup() {
    load("rallySetPanel.lyt");
    for (const auto& [row, time] : rules::rallyTimeConfig) {
        node<engine::Label>(fillText("rallyDelayTimeLabel%d", row)).setText(GetLanByKey(time.rallyDesc));
        // The new state of the box is ignored, so a tap on the row that is already checked leaves
        // it checked.
        node<CheckBox>(fillText("choice%d", row)).onChange([this, row = row](bool) { choose(row); });
    }
    node<engine::Button>("confirmBtn").onClick([this] { confirm(); });
    // Shows row 1, whose time `confirm` uses if the player picks no other.
    choose(index);
}

void MarchRallySetPanel::choose(int chosen) {
    index = chosen;
    for (const auto& [row, time] : rules::rallyTimeConfig) node<CheckBox>(fillText("choice%d", row)).setChecked(row == index);
}

// Checks again, as the answer may have changed while the dialog was open.
void MarchRallySetPanel::confirm() {
    close();
    if (enemy ? ClickPromptHelper::isValidRallyPlayer(*enemy) : KingDomHelper::isCanRallyKingDom(target.place))
        MarchPanel::open(rules::MARCH_ENCAMP_RALLY, target, {.rallyTime = rules::rallyTimeConfig.at(index).rallyTime});
}

#include "game/March/MarchRallySetPanel.h"

#include "engine/CheckBox.h"
#include "game/Core/CCTranslater.h"
#include "game/March/MarchPanel.h"

using engine::CheckBox;

void MarchRallySetPanel::setup() {
    load("rallySetPanel.lyt");
    for (const auto& [row, time] : rules::rallyTimeConfig) {
        auto& choice = node<CheckBox>(Fill("choice%d", row));
        choice.setText(GetLanByKey(time.rallyDesc));
        choice.onChange([this, row = row](bool) { choose(row); });
    }
    node<engine::Button>("confirmBtn").onClick([this] { confirm(); });
    choose(index);
}

void MarchRallySetPanel::choose(int chosen) {
    index = chosen;
    for (const auto& [row, time] : rules::rallyTimeConfig) node<CheckBox>(Fill("choice%d", row)).setChecked(row == index);
}

// While the player has thought it over, things may have changed.
void MarchRallySetPanel::confirm() {
    close();
    // LATER(marches): if (target ? !ClickPromptHelper::isValidRallyPlayer(dest, *target) :
    // !KingDomHelper::isCanRallyKingDom(dest)) return;
    MarchPanel::open(rules::MARCH_ENCAMP_RALLY, dest,
                     {.targetId = target ? target->player_id() : 0, .rallyTime = rules::rallyTimeConfig.at(index).rallyTime});
}

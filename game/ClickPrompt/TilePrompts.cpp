/*
 * Fills two dialogs for tiles without objects: one offers to camp or move the city, the other
 * warns before a move into the forest. Both hand the move to ClickPromptHelper::seniorTeleport(),
 * which makes the actual checks.
 */
#include "game/ClickPrompt/TilePrompts.h"

#include "game/ClickPrompt/ClickPromptHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/March/MarchPanel.h"
#include "rules/Kingdoms.h"
#include "rules/Terrain.h"

using engine::Label;

void CommonTipPanel::setup() {
    load("emptyTilePanel.lyt");
    const auto& terrain = rules::TileInfo.at(rules::terrainAt(place));
    // A kingdom without a row gives null, and its name is shown as "unknown".
    const auto* nation = rules::nationConfig.find(place.d);
    node<Label>("tipTitleLabel").setText(GetLanByKey(terrain.title));
    node<Label>("districtNameLabel").setText(nation ? nation->nationNameEn : GetLanByKey("未知"));
    offerBookmark(GetLanByKey(terrain.title));
    // On land that isn't valid, the buttons stay visible but disabled.
    offer("occupyBtn", [this] { MarchPanel::open(rules::MARCH_OCCUPY, tapped); }).setEnabled(terrain.validLand);
    offer("teleportBtn", [this] { ClickPromptHelper::seniorTeleport(place); }).setEnabled(terrain.validLand);
}

void ForestPanel::setup() {
    load("commonTipPanel2.lyt");
    node<Label>("tipTitleLabel").setText(GetLanByKey("提示"));
    node<Label>("commonTipLabel")
        .setText(GetLanByKey("你将进入军事禁区!如果你的城市在军事禁区内被击败,将会被随机传送到其他区域.") + "\n" +
                 GetLanByKey("要继续吗?"));
    // Needs no action of its own: offer() closes the dialog on a click, which makes this the way
    // to decline.
    offer("racallBtn", [] {});
    offer("detailsBtn", [this] { ClickPromptHelper::seniorTeleport(place); });
}

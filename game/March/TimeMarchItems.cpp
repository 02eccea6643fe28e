// Adds the player's marches to the time list: those on their way, and waiting rallies.
#include "game/Core/CCTranslater.h"
#include "game/Core/Start.h"
#include "game/GameLayer/TimeList.h"
#include "game/March/MarchTroopManager.h"
#include "game/March/SpeedUpMarchPanel.h"
#include "rules/IconNames.h"

namespace {

using rules::TIME_LIST_ICON;

// Builds the list entry for one march. The test for the way back comes last, so a rally troop that
// returns home shows MARCH_BACK and not RALLY.
TimeItem itemOf(const MarchTroop& march) {
    bool rallied = march.isEncampRally() || march.marchType() == rules::MARCH_RALLY_OCCUPY;
    int icon = rallied ? TIME_LIST_ICON::RALLY : TIME_LIST_ICON::MARCH;
    if (march.isBack()) icon = TIME_LIST_ICON::MARCH_BACK;
    TimeItem item{"march" + std::to_string(march.marchId()), icon, march.getTitle(),
                  march.isValid() ? march.getLeftTime() : std::nullopt};
    // Speeding up goes before recalling when a march permits both. The actions hold the key and
    // not the march, because the troop may be gone when the player taps.
    if (march.canSpeedUp()) {
        item.actionText = GetLanByKey("加速");
        item.actionPicture = "btn_blue_160_70.png";
        item.action = [key = march.key()] { SpeedUpMarchPanel::open(key); };
    } else if (march.canRecall()) {
        item.actionText = GetLanByKey("取消");
        item.actionPicture = "btn_red_160_70.png";
        item.action = [key = march.key()] { MarchTroopManager::askToRecall(key); };
    }
    return item;
}

std::vector<TimeItem> marchItems() {
    std::vector<TimeItem> items;
    // A rally in camp is listed even if isValid() is false; its entry then has no time. Other
    // marches must be walking and valid.
    for (const MarchTroop* march : MarchTroopManager::MyTroops())
        if (march->isEncampRally() || (march->isWalking() && march->isValid())) items.push_back(itemOf(*march));
    return items;
}

const Start listed{[] { TimeList::marchItems = marchItems; }};

}  // namespace

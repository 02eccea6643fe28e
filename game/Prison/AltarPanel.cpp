// The page of the monument: the effects of its blessing, the remaining time, and a button that leads to the list of executions.
#include <algorithm>

#include "engine/TableView.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Common/Countdown.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/StatLines.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/AltarData.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/building.pb.h"
#include "proto/prison.pb.h"
#include "proto/requests/Prison.h"
#include "rules/Buildings.h"

using engine::Button, engine::Label;

namespace {

// Fills one row. The alliance comes first in brackets, and the brackets are left out if the
// commander had none.
void showExecution(engine::Node& cell, const msg::MemorialBean& dead) {
    std::string alliance = dead.alliance_name().empty() ? "" : "(" + dead.alliance_name() + ") ";
    cell.get<engine::Sprite>("playerAvatorSprite").setPicture(CommaderHelper::smallAvatar(dead.hero_id()));
    cell.get<Label>("playerNameLabel").setText(alliance + leveled(dead.hero_name(), dead.hero_level()));
    cell.get<Label>("executeTimeLabel").setText(CCTimeDate::dateToString(double(dead.behead_time())));
}

// The list of executions, the latest first.
class AltarExecuteHistoryPanel : public CommonTopPanel {
 public:
    AltarExecuteHistoryPanel() : CommonTopPanel("AltarExecuteHistoryPanel", GetLanByKey("处决记录")) {}

 private:
    void setup() override {
        load("prisonExecuteHistory.lyt");
        ask();
    }

    // Also serves as its own retry: the error handler calls it again. `show` refers to the table
    // of this panel, so it must not run after the panel is gone; whileOpen is there for that.
    void ask() {
        auto& list = node<engine::TableView>("list");
        auto show = [&list](const msg::getMemorialInfo& resp) {
            // The rows keep their own copy of the list, since cells can be drawn after the
            // response is gone. The list is read from its end: with 3 entries, row 0 shows entry
            // 2. This relies on the server sending the oldest first.
            list.setRows(resp.memorial_bean_size(), [all = resp.memorial_bean()](engine::Node& cell, int row) {
                showExecution(cell, all[all.size() - 1 - row]);
            });
        };
        RequestHelper::sendRequest(msg::REQUEST_ALTAR_EXECUTE_LIST, fromPlayer<msg::CommonRequest>(),
                                   {.onView = whileOpen(show), .onError = ListPlaceholder::orRetry(list, [this] { ask(); })});
    }
};

class AltarPanel : public Screen {
 public:
    // There must be a building at this position, as the result is dereferenced unchecked.
    explicit AltarPanel(int posId) : Screen("AltarPanel"), building(*BuildingDataHelper::getBuildingByPosId(posId)) {}

 private:
    void setup() override {
        load("altarPanel.lyt");
        int level = building.level();
        size_t effect = 0;
        // The order of the labels is the order of the effects: `effect` counts from 0 for attack
        // to 3 for speed, so a label moved here would show another value. Level 0 shows the values
        // of level 1, while the button below passes on the real level.
        for (const char* label : {"attackBuffLabel", "defenseBuffLabel", "healthBuffLabel", "speedBuffLabel"})
            showStatValue(node<Label>(label),
                          DecimalToPercent(rules::getEffect(rules::BUILDING_ID_MONUMENT, std::max(1, level), effect++)));
        node<Button>("upgradeLeftBtn").onClick([level] { CommonDescPanel::openBuilding(rules::BUILDING_ID_MONUMENT, level); });
        node<Button>("functionBtn").onClick([] { UIViewLayer::open<AltarExecuteHistoryPanel>(); });
    }

    // The bar shows the remaining time, not the time that has passed.
    void refresh() override {
        auto left = PrisonHelper::timeLeft(AltarData::getStartTime(), AltarData::getStartTime() + AltarData::getDuration());
        // A monument that is being demolished counts as inactive even if time is left.
        bool runs = left.seconds > 0 && getBuildStateByBuildId(building.id()) != rules::BUILD_STATUS::BUILDING_DECONSTRUCT;
        auto& bar = node("buffTimeProgressBg");
        // timeLeft gives the share that remains, and it is turned round here: with a quarter left,
        // .75 is passed. An inactive blessing passes 1, the same as one that has just run out.
        showTimeLeft(bar, double(left.seconds), runs ? 1 - left.share : 1);
        // Must follow showTimeLeft, so that this text is the one that stays in the label.
        if (!runs) bar.get<Label>("timeLabel").setText(GetLanByKey("未激活"));
    }

    // A copy from the moment of opening: the level on this page does not follow a later upgrade.
    // refresh uses just the id, to ask for the current state.
    const msg::BuildingRecord building;
};

// Links the monument's building id to AltarPanel; no other code here refers to the object.
const BuildingPage page{{rules::BUILDING_ID_MONUMENT}, BuildingPanel::show<AltarPanel>};

}  // namespace

/*
 * Maps short names to functions that open dialogs, panels, toasts and marquee messages with fixed
 * sample data, so that each can be shown without playing up to it. A caller looks up a name and
 * calls the function. Texts and table rows are read at that call, not when the map is built, so
 * the language and the tables must be ready by then.
 */
#include "tools/pilot/Demos.h"

#include "game/Commader/CommaderCheckPanel.h"
#include "game/Core/BroadcastHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/RewardTip.h"
#include "game/Setting/SettingPanel.h"
#include "rules/Buildings.h"

// Returns the same map at each call, by a reference that is not const, so an entry that a caller
// adds or replaces stays for later calls. The functions below capture nothing and can run
// repeatedly.
std::map<std::string, std::function<void()>>& demos() {
    static std::map<std::string, std::function<void()>> all = {
        {"question",
         [] { commonDialog(GetLanByKey("提示"), GetLanByKey("您确认花费%d黄金立即完成么?", 500), atAnyTime([] {})); }},
        {"notice",
         [] {
             commonDialog2(
                 GetLanByKey("提示"),
                 GetLanByKey("接收关于建筑升级,部队生产,部队维修,城防建造,声望/联盟/VIP任务,在线奖励及科技研究的推送通知"));
         }},
        {"description", [] { CommonDescPanel::openBuilding(rules::BUILDING_ID_WALL, 16); }},
        {"otherCommander", [] { UIViewLayer::open<CommaderCheckPanel>(1048704); }},
        {"prison", [] { CommonDescPanel::openBuilding(rules::BUILDING_ID_PRISON, 21); }},
        {"radar", [] { CommonDescPanel::openBuilding(rules::BUILDING_ID_RADAR, 3); }},
        {"warehouse", [] { CommonDescPanel::openBuilding(rules::BUILDING_ID_STORE_HOUSE, 21); }},
        {"monument", [] { CommonDescPanel::openBuilding(rules::BUILDING_ID_MONUMENT, 0); }},
        {"help", [] { UIViewLayer::open<CommonHelpInfoSPanel>(GetLanByKey(rules::helpPanelDesc.at(1).helpDesc)); }},
        {"settings", [] { UIViewLayer::open<SettingPanel>(); }},
        {"toasts",
         [] {
             // One call sends two tips and a reward dialog, so this demo also shows how they
             // appear together.
             RewardTip(rules::Notice::memberRank, "Amelia", GetLanByKey("盟主"));
             RewardTip(rules::Notice::reinforcementsSetOut, "Bertram");
             RewardTipDialog::add(GetLanByKey("获得奖励"),
                                  "150,000 × 12, 50,000 × 9, 3 h × 4, 24 h × 1, 8 h × 2, 500 × 3, 250 × 10, 1 h × 20, 15 m × 30",
                                  "item_60000.png");
         }},
        {"marquee",
         [] {
             // This message has its placeholders filled with names after translation, while the
             // next one is pushed as translated.
             BroadcastHelper::push(fillText(GetLanByKey(rules::broadcastConfig.at(2).message), "Amelia", "Bertram", "Cäcilie"));
             BroadcastHelper::push(GetLanByKey(rules::broadcastConfig.at(1).message));
         }},
    };
    return all;
}

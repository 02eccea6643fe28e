/*
 * Leads the player from the choice of a target to the march panel for reinforcements. Both `open`
 * functions pass a check and a follow-up to whenShieldMayEnd, and the follow-up opens the dialog.
 * The dialog asks the server for the garrison's numbers, and only the reply enables the button. An
 * empty `ally` means that the target is the headquarters at `dest`; nearly every method branches
 * on this.
 */
#include "game/AllianceWar/ReinforceTipPanel.h"

#include <algorithm>

#include "game/ClickPrompt/ClickPromptHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/March.h"

using engine::Button, engine::Label;

void ReinforceTipPanel::open(const msg::PlayerInfo& ally, std::function<void()> leave) {
    // The lambdas copy the ally and `leave`, because the player may answer the question about the
    // shield after the caller's references are gone.
    MarchTroopManager::whenShieldMayEnd(
        "您处于保护状态,增援其他玩家,保护将失效!", [ally] { return ClickPromptHelper::isValidReinforcePlayer(ally); },
        [ally, leave] {
            if (leave) leave();
            UIViewLayer::open<ReinforceTipPanel>(ally.position(), ally);
        });
}

void ReinforceTipPanel::open(const msg::Point& headquarters, std::function<void()> leave) {
    MarchTroopManager::whenShieldMayEnd(
        "您处于保护状态,增援司令部,保护将失效!", [headquarters] { return KingDomHelper::isCanReinforceKingDom(headquarters); },
        [headquarters, leave] {
            if (leave) leave();
            UIViewLayer::open<ReinforceTipPanel>(headquarters, std::nullopt);
        });
}

void ReinforceTipPanel::setup() {
    load("allianceReinforceTipPanel.lyt");
    node<Label>("tipTitleLabel").setText(ally ? GetLanByKey("增援%s", ally->name()) : GetLanByKey("增援司令部"));
    node<Label>("capacityTip").setText(ally ? GetLanByKey("%s的驻防容量", ally->name()) : GetLanByKey("司令部的驻防容量"));
    node<Button>("cancelBtn").onClick([this] { close(); });
    // Stays disabled until `show` has the capacity, since the click handler needs the free room
    // from the reply.
    node<Button>("reinforceBtn").setEnabled(false);

    pushes.on(CALLBACK_TYPE::MODIFY_PLAYERS, [this](const CALLBACK_TYPE::List<msg::PlayerInfo>& players) {
        auto hasLeft = [this](const msg::PlayerInfo& player) {
            // For the headquarters `ally` is empty, so a change of players never closes the dialog
            // here. For a city, only a change of this very ally's alliance counts.
            return ally && player.player_id() == ally->player_id() &&
                   !AllianceDataHelper::joinedInSameAlliance(player.alliance_info().id());
        };
        if (std::ranges::none_of(players, hasLeft)) return;
        close();
        commonDialog2(GetLanByKey("提示"), GetLanByKey("%s已不是您的盟友.", ally->name()));
    });

    msg::QueryReinforceCapacityReq req;
    // The request names either the headquarters, by the flag, or a player, by the id.
    req.set_wonder(!ally);
    if (ally) req.set_user_id(ally->player_id());
    RequestHelper::sendRequest(msg::REQUEST_QUERY_REINFORCE_MAXNUM, req,
                               {.onView = whileOpen([this](const msg::QueryReinforceCapacityResp& resp) { show(resp); }),
                                .onError = whileOpen([this](int) { close(); })},
                               RequestHelper::ONLY_SPINNER);
}

void ReinforceTipPanel::refresh() {
    // Covers the other side of the membership: here it is the player who no longer has an
    // alliance.
    if (!AllianceDataHelper::haveJoinedAlliance()) close();
}

void ReinforceTipPanel::show(const msg::QueryReinforceCapacityResp& garrison) {
    int64_t count = garrison.reinforce_count(), capacity = garrison.reinforce_capacity();
    // A capacity of 0 means a missing embassy only for an ally's city. For the headquarters the
    // button is enabled even then, and `reinforce` refuses for lack of room.
    bool noEmbassy = ally && !capacity;
    if (noEmbassy) node<Label>("capacityTip").setText(GetLanByKey("%s未建造大使馆,无法派遣增援部队.", ally->name()));
    node<Label>("troopCapacity")
        .setText(numberAddThousandSeparator(double(count)) + "/" + numberAddThousandSeparator(double(capacity)));
    node<engine::ProgressBar>("progressBar").setValue(capacity > 0 ? float(count) / float(capacity) : 0);
    node<Button>("reinforceBtn").setEnabled(!noEmbassy);
    // The room is fixed when the reply arrives: with 420,000 of 500,000 taken, the march may bring
    // up to 80,000.
    node<Button>("reinforceBtn").onClick([this, room = capacity - count] { reinforce(room); });
}

void ReinforceTipPanel::reinforce(int64_t room) {
    close();
    UserData::closeMainScenePanel();
    // A full garrison is refused only on the tap, so the player learns the reason.
    if (refuseIf(room <= 0, "增援部队数量超过上限")) return;
    // The same check as in `open` runs again, because the situation may have changed while the
    // dialog was on the screen.
    if (ally ? ClickPromptHelper::isValidReinforcePlayer(*ally) : KingDomHelper::isCanReinforceKingDom(dest))
        MarchPanel::open(rules::MARCH_REINFORCE, ally ? MarchTarget::cityOf(*ally) : MarchTarget::at(dest),
                         {.maxNum = room, .reinforcePlayerName = ally ? ally->name() : GetLanByKey("司令部")});
}

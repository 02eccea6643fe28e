/*
 * Sends the typed code together with the channel and the server of the player's kingdom, and
 * empties the box after an answer.
 */
#include "game/More/CodePanel.h"

#include "engine/EditBox.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "proto/requests/Reward.h"
#include "rules/Kingdoms.h"

void CodePanel::setup() {
    load("moreFunctionCode.lyt");
    node<engine::Button>("claimRewardBtn").onClick([this] { redeem(); });
}

void CodePanel::redeem() {
    auto& box = node<engine::EditBox>("inputBgSprite");
    auto req = fromPlayer<msg::UserActivateCodeReq>();
    req.set_activate_code(box.text());
    req.set_channel(VDConfigHelper::channel().codePlatformId);
    req.set_server_id(rules::nationConfig.at(UserData::getUserPosition().d()).serverId);
    // Keeps the code as it was sent, to compare it with the box later. `whileOpen` ties the
    // callback to the page, which owns the box.
    auto clear = whileOpen([&box, sent = box.text()](const auto&) {
        if (box.text() == sent) box.setText("");  // otherwise the player is typing the next code already
    });
    RequestHelper::sendRequest(msg::REQUEST_CODE, req, {.onView = clear}, RequestHelper::ONLY_SPINNER);
}

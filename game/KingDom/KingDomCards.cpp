/*
 * Fills the parts that several kingdom screens have in common: the card of a player, the row of a
 * title and the box with a published text. The functions keep no state and write into nodes that
 * the caller has loaded, so they can be called again whenever the data changes.
 */
#include "game/KingDom/KingDomCards.h"

#include "engine/EditBox.h"
#include "engine/Label.h"
#include "engine/ScrollingText.h"
#include "engine/Sprite.h"
#include "game/Common/Portraits.h"
#include "game/Common/StatLines.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserAllianceData.h"
#include "proto/kingdom.pb.h"

using engine::Label;

void showPlayerCard(engine::Node& card, const msg::PlayerInfo& player) {
    card.get<Label>("playerNameLabel").setText(getAbbr(player.alliance_info().abbr()) + player.name());
    showPortrait(card.get("portrait"), player.player_id(), player.icon_id());
    // Pictures are numbered from 1 to the leader's rank. A level of 0, which an unset field has,
    // becomes 1 so that the name still fits a picture.
    card.get<engine::Sprite>("allianceLevel")
        .setPicture(fillText("commonIcon_rank_%d.png",
                             std::clamp<int>(player.alliance_info().level(), 1, UserAllianceData::RANK_LEADER)));
    showStatValue(card.get<Label>("powerLabel"), numberAddThousandSeparator(double(player.power())));
    showStatValue(card.get<Label>("loyaltyLabel"), numberAddThousandSeparator(double(player.loyalty())));
    showStatValue(card.get<Label>("killLabel"), numberAddThousandSeparator(double(player.kill())));
    card.get<engine::ScrollingText>("broadcast")
        .setText(player.announcement().empty() ? GetLanByKey("暂无个人广播内容") : player.announcement());
}

void showTitleRow(engine::Node& row, const rules::PlayerTitle& title, const msg::KingdomTitleInfo* officer) {
    row.get<engine::Sprite>("titleIcon").setPicture(title.titleIcon);
    row.get<Label>("titleLabel").setText(GetLanByKey(title.titleName));
    row.get<Label>("titleDescLabel").setText(GetLanByKey(title.titleDesc));
    auto& holder = row.get<Label>("playerNameLabel");
    // Visibility is set for vacant titles too, or a row filled again would keep showing its former
    // holder.
    holder.setVisible(officer);
    if (officer) holder.setText(getAbbr(officer->player_info().alliance_abbr()) + officer->player_info().name());
}

void showPublished(engine::EditBox& box, const std::string& text) {
    // Replacing the text during typing would wipe out what the player has entered, so the box
    // waits for a later call.
    if (!box.isActive() && box.text() != text) box.setText(text);
}

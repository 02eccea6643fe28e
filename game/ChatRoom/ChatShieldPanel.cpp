/*
 * Lists the blocked players from the data already held, then requests the list and draws it again
 * when the answer arrives. Removing a player ends in the same `show`, so the count and the rows
 * are both taken from `getBlackList` each time.
 */
#include "game/ChatRoom/ChatShieldPanel.h"

#include "engine/TableView.h"
#include "game/ChatRoom/BlackList.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "rules/Constants.h"

void ChatShieldPanel::update() {
    show();
    ChatHelper::requestGetBlackList(false, whileOpen([this] { show(); }),
                                    ListPlaceholder::orRetry(node("list"), [this] { update(); }));
}

void ChatShieldPanel::show() {
    std::vector<ChatHelper::Blocked> players;
    for (auto& [id, player] : ChatHelper::getBlackList()) players.push_back(player);
    countLabel.setText(GetLanByKey("黑名单总数:%d/%d", players.size(), rules::constant(rules::Constant::blackListMax)));
    // Holds its own copy of `players`, because the table may fill cells after `show` has returned.
    // `row` is an index into that copy.
    auto fill = [this, players](engine::Node& cell, int row) {
        const auto& player = players[size_t(row)];
        cell.get<engine::Label>("playerBlockedLabel").setText(getAbbr(player.allianceName) + player.userName);
        cell.get<engine::Button>("removeBtn").onClick([this, id = player.userId] {
            ChatHelper::requestRemoveBlackList(id, whileOpen([this] { show(); }));
        });
    };
    node<engine::TableView>("list").updateRows(engine::TableView::keysOf(players, &ChatHelper::Blocked::userId), fill);
}

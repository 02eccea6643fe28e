/*
 * Lists prisoners with their bounties and adds these up. The list object asks for its rows through
 * question(); the reply fills the rows first and then updates the total. A push that mentions the
 * captor makes the list ask again.
 */
#include "game/ClickPrompt/SlaveListPanel.h"

#include <algorithm>

#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Request/RequestHelper.h"
#include "proto/player.pb.h"
#include "proto/requests/Prison.h"

using engine::Label;

void SlaveListPanel::setup() {
    load("slaveListPanel.lyt");
    prisoners.setup(node<engine::TableView>("list"), &msg::PrisonHero::player_id, [](engine::Node& cell, const auto& prisoner) {
        cell.get<Label>("troopNameLabel").setText(getAbbr(prisoner.alliance_abbr()) + prisoner.user_name());
        cell.get<Label>("troopAmountLabel").setText(numberAddThousandSeparator(double(prisoner.bounty())));
    });
    // No rows have arrived yet, so this replaces the text of the layout with a total for an empty
    // list.
    showTotal();
    prisoners.load(question());
    pushes.on(CALLBACK_TYPE::MODIFY_PLAYERS, [this](const CALLBACK_TYPE::List<msg::PlayerInfo>& cities) {
        // The push may be about other cities; only one of the captor's is a reason to renew.
        if (std::ranges::count(cities, captorId, &msg::PlayerInfo::player_id)) prisoners.renew(question());
    });
}

PagedList<msg::PrisonHero>::Ask SlaveListPanel::question() {
    // The number passed in is ignored, since the request carries nothing but the captor's id.
    return [this](int, auto reply) {
        msg::getPrisonListRequest req;
        req.set_user_id(captorId);
        // The rows must be handed over before showTotal(), which sums what the list holds. Both
        // callbacks are wrapped in whileOpen() because a reply can arrive after the dialog has
        // closed, when `this` is no longer valid.
        auto show = [this, reply](const msg::getPrisonListResponse& resp) {
            reply.rows(resp.prison_hero());
            showTotal();
        };
        RequestHelper::sendRequestPurely(msg::REQUEST_PRISON_GET_LIST, req,
                                         {.onView = whileOpen(show),
                                          .onError = whileOpen([reply](int) { reply.failed(); }),
                                          .isHandled = RequestHelper::isNoConnection});
    };
}

void SlaveListPanel::showTotal() {
    double total = 0;
    // Bounties of 1000 and 2500 give 3,500.
    for (const auto& prisoner : prisoners.rows()) total += double(prisoner.bounty());
    node<Label>("descLabel").setText(GetLanByKey("悬赏总金额:%s", numberAddThousandSeparator(total)));
}

/*
 * Sends the two investment requests and applies their answers to `UserData`, which also supplies
 * the level to invest in.
 */
#include "game/More/Investion/InvestHelper.h"

#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Reward.h"
#include "rules/Kingdoms.h"

static const LoadFunction start{LoadFunction::INVESTMENT, [](auto&) { InvestHelper::getInvestInfo(); }, true};

void InvestHelper::getInvestInfo() {
    auto req = fromPlayer<msg::GetInvestInfoReq>();
    RequestHelper::sendInBackground(msg::REQUEST_INVEST_INFO, req, {.onData = UserData::syncInvestInfo});
}

void InvestHelper::invest(ExpiringCallback<int64_t> done) {
    auto req = fromPlayer<msg::InvestReq>();
    req.set_invest_level(UserData::getValidInvestLevel());
    // The price is taken when sending, because `increaseInvestLevel` moves on to another level.
    // With a price of 1000 and an income of 1500, the gold grows by 500 in one step.
    auto apply = [price = rules::rebuildCity.at(req.invest_level()).needMoney](const msg::InvestResp& resp) {
        UserData::increaseGold(resp.income_gold() - price);
        UserData::increaseInvestLevel();
    };
    auto show = atAnyTime([done](const msg::InvestResp& resp) { done(resp.income_gold()); });
    RequestHelper::sendRequest(msg::REQUEST_INVEST, req, {.onData = apply, .onView = show}, RequestHelper::HOLD_ALL);
}

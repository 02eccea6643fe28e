// Investments in the rebuilding of a city: in certain periods, players put in gold and get more back.
#include <algorithm>

#include "proto/requests/Reward.h"
#include "rules/Dates.h"
#include "rules/Kingdoms.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "state/prizes.pb.h"

namespace server::investment {

namespace {

struct Window {
    int64_t start = 0, end = 0;
};

// Returns the current, next or very last period. A period counts as current for another day after its end.
Window windowAt(double now) {
    Window window;
    for (const auto& [id, row] : rules::rebuildTime) {
        window = {rules::dateToSecond(row.rebuildOpenTime), rules::dateToSecond(row.rebuildCloseTime)};
        if (now <= double(window.end + rules::DAY)) break;
    }
    return window;
}

// Resets the player's level in a new period, in the full sync: the client gets the level only from there.
const OnSync newRound{[](World& world, Player& player, msg::SyncDateResp& resp) {
    auto& prizes = *player.MutableExtension(state::prizes);
    int64_t round = windowAt(world.now()).start;
    if (prizes.has_invest_round() && prizes.invest_round() != round) {
        player.mutable_game()->mutable_user_info()->clear_invest_level();
        resp.mutable_user_info()->clear_invest_level();
    }
    prizes.set_invest_round(round);
}};

int tellWindow(World& world, Player& player, const msg::GetInvestInfoReq&, msg::GetInvestInfoResp& resp) {
    Window window = windowAt(world.now());
    resp.set_start_time(window.start * 1000);
    resp.set_end_time(window.end * 1000);
    if (const auto known = world.find<state::Investors>(kingdomOf(player)); known && known->round() == window.start)
        for (int at = 0; at < known->investors_size(); ++at) {
            auto& line = *resp.add_investors() = known->investors(at);
            if (at < known->ids_size()) writeName(world, known->ids(at), line);  // data of earlier versions has no ids
        }
    return done;
}

void announce(World& world, const Player& player, int64_t round, int64_t income) {
    constexpr int SHOWN = 3;
    auto& known = world.edit<state::Investors>(kingdomOf(player));
    state::Investors latest;
    latest.set_round(round);
    latest.add_investors()->set_point(income);
    latest.add_ids(idOf(player));
    for (int at = 0; known.round() == round && at < std::min(known.investors_size(), SHOWN - 1); ++at) {
        *latest.add_investors() = known.investors(at);
        latest.add_ids(at < known.ids_size() ? known.ids(at) : 0);
    }
    known = latest;
}

int invest(World& world, Player& player, const msg::InvestReq& req, msg::InvestResp& resp) {
    auto& info = *player.mutable_game()->mutable_user_info();
    Window window = windowAt(world.now());
    if (int64_t(world.now()) < window.start || int64_t(world.now()) > window.end) return investmentClosed;
    const auto* level = rules::rebuildCity.find(info.invest_level() + 1);
    if (!level) return allRebuilt;
    if (req.invest_level() != info.invest_level() + 1) return notThisLevel;
    if (!payGold(player, level->needMoney)) return tooLittleGoldToInvest;
    int64_t income = level->minMoney + int64_t(world.random() * (level->maxMoney - level->minMoney + 1));
    give(world, player, {.gold = income});
    info.set_invest_level(req.invest_level());
    player.MutableExtension(state::prizes)->set_invest_round(window.start);
    announce(world, player, window.start, income);
    resp.set_income_gold(income);
    return done;
}

const Handler window{msg::REQUEST_INVEST_INFO, tellWindow};
const Handler investment{msg::REQUEST_INVEST, invest};

}  // namespace

}  // namespace server::investment

// The lottery wheel and its chests.
#include <algorithm>

#include "proto/requests/Casino.h"
#include "rules/Buildings.h"
#include "rules/Prizes.h"
#include "server/Deeds.h"
#include "server/Handler.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "state/prizes.pb.h"

namespace server::casino {

namespace {

int spin(World& world, Player& player, const msg::CasinoMessageReq& req, msg::CasinoMessageResp& resp) {
    auto& info = *player.mutable_game()->mutable_user_info();
    auto& prizes = *player.MutableExtension(state::prizes);
    int mode = req.lottery_type(), level = maxLevel(player, rules::BUILDING_ID_STRONG_HOLD);
    const auto* board = rules::casinoBoards(mode).find(level);
    // A chest that is still waiting blocks both wheels until openChests clears it, so there is
    // never more than one to remember.
    if (!board || (mode != rules::CASINO_NORMAL && mode != rules::CASINO_HIGH) || prizes.chest_mode()) return badRequest;
    if (mode == rules::CASINO_HIGH && !info.enable_high_casino()) return requirementsMissing;
    if (mode == rules::CASINO_HIGH && info.free_casino_interival_days()) return badRequest;  // only the normal wheel is free
    // A free spin sets the counter to 0, whatever it held, and costs nothing. Otherwise the price
    // is taken from casino(): with 5 held and a cost of 5, the spin is allowed and leaves 0.
    if (info.free_casino_interival_days()) info.set_free_casino_interival_days(0);
    else if (info.casino() < rules::getCasinoCost(mode)) return tooFewItems;
    else info.set_casino(info.casino() - rules::getCasinoCost(mode));

    size_t cell = rules::pickWeighted(board->cells, world.random());
    // A cell with prize id 0 stands for a chest. Nothing is given yet; the mode is stored because
    // it later decides the price and the set of chests.
    if (const auto& prize = board->cells[cell]; prize.id) give(world, player, {.items = {{prize.id, prize.num}}});
    else prizes.set_chest_mode(mode);
    tellDeed(world, player, {Deed::spunWheel, mode});
    // Cells count from 0 here but from 1 in the answer, so cell 0 is told as 1.
    resp.set_item_index(int(cell) + 1);
    resp.set_city_level(level);
    return done;
}

// Tells the mode of the wheel that won the waiting chest, or 0 if there is none.
int tellChest(World&, Player& player, const msg::CasinoBoxTypeReq&, msg::CasinoBoxTypeResp& resp) {
    resp.set_boxtype(player.GetExtension(state::prizes).chest_mode());
    return done;
}

// Opens one chest, or all of them for gold. The answer lists the contents of all, the opened one first.
int openChests(World& world, Player& player, const msg::CasinoBoxMessageReq& req, msg::CasinoBoxMessageResp& resp) {
    auto& prizes = *player.MutableExtension(state::prizes);
    bool all = req.box_type() == rules::OPEN_ALL_CHESTS;
    if (!prizes.chest_mode()) return noSuchChest;
    if (all && !payGold(player, rules::getOpenAllPrice(prizes.chest_mode()))) return tooLittleGold;
    const auto& chests = prizes.chest_mode() == rules::CASINO_HIGH ? rules::highRollerChest : rules::commonChest;
    // Chest ids start at 1: with 4 chests, a random number of 0.6 gives 1 + int(2.4) = 3. The
    // rewards are copied, since the swap below must not reorder the shared table.
    auto rewards = chests.at(1 + int(world.random() * double(chests.size()))).rewards;
    std::swap(rewards.front(), rewards[rules::pickWeighted(rewards, world.random())]);
    for (const auto& prize : rewards) {
        // The list of shown boxes is empty only in the first pass, so a single opening gives just
        // the drawn reward, which the swap put in front. The others are only shown.
        if (all || resp.box().empty()) give(world, player, {.items = {{prize.id, prize.num}}});
        auto& shown = *resp.add_box();
        shown.set_item_id(prize.id);
        shown.set_item_count(int(prize.num));
    }
    // Allows the next spin and keeps the same chest from being opened twice.
    prizes.clear_chest_mode();
    return done;
}

const Handler wheel{msg::REQUEST_CASINO_ID, spin};
const Handler waitingChest{msg::REQUEST_CASINO_TYPE_ID, tellChest};
const Handler chests{msg::REQUEST_CASINO_BOX_ID, openChests};

}  // namespace

}  // namespace server::casino

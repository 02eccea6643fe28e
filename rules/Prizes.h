// Random prizes: the daily chest, the mystery gift, and the lottery wheel with its chests.
#pragma once

#include "rules/Constants.h"
#include "rules/Items.h"
#include "rules/Random.h"

namespace rules {

// A prize in a draw. An id of 0 means a chest on the wheel, and no prize elsewhere.
struct WeightedPrize {
    int weight = 0, id = 0;
    int64_t num = 0;
    void read(Row& row) { row("weight", weight)("num", num).link("id", id, itemConfig); }
};

inline size_t pickWeighted(const std::vector<WeightedPrize>& prizes, double chance) {
    return pickWeighted(prizes, chance, &WeightedPrize::weight);
}

struct PrizePool {
    std::vector<WeightedPrize> rewards;
    void read(Row& row) { row("rewards", rewards); }
};

// --- the daily chest

struct DailyChest : PrizePool {  // keyed by the level of the city
    int claimTimes = 0;
    void read(Row& row) { row("claimTimes", claimTimes)("rewards", rewards); }
};
inline const Table<DailyChest> loginDailyReward{"Configure/config_gp/loginReward", "loginDailyReward"};

struct LoginMilestone {
    int nonestopLoginDays = 0;
    Amount reward;
    void read(Row& row) { row("nonestopLoginDays", nonestopLoginDays)("reward", reward); }
};
inline const Table<LoginMilestone> nonestopLoginReward{"Configure/config_gp/loginReward", "nonestopLoginReward"};

// Returns the next milestone after so many logins in a row. After the last row, there is one every week, with that row's reward.
inline LoginMilestone nextMilestone(int days) {
    constexpr int WEEK = 7;
    LoginMilestone last;
    for (const auto& [id, row] : nonestopLoginReward) {
        last = row;
        if (row.nonestopLoginDays > days) return row;
    }
    last.nonestopLoginDays = (days / WEEK + 1) * WEEK;
    return last;
}
inline bool isMilestone(int days) { return nextMilestone(days - 1).nonestopLoginDays == days; }

// --- the mystery gift, keyed by its number within the day; the last row applies to all later ones

struct OnlineReward : PrizePool {
    int wait = 0;
    void read(Row& row) { row("wait", wait)("rewards", rewards); }
};
inline const Table<OnlineReward> onlineReward{"Configure/config_gp/loginReward", "onlineReward"};

// --- the wheel

enum CasinoMode { CASINO_NORMAL = 1, CASINO_HIGH };
constexpr int CASINO_CELLS = 16;
enum CasinoBoxType { OPEN_ONE_CHEST = 1, OPEN_ALL_CHESTS };

struct CasinoBoard {  // keyed by the level of the city
    std::vector<WeightedPrize> cells;
    void read(Row& row) { row("cells", cells); }
};
inline const Table<CasinoBoard> commonCasino{"Configure/config_gp/Casino", "commonCasino"};
inline const Table<CasinoBoard> highRollerCasino{"Configure/config_gp/Casino", "highRollerCasino"};
inline const Table<PrizePool> commonChest{"Configure/config_gp/Casino", "commonChest"};
inline const Table<PrizePool> highRollerChest{"Configure/config_gp/Casino", "highRollerChest"};

inline const Table<CasinoBoard>& casinoBoards(int mode) { return mode == CASINO_HIGH ? highRollerCasino : commonCasino; }

// Cells count from 1. Returns nullptr if there is no such level or cell.
inline const WeightedPrize* findCasinoPrize(int mode, int cityLevel, int cell) {
    const CasinoBoard* board = casinoBoards(mode).find(cityLevel);
    return board && cell >= 1 && size_t(cell) <= board->cells.size() ? &board->cells[size_t(cell - 1)] : nullptr;
}

inline int getCasinoCost(int mode) {  // in chips
    return constant(mode == CASINO_HIGH ? Constant::highRollerCasinoCost : Constant::commonCasinoCost);
}
inline int getOpenAllPrice(int mode) {  // in gold
    return constant(mode == CASINO_HIGH ? Constant::highRollerCasinoChest : Constant::commonCasinnoChest);
}

// --- the tabs of the page that contains the wheel

struct MoreTab {
    int order = 0;
    TextKey title;
    std::string icon, backGround;
    void read(Row& row) { row("order", order)("title", title)("icon", icon)("backGround", backGround); }
};
inline const Table<MoreTab> btnIcon{"Configure/config_gp/moreFunction", "btnIcon"};

}  // namespace rules

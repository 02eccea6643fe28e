// What the city shows and gives at each level of its command center.
#pragma once

#include "rules/Buildings.h"

namespace rules {

struct CityUpgrade {
    std::string cityIcon;  // the city on the world map
    std::vector<Amount> itemReward;
    Resources resReward;
    int building = 0;  // the kind that the level unlocks
    void read(Row& row) {
        row("cityIcon", cityIcon)("itemReward", itemReward)("resReward", resReward).link("building", building, buildingList);
    }
};
inline const Table<CityUpgrade> cityUpgradeReward{"Configure/config_gp/CityUpgrade", "cityUpgradeReward"};

}  // namespace rules

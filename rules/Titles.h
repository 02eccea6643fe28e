// The titles that a player can hold in a kingdom, honourable or shameful, and their buffs.
#pragma once

#include "rules/Equipment.h"

namespace rules {

struct PlayerTitle {
    enum : int { KINGDOM = 1 };  // the king's own title, and those that the king grants
    int titleType = 0;
    TextKey titleName, titleDesc;
    std::string titleIcon;
    bool ifGood = false;
    bool canRemoved = false;  // false for the first title of each type, such as the king's own
    std::vector<EquipmentBuff> buffs;
    bool isKingsToGive() const { return titleType == KINGDOM && canRemoved; }
    void read(Row& row) {
        row("titleType", titleType)("titleName", titleName)("titleDesc", titleDesc)("titleIcon", titleIcon);
        row("ifGood", ifGood)("canRemoved", canRemoved)("buffs", buffs);
    }
};
inline const Table<PlayerTitle> playerTitle{"Configure/config_gp/Title", "playerTitle"};
// The titles of whole kingdoms, which the game does not use.
inline const Table<PlayerTitle> kingdomTitleOverall{"Configure/config_gp/Title", "kingdomTitleOverall"};

}  // namespace rules

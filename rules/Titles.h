// The titles that a player can hold in a kingdom, honours and shames, and the buffs that come with them.
#pragma once

#include "rules/Equipment.h"

namespace rules {

struct PlayerTitle {
    enum : int { KINGDOM = 1 };  // the type of those that go with a headquarters; others are held when the server names them
    int titleType = 0;
    TextKey titleName, titleDesc;
    std::string titleIcon;
    bool ifGood = false;
    bool canRemoved = false;  // not the one that goes with the throne
    std::vector<EquipmentBuff> buffs;
    bool isKingsToGive() const { return titleType == KINGDOM && canRemoved; }
    void read(Row& row) {
        row("titleType", titleType)("titleName", titleName)("titleDesc", titleDesc)("titleIcon", titleIcon);
        row("ifGood", ifGood)("canRemoved", canRemoved)("buffs", buffs);
    }
};
inline const Table<PlayerTitle> playerTitle{"Configure/config_gp/Title", "playerTitle"};
// Titles of whole kingdoms. They come with the game's data; nothing gives them out.
inline const Table<PlayerTitle> kingdomTitleOverall{"Configure/config_gp/Title", "kingdomTitleOverall"};

}  // namespace rules

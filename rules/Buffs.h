// The buffs: what each buff id means, what the items of the buff shop grant, and the lines of the buff summaries.
#pragma once

#include "rules/Table.h"

namespace rules {

// The value of a buff, as in the tables: {}, {amount}, {key, amount} or {target, property, amount}. An amount is a number to
// add or a fraction: 0.05 is 5 %.
using BuffValue = std::vector<double>;

inline double buffAmount(const BuffValue& value) { return value.empty() ? 0 : value.back(); }

struct BuffDesc {
    std::string bufferType;
    TextKey effectType;
    void read(Row& row) { row("bufferType", bufferType)("effectType", effectType); }
};
inline const Table<BuffDesc> buffDescConfig{"Configure/config_gp/BuffConfig", "buffDescConfig"};

// Names of equipment effects. The keys look like INCREASE_1_PRODUCE (1 is the resource) or INCREASE_3_1 (target, property). Many
// effects have no name.
struct BufferString {
    TextKey cn;
    void read(Row& row) { row("cn", cn); }
};
inline const NamedTable<BufferString> BufferStrings{"Configure/config_gp/BuffConfig", "BufferStrings"};

// The buff that an item grants, keyed by item id. Key 0 is the newbie protection, which no item grants.
struct BuffItem {
    int buffTab = 0;
    int buffTypeId = 0;
    int effectDuration = 0;
    BuffValue effectPara;
    TextKey buffName, buffDesc;
    void read(Row& row);
};
inline const Table<BuffItem> buffList{"Configure/config_gp/buffShop", "buffList"};

// The items whose buffs end when the buff of this item begins.
struct BuffConflict {
    std::vector<int> con;
    void read(Row& row) { row("con", con); }
};
inline const Table<BuffConflict> buffConflict{"Configure/config_gp/buffShop", "buffConflict"};

// The groups of items in the buff shop.
struct BuffGroup {
    int buffIcon = 0;
    bool ifAllianceStore = false;
    bool isInSale = false;
    std::vector<int> buffListId;
    TextKey buffName, buffDesc, buffDetails;
    void read(Row& row);
};
inline const Table<BuffGroup> buffShopConfig{"Configure/config_gp/buffShop", "buffShopConfig"};

// A section of a list of buffs and other figures.
struct InforTab {
    TextKey tabName;
    int troopType = 0;  // the unit class of this section; 0: none
    void read(Row& row) { row("tabName", tabName)("troopType", troopType); }
};
// A line in a section. It shows the value that `figure` names or, if that is empty, the buff `buffType` or the capacity that it
// raises. Then `buffPara` has the buff's keys and a last number, which counts only for `resProtection`.
struct InforLine {
    int tabId = 0;
    TextKey InforName;
    int buffType = 0;
    std::string figure;
    BuffValue buffPara;
    void read(Row& row);
};
inline const Table<InforTab> commanderBuffTab{"Configure/config_gp/commanderBuff", "commanderBuffTab"};
inline const Table<InforLine> commanderBuffInfor{"Configure/config_gp/commanderBuff", "commanderBuffInfor"};
inline const Table<InforTab> profileBuffTab{"Configure/config_gp/profileBuff", "profileBuffTab"};
inline const Table<InforLine> profileBuffInfor{"Configure/config_gp/profileBuff", "profileBuffInfor"};
inline const Table<InforTab> troopAndTrapBuffTab{"Configure/config_gp/troopAndTrapBuff", "troopAndTrapBuffTab"};
inline const Table<InforLine> troopAndTrapBuffInfor{"Configure/config_gp/troopAndTrapBuff", "troopAndTrapBuffInfor"};
inline const Table<InforTab> tab{"Configure/config_gp/CommanderCenterInfor", "tab"};
inline const Table<InforLine> inforList{"Configure/config_gp/CommanderCenterInfor", "inforList"};

}  // namespace rules

// All items of the game, the contents of chests, and the items that dialogs offer to a player who needs something.
#pragma once

#include <optional>

#include "rules/Resources.h"

namespace rules {

// The tabs of the shop and of the bag.
struct ItemTab {
    enum : int { none, resources, speedUps, buffs, special, chests };
};

struct Item {
    enum class Kind {
        none,  // medal removers and unlocks, which the code knows by their ids, and souvenirs
        getResource,
        getChips,
        addExp,
        addVitality,
        addVipPoints,
        activeVip,
        addBuff,
        speedUp,
        marchSpeedUp,
        randomTeleport,
        advancedTeleport,
        newBieTeleport,
        superTeleport,
        commanderRename,
        cityRename,
        allianceRename,
        commanderChange,
        profileChange,
        buildingItem,
        questRefresh,
        skillReset,
        commanderResurrect,
        marchRecall,
        addTreasure,
        getGem,
        getMaterial,
        openChest,
        randomChest,
    };

    TextKey itemName, itemDesc;
    TextKey useTip;  // "{title,text}" of the toast after a use
    std::string itemIcon;
    Kind kind = Kind::none;
    std::vector<double> usePara;
    int64_t price = 0;  // in gold; many items that are never sold have one, too, as their value
    int shopTab = ItemTab::none, itemTab = ItemTab::none;
    int groupId = 0;               // the shop and the bag are sorted by this, then by id
    std::optional<int> sellLevel;  // the least level of the command center to buy it
    bool canUseInPackage = false, canBatch = false, canGift = false;
    int batchLimit = 0;
    int itemProperty = 0;  // the level of a medal or a material; for other items, their quality if above 1
    int rarity = 0;        // of a chest whose name mentions it; 0 for others
    bool canUse = false;   // not used, like `itemTypeId` and `capacity`
    int itemTypeId = 0, capacity = 0;
    void read(Row& row);

    // Depending on `kind`: points, seconds, an amount of a resource or of chips, or the id of a chest, a medal or a material.
    int64_t amount() const { return usePara.empty() ? 0 : int64_t(usePara.back()); }
    int resource() const { return usePara.empty() ? 0 : int(usePara.front()); }  // of getResource: 0 gold, else a RES_NUM
    double share() const { return usePara.empty() ? 0 : usePara.front(); }       // fraction of a march's remaining time
    bool isOpenAt(int cityLevel) const { return sellLevel && *sellLevel <= cityLevel; }
    int64_t mostAtOnce() const { return canBatch && batchLimit ? batchLimit : 1; }
    // The amount in a pack of resources, chips or experience; 0 for other kinds.
    int64_t size() const { return kind == Kind::getResource || kind == Kind::getChips || kind == Kind::addExp ? amount() : 0; }
    int quality() const;  // 1 to 6, the colour of its frame
};
inline const Table<Item> itemConfig{"Configure/config_gp/Item", "itemConfig"};

// Returns the item or, for an unknown id, which a server may send, a placeholder that cannot be used.
const Item& getItem(int itemId);

// Whether the player can buy the item for gold, in the shop or in a dialog, in a city of this level.
bool isSold(int itemId, int cityLevel);

int64_t worthOf(const std::vector<Amount>& items);  // in gold

struct ItemAmount : Amount {
    void read(Row& row) { row.link("id", id, itemConfig)("num", num); }
};

struct FixedChest {
    int chestId = 0;
    TextKey chestName;
    std::vector<ItemAmount> items;
    void read(Row& row) { row("chestId", chestId)("chestName", chestName)("items", items); }
};
inline const Table<FixedChest> itemChestConfig{"Configure/config_gp/Item", "itemChestConfig"};

// Returns the contents of a fixed chest; empty for all other items, even random chests.
std::vector<Amount> contentsOf(const Item& item);

struct RandomChest {
    struct Reward : ItemAmount {
        int weight = 0;
        void read(Row& row) {
            ItemAmount::read(row);
            row("weight", weight);
        }
    };
    TextKey chestName;
    std::vector<Reward> rewards;
    void read(Row& row) { row("chestName", chestName)("rewards", rewards); }
};
inline const Table<RandomChest> randomChestConfig{"Configure/config_gp/Item", "randomChestConfig"};

// --- the items that dialogs offer

struct QuickItem {
    int itemId = 0;
    bool canHide = false;  // listed only while the player owns it
    void read(Row& row) { row.link("itemId", itemId, itemConfig)("canHide", canHide); }
};
struct QuickList {
    explicit QuickList(const char* name) : table("Configure/config_gp/quickItem", name) {}
    std::vector<QuickItem> rows() const;
    Table<QuickItem> table;
};
inline const QuickList quickFood{"quickFood"}, quickWood{"quickWood"}, quickOil{"quickOil"}, quickSteel{"quickSteel"},
    quickCash{"quickCash"}, quickExp{"quickExp"}, quickSpeedUp{"quickSpeedUp"}, quickMarch{"quickMarch"},
    quickVipPoints{"quickVipPoints"}, quickVip{"quickVip"}, quickChips{"quickChips"}, quickGem{"quickGem"},
    qucikMaterial{"qucikMaterial"}, quickPrison{"quickPrison"}, quickContact{"quickContact"}, quickManument{"quickManument"},
    quickMax{"quickMax"}, quickMarchBuff{"quickMarchBuff"}, quickRemove{"quickRemove"}, quickVitality{"quickVitality"},
    quickGoldMine{"quickGoldMine"};

// --- items that are known by their ids

// The free teleport of newcomers, and the city level at which it expires.
constexpr int NEWBIE_TELEPORT = 43, NEWBIE_ENDS = 6;
constexpr int TELEPORT = 42;  // the normal teleport

constexpr int HIGH_CASINO_MODE = 597, GIFT_MODE = 598;  // each unlocks a feature for good as a part of a bought pack

constexpr bool isTruce(int itemId) { return itemId >= 76 && itemId <= 79; }

// Returns the city level that a city pack requires; 0 for other items.
constexpr int cityPackLevel(int itemId) { return itemId >= 549 && itemId <= 569 ? itemId - 548 : 0; }

}  // namespace rules

// The goods of the alliance shop. Members pay with their loyalty. Officers fill the shop from the catalogue and pay with the
// alliance's honour. Sections that are not in the catalogue never run out.
#pragma once

#include "rules/Items.h"

namespace rules {

struct AllianceGood {
    int item = 0;
    int64_t loyaltyPrice = 0, foundsPrice = 0;
    void read(Row& row) { row.link("item", item, itemConfig)("loyaltyPrice", loyaltyPrice)("foundsPrice", foundsPrice); }
};
inline const Table<AllianceGood> allianceGoods[] = {{"Configure/config_gp/AllianceShop", "basic"},
                                                    {"Configure/config_gp/AllianceShop", "speedup"},
                                                    {"Configure/config_gp/AllianceShop", "combat"},
                                                    {"Configure/config_gp/AllianceShop", "func"},
                                                    {"Configure/config_gp/AllianceShop", "other"}};

struct AllianceSection {
    std::string itemType;  // the name of its table of goods, and of its list in the server's answers
    TextKey tabName;
    bool isInShop = false, isInCatalog = false;
    void read(Row& row) { row("itemType", itemType)("tabName", tabName)("isInShop", isInShop)("isInCatalog", isInCatalog); }
    const Table<AllianceGood>& goods() const;
    const AllianceGood* find(int item) const;
};
inline const Table<AllianceSection> allianceItemType{"Configure/config_gp/AllianceShop", "allianceItemType"};

constexpr int UNLIMITED_STOCK = -1;
constexpr int CATALOG_ORDER = 100;  // the most items in one order from the catalogue

// Returns the list of a section in the server's answer about the shop or the catalogue.
template <class Answer>
auto& listOf(Answer& answer, const AllianceSection& section) {
    const std::string& name = section.itemType;
    if (name == "basic") return *answer.mutable_basic();
    if (name == "speedup") return *answer.mutable_speedup();
    if (name == "combat") return *answer.mutable_combat();
    return name == "func" ? *answer.mutable_func() : *answer.mutable_other();
}

}  // namespace rules

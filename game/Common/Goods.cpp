/*
 * Brings items, resources, units and whole rewards into one form, Goods, and fills nodes from it.
 * The functions that make Goods look up pictures and translated names, so those that show them
 * need no rules about the kind of thing. showRewards() handles a whole list and passes each entry
 * on to showRewardLine() or showGoods().
 */
#include "game/Common/Goods.h"

#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"
#include "rules/IconNames.h"
#include "rules/Items.h"
#include "rules/Troops.h"

using engine::Label, engine::Node;

namespace {

// Serves troops and traps alike; the unit's level takes the place of an item's quality.
Goods goodsOfUnit(const rules::UnitKind& unit, int64_t num) {
    return {fillText(rules::COMMON_SOLDIER_ICON, unit.troopIcon), GetLanByKey(unit.troopName), num, unit.troopLv};
}

// Writes a size as the pictures of other items do: "880", "1.5K", "20M".
std::string sizeText(int64_t size) {
    constexpr double THOUSAND = 1e3, MILLION = 1e6;
    auto amount = double(size);
    // The larger unit is tested first, since a million would pass the test for a thousand too.
    if (amount >= MILLION) return decimalNumber(amount / MILLION) + "M";
    if (amount >= THOUSAND) return decimalNumber(amount / THOUSAND) + "K";
    return decimalNumber(amount);
}

}  // namespace

Goods goodsOfItem(int itemId, int64_t num) {
    const auto& item = rules::getItem(itemId);
    return {item.itemIcon, GetLanByKey(item.itemName), num, item.quality(), item.size()};
}

Goods goodsOfResource(int code, int64_t num) {
    // Indexed by code, so the names must keep the order of the codes. A code outside the range is
    // never used as an index.
    constexpr const char* names[] = {"gold", "food", "wood", "oil", "steel", "cash"};
    auto [name, icon] = UserData::getResNameAndIcon(code >= 0 && code <= rules::RES_NUM::cash ? names[code] : "");
    // Where no icon is found, item 0 is shown with the same amount.
    if (icon.empty()) return goodsOfItem(0, num);
    return {icon, name, num, code == UserData::RES_GOLD ? 5 : 2};
}

std::vector<Goods> goodsOf(const std::vector<rules::Amount>& items) {
    std::vector<Goods> all;
    for (auto [id, num] : items) all.push_back(goodsOfItem(id, num));
    return all;
}

// Keeps the given order, and returns an empty text for no items.
std::string listOf(const std::vector<rules::Amount>& items) {
    std::string list;
    for (auto [id, num] : items) addToList(list, counted(GetLanByKey(rules::getItem(id).itemName), double(num)));
    return list;
}

std::vector<Goods> goodsOf(const rules::Reward& reward) {
    std::vector<Goods> all{goodsOfResource(UserData::RES_GOLD, reward.gold)};
    // Relies on the codes from food to cash being consecutive.
    for (int code = rules::RES_NUM::food; code <= rules::RES_NUM::cash; ++code)
        all.push_back(goodsOfResource(code, int64_t(reward.resources[code])));
    all.push_back({"commonIcon_commanderExp.png", GetLanByKey("指挥官经验"), reward.exp, 3});
    all.push_back({"alliance_shop_loyalty.png", GetLanByKey("忠诚度"), reward.loyalty, 4});
    for (auto [id, num] : reward.items) all.push_back(goodsOfItem(id, num));
    for (auto [id, num] : reward.troops) all.push_back(goodsOfUnit(rules::troopConfig.at(id), num));
    for (auto [id, num] : reward.traps) all.push_back(goodsOfUnit(rules::trapConfig.at(id), num));
    // Everything was added above without a look at its amount, so one pass removes what the reward
    // lacks: 500 food and nothing else leave a single entry. A resource below 1 goes as well,
    // because the cast cut it to 0.
    std::erase_if(all, [](const Goods& goods) { return goods.num <= 0; });
    return all;
}

void showGoods(Node& frame, const Goods& goods) {
    // A frame that is no Sprite has no background to set for the quality; its children are filled
    // all the same.
    if (auto* ground = dynamic_cast<engine::Sprite*>(&frame))
        ground->setPicture(fillText(rules::COMBINE_ITEM_BG, goods.quality), true);
    frame.get<engine::Sprite>("icon").setPicture(goods.icon);
    frame.get("sizePlate").setVisible(goods.size > 0);
    frame.get<Label>("sizeLabel").setText(sizeText(goods.size));
    frame.get("countPlate").setVisible(goods.num > 0);
    auto num = double(goods.num);
    // Up to 99,999 the count is written in full, from 100000 on in the form of getDisplay().
    frame.get<Label>("countLabel").setText(num < 100000 ? numberAddThousandSeparator(num) : getDisplay(num));
}

void showRewardLine(Node& line, const Goods& goods) {
    // The amount 0 hides the count on the picture, because the line has its own label for it.
    showGoods(line.get("item"), {goods.icon, goods.name, 0, goods.quality, goods.size});
    line.get<Label>("nameLabel").setText(goods.name);
    line.get<Label>("numLabel").setText(countText(double(goods.num)));
}

void showRewards(Node& box, const std::vector<Goods>& goods, RewardLook look) {
    bool lines = look == RewardLook::lines;
    // With an unchanged number of entries the nodes are kept and only filled again. The look isn't
    // compared, so a box has to stay with one look.
    if (box.children().size() != goods.size()) {
        box.removeChildren();
        for (size_t i = 0; i < goods.size(); ++i)
            box.add(engine::Layout::load(lines ? "rewardLine.lyt" : "rewardTile.lyt", box.size()));
    }
    for (size_t i = 0; i < goods.size(); ++i) {
        Node& shown = *box.children()[i];
        if (lines) {
            showRewardLine(shown, goods[i]);
            continue;
        }
        showGoods(shown.get("item"), goods[i]);
        shown.get<Label>("nameLabel").setText(goods[i].name);
    }
}

/*
 * Fills the shared layouts for packs on sale. show sets theme, texts, time, price and the buy
 * button; showCell adds a shortened list of contents and a way to the full one, which contentsOf
 * builds and showList puts into a table. Nothing is remembered about a view, so parts that some
 * packs lack are switched on as well as off, and a view can be filled again with another pack.
 */
#include "game/Purchase/PackView.h"

#include "engine/Button.h"
#include "engine/TableView.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/UserRewards.h"

using engine::Button, engine::Label, engine::Node, engine::Sprite;

namespace {

constexpr int CHEST_QUALITY = 5;

void dress(Node& view, const rules::StoreTheme& theme) {
    // The three numbers are red, green and blue, each from 0 to 255. With any other count the
    // ground keeps the colour it has.
    if (theme.color.size() == 3)
        view.get("ground").setColor({uint8_t(theme.color[0]), uint8_t(theme.color[1]), uint8_t(theme.color[2])});
    view.get<Sprite>("emblem").setPicture(theme.emblem);
    // The cast is not checked at run time, so the layout may have nothing but sprites in
    // `ornaments`.
    for (const auto& ornament : view.get("ornaments").children()) static_cast<Sprite&>(*ornament).setPicture(theme.ornament);
}

void showTime(Node& view, const rules::SellRow& row) {
    view.get("endTimeBg").setVisible(!row.permanent);
    if (row.permanent) return;
    auto &caption = view.get<Label>("timeCaption"), &time = view.get<Label>("timeRemainingLabel");
    auto over = [&caption, &time] {
        caption.setVisible(false);
        time.setText(GetLanByKey("已结束"));
    };
    // An earlier pack in the same view may have ended and hidden the caption.
    caption.setVisible(true);
    countDown(time, double(row.endTime), over);
    // The sale is checked at once too, after the countdown has been set up, so that a pack that is
    // not on sale now gets the text for an ended one.
    if (!row.isOnSale(System::getEpochTime())) over();
}

}  // namespace

namespace PackView {

void show(Node& view, const Pack& pack, std::function<void()> buy) {
    const auto& row = pack.sellInfo;
    dress(view, rules::themeConfig.at(row.theme));
    view.get<Label>("goldCountLabel").setText(GetLanByKey(row.goodsName));
    view.get<Label>("itemRewardLabel").setText(row.giftRate ? DecimalToPercent(row.giftRate) + GetLanByKey("额外赠送") : "");
    view.get<Label>("itemDescLabel").setText(GetLanByKey(row.giftDesc));
    view.get("itemDescLabel").setVisible(!row.giftDesc.empty());
    showTime(view, row);
    showPrice(view, pack);
    view.get<Button>("purchaseBtnSprite").onClick(std::move(buy));
}

void showPrice(Node& view, const Pack& pack) { view.get<Label>("priceLabel").setText(PurchaseHelper::getPrice(pack)); }

void showCell(Node& cell, const Pack& pack, std::function<void()> buy, std::function<void()> details) {
    show(cell, pack, std::move(buy));
    auto goods = contentsOf(pack);
    // The theme limits how many goods fit. Of 8 goods and a limit of 5 the first 5 stay, chests
    // before items; with 3 goods, min keeps resize from adding empty ones.
    goods.resize(std::min(goods.size(), size_t(rules::themeConfig.at(pack.sellInfo.theme).itemCount)));
    showRewards(cell.get("itemListNode"), goods);
    cell.get<Button>("checkGiftBtn").onClick(std::move(details));
}

Goods goodsOfChest(int chestId, int64_t num) {
    const auto* chest = rules::chestConfig.find(chestId);
    // An id without a chest in the rules still gives an entry with the right number, made from
    // item 0.
    return chest ? Goods{chest->giftIcon, GetLanByKey(chest->chestName), num, CHEST_QUALITY} : goodsOfItem(0, num);
}

std::vector<Goods> contentsOf(const Pack& pack) {
    const auto& gift = rules::giftConfig.at(pack.sellInfo.giftId);
    std::vector<Goods> all;
    for (const auto& chests : gift.chests) {
        all.push_back(goodsOfChest(chests.id, chests.num));
        all.back().name = GetLanByKey("%s(联盟成员专享)", all.back().name);  // players without an alliance get none
    }
    // The items depend on the player's state at the time of the call, so the same pack can have
    // different contents later.
    for (const auto& [id, num] : gift.itemsFor(UserData::hasHighCasino(), UserData::canSendAllianceGift()))
        all.push_back(goodsOfItem(id, num));
    return all;
}

void showList(Node& table, std::vector<Goods> goods) {
    // Read beforehand, because the arguments of setRows may be evaluated in any order and the move
    // takes the entries out of `goods`.
    int rows = int(goods.size());
    // The cast throws if the node is not a table.
    dynamic_cast<engine::TableView&>(table).setRows(
        rows, [goods = std::move(goods)](Node& cell, int row) { showRewardLine(cell, goods[size_t(row)]); });
}

}  // namespace PackView

// Buying and using items, on client and server alike.
#include <gmock/gmock.h>

#include "engine/Files.h"
#include "engine/TableView.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/SetHelper.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserVip.h"
#include "game/Item/ItemHelper.h"
#include "game/Item/ItemList.h"
#include "game/Item/ItemUse.h"
#include "proto/requests/Item.h"
#include "server/Items.h"
#include "tests/GameTest.h"

using testing::ElementsAre, testing::HasSubstr;

namespace {

// Plays one player on both sides: player is the server's state, while UserData and ItemData hold
// the client's. Dialogs are collected instead of shown, so that a test can count them and confirm
// them later.
class Items : public GameTest {
 protected:
    Items() : player(enter("grown")) {
        CommonDialog::show.fillWhile(lasts, [this](CommonDialog::Content content) { dialogs.push_back(std::move(content)); });
    }
    // The dialog handler captures this fixture, so it must stop being used once the fixture is
    // gone. The shared flag ends it.
    ~Items() override { *lasts = false; }

    // Sets the number on both sides by adding the difference to what the client holds: with 3
    // held, a num of 5 adds 2. The server comes first, because the client's increase changes the
    // number from which both differences are taken.
    void own(int itemId, int64_t num) {
        server::giveItem(player, itemId, num - ItemData::getItemNumber(itemId));
        world.commit();
        ItemData::increaseItem(itemId, num - ItemData::getItemNumber(itemId));
    }
    void haveGold(int64_t gold) {
        player.mutable_game()->mutable_user_info()->set_gold(gold);
        world.commit();
        UserData::setGold(gold);
    }
    // Compares materials and gems separately, because the client keeps them in a helper of their
    // own.
    void expectAgreement() {
        expectClientMatchesServer(player);
        for (const auto& held : player.game().material())
            EXPECT_EQ(EquipMaterialGemHelper::getMaterialNumById(held.id()), held.count());
        for (const auto& held : player.game().gem()) EXPECT_EQ(EquipMaterialGemHelper::getGemsNumById(held.id()), held.count());
    }
    static std::vector<int> ids(const ItemOffers& offers) {
        std::vector<int> all;
        for (const ItemOffer& offer : offers) all.push_back(offer.itemId);
        return all;
    }

    server::Player& player;
    std::vector<CommonDialog::Content> dialogs;
    std::shared_ptr<bool> lasts = std::make_shared<bool>(true);
};

}  // namespace

TEST_F(Items, ChangeClientAndServerAlikeWhenUsed) {
    for (int itemId : {1, 124, 407, 39, 680, 739, 105, 84, 80, 41, 535, 602, 606, 675, 678, 726}) {
        SCOPED_TRACE(itemId);
        own(itemId, 2);
        bool used = false;
        ItemRequest::UseItemOnlyOne(itemId, atAnyTime([&] { used = true; }));
        // The request for item 80 is turned down, so its callback does not run and both items
        // remain. For the others, one of two is used up.
        EXPECT_EQ(used, itemId != 80) << "an item without a buff is kept";
        EXPECT_EQ(ItemData::getItemNumber(itemId), used ? 1 : 2);
        expectAgreement();
    }
}

TEST_F(Items, AreAllAppliedWhenUsedInABatch) {
    own(7, 1500);
    int64_t food = UserData::getFood();
    ItemRequest::UseOneMoreItem(7, 999);
    // 999 items of 60,000,000 food each. The sum exceeds 32 bits, so it also shows that the
    // amounts are not cut on the way.
    EXPECT_EQ(UserData::getFood() - food, 59'940'000'000);
    EXPECT_THAT(toasts(), HasSubstr("59,940,000,000"));
    own(101, 15);
    ItemRequest::UseOneMoreItem(101, 15);
    // 4200 points were there before, and 15 items add 300 each.
    EXPECT_EQ(UserData::getVipPoints(), 4200 + 4500);
    expectAgreement();
}

TEST_F(Items, AddVipPointsOnlyUpToTheMaximum) {
    int64_t most = UserData::getSVipMaxPoint().last;
    // Edits the client's and the server's user info alike; own() below commits the server's part.
    // Only 100 points are missing, but 15 items would add 4500. The rest is lost, and all the
    // items are still used up.
    for (auto* info : {&UserData::edit(), player.mutable_game()->mutable_user_info()}) {
        info->set_svip(true);
        info->set_vip_level(1);
        info->set_vip_point(most - 100);
    }
    own(101, 15);
    ItemRequest::UseOneMoreItem(101, 15);
    EXPECT_EQ(UserData::getVipPoints(), most);
    EXPECT_EQ(ItemData::getItemNumber(101), 0);
    expectAgreement();
}

TEST_F(Items, AreUsedFromTheBagBeforeMoreAreBought) {
    own(577, 1);
    ItemUse::fromPrompt(577, {});
    EXPECT_EQ(std::pair(UserData::getGold(), ItemData::getItemNumber(50)), std::pair(2350L, 330L));
    // The bag is empty now, so this call buys one: the gold falls by 120, from 2350 to 2230, and
    // its use adds 10 of item 50.
    ItemUse::fromPrompt(577, {});
    EXPECT_EQ(std::pair(UserData::getGold(), ItemData::getItemNumber(50)), std::pair(2230L, 340L));
    expectAgreement();
}

// The client removes an item as soon as the request to use it is sent, and restores the item if the server refuses.
TEST_F(Items, AreUnavailableWhileTheirRequestIsPending) {
    own(1, 1);
    // Starts as true, so that the test also fails if the request is never sent. The handler looks
    // at the client's state while the request is pending: the item must have left the bag, and the
    // client must offer to pay for another.
    bool offered = true;
    MockRequestController::respond(msg::REQUEST_ITEM_BUY_AND_USE, [&](auto&) {
        offered = std::ranges::count(ids(ItemHelper::getMyItems(rules::ItemTab::resources)), 1) || !ItemData::costOf(1).mayPay;
        return message<msg::BuyUseItemResp>("result: 2");
    });
    ItemRequest::UseItemOnlyOne(1);
    EXPECT_FALSE(offered);
    EXPECT_EQ(ItemData::getItemNumber(1), 1);
}

TEST_F(Items, CostNoGoldIfThePlayerConfirmedUsingAnOwnedOne) {
    constexpr int truce = 77;
    own(truce, 2);
    ItemUse::fromPrompt(truce, {});
    int64_t gold = UserData::getGold();
    for (int i = 0; i < 2; ++i) ItemUse::fromPrompt(truce, {});  // each call asks whether to replace the first truce
    ASSERT_EQ(dialogs.size(), 2u);
    // One truce is left, but two confirmations are waiting. The first uses it up; the second finds
    // none and must not spend gold, since the player agreed to use an owned one.
    for (auto& dialog : dialogs) dialog.onConfirm();
    EXPECT_FALSE(dialogs.back().onConfirm.isValid());
    EXPECT_EQ(UserData::getGold(), gold);
    expectAgreement();
}

TEST_F(Items, NeedEnoughGoldAndAConfirmationOfLargeSums) {
    // The item costs 5000, so one gold piece is missing. The client opens a dialog and buys
    // nothing.
    haveGold(4999);
    ItemRequest::ItemBuyNotUse(89);
    EXPECT_EQ(dialogs.size(), 1u);
    EXPECT_EQ(ItemData::getItemNumber(89), 0);

    haveGold(5000);
    SetHelper::set("setPayTip", true);
    ItemRequest::ItemBuyNotUse(89);
    // Switched off before the ASSERT below, which could end the test early and leave the setting
    // on.
    SetHelper::set("setPayTip", false);
    ASSERT_EQ(dialogs.size(), 2u);
    EXPECT_EQ(ItemData::getItemNumber(89), 0);
    dialogs.back().onConfirm();
    EXPECT_EQ(std::pair(UserData::getGold(), ItemData::getItemNumber(89)), std::pair(0L, 1L));
    expectAgreement();
}

TEST_F(Items, AreRefusedIfThePlayerCannotBuyOrUseThem) {
    // Owning these two makes sure that their refusals below have other reasons than an empty bag.
    own(564, 1);
    own(405, 20);
    const std::pair<const char*, int> cases[] = {
        {"item_id: 7 item_num: 1", server::requirementsMissing},      // above the city's level
        {"item_id: 66 item_num: 1", server::requirementsMissing},     // without a price, and not sold for gold
        {"item_id: 103 item_num: 1 use: true", server::tooFewItems},  // with a price, but not sold anywhere
        {"item_id: 124 item_num: 1 use: true", server::tooFewItems},  // would sell gold for gold
        {"item_id: 5 item_num: 1 use: true", server::tooLittleGold},
        {"item_id: 1 item_num: 41 use: true", server::tooFewItems},
        {"item_id: 1 item_num: -5 use: true", server::badRequest},
        {"item_id: 405 item_num: 10 use: true", server::badRequest},  // not usable in batches
        {"item_id: 9999 item_num: 1", server::badRequest},
        {"item_id: 54 item_num: 1 use: true", 1008},                         // can only speed up a job
        {"item_id: 564 item_num: 1 use: true", server::requirementsMissing}  // the pack of the next level
    };
    // Sends the requests directly to the server, past the checks of the client. A refusal must
    // also leave the player unchanged, which the comparison afterwards covers.
    for (auto [request, result] : cases)
        EXPECT_EQ(ask(UserData::getUserId(), msg::REQUEST_ITEM_BUY_AND_USE, request), result) << request;
    expectAgreement();
}

TEST_F(Items, FromRandomChestsFollowTheirWeights) {
    constexpr int CHESTS = 640;
    own(693, CHESTS);
    for (int i = 0; i < CHESTS; ++i) ItemRequest::UseItemOnlyOne(693);
    // A chest gives one item, so the expected numbers add up to the 640 chests. Single draws vary,
    // hence the tolerance of 28 either way.
    for (auto [itemId, expected] : {std::pair{112, 110}, {114, 450}, {116, 50}, {118, 30}})
        EXPECT_NEAR(double(ItemData::getItemNumber(itemId)), expected, 28) << itemId;
}

TEST_F(Items, AreListedByGroupAndInQuickListsOwnedOnesFirst) {
    // Item 170 moves to the front because it is owned, and item 1 with a count of 0 falls behind
    // the owned ones. Item 9999 has no row in the table, so it appears in no list.
    own(170, 5);
    own(1, 0);
    own(702, 1);
    own(9999, 3);
    EXPECT_THAT(ids(ItemHelper::getQuickItems(rules::quickFood.rows())), ElementsAre(170, 2, 1, 3, 4, 5));
    EXPECT_THAT(ids(ItemHelper::getMyItems(rules::ItemTab::chests)), ElementsAre(702, 530, 673, 676, 532));
    EXPECT_THAT(ids(ItemHelper::getGiftItems(rules::ItemTab::chests)), ElementsAre(532, 535, 538, 539, 540, 541, 542, 543, 573));
    EXPECT_EQ(ItemHelper::getShopItems(rules::ItemTab::chests).size(), 18u);
    EXPECT_EQ(ItemData::getItemNumber(9999), 3) << "an item without a row keeps its count";
}

TEST_F(Items, CreateOnlyTheVisibleCellsOfAFullBag) {
    engine::Files::addFolder("assets");
    // Adds the items to the client only, so the two sides differ from here on and are not
    // compared.
    for (const auto& [id, item] : rules::itemConfig) ItemData::increaseItem(id, 1);
    auto table = engine::make<engine::TableView>();
    table->setSize({960, 1000});
    auto& list = ItemList::show(*table, [] { return ItemHelper::getMyItems(rules::ItemTab::resources); }, {});
    table->show(300);
    list.refresh();
    // Equals the number of items that the table test counts for bag tab 1. With so many rows, the
    // table must reuse a few cells instead of building one per row.
    EXPECT_EQ(table->rows(), 343);
    EXPECT_LE(table->liveCells(), 10);
}

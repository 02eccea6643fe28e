// Ordering, paying and delivery of packs and the month card.
#include <gmock/gmock.h>

#include "game/Data/ItemData.h"
#include "game/Data/UserRewards.h"
#include "game/More/MonthCard/MonthCardHelper.h"
#include "game/Purchase/PurchaseHelper.h"
#include "platform/AppStore.h"
#include "platform/Http.h"
#include "proto/requests/Store.h"
#include "rules/Dates.h"
#include "server/Route.h"
#include "tests/GameTest.h"

namespace AppStore = platform::AppStore;

namespace {

// Replaces the payment sheet with a recorder, so that a test decides when and how a payment ends.
// An order goes from the client to the recorded sheet, and report then plays the part of the
// payment service towards the server.
class Store : public GameTest {
 protected:
    Store() : player(enter("grown")) {
        AppStore::setPaymentSheet(
            [this](const AppStore::Payment& payment, AppStore::Outcome outcome) { sheets.emplace_back(payment, outcome); });
    }
    // The callback holds this, so it must be removed before the fixture is gone.
    ~Store() override { AppStore::setPaymentSheet({}); }

    // Returns the number on the newest sheet. Use it just for orders that are accepted: a refused
    // one opens no sheet, so the result would be the number of the order before it, or an
    // exception if there was none.
    std::string order(const Pack& pack) {
        PurchaseHelper::getListNo(pack);
        return sheets.at(sheets.size() - 1).first.orderNumber;
    }
    // Calls the handler of the route directly, without a network, and commits the world so that
    // the changes take effect before the caller checks them.
    int report(const std::string& order) {
        int status = (*server::Route::find("POST", "/pay/"))(world, {"POST", "/pay/", {{"order", order}}}).status;
        world.commit();
        return status;
    }
    // Client and server read separate clocks. Both must move together, or they would disagree
    // about which packs and claims are open.
    void setDate(const char* date) {
        platform::Clock::useManualClock(double(rules::dateToSecond(date)));
        world.setNow(double(rules::dateToSecond(date)));
    }
    // The mode is compared too, since an id alone does not identify a pack. The pack must be on
    // sale at the current date. It is returned by value because the list is local.
    static Pack pack(int id) {
        auto all = PurchaseHelper::getStorePacks();
        return *std::ranges::find_if(all, [id](const Pack& pack) { return pack.mode == rules::STORE_PACK && pack.id == id; });
    }

    server::Player& player;
    std::vector<std::pair<AppStore::Payment, AppStore::Outcome>> sheets;
};

}  // namespace

TEST_F(Store, DeliversAPaidOrderAndItsUnlockOnlyOnce) {
    std::string number = order(pack(2));
    EXPECT_EQ(UserData::getGold(), 2350) << "an order alone brings nothing";
    EXPECT_EQ(report(number), 200);
    // A delivered order is no longer known, so a repeated report gets 404 and the gold rises once,
    // by 9000 from 2350 to 11350.
    EXPECT_EQ(report(number), 404);
    EXPECT_EQ(UserData::getGold(), 11350);
    EXPECT_TRUE(UserData::hasHighCasino());
    // This is a new order for the same pack, not a repeated report. It must not add a second
    // unlock item.
    report(order(pack(2)));
    EXPECT_EQ(ItemData::getItemNumber(rules::HIGH_CASINO_MODE), 1);
    expectClientMatchesServer(player);
}

TEST_F(Store, DeliversNoAllianceChestsWithoutAnAlliance) {
    player.mutable_game()->mutable_user_info()->clear_user_alliance_info();
    msg::RewardNotifyResp push;
    // Catches the push on its way to the client. The check that it has items proves that it
    // arrived; without that, zero chests would also pass for a push that was never sent.
    world.deliver = [&](int64_t, int channel, const std::string& body) {
        if (channel == msg::REQUEST_NOTIFY_ID::REWARD_LIST.id) push.ParseFromString(body);
    };
    report(order(pack(2)));
    EXPECT_GT(push.items_size(), 0);
    EXPECT_EQ(push.chest_reward_size(), 0);
}

TEST_F(Store, DeliversAnOfflinePaymentAfterTheNextSync) {
    std::string number = order(pack(5));
    world.isConnected = [](int64_t) { return false; };
    report(number);
    advance(10);
    // While the player is offline, the server must not book the gold either.
    EXPECT_EQ(player.game().user_info().gold(), 2350);

    world.isConnected = [](int64_t) { return true; };
    // The second sync shows that the delivery is not repeated: 2350 + 500 = 2850, not 3350.
    for (int sync = 0; sync < 2; ++sync) {
        server::fullSyncOf(world, *world.editPlayer(UserData::getUserId()));
        world.commit();
        advance(10);
    }
    EXPECT_EQ(UserData::getGold(), 2850);
    expectClientMatchesServer(player);
}

TEST_F(Store, ReportsEachPaymentResultToItsOwnOrder) {
    complaints.allow("no answer");  // no web server is there to answer the reports of payments
    for (auto phone : {platform::Phone::ios, platform::Phone::android}) {
        platform::Phone::setKind(phone);
        sheets.clear();
        std::vector<int> paid;
        // Both sheets are open before either has a result, so a single shared callback would
        // report the wrong pack. A cancelled payment must not run its callback.
        for (int id : {4, 5}) PurchaseHelper::getListNo(pack(id), atAnyTime([&paid, id] { paid.push_back(id); }));
        ASSERT_EQ(sheets.size(), 2u);
        sheets[0].second("success");
        sheets[1].second("cancel");
        EXPECT_THAT(paid, testing::ElementsAre(4));
    }
    while (platform::Http::waiting()) platform::Http::deliver();
}

TEST_F(Store, OffersALargerLevelPackAfterEachAndRefusesTheFormer) {
    // Kept from before the first purchase, to try it again when larger packs have replaced it.
    Pack first = *PurchaseHelper::getCanBuyGoodsId();
    // The last name occurs twice because the largest pack stays on offer after it is bought. The
    // later attempt with the first pack must leave the count at these six sheets.
    for (const char* name : {"700", "1,400", "3,100", "9,100", "20,000", "20,000"}) {
        Pack today = *PurchaseHelper::getCanBuyGoodsId();
        EXPECT_EQ(today.sellInfo.goodsName, std::string(name) + " Gold Pack");
        report(order(today));
    }
    PurchaseHelper::getListNo(first);
    EXPECT_EQ(sheets.size(), 6u);
    expectClientMatchesServer(player);
}

TEST_F(Store, ShowsEachPackOnlyBetweenItsDates) {
    // The dates lie on both sides of a change: three packs appear exactly at midnight on 7 May,
    // and one is gone at 02:59:59 on 20 July, though still listed a second earlier.
    for (auto [date, count] : {std::pair{"2016-05-06 23:59:59", 10u},
                               {"2016-05-07 00:00:00", 13u},
                               {"2016-07-20 02:59:58", 12u},
                               {"2016-07-20 02:59:59", 11u},
                               {"2016-08-12 00:00:00", 10u}}) {
        setDate(date);
        EXPECT_EQ(PurchaseHelper::getStorePacks().size(), count) << date;
    }
}

TEST_F(Store, RefusesOrdersAndClaimsThatAreNotAvailable) {
    int64_t me = UserData::getUserId();
    for (const char* request : {"product_mode: 1 sell_list_id: 27", "product_mode: 1 sell_list_id: 999",
                                "product_mode: 3 sell_list_id: 2", "product_mode: 2 sell_list_id: 209 iap_event_level: 1",
                                "product_mode: 2 sell_list_id: 210 iap_event_level: 5", "sell_list_id: 1"})
        EXPECT_EQ(ask(me, msg::REQUEST_GET_PRODUCT_LISTNO, std::string(request) + " product_sheet: 'productAppStore'"), 1801)
            << request;
    EXPECT_EQ(ask(me, msg::REQUEST_CLAIM_FIRSTPAY_REWARD, ""), 2002);
    EXPECT_EQ(ask(me, msg::CLAIM_MONTH_CARD_REWARD, ""), 1012);
    // The order matters, as a successful claim changes the next answers: stage 2 succeeds once and
    // is then refused with 2002, while stage 3 gives 2001 before and after it.
    for (auto [stage, result] : {std::pair{1, 2002}, {3, 2001}, {2, 0}, {2, 2002}, {3, 2001}})
        EXPECT_EQ(ask(me, msg::REQUEST_CLAIM_ACCUMULATE_REWARD, "iap_reward_level: " + std::to_string(stage)), result) << stage;
}

TEST_F(Store, PaysAMonthCardRewardOnceADayAfterDelivery) {
    std::string number = order(MonthCardHelper::getMonthCardInfo());
    EXPECT_FALSE(MonthCardHelper::card().isValid());
    report(number);
    int claims = 0;
    // Both times on 2 July belong to one calendar day, so they can bring one reward at most. A
    // refused attempt does not run the callback, so claims counts just the rewards paid.
    for (const char* date :
         {"2016-07-01 23:00:00", "2016-07-02 00:00:00", "2016-07-02 20:00:00", "2016-07-31 23:00:00", "2016-08-01 00:00:00"}) {
        setDate(date);
        MonthCardHelper::getDayReward(atAnyTime([&](auto&) { ++claims; }));
    }
    EXPECT_EQ(claims, 2);
    EXPECT_EQ(ItemData::getItemNumber(122), 2);
    EXPECT_EQ(UserData::getLastGetMonthRewardTime(), player.game().user_info().last_claim_month_card_reward_time());
}

TEST_F(Store, DoesNotCountGiftedGoldAsPurchased) {
    RequestNotifyManager::onRewardsPush(message<msg::RewardNotifyResp>("gold: 5000"));
    EXPECT_EQ(UserData::getUserIapGold(), 2600);
}

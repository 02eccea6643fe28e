/*
 * Passes the player's role and push tag to the phone's native side, reads the settings of the
 * channel, and keeps the store's price texts. After a second, initPush sends the role and then the
 * tag, both built from the player's state at that moment. For prices, getProduct asks the store,
 * setProductPrice files the answer in a map, and getProductInfoPrice reads that map or falls back
 * on the tables. Writing and reading the map must turn a price into its key in the same way, which
 * is why both go through hundredths.
 */
#include "game/Data/UserDevice.h"

#include <algorithm>
#include <cmath>

#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserVip.h"
#include "game/Request/RequestHelper.h"
#include "platform/Phone.h"
#include "proto/common.pb.h"
#include "proto/hero.pb.h"
#include "rules/Kingdoms.h"
#include "rules/Products.h"

namespace Phone = platform::Phone;

namespace {

Loaded<Timers> timers;
Loaded<std::map<int64_t, std::string>> storePrices;  // by the price in the tables, in hundredths

constexpr int STORE_PAGE = 6;  // prices are requested for this many products

// Gives a whole number as map key, since doubles make poor keys. Rounds up, but first takes off a
// tiny amount, because 1.1 * 100 comes out just above 110 and would otherwise become 111.
int64_t hundredths(double price) { return int64_t(std::ceil(price * 100 - 1e-6)); }

}  // namespace

namespace UserData {

void initPush() {
    // Drops a timer that is still waiting, so that two loads in quick succession send the role and
    // tag once.
    timers->clear();
    timers->once(1, [] {
        channelKitBindUser();
        setPushTag(pushTag());
    });
}

std::map<std::string, std::string> getRole() {
    int kingdom = getUserPosition().d();
    const auto* nation = rules::nationConfig.find(kingdom);
    // The name stays empty if the tables lack the kingdom. All values are text, numbers included,
    // as the phone takes its arguments as strings.
    return {{"serverID", std::to_string(kingdom)},
            {"serverName", nation ? nation->nationNameEn : ""},
            {"gameRoleName", getUserName()},
            {"gameRoleID", std::to_string(getUserId())},
            {"gameRoleBalance", std::to_string(getGold())},
            {"vipLevel", std::to_string(getVipLevel())},
            {"gameRoleLevel", std::to_string(CommaderData::getLevel())},
            {"partyName", AllianceDataHelper::getAllianceName()}};
}

void channelKitBindUser() {
    auto role = getRole();
    // Level 1 is taken as the sign of a new role.
    role["created"] = BuildingDataHelper::getCCLevel() == 1 ? "true" : "false";
    Phone::call("updateRoleInfoWith", {role.begin(), role.end()});
}

std::string pushTag() {
    std::string kingdom = std::to_string(getUserPosition().d());
    int64_t alliance = UserAllianceData::getUserAlliId();
    // Kingdom 12 and alliance 345 give "12-alliance_345_kingdom_12"; without an alliance the tag
    // is just "12". Keep the kingdom in front of the first dash, because setPushTag cuts there for
    // iOS.
    return alliance ? kingdom + "-alliance_" + std::to_string(alliance) + "_kingdom_" + kingdom : kingdom;
}

void setPushTag(const std::string& tag) {
    // "0" is what pushTag returns for kingdom 0 without an alliance, so no tag is sent then.
    if (tag.empty() || tag == "0") return;
    std::string alias = std::to_string(getUserId());
    if (Phone::kind() == Phone::android)
        Phone::call(changePackageName("PushUtil") + ".setPushTagAlias", {{"alias", alias}, {"tag", tag}});
    if (Phone::kind() != Phone::ios) return;
    size_t dash = tag.find('-');
    Phone::Arguments arguments{{"serverId", tag.substr(0, dash)}, {"tag", tag}, {"alias", alias}};
    // The tag "12-alliance_345_kingdom_12" is sent as serverId "12" and alliance
    // "alliance_345_kingdom_12". Without a dash, serverId is the whole tag and the alliance is
    // left out.
    if (dash != tag.npos) arguments.insert(arguments.begin() + 1, {"alliance", tag.substr(dash + 1)});
    Phone::call("setPushTagAlias", arguments);
}

void leaveGame() { Phone::call(Phone::kind() == Phone::android ? changePackageName("Vosk") + ".loginConflict" : "exitGame", {}); }

void JavaCallScriptExitGame() {
    if (Phone::kind() != Phone::android) return;
    timers->once(0.2, [] { RequestHelper::endGame(GetLanByKey("请退出游戏重新登录")); });
}

// --- the channel

const std::string& getPackageName() { return VDConfigHelper::channel().packageName; }

std::string changePackageName(const std::string& className) {
    std::string path = getPackageName();
    std::replace(path.begin(), path.end(), '.', '/');
    // "a.b" with "PushUtil" becomes "a/b/PushUtil"; an empty class name gives the path without a
    // slash at the end.
    return className.empty() ? path : path + "/" + className;
}

const std::string& getLoginParamSDK() { return VDConfigHelper::channel().loginSDK; }
const std::string& getPushPlatform() { return VDConfigHelper::channel().pushPlatform; }
int getChannelId() { return VDConfigHelper::channel().channelId; }
const std::string& getProductTable() { return VDConfigHelper::channel().product; }

// --- prices

void getProduct() {
    const auto* products = rules::getProducts(getProductTable());
    bool hasNoStore =
        Phone::kind() == Phone::android && VDConfigHelper::getPlatform().find("android_cn_tovik") != std::string::npos;
    // Without a request the map gets no store prices from here, and getProductInfoPrice formats
    // the tables' price.
    if (!products || hasNoStore) return;
    std::map<std::string, double> asked;
    // Rows count from 1, and the product table must have at least STORE_PAGE of them.
    for (int row = 1; row <= STORE_PAGE; ++row) asked[products->at(row).productId] = products->at(row).price;
    Phone::getProductInfo(asked, setProductPrice);
}

// Files the texts under the tables' prices, since getProductInfoPrice is asked by price and not by
// product. Products missing from the answer keep the text they had, and products of equal price
// share one entry.
void setProductPrice(const std::map<std::string, std::string>& prices) {
    if (const auto* products = rules::getProducts(getProductTable()))
        for (auto& [row, product] : *products)
            if (auto found = prices.find(product.productId); found != prices.end())
                (*storePrices)[hundredths(product.price)] = found->second;
    updatePrice();
}

std::string getProductInfoPrice(double price) {
    if (auto found = storePrices->find(hundredths(price)); found != storePrices->end()) return found->second;
    const auto* products = rules::getProducts(getProductTable());
    // The first row's currency stands for the whole table; the yen sign serves when the channel
    // has no table.
    return (products ? products->at(1).currency : "￥") + shortestNumber(price);
}

}  // namespace UserData

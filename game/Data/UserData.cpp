/*
 * Holds the player's record and gives the rest of the client access to it. Resources exist twice:
 * with fractions in `stock`, which the getters read, and in the record, which setResources()
 * brings into line. Every change of resources therefore has to go through setResources() or the
 * functions that call it. Some setters also act outside the record: a new name goes to the account
 * file, and a new title or research level refreshes the buffs.
 */
#include "game/Data/UserData.h"

#include <algorithm>
#include <iterator>

#include "game/Buffer/BufferFactory.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/State.h"
#include "game/Data/AccountFile.h"
#include "proto/comment.pb.h"
#include "proto/user.pb.h"
#include "rules/Constants.h"
#include "rules/Economy.h"
#include "rules/Numbers.h"
#include "rules/Research.h"

using rules::RES_NUM;

namespace {

struct Player {
    msg::UserInfo record;
    rules::Resources stock;  // the resources with fractions; `record` has whole numbers
    int unReadMessageNum = 0;
};
Loaded<Player> player;
int serverStatus = 0;

struct Resource {
    const char *name, *icon, *text;
};
// The position of a row is its resource code, from gold at 0 to cash at 5, so the order must match
// RES_GOLD and rules::RES_NUM. getIndexAndNumByResName() relies on this.
constexpr Resource resources[] = {{"gold", "resourcesIcon_gold_136.png", "金币"}, {"food", "resourcesIcon_food.png", "粮食"},
                                  {"wood", "resourcesIcon_wood.png", "木材"},     {"oil", "resourcesIcon_oil.png", "石油"},
                                  {"steel", "resourcesIcon_steel.png", "钢铁"},   {"cash", "resourcesIcon_cash.png", "资金"}};

const Resource* findResource(std::string_view name) {
    auto found = std::find_if(std::begin(resources), std::end(resources), [name](const Resource& r) { return r.name == name; });
    return found == std::end(resources) ? nullptr : found;
}

// Gold is not part of the stock: it has no fractions and lives only in the record.
bool isStock(int code) { return code >= RES_NUM::food && code <= RES_NUM::cash; }

}  // namespace

namespace UserData {

// Record and stock are replaced together. If only the record were set, getResources() would still
// return the old amounts.
void setUserInfoData(const msg::UserInfo& info) {
    player->record = info;
    player->stock = rules::stockOf(info);
    AccountFile::setName(info.name());
}

const msg::UserInfo& info() { return player->record; }
msg::UserInfo& edit() { return player->record; }

void setCurrentServerStatus(int status) { serverStatus = status; }
int getCurrentServerStatus() { return serverStatus; }

// --- identity and place

int64_t getUserId() { return info().id(); }
const std::string& getUserName() { return info().name(); }
void setUserName(const std::string& name) {
    edit().set_name(name);
    AccountFile::setName(name);
}
const std::string& getCityName() { return info().city_name(); }
void setCityName(const std::string& name) { edit().set_city_name(name); }
int getUserIconId() { return info().icon_id(); }
void setUserIconId(int id) { edit().set_icon_id(id); }
const msg::Point& getUserPosition() { return info().position(); }
void setUserPosition(const msg::Point& position) {
    // Read before the assignment, which overwrites the old kingdom. With kingdom 7 stored, a
    // position whose `d` is 0 ends up with 7.
    int kingdom = position.d() ? position.d() : getUserPosition().d();
    *edit().mutable_position() = position;
    edit().mutable_position()->set_d(kingdom);
}
int getKingdomTitleId() { return info().kingdom_title_id(); }
void setKingdomTitleId(int id) {
    edit().set_kingdom_title_id(id);
    BufferFactory::refresh();
}

// A default name is "Player" followed by digits only. "Player12a" and plain "Player" are accepted;
// the latter needs the size check, since a search for a non-digit after its end finds nothing,
// just as in "Player123".
bool checkUserNameValid() {
    constexpr std::string_view given = "Player", digits = "0123456789";
    const std::string& name = getUserName();
    return !name.starts_with(given) || name.size() == given.size() || name.find_first_not_of(digits, given.size()) != name.npos;
}

// --- gold and resources

int64_t getGold() { return info().gold(); }
void increaseGold(int64_t by) { setGold(rules::addAmounts(getGold(), by)); }
void setGold(int64_t gold) { edit().set_gold(gold); }

// Returns a copy, so a change to it has no effect until it is passed to setResources().
rules::Resources getResources() { return player->stock; }

void setResources(const rules::Resources& stock) {
    player->stock = stock;
    rules::setStock(edit(), stock);
}

// Only food is held at 0. With 100 of each, a change of -150 leaves food at 0 but wood at -50.
void increaseResources(const rules::Resources& change) {
    rules::Resources stock = getResources();
    stock += change;
    stock.food = std::max(stock.food, 0.0);
    setResources(stock);
}

// Each amount is what getNumByResIndex() gives, so 99.9 food counts as 99.
rules::Resources getResOwnNum() {
    rules::Resources whole;
    for (int code = RES_NUM::food; code <= RES_NUM::cash; ++code) whole[code] = double(getNumByResIndex(code));
    return whole;
}

int64_t getNumByResIndex(int code) {
    if (code == RES_GOLD) return getGold();
    return isStock(code) ? rules::MathFloor(player->stock[code]) : 0;
}

void increaseResource(int code, double by) {
    // Gold takes whole amounts only, so 2.7 adds 2. The next check then ends the call, because the
    // code of gold is not a stock code.
    if (code == RES_GOLD) increaseGold(rules::MathFloor(by));
    if (!isStock(code)) return;
    rules::Resources change;
    change[code] = by;
    increaseResources(change);
}

ResIndexAndNum getIndexAndNumByResName(std::string_view name) {
    const Resource* resource = findResource(name);
    if (!resource) return {};
    // The distance from the start of the table is the code: "oil" is three rows after "gold", so
    // its code is 3.
    int code = int(resource - resources);
    return {code, getNumByResIndex(code)};
}

ResNameAndIcon getResNameAndIcon(std::string_view name) {
    const Resource* resource = findResource(name);
    if (!resource) return {};
    return {GetLanByKey(resource->text), resource->icon};
}

// --- other values

int64_t getPower() { return info().power(); }
void increasePower(int64_t by) { edit().set_power(rules::addAmounts(getPower(), by)); }
int64_t getLoyalty() { return info().loyalty(); }
// Loyalty stops at 0: a change of -5 to a loyalty of 3 gives 0.
void increaseLoyalty(int64_t by) { edit().set_loyalty(std::max<int64_t>(0, rules::addAmounts(getLoyalty(), by))); }
int getEnergy() { return info().energy(); }
void increaseEnergy(int by) { edit().set_energy(getEnergy() + by); }
int64_t getLastFreshEnergyTime() { return info().last_fresh_energy_time(); }
void setLastFreshEnergyTime(int64_t time) { edit().set_last_fresh_energy_time(time); }
int64_t getChips() { return info().casino(); }
void increaseChips(int64_t by) { edit().set_casino(rules::addAmounts(getChips(), by)); }

// Research ids begin at 1, so the level of id 1 is at index 0. The list can be shorter than the
// number of ids, and an id beyond its end has level 0.
int getTechLv(int techId) { return techId > 0 && techId <= info().tech_points_size() ? info().tech_points(techId - 1) : 0; }

void increaseTechLv(int techId, int by) {
    // Ids that are not in the research table are ignored, which also keeps them from lengthening
    // the list below.
    if (!rules::tech.find(techId)) return;
    BufferFactory::refresh();
    // The list is filled with zeros up to the id before the level is changed. With 3 entries, id 5
    // adds two zeros and then changes index 4.
    auto& levels = *edit().mutable_tech_points();
    while (levels.size() < techId) levels.Add(0);
    levels[techId - 1] += by;
}

void setLastDefendTime(int64_t time) { edit().set_last_defend_time(time); }
int64_t getLastDefendTime() { return info().last_defend_time(); }
void setLastDefendVictory(bool won) { edit().set_last_defend_victory(won); }
bool getLastDefendVictory() { return info().last_defend_victory(); }
int64_t getKill() { return info().kill(); }
void setKill(int64_t kill) { edit().set_kill(kill); }
// --- the player's own message board

void syncUnReadMessageNum(const msg::CommentNumInfo& info) { setUnReadMessageNum(info.unread_comment_num()); }
int getUnReadMessageNum() { return player->unReadMessageNum; }
void setUnReadMessageNum(int num) { player->unReadMessageNum = num; }

// The limit is checked for each comment, so counting stops exactly there: with 98 unread and a
// limit of 100, three comments of others give 100. setUnReadMessageNum() does not apply this
// limit.
void updateCommentNum(const msg::Rows<msg::UserComment>& comments) {
    for (const msg::UserComment& comment : comments)
        if (comment.user_id() != getUserId() && getUnReadMessageNum() < rules::constant(rules::Constant::commentsLimit))
            ++player->unReadMessageNum;
}

}  // namespace UserData

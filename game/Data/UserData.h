// The player's record: who he is, where his city stands and what he owns in resources, as the server told it and as answers,
// pushes and jobs have changed it since. The server decides every value; the client only mirrors what it was told.
//
// More of the same record: UserVip.h, NewbieGuide.h (the tutorial), UserRewards.h (purchases, claims, investments), UserDevice.h.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/Data/Hooks.h"
#include "proto/Rows.h"
#include "rules/Resources.h"

namespace msg {
class CommentNumInfo;
class Point;
class UserComment;
class UserInfo;
}

namespace UserData {

void setUserInfoData(const msg::UserInfo& info);  // with every sync
const msg::UserInfo& info();
msg::UserInfo& edit();  // for fields without an operation of their own; never for resources

// 0 when the server is open; it outlives the game data.
void setCurrentServerStatus(int status);
int getCurrentServerStatus();

// --- identity and place
int64_t getUserId();
const std::string& getUserName();
void setUserName(const std::string& name);
bool checkUserNameValid();  // false for a name that the server gave, such as Player123
const std::string& getCityName();
void setCityName(const std::string& name);
int getUserIconId();
void setUserIconId(int id);
const msg::Point& getUserPosition();
void setUserPosition(const msg::Point& position);  // keeps the kingdom when `position` has none
int getKingdomTitleId();
void setKingdomTitleId(int id);

// --- gold and resources. Stocks carry the fractions that production leaves; the getters give whole numbers.
enum ResCode : int { RES_GOLD = 0 };  // 1 to 5 are those of rules::RES_NUM

int64_t getGold();
void increaseGold(int64_t by);
void setGold(int64_t gold);

rules::Resources getResources();  // with fractions
void setResources(const rules::Resources& stock);
void increaseResources(const rules::Resources& change);
rules::Resources getResOwnNum();  // whole numbers

int64_t getNumByResIndex(int code);          // 0 for an unknown code
void increaseResource(int code, double by);  // only food never falls below 0: a failed request gives back what it took
inline int64_t getFood() { return getNumByResIndex(rules::RES_NUM::food); }
inline int64_t getWood() { return getNumByResIndex(rules::RES_NUM::wood); }
inline int64_t getOil() { return getNumByResIndex(rules::RES_NUM::oil); }
inline int64_t getSteel() { return getNumByResIndex(rules::RES_NUM::steel); }
inline int64_t getCash() { return getNumByResIndex(rules::RES_NUM::cash); }
inline void increaseFood(double by) { increaseResource(rules::RES_NUM::food, by); }
inline void increaseWood(double by) { increaseResource(rules::RES_NUM::wood, by); }
inline void increaseOil(double by) { increaseResource(rules::RES_NUM::oil, by); }
inline void increaseSteel(double by) { increaseResource(rules::RES_NUM::steel, by); }
inline void increaseCash(double by) { increaseResource(rules::RES_NUM::cash, by); }

// By the names "gold", "food", "wood", "oil", "steel" and "cash"; code 0 with amount 0, or empty texts, for any other.
struct ResIndexAndNum {
    int code = 0;
    int64_t num = 0;
};
ResIndexAndNum getIndexAndNumByResName(std::string_view name);
struct ResNameAndIcon {
    std::string name, icon;
};
ResNameAndIcon getResNameAndIcon(std::string_view name);

// --- other values
int64_t getPower();
void increasePower(int64_t by);
int64_t getLoyalty();
void increaseLoyalty(int64_t by);
int getEnergy();
void increaseEnergy(int by);
int64_t getLastFreshEnergyTime();
void setLastFreshEnergyTime(int64_t time);
int64_t getChips();
void increaseChips(int64_t by);
int getTechLv(int techId);
void increaseTechLv(int techId, int by);
void setLastDefendTime(int64_t time);
int64_t getLastDefendTime();
void setLastDefendVictory(bool won);
bool getLastDefendVictory();
int64_t getKill();
void setKill(int64_t kill);

constexpr int MARCH_SLOTS = 5;  // of the highest command center; research adds to them

// --- the player's own message board
void syncUnReadMessageNum(const msg::CommentNumInfo& info);
int getUnReadMessageNum();
void setUnReadMessageNum(int num);
void updateCommentNum(const msg::Rows<msg::UserComment>& comments);  // his own do not count

// --- what the main screen puts in
inline Hook<void()> closeAllPanel;        // everything that is open above city or map
inline Hook<void()> closeMainScenePanel;  // only the pages of buildings and the alliance
inline Hook<void()> closeGameLayerPanel;  // these and the forge
inline Hook<bool()> hasUIPanel;

}  // namespace UserData

// The player's record: name, city, resources and more. The server decides every value; the client follows.
//
// More of this namespace: UserVip.h, NewbieGuide.h (the tutorial), UserRewards.h (purchases, claims, investments), UserDevice.h.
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

void setUserInfoData(const msg::UserInfo& info);  // at every sync
const msg::UserInfo& info();
msg::UserInfo& edit();  // for fields without a setter; never for resources

// 0: the server is open. This is kept when the game data is unloaded.
void setCurrentServerStatus(int status);
int getCurrentServerStatus();

// --- identity and place
int64_t getUserId();
const std::string& getUserName();
void setUserName(const std::string& name);
bool checkUserNameValid();  // false for a default name, such as Player123
const std::string& getCityName();
void setCityName(const std::string& name);
int getUserIconId();
void setUserIconId(int id);
const msg::Point& getUserPosition();
void setUserPosition(const msg::Point& position);  // keeps the kingdom when `position` has none
int getKingdomTitleId();
void setKingdomTitleId(int id);

// --- gold and resources. Resources have fractions, since production is continuous.
enum ResCode : int { RES_GOLD = 0 };  // for codes 1 to 5, see rules::RES_NUM

int64_t getGold();
void increaseGold(int64_t by);
void setGold(int64_t gold);

rules::Resources getResources();  // with fractions
void setResources(const rules::Resources& stock);
void increaseResources(const rules::Resources& change);
rules::Resources getResOwnNum();  // rounded down

int64_t getNumByResIndex(int code);          // 0 for an unknown code
void increaseResource(int code, double by);  // food is never below 0; the others can be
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

// These take "gold", "food", "wood", "oil", "steel" or "cash". For any other name, they return code 0 with amount 0, or empty
// texts.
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

constexpr int MARCH_SLOTS = 5;  // at the highest level of the command center; research adds more

// --- the player's own message board
void syncUnReadMessageNum(const msg::CommentNumInfo& info);
int getUnReadMessageNum();
void setUnReadMessageNum(int num);
void updateCommentNum(const msg::Rows<msg::UserComment>& comments);  // ignores the player's own

// --- set by the main screen
inline Hook<void()> closeAllPanel;        // closes all pages; dialogs stay open
inline Hook<void()> closeMainScenePanel;  // closes only the pages of buildings and the alliance
inline Hook<void()> closeGameLayerPanel;  // the same as `closeAllPanel`
inline Hook<bool()> hasUIPanel;

}  // namespace UserData

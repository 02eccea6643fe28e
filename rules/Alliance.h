// Alliances: ranks and their permissions, limits, the menus of the alliance window, impeachments, and loyalty for helping.
#pragma once

#include "rules/Table.h"

namespace rules {

// Ranks go from 1 to 5; 0 means no alliance. The vice leaders and the leader are the officers.
enum AllianceRank : int { RANK_RECRUIT = 1, RANK_VICE_LEADER = 4, RANK_LEADER = 5 };

constexpr int ALLIANCE_MEMBERS = 100;  // the most members of an alliance
constexpr int ALLIANCE_LOGOS = 14;     // number of backgrounds, and of emblems
constexpr int ALLIANCE_LEVEL = 3;      // the level of the command center that unlocks alliances
constexpr int ALLIANCE_FOUNDING_LEVEL = 5;
constexpr int ALLIANCE_DESCRIPTION = 150;  // the most characters
constexpr int ALLIANCE_RENAME_ITEM = 46;
constexpr int FIRST_ALLIANCE_GOLD = 100;

struct RankName {
    TextKey rankName;
    void read(Row& row) { row("rankName", rankName); }
};
inline const Table<RankName> allianceRankDetails{"Configure/config_gp/AllianceManagement", "allianceRankDetails"};

struct MenuRow {
    std::string icon;
    TextKey title;
    void read(Row& row) { row("icon", icon)("title", title); }
};
inline const Table<MenuRow> alli{"Configure/config_gp/Alliance", "alli"};
inline const Table<MenuRow> manage{"Configure/config_gp/Alliance", "manage"};

// The rows of the alliance window. MAIN_CONTENT leads to the headquarters; the others are the keys of `alli`.
enum ALLIANCE_CONTENT : int {
    MAIN_CONTENT,
    SHOP_CONTENT,
    TIME_HELP_CONTENT,
    RESC_TIME_CONTENT,
    REINFORCE_CONTENT,
    ALLI_WAR_CONTENT,
    MEMBER_CONTENT,
    SUMMARY_CONTENT,
    MANAGEMENT_CONTENT,
    LEAVE_CONTENT,
};

// The keys of `manage` whose entries open a page.
enum ALLIANCE_MANAGEMENT : int { SEE_ALLI_PROFILE = 4, EDIT_ALLI_NOTICE, UPDATE_ALLI_INFO, ALLI_TRANSFER = 8, ALLI_DISMISSION };

struct Permission {
    int isOpen = 0;
    std::vector<int> ranks;
    void read(Row& row) { row("isOpen", isOpen).link("ranks", ranks, allianceRankDetails); }
};
inline const Table<Permission> manageconfig{"Configure/config_gp/AllianceManagement", "manageconfig"};
bool mayManage(int row, int rank);

// The messages with which an officer can recruit in the world chat. {1s} stands for the alliance's tag.
struct RecruitText {
    TextKey recruit;
    void read(Row& row) { row("recruit", recruit); }
};
inline const Table<RecruitText> recruit{"Configure/config_gp/Alliance", "recruit"};

// Whether a member can impeach the leader or, if not, a reason why not.
enum class Impeachment { possible, joinedLately, running, leaderActive };
struct ImpeachmentFacts {
    int64_t now, joined, lastImpeachment, leaderLeft;
    bool leaderOnline;
};
Impeachment judgeImpeachment(const ImpeachmentFacts& facts);

// Returns the loyalty for helping with so many jobs at once; the alliance gets as much honour. Returns 0 once the player has
// earned the day's limit. The helps that reach the limit count in full.
int64_t loyaltyForHelps(int helps, int64_t earnedToday);

}  // namespace rules

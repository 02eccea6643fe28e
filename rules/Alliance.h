// Alliances: their ranks, what each may do, and the menus of their window.
#pragma once

#include "rules/Table.h"

namespace rules {

// From 1, the recruit; 0 outside of alliances. The two highest are the officers.
enum AllianceRank : int { RANK_RECRUIT = 1, RANK_VICE_LEADER = 4, RANK_LEADER = 5 };

constexpr int ALLIANCE_MEMBERS = 100;  // at most
constexpr int ALLIANCE_LOGOS = 14;     // grounds, and emblems
constexpr int ALLIANCE_LEVEL = 3;      // of the command center, from which on there are alliances
constexpr int ALLIANCE_FOUNDING_LEVEL = 5;
constexpr int ALLIANCE_DESCRIPTION = 150;  // letters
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
inline const Table<MenuRow> alli{"Configure/config_gp/Alliance", "alli"};      // by ALLIANCE_CONTENT
inline const Table<MenuRow> manage{"Configure/config_gp/Alliance", "manage"};  // by ALLIANCE_MANAGEMENT

// The rows of `alli`.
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

// The rows of `manage` that have a page.
enum ALLIANCE_MANAGEMENT : int { SEE_ALLI_PROFILE = 4, EDIT_ALLI_NOTICE, UPDATE_ALLI_INFO, ALLI_TRANSFER = 8, ALLI_DISMISSION };

struct Permission {
    int isOpen = 0;
    std::vector<int> ranks;
    void read(Row& row) { row("isOpen", isOpen).link("ranks", ranks, allianceRankDetails); }
};
inline const Table<Permission> manageconfig{"Configure/config_gp/AllianceManagement", "manageconfig"};
bool mayManage(int row, int rank);

// What an officer may call into the world chat; {1s} is the alliance's tag.
struct RecruitText {
    TextKey recruit;
    void read(Row& row) { row("recruit", recruit); }
};
inline const Table<RecruitText> recruit{"Configure/config_gp/Alliance", "recruit"};

// What stands in the way of impeaching a leader, the most telling reason first.
enum class Impeachment { possible, joinedLately, running, leaderActive };
struct ImpeachmentFacts {
    int64_t now, joined, lastImpeachment, leaderLeft;
    bool leaderOnline;
};
Impeachment judgeImpeachment(const ImpeachmentFacts& facts);

// The loyalty, and as much honour, for so many helps at once. What reaches the limit of the day counts whole.
int64_t loyaltyForHelps(int helps, int64_t earnedToday);

}  // namespace rules

// The mails that the game writes, and what the report of a scout reveals.
#pragma once

#include "rules/MailKinds.h"
#include "rules/Table.h"

namespace rules {

// The numbers of the tabs in requests. The sync and the push of a new mail count them from 0.
enum MailTab : int { MAIL_INBOX = 1, MAIL_REPORTS, MAIL_NOTICES, MAIL_COLLECTED };
enum MailPage : int { OLDER_MAILS = 1, NEWER_MAILS };
enum MailSendType : int { MAIL_TO_PLAYER = 1, MAIL_TO_ALLIANCE };
constexpr int NEW_MAIL_BEAN = 16;                               // the type of a push about a new mail, see Beans.h
constexpr size_t MAIL_TITLE_MAX = 200, MAIL_CONTENT_MAX = 600;  // characters

struct MailTabName {
    TextKey tabName;
    void read(Row& row) { row("tabName", tabName); }
};
inline const Table<MailTabName> tabType{"Configure/config_gp/Mail", "tabType"};

// A kind of mail. Its texts can contain placeholders, such as {1s}, {2d} and {pos}.
struct MailType {
    enum Class : int { notice, march, eventReward, scouting };
    enum Form : int { textOnly = 1, items, homecoming, tileScouted, cityScouted, defence, attack, transport, rebelBattle };

    int tab = 0, fight = notice, type = textOnly;
    int keyPara = 0;  // the parameter to translate, such as an item's name; 0: none
    std::string mailToType;
    TextKey mailDesc, mailFrom, mailTitle;
    TextKey mailText_1, mailText_2;  // the second is for another outcome, such as a battle without a capture
    int canDetails = 0, canBolocked = 0, canDelete = 0, canReply = 0;
    void read(Row& row) {
        row("tab", tab)("fight", fight)("type", type)("keyPara", keyPara)("mailToType", mailToType)("mailDesc", mailDesc);
        row("mailFrom", mailFrom)("mailTitle", mailTitle)("mailText_1", mailText_1)("mailText_2", mailText_2);
        row("canDetails", canDetails)("canBolocked", canBolocked)("canDelete", canDelete)("canReply", canReply);
    }
};
inline const Table<MailType> mailType{"Configure/config_gp/Mail", "mailType"};

enum ScoutDest : int { SCOUT_DEST_CITY = 1, SCOUT_DEST_TITLE, SCOUT_DEST_KING };  // SCOUT_DEST_TITLE is a tile

struct ScoutGroup {
    TextKey typeInfor;
    void read(Row& row) { row("typeInfor", typeInfor); }
};
inline const Table<ScoutGroup> scoutTypeConfig{"Configure/config_gp/scout", "typeConfig"};

struct ScoutInfor {
    // Traps, troops, rallies and reinforcements have four ids each, for the total, the kinds, rough numbers and exact numbers.
    // Only the id of the total is named here.
    enum Id : int {
        basicResource = 1,
        cashInfor,
        nameAndStatus,
        level,
        buffInfor,
        trapBasic,
        troopBasic = 10,
        rallyBasic = 14,
        reinforceBasic = 18,
        reinforcePlayers = 22,
        buildingList,
    };
    std::string inforPara;
    int infoType = 0;
    TextKey inforTitle;
    int ifTileScout = 0, ifWonderScout = 0;
    std::vector<int> levels;  // 1 if revealed, for each scouting level from 1 on
    void read(Row& row) {
        row("inforPara", inforPara).link("infoType", infoType, scoutTypeConfig)("inforTitle", inforTitle);
        row("ifTileScout", ifTileScout)("ifWonderScout", ifWonderScout)("levels", levels);
    }

    bool revealed(int64_t scoutLevel, ScoutDest dest = SCOUT_DEST_CITY) const {
        if ((dest == SCOUT_DEST_TITLE && !ifTileScout) || (dest == SCOUT_DEST_KING && !ifWonderScout)) return false;
        return scoutLevel >= 1 && scoutLevel <= int64_t(levels.size()) && levels[size_t(scoutLevel - 1)];
    }
};
inline const Table<ScoutInfor> scoutInforConfig{"Configure/config_gp/scout", "scoutInforConfig"};

}  // namespace rules

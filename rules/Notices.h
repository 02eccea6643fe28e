// The messages of the game to the player: errors, toasts, the lines of the marquee, loading tips and help texts.
#pragma once

#include "rules/Table.h"

namespace rules {

// The text of an error, keyed by the server's result code.
struct ErrorText {
    TextKey error_text;
    void read(Row& row) { row("error_text", error_text); }
};
inline const Table<ErrorText> errorCodeConfig{"Configure/config_gp/errorCode", "errorCodeConfig"};
constexpr int NOT_FOUND = 200;

// A toast. Its body may contain the placeholders {1s}, {2s} (texts) and {1d} (a whole number).
struct NotifyTip {
    std::string iconIcon;
    TextKey title, body;
    void read(Row& row) { row("iconIcon", iconIcon)("title", title)("body", body); }
};
inline const Table<NotifyTip> notifyTips{"Configure/config_gp/notifyTips", "notifyTips"};

// Keys of `notifyTips`.
enum class Notice {
    allianceFounded = 1,
    applicationReceived = 2,
    allianceJoined = 3,
    allianceLeft = 4,
    expelled = 5,
    ownRank = 6,
    memberRank = 7,
    leadershipHandedOver = 12,
    newLeader = 13,
    giftReceived = 15,
    giftsCleared = 16,
    helpAskedFor = 17,
    allyWantsHelp = 18,
    helpedAll = 19,
    helpedOne = 20,
    allyHelped = 21,
    reinforcementsSetOut = 23,
    reinforcementsBack = 26,
    reinforcementsLeave = 27,
    reinforcementsSentHome = 28,
    shopBought = 39,
    shopMarked = 40,
    rallyCalled = 49,
    reinforceAlly = 50,
    headquartersRallyCalled = 51,
    rallyJoined = 52,
    rallyTroopsSetOut = 53,
    armyReinforces = 54,
    allyReinforces = 55,
    armyReinforcesHeadquarters = 56,
    allyReinforcesHeadquarters = 57,
    rallyReached = 58,
    rallyTroopsArrived = 59,
    armyArrived = 60,
    allyArrived = 61,
    armyArrivedAtHeadquarters = 62,
    allyArrivedAtHeadquarters = 63,
    rallyTroopsHurry = 65,
    allyHurries = 67,
    allyHurriesToHeadquarters = 71,
    rallyCanceled = 74,
    joinedRallyCanceled = 75,
    armyLeavesHeadquarters = 76,
    allyLeavesHeadquarters = 77,
    letterSent = 78,
    vipLevel = 79,
    applicationAccepted = 81,
    applicationDeclined = 82,
    prisonerExecuted = 83,
    commanderExecuted = 84,
    shopUnmarked = 86,
    memberLeftRally = 87,
    troopsLeftRally = 88,
    postReceived = 89,
    posted = 90,
    crafted = 91,
    reward = 92,
    quizExperience = 93,
    quizRight = 94,
    quizWrong = 95,
    quizTimeUp = 96,
    invitationSent = 97,
    applicationSent = 98,
    meritPackSent = 99,
    firstPurchase = 100,
    freeGiftSent = 101,
    freeGiftReceived = 102,
    friendsInvited = 103,
};

struct BroadcastLine {
    TextKey message;
    void read(Row& row) { row("message", message); }
};
inline const Table<BroadcastLine> broadcastConfig{"Configure/config_gp/broadcast", "broadcastConfig"};

// A text that the player can read while the game loads.
struct LoadingTip {
    TextKey text;
    void read(Row& row) { row("text", text); }
};
inline const Table<LoadingTip> loadingTip{"Configure/config_gp/loadingTip", "loadingTip"};

// A help text. `panelName` is a heading only for the explanations of a player's statistics; elsewhere, it is a note for
// developers.
struct HelpText {
    TextKey panelName, helpDesc;
    void read(Row& row) { row("panelName", panelName)("helpDesc", helpDesc); }
};
inline const Table<HelpText> helpPanelDesc{"Configure/config_gp/helpPanelDesc", "helpPanelDesc"};

}  // namespace rules

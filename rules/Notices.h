// What the game tells the player: why something failed, toasts, the lines of the marquee and the help texts.
#pragma once

#include "rules/Table.h"

namespace rules {

// The reason for a failure, by the result code of a server.
struct ErrorText {
    Text error_text;
    void read(Row& row) { row("error_text", error_text); }
};
inline const Table<ErrorText> errorCodeConfig{"Configure/config_gp/errorCode", "errorCodeConfig"};
constexpr int NOT_FOUND = 200;

// Bodies hold the placeholders {1s}, {2s} (texts) and {1d} (a whole number), in ascending order in every language.
struct NotifyTip {
    std::string iconIcon;
    Text title, body;
    void read(Row& row) { row("iconIcon", iconIcon)("title", title)("body", body); }
};
inline const Table<NotifyTip> notifyTips{"Configure/config_gp/notifyTips", "notifyTips"};

struct BroadcastLine {
    Text message;
    void read(Row& row) { row("message", message); }
};
inline const Table<BroadcastLine> broadcastConfig{"Configure/config_gp/broadcast", "broadcastConfig"};

// What the player reads while the game is loaded.
struct LoadingTip {
    Text text;
    void read(Row& row) { row("text", text); }
};
inline const Table<LoadingTip> loadingTip{"Configure/config_gp/loadingTip", "loadingTip"};

// `panelName` is a heading only where the player's statistics are explained, else a note for developers.
struct HelpText {
    Text panelName, helpDesc;
    void read(Row& row) { row("panelName", panelName)("helpDesc", helpDesc); }
};
inline const Table<HelpText> helpPanelDesc{"Configure/config_gp/helpPanelDesc", "helpPanelDesc"};

}  // namespace rules

// What the lines of the client's log hold, and in which order. The makers of the game read them in Chinese, so none of it is
// translated.
#pragma once

#include "rules/Table.h"

namespace rules {

// A value in a line: how it is shown, and what the caller names it.
struct LogVariable {
    std::string title, variableName;
    void read(Row& row) { row("title", title)("variableName", variableName); }
};
inline const Table<LogVariable> variableQuantity{"Configure/config_gp/clientLog", "variableQuantity"};

struct LogType {
    std::string logTypeDesc;
    std::vector<int> logText;  // rows of `variableQuantity`
    void read(Row& row) { row("logTypeDesc", logTypeDesc)("logText", logText); }
};
inline const Table<LogType> activeLog{"Configure/config_gp/clientLog", "activeLog"};

// The way of many players, step by step, to see where they turn back.
struct FunnelStep {
    std::string stepDes;
    std::vector<std::string> errorType;
    int guideStep = 0;  // of the tutorial
    void read(Row& row) { row("stepDes", stepDes)("errorType", errorType)("guideStep", guideStep); }
};
inline const Table<FunnelStep> launchFunnel{"Configure/config_gp/clientLog", "launchFunnel"};
inline const Table<FunnelStep> guideFunnel{"Configure/config_gp/clientLog", "guideFunnel"};
inline const Table<FunnelStep> goldShopFunnel{"Configure/config_gp/clientLog", "goldShopFunnel"};

}  // namespace rules

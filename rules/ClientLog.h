// The fields in each kind of line in the client's log. The game's developers read them in Chinese, so they are not translated.
#pragma once

#include "rules/Table.h"

namespace rules {

// A field: its title in the log, and its name in the code.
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

// A step of a funnel. A funnel shows at which step players give up.
struct FunnelStep {
    std::string stepDes;
    std::vector<std::string> errorType;
    int guideStep = 0;  // the step of the tutorial that counts as this one
    void read(Row& row) { row("stepDes", stepDes)("errorType", errorType)("guideStep", guideStep); }
};
inline const Table<FunnelStep> launchFunnel{"Configure/config_gp/clientLog", "launchFunnel"};
inline const Table<FunnelStep> guideFunnel{"Configure/config_gp/clientLog", "guideFunnel"};
inline const Table<FunnelStep> goldShopFunnel{"Configure/config_gp/clientLog", "goldShopFunnel"};

}  // namespace rules

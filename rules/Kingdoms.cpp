/*
 * Reads the kingdoms' rows and picks the word for a population.
 */
#include "rules/Kingdoms.h"

namespace rules {

void Nation::read(Row& row) {
    row("serverId", serverId)("nationNameEn", nationNameEn)("layoutName", layoutName);
    row("coordinate_x", coordinate_x)("coordinate_y", coordinate_y)("event", event)("iap", iap);
    row("ifOpen", ifOpen)("openTime", openTime)("serverIp", serverIp)("channelKitCallBack", channelKitCallBack);
}

const std::string& populationScale(int users) {
    const std::string* scale = &population.at(1).scale;
    // The last row that fits wins, so thresholds must ascend; below all of them, row 1 applies.
    for (auto& [id, row] : population)
        if (users >= row.population) scale = &row.scale;
    return *scale;
}

}  // namespace rules

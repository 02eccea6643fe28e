#include "game/Core/CCTimeDate.h"

#include <algorithm>
#include <cstdio>

std::string CCTimeDate::secondToString(int64_t seconds) {
    seconds = std::max<int64_t>(0, seconds);
    char text[40];
    int days = int(seconds / 86400), h = int(seconds / 3600 % 24), m = int(seconds / 60 % 60), s = int(seconds % 60);
    if (days) std::snprintf(text, sizeof text, "%dd:%02d:%02d:%02d", days, h, m, s);
    else std::snprintf(text, sizeof text, "%02d:%02d:%02d", h, m, s);
    return text;
}

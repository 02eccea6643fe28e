// Names and name patterns of the pictures that many screens share, and the colours of alliances and march lines. The remark
// behind a pattern says what its "%d" or "%s" stands for.
#pragma once

#include "rules/Table.h"

namespace rules {

inline constexpr const char* COMMON_ICON = "commonIcon_";
inline constexpr const char* RESOURCE_ICON = "resourcesIcon_";
inline constexpr const char* ALLIANCE_ICON = "allianceLogo_";
inline constexpr const char* ITEM_ICON = "item_";
inline constexpr const char* EQUIP_MATERIAL_ICON = ITEM_ICON;
inline constexpr const char* COMBINE_ITEM_BG = "item_itemBg_%d.png";          // quality
inline constexpr const char* COMMANDER_EQUIP_BG_ICON = "item_itemBg_%d.png";  // quality
inline constexpr const char* COMMON_SOLDIER_ICON = "soldierIcon_%s.png";      // `troopIcon` of a troop or a trap
inline constexpr const char* COMMANDER_COMMON_BG = "commander_panel_bg.png";
inline constexpr const char* COMMANDER_CAPTURED_BG = "commander_panel_captured_bg.png";
inline constexpr const char* COMMANDER_EXECUTED_BG = "commander_panel_executed_bg.png";
inline constexpr const char* RADAR_WARNING_ICON = "9sBuck_32_2_32.png";
inline constexpr const char* GUIDE_WATCH_AREA = "guide_frame_6_6_6_6.png";
inline constexpr const char* ARROW_UP = "arrowUp.png";
inline constexpr const char* ARROW_DOWN = "arrowDown.png";
inline constexpr const char* ARROW_RIGHT = "arrowRight.png";
inline constexpr const char* BOUNDING_BOX = "9sBoundingBoxWhite_10_10_10.png";
inline constexpr const char* PROGRESS_BAR_ICON = "common_progress_blue_fix_8_0_8_0.png";
inline constexpr const char* PROGRESS_BAR_ICON_HOSPITAL = "common_progress_yellow_fix_8_0_8_0.png";
inline constexpr int PROGRESS_BAR_RECTINSETS[] = {8, 0, 8, 0};  // the insets of both bars: left, top, right, bottom
inline constexpr const char* SOLO_EVENT_ICON = "event_solo.png";
inline constexpr const char* ALLIANCE_EVENT_ICON = "event_alliance.png";
inline constexpr const char* HELL_EVENT_ICON = "event_hard.png";

// Lists of icons, keyed by meaning.
struct CommonIcon {
    std::string icon;
    void read(Row& row) { row("icon", icon); }
};
inline const Table<CommonIcon> timeIcons{"Configure/config_gp/commonIcon", "time"};  // keyed by TIME_LIST_ICON
inline const Table<CommonIcon> upgradeIcons{"Configure/config_gp/commonIcon", "upgrade"};
inline const Table<CommonIcon> rewardIcons{"Configure/config_gp/commonIcon", "reward"};
inline const Table<CommonIcon> troopInforIcons{"Configure/config_gp/commonIcon", "troopInfor"};

struct TIME_LIST_ICON {
    enum : int {
        BUILDING = 1,
        TECHNOLOGY,
        TRAINING,
        WALL,
        FORGE,
        MARCH,
        ALLIANCE_QUEST,
        REPUTATION_QUEST,
        VIP_REQUEST,
        RALLY,
        HEAL,
        MARCH_BACK,
        CRAFTING,
    };
};

struct ColorRow {
    int red = 0, green = 0, blue = 0;
    TextKey mark;
    void read(Row& row) { row("red", red)("green", green)("blue", blue)("mark", mark); }
};
inline const Table<ColorRow> allianceColorConfig{"Configure/config_gp/color", "allianceColorConfig"};
// The colours of march lines: 4 the player's own marches, 5 the king's, 6 the alliance's, 7 all others.
inline const Table<ColorRow> greyScaleConfig{"Configure/config_gp/color", "greyScaleConfig"};

}  // namespace rules

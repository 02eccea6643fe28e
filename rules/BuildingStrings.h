// Titles, captions and messages of screens. The screens translate them.
#pragma once

#include "rules/Table.h"

namespace rules::BuildingStrings {

// Defines shared text keys for the screens of the alliance, the radar, the troops and the two
// building areas, as inline constants so that each source file that includes them uses the same
// objects.
inline const TextKey STR_ALLIANCE{"联盟"};
inline const TextKey STR_ALLI_HELP{"联盟帮助"};
inline const TextKey STR_ALLI_LEAVE{"退出联盟"};
inline const TextKey STR_ALLI_MANAGE{"联盟管理"};
inline const TextKey STR_BASIC_INFO{"基本信息"};
inline const TextKey STR_BUILD_OVERVIEW{"建筑总览"};
inline const TextKey STR_COLD_TIME{"冷却时间"};
inline const TextKey STR_FORGE_DESIGN{"装备图纸"};
inline const TextKey STR_GET_LOYALTY{"今日获得忠诚度"};
// The limit of 20 characters is part of the text, so a different limit needs a different text.
inline const TextKey STR_LONG_20{"名称不能超过20个字符"};
inline const TextKey STR_MILITARY_OVERVIEW{"军事总览"};
inline const TextKey STR_NO_HEAL_TROOP{"没有需要维修的部队"};
inline const TextKey STR_RADAR_INFO{"雷达侦测到的来袭部队"};
inline const TextKey STR_RADAR_TITLE{"雷达信息"};
inline const TextKey STR_REINFORCE{"增援"};
inline const TextKey STR_RES_HELP{"资源帮助"};
inline const TextKey STR_RES_OVERVIEW{"资源总览"};
inline const TextKey STR_RURAL_INFO{"选择要建造的资源建筑"};
inline const TextKey STR_RURAL_TITLE{"资源区"};
// Likewise, the minimum of 3 is written out here.
inline const TextKey STR_SHORT_3{"名称不能少于3个字符"};
// The colon belongs to the key.
inline const TextKey STR_STRONGHOLD_NAME{"城市名称:"};
inline const TextKey STR_TIP{"城市重命名"};
inline const TextKey STR_TRAINING{"生产中"};
inline const TextKey STR_TROOP_INFO{"部队信息"};
inline const TextKey STR_URBAN_INFO{"选择要建造的军事建筑"};
inline const TextKey STR_URBAN_TITLE{"军事区"};

}  // namespace rules::BuildingStrings

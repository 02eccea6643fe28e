// Titles and captions that several screens share. Their screens translate them when they show them.
#pragma once

#include "rules/Table.h"

namespace rules::BuildingStrings {

inline const Text STR_ALLIANCE{"联盟"};
inline const Text STR_ALLI_HELP{"联盟帮助"};
inline const Text STR_ALLI_LEAVE{"退出联盟"};
inline const Text STR_ALLI_MANAGE{"联盟管理"};
inline const Text STR_BASIC_INFO{"基本信息"};
inline const Text STR_BUILD_OVERVIEW{"建筑总览"};
inline const Text STR_COLD_TIME{"冷却时间"};
inline const Text STR_FORGE_DESIGN{"装备图纸"};
inline const Text STR_GET_LOYALTY{"今日获得忠诚度"};
inline const Text STR_LONG_20{"名称不能超过20个字符"};
inline const Text STR_MILITARY_OVERVIEW{"军事总览"};
inline const Text STR_NO_HEAL_TROOP{"没有需要维修的部队"};
inline const Text STR_RADAR_INFO{"雷达侦测到的来袭部队"};
inline const Text STR_RADAR_TITLE{"雷达信息"};
inline const Text STR_REINFORCE{"增援"};
inline const Text STR_RES_HELP{"资源帮助"};
inline const Text STR_RES_OVERVIEW{"资源总览"};
inline const Text STR_RURAL_INFO{"选择要建造的资源建筑"};
inline const Text STR_RURAL_TITLE{"资源区"};
inline const Text STR_SHORT_3{"名称不能少于3个字符"};
inline const Text STR_STRONGHOLD_NAME{"城市名称:"};
inline const Text STR_TIP{"城市重命名"};
inline const Text STR_TRAINING{"生产中"};
inline const Text STR_TROOP_INFO{"部队信息"};
inline const Text STR_URBAN_INFO{"选择要建造的军事建筑"};
inline const Text STR_URBAN_TITLE{"军事区"};

}  // namespace rules::BuildingStrings

// The conditions and the rewards of a building's next level.
#pragma once

#include <optional>

#include "game/BuildingsHelper/ConditionList.h"
#include "game/Core/Frame/Screen.h"

class BuildingContent : public Screen {
 public:
    BuildingContent(int kind, int level) : Screen("BuildingContent"), kind(kind), level(level) {}

 private:
    void setup() override;
    void refresh() override { conditions->refresh(); }

    const int kind, level;
    std::optional<ConditionList> conditions;
};

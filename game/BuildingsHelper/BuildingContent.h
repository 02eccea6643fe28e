// What the next level of a building takes and brings: each condition with what the player has of it, and a way to what he lacks.
#pragma once

#include <vector>

#include "game/Core/Frame/Screen.h"
#include "rules/Buildings.h"

class BuildingContent : public Screen {
 public:
    BuildingContent(int kind, int level) : Screen("BuildingContent"), kind(kind), level(level) {}

 private:
    void setup() override;
    void refresh();
    engine::Node& addRow(const std::string& icon);
    void addTitle(const char* text);
    void addCondition(const rules::BuildCondition& condition);
    void addReward(const char* icon, const char* name, int64_t amount);
    void showQueue();

    const int kind, level;
    struct Row {
        rules::BuildCondition condition;
        engine::Node* node;
    };
    std::vector<Row> rows;
    engine::Node *list = nullptr, *queue = nullptr;
};

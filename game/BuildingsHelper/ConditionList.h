// The rows with the conditions and rewards of a next level. Each condition shows what the player has of it and, while that is too
// little, a button that leads to more.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

class ConditionList {
 public:
    struct Way {
        std::string text;  // caption of the button
        std::function<void()> go;
    };
    struct Condition {
        std::string name, icon;
        int64_t num = 0;
        std::function<int64_t()> held;
        Way way;
        std::function<std::string(int64_t num)> hint{};  // optional remark, such as why waiting is not enough
    };
    static Condition ofResource(int resource, int64_t num);
    static Condition ofBuilding(int kind, int level);

    explicit ConditionList(engine::Node& column) : column(column) {}
    void addTitle(const std::string& text);
    void addQueue(const std::string& icon, int job, std::function<std::string()> state);  // the condition: no such job runs
    void add(Condition condition);
    void addRewards(int64_t commanderExp, int64_t power);

    bool refresh();  // returns whether all conditions are met, apart from the queue

 private:
    engine::Node& addRow(const std::string& icon, const Way& way = {});

    engine::Node& column;
    std::vector<std::pair<Condition, engine::Node*>> conditions;
    std::function<void()> showQueue;
    engine::Node* experience = nullptr;  // the row with the experience that the commander gains
};

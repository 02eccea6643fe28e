// The growth quests: the suggested one on top, then a few that can be claimed, then the next few of each section.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class QuestionGrowPanel : public CommonTopPanel {
 public:
    QuestionGrowPanel();

 private:
    struct Row {
        int section, questId;  // section 0 holds the claimable ones; quest 0 is the title of a section
    };
    void setup() override;
    void refresh() override;
    void updateRecommendTask();
    engine::Ref<engine::Node> makeCell(Row row);
    void openDetail(int questId);
    void finishRequest(int questId);

    std::vector<Row> rows;
};

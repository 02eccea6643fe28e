// The timed quests of one kind. The player starts one at a time, waits or speeds it up, and claims the reward. An item brings
// new quests.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Question/QuestHelper.h"
#include "game/Question/QuestViews.h"
#include "proto/quest.pb.h"

class QuestTimePanel : public CommonTopPanel {
 public:
    explicit QuestTimePanel(int kind);

 private:
    void setup() override;
    void reset();
    void refresh() override;
    void showRunning(bool running);
    engine::Ref<engine::Node> getCell(const QuestHelper::Timed& quest);

    bool mayGoOn(QuestViews::Wish wish);
    void start(const QuestHelper::Timed& quest);
    void claim(const QuestHelper::Timed& quest);
    void askToRefresh();

    const int repeatType;
    std::vector<QuestHelper::Timed> quests;
};

// The screens of one technology: a short prompt, and the page with the conditions and effects of its next level.
#pragma once

#include <optional>

#include "game/BuildingsHelper/ConditionList.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Frame/Dialog.h"

class TechPrompt : public Dialog {
 public:
    explicit TechPrompt(int techId) : Dialog("TechPrompt"), techId(techId) {}

 private:
    void setup() override;
    void refresh() override;

    const int techId;
};

// The page of the next level. It closes when the research has begun.
class TechReserachPanel : public CommonTopPanel {
 public:
    explicit TechReserachPanel(int techId);

 private:
    void setup() override;
    void showLevel();
    void listConditions();
    void refresh() override;
    void research();

    const int techId;
    int level = -1;  // the level shown; -1: none yet
    std::optional<ConditionList> conditions;
};

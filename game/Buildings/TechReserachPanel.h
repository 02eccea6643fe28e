// One research: a short prompt that says what it is, and the page behind it with what its next level takes and brings.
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

// It closes when the research has begun.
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
    int level = -1;  // that is shown
    std::optional<ConditionList> conditions;
};

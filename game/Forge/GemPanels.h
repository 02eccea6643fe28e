// The two choices for a medal socket of a piece: which medal to set, and how to remove one. Neither sends a request.
#pragma once

#include <functional>

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Frame/Dialog.h"
#include "rules/Resources.h"

struct ItemCost;

// Lets the player choose one of their medals. Open it only if they have any.
class EmbedGemPanel : public Dialog {
 public:
    explicit EmbedGemPanel(std::function<void(int gemId)> answer) : Dialog("EmbedGemPanel"), answer(std::move(answer)) {}

 private:
    void setup() override;
    void choose(int gemId);

    const std::function<void(int)> answer;
    std::vector<rules::Amount> gems;
    int chosen = 0;
};

// Offers to destroy the medal for free, or to save it with a tool that fits its level. The answer is the tool, or none.
class DeleteGemPanel : public CommonTopPanel {
 public:
    DeleteGemPanel(int gemLevel, std::function<void(const ItemCost&)> answer);

 private:
    void setup() override;
    void use(int itemId);
    void choose(const ItemCost& tool);

    const int gemLevel;
    const std::function<void(const ItemCost&)> answer;
};

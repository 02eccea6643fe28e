// The two choices around a socket of a piece: which medal goes in, and how one comes out. Neither asks the server.
#pragma once

#include <functional>

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Frame/Dialog.h"
#include "rules/Resources.h"

struct ItemCost;

// Offers all medals that the player owns; he must own one.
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

// A medal is destroyed for nothing, or saved with a tool that is good enough for its level. The answer is the tool, or none.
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

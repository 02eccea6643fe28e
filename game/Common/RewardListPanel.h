// Lists the rewards for each rank or level, with their value in gold.
#pragma once

#include <vector>

#include "game/Core/Frame/Dialog.h"
#include "rules/Reward.h"

class RewardListPanel : public Dialog {
 public:
    struct Block {
        std::string title;
        std::vector<rules::Amount> items;
    };

 protected:
    RewardListPanel(std::string name, std::string title, std::vector<Block> blocks)
        : Dialog(std::move(name)), title(std::move(title)), blocks(std::move(blocks)) {}

 private:
    void setup() override;

    const std::string title;
    const std::vector<Block> blocks;
};

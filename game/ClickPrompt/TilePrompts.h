// The prompts of tiles on which nothing stands.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"

// Open country: the player may camp there, or move his city there, unless it is water.
class CommonTipPanel : public TilePrompt {
 public:
    explicit CommonTipPanel(rules::Place place) : TilePrompt("CommonTipPanel", place) {}

 private:
    void setup() override;
};

// The forest around the headquarters: warns before the city is moved into it.
class ForestPanel : public TilePrompt {
 public:
    explicit ForestPanel(rules::Place place) : TilePrompt("ForestPanel", place) {}

 private:
    void setup() override;
};

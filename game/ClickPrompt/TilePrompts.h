// The prompts of tiles on which nothing stands.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"

// Open country: the player may camp there, or move his city there, unless it is water.
class CommonTipPanel : public MapPrompt {
 public:
    explicit CommonTipPanel(rules::Place place) : MapPrompt("CommonTipPanel", place) {}

 private:
    void setup() override;
    void refresh() override;
};

// The forest around the headquarters: warns before the city is moved into it.
class ForestPanel : public MapPrompt {
 public:
    explicit ForestPanel(rules::Place place) : MapPrompt("ForestPanel", place) {}

 private:
    void setup() override;
};

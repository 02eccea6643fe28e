// The prompts of tiles on which nothing stands.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"

// Closes when somebody settles there.
class FreeTilePrompt : public MapPrompt {
 protected:
    using MapPrompt::MapPrompt;

 private:
    void refresh() override;
};

// Open country: the player may camp there, or move his city there, unless it is water.
class CommonTipPanel : public FreeTilePrompt {
 public:
    explicit CommonTipPanel(rules::Place place) : FreeTilePrompt("CommonTipPanel", place) {}

 private:
    void setup() override;
};

// The forest around the headquarters: warns before the city is moved into it.
class ForestPanel : public FreeTilePrompt {
 public:
    explicit ForestPanel(rules::Place place) : FreeTilePrompt("ForestPanel", place) {}

 private:
    void setup() override;
};

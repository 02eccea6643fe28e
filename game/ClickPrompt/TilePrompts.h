// The dialogs of tiles without any object.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"

// Open country: the player can camp there or, unless it is water, move the city there.
class CommonTipPanel : public TilePrompt {
 public:
    explicit CommonTipPanel(rules::Place place) : TilePrompt("CommonTipPanel", place) {}

 private:
    void setup() override;
};

// The forest around the headquarters: warns the player before the city is moved there.
class ForestPanel : public TilePrompt {
 public:
    explicit ForestPanel(rules::Place place) : TilePrompt("ForestPanel", place) {}

 private:
    void setup() override;
};

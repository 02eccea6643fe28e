// The dialogs of tiles without any object.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"

// Open country, where the player can camp or move the city. On water, neither is possible.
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

// One step of the tutorial: a text of the assistant, a frame around the place where the player is to tap, or both. Only that
// place, or the button of the text, takes touches. For `Screen::find`, its address is "Guide/step1003" as soon as it can be
// tapped.
//
// A step never blocks the player for good. It hides while a dialog without its target is open, and closes pages that cover the
// target. If the target is missing or does not react, the next step begins. On the way to a march, the search for a tile begins
// again instead, and does so at once if another player has taken the tile.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "rules/Guide.h"

class Spotlight;

class Guide : public Screen {
 public:
    static constexpr const char* NAME = "Guide";
    Guide(int step, const rules::GuideRow& row) : Screen(NAME), step(step), row(row) {}

 private:
    void setup() override;
    void closed() override;
    engine::Node* outlet(std::string_view name) override;

    void watch();
    bool mustWait() const;
    bool findAddress();  // false if a step, perhaps the same, has begun anew
    void approach(engine::Node& found);
    void goOn();
    void abandonStep();
    void findNextTile();
    bool isTileTaken() const;

    const int step;
    const rules::GuideRow& row;
    std::string address;
    Spotlight* spotlight = nullptr;
    engine::Weak<engine::Node> target;
    std::vector<std::function<void()>> undo;  // restores what the step has locked or tinted
    double missingFor = 0;
    bool wasFound = false, isRefused = false;  // whether the target was found, and whether a tap there was refused
};

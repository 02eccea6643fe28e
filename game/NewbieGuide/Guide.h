// One step of the tutorial on the screen: the assistant's words, a hole in the dimmed screen where the player is to tap, or both.
// Only that place, or her button, takes touches; "Guide/step1003" is its address once it does.
//
// A step never holds the player for good. It stands back while a dialog is open, closes the pages that cover its target, and
// gives way to the next one when its target does not come or does not answer; on the way to a march, to another tile, and at once
// when somebody else has taken that.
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
    bool findAddress();  // false when the step has given way to another
    void approach(engine::Node& found);
    void goOn();
    void giveWay();
    void findNextTile();
    bool isTileTaken() const;

    const int step;
    const rules::GuideRow& row;
    std::string address;
    Spotlight* spotlight = nullptr;
    engine::Weak<engine::Node> target;
    std::vector<std::function<void()>> undo;  // what it has locked or tinted
    double missingFor = 0;
    bool wasFound = false, isRefused = false;  // its target; what the player has asked for there
};

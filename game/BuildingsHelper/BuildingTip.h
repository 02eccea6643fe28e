// The head of a building's page: what the building is, how high it stands, and what the player can do with it now. What it shows
// follows from the building and its job, so a job that begins or ends elsewhere shows here too. The requests are those of
// Operation.
#pragma once

#include "game/Core/Frame/Screen.h"

class BuildingTip : public Screen {
 public:
    // Of a building that is still to be built, the tile is empty.
    BuildingTip(int kind, int posId, bool confirming, std::function<void()> onChange)
        : Screen("BuildingTip"), kind(kind), posId(posId), onChange(std::move(onChange)), confirming(confirming) {}

    enum View { normal, highest, build, confirm, working };
    View view() const { return shown; }
    bool asksForConditions() const { return shown == build || shown == confirm; }
    void leaveConfirm();
    int level() const;

    // Another building is being worked on: the player may speed that up.
    static void openAccelerateTip();

 private:
    void setup() override;
    void wire();
    View current() const;
    void refresh() override;
    void showTimes();
    void showJob();
    void end();
    std::function<void()> toCity();  // from the pages through which the player came here

    void whenFree(const std::function<void()>& action);
    void upgradeAtOnce();
    void askToDemolish();
    void askToStop();

    const int kind, posId;
    const std::function<void()> onChange;  // another view shows
    View shown = normal;
    bool confirming, ending = false;
};

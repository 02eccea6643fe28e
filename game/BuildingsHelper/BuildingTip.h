// The header of a building's page: what the building is, its level, and the actions that are possible now. It also follows jobs
// that begin or end elsewhere.
#pragma once

#include "game/Core/Frame/Screen.h"

class BuildingTip : public Screen {
 public:
    // For a new building, the slot `posId` is empty.
    BuildingTip(int kind, int posId, bool confirming, std::function<void()> onChange)
        : Screen("BuildingTip"), kind(kind), posId(posId), onChange(std::move(onChange)), confirming(confirming) {}

    enum View { normal, highest, build, confirm, working };
    View view() const { return shown; }
    bool asksForConditions() const { return shown == build || shown == confirm; }
    void leaveConfirm();
    int level() const;

    // Says that another building is being worked on, and offers to speed that up.
    static void openAccelerateTip();

 private:
    void setup() override;
    void wire();
    View current() const;
    void refresh() override;
    void showTimes();
    void showJob();
    void end();
    ExpiringCallback<> toCity();  // returns a callback that closes this page and those that led here

    void whenFree(const std::function<void()>& action);
    void upgradeAtOnce();
    void askToDemolish();
    void askToStop();

    const int kind, posId;
    const std::function<void()> onChange;  // called when another view is shown
    View shown = normal;
    bool confirming, ending = false;
};

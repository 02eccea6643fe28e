// The implementation of MainScene: the ground, which can be dragged and zoomed, its slots, and the handling of taps. Addresses
// for `Screen::find` are "city/slot_5" for a slot, and "city/farm" for the first building of a kind.
#pragma once

#include <map>
#include <set>

#include "engine/PanZoom.h"
#include "game/Core/Frame/Screen.h"
#include "game/MainScene/Slot.h"

class City : public Screen {
 public:
    City();
    ~City() override;
    static City* get();  // nullptr while there is none

    engine::PanZoom& ground() { return *view; }
    Slot* slot(int posId);
    std::map<int, Slot>& slots() { return all; }
    engine::Vec2 tapPointOn(const engine::Node& place, engine::Vec2 wanted);

    void begin();  // starts to handle pushes and jobs, and starts trains and planes
    void changeSurface(int posId, int kind, int level, int state);
    void removeSurface(int posId);
    void setWorking(int kind, bool yes);
    bool isClickTile() const;

 private:
    void setup() override;
    engine::Node* outlet(std::string_view name) override;

    void tap(engine::Vec2 at);
    Slot* slotAt(engine::Vec2 at);
    void press(Slot& slot);
    void showJob(int job);
    void refresh() override;

    engine::PanZoom* view = nullptr;
    std::map<int, Slot> all;
    std::set<int> working;                    // kinds of buildings that are animated as working
    double opensAt = 0, ignoreTapsUntil = 0;  // times instead of timers: a reload that dropped a timer would block taps for good
};

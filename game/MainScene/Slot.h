// A slot of the city: its ground and the building or construction site on it, with a name sign and animations. The caller says
// which building the slot shows.
#pragma once

#include "engine/Sprite.h"

class Slot {
 public:
    Slot(int posId, engine::Node& node) : posId(posId), node(node) {}

    // Replaces what is on the slot. `state` is one of rules::BUILD_STATUS; all but BUILDING_NORMAL show a construction site.
    void changeSurface(int kind, int level, int state);
    void removeSurface();
    bool shows(int kind, int level, int state) const {
        return kind == this->kind && level == this->level && state == this->state;
    }
    void setFloorVisible();  // shows the ground as free, locked or hidden, by the command center's level
    void animate(bool works);
    void setExtraVisible(bool yes) { extra ? extra->setVisible(yes) : void(); }  // the wounded troops or the daily gold
    void setSignScale(float scale);
    bool isHit(engine::Vec2 world) const;
    bool isSignAt(engine::Vec2 world) const;  // whether the point is on the name, the lock or the gold above the building
    bool offersGoldAt(engine::Vec2 world) const;

    const int posId;
    engine::Node& node;
    int kind = 0, level = 0, state = 0;  // kind 0: the slot is empty

 private:
    void addBuilding();
    void addSite();
    void addExtra();
    void addBuildTipSig();
    engine::Node& put(engine::Ref<engine::Node> look, engine::Vec2 corner, int z);

    engine::Node *surface = nullptr, *tip = nullptr, *extra = nullptr, *motion = nullptr, *badge = nullptr;
    float signScale = 1;
};

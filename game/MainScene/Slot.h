// A slot of the city: its ground, and what stands on it: a building, or the site on which it is built, with its name and with
// what moves there. It does not know the player's buildings; it shows what it is told.
#pragma once

#include "engine/Sprite.h"

class Slot {
 public:
    Slot(int posId, engine::Node& node) : posId(posId), node(node) {}

    // In place of what stood there. With a state, one of rules::BUILD_STATUS, it is a site.
    void changeSurface(int kind, int level, int state);
    void removeSurface();
    bool shows(int kind, int level, int state) const {
        return kind == this->kind && level == this->level && state == this->state;
    }
    void setFloorVisible();  // the ground, as the command center's level has it
    void animate(bool works);
    void setExtraVisible(bool yes) { extra ? extra->setVisible(yes) : void(); }  // waiting troops, or gold that is ready
    void setSignScale(float scale);
    bool isHit(engine::Vec2 world) const;
    bool isSignAt(engine::Vec2 world) const;  // by what floats above all houses: a name, a lock, gold that is ready
    bool offersGoldAt(engine::Vec2 world) const;

    const int posId;
    engine::Node& node;
    int kind = 0, level = 0, state = 0;  // a kind of 0: nothing stands here

 private:
    void addBuilding();
    void addSite();
    void addExtra();
    void addBuildTipSig();
    engine::Node& put(engine::Ref<engine::Node> look, engine::Vec2 corner, int z);

    engine::Node *surface = nullptr, *tip = nullptr, *extra = nullptr, *motion = nullptr, *badge = nullptr;
    float signScale = 1;
};

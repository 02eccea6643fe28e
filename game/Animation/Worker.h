// Somebody who walks the streets of the city: a farmer, a soldier or an officer. He goes from waypoint to waypoint of his area
// and never stands still; now and then a sign above his head says that he has something to tell.
#pragma once

#include <string>

#include "engine/Sprite.h"
#include "rules/CityTables.h"

class Worker : public engine::Node {
 public:
    enum Kind { farmer, soldier, officer };
    Worker(Kind kind, int waypoint);

    Kind kind() const { return who; }
    int area() const { return home; }
    bool quiet() const { return state == NORMAL; }  // neither wants to talk nor does
    void rest();                                    // somebody of his area has talked: he has to walk anew before he may

    // In the world's points. A tap on his sign or on him makes him talk, if he wants to.
    bool showsSignAt(engine::Vec2 at) const;
    bool standsAt(engine::Vec2 at) const;
    void touched();

 private:
    enum State { NORMAL, WAIT, TALK };
    void walk();
    void arrive();
    void face();
    void showDialogTip(bool yes);
    void talk();
    void say(const std::string& text);

    const Kind who;
    const int home;
    int from, to = 0;
    int legs = 0;  // since he came, or since the last talk in his area
    State state = NORMAL;
    engine::Sprite *body, *sign;
    engine::Node* speech;  // holds the bubble; what it runs goes on while he walks
};

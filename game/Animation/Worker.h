// A farmer, a soldier or an officer who walks between the waypoints of an area of the city. Now and then a sign appears above a
// worker, who then talks when tapped.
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
    bool quiet() const { return state == NORMAL; }  // neither talks nor shows the sign
    void rest();                                    // removes the sign; the next one comes only after some more legs

    // Whether a point of the world is on or near the visible sign, or on the body. `touched` makes a worker with a sign talk.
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
    int legs = 0;  // since the worker appeared, or since the last talk in the area
    State state = NORMAL;
    engine::Sprite *body, *sign;
    engine::Node* speech;  // holds the speech bubble, and its actions apart from those of the walk
};

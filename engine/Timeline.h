// Animates nodes of a layout together. A key sets how a node looks at one moment; between keys, values are interpolated.
//
//     <timeline name="open" auto="true">
//         <key at="0"   node="star" scale="0" opacity="0"/>
//         <key at="0.3" node="star" scale="1.2" opacity="1" ease="out"/>
//         <key at="0.4" node="star" scale="1" tell="starShown"/>
//     </timeline>
//
// `dx` and `dy` are distances from the node's place in the layout. `tell` names an event; see Node::on.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/Action.h"

namespace engine {

class Timeline : public Node {
 public:
    enum Property { scaleX, scaleY, opaque, turn, dx, dy, red, green, blue, properties };
    struct Key {
        float at = 0;
        std::string node, picture, tell;
        std::optional<float> values[properties];
        Easing ease = ease::linear;  // easing from the previous key to this one
    };
    void add(Key key);  // call it in the order of time
    void setLoop(bool yes) { loops = yes; }
    void setAuto(bool yes) { starts = yes; }  // plays whenever the node enters the running scene

    void play();  // from its start

    void update(float seconds) override;
    static void registerElement();  // the layout elements `timeline` and `key`

 protected:
    void entered() override;

 private:
    struct Actor {
        Weak<Node> node;
        Vec2 home, offset;
        std::vector<const Key*> keys;
    };
    void show(Actor& actor, float time) const;
    void follow(Size newRoom);
    std::vector<Key> keys;
    std::map<std::string, Actor> actors;
    float time = 0;
    Size room;  // size of the parent, which contains the animated nodes
    bool loops = false, starts = false, going = false;
};

}  // namespace engine

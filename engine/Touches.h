// Brings every finger to the node that it touches, and keeps the two together until it is lifted. Touch.h tells the rules.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <utility>
#include <vector>

#include "engine/Meaning.h"
#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

class Touches {
 public:
    using Watcher = std::function<void(const Touch&)>;

    // `afresh` after a pause, whatever the clock says. Who taps on in one place may drag, but taps only what he meant from the
    // first: see `repeats`.
    void down(Node* scene, int finger, Vec2 at, bool afresh);
    void move(int finger, Vec2 at);
    void up(int finger, Vec2 at);
    void cancel(int finger);  // as if it had never come down
    void wheel(Node* scene, Vec2 at, float lines);
    void pass(float seconds);
    Node* owner(int finger) const;
    bool holds(const Node& node) const;  // a finger rests on it, or on something that it contains

    void watch(Node& node, Watcher watcher);
    void forget(const Node& removed);  // it and all below it hear nothing more

 private:
    struct Finger {
        Touch touch;
        Weak<Node> owner;
        Meaning meant;
        bool again = false;   // one of a run, and in vain
        bool caught = false;  // has stopped something that glided
    };
    // Taps that follow one another in one place.
    struct Run {
        Meaning meant;
        Vec2 at;
        double last, counted;  // by the stage's clock: the last tap of all, and the last one that was not in vain
    };
    void tell(const Touch& touch);
    void follow(Touch& touch, Vec2 at, Touch::Phase phase);
    bool repeats(const Finger& finger, bool afresh);
    bool offer(Node& node, Vec2 inParent, Finger& finger);
    template <class F>
    bool claims(Node& node, Finger& finger, const F& ask);
    void cancel(Finger& finger);

    std::map<int, Finger> fingers;
    std::optional<Run> run;
    std::vector<std::pair<Weak<Node>, Watcher>> watchers;
};

}  // namespace engine

// Assigns each finger to the node that it touches, until it is lifted. See Touch.h for the rules.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <utility>
#include <vector>

#include "engine/Node.h"
#include "engine/TapTarget.h"
#include "engine/Touch.h"

namespace engine {

class Touches {
 public:
    using Watcher = std::function<void(const Touch&)>;

    // `afresh`: the tap is never ignored, as if after a pause; see `repeats`.
    void down(Node* scene, int finger, Vec2 at, bool afresh);
    void move(int finger, Vec2 at);
    void up(int finger, Vec2 at);
    void cancel(int finger);  // ends the touch; its owner gets `touchCancelled`
    void wheel(Node* scene, Vec2 at, float lines);
    void advance(float seconds);
    Node* owner(int finger) const;
    bool holds(const Node& node) const;  // whether the node or a descendant owns a touch

    void watch(Node& node, Watcher watcher);
    void forget(const Node& removed);  // drops the touches of the node and its descendants, without `touchCancelled`

 private:
    struct Finger {
        Touch touch;
        Weak<Node> owner;
        TapTarget target;
        bool again = false;   // the tap is to be ignored; see `repeats`
        bool caught = false;  // `touchArrived` has claimed the touch, as when it stops a gliding list
    };
    // A series of quick taps in one place.
    struct TapSeries {
        TapTarget target;
        Vec2 at;
        double last, counted;  // times of the last tap, and of the last one that was not ignored
    };
    void tell(const Touch& touch);
    void follow(Touch& touch, Vec2 at, Touch::Phase phase);
    bool repeats(const Finger& finger, bool afresh);
    bool offer(Node& node, Vec2 inParent, Finger& finger);
    template <class F>
    bool claims(Node& node, Finger& finger, const F& ask);
    void cancel(Finger& finger);

    std::map<int, Finger> fingers;
    std::optional<TapSeries> series;
    std::vector<std::pair<Weak<Node>, Watcher>> watchers;
};

}  // namespace engine

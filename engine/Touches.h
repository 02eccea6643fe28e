// Brings every finger to the node that it touches, and keeps the two together until it is lifted. Touch.h tells the rules.
#pragma once

#include <functional>
#include <map>
#include <utility>
#include <vector>

#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

class Touches {
 public:
    using Watcher = std::function<void(const Touch&)>;

    void down(Node* scene, int finger, Vec2 at, bool again);
    void move(int finger, Vec2 at);
    void up(int finger, Vec2 at);
    void cancel(int finger);  // as if it had never come down
    void wheel(Node* scene, Vec2 at, float lines);
    void pass(float seconds);
    Node* owner(int finger) const;

    void setPriority(Node& node, int priority);
    void watch(Node& node, Watcher watcher);
    void forget(const Node& removed);  // it and all below it hear nothing more

 private:
    struct Finger {
        Touch touch;
        Weak<Node> owner;
    };
    void tell(const Touch& touch);
    void follow(Touch& touch, Vec2 at, Touch::Phase phase);
    void findOwner(Node& scene, Finger& finger);
    bool offer(Node& node, Vec2 inParent, Finger& finger);
    template <class F>
    bool claims(Node& node, Finger& finger, const F& ask);
    void cancel(Finger& finger);

    std::map<int, Finger> fingers;
    Weak<Node> lastTouched;
    std::vector<std::pair<int, Weak<Node>>> first;
    std::vector<std::pair<Weak<Node>, Watcher>> watchers;
};

}  // namespace engine

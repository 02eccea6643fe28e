// What the player means by a tap: the button, row or place and, for a button, its text and the numbers on it, such as a price.
#pragma once

#include <string>

#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

class TapTarget {
 public:
    TapTarget() = default;
    TapTarget(Node* owner, Vec2 at);                     // a tap at `at`, claimed by `owner`
    explicit operator bool() const { return bool(on); }  // false for a tap on nothing
    // Whether a later tap in the same place means the same: equal target or `continuesTo`, equal text, and no higher price.
    bool covers(const TapTarget& later) const;
    bool says(const TapTarget& same) const { return words == same.words; }
    const TapPolicy& tapPolicy() const { return policy; }

 private:
    void read(const Node& node);

    Weak<Node> on;  // the node that is hit or, in a row with a key, the list
    std::string row, words, digits;
    Vec2 place;  // on content that can move under the finger, such as a map
    TapPolicy policy;
};

}  // namespace engine

// What a tap means: which button, row or place is hit, what is written on it, and the numbers there, such as a price. All of it
// is read off what the player sees, so that no button needs to tell.
#pragma once

#include <string>

#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

class TapTarget {
 public:
    TapTarget() = default;
    TapTarget(Node* owner, Vec2 at);                     // of a tap that this node takes
    explicit operator bool() const { return bool(on); }  // or it does nothing
    // Whether a tap in the same place that means `later` still does what the player wanted: the same with the same thing, for no
    // higher price.
    bool covers(const TapTarget& later) const;
    bool says(const TapTarget& same) const { return words == same.words; }
    const TapPolicy& tapPolicy() const { return policy; }

 private:
    void read(const Node& node);

    Weak<Node> on;  // the button or cell; the list, if that knows whom the row shows
    std::string row, words, digits;
    Vec2 place;  // on what can move below the finger, such as a map
    TapPolicy policy;
};

}  // namespace engine

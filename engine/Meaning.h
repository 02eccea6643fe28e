// What a tap means: which button, row or place is hit, what is written on it, and the numbers there, such as a price. All of it
// is read off what the player sees, so that no button needs to tell.
#pragma once

#include <string>

#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

class Meaning {
 public:
    Meaning() = default;
    Meaning(Node* owner, Vec2 at);                       // of a tap that this node takes
    explicit operator bool() const { return bool(on); }  // or it does nothing
    // Whether a tap in the same place that means `later` still does what the player wanted: the same with the same thing, for no
    // higher price.
    bool covers(const Meaning& later) const;
    bool says(const Meaning& same) const { return words == same.words; }
    const Haste& haste() const { return hurry; }

 private:
    void read(const Node& node);

    Weak<Node> on;  // the button or cell; the list, if that knows whom the row shows
    std::string row, words, digits;
    Vec2 place;  // on what can move below the finger, such as a map
    Haste hurry;
};

}  // namespace engine

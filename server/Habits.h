// The language of the game leaves a server some freedom, and the game must get along with each. This one takes another when it is
// told to, so that a scenario can play against it.
#pragma once

#include <string>

namespace server {

enum class Habit {
    own,
    newsFirst,  // news that a request causes come before the answer to it
    turned,     // records of a list come in the opposite order
    bare,       // numbers that are 0 are not sent
    full,       // every number and text is sent, also where it says nothing
};
Habit habitNamed(const std::string& name);

// A message of that type as a server with such a habit writes it.
std::string inHabit(Habit habit, const char* type, std::string message);

}  // namespace server

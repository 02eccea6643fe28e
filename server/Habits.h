// The protocol leaves servers some freedom in how they write messages, and the game must understand all variants. For scenarios,
// this server can write them in other ways than its own.
#pragma once

#include <string>

namespace server {

enum class Habit {
    own,
    newsFirst,  // pushes that a request causes come before its answer
    turned,     // lists of records come in reverse order
    bare,       // 0 and false are left out where that means the same
    full,       // single values that are not set are sent as 0, false or "" where that means the same
};
Habit habitNamed(const std::string& name);

// Rewrites a message of the given type as such a server would write it.
std::string inHabit(Habit habit, const char* type, std::string message);

}  // namespace server

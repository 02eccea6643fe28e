// The places that the player has marked. The server keeps them; they are fetched with every sync, and from then on changed here
// as it agrees. A bookmark is known by its place, kingdom included.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "rules/Bookmarks.h"
#include "rules/WorldMap.h"

struct Bookmark {
    std::string name;
    rules::Place point;
    int type = rules::FRIEND_MARK;
    bool operator==(const Bookmark&) const = default;
};

namespace BookMarkHelper {

// Nothing happens when they are known.
void fetch(std::function<void()> done, std::function<void(int result)> failed = {});
const std::vector<Bookmark>& all();  // as they were fetched, then as they were added
const Bookmark* find(rules::Place place);
bool isCountLimit();
std::string iconOf(int type);

// Each confirms with a toast. `ended` hears whether the server has agreed.
using Ended = std::function<void(bool agreed)>;
void add(const Bookmark& mark, Ended ended);
void edit(const Bookmark& mark, Ended ended);
void remove(const Bookmark& mark, Ended ended);

}  // namespace BookMarkHelper

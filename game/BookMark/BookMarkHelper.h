// The player's bookmarks of places on the map: loaded at every sync, then changed here when the server has accepted a change. A
// bookmark is identified by its place, kingdom included.
#pragma once

#include <string>
#include <vector>

#include "game/Core/Expiring.h"
#include "rules/Bookmarks.h"
#include "rules/WorldMap.h"

struct Bookmark {
    std::string name;
    rules::Place point;
    int type = rules::FRIEND_MARK;
    bool operator==(const Bookmark&) const = default;
};

namespace BookMarkHelper {

// Does nothing if the bookmarks are loaded.
void fetch(ExpiringCallback<int> failed = {});
const std::vector<Bookmark>& all();  // in the order of loading, new ones last
const Bookmark* find(rules::Place place);
bool isCountLimit();
std::string iconOf(int type);

// These show a toast on success. `ended` gets whether the server has accepted the change.
using Ended = ExpiringCallback<bool>;
void add(const Bookmark& mark, Ended ended);
void edit(const Bookmark& mark, Ended ended);
void remove(const Bookmark& mark);

}  // namespace BookMarkHelper

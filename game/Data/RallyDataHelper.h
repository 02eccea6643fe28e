// The rallies of the player's alliance, and its defend rallies: those of enemies against a member or the headquarters, with the
// reinforcements there. A rally's id is the user id of its leader.
#pragma once

#include <cstdint>
#include <map>

#include "proto/rally.pb.h"

class Rallies {
 public:
    void sync(const msg::RallyRecord& rally);  // ignores a record without `rally_info`
    void remove(int64_t rallyId);

    const std::map<int64_t, msg::RallyRecord>& all() const { return records; }
    const msg::RallyRecord* getRallyDataById(int64_t rallyId) const;  // nullptr if unknown
    bool isJoinRally(int64_t rallyId) const;                          // whether the player takes part
    int getJoinPlayerNumById(int64_t rallyId) const;
    int64_t getRallyCapacityById(int64_t rallyId) const;  // the units that members can still send
    bool isAllyAgainst(const msg::Point& place) const;    // whether another member leads a rally there

    // Adds or updates a march. With `keepsPlace`, an updated one does not move to the end of the list.
    void putMarch(int64_t rallyId, const msg::MarchInfo& march, bool keepsPlace);
    void removeMarch(int64_t rallyId, const msg::MarchInfo& march);
    void removeMarchesOf(int64_t rallyId, int64_t playerId);

 private:
    std::map<int64_t, msg::RallyRecord> records;
};

namespace RallyDataHelper {

Rallies& rallies();
Rallies& defendRallies();
void clear();  // when the player has left the alliance

}  // namespace RallyDataHelper

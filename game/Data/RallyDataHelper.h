// The rallies of the player's alliance, and its defend rallies: those of enemies against a member, which the others answer with
// reinforcements. A rally has the id of its leader. The war badge follows every change.
#pragma once

#include <cstdint>
#include <map>

#include "proto/rally.pb.h"

class Rallies {
 public:
    void sync(const msg::RallyRecord& rally);  // one without a head changes nothing
    void remove(int64_t rallyId);

    const std::map<int64_t, msg::RallyRecord>& all() const { return records; }
    const msg::RallyRecord* getRallyDataById(int64_t rallyId) const;  // nullptr when there is none
    bool isJoinRally(int64_t rallyId) const;                          // the player takes part
    int getJoinPlayerNumById(int64_t rallyId) const;
    int64_t getRallyCapacityById(int64_t rallyId) const;  // the troops that members may still send
    bool isAllyAgainst(const msg::Point& place) const;    // somebody but the player leads one there

    // Marches that join a rally, change, or leave it. One that changes may keep its place, or come last.
    void putMarch(int64_t rallyId, const msg::MarchInfo& march, bool keepsPlace);
    void removeMarch(int64_t rallyId, const msg::MarchInfo& march);
    void removeMarchesOf(int64_t rallyId, int64_t playerId);

 private:
    std::map<int64_t, msg::RallyRecord> records;
};

namespace RallyDataHelper {

Rallies& rallies();
Rallies& defendRallies();
void clear();  // the player has left his alliance

}  // namespace RallyDataHelper

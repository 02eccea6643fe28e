// Who holds the headquarters of a kingdom, and what follows from it: the phases, the king, his titles. The battles for it and its
// garrison are the marches'. The king is whoever leads the holding alliance; an alliance that dissolves leaves a truce without
// one.
#pragma once

#include "proto/kingdom.pb.h"
#include "rules/Headquarters.h"
#include "server/World.h"

namespace msg {
class GetKingdomInfoResp;
}

namespace server {

constexpr int KINGDOMS[] = {1, 2};  // that this server stands in for

struct Headquarters {
    rules::KingDomState phase = rules::KingDomState::IDLE;
    int64_t allianceId = 0, kingId = 0;
};
Headquarters headquartersOf(const World& world, int area);

// A member of an alliance has won it: a war begins anew. Tells the kingdom; the old garrison is the caller's.
void takeHeadquarters(World& world, int area, const Player& conqueror);

using OnTruce = Listener<struct Truce, World&, int>;  // of an area: the garrison goes home

void giveTitle(World& world, int area, int titleId, int64_t userId);  // its holder loses it, and he the one he had

void describe(const World& world, int area, msg::GetKingdomInfoResp& resp);
void tellKingdom(World& world, int area, msg::NotifyKingdomInfoResp news);  // who lives there, and who looks at its headquarters

}  // namespace server

// Research: checks and pays for the next level of a technology, and starts the job.
#include "rules/Research.h"

#include "proto/requests/Research.h"
#include "rules/Buildings.h"
#include "server/Buffs.h"
#include "server/Handler.h"
#include "server/Jobs.h"
#include "server/Stocks.h"

namespace server::research {

namespace {

// `level` must be the row that follows the player's current level, as the conditions are looked up
// for that one. At level 3 the conditions of level 4 count: if one asks for level 2 of another
// technology, level 1 is not enough.
bool mayBegin(const Player& player, int techId, const rules::TechLevel& level) {
    for (const auto& other : rules::getTechConditions(techId, techLevel(player, techId) + 1))
        if (techLevel(player, other.id) < other.num) return false;
    return usableLevel(player, rules::BUILDING_ID_TECHNOLOGY) >= level.centerLevel;
}

const Handler research{msg::REQUEST_RESEARCH_ACADEMY_ID,
                       [](World& world, Player& player, const msg::ResearchTechReq& req, msg::ResearchTechResp& resp) {
                           const auto* next = rules::getTechLevel(req.tech_id(), techLevel(player, req.tech_id()) + 1);
                           // No next row has two causes: a known technology is at its top, an
                           // unknown id is a bad request.
                           if (!next) return int(rules::tech.find(req.tech_id()) ? highestLevel : badRequest);
                           if (findJob(player, rules::BlockStateConfig::TECHNOLOGY)) return int(jobRuns);
                           if (!mayBegin(player, req.tech_id(), *next)) return int(requirementsMissing);
                           // The last check, because it already takes the cost. A research refused
                           // for another reason has cost nothing.
                           if (!changeResources(player, rules::wholeShare(next->cost, -1))) return int(tooFewResources);
                           // The level of the technology is not raised here; only the running job
                           // is recorded.
                           auto& job = *player.mutable_game()->mutable_time_list()->mutable_research_state();
                           job.set_tech_id(req.tech_id());
                           // The duration is worked out with the speed at the moment of the start.
                           double speed = buffsOf(player).one(rules::BuffDescIdConfig::researchSpeed);
                           *job.mutable_block_state() = startJob(world, rules::getResearchTime(*next, speed));
                           *resp.mutable_research_state() = job;
                           return int(done);
                       }};

}  // namespace

}  // namespace server::research

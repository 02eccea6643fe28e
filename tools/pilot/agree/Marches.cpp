// Compares client and server: the player's marches, the warnings of the radar, and the alliance's rallies.
#include "rules/Marches.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/March/MarchTroopManager.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

using Counts = Differences::Counts;

// Files each march under its id in three tables, so a difference in kind, troops or end is
// reported separately.
void compareLegs(const msg::SyncDateResp& server, Differences& found) {
    struct Legs {
        Counts kinds, troops, ends;
        void add(const msg::MarchInfo& leg) {
            // Adds 1 so that type 0 is stored as 1 and stays distinct from the 0 that looking up
            // an absent march would give.
            kinds[leg.march_id()] = 1 + leg.march_type();
            troops[leg.march_id()] = rules::getTroopNumber(leg);
            // A march without an end time is entered as 0, so it agrees only with one that has
            // none either or ends at 0.
            ends[leg.march_id()] = rules::getEndTime(leg).value_or(0);
        }
    } known, kept;
    for (const MarchTroop* march : MarchTroopManager::MyTroops()) known.add(march->info());
    for (const auto& leg : server.troop_info().march_info()) kept.add(leg);
    found.compare("kind of march", known.kinds, kept.kinds);
    found.compare("troops of march", known.troops, kept.troops);
    found.compare("end of march", known.ends, kept.ends);
}

// The client has one list of warnings and the server two, so both server lists go into one table
// by march id. If a march is in both, the entry from the conflicts stays, because it is written
// last.
void compareWarnings(const msg::SyncDateResp& server, Differences& found) {
    Counts known, kept;
    auto note = [](Counts& ends, const msg::RadarEntry& warning) {
        ends[warning.scount_base_message().march_id()] = warning.scount_base_message().end_time();
    };
    for (const auto& [key, warning] : RadarDataHelper::getRadarlist()) note(known, warning);
    for (const auto& warning : server.troop_info().defends()) note(kept, warning);
    for (const auto& warning : server.troop_info().conflicts()) note(kept, warning);
    found.compare("warning of march", known, kept);
}

void compareRallies(const msg::SyncDateResp& server, Differences& found) {
    struct Armies {
        Counts members, troops;
        void add(const msg::RallyRecord& rally) {
            // Counts one more than the marches listed, so a rally that nobody has joined still
            // gets an entry with 1.
            members[rally.rally_info().rally_id()] = 1 + rally.rally_marches_size();
            // Sums up over the marches, starting from 0: marches of 100 and 250 troops give 350,
            // with 3 members above. Without marches, the rally gets no entry here.
            for (const auto& march : rally.rally_marches()) troops[rally.rally_info().rally_id()] += rules::getTroopNumber(march);
        }
    };
    auto compare = [&found](const std::string& what, const Rallies& rallies, const auto& records) {
        Armies known, kept;
        for (const auto& [id, rally] : rallies.all()) known.add(rally);
        for (const auto& rally : records) kept.add(rally);
        found.compare("members of " + what, known.members, kept.members);
        found.compare("troops of " + what, known.troops, kept.troops);
    };
    compare("rally", RallyDataHelper::rallies(), server.alliance_data().rallies());
    compare("defence against rally", RallyDataHelper::defendRallies(), server.alliance_data().defend_rallies());
}

const ConsistencyCheck legs{compareLegs}, warnings{compareWarnings}, rallies{compareRallies};

}  // namespace

// Compares client and server: the commander's skills and equipment, the forge, the prison and the monument.
#include "game/Data/AltarData.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Prison/PrisonHelper.h"
#include "proto/prison.pb.h"
#include "rules/Forge.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

using Counts = Differences::Counts;

// If an id occurs in two rows, the later row replaces the earlier one; the counts are not added
// up.
Counts countsOf(const msg::Rows<msg::IdCount>& rows) {
    Counts counts;
    for (const auto& row : rows) counts[row.id()] = row.count();
    return counts;
}

// Numbers the skills from 1, while the list starts at 0: the points 3, 0, 5 become 1 → 3, 2 → 0, 3
// → 5.
Counts skillsOf(const msg::HeroInfo& hero) {
    Counts points;
    for (int i = 0; i < hero.skill_points_size(); ++i) points[i + 1] = hero.skill_points(i);
    return points;
}

// Keeps the instance id, so two different pieces with the same item id still count as different in
// a slot.
Counts wornBy(const msg::HeroInfo& hero) {
    Counts pieces;
    for (const auto& slot : hero.hero_singele_equipment()) pieces[slot.index()] = slot.instance_id();
    return pieces;
}

// Describes each piece of equipment by a number: the digits of its id, followed by two digits for each socket, which name the
// medal there.
Counts piecesOf(const auto& pieces) {
    Counts looks;
    for (const msg::EquipmentBean& piece : pieces) {
        // The reference points into the map, so the loop below updates the stored entry itself.
        // With id 1203 and medals 7 and 12 in two sockets, it grows from 1203 to 120307 and then
        // to 12030712. This needs medal numbers below 100, as a larger one would carry into the
        // digits before it.
        int64_t& look = looks[piece.instance_id()] = piece.id();
        for (int socket = 1; socket <= rules::GEM_SOCKETS; ++socket) look = look * 100 + rules::getGemIn(piece, socket);
    }
    return looks;
}

void compareCommander(const msg::SyncDateResp& server, Differences& found) {
    const auto &mine = CommaderData::info(), &his = server.hero_syns();
    found.compare("commander's portrait", mine.hero_id(), his.hero_id());
    found.compare("free skill points", mine.free_skill_point(), his.free_skill_point());
    found.compare("points in skill", skillsOf(mine), skillsOf(his));
    found.compare("piece in slot", wornBy(mine), wornBy(his));
    found.compare("bounty", mine.money(), his.money());
}

void compareForge(const msg::SyncDateResp& server, Differences& found) {
    const auto &materials = EquipMaterialGemHelper::getMaterials(), &gems = EquipMaterialGemHelper::getGems();
    found.compare("material", Counts(materials.begin(), materials.end()), countsOf(server.material()));
    found.compare("medal", Counts(gems.begin(), gems.end()), countsOf(server.gem()));
    found.compare("piece", piecesOf(EquipMaterialGemHelper::getEquipment()), piecesOf(server.equipment()));
}

void comparePrison(const msg::SyncDateResp& server, Differences& found) {
    // Reduces start and duration to the time that is left. A start of 1000 with a duration of 600
    // and a start of 1100 with 500 both end at 1600, so they agree.
    auto leftOf = [](int64_t start, int64_t duration) { return PrisonHelper::timeLeft(start, start + duration).seconds; };
    // Checks only how many prisoners there are, not who they are.
    found.compare("prisoners", int64_t(PrisonHelper::getPrisoners().size()), server.prisonbean_size());
    found.compare("seconds of the monument's blessing", leftOf(AltarData::getStartTime(), AltarData::getDuration()),
                  leftOf(server.memorial_buffer().start_time(), server.memorial_buffer().duration()), 1);
}

// Nothing else here refers to the three functions, so a new one has to be handed to a
// ConsistencyCheck as well.
const ConsistencyCheck commander{compareCommander}, forge{compareForge}, prison{comparePrison};

}  // namespace

// Gives players points in the current events for what they do.
#include <map>

#include "rules/Buildings.h"
#include "rules/Commander.h"
#include "rules/Quests.h"
#include "rules/Research.h"
#include "rules/Troops.h"
#include "server/Alliance.h"
#include "server/Deeds.h"
#include "server/events/Runs.h"

namespace server {

namespace {

using Actions = std::map<std::string, int64_t>;  // amounts, by the `typeFunciton` of the points table

// Names the action after the unit's tier: 100 trained units of tier 3 become troopTrainingTier3 =
// 100 and development = 100 times the unit's power. For wounds and kills development is 0. An
// unknown unit gives no actions, and so no points.
Actions unitActions(const char* action, const rules::UnitKind* unit, int64_t num, bool addsPower) {
    if (!unit) return {};
    return {{action + std::to_string(unit->troopLv), num}, {"development", addsPower ? unit->power * num : 0}};
}

// Counts the power of the reached level under two names, since a points table may reward the
// specific action, general development or both.
template <class Level>
Actions developmentActions(const char* action, const Level* reached) {
    if (!reached) return {};
    return {{action, reached->power}, {"development", reached->power}};
}

Actions actionsOf(const Deed& deed) {
    constexpr int HIGH_STAKES = 2;
    constexpr const char* gathering[] = {"goldGather", "foodGather", "woodGather", "oilGather", "steelGather", "cashGather"};
    switch (deed.kind) {
        case Deed::spunWheel:
            return {{deed.id == HIGH_STAKES ? "highRollerCasino" : "commonCasino", deed.num}};
        case Deed::built:
            return developmentActions("buildingDevelopment", rules::getBuildingInfoByLevel(deed.id, deed.level));
        case Deed::researched:
            return developmentActions("researchDevelopment", rules::getTechLevel(deed.id, deed.level));
        case Deed::trained:
            return unitActions("troopTrainingTier", rules::troopConfig.find(deed.id), deed.num, true);
        case Deed::builtTraps:
            return unitActions("trapBuildTier", rules::trapConfig.find(deed.id), deed.num, true);
        case Deed::wounded:
            return unitActions("hospitalizedTroopTier", rules::troopConfig.find(deed.id), deed.num, false);
        case Deed::killed:
            return unitActions("killTrooptier", rules::troopConfig.find(deed.id), deed.num, false);
        case Deed::gathered:
            // The cast turns a negative id into a huge number, so one comparison catches both ends
            // of the range. Ids outside it count as the first resource.
            return {{gathering[size_t(deed.id) < std::size(gathering) ? deed.id : 0], deed.num}};
        case Deed::beatRebel:
            return {{"killrebel" + std::to_string(deed.level), deed.num}};
        default:
            return {};
    }
}

// Tries the same actions on the current event of each kind, so one deed can score in several
// events at once. `actions` is a copy because the lookup below inserts missing names.
void scoreActions(World& world, Player& player, Actions actions) {
    if (actions.empty()) return;
    for (EventKind kind : rules::eventKinds) {
        EventWindow window = eventsAround(kind, kingdomOf(player), world.now()).now;
        rules::Event event(kind, window.eventId, eventTablesOf(kingdomOf(player)));
        // An event gives no points during its first preTime seconds, although its window has
        // begun.
        if (!event || world.now() < double(window.startTime + event.row().preTime)) continue;
        // Where only alliances compete, a player without one has nobody to score for.
        if (!event.row().has(rules::EntrantKind::solo) && !allianceOf(player)) continue;
        int64_t points = 0;
        // Actions that the player did not do count as 0. If the table gives 5 for
        // troopTrainingTier3, 100 such units bring 500 points.
        for (const auto* action : event.actions()) points += action->value * actions[action->typeFunciton];
        if (points > 0) score(world, player, kind, window, points);
    }
}

const OnDeed scoreDeed{[](World& world, Player& player, const Deed& deed) { scoreActions(world, player, actionsOf(deed)); }};

// Gives points for claimed quests and the commander's new levels, not for the total power: reviving a commander raises that, too.
const OnChange scoreGrowth{[](World& world, const Player* before, Player& player) {
    // Without an earlier state there is nothing to compare with.
    if (!before) return;
    auto questsOf = [](const Player& player) -> auto& { return player.game().quest_info().finish_quest_ids().id(); };
    int64_t power = 0;
    // Starts at the old length, which relies on newly claimed quests being appended to the list.
    for (int i = questsOf(*before).size(); i < questsOf(player).size(); ++i)
        power += rules::getQuestPower(questsOf(player)[i].id());
    int former = before->game().hero_syns().level(), level = player.game().hero_syns().level();
    // Counts only the difference: from level 3 to 5 it is the power of level 5 less that of level
    // 3. A level that stays or falls adds nothing.
    if (level > former) power += rules::getCommanderPower(level) - rules::getCommanderPower(former);
    if (power) scoreActions(world, player, {{"development", power}});
}};

}  // namespace

}  // namespace server

#include "server/Statistics.h"

#include "rules/Statistics.h"
#include "server/Deeds.h"
#include "state/alliance.pb.h"
#include "state/map.pb.h"
#include "state/profile.pb.h"

namespace server {

namespace {

void count(Player& player, const char* property, int64_t num = 1) {
    if (num) (*player.MutableExtension(state::profile)->mutable_statistics())[property] += num;
}

int64_t lookUp(const google::protobuf::Map<std::string, int64_t>& statistics, const std::string& property) {
    auto found = statistics.find(property);
    return found == statistics.end() ? 0 : found->second;
}

const OnDeed deeds{[](World&, Player& player, const Deed& deed) {
    static const std::map<Deed::Kind, const char*> properties{
        {Deed::helped, "ALLIANCE_HELP_NUM"},
        {Deed::gathered, "RESOURCE_COLLECT_NUM"},
        {Deed::lostTroops, "LOSE_TROOPS_COUNT"},
        {Deed::beatRebel, "KILL_NPC"},
    };
    // LATER(alliance): battles, transports, prisoners, events
    if (auto found = properties.find(deed.kind); found != properties.end()) count(player, found->second, deed.num);
}};

}  // namespace

int64_t statisticOf(const Player& player, const std::string& property) {
    if (property == "POWER") return player.game().user_info().power();
    if (property == "KILL_TROOPS_COUNT") return player.game().user_info().kill();
    return lookUp(player.GetExtension(state::profile).statistics(), property);
}

int64_t statisticOf(const World& world, int64_t allianceId, const std::string& property) {
    const auto& alliance = *world.find<state::Alliance>(allianceId);
    const auto* kingdom = world.find<state::Kingdom>(alliance.kingdom());
    bool holds = property == rules::WONDER_OCCUPY_TIME && kingdom && kingdom->alliance_id() == allianceId;
    return lookUp(alliance.statistics(), property) + (holds ? int64_t(world.now()) - kingdom->start_time() : 0);
}

void countHolding(World& world, int64_t allianceId, int64_t seconds) {
    if (world.find<state::Alliance>(allianceId))
        (*world.edit<state::Alliance>(allianceId).mutable_statistics())[rules::WONDER_OCCUPY_TIME] += seconds;
}

}  // namespace server

// Compares client and server: stocks, VIP, buildings, units, research, the commander, the power and running jobs.
#include <cmath>

#include "game/Core/System.h"
#include "game/Data/BlockStateData/TimedJob.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserVip.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

using Counts = Differences::Counts;
using rules::BlockStateConfig;

Counts countsOf(const std::vector<rules::Amount>& amounts) {
    Counts counts;
    // Adds instead of assigning, so entries with the same id are summed.
    for (auto [id, num] : amounts) counts[id] += num;
    return counts;
}

// Takes the getters for the key and the number as member pointers, so one function serves every
// repeated field of the message. Rows with the same key are summed: two rows of item 7 with 2 and
// 3 pieces give 7 -> 5.
template <class Rows, class Id, class Num>
Counts countsOf(const Rows& rows, Id id, Num num) {
    Counts counts;
    for (const auto& row : rows) counts[(row.*id)()] += (row.*num)();
    return counts;
}

void compareStocks(const msg::SyncDateResp& server, Differences& found) {
    const auto& info = server.user_info();
    found.compare("gold", UserData::getGold(), info.gold());
    found.compare("loyalty", UserData::getLoyalty(), info.loyalty());
    // The last argument is the leeway, here one point.
    found.compare("energy", UserData::getEnergy(), info.energy(), 1);
    // Tolerates a difference of four seconds' yield. The client updates stocks once a second, the server at the exact time, so
    // each change of the yield can cause a difference of one second's yield.
    constexpr double SECONDS = 4;
    // Indexed by the resource's code, so the names must keep the order of the codes, with an
    // unused entry at 0.
    constexpr const char* names[] = {"", "food", "wood", "oil", "steel", "cash"};
    rules::Resources stock = rules::stockOf(info);
    for (int code = rules::RES_NUM::food; code <= rules::RES_NUM::cash; ++code) {
        auto rate = BuildingResDataHelper::getUpdateDataByResIndex(code);
        // The rates are per hour. With a sum of 7200 the yield is 2 a second, so four seconds
        // allow 8, and the added 1 makes the leeway 9. The added 1 also covers the fraction of the
        // stock that the cast to int64_t cuts off.
        auto leeway = int64_t(std::ceil((rate.inCome + rate.upkeep) / 3600 * SECONDS)) + 1;
        found.compare(names[code], UserData::getNumByResIndex(code), int64_t(stock[code]), leeway);
    }
    const auto& items = ItemData::getItemInfo();
    // Copies the client's items into `Counts`, so that both sides have the same type.
    found.compare("item", Counts(items.begin(), items.end()),
                  countsOf(server.items(), &msg::ItemCount::item, &msg::ItemCount::item_num));
    found.compare("VIP level", UserData::getVipLevel(), info.vip_level());
    found.compare("VIP points", UserData::getVipPoints(), info.vip_point());
}

void compareForces(const msg::SyncDateResp& server, Differences& found) {
    const auto& info = server.user_info();
    Counts levels, research, researched;
    // Keyed by tile, so a building on the wrong tile differs even if its level is right.
    for (const auto& [posId, building] : BuildingDataHelper::all()) levels[posId] = building.level();
    found.compare("building on tile", levels,
                  countsOf(server.buildings(), &msg::BuildingRecord::pos_id, &msg::BuildingRecord::level));
    // Two server records on one tile would merge into one key above, with their levels added.
    // Comparing the client's number of tiles with the raw number of records reveals such a pair.
    found.compare("number of buildings", int64_t(levels.size()), server.buildings_size());
    found.compare("troop", countsOf(TroopTrapData::getTroopData()),
                  countsOf(info.troops(), &msg::TroopCount::troop_type, &msg::TroopCount::troop_num));
    found.compare("trap", countsOf(TroopTrapData::getTrapData()),
                  countsOf(info.traps(), &msg::TrapCount::trap_type, &msg::TrapCount::trap_num));
    found.compare("wounded troop", countsOf(HospitalDataHelper::getHealUnitList()),
                  countsOf(server.heal_unit_list(), &msg::HealUnit::id, &msg::HealUnit::number));
    // Research ids start at 1 but the server's list at 0, so id 5 is at index 4. Each side runs to
    // the length of its own list, so a list that is too short lacks ids instead of being read
    // beyond its end.
    for (int id = 1; id <= UserData::info().tech_points_size(); ++id) research[id] = UserData::getTechLv(id);
    for (int id = 1; id <= info.tech_points_size(); ++id) researched[id] = info.tech_points(id - 1);
    found.compare("research", research, researched);
    found.compare("commander's level", CommaderData::getLevel(), server.hero_syns().level());
    found.compare("commander's experience", CommaderData::getExp(), server.hero_syns().exp());
    found.compare("commander's state", CommaderData::getHeroState(), server.hero_syns().hero_state());
    found.compare("power", UserData::getPower(), info.power());
}

void compareJobs(const msg::SyncDateResp& server, Differences& found) {
    const auto& list = server.time_list();
    Counts client, left;
    // Relies on the kinds from BUILD to CRAFT_EQUIP being consecutive numbers. A kind without a
    // running job gets no key.
    for (int kind = BlockStateConfig::BUILD; kind <= BlockStateConfig::CRAFT_EQUIP; ++kind)
        if (AnyJob* job = AnyJob::running(kind)) client[kind] = job->getLeftTime().seconds;
    // Generic, since the jobs are messages of different types that share only `block_state`. A job
    // without one gets no key, which matches an idle kind on the client's side.
    auto note = [&](int kind, const auto& job) {
        // The server sends a state and not the seconds left, so these are worked out for the
        // present time, to match what the client's job returns.
        if (job.has_block_state()) left[kind] = rules::blockLeftTime(job.block_state(), System::getEpochTime()).seconds;
    };
    note(BlockStateConfig::BUILD, list.building_states());
    note(BlockStateConfig::HOSPITAL, list.hospital_block_state());
    note(BlockStateConfig::TECHNOLOGY, list.research_state());
    note(BlockStateConfig::TRAINING_TROOPS, list.training_state());
    note(BlockStateConfig::CONSTRUCTING_TRAPS, list.training_trap_state());
    note(BlockStateConfig::CRAFT_EQUIP, list.craft_equipment_block_state());
    // A quest carries its kind in the message, while the kinds above are fixed by the field. If
    // two quests name the same kind, the later one counts.
    for (const auto& quest : list.quest_block_state()) note(quest.block_enum_index(), quest);
    // A job that runs on one side only has its key in one map only.
    found.compare("seconds left of job", client, left);
}

// Each check fills its own maps and shares no state with the others, so their order does not
// matter.
const ConsistencyCheck stocks{compareStocks}, forces{compareForces}, jobs{compareJobs};

}  // namespace

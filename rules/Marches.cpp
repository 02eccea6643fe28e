/*
 * Computes where a march is, when it ends and what it carries, from its record and the clock.
 * `MarchRoute` clips the straight route against the forbidden zone once, in its constructor; its
 * time and position methods then work from the two stored fractions. For a record, `getEndTime`
 * builds on `getDuration`, `getWayShare` turns the time left into a share of the route, and
 * `getCurCoord` turns that share into a tile. The transport functions at the end stand apart and
 * work on plain numbers.
 */
#include "rules/Marches.h"

#include <algorithm>
#include <cmath>

#include "proto/march.pb.h"
#include "rules/Constants.h"
#include "rules/MapConfig.h"
#include "rules/Numbers.h"
#include "rules/Troops.h"

namespace rules {

MarchRoute::MarchRoute(const msg::Point& src, const msg::Point& dest)
    : length(std::hypot(dest.x() - src.x(), dest.y() - src.y())) {
    // `from` and `to` bound the part of the route inside the zone. Each `clip` call narrows them
    // by one axis, so what remains is inside on both.
    double from = 0, to = 1;
    // Coordinates are the middles of tiles, so the zone's edges are half a tile further out.
    auto clip = [&](double start, double way, double first, double last) {
        double before = first - .5 - start, behind = last + .5 - start;
        // Along an axis without movement, the divisions below would be by zero. Such a route is
        // either within the band all the way, or outside it, and then `to = 0` empties the range.
        if (way == 0) {
            if (before > 0 || behind < 0) to = 0;
            return;
        }
        // The min and max make this work in both directions, since a negative `way` swaps the two
        // edges.
        from = std::max(from, std::min(before / way, behind / way));
        to = std::min(to, std::max(before / way, behind / way));
    };
    clip(src.x(), dest.x() - src.x(), MapConfig::FOREST_ZONE_START_X, MapConfig::FOREST_ZONE_END_X);
    clip(src.y(), dest.y() - src.y(), MapConfig::FOREST_ZONE_START_Y, MapConfig::FOREST_ZONE_END_Y);
    // If the route misses the zone or only touches it, both fractions stay 0 and `weight()` is 1.
    if (from < to) {
        entry = from;
        exit = to;
    }
}

double MarchRoute::getMarchTime(double speed) const {
    constexpr double MILLIONTHS = 1e6;
    return length * weight() * MILLIONTHS / speed;
}

double MarchRoute::getWayShare(double timeShare) const {
    // Time is counted in units of crossing the whole route at normal speed. With the zone from
    // 0.25 to 0.75, the weight is 4.5; after half the time, 2.25 units are spent, 2 of them in the
    // zone, which gives 0.25 + 2 / 8 = 0.5 of the route.
    double spent = std::clamp(timeShare, 0., 1.) * weight();
    double inZone = std::clamp(spent - entry, 0., (exit - entry) * MARCH_SPEED_MULT);
    return spent - inZone + inZone / MARCH_SPEED_MULT;
}

double getMarchSpeed(int marchType, const std::vector<Amount>& troops, SpeedBuffs buffs) {
    switch (marchType) {
        case MARCH_SCOUT:
            return constant(Constant::scoutSpeed);
        case MARCH_RESOURCE_HELP:
            return constant(Constant::transferSpeed) * (1 + buffs.resHelpSpeed);
        case MARCH_RELEASE:
            return constant(Constant::commanderEscapeSpeed) * (1 + buffs.troopSpeed);
        default:
            // Calls the overload that takes only the troops.
            return getMarchSpeed(troops) * (1 + buffs.troopSpeed);
    }
}

// --- the data of a march record

std::vector<Amount> getTroops(const msg::MarchInfo& march) {
    const auto& record = march.troop_info();
    std::vector<Amount> troops;
    // Kinds and numbers are parallel lists; if their lengths differ, the surplus entries are
    // ignored.
    for (int i = 0; i < std::min(record.troop_types_size(), record.troops_num_size()); ++i)
        troops.push_back({record.troop_types(i), record.troops_num(i)});
    return troops;
}

void setTroops(msg::MarchTroopInfo& record, const std::vector<Amount>& troops) {
    record.clear_troop_types();
    record.clear_troops_num();
    for (auto [kind, num] : troops) {
        if (num <= 0) continue;
        record.add_troop_types(kind);
        record.add_troops_num(num);
    }
}

int64_t getTroopNumber(const msg::MarchInfo& march) {
    int64_t sum = 0;
    for (int64_t num : march.troop_info().troops_num()) sum = addAmounts(sum, num);
    return sum;
}

std::vector<Amount> getCargo(const msg::MarchInfo& march) {
    const auto& record = march.resource_info();
    std::vector<Amount> cargo;
    for (int i = 0; i < std::min(record.resource_type_size(), record.resource_num_size()); ++i)
        cargo.push_back({record.resource_type(i), MathFloor(double(record.resource_num(i)) * (1 - record.tax()))});
    return cargo;
}

int64_t getDuration(const msg::MarchInfo& march) {
    if (march.march_type() != MARCH_ENCAMP_RESOURCE) return march.duration();
    const auto& gathering = march.collect_info();
    // Rounded up, so that 1000 units at speed 3 take 334. Without a speed the duration is 0, which
    // `getGathered` treats as finished.
    return gathering.gather_speed() > 0 ? MathCeil(double(gathering.max_gather_num()) / gathering.gather_speed()) : 0;
}

std::optional<int64_t> getEndTime(const msg::MarchInfo& march) {
    int type = march.march_type();
    if (type == MARCH_ENCAMP_MAP || type == MARCH_ENCAMP_REINFORCE || march.rally_waiting()) return {};
    if (type == MARCH_ENCAMP_RESOURCE) return addAmounts(march.collect_info().gather_time(), getDuration(march));
    // A negative `speed_up` is ignored, so it can't delay the arrival.
    return addAmounts(march.start_time(), march.duration()) - std::max<int64_t>(0, march.speed_up());
}

int64_t getGathered(const msg::MarchInfo& march, double now) {
    const auto& gathering = march.collect_info();
    auto duration = double(getDuration(march));
    double share = duration > 0 ? std::clamp((now - double(gathering.gather_time())) / duration, 0., 1.) : 1;
    return MathFloor(double(gathering.max_gather_num()) * share);
}

double getWayShare(const msg::MarchInfo& march, const MarchRoute& route, double now) {
    if (march.duration() <= 0) return 1;
    double left = double(getEndTime(march).value_or(0)) - now;
    // Converts the time left back to the pace that `duration` is based on. With a duration of 600,
    // a `multiply` of 0.5 and 150 left, 300 remain at that pace, so half the time counts as spent.
    double atOwnPace = march.multiply() > 0 ? left / march.multiply() : left;
    return route.getWayShare(1 - atOwnPace / double(march.duration()));
}

msg::Point getCurCoord(const msg::MarchInfo& march, double now) {
    msg::Point tile = march.src();
    if (!isWalking(march.march_type())) return tile;
    double share = getWayShare(march, MarchRoute(march.src(), march.dest()), now);
    tile.set_x(tile.x() + int(std::lround(share * (march.dest().x() - tile.x()))));
    tile.set_y(tile.y() + int(std::lround(share * (march.dest().y() - tile.y()))));
    return tile;
}

TransferTerms getTransferTerms(int marketLevel, double tradeLimit) {
    if (marketLevel <= 0) return {};
    int64_t capacity = MathFloor(getEffect(BUILDING_ID_MARKET_PLACE, marketLevel) + tradeLimit);
    double tax = getEffect(BUILDING_ID_MARKET_PLACE, marketLevel, 1);
    // The gross load is what still leaves `capacity` after tax: for 1000 at a tax of 0.2, it is
    // 1250.
    return {capacity, tax, MathCeil(double(capacity) / (1 - tax))};
}

Resources loadTransport(Resources load, int resource, int64_t amount, int64_t gross) {
    // Cleared first, so that the old amount counts neither in `others` nor in the reduction.
    load[resource] = 0;
    double others = load.food + load.wood + load.oil + load.steel + load.cash, excess = others + double(amount - gross);
    // With a `gross` of 1000, a new amount of 600 and two others of 300 each, the excess is 200
    // and each other drops to 200. Cuts are rounded up to keep the total from exceeding `gross`,
    // and no resource falls below 0. The new amount itself is stored as given.
    for (int other = RES_NUM::food; excess > 0 && others > 0 && other <= RES_NUM::cash; ++other)
        load[other] = std::max(0., load[other] - double(MathCeil(load[other] / others * excess)));
    load[resource] = double(amount);
    return load;
}

}  // namespace rules

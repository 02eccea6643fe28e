/*
 * Populates the city's streets and answers questions about all the workers together. `init` picks
 * the numbers for the command center's level and spreads the workers over the starting points of
 * each area. The list it fills holds weak references, because the workers belong to the city node;
 * entries whose worker is gone are skipped. Taps are resolved by signAt and bodyAt, while the
 * workers themselves call isQuiet and `rest` to take turns talking.
 */
#include "game/Animation/WorkerManager.h"

#include <algorithm>
#include <random>
#include <set>
#include <vector>

#include "game/Animation/Worker.h"
#include "game/Data/BuildingDataHelper.h"

namespace {

std::vector<engine::Weak<Worker>>& workers() {
    static auto* all = new std::vector<engine::Weak<Worker>>;
    return *all;
}

template <class F>
void forAll(const F& action) {
    for (auto& worker : workers())
        if (worker) action(*worker.get());
}

// Returns the row for a level: the first one whose key is not below the level, or else the last.
const rules::NpcArea& crowd(int level) {
    // With keys 5, 10 and 15, level 7 gets the row of 10, and level 20 that of 15. This relies on
    // the table being sorted by key.
    const rules::NpcArea* row = nullptr;
    for (auto& [highest, counts] : rules::npcArea) {
        row = &counts;
        if (highest >= level) break;
    }
    return row ? *row : rules::npcArea.at(level);
}

// Returns the waypoints where workers can start: those that a street leads to. From others, they might leave the streets.
std::vector<int> startsIn(int area) {
    // Several streets may lead to the same waypoint; the set keeps it once.
    std::set<int> ids;
    for (auto& [id, point] : rules::npcAnimationConfig)
        for (int next : point.parm)
            if (rules::npcAnimationConfig.at(next).area == area) ids.insert(next);
    return {ids.begin(), ids.end()};
}

}  // namespace

void WorkerManager::init(engine::Node& city) {
    workers().clear();
    std::minstd_rand random{std::random_device()()};
    const auto& counts = crowd(BuildingDataHelper::getCCLevel());
    const std::vector<int>* const kinds[] = {&counts.areaFar, &counts.areaPri, &counts.areaCom};
    // Areas are numbered from 1 but their counts are stored from 0. The three lists must be
    // equally long, as only the first one's size is checked.
    for (int area = 1; area <= int(counts.areaFar.size()); ++area) {
        auto starts = startsIn(area);
        // Also protects the remainder below from a division by zero.
        if (starts.empty()) continue;
        std::shuffle(starts.begin(), starts.end(), random);
        size_t taken = 0;  // two workers from the same start would look like one
        for (int kind = 0; kind < 3; ++kind)
            for (int i = 0; i < (*kinds[kind])[area - 1]; ++i) {
                // The counter runs on across the kinds, so starts repeat only when all are used:
                // with 4 starts, the fifth worker shares the first one's.
                auto worker = engine::make<Worker>(Worker::Kind(kind), starts[taken++ % starts.size()]);
                // The constructor has already begun the first leg and set the z order, which is
                // passed on here.
                workers().emplace_back(city.add(worker, worker->z()));
            }
    }
}

void WorkerManager::setVisible(bool yes) {
    forAll([yes](Worker& worker) { worker.setVisible(yes); });
}

Worker* WorkerManager::signAt(engine::Vec2 world) {
    Worker* found = nullptr;
    forAll([&](Worker& worker) {
        if (!found && worker.showsSignAt(world)) found = &worker;
    });
    return found;
}

Worker* WorkerManager::bodyAt(engine::Vec2 world) {
    Worker* foremost = nullptr;
    forAll([&](Worker& worker) {
        // The z order changes with each leg, so it is compared at the time of the tap. On a tie
        // the earlier worker in the list stays.
        if (worker.standsAt(world) && (!foremost || worker.z() > foremost->z())) foremost = &worker;
    });
    return foremost;
}

bool WorkerManager::isQuiet(int area) {
    return std::none_of(workers().begin(), workers().end(),
                        [area](auto& worker) { return worker && worker->area() == area && !worker->quiet(); });
}

void WorkerManager::rest(int area) {
    forAll([area](Worker& worker) {
        if (worker.area() == area) worker.rest();
    });
}

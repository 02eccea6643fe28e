// What a player waits for: the longest frame of the main thread while a page opens or closes and on the way from the city to the
// map and back, for the first time and again, and all the work of a start. Aim: 16 ms for a frame, and 128 MB of textures.
#include <unistd.h>

#include <algorithm>
#include <iostream>
#include <map>

#include "bench/Bench.h"
#include "engine/Stage.h"
#include "engine/Texture.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Loading/LoadGameData.h"
#include "game/MainScene/MainScene.h"
#include "platform/SocketClient.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"

using engine::Stage;

namespace {

using Work = std::function<void()>;

struct Longest {
    double first = 0, again = 0, textures = 0;

    // What begins with `work` goes on until all answers have come and what has appeared stands still.
    double frame(const Work& work) {
        constexpr int FEWEST = 12, MOST = 1000;
        double longest = 0;
        for (int i = 0; i < FEWEST || (i < MOST && platform::SocketClient::get().waiting()); ++i) {
            longest = std::max(longest, bench::measure([&] {
                                   if (i == 0) work();
                                   Stage::get().frame(.05f);
                               }));
            textures = std::max(textures, double(engine::Texture::memory()) / 1e6);
            bench::present();
            ::usleep(1000);  // the server has its turn
        }
        return longest;
    }

    // There and back, twice.
    void visit(const std::string& name, const Work& there, const Work& back) {
        for (double* longest : {&first, &again}) {
            double open = frame(there), close = frame(back);
            std::cerr << name << (longest == &again ? ", again: " : ": ") << open * 1000 << " and " << close * 1000 << " ms, "
                      << double(engine::Texture::memory()) / 1e6 << " MB\n";
            *longest = std::max({*longest, open, close});
        }
    }

    void tell(benchmark::State& state) const {
        state.SetIterationTime(first);
        state.counters["again ms"] = again * 1000;
        state.counters["textures MB"] = textures;
    }
};

// Of all that the main screen leads to, and of every kind of building.
void Pages(benchmark::State& state) {
    bench::game();
    bench::CardMemory textures;
    std::map<std::string, Work> pages;
    for (const HudEntry& entry : hudEntries())
        if (entry.isShown()) pages[entry.name] = [&entry] { entry.tap(); };
    for (auto& [posId, slot] : rules::TilePosId)
        if (const auto* building = BuildingDataHelper::getBuildingByPosId(posId))
            pages["building " + std::to_string(building->config_id())] = [kind = building->config_id(), posId = posId] {
                MainScene::buildById(kind, posId);
            };
    auto close = [] {
        CCDialogManager::clearup();
        CCPanelManager::clearup();
    };
    Longest longest;
    for (auto _ : state) {
        for (auto& [name, open] : pages) longest.visit(name, open, close);
        longest.tell(state);
    }
}
BENCHMARK(Pages)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

void CityToMapAndBack(benchmark::State& state) {
    bench::game();
    bench::CardMemory textures;
    Longest longest;
    for (auto _ : state) {
        longest.visit("map", GameLayerPanel::switchScene, GameLayerPanel::switchScene);
        longest.tell(state);
    }
}
BENCHMARK(CityToMapAndBack)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace

double bench::start() {
    Pilot pilot(folders());
    pilot.obey("server go on");  // it starts now, since its process would share our memory for a moment
    CardMemory textures;
    double worked = 0;
    worked += measure([&] { pilot.obey("start"); });
    while (!isInCity()) {
        worked += measure([] { Stage::get().frame(.05f); });
        present();
        ::usleep(20000);  // as a display would have us wait
    }
    return worked;
}

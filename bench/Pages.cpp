// The main thread's longest frame while a page opens or closes over the city or the map, and while the game switches between
// these two: for the first time and again. Aim: 8 ms a frame, and 128 MB of textures.
#include <algorithm>
#include <iostream>
#include <map>

#include "bench/Bench.h"
#include "engine/Stage.h"
#include "engine/Texture.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/Hooks.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/HudEntries.h"
#include "game/MainScene/MainScene.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"
#include "rules/Jobs.h"

namespace {

using Work = std::function<void()>;

struct Longest {
    double first = 0, again = 0, textures = 0;

    // Calls `there` and `back` twice, and records the longest frame of the first and of the second time.
    void visit(const std::string& name, const Work& there, const Work& back) {
        for (double* longest : {&first, &again}) {
            double open = watch(there), close = watch(back);
            std::cerr << name << (longest == &again ? ", again: " : ": ") << open * 1000 << " and " << close * 1000 << " ms, "
                      << double(engine::Texture::memory()) / 1e6 << " MB\n";
            *longest = std::max({*longest, open, close});
        }
    }

    double watch(const Work& work) {
        return bench::longestFrame(work, [this] { textures = std::max(textures, double(engine::Texture::memory()) / 1e6); });
    }

    void tell(benchmark::State& state) const {
        state.SetIterationTime(first);
        state.counters["again ms"] = again * 1000;
        state.counters["textures MB"] = textures;
    }
};

using Pages = std::map<std::string, Work>;

// Returns the pages that the buttons of the main screen open.
Pages pagesOfHud() {
    Pages pages;
    for (const HudEntry& entry : hudEntries())
        if (entry.isShown()) pages[entry.name] = [&entry] { entry.tap(); };
    return pages;
}

void visitAll(benchmark::State& state, const Pages& pages) {
    bench::readAll();
    bench::CardMemory textures;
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

// The pages of the main screen and of every kind of building.
void OverTheCity(benchmark::State& state) {
    bench::game();
    Pages pages = pagesOfHud();
    for (auto& [posId, slot] : rules::TilePosId)
        if (const auto* building = BuildingDataHelper::getBuildingByPosId(posId))
            pages["building " + std::to_string(building->config_id())] = [kind = building->config_id(), posId = posId] {
                MainScene::buildById(kind, posId);
            };
    visitAll(state, pages);
}
BENCHMARK(OverTheCity)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

void OverTheMap(benchmark::State& state) {
    bench::game();
    GameLayerPanel::switchScene();
    bench::longestFrame([] {});
    visitAll(state, pagesOfHud());
    GameLayerPanel::switchScene();
    bench::longestFrame([] {});
}
BENCHMARK(OverTheMap)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

// The map's pictures share one large texture, which is created before the measurement: a graphics card provides its memory at
// once, but without one, the memory would have to be cleared meanwhile.
void CityToMapAndBack(benchmark::State& state) {
    bench::game();
    bench::readAll();
    bench::CardMemory textures;
    engine::Sheets::picture("map_meadow.png");
    Longest longest;
    for (auto _ : state) {
        longest.visit("map", GameLayerPanel::switchScene, GameLayerPanel::switchScene);
        longest.tell(state);
    }
}
BENCHMARK(CityToMapAndBack)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

// The command center reaches a new level: slots are unlocked, and a dialog lists the benefits.
void NewCityLevel(benchmark::State& state) {
    constexpr int SITE = 1, LEVEL = 10;
    bench::game();
    bench::readAll();
    bench::CardMemory textures;
    const auto built = BuildingDataHelper::all();
    for (auto& [posId, slot] : rules::TilePosId)
        if (slot.unlock >= LEVEL) BuildingDataHelper::updateBuildingInfo(posId, nullptr);
    BuildingDataHelper::updateBuildingLv(SITE, LEVEL - 1 - BuildingDataHelper::getCCLevel());
    MainScene::reloadBuilds();
    bench::longestFrame([] {});
    for (auto _ : state)
        state.SetIterationTime(bench::longestFrame([] {
            BuildingDataHelper::updateBuildingLv(SITE, 1);
            Hooks::changeSurface(SITE, rules::BUILDING_ID_STRONG_HOLD, LEVEL, rules::BUILD_STATUS::BUILDING_NORMAL);
            Hooks::cityLevelUp(LEVEL);
        }));
    CCDialogManager::clearupAll();  // the dialog would stay open
    for (auto& [posId, building] : built) BuildingDataHelper::setBuildingData(building);
    MainScene::reloadBuilds();
}
BENCHMARK(NewCityLevel)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

// While nothing happens, open screens refresh once a second. Aim: 1 ms for the longest frame.
void Idle(benchmark::State& state) {
    constexpr int A_SECOND = 60;
    bench::game();
    bench::readAll();
    for (const char* name : {"", "mail", "playerAvatarIconSprite", "quests", "alliance"}) {
        const auto& entries = hudEntries();
        auto entry = std::ranges::find(entries, std::string_view(name), &HudEntry::name);
        if (entry != entries.end()) bench::longestFrame([&] { entry->tap(); });
        for (int i = 0; i < A_SECOND; ++i) {
            engine::Stage::get().frame(1.f / A_SECOND);
            bench::present();
        }
        double longest = 0;
        for (int i = 0; i < 3 * A_SECOND; ++i) {
            longest = std::max(longest, bench::measure([] { engine::Stage::get().frame(1.f / A_SECOND); }));
            bench::present();
        }
        state.counters[std::string(*name ? name : "city") + " ms"] = longest * 1000;
        CCPanelManager::clearup();
    }
    for (auto _ : state) state.SetIterationTime(bench::measure([] { engine::Stage::get().frame(1.f / A_SECOND); }));
}
BENCHMARK(Idle)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace

// The main thread's CPU time for a frame, without the graphics driver's, relative to one SDL_RenderCopyF for each quad drawn.
// Aim: 1.3, and at most 60 draw calls.
#include <random>

#include "bench/Bench.h"
#include "engine/Action.h"
#include "engine/Particles.h"
#include "engine/Skeleton.h"
#include "engine/Stage.h"
#include "engine/Texture.h"
#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "game/March/MarchTroopManager.h"
#include "rules/WorldMap.h"

using namespace engine;

namespace {

int count(const Node& node) {
    int all = node.visible();
    if (all)
        for (auto& child : node.children()) all += count(*child);
    return all;
}

void frames(benchmark::State& state) {
    Stage& stage = Stage::get();
    SDL_Renderer* renderer = stage.renderer();
    for (int i = 0; i < 3; ++i) {
        stage.frame(1 / 60.f);
        bench::present();
    }
    const Picture& picture = Sheets::picture("cityBuilding_3_1.png");
    const Rect& s = picture.source;
    SDL_Rect from{int(s.x), int(s.y), int(s.w), int(s.h)};
    auto copies = [&] {
        for (int i = 0; i < stage.canvas().quads(); ++i) {
            SDL_FRect to{float(i % 40) * 20, float(i / 40) * 20, 20, 20};
            SDL_RenderCopyF(renderer, picture.texture->sdl(), &from, &to);
        }
    };
    bench::compare(
        state, [&] { stage.frame(1 / 60.f); }, copies, bench::present);
    state.counters["nodes"] = count(*stage.scene());
    state.counters["quads"] = stage.canvas().quads();
    state.counters["draw calls"] = stage.canvas().drawCalls();
}

// Runs first, so that nothing else has taken memory yet. Aim: 128 MB for textures, 80 MB for the rest.
void City(benchmark::State& state) {
    bench::game();
    frames(state);
    double textures = double(Texture::memory()) / 1e6;
    state.counters["textures MB"] = textures;
    state.counters["rest MB"] = bench::memory() - textures;
}
BENCHMARK(City)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void CityFromAfar(benchmark::State& state) {
    bench::game().run("pinch city/strongHold 0.3");
    frames(state);
}
BENCHMARK(CityFromAfar)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

// A full-screen page hides the city, which is then not drawn.
void CityUnderAPage(benchmark::State& state) {
    bench::game().run("open settings");
    bench::game().run("pass 1");
    frames(state);
    bench::game().run("tap SettingPanel/backBtn");
}
BENCHMARK(CityUnderAPage)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

// Draws a scene of `count` nodes at random places.
void scatter(benchmark::State& state, int count, const std::function<Ref<Node>()>& make) {
    bench::game();
    auto scene = engine::make<Node>();
    std::mt19937 random(7);
    for (int i = 0; i < count; ++i) scene->add(make())->setPosition({float(random() % 960), float(random() % 1700)});
    Stage::get().push(scene);
    frames(state);
    Stage::get().pop();
}

// 300 moving lorries of seven pieces each.
void Figures(benchmark::State& state) {
    scatter(state, 300, [] {
        auto lorry = make<Skeleton>("truck", "drive");
        lorry->tint("color_1", {29, 50, 255, 153});
        lorry->run(repeat([] { return sequence(moveBy(2, {60, 30}), moveBy(2, {-60, -30})); }));
        return lorry;
    });
}
BENCHMARK(Figures)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

// The world map with 300 marches and their routes, all within `state.range()` tiles of the player's city. Aim: 2.
void MapWithMarches(benchmark::State& state) {
    bench::game().run("tap bottomLayer/switchSprite");
    bench::game().run("pass 2");
    std::mt19937 random(7);
    auto near = [&random, far = int(state.range()), city = rules::Place(UserData::getUserPosition())] {
        std::uniform_int_distribution off(-far, far);
        return rules::Place(city.d, city.x + off(random), city.y + off(random)).point();
    };
    for (int id = 1; id <= 300; ++id) {
        msg::MarchInfo march;
        march.set_march_id(id);
        march.set_march_type(id % rules::MARCH_ENCAMP_MAP);
        *march.mutable_src() = near();
        *march.mutable_dest() = near();
        march.set_start_time(int64_t(System::getEpochTime()) - id);
        march.set_duration(400);
        MarchTroopManager::showTroop(march);
    }
    frames(state);
    bench::game().run("tap bottomLayer/switchSprite");
    bench::game().run("pass 2");
}
BENCHMARK(MapWithMarches)->Arg(5)->Arg(50)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

// 40 chimneys with 50 puffs of smoke each.
void Smoke(benchmark::State& state) {
    scatter(state, 40, [] {
        auto smoke = make<Particles>();
        auto& style = smoke->style();
        style.rate = 50;
        style.speed = {20, 60};
        style.spread = 40;
        style.turning = {-30, 30};
        style.sizes = {10, 30, 40};
        style.colors = {{255, 255, 255, 0}, {255, 255, 255, 200}, {255, 255, 255, 0}};
        for (int step = 0; step < 60; ++step) smoke->update(1 / 60.f);
        return smoke;
    });
}
BENCHMARK(Smoke)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

}  // namespace

// What a frame costs the main thread before the graphics driver has its turn, as a multiple of one SDL_RenderCopyF for each quad
// that is drawn; aim: 1.3, and at most 60 draw calls. What a full-screen page hides is not drawn.
#include <random>

#include "bench/Bench.h"
#include "engine/Action.h"
#include "engine/Particles.h"
#include "engine/Skeleton.h"
#include "engine/Stage.h"
#include "engine/Texture.h"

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
    for (int i = 0; i < 3; ++i) stage.frame(1 / 60.f), bench::present();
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

// The first to run, so that nothing else has taken memory yet. Aim: 96 MB for textures, 80 MB for the rest.
void City(benchmark::State& state) {
    bench::game();
    frames(state);
    double textures = double(Texture::memory()) / 1e6;
    state.counters["textures MB"] = textures;
    state.counters["rest MB"] = bench::memory() - textures;
}
BENCHMARK(City)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void CityFromAfar(benchmark::State& state) {
    bench::game().obey("pinch city/strongHold 0.3");
    frames(state);
}
BENCHMARK(CityFromAfar)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void CityUnderAPage(benchmark::State& state) {
    bench::game().obey("open settings");
    bench::game().obey("pass 1");
    frames(state);
    bench::game().obey("tap SettingPanel/backBtn");
}
BENCHMARK(CityUnderAPage)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

// A scene with one node after another, each somewhere.
void scatter(benchmark::State& state, int count, const std::function<Ref<Node>()>& make) {
    bench::game();
    auto scene = engine::make<Node>();
    std::mt19937 random(7);
    for (int i = 0; i < count; ++i) scene->add(make())->setPosition({float(random() % 960), float(random() % 1700)});
    Stage::get().push(scene);
    frames(state);
    Stage::get().pop();
}

// 300 lorries of seven pieces each, on their way.
void Figures(benchmark::State& state) {
    scatter(state, 300, [] {
        auto lorry = make<Skeleton>("truck", "drive");
        lorry->tint("color_1", {29, 50, 255, 153});
        lorry->run(repeat([] { return sequence(moveBy(2, {60, 30}), moveBy(2, {-60, -30})); }));
        return lorry;
    });
}
BENCHMARK(Figures)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

// 40 chimneys with 50 puffs of smoke each.
void Smoke(benchmark::State& state) {
    scatter(state, 40, [] {
        auto smoke = make<Particles>();
        auto& style = smoke->style();
        style.rate = 50, style.speed = {20, 60}, style.spread = 40, style.turning = {-30, 30};
        style.sizes = {10, 30, 40}, style.colors = {{255, 255, 255, 0}, {255, 255, 255, 200}, {255, 255, 255, 0}};
        for (int step = 0; step < 60; ++step) smoke->update(1 / 60.f);
        return smoke;
    });
}
BENCHMARK(Smoke)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

}  // namespace

// Scrolls across a whole kingdom, a quarter of a tile a frame, while the client fetches the map along the way from the server.
// Aims: at most 16 ms of the main thread for each frame, at most 60 draw calls and 128 MB of textures, and memory that does not
// grow with the distance.
#include "bench/Bench.h"
#include "engine/Stage.h"
#include "engine/Texture.h"
#include "game/Data/UserData.h"
#include "game/Map/GameMapView.h"

namespace {

constexpr int FRAMES_A_TILE = 4, FRAMES = FRAMES_A_TILE * rules::LAST_TILE;

void AcrossAKingdom(benchmark::State& state) {
    bench::game();
    engine::Stage& stage = engine::Stage::get();
    bench::game().run("tap bottomLayer/switchSprite");
    GameMapView& view = *GameMapView::get();
    int area = rules::Place(UserData::getUserPosition()).d, frame = 0, calls = 0;
    view.gotoTiledPos({area, 0, 0});
    view.zoomController().setZoom(0);  // zoomed out as far as possible
    engine::Vec2 step = view.pointOf({area, 1, 1}) * (1.f / FRAMES_A_TILE);
    double longest = 0, early = 0;
    for (auto _ : state) {
        double took = bench::measure([&] {
            view.zoomController().centre(step * float(++frame));
            stage.frame(1 / 60.f);
        });
        bench::present();
        state.SetIterationTime(took);
        longest = std::max(longest, took);
        calls = std::max(calls, stage.canvas().drawCalls());
        if (frame == FRAMES / 4) early = bench::memory();
    }
    state.counters["longest ms"] = longest * 1000;
    state.counters["draw calls"] = calls;
    state.counters["textures MB"] = double(engine::Texture::memory()) / 1e6;
    state.counters["grown MB"] = bench::memory() - early;
    bench::game().run("tap bottomLayer/switchSprite");
}
BENCHMARK(AcrossAKingdom)->UseManualTime()->Iterations(FRAMES)->Unit(benchmark::kMicrosecond);

}  // namespace

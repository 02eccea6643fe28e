// What a frame costs the main thread before the graphics driver has its turn, as a multiple of what the plainest way costs: one
// SDL_RenderCopyF for each quad that is drawn.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>
#include <random>
#include <vector>

#include "engine/Action.h"
#include "engine/Files.h"
#include "engine/Font.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Particles.h"
#include "engine/Skeleton.h"
#include "engine/Sprite.h"
#include "engine/Stage.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/MainScene/MainScene.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"

using namespace engine;

namespace {

Stage& openStage() {
    static Stage& stage = [&]() -> Stage& {
        Files::addFolder("assets");
        Files::addFolder("build/assets");
        rules::setTableFolder("assets");
        CCTranslater::load("En");
        Layout::translateWith([](const std::string& key) { return GetLanByKey(key); });
        const std::string noto = "/usr/share/fonts/opentype/noto/NotoSansCJK-";
        Font::use({{noto + "Regular.ttc"}}, {{noto + "Bold.ttc"}});
        Stage::get().openWindow({1080, 1920, "bench", false});
        return Stage::get();
    }();
    return stage;
}

const TextStyle onDark{.size = 22, .bold = true, .color = {244, 239, 224, 255}, .outline = 1.5f};

// Bars above and below, and buttons at the sides, each with an icon and a number.
void addHud(Node& scene) {
    for (int i = 0; i < 24; ++i) {
        auto* field = scene.make<NineSlice>("common_cell.png");
        field->setSize({220, 56});
        field->setPosition({120.f + i % 4 * 240, i < 12 ? 1660.f - i / 4 * 62 : 40.f + i / 4 % 3 * 62});
        field->make<Sprite>("commonIcon_troop.png")->setPosition({28, 28});
        field->make<Label>(std::to_string(1234567 + i * 3331), onDark)->setPosition({130, 28});
    }
}

// The player's city with every slot built to the highest level and everything at work, and a HUD.
void openFullCity() {
    openStage();
    for (auto& [posId, slot] : rules::TilePosId) {
        msg::BuildingRecord building;
        building.set_id(posId);
        building.set_pos_id(posId);
        building.set_config_id(posId <= 20 ? posId : slot.buildType == "RURAL" ? 3 + posId % 4 : 8);
        building.set_level(rules::LV_MAX);
        BuildingDataHelper::setBuildingData(building);
    }
    MainScene::show();
    MainScene::setupBuild();
    MainScene::setupRequestNotifyAndSchedulers();
    for (auto& [kind, looks] : rules::buildingAnimation) MainScene::onStartAni(kind);
    addHud(*Stage::get().scene());
    for (int i = 0; i < 300; ++i) Stage::get().frame(1 / 30.f, false);    // chimneys smoke by now
}

// 300 lorries of seven pieces each, on their way.
Ref<Node> manyFigures() {
    auto scene = make<Node>();
    std::mt19937 random(7);
    for (int i = 0; i < 300; ++i) {
        auto* lorry = scene->make<Skeleton>("truck", "drive");
        lorry->setPosition({float(random() % 960), float(random() % 1700)});
        lorry->tint("color_1", {29, 50, 255, 153});
        lorry->run(repeat([] { return sequence(moveBy(2, {60, 30}), moveBy(2, {-60, -30})); }));
    }
    return scene;
}

// 40 chimneys with 50 puffs of smoke each.
Ref<Node> manyParticles() {
    auto scene = make<Node>();
    std::mt19937 random(7);
    for (int i = 0; i < 40; ++i) {
        auto* smoke = scene->make<Particles>();
        smoke->setPosition({float(random() % 960), float(random() % 1700)});
        auto& style = smoke->style();
        style.rate = 50, style.speed = {20, 60}, style.spread = 40, style.turning = {-30, 30};
        style.sizes = {10, 30, 40}, style.colors = {{255, 255, 255, 0}, {255, 255, 255, 200}, {255, 255, 255, 0}};
        for (int step = 0; step < 60; ++step) smoke->update(1 / 60.f);
    }
    return scene;
}

// What the thread itself works, whatever else the machine does.
double seconds(auto&& work) {
    auto now = [] {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) + 1e-9 * double(time.tv_nsec);
    };
    double begin = now();
    work();
    return now() - begin;
}

double median(std::vector<double> values) {
    std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
    return values[values.size() / 2];
}

void frame(benchmark::State& state) {
    Stage& stage = Stage::get();
    SDL_Renderer* renderer = stage.renderer();
    for (int i = 0; i < 3; ++i) stage.frame(1 / 60.f), SDL_RenderPresent(renderer);
    const Picture& picture = Sheets::picture("cityBuilding_3_1.png");
    const Rect& s = picture.source;
    SDL_Rect from{int(s.x), int(s.y), int(s.w), int(s.h)};
    std::vector<double> ours, plain;
    for (auto _ : state) {
        double time = seconds([&] { stage.frame(1 / 60.f); });
        SDL_RenderPresent(renderer);
        plain.push_back(seconds([&] {
            for (int i = 0; i < stage.canvas().quads(); ++i) {
                SDL_FRect to{float(i % 40) * 20, float(i / 40) * 20, 20, 20};
                SDL_RenderCopyF(renderer, picture.texture->sdl(), &from, &to);
            }
        }));
        SDL_RenderPresent(renderer);
        ours.push_back(time);
        state.SetIterationTime(time);
    }
    state.counters["ratio"] = median(ours) / median(plain);
    state.counters["quads"] = stage.canvas().quads();
    state.counters["draw calls"] = stage.canvas().drawCalls();
    state.counters["textures MB"] = double(Texture::memory()) / 1e6;
}

void FullCity(benchmark::State& state) {
    openFullCity();
    frame(state);
}
BENCHMARK(FullCity)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void CityUnderAPanel(benchmark::State& state) {
    openFullCity();
    auto* panel = Stage::get().scene()->make<engine::Fill>(Color{57, 67, 76, 255});
    panel->setSize(Stage::get().size());
    panel->setPosition({480, Stage::get().size().h / 2});
    panel->setCovering(true);
    addHud(*panel);
    frame(state);
}
BENCHMARK(CityUnderAPanel)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void Figures(benchmark::State& state) {
    openStage().show(manyFigures());
    frame(state);
}
BENCHMARK(Figures)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void Smoke(benchmark::State& state) {
    openStage().show(manyParticles());
    frame(state);
}
BENCHMARK(Smoke)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

}  // namespace

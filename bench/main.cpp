/*
 * Runs the benchmarks, and holds the helpers that they share: one game, clocks, a memory gauge and
 * the comparison of two pieces of work. The game is created on first use and then kept, so each
 * benchmark has to leave it as the next one needs it. Times are CPU seconds of the calling thread,
 * and frames are presented outside the measured part. With `start` as first argument, the program
 * measures a single start instead and runs no benchmark.
 */
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <memory>
#include <vector>

#include "bench/Bench.h"
#include "engine/Stage.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/MainScene/MainScene.h"
#include "platform/SocketClient.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"

namespace {

std::unique_ptr<Pilot> pilot;
double bareWindow = 0;

// Returns the megabytes of memory in use, without pages of files, which the system can drop at any time.
double resident() {
    // The file counts in pages. With pages of 4,096 bytes, 30,000 present and 10,000 of them from
    // files give 81.92 MB.
    long all = 0, present = 0, files = 0;
    std::ifstream("/proc/self/statm") >> all >> present >> files;
    return double(present - files) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

// This clock stands still while the thread sleeps or waits. Only the difference of two readings on
// the same thread means anything.
double now() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + 1e-9 * double(time.tv_nsec);
}

// Builds every slot to the highest level, and starts the animations of all buildings.
void fillCity() {
    for (auto& [posId, slot] : rules::TilePosId) {
        msg::BuildingRecord building;
        building.set_id(posId);
        building.set_pos_id(posId);
        // Slots up to 20 get the building of their own number. Beyond, rural slots take turns with
        // kinds 3 to 6, so slot 22 gets 3 + 2 = 5, and the others get 8.
        int outside = slot.buildType == "RURAL" ? 3 + posId % 4 : 8;
        building.set_config_id(posId <= 20 ? posId : outside);
        building.set_level(rules::LV_MAX);
        BuildingDataHelper::setBuildingData(building);
    }
    MainScene::reloadBuilds();
    for (auto& [kind, looks] : rules::buildingAnimation) MainScene::onStartAni(kind);
    pilot->run("pass 10");  // until chimneys smoke
}

}  // namespace

double bench::measure(const std::function<void()>& work) {
    double begin = now();
    work();
    return now() - begin;
}

double bench::longestFrame(const std::function<void()>& work, const std::function<void()>& step) {
    constexpr int FEWEST = 12, MOST = 1000;
    double longest = 0;
    for (int i = 0; i < FEWEST || (i < MOST && platform::SocketClient::get().waiting()); ++i) {
        longest = std::max(longest, measure([&] {
                               // `work` shares its time with the first frame, as a tap in the game
                               // would. `step` and the pause are not measured.
                               if (i == 0) work();
                               engine::Stage::get().frame(.05f);
                           }));
        if (step) step();
        present();
        ::usleep(1000);  // gives the server time to answer
    }
    return longest;
}

double bench::fling(engine::TableView& list, bool up) {
    constexpr float STEP = 300;  // points a frame
    double longest = 0;
    for (int i = 0; i < 40; ++i) {
        longest = std::max(longest, measure([&] {
                               list.setOffset({0, list.offset().y + (up ? -STEP : STEP)});
                               engine::Stage::get().frame(1 / 60.f);
                           }));
        present();
    }
    return longest * 1000;
}

Pilot& bench::game() {
    if (!pilot) {
        engine::Stage& stage = engine::Stage::get();
        stage.openWindow({1080, 1920, "bench", false});
        stage.frame(0);
        SDL_RenderPresent(stage.renderer());
        // Has to be read before the game loads anything, since `memory` subtracts it from all
        // later readings.
        bareWindow = resident();
        stage.closeWindow();
        pilot = std::make_unique<Pilot>(folders());
        pilot->run("size 1080x1920");
        pilot->run("start as grown");
        fillCity();
        stage.frame(0);  // loads the pictures
        present();
    }
    return *pilot;
}

double bench::memory() { return resident() - bareWindow; }

bench::CardMemory::CardMemory() {
    // Blocks below 32 MB now come from the heap, and freed ones stay there up to 1 GB. The 16
    // strings of 16 MB are filled, so the system must really provide their pages, and freed when
    // the constructor ends.
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
    std::vector<std::string> parts;
    for (int i = 0; i < 16; ++i) parts.emplace_back(16 << 20, ' ');
}

bench::CardMemory::~CardMemory() {
    mallopt(M_TRIM_THRESHOLD, 1 << 20);
    malloc_trim(0);
}

// Reads a pixel back to wait for the renderer. Without a display nothing else waits, and frames would pile up in memory.
void bench::present() {
    SDL_Renderer* renderer = engine::Stage::get().renderer();
    SDL_RenderPresent(renderer);
    Uint32 pixel;
    SDL_Rect corner{0, 0, 1, 1};
    // The pixel's value is not used. The 4 is the length of a row in bytes: one pixel of four
    // channels.
    SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

Pilot::Folders bench::folders() { return {".", SERVER, "shots"}; }

void bench::compare(benchmark::State& state, const std::function<void()>& ours, const std::function<void()>& plain,
                    const std::function<void()>& between) {
    std::vector<double> ratios;
    for (auto _ : state) {
        ours();  // fills the CPU's caches, which software rendering has just emptied
        double time = measure(ours);
        if (between) between();
        // Also runs once unmeasured, so that both sides start equally warm.
        plain();
        ratios.push_back(time / measure(plain));
        if (between) between();
        state.SetIterationTime(time);
    }
    // Sorts only as far as the median needs. Of 20 ratios it takes the one at index 10, the upper
    // of the two in the middle.
    std::nth_element(ratios.begin(), ratios.begin() + ratios.size() / 2, ratios.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
}

int main(int count, char** arguments) {
    if (count > 1 && std::string(arguments[1]) == "start") {
        auto [seconds, longest] = bench::start(count > 2 ? arguments[2] : "");
        std::printf("%.2f s, at most %.1f ms in a frame\n", seconds, longest * 1000);
        return 0;
    }
    benchmark::Initialize(&count, arguments);
    // Registered here, after those that register themselves before `main`, and therefore run last.
    // The game ends first, because this replaces its data.
    benchmark::RegisterBenchmark("takeOver", [](benchmark::State& state) {
        pilot.reset();
        bench::takeOver(state);
    })->Unit(benchmark::kMillisecond);
    benchmark::RunSpecifiedBenchmarks();
    // Ends the game while `main` still runs, not during the destruction of globals. Does nothing
    // if `takeOver` has already ended it.
    pilot.reset();
}

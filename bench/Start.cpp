// A whole start. Aim: 16 ms for the frame in which the city appears.
#include <unistd.h>

#include <algorithm>
#include <filesystem>

#include "bench/Bench.h"
#include "engine/Stage.h"
#include "game/Loading/LoadGameData.h"
#include "game/Loading/StartUp.h"
#include "tools/pilot/LocalServer.h"

void bench::readAll() {
    for (const auto& steps : {StartUp::scriptFiles(), StartUp::resources()})
        for (auto& step : steps) step();
}

std::pair<double, double> bench::start(const std::string& player) {
    const std::string data = std::filesystem::temp_directory_path() / ("vosk-bench-" + std::to_string(::getpid()));
    Vosk::Options options{.window = {1080, 1920, "bench", false}, .assets = ".", .data = data + "/device"};
    std::pair<double, double> worked;
    {
        LocalServer server(SERVER, ".", data);  // first, since a fork of the loaded game would slow it down for a moment
        options.port = server.port();
        if (!player.empty()) std::tie(options.userId, options.gameToken) = server.load(player);
        CardMemory textures;
        worked.first = measure([&] {
            Vosk::start(options);
            if (!player.empty()) readAll();
        });
        while (!isInCity()) {
            double frame = measure([] { engine::Stage::get().frame(.05f); });
            worked = {worked.first + frame, std::max(worked.second, frame)};
            present();
            ::usleep(20000);  // a display would make it wait, too
        }
        Vosk::stop();
    }
    std::filesystem::remove_all(data);
    return worked;
}

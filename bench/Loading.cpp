// Loading the typed tables and the texts of one language, relative to reading the same files and parsing their JSON. Aim: 2.
#include <filesystem>
#include <nlohmann/json.hpp>

#include "bench/Bench.h"
#include "engine/Files.h"
#include "platform/Catalogue.h"
#include "rules/Table.h"

namespace {

void TablesAndTexts(benchmark::State& state) {
    std::vector<std::string> tables;
    for (auto& entry : std::filesystem::recursive_directory_iterator("assets/Configure"))
        if (entry.path().extension() == ".json") tables.push_back(entry.path());
    const std::string texts = "build/assets/texts/multiLanguageRu.mo";
    size_t bytes = 0;
    auto ours = [&] {
        rules::checkTables();  // reads all tables again, and checks the references between them
        platform::Catalogue().read(texts);
    };
    auto plain = [&] {
        bytes = 0;
        for (auto& file : tables) {
            auto text = *engine::Files::readPath(file);
            bytes += text.size();
            benchmark::DoNotOptimize(nlohmann::json::parse(text));
        }
        benchmark::DoNotOptimize(engine::Files::readPath(texts));
    };
    bench::compare(state, ours, plain);
    state.counters["MB"] = double(bytes) / 1e6;
}
BENCHMARK(TablesAndTexts)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace

// Filling and scrolling a list of 1,000 rows, relative to one of 20 rows. Aim: 1.
#include "bench/Bench.h"
#include "engine/Label.h"
#include "engine/Stage.h"
#include "engine/TableView.h"

using engine::Stage, engine::TableView;

namespace {

// One list serves both sides: each run sets its number of rows anew and then draws ten frames, so
// the time covers filling as well as scrolling.
void ThousandRows(benchmark::State& state) {
    bench::game();
    auto scene = engine::make<engine::Node>();
    Stage::get().push(scene);
    auto* list = scene->make<TableView>();
    list->setSize(Stage::get().size());
    list->setPosition({480, Stage::get().size().h / 2});
    list->setCell("itemCell.lyt");
    auto fill = [](engine::Node& cell, int row) { cell.find<engine::Label>("countLabel")->setText(std::to_string(row)); };
    int step = 0;
    auto scroll = [&](int rows) {
        list->setRows(rows, fill);
        for (int i = 0; i < 10; ++i) {
            // `step` carries on from run to run: the offset goes 40, 80 and so on to 240, then to
            // 0. Thus it differs from that of the frame before, also where one run follows
            // another.
            list->setOffset({0, float(++step % 7 * 40)});
            Stage::get().frame(1 / 60.f);
        }
    };
    bench::compare(
        state, [&] { scroll(1000); }, [&] { scroll(20); }, [] { SDL_RenderPresent(Stage::get().renderer()); });
    state.counters["cells"] = list->liveCells();
    Stage::get().pop();
}
BENCHMARK(ThousandRows)->UseManualTime()->Iterations(50)->Unit(benchmark::kMillisecond);

}  // namespace

// Opening and scrolling the forge's warehouse with 600 pieces, relative to one with 28 pieces. Aim: 1.
#include "bench/Bench.h"
#include "engine/Stage.h"
#include "engine/TableView.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Forge/ExhibitionPanel.h"
#include "proto/equipment.pb.h"

using engine::Stage;

namespace {

// Numbers the pieces from 1 to `count`, and uses the number both as instance and as kind. `rbegin`
// is the piece that `Add` has just appended.
msg::Rows<msg::EquipmentBean> makePieces(int count) {
    msg::Rows<msg::EquipmentBean> pieces;
    for (int id = 1; id <= count; ++id) {
        pieces.Add()->set_instance_id(id);
        pieces.rbegin()->set_id(id);
    }
    return pieces;
}

void SixHundredPieces(benchmark::State& state) {
    bench::game();
    const auto& owned = EquipMaterialGemHelper::getEquipment();
    // `own` has to be a copy: each visit overwrites the game's equipment, and the last line of the
    // benchmark puts the player's pieces back from it.
    const msg::Rows<msg::EquipmentBean> own(owned.begin(), owned.end()), many = makePieces(600), few = makePieces(28);
    auto visit = [&](const msg::Rows<msg::EquipmentBean>& pieces) {
        EquipMaterialGemHelper::syncEquipment(pieces);
        auto* page = UIViewLayer::open<ExhibitionPanel>();
        auto& list = page->layer().get<engine::TableView>("pieces");
        for (int i = 0; i < 10; ++i) {
            list.setOffset({0, float(i * 30)});
            Stage::get().frame(1 / 60.f);
        }
        // Compares addresses, not contents, to tell which side is running. This works because
        // `visit` takes the pieces by reference.
        if (&pieces == &many) state.counters["cells"] = list.liveCells();
        page->close();
    };
    bench::compare(
        state, [&] { visit(many); }, [&] { visit(few); }, [] { SDL_RenderPresent(Stage::get().renderer()); });
    EquipMaterialGemHelper::syncEquipment(own);
}
BENCHMARK(SixHundredPieces)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace

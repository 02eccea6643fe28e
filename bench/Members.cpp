// A long list of alliance members: the frame that fills it, and the longest frame while it scrolls. Aim: 8 ms for each.
#include "bench/Bench.h"
#include "engine/Stage.h"
#include "game/Alliance/AllianceMemberPanel.h"
#include "game/Alliance/RankedList.h"
#include "proto/player.pb.h"
#include "rules/Alliance.h"

namespace {

void TwoHundredMembers(benchmark::State& state) {
    bench::game();
    bench::readAll();
    bench::CardMemory textures;
    std::vector<msg::PlayerInfo> members(200);
    // The last statement of the body raises `id`, so whatever else uses it must come before that.
    // Captain 1 gets icon 2 and RANK_RECRUIT + 1, Captain 4 gets icon 5 and RANK_RECRUIT itself.
    // The 200 members split evenly into four ranks of 50.
    for (int id = 1; auto& member : members) {
        member.set_player_id(id);
        member.set_icon_id(1 + id % 8);
        member.set_name("Captain " + std::to_string(id));
        member.set_power(id * 12345);
        member.mutable_alliance_info()->set_level(rules::RANK_RECRUIT + id++ % 4);
    }
    auto scene = engine::make<engine::Node>();
    engine::Stage::get().push(scene);
    auto* list = scene->make<engine::TableView>();
    list->setSize(engine::Stage::get().size());
    list->setPosition({480, engine::Stage::get().size().h / 2});
    for (auto _ : state) {
        // Filling the list and drawing the frame count as one time, because a player waits for
        // both at once. Presenting follows outside of it.
        state.SetIterationTime(bench::measure([&] {
            listByRank(*list, members, "allianceMemberListUnit1.lyt",
                       [](engine::Node& cell, const msg::PlayerInfo& member) { showMemberRow(cell, member, true); });
            engine::Stage::get().frame(1 / 60.f);
        }));
        bench::present();
        state.counters["fling ms"] = bench::fling(*list);
    }
    engine::Stage::get().pop();
}
BENCHMARK(TwoHundredMembers)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace

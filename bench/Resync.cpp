// After a reconnect, the server sends all data of the player again, and the client applies it within one frame.
#include "bench/Bench.h"
#include "game/Core/State.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/GameData.h"
#include "proto/sync.pb.h"

namespace {

// Returns the data of a player with 51 buildings, every kind of item, 600 pieces of equipment and 200 marches.
msg::SyncDateResp grownPlayer() {
    msg::SyncDateResp resp;
    resp.mutable_user_info()->set_id(1048600);
    resp.mutable_user_info()->set_sync_time(1);
    for (int tile = 1; tile <= 51; ++tile) {
        auto& building = *resp.add_buildings();
        building.set_id(tile);
        building.set_pos_id(tile);
        building.set_config_id(tile <= 20 ? tile : 3 + tile % 4);
        building.set_level(21);
    }
    for (int type = 1; type <= 16; ++type) {
        auto& troop = *resp.mutable_user_info()->add_troops();
        troop.set_troop_type(type);
        troop.set_troop_num(50000);
    }
    for (int item = 1; item <= 740; ++item) {
        auto& count = *resp.add_items();
        count.set_item(item);
        count.set_item_num(item);
    }
    for (int piece = 1; piece <= 600; ++piece) {
        auto& equipment = *resp.add_equipment();
        equipment.set_instance_id(piece);
        equipment.set_id(piece);
        for (int grid = 1; grid <= 3; ++grid) equipment.add_inner_gem_grid()->set_gem_id(grid);
    }
    for (int march = 1; march <= 200; ++march) {
        auto& info = *resp.mutable_troop_info()->add_march_info();
        info.set_march_id(march);
        for (int type = 1; type <= 16; ++type) {
            info.mutable_troop_info()->add_troop_types(type);
            info.mutable_troop_info()->add_troops_num(100);
        }
    }
    return resp;
}

}  // namespace

void bench::takeOver(benchmark::State& state) {
    std::string bytes = grownPlayer().SerializeAsString();
    for (auto _ : state) {
        msg::SyncDateResp resp;
        resp.ParseFromString(bytes);
        GameData::resync(resp);
        EquipMaterialGemHelper::sortEquipment();
    }
    State::unload();
}

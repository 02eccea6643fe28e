/*
 * Reads the rows of resource tiles, rebels and their drops, and finds a tile's row by its type and
 * level.
 */
#include "rules/MapTables.h"

#include "rules/Items.h"

namespace rules {

void ResourceTile::read(Row& row) {
    row.link("resType", resType, resourceTileConfig)("level", level)("needLoad", needLoad);
    row("resourceCapacity", resourceCapacity)("gatherSpeed", gatherSpeed)("commonTIp", commonTIp)("tip", tip);
    row("weight_0", weight_0)("weight_1", weight_1)("material_1", material_1);
}

const ResourceTile* resourceTile(int type, int level, int category) {
    // Compares columns, not the row's key, and the first match wins. A nonzero category searches
    // the event table alone, with no fallback to the normal one.
    for (auto& [id, row] : category ? nationEventRssCapacity : resourceCapacity)
        if (row.resType == type && row.level == level) return &row;
    return nullptr;
}

void RebelReward::read(Row& row) { row.link("reward", reward, itemConfig)("weight", weight); }

void Rebel::read(Row& row) {
    row("Name", Name)("level", level)("type", type)("limitLevel", limitLevel)("vitality", vitality)("model", model);
    row.link("npcDrop", npcDrop, npcRewardConfig)("troops", troops)("Buff_1", Buff_1)("Buff_2", Buff_2);
}

}  // namespace rules

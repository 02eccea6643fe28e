// What the items of the buff shop do when they are used.
#include "server/Buffs.h"

#include "server/Answer.h"
#include "server/Items.h"

namespace server {

namespace {

const ItemUse begin{rules::Item::Kind::addBuff,
                    [](World&, Player& player, int itemId) -> int { return grantBuff(player, itemId) ? done : badRequest; }};

}  // namespace

}  // namespace server

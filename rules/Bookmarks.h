// The kinds of places that a player marks on the world map.
#pragma once

namespace rules {

enum MarkType : int { FRIEND_MARK = 1, ENEMY_MARK };

}

// The kinds of bookmarks on the world map.
#pragma once

namespace rules {

enum MarkType : int { FRIEND_MARK = 1, ENEMY_MARK };

}

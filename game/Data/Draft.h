// Unfinished text of the player. It is kept while the game runs, even if its page closes, the connection is lost or the player
// changes apps.
//
//     Draft<std::string> message;
//     message->clear();
#pragma once

#include <cstdint>
#include <map>
#include <utility>

#include "game/Data/UserData.h"

inline std::pair<int64_t, int64_t> lastMove;  // the player's old and new id after the last move to another kingdom

template <class T>
class Draft {
 public:
    T& operator*() {
        int64_t id = UserData::getUserId();
        if (id == lastMove.second) {
            if (auto moved = texts.extract(lastMove.first)) {
                moved.key() = id;
                texts.insert(std::move(moved));
            }
        }
        return texts[id];
    }
    T* operator->() { return &**this; }

 private:
    std::map<int64_t, T> texts;  // by user id, since several players may use one device
};

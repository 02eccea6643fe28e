// What the player has begun to write. It outlives its page, a broken line, and a look at another app, however long that takes.
//
//     Draft<std::string> message;
//     message->clear();
#pragma once

#include <cstdint>
#include <map>
#include <utility>

#include "game/Data/UserData.h"

inline std::pair<int64_t, int64_t> lastMove;  // the player's former id and his new one, in another kingdom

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
    std::map<int64_t, T> texts;  // by their authors, who may take turns on one device
};

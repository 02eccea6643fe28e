// What the player has begun to write. It outlives its page, a broken line, and a look at another app, however long that takes.
//
//     Draft<std::string> message;
//     message->clear();
#pragma once

#include <cstdint>
#include <utility>

#include "game/Data/UserData.h"

inline std::pair<int64_t, int64_t> lastMove;  // the player's former id and his new one, in another kingdom

template <class T>
class Draft {
 public:
    T& operator*() {
        int64_t id = UserData::getUserId();
        if (author != id && std::pair(author, id) != lastMove) text = {};
        author = id;
        return text;
    }
    T* operator->() { return &**this; }

 private:
    T text;
    int64_t author = 0;
};

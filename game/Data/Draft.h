// What the player has begun to write. It outlives its page, a broken line, and a look at another app, however long that takes.
//
//     Draft<std::string> message;
//     message->clear();
#pragma once

#include <cstdint>

#include "game/Data/UserData.h"

template <class T>
class Draft {
 public:
    T& operator*() {
        if (author != UserData::getUserId()) text = {}, author = UserData::getUserId();
        return text;
    }
    T* operator->() { return &**this; }

 private:
    T text;
    int64_t author = 0;
};

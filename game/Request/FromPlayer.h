// Creates a request with the player's id, which most requests need.
//
//     auto req = fromPlayer<msg::ResearchTechReq>();
#pragma once

#include "game/Data/UserData.h"

template <class Req>
Req fromPlayer(Req req = {}) {
    req.set_user_id(UserData::getUserId());
    return req;
}

// Most requests name the player who sends them.
//
//     auto req = fromPlayer<msg::ResearchTechReq>();
#pragma once

#include "game/Data/UserData.h"

template <class Req>
Req fromPlayer(Req req = {}) {
    req.set_user_id(UserData::getUserId());
    return req;
}

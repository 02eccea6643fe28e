#include "game/Data/ServerInfoData.h"

namespace {
std::vector<ServerInfoData::Server> list;  // stays when the game data is unloaded, since a move to another kingdom needs it
}

namespace ServerInfoData {

void syncServerData(std::vector<Server> servers) { list = std::move(servers); }
const std::vector<Server>& getServerData() { return list; }

const Server* getNationInfo(int id) {
    for (const Server& server : list)
        if (server.id == id) return &server;
    return nullptr;
}

}  // namespace ServerInfoData

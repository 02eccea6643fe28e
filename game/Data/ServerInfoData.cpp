#include "game/Data/ServerInfoData.h"

namespace {
std::vector<ServerInfoData::Server> list;  // outlives the game data: the way to another kingdom leads through it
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

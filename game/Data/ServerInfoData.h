// The game servers, one for each kingdom, as the account service lists them.
#pragma once

#include <string>
#include <vector>

namespace ServerInfoData {

struct Server {
    int id = 0;
    std::string ip, announcement;
    std::string alliance, user, time;  // the ruling alliance and player, and when the kingdom opened
    std::string title;
    int userCount = 0;
    bool open = false;
};

void syncServerData(std::vector<Server> servers);
const std::vector<Server>& getServerData();
const Server* getNationInfo(int id);  // nullptr if unknown

}  // namespace ServerInfoData

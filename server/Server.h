// The connections of the game server: reads requests, has them answered, and brings pushes to their players.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "proto/Frame.h"
#include "server/World.h"

namespace server {

class Server {
   public:
    explicit Server(World& world);
    ~Server();

    int listen(int port);                            // on loopback; gives back the port, or 0
    void obey(std::function<std::string(const std::string&)> control) { orders = std::move(control); }
    void run();                                      // until the input of the orders ends
    void refuse(int requestId, int result) { refusals[requestId] = result; }

   private:
    struct Client {
        int64_t userId = 0;
        msg::FrameReader reader;
        std::string outgoing;
    };
    bool read(int socket, Client& client);           // false when the connection has ended
    void answer(Client& client, const msg::Frame& request);
    bool readOrders();

    World& world;
    int listener = -1;
    std::map<int, Client> clients;                   // by socket
    std::map<int, int> refusals;
    std::function<std::string(const std::string&)> orders;
    std::string order;
};

}  // namespace server

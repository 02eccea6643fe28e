// The players of this server with their clock. What falls due with time, such as a finished building, happens here at its moment
// and in its order, whether anybody watches or not.
//
// Each player is a file, replaced as a whole: whenever the server is killed, every file is either the old one or the new one.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "state.pb.h"

namespace google::protobuf {
class MessageLite;
}

namespace server {

using Player = state::Player;

// Something that changes a player by itself as time goes by.
struct Upkeep {
    double (*due)(const Player&);                 // the next moment at which something happens; 0 for none
    void (*settle)(class World&, Player&);        // lets happen what is due now
    Upkeep(double (*due)(const Player&), void (*settle)(World&, Player&));
};

class World {
   public:
    explicit World(std::string folder);

    double now() const;                           // the server's clock, seconds since the epoch
    void setNow(double epoch);
    void steer();                                 // the clock stands still and moves by `pass` alone
    void pass(double seconds);                    // lets everything on the way happen at its moment
    void settle();                                // ... up to now
    double nextDue() const;                       // 0 when nothing is due

    const std::map<int64_t, Player>& all() const { return players; }
    Player* player(int64_t userId);               // nullptr when there is no such player
    Player& create();                             // a new player as every player starts
    int64_t load(const std::string& textFile);    // a prepared player; 0, with a line on the error stream, when it does not read
    int64_t newBuildingId();
    void keep(const Player& player);              // has changed and is to be written

    // To a player who is connected; nothing happens for others.
    void push(int64_t userId, int notifyId, const google::protobuf::MessageLite& message);
    std::function<void(int64_t userId, int notifyId, std::string body)> deliver;

   private:
    void complete(Player& player);
    std::string path(int64_t userId) const;
    void write(const std::string& file, const google::protobuf::MessageLite& message) const;

    std::string folder;
    std::map<int64_t, Player> players;
    state::World common;
    double difference = 0;                        // server minus device
    bool steered = false;
    double stopped = 0;
};

}  // namespace server

// The players of this server with their clock. What falls due with time, such as a finished building, happens here at its moment
// and in its order, whether anybody watches or not.
//
// An answer or an event changes whatever it needs, of any number of players; `commit` then writes all of it as one change, and
// `rollBack` undoes it.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "server/Journal.h"
#include "state.pb.h"

namespace google::protobuf {
class MessageLite;
}

namespace server {

using Player = state::Player;

// Something that changes a player by itself as time goes by.
struct Upkeep {
    double (*due)(const Player&);           // the next moment at which something happens; 0 for none
    void (*settle)(class World&, Player&);  // lets happen what is due now
    Upkeep(double (*due)(const Player&), void (*settle)(World&, Player&));
};

class World {
 public:
    explicit World(const std::string& folder);

    double now() const;  // the server's clock, seconds since the epoch
    void setNow(double epoch);
    void steer();               // the clock stands still and moves by `pass` alone
    void pass(double seconds);  // lets everything on the way happen at its moment
    void settle();              // ... up to now
    double nextDue() const { return moments.empty() ? 0 : moments.begin()->first; }  // 0 when nothing is due

    Player* player(int64_t userId);                                   // to be changed; nullptr when there is no such player
    const std::map<int64_t, Player>& all() const { return players; }  // to be read only
    state::World& common();                                           // what the players share, to be changed
    Player& create();                                                 // a new player as every player starts
    Player& move(int64_t userId, int kingdom);                        // he goes on there, under another id
    // A prepared player with his world; 0, with a line on the error stream, when it does not read.
    int64_t load(const std::string& textFile);
    int64_t newBuildingId();

    void commit();
    void rollBack();

    // To a player who is connected; nothing happens for others. It goes out after the answer that caused it, if that succeeds.
    void push(int64_t userId, int notifyId, const google::protobuf::MessageLite& message);
    std::function<void(int64_t userId, int notifyId, std::string body)> deliver;

 private:
    struct Push {
        int64_t userId;
        int notifyId;
        std::string body;
    };
    void touch(int64_t userId);
    void plan(int64_t userId);
    int64_t newId(int kingdom);
    int64_t take(const Player& prepared);
    void complete(Player& player);

    Journal journal;
    std::map<int64_t, Player> players;
    state::World shared;
    std::map<int64_t, std::optional<Player>> before;  // what is being changed, as it was
    std::optional<state::World> sharedBefore;
    std::vector<Push> pushes;
    std::set<std::pair<double, int64_t>> moments;  // when something happens to whom
    std::map<int64_t, double> planned;
    double difference = 0;  // server minus device
    bool steered = false;
    double stopped = 0;
};

}  // namespace server

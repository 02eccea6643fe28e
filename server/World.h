// The players of this server, the records that belong to none of them, and their clock. What falls due with time, such as a
// finished building, happens here at its moment and in its order, whether anybody watches or not.
//
// An answer or an event changes whatever it needs, of any number of players and records; `commit` then writes all of it as one
// change or, if it cannot be written, throws; and `rollBack` undoes it. Reading costs nothing; what is taken to be changed is
// copied and written once.
//
// A record is any message of server/state, known by its type and a number:
//
//     if (auto alliance = world.find<state::Alliance>(id)) ...
//     world.edit<state::Alliance>(id).set_funds(0);
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <stdexcept>
#include <string>
#include <vector>

#include "server/Clock.h"
#include "server/Listener.h"
#include "state.pb.h"

namespace server {

using Player = state::Player;
class Storage;
class World;

using OnArrival = Listener<struct Arrival, World&, Player&>;     // a new or a prepared player has come into the world
using OnMove = Listener<struct Move, World&, Player&, Player&>;  // the one he was, and the one he is in another kingdom
// The world has been read. Damage, or a fault of an earlier server, may have taken what others refer to.
using OnOpen = Listener<struct Open, World&>;
using OnSync = Listener<struct Sync, World&, Player&, msg::SyncDateResp&>;  // adds what he is told beyond his own `game`

// A change to a player is about to be written: as he was (nullptr for a new one), and as he is. What follows from it belongs to
// the same change.
using OnChange = Listener<struct Change, World&, const Player*, Player&>;

// What was looked for, perhaps nothing. Who goes on as if it were there gets an exception, which costs that one answer or event.
template <class T>
class Found {
 public:
    Found(T* it, int64_t id) : it(it), id(id) {}
    Found(std::nullptr_t) : Found(nullptr, 0) {}
    operator T*() const { return it; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!it) throw std::runtime_error("there is no " + T::descriptor()->name() + " " + std::to_string(id));
        return *it;
    }

 private:
    T* it;
    int64_t id;
};

// Something that changes a player by itself as time goes by. While it settles, the world's `now` is the moment that was due.
struct Upkeep {
    double (*due)(const Player&);     // the next moment at which something happens; 0 for none
    void (*settle)(World&, Player&);  // lets happen what is due now
    Upkeep(double (*due)(const Player&), void (*settle)(World&, Player&));
};

// The same for the records of one type: const RecordUpkeep regrowth{dueOfTile, regrow};
struct RecordUpkeep {
    template <class T>
    RecordUpkeep(double (*due)(const T&), void (*settle)(World&, int64_t id))
        : due([due](const google::protobuf::Message& record) { return due(static_cast<const T&>(record)); }),
          type([] { return T::descriptor(); }),
          settle(settle) {
        enter();
    }
    std::function<double(const google::protobuf::Message&)> due;
    const google::protobuf::Descriptor* (*type)();
    void (*settle)(World&, int64_t id);

 private:
    void enter();
};

class World {
 public:
    explicit World(const std::string& folder);  // see Storage
    ~World();

    double now() const;  // the server's clock, seconds since the epoch
    void setNow(double epoch);
    void steer();               // the clock stands still and moves by `pass` alone
    void pass(double seconds);  // lets everything on the way happen at its moment
    bool settle();              // ... up to now; false when that cannot be kept, and is to be tried again
    double nextDue() const { return moments.empty() ? 0 : moments.begin()->first; }  // 0 when nothing is due

    // A player who has moved to another kingdom is found under the ids that he had, too.
    Found<Player> player(int64_t userId);                             // to be changed
    Found<const Player> look(int64_t userId) const;                   // to be read only
    const std::map<int64_t, Player>& all() const { return players; }  // to be read only
    const Player& asBefore(const Player& player) const;               // as he was before what is being changed now
    Player& create(int kingdom = 1);                                  // a new player as every player starts
    Player& move(int64_t userId, int kingdom);                        // he goes on there, under another id
    // A prepared player with his world; 0, with a line on the error stream, when it does not read.
    int64_t load(const std::string& textFile);

    template <class T>
    Found<const T> find(int64_t id) const {
        auto found = records.find({T::descriptor()->full_name(), id});
        return {found == records.end() ? nullptr : static_cast<const T*>(found->second.get()), id};
    }
    template <class T>
    T& edit(int64_t id) {  // an empty one when there was none
        return static_cast<T&>(editRecord(T::default_instance(), id));
    }
    template <class T>
    void erase(int64_t id) {
        eraseRecord({T::descriptor()->full_name(), id});
    }
    // All of a type whose numbers lie in a range, by rising number.
    template <class T>
    std::vector<std::pair<int64_t, const T*>> each(int64_t first = INT64_MIN, int64_t last = INT64_MAX) const {
        std::vector<std::pair<int64_t, const T*>> found;
        const std::string& type = T::descriptor()->full_name();
        for (auto at = records.lower_bound({type, first}), end = records.upper_bound({type, last}); at != end; ++at)
            found.emplace_back(at->first.second, static_cast<const T*>(at->second.get()));
        return found;
    }

    int64_t next(const std::string& counter);  // 1, 2, 3, ...: each number once, for ids of marches, mails and the like
    int64_t newBuildingId();
    uint64_t seed() const { return shared.seed(); }
    double chance();  // from 0 up to 1; the same row in every world of this seed

    void commit();
    void rollBack();
    // Makes an answer or an event of it: a change that is kept if `deed` gives back true. What fails is undone and reported under
    // its name, and nothing else suffers. Gives back whether it was kept.
    bool carryOut(const std::string& name, const std::function<bool()>& deed);

    // To a player who is connected; nothing happens for others. It goes out after the answer that caused it, if that succeeds.
    void push(int64_t userId, int notifyId, const google::protobuf::MessageLite& message);
    std::function<void(int64_t userId, int notifyId, std::string body)> deliver;
    std::function<bool(int64_t userId)> isConnected = [](int64_t) { return true; };
    // Connected, and at his game: nobody is while this computer sleeps or the server is stopped.
    bool isPlaying(int64_t userId) const { return !hasSlept() && isConnected(userId); }
    bool hasSlept() const;                                     // through the moment of the event that is happening
    double awake() const { return settling ? wakes : now(); }  // now, for an event of then, too

 private:
    using Key = std::pair<std::string, int64_t>;  // a type's name, empty for players, and a number
    using Event = std::pair<Key, size_t>;         // and the number of the upkeep
    using Record = std::unique_ptr<google::protobuf::Message>;
    struct Push {
        int64_t userId;
        int notifyId;
        std::string body;
    };
    state::World& common();
    google::protobuf::Message& editRecord(const google::protobuf::Message& kind, int64_t id);
    void eraseRecord(const Key& key);
    void touch(int64_t userId);
    void touch(const Key& key);
    void plan(const Key& key);
    void plan(const Event& event, const std::function<double()>& due);
    void happen(const Event& event, double moment);
    int64_t idNow(int64_t userId) const;
    int64_t newId(int kingdom);
    int64_t take(const Player& prepared);
    void complete(Player& player);
    void write();

    std::unique_ptr<Storage> storage;
    Clock clock;
    std::map<int64_t, Player> players;
    std::map<Key, Record> records;
    state::World shared;
    std::map<int64_t, std::optional<Player>> before;  // what is being changed, as it was
    std::map<Key, Record> recordsBefore;
    std::optional<state::World> sharedBefore;
    std::vector<Push> pushes;
    std::set<std::pair<double, Event>> moments;  // when something happens to whom
    std::map<Event, double> planned, postponed;  // `postponed`: what has failed, until it is tried again
    std::optional<double> settling;              // the moment of the event that is happening
    double wakes = 0;                            // ... and the one in which the server has come to it
};

}  // namespace server

// The players of this server, all other records, and the clock. Timed events, such as a finished building, happen here in their
// order, whether a client is connected or not. During each of them, `now` is the time for which it was planned.
//
// A request or an event may change any number of players and records. `commit` writes all of it as one transaction, or throws if
// that fails; `rollBack` undoes it. What is fetched to be changed is copied first, and written at the next commit.
//
// A record is any message of server/state, identified by its type and a number:
//
//     if (auto alliance = world.find<state::Alliance>(id)) ...
//     world.edit<state::Alliance>(id).set_kingdom(1);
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
using OnMove = Listener<struct Move, World&, Player&, Player&>;  // the player in the old kingdom, and in the new one
// The world has been loaded. References between records may be broken, by damage or by a fault of an older version.
using OnOpen = Listener<struct Open, World&>;
using OnSync = Listener<struct Sync, World&, Player&, msg::SyncDateResp&>;  // a full sync is made; listeners can add data

// A change to a player is about to be written. Listeners get the player before the change (nullptr for a new one) and after it.
// What they change is written, too.
using OnChange = Listener<struct Change, World&, const Player*, Player&>;

// The result of a lookup. `->` and `*` throw if nothing was found: then only the current request or event fails.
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

// A timer that every player has. While `settle` runs, `World::now` is the time for which it was planned.
struct Timer {
    double (*due)(const Player&);     // time of the next event; 0: none
    void (*settle)(World&, Player&);  // does what is due now
    Timer(double (*due)(const Player&), void (*settle)(World&, Player&));
};

// A timer that every record of one type has, such as const RecordTimer regrowth{dueOfTile, regrow};
struct RecordTimer {
    template <class T>
    RecordTimer(double (*due)(const T&), void (*settle)(World&, int64_t id))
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
    void useManualClock();         // stops the clock: only `setNow` and `advance` move it
    void advance(double seconds);  // moves the clock, and runs all events on the way at their time
    bool settle();                 // runs all due events; false if a change cannot be saved: call it again
    double nextDue() const { return moments.empty() ? 0 : moments.begin()->first; }  // 0: no event is planned

    // Players who have moved to another kingdom are found by their former ids, too.
    Found<Player> editPlayer(int64_t userId);  // for changing the player
    Found<const Player> findPlayer(int64_t userId) const;
    const std::map<int64_t, Player>& all() const { return players; }
    const Player& asBefore(const Player& player) const;  // the player before the current change; a new one as it is
    Player& create(int kingdom = 1);                     // adds a player at the beginning of the game
    Player& move(int64_t userId, int kingdom);           // moves a player to another kingdom, under another id
    // Loads a player from a text file, with the other players and records in it. Returns the player's id or, with a message on
    // stderr, 0 if that fails.
    int64_t load(const std::string& textFile);

    template <class T>
    Found<const T> find(int64_t id) const {
        auto found = records.find({T::descriptor()->full_name(), id});
        return {found == records.end() ? nullptr : static_cast<const T*>(found->second.get()), id};
    }
    template <class T>
    T& edit(int64_t id) {  // creates the record if there is none
        return static_cast<T&>(editRecord(T::default_instance(), id));
    }
    template <class T>
    void erase(int64_t id) {
        eraseRecord({T::descriptor()->full_name(), id});
    }
    // All records of a type with ids in a range, by rising id.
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
    double random();  // random, from 0 up to 1; the same sequence in every world of this seed

    void commit();
    void rollBack();
    // Runs `deed`, and commits its changes if it returns true. Otherwise they are undone, and an exception is reported under
    // `name`. Returns whether they were committed.
    bool transaction(const std::string& name, const std::function<bool()>& deed);

    // Sends a push to a player who is connected. It goes out when the current change is committed, after the request's answer.
    void push(int64_t userId, int notifyId, const google::protobuf::MessageLite& message);
    std::function<void(int64_t userId, int notifyId, std::string body)> deliver;
    std::function<bool(int64_t userId)> isConnected = [](int64_t) { return true; };
    // Whether the player is connected, and the current event is on time. Events are late after this computer slept or the server
    // was stopped.
    bool isPlaying(int64_t userId) const { return !hasSlept() && isConnected(userId); }
    bool hasSlept() const;                                       // whether the current event is late
    double realNow() const { return settling ? wakes : now(); }  // the current time, even while `now()` is that of a late event

 private:
    using Key = std::pair<std::string, int64_t>;  // (type's name, id); the name is empty for players
    using Event = std::pair<Key, size_t>;         // and the index of its timer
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
    std::map<int64_t, std::optional<Player>> before;  // the players before the current change; nullopt: new
    std::map<Key, Record> recordsBefore;
    std::optional<state::World> sharedBefore;
    std::vector<Push> pushes;
    std::set<std::pair<double, Event>> moments;  // all planned events, by time
    std::map<Event, double> planned, postponed;  // `postponed`: when to try failed events again
    std::optional<double> settling;              // the time of the current event
    double wakes = 0;                            // when the current `settle` began
};

}  // namespace server

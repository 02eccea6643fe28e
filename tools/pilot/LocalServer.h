// Controls the server of a scenario, and simulates faults of server and connection. Some commands of a scenario:
//
//     server refuse REQUEST_UPGRADE_BUILDING_ID 12      the next request of this type fails with the result 12
//     server push USER_ID {hero_info {level: 7}}        sends the push USER_ID with this content to every player
//     server ask 1048611 REQUEST_QUERY_ALLIANCE {alliance_id: 77}    player 1048611 sends this request
//     server march 1048701 reinforce 60 250 1:1200 6:800    player 1048701 reinforces the city at 60, 250 with 1200 units
//                                                       of type 1 and 800 of type 6. With `commander` at the end, the
//                                                       player's commander marches, too. Other kinds of marches: occupy,
//                                                       scout, attack, rally, join (the rally of the city's owner), and
//                                                       transport, where 5:1000 means 1000 of resource 5
//     server load busy                                  adds the player that tests/players/busy.txt describes
//     server file /valdrun/... TEXT                     the web server returns this text for this path; without a text, it
//                                                       answers that the file does not exist
//     server release 3.13.1 update                      offers the files in tests/update as an update to version 3.13.1
//     server move 1048600 2                             moves the city of player 1048600 to kingdom 2
//     server date 2016-05-08 [18:30]                    sets the clock of server and client; allowed before `start`, too
//     server habit turned                               encodes messages in another valid way: see server/Habits.h
//     server drop                                       the server carries out the next request, but its answer gets lost
//     server lose 3                                     the third answer from now on gets lost, counting those of the web server
//     server stall                                      the server receives and sends nothing until `server go on`
//     server go on                                      ends `server stall`
//     server noise 7                                    sends random bytes to the client; 7 is the seed
//     server cut                                        breaks all connections
//     server hush                                       breaks only the connection of the chat
//     server say 1048611 2 en Hello                     player 1048611 writes "Hello" in the chat of the alliance (2) or the
//                                                       kingdom (1), in English
//     server kill                                       ends the server at once
//     server die                                        ends the server when it has sent half of its next answer to the game
//     server restart                                    starts the server again
//     server redirect                                   makes the client connect to another port of the server
//     server redirect nowhere                           makes the client connect to a port where no server listens
#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "tools/pilot/ServerProcess.h"

namespace msg {
class SyncDateResp;
}

class LocalServer {
 public:
    LocalServer(const std::string& program, const std::string& project, const std::string& data);

    void run(const std::string& command);
    std::pair<int64_t, std::string> load(const std::string& name);  // returns the player's id and login token
    int port() const { return process.port(); }

    void advance(double seconds);
    void settle();  // waits for all answers, except for those that a simulated fault holds back or loses

    bool answers() const { return process.runs() && !stalled && unanswered == 0; }
    bool isCalm();                              // true if no simulated fault is active or prepared
    msg::SyncDateResp stateOf(int64_t userId);  // all data that the player's client would get at a login
    std::vector<std::string> takeComplaints() { return process.takeComplaints(); }
    std::string end();  // ends the server; returns the requests of `server refuse` that never came

 private:
    void setTime(double epoch);
    void awaitPushes();
    void awaitLoss();

    std::string tests;
    ServerProcess process;
    std::string pushCount = "0";  // number of pushes that the server had sent at the last `advance`
    // `dying`: the server will end during the next answer. `wasConnected`: whether the client was connected at the last check.
    bool stalled = false, dying = false, wasConnected = false;
    // After `server drop` or `server lose`: the server's command that returns "0" once the answer is lost. Otherwise empty.
    std::string lossy;
    size_t unanswered = 0;  // number of lost answers for which the client still waits
};

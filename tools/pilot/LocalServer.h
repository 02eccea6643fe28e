// The server of a scenario, and the faults that a scenario can cause:
//
//     server refuse REQUEST_UPGRADE_BUILDING_ID 12      the next request of this type fails with this result
//     server push USER_ID {hero_info {level: 7}}        sends a push of this type to every player
//     server ask 1048611 REQUEST_QUERY_ALLIANCE {alliance_id: 77}    another player sends a request
//     server march 1048701 reinforce 60 250 1:1200 6:800    player 1048701 reinforces the city at 60, 250 with 1200 units
//                                                       of type 1 and 800 of type 6. A last word `commander` adds theirs.
//                                                       Also: occupy, scout, attack, rally, join (the city owner's rally),
//                                                       and transport, where 5:1000 is 1000 of resource 5
//     server load busy                                  adds the player of tests/players/busy.txt
//     server file /valdrun/... TEXT                     the web server returns this text for the path; without a text: nothing
//     server release 3.13.1 update                      offers the files of tests/update as an update to this version
//     server move 1048600 2                             moves the city of this player to another kingdom
//     server date 2016-05-08 [18:30]                    sets the clock of server and client, also before the start
//     server habit turned                               encodes messages in another valid way: newsFirst, turned, bare or full
//     server drop                                       the next answer gets lost
//     server lose 3                                     the third answer from now on gets lost, counting those of the web server
//     server stall, server go on                        the connection transmits nothing, until it goes on
//     server noise 7                                    sends random bytes, with this seed
//     server cut                                        breaks the connection
//     server hush                                       breaks only the connection of the chat
//     server say 1048611 2 en Hello                     a player writes in the chat of the kingdom (1) or alliance (2)
//     server kill                                       ends the server at once
//     server die                                        ends the server in the middle of the next answer
//     server restart                                    starts it again
//     server redirect [nowhere]                         moves the player to another server, or to one that does not exist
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
    std::pair<int64_t, std::string> load(const std::string& name);  // the player's id and login token
    int port() const { return process.port(); }

    void advance(double seconds);
    void settle();  // waits for the answers to all requests, except for those that a simulated fault holds back

    bool answers() const { return process.runs() && !stalled && unanswered == 0; }
    bool isCalm();                              // true if no simulated fault is active or prepared
    msg::SyncDateResp stateOf(int64_t userId);  // all data that the player's client would get now
    std::vector<std::string> takeComplaints() { return process.takeComplaints(); }
    std::string end();  // ends the server; returns the prepared refusals that no request has used

 private:
    void setTime(double epoch);
    void awaitPushes();
    void awaitLoss();

    std::string tests;
    ServerProcess process;
    std::string pushCount = "0";                                // pushes that the server had sent at the last `advance`
    bool stalled = false, dying = false, wasConnected = false;  // `wasConnected`: the client was connected a moment ago
    std::string lossy;      // "drops" or "loses": the command that returns how many answers the server will still lose
    size_t unanswered = 0;  // lost answers that the client still waits for
};

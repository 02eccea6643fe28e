// The server of a scenario, with all that can go wrong on the way to it:
//
//     server refuse REQUEST_UPGRADE_BUILDING_ID 12      the next such request fails
//     server push USER_ID {hero_info {level: 7}}        tells every player a message
//     server ask 1048611 REQUEST_QUERY_ALLIANCE {alliance_id: 77}    another player wants something
//     server march 1048701 reinforce 60 250 1:1200 6:800    another player sends troops, perhaps with `commander`; or:
//                                                       occupy, scout, attack, rally, join (the rally of the city's owner),
//                                                       transport, with 5:1000 for a thousand of resource 5
//     server load busy                                  adds tests/players/busy.txt
//     server file /valdrun/... TEXT                     the web services have that text there; without one: nothing
//     server release 3.13.1 update                      the files in tests/update are newer ones
//     server move 1048600 2                             the city of that player stands in another kingdom from now on
//     server date 2016-05-08 [18:30]                    for server and client; also before the start
//     server habit turned                               speaks as other servers may: newsFirst, turned, bare or full
//     server drop                                       the next answer gets lost
//     server lose 3                                     the third from now on, those of the web services included
//     server stall, server go on                        nothing goes over the line, and goes on again
//     server noise 7                                    bytes that mean nothing, different for every number
//     server cut                                        the line breaks
//     server hush                                       that of the chat alone
//     server say 1048611 2 en Hello                     a player speaks in his kingdom's (1) or his alliance's room (2)
//     server kill, server die, server restart           at once; with half of the next answer on the line; and back again
//     server redirect [nowhere]                         the player is moved to another server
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
    std::pair<int64_t, std::string> load(const std::string& name);  // the player's id, and his way into the game
    int port() const { return process.port(); }

    void advance(double seconds);
    void settle();  // until nothing is under way between client and server, unless the line is bad on purpose

    bool answers() const { return process.runs() && !stalled && lost == 0; }
    bool isCalm();                              // nothing is about to go wrong
    msg::SyncDateResp stateOf(int64_t userId);  // all that his client would be told now
    std::vector<std::string> takeComplaints() { return process.takeComplaints(); }
    std::string end();  // gives back the requests that were to be refused and have not come

 private:
    void setTime(double epoch);
    void hearPushes();
    void awaitLoss();

    std::string tests;
    ServerProcess process;
    std::string heard = "0";                           // the server's count of its pushes, when time passed last
    bool stalled = false, dying = false, met = false;  // `met`: there was a line a moment ago
    std::string lossy;                                 // "drops" or "loses": an answer will get lost
    size_t lost = 0;                                   // requests that wait in vain, until the line breaks
};

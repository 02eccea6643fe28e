// Plays a scenario: a text that a person can read, against the real client and a real server, without a display.
//
//     # a grown player upgrades the farm
//     start as grown
//     tap city/farm
//     tap BuildingPanel/upgradeBtn
//     wait "00:09"
//     pass 10m
//     expect BuildingPanel/levelLabel "2"
//     shot farm.png
//     type gallery/nameBox "Ada"
//     swipe gallery/list 400                        # up
//     pinch city/strongHold 1.6                     # nearer; less than 1: farther
//     tap gallery/list[12]/useBtn                   # in the 13th row of a list
//
// Every `shot` is also looked at: a text that is cut, leaves its box or lies on another one fails the scenario.
// `start as` puts a prepared player right into his city, without splash and login; `start` alone shows the splash, and `enter`
// waits until he stands in the city, then or after anything that leads back to it.
//
// `size 640x960` and `language De` before the start choose the window and the language; `layout gallery.lyt` shows a layout
// alone. Any scenario also plays in another look: `pilot . farm.txt --language De --size 640x960`. Then what it says itself gives
// way, its pictures go to shots/De-640x960, and `expect` compares only what has no words. So `wait` for a node rather than for
// words: `wait LoginPanel/startGameBtn`. Client and server share one clock, which only the scenario moves.
//
// The pilot means what a player means. A page that asks before it acts shows another button under the same address: `tap` presses
// that one too. The page of a building closes whenever work on the building begins or ends: naming it again taps the building
// again.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/Vosk.h"
#include "tools/pilot/Device.h"
#include "tools/pilot/LocalServer.h"

class Pilot {
 public:
    struct Folders {
        std::string project, server, shots;
    };
    struct Look {
        std::string language, size;  // empty: as the scenario says
    };
    explicit Pilot(Folders folders, Look look = {});
    ~Pilot();

    // Runs one line; throws with the reason when it cannot be done or what it expects is not so.
    void obey(const std::string& line);

 private:
    using Words = std::vector<std::string>;
    void start(const Words& words);
    void tap(const Words& words);
    void waitFor(const Words& words);
    void pass(const Words& words);
    void expect(const Words& words);
    void shot(const Words& words);
    void server(const Words& words);
    void language(const Words& words);
    void size(const Words& words);
    void layout(const Words& words);
    void type(const Words& words);
    void swipe(const Words& words);
    void pinch(const Words& words);
    void open(const Words& words);
    void enter(const Words& words);
    void device(const Words& words);

    void advance(double seconds);  // client and server together
    void settle();                 // until nothing is under way between them
    std::string restOfOrder(const char* word) const;
    engine::Node& node(const std::string& address);
    LocalServer& localServer();

    Folders folders;
    Look look;
    Vosk::Options options;
    std::unique_ptr<LocalServer> line;
    bool started = false;
    std::string building;  // the address of the one that was tapped last
    std::string current;   // the order as it stands in the scenario
    std::map<std::string, std::function<void(const Words&)>> orders;
    std::string data;
};

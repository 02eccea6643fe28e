// Plays a scenario: a text that a person can read, against the real client and a real server, without a display.
//
//     # a grown player upgrades the farm
//     start as grown
//     tap city/farm
//     tap BuildingPanel/upgradeBtn
//     tap BuildingPanel/beginUpgradeBtn
//     wait "00:0"
//     pass 10m
//     tap city/farm
//     expect BuildingPanel/levelLabel "2"
//     shot farm.png
//     type gallery/nameBox "Ada"
//     type gallery/nameBox "Ada" stay               # the caret stays in the box
//     press Return                                  # while it does; keys have SDL's names
//     swipe gallery/list 400                        # up
//     tap 480 900                                   # a point of the stage
//     tap gallery/useBtn twice                      # a double click
//     tap gallery/useBtn 6 times every .25          # in a hurry: the finger stays where it is, whatever appears below it
//     swipe gallery/list 400 3 times every .2       # likewise
//     swipe gallery/list 400 stay                   # the finger stays there until `lift`
//     hold gallery/useBtn                           # until `lift`
//     back                                          # out of the page or dialog on top
//     open prison                                   # a screen to which no tap leads: see Demos.h
//     device leave                                  # what happens to the phone: see Device.h
//     skip-tutorial                                 # which greets every account that the login has made
//     pinch city/strongHold 1.6                     # nearer; less than 1: farther
//     tap gallery/list[12]/useBtn                   # in the 13th row of a list
//     3 times tap gallery/list[0]/useBtn
//     after tutorial/whole.txt                      # plays that scenario, without its pictures, and goes on from its end
//
//     expect ADDRESS                                # a player sees it, at least when he has scrolled there; or: absent,
//                                                   # disabled, enabled, on, off
//     expect ADDRESS "text"                         # ... and says exactly that; or: contains "part"
//     expect ADDRESS wider 300                      # it covers more points of the stage than that, from side to side
//     expect toast "part"                           # one has come since the last that was expected
//     expect textures 128                           # megabytes at the most
//     wait ADDRESS-OR-"TEXT" [2m]                   # gives up after twenty seconds unless told otherwise
//     constant 99 1                                 # the client's table says so from now on
//     wander 500 7                                  # so many steps at random, by that seed
//
// The pilot forgives nothing. It taps only what it sees. Whatever client or server complain of fails the line at which it
// happens, unless an earlier line says `allow "part of the complaint"`, and that must come. At the end, and at `agree`, both must
// know the same of the player: see ConsistencyCheck.h.
//
// Every `shot` is also checked: a text that is cut, too small, leaves its box or lies on another one fails the scenario, and so
// does a label with a name that was never given a text (see assets/layouts/README.md). After `shot`, `pass` and `server`, the
// open page must say the same as a freshly opened one, except where the player has chosen something else. Each page is compared
// once, and again after the player's alliance or rank has changed; see FreshCopy.h.
//
// The player knows the game: he taps half a second after the tap before, and after what he waits for has come. What he must read
// first takes him a `pass`.
//
// `start as` puts a prepared player right into his city, without splash and login; `start` alone shows the splash, and `enter`
// waits until he stands in the city, then or after anything that leads back to it. Both wave away the offer or chest that greets
// him, unless their last word is `greeted`.
//
// `size 640x960` and `language De` before the start choose the window and the language; `layout gallery.lyt` shows a layout
// alone. Any scenario also plays in another look: `pilot . farm.txt --language De --size 640x960`. Then what it says itself gives
// way, its pictures go to shots/De-640x960, and in another language `expect` compares only numbers. So `wait` for a node rather
// than for words: `wait LoginPanel/startGameBtn`. With `--habit turned` the server speaks as others may; see server/Habits.h.
// With `--taps hurried` the player taps three times wherever the scenario taps once, and all must end in the same way.
// Client and server share one clock, which only the scenario moves.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <tuple>
#include <vector>

#include "game/Vosk.h"
#include "tools/pilot/Complaints.h"
#include "tools/pilot/Device.h"
#include "tools/pilot/FreshCopy.h"
#include "tools/pilot/Hand.h"
#include "tools/pilot/LocalServer.h"
#include "tools/pilot/Wording.h"

class Pilot {
 public:
    struct Folders {
        std::string project, server, shots;
    };
    struct Look {
        std::string language, size;  // empty: as the scenario says
        std::string habit;           // of the server, see server/Habits.h; likewise
        std::string taps;            // "hurried": three wherever the scenario says one
    };
    explicit Pilot(Folders folders, Look look = {});
    ~Pilot();

    // Runs one line; throws with the reason when it cannot be done or what it expects is not so.
    void run(const std::string& line);
    void finish();  // what must hold at the end of every scenario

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
    void hold(const Words& words);
    void lift(const Words& words);
    void pinch(const Words& words);
    void open(const Words& words);
    void enter(const Words& words);
    void device(const Words& words);
    void back(const Words& words);
    void allow(const Words& words);
    void agree(const Words& words);
    void wander(const Words& words);
    void constant(const Words& words);

    void putFingerOn(const std::string& address);
    engine::Node& lookAt(const std::string& address, bool atMiddle = false);
    void goHome();
    void expectPeace();
    bool canAgree() const;
    void expectToast(const std::string& part);
    void expectTextures(double most);  // megabytes
    void expectAbsent(const std::string& address);
    void expectText(engine::Node& target, const Words& words);
    Wording wording() const { return {!look.language.empty() && look.language != written}; }
    void hearComplaints();
    bool mayCompare(const Screen& page) const;
    void compareWithFreshCopy(Screen& page, const FreshCopy::Differences& chosen);
    void followMembership();

    void advance(double seconds);  // client and server together
    void settle();                 // until nothing is under way between them
    std::string restOfCommand(const char* word) const;
    engine::Node& node(const std::string& address);
    LocalServer& localServer();

    Complaints complaints;
    Folders folders;
    Look look;
    Vosk::Options options;
    std::unique_ptr<LocalServer> line;
    bool started = false;
    Hand hand{[this](double seconds) { advance(seconds); }};
    std::string written = "En";  // the language in which the scenario expects
    std::vector<std::string> toasts;
    std::string current;                              // the command as it stands in the scenario
    std::vector<engine::Weak<engine::Node>> touched;  // pages on which the player has done something and stayed
    std::set<std::string> compared;
    std::tuple<int64_t, int, bool> membership;  // when they were: his alliance, his rank, and whether it holds the headquarters
    std::map<std::string, std::function<void(const Words&)>> commands;
    std::string data;
    std::map<std::string, std::string> keys;  // in the credential store
};

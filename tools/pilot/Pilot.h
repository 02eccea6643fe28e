// Plays a scenario, a text file of commands, with the real client and a real server, without a display.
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
//     press Return                                  # a key, by SDL's name, while the caret is in a box
//     swipe gallery/list 400                        # up
//     tap 480 900                                   # a point of the stage
//     tap gallery/useBtn twice                      # a double tap
//     tap gallery/useBtn 6 times every .25          # always in the same place, whatever is there by then
//     swipe gallery/list 400 3 times every .2       # always from the same place
//     swipe gallery/list 400 stay                   # the finger stays down until `lift`
//     hold gallery/useBtn                           # the finger stays down until `lift`
//     back                                          # closes the page or dialog on top
//     open prison                                   # a screen that no tap opens: see Demos.h
//     device leave                                  # an event of the phone: see Device.h
//     skip-tutorial                                 # ends the tutorial, which starts for each account that the login creates
//     pinch city/strongHold 1.6                     # zooms in; less than 1: out
//     tap gallery/list[12]/useBtn                   # in the 13th row of a list
//     3 times tap gallery/list[0]/useBtn
//     after tutorial/whole.txt                      # plays that scenario first, without its pictures
//
//     expect ADDRESS                                # the player can see the node, at least after scrolling to it
//     expect ADDRESS absent                         # or: disabled, enabled, on, off
//     expect ADDRESS "text"                         # the player can see exactly this text; or: contains "part"
//     expect ADDRESS wider 300                      # the node is wider than 300 points of the stage
//     expect toast "part"                           # a toast has appeared since the last one that was expected
//     expect textures 128                           # megabytes at the most
//     wait ADDRESS-OR-"TEXT" [2m]                   # fails after this time; by default, after twenty seconds
//     constant 99 1                                 # changes the client's table of constants
//     wander 500 7                                  # takes 500 random steps, with the seed 7
//
// The pilot is strict. It taps only what the player can see. Every complaint of client or server fails the line at which it
// occurs, unless an earlier line says `allow "part of the complaint"`; then it must occur. At the end, and at `agree`, client and
// server must have the same data of the player: see ConsistencyCheck.h.
//
// Every `shot` also checks the texts on the screen: none may be cut, too small, leave its box or overlap another, and every label
// with a name must have got a text (see assets/layouts/README.md). After `shot`, `pass` and `server`, the open page must show the
// same as a new copy of it, except for what the player has changed there. Each page is checked once, and again when the player's
// alliance or rank has changed; see FreshCopy.h.
//
// The pilot taps like an experienced player: half a second after the last tap, or after a page has opened. Use `pass` where the
// player must read something first.
//
// `start as` takes a prepared player straight to the city, without splash and login. `start` alone shows the splash, and `enter`
// waits until the player is in the city, after `start` or any other way there. Both close the offer or chest that greets
// the player, unless their last word is `greeted`.
//
// `size 640x960` and `language De` before the start choose the window and the language; `layout gallery.lyt` shows a layout
// alone. Options replace both in any scenario: `pilot . farm.txt --language De --size 640x960`. Then the pictures go to
// shots/De-640x960, and in another language `expect` compares only numbers. So `wait` for a node rather than for a text: `wait
// LoginPanel/startGameBtn`. With `--habit turned` the server encodes its messages in another valid way; see server/Habits.h. With
// `--taps hurried` the player taps three times instead of once, wherever the other two taps should have no effect.
// Client and server share one clock, which only the scenario advances.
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
        std::string habit;           // see server/Habits.h; empty: as the scenario says
        std::string taps;            // "hurried": three where one is enough; empty: as the scenario says
    };
    explicit Pilot(Folders folders, Look look = {});
    ~Pilot();

    // Runs one line of a scenario. Throws the reason if it cannot be done, or if an expectation is not met.
    void run(const std::string& line);
    void finish();  // checks what must hold at the end of every scenario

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
    void expectConsistency();
    bool canAgree() const;
    void expectToast(const std::string& part);
    void expectTextures(double most);  // megabytes
    void expectAbsent(const std::string& address);
    void expectText(engine::Node& target, const Words& words);
    Wording wording() const { return {!look.language.empty() && look.language != scenarioLanguage}; }
    void checkComplaints();
    bool mayCompare(const Screen& page) const;
    void compareWithFreshCopy(Screen& page, const FreshCopy::Differences& chosen);
    void followMembership();

    void advance(double seconds);  // passes time for client and server
    void settle();                 // waits until the server has answered everything
    std::string restOfCommand(const char* word) const;
    engine::Node& node(const std::string& address);
    LocalServer& localServer();

    Complaints complaints;
    Folders folders;
    Look look;
    Vosk::Options options;
    std::unique_ptr<LocalServer> ownServer;
    bool started = false;
    Hand hand{[this](double seconds) { advance(seconds); }};
    std::string scenarioLanguage = "En";  // the language of the texts that the scenario expects
    std::vector<std::string> toasts;
    std::string current;                              // the command as written in the scenario
    std::vector<engine::Weak<engine::Node>> touched;  // pages that the player has used since they opened
    std::set<std::string> compared;
    std::tuple<int64_t, int, bool> membership;  // alliance, rank, whether it rules the kingdom; a change clears `compared`
    std::map<std::string, std::function<void(const Words&)>> commands;
    std::string data;
    std::map<std::string, std::string> keys;  // contents of the credential store
};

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
//     type gallery/nameBox "Ada" stay               # types, and leaves the caret in the box
//     press Return                                  # presses a key, named as in SDL; the caret must be in a box
//     swipe gallery/list 400                        # moves the finger up by 400 points
//     tap 480 900                                   # taps this point of the stage
//     tap gallery/useBtn twice                      # a double tap
//     tap gallery/useBtn 6 times every .25          # six taps in the same place, even if the button moves away
//     swipe gallery/list 400 3 times every .2       # three swipes from the same place
//     swipe gallery/list 400 stay                   # swipes, but leaves the finger down until `lift`
//     hold gallery/useBtn                           # puts a finger on the button, and leaves it there until `lift`
//     back                                          # closes the page or dialog on top
//     open prison                                   # opens a screen that is hard to reach by taps: see Demos.h
//     device leave                                  # simulates an event of the phone: see Device.h
//     skip-tutorial                                 # ends the tutorial, which starts for every new account
//     pinch city/strongHold 1.6                     # zooms in; a factor below 1 zooms out
//     tap gallery/list[12]/useBtn                   # taps the button in the 13th row of the list
//     3 times tap gallery/list[0]/useBtn
//     after tutorial/whole.txt                      # plays another scenario first, without taking its pictures
//
//     expect ADDRESS                                # the player can see the node, if necessary by scrolling to it
//     expect ADDRESS absent                         # the node is missing or hidden; other states: disabled, enabled, on, off
//     expect ADDRESS "text"                         # the node shows exactly this text
//     expect ADDRESS contains "part"                # the text of the node contains this part
//     expect ADDRESS wider 300                      # the node is wider than 300 points of the stage
//     expect toast "part"                           # a toast with this text has appeared after the last expected toast
//     expect textures 128                           # all textures take at most 128 megabytes
//     wait ADDRESS-OR-"TEXT" [2m]                   # waits for a node or a text; fails after 2 minutes (default: 20 seconds)
//     constant 99 1                                 # sets constant 99 to 1 in the client, not in the server
//     wander 500 7                                  # 500 random steps on a bad connection, with the seed 7
//
// The pilot taps only nodes that the player can see. A line of the scenario fails if client or server report an error while it
// runs (a complaint: see Complaints.h). To permit a complaint, write `allow "part of the complaint"` in an earlier line. The
// scenario fails if an allowed complaint never occurs.
//
// At the end of a scenario, client and server must have the same data of the player: see ConsistencyCheck.h. The command `agree`
// checks this earlier.
//
// The command `shot` saves a picture and checks the texts on the screen. No text may be cut off, be too small, leave its box or
// overlap another text. Every label with a name must have a text: see assets/layouts/README.md.
//
// After `shot`, `pass` and `server`, the pilot compares the open page with a new copy of the page where it can, to find
// outdated texts: see FreshCopy.h. Each page is compared once, and again after `membership` has changed. A page that the player
// has used since it opened is compared only after `pass` and `server`.
//
// Before each touch and each picture, the pilot waits until half a second after the last touch, and after a page or dialog has
// opened or closed, like an experienced player. Use `pass` for a longer pause, where the player must read something first, or
// where a toast would cover the picture.
//
// `start as NAME` takes a prepared player straight to the city, without splash and login. `start` alone shows the splash; then
// use `enter` to wait until the player is in the city. `start as` and `enter` close the dialogs that greet the player, unless the
// line ends with `greeted`.
//
// `size 640x960` and `language De` choose the window and the language; use them before `start`. `layout gallery.lyt` shows a
// layout without the game.
//
// Options of the command line replace the size and language of a scenario: `pilot . farm.txt --language De --size 640x960`. The
// pictures are then saved in shots/De-640x960. In a language other than the scenario's, `expect` compares only numbers. Scenarios
// should therefore `wait` for a node, such as `wait LoginPanel/startGameBtn`, and not for a text.
//
// With `--habit turned`, the server encodes its messages in another valid way: see server/Habits.h. With `--taps hurried`, the
// player taps three times instead of once where this must make no difference.
//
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
        std::string language, size;  // replace those of the scenario, unless empty
        std::string habit;           // how the server encodes messages: see server/Habits.h; empty: as the scenario says
        std::string taps;            // "hurried": three taps instead of one where this must make no difference; empty: one tap
    };
    explicit Pilot(Folders folders, Look look = {});
    ~Pilot();

    // Runs one line of a scenario. If the line fails, throws an exception with the reason.
    void run(const std::string& line);
    void finish();  // runs the checks at the end of a scenario; throws if one fails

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
    void expectTextures(double most);  // fails if all textures take more megabytes
    void expectAbsent(const std::string& address);
    void expectText(engine::Node& target, const Words& words);
    Wording wording() const { return {!look.language.empty() && look.language != scenarioLanguage}; }
    void checkComplaints();
    bool mayCompare(const Screen& page) const;
    void compareWithFreshCopy(Screen& page, const FreshCopy::Differences& chosen);
    void followMembership();

    void advance(double seconds);  // advances the clock of client and server
    void settle();                 // waits for the server's answers: see `LocalServer::settle`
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
    std::string scenarioLanguage = "En";  // language of the texts in the scenario
    std::vector<std::string> toasts;
    std::string current;                              // text of the current command
    std::vector<engine::Weak<engine::Node>> touched;  // pages that the player has used since they opened
    std::set<std::string> compared;                   // names of the pages that were compared with a new copy
    // The player's alliance, the player's rank there, and whether the alliance rules the kingdom. A change clears `compared`.
    std::tuple<int64_t, int, bool> membership;
    std::map<std::string, std::function<void(const Words&)>> commands;
    std::string data;
    std::map<std::string, std::string> keys;  // contents of the simulated credential store
};

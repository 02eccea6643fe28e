#include "tools/pilot/Pilot.h"

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <sstream>
#include <stdexcept>
#include <tuple>

#include "engine/CheckBox.h"
#include "engine/EditBox.h"
#include "engine/PanZoom.h"
#include "engine/TableView.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/Screen.h"
#include "game/Core/RewardTip.h"
#include "game/Data/AccountFile.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Loading/LoadGameData.h"
#include "game/MainScene/MainScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Request/RequestHelper.h"
#include "platform/Clock.h"
#include "platform/SocketClient.h"
#include "rules/Constants.h"
#include "tools/layouts/Faults.h"
#include "tools/layouts/LayoutPreview.h"
#include "tools/pilot/ConsistencyCheck.h"
#include "tools/pilot/Demos.h"
#include "tools/pilot/FreshCopy.h"
#include "tools/pilot/Sight.h"
#include "tools/pilot/Wanderer.h"
#include "tools/pilot/WayHome.h"

namespace {

[[noreturn]] void fail(const std::string& reason) { throw std::runtime_error(reason); }

std::vector<std::string> split(const std::string& line) {
    std::vector<std::string> words;
    std::istringstream in(line);
    for (std::string word; in >> std::ws && !in.eof();) {
        if (in.peek() == '"') {
            in.get();
            std::getline(in, word, '"');
        } else {
            in >> word;
        }
        words.push_back(word);
    }
    return words;
}

// Converts "90", "10m", "3h" or "2d" to seconds.
double duration(const std::string& text) {
    size_t end = 0;
    double number = std::stod(text, &end);
    std::string unit = text.substr(end);
    if (unit == "m") number *= 60;
    if (unit == "h") number *= 3600;
    if (unit == "d") number *= 86400;
    return number;
}

// A screen that shows a layout without the code that fills it. For gallery.lyt, the name of the screen is "gallery".
class LayoutAlone : public Screen {
 public:
    LayoutAlone(const std::string& file, const std::string& code)
        : Screen(file.substr(0, file.find('.'))), file(file), code(code) {}

 private:
    void setup() override { LayoutPreview::show(file, Sources(code), layer()); }
    std::string file, code;
};

const std::string& argument(const std::vector<std::string>& words, size_t index) {
    if (index >= words.size()) fail("\"" + words[0] + "\" needs more arguments");
    return words[index];
}

// Removes "twice" or "6 times every .25" from the end of a command, and returns what it means.
Pace takePace(std::vector<std::string>& words) {
    size_t count = words.size();
    Pace pace;
    if (words.back() == "twice") {
        pace.times = 2;
        words.pop_back();
    } else if (count > 4 && words[count - 3] == "times" && words[count - 2] == "every") {
        pace = {std::stoi(words[count - 4]), std::stod(words[count - 1])};
        words.resize(count - 4);
    }
    return pace;
}

// Returns true if three quick taps on the node must have the same effect as one tap.
bool isOneOfThree(const engine::Node& touched) {
    const engine::TapPolicy* policy = touched.tapPolicy();
    return !policy || (policy->continuesTo.empty() && policy->cooldown > 0);
}

}  // namespace

Pilot::Pilot(Folders given, Look chosen) : folders(std::move(given)), look(std::move(chosen)) {
    data = std::filesystem::temp_directory_path() / ("vosk-pilot-" + std::to_string(::getpid()));
    std::filesystem::remove_all(data);  // a killed pilot with the same process id may have left files
    options.assets = folders.project;
    options.window = {960, 1600, "pilot", false};
    options.keyring = {[this](const std::string& name) { return keys[name]; },
                       [this](const std::string& name, const std::string& key) {
                           keys[name] = key;
                           return true;
                       }};
    auto bind = [this](void (Pilot::*command)(const Words&)) {
        return [this, command](const Words& words) { (this->*command)(words); };
    };
    commands = {{"start", bind(&Pilot::start)},   {"tap", bind(&Pilot::tap)},           {"wait", bind(&Pilot::waitFor)},
                {"pass", bind(&Pilot::pass)},     {"expect", bind(&Pilot::expect)},     {"shot", bind(&Pilot::shot)},
                {"server", bind(&Pilot::server)}, {"language", bind(&Pilot::language)}, {"size", bind(&Pilot::size)},
                {"layout", bind(&Pilot::layout)}, {"type", bind(&Pilot::type)},         {"swipe", bind(&Pilot::swipe)},
                {"pinch", bind(&Pilot::pinch)},   {"open", bind(&Pilot::open)},         {"enter", bind(&Pilot::enter)},
                {"device", bind(&Pilot::device)}, {"allow", bind(&Pilot::allow)},       {"agree", bind(&Pilot::agree)},
                {"back", bind(&Pilot::back)},     {"wander", bind(&Pilot::wander)},     {"constant", bind(&Pilot::constant)},
                {"hold", bind(&Pilot::hold)},     {"lift", bind(&Pilot::lift)}};
    commands["press"] = [this](const Words& words) {
        if (!engine::EditBox::active()) fail("no edit box has the focus");
        engine::EditBox::active()->press(SDL_GetKeyFromName(argument(words, 1).c_str()));
        settle();
    };
    commands["skip-tutorial"] = [this](const Words&) {
        GuideController::overGuide();
        settle();
    };
    RewardTipDialog::added = [this](const RewardTipDialog::Toast& toast) { toasts.push_back(toast.title + ": " + toast.text); };
    if (!look.language.empty()) options.language = look.language;
    if (!look.size.empty()) size({"size", look.size});
    std::string both = look.language.empty() || look.size.empty() ? "" : "-";
    folders.shots += "/" + look.habit + look.language + both + look.size + look.taps;
}

Pilot::~Pilot() {
    RewardTipDialog::added = nullptr;
    if (started) Vosk::stop();
    ownServer.reset();
    std::error_code none;
    std::filesystem::remove_all(data, none);
}

void Pilot::run(const std::string& text) {
    current = text.substr(0, text.find('#'));
    Words words = split(current);
    if (words.empty()) return;
    if (words.size() > 2 && words[1] == "times") {
        std::string repeated = restOfCommand("times");
        for (int left = std::stoi(words[0]); left > 0; --left) run(repeated);
        return;
    }
    auto command = commands.find(words[0]);
    if (command == commands.end()) fail("no command named " + words[0]);
    static const std::set<std::string> byHand = {"tap", "type", "press", "swipe", "pinch", "hold", "lift", "wander"},
                                       bringsNews = {"pass", "server"};
    try {
        Screen* before = started ? FreshCopy::newest(WayHome::topScreen()) : nullptr;
        engine::Weak<engine::Node> page(before ? &before->layer() : nullptr);
        auto isTouched = [this](const Screen& screen) {
            return std::ranges::any_of(touched, [&](auto& layer) { return layer.get() == &screen.layer(); });
        };
        FreshCopy::Differences chosen;  // differences that the player caused before this command
        bool isKnown = before && !isTouched(*before);
        if (page && bringsNews.contains(words[0]) && mayCompare(*before)) {
            chosen = FreshCopy::differences(*before, [this] { settle(); });
            isKnown = true;
        }
        command->second(words);
        if (started) followMembership();
        Screen* now = started ? FreshCopy::newest(WayHome::topScreen()) : nullptr;
        bool stays = now && page && &now->layer() == page.get();
        if (stays && byHand.contains(words[0])) touched.push_back(page);
        bool looks = bringsNews.contains(words[0]) ? stays && isKnown : words[0] == "shot" && now && !isTouched(*now);
        if (looks && mayCompare(*now)) compareWithFreshCopy(*now, chosen);
    } catch (const std::exception& error) {
        // Reports the error together with all complaints, since they may explain it.
        complaints.add(error.what());
        checkComplaints();
        throw;
    }
    checkComplaints();
}

void Pilot::followMembership() {
    auto now = std::tuple(UserAllianceData::getUserAlliId(), UserAllianceData::getUserAlliLevel(),
                          KingDomHelper::isYourAllianceKing(UserData::getUserPosition().d()));
    if (std::exchange(membership, now) != now) compared.clear();
}

bool Pilot::mayCompare(const Screen& page) const {
    for (const char* busy : {"MissionGuide", "LoadingPanel"})
        if (Screen::named(busy)) return false;
    return !compared.contains(page.name()) && WayHome::isOpen() && ownServer->isCalm() && canAgree();
}

void Pilot::compareWithFreshCopy(Screen& page, const FreshCopy::Differences& chosen) {
    compared.insert(page.name());
    std::string stale, undone;
    auto differences = FreshCopy::differences(page, [this] { settle(); });
    for (const auto& [place, texts] : differences)
        if (!FreshCopy::isChosen(place, chosen)) stale += "\n    " + place + " says " + texts;
    if (!stale.empty()) fail("the open page is outdated:" + stale);
    if (!current.starts_with("server")) return;  // after `pass`, a page may reset what the player has changed
    for (const auto& [place, texts] : chosen)
        if (!FreshCopy::isChosen(place, differences)) undone += "\n    " + place + " said " + texts;
    if (!undone.empty()) fail("a push has reset what the player has changed on the page:" + undone);
}

void Pilot::checkComplaints() {
    if (ownServer)
        for (const std::string& complaint : ownServer->takeComplaints()) complaints.add(complaint);
    if (std::string fault = started ? WayHome::faultOfStep() : ""; !fault.empty()) complaints.add(fault);
    if (std::string heard = complaints.take(); !heard.empty()) fail(heard);
}

void Pilot::allow(const Words& words) { complaints.allow(argument(words, 1)); }

// Compares the data of client and server, and reports differences. Tries up to three times, a second apart: client and server may
// end the same job at slightly different times.
void Pilot::agree(const Words&) {
    std::vector<std::string> differences;
    for (int tries = 0; tries < 3 && (tries == 0 || !differences.empty()); ++tries) {
        advance(1);
        differences = ConsistencyCheck::differences(ownServer->stateOf(UserData::getUserId()));
    }
    for (const std::string& difference : differences) complaints.add(difference);
}

// Returns true if the data of client and server can be compared. Without a connection, the client would miss changes.
bool Pilot::canAgree() const {
    return started && UserData::getUserId() && ownServer->answers() && platform::SocketClient::get().connected();
}

// Taps the buttons that lead from any page to the city, then to the map and back. Checks that the player can see and tap the city
// and the map.
void Pilot::goHome() {
    constexpr int LONGEST_WAY = 40;
    auto leave = [this] {
        std::string exit;
        for (int steps = 0; hand.rest(), WayHome::isOpen() && !(exit = WayHome::next()).empty(); ++steps) {
            if (steps == LONGEST_WAY) fail("the way home does not end; the next button is " + exit);
            tap({"tap", exit});
        }
        return WayHome::isOpen();
    };
    // Checks the city or the map. Repeats a failed check for half a second, since a closed dialog takes a moment to disappear. If
    // a push has opened a new dialog, closes the dialog and checks again.
    auto expectView = [this, leave] {
        std::string fault = WayHome::faultOfView();
        for (int tries = 0; tries < 5 && !fault.empty(); ++tries) {
            advance(.1);
            fault = WayHome::faultOfView();
        }
        if (!fault.empty() && WayHome::topScreen()) fault = leave() ? WayHome::faultOfView() : "";
        if (!fault.empty()) fail(fault);
    };
    if (std::string fault = WayHome::faultOfScreens(); !fault.empty()) fail(fault);
    if (!leave()) return;
    expectView();
    tap({"tap", "bottomLayer/switchSprite"});
    expectView();
    if (leave()) expectView();
}

// Waits up to 30 seconds while the client reconnects. If the data of client and server can then be compared, goes to the city and
// compares them.
void Pilot::expectConsistency() {
    constexpr int LONGEST_PAUSE = 30;
    for (int waited = 0; waited < LONGEST_PAUSE && started && platform::SocketClient::get().reconnecting(); ++waited) advance(1);
    if (canAgree()) {
        goHome();
        agree({});
    }
}

void Pilot::finish() {
    expectConsistency();
    if (std::string unmet = ownServer ? ownServer->end() : ""; !unmet.empty())
        complaints.add("a prepared refusal was not used: " + unmet);
    checkComplaints();
    for (const std::string& part : complaints.unmet()) fail("an allowed complaint has not occurred: " + part);
}

void Pilot::wander(const Words& words) {
    constexpr int STEPS_A_LOOK = 50, SLOW_FROM = 20, SLOW_UNTIL = 30, STEPS_A_CUT = 140;
    Wanderer wanderer(unsigned(std::stoul(argument(words, 2))));
    for (int step = 1, steps = std::stoi(words[1]); step <= steps; ++step) {
        try {
            double seconds = wanderer.step();
            settle();
            pass({"pass", std::to_string(seconds)});
            if (step % STEPS_A_LOOK == SLOW_FROM) {
                wanderer.note("slow");
                localServer().run("stall");
            }
            if (step % STEPS_A_LOOK == SLOW_UNTIL) {
                wanderer.note("as fast as ever");
                localServer().run("go on");
            }
            if (step % STEPS_A_CUT == 0) {
                wanderer.note("a broken line");
                localServer().run("cut");
            }
            if (step % STEPS_A_LOOK == 0) engine::Stage::get().frame(0);
            if (step % STEPS_A_LOOK == 0) expectConsistency();
            checkComplaints();
        } catch (const std::exception& error) {
            fail(error.what() + ("\n    at step " + std::to_string(step)) + ", after: " + wanderer.trail());
        }
    }
}

// Changes a value in the table of constants. The table is const, since the game never changes it, so this needs a cast.
void Pilot::constant(const Words& words) {
    const_cast<rules::ConstantRow&>(rules::constants.at(std::stoi(argument(words, 1)))).value = std::stod(argument(words, 2));
}

LocalServer& Pilot::localServer() {
    if (!ownServer) {
        ownServer = std::make_unique<LocalServer>(folders.server, folders.project, data);
        if (!look.habit.empty()) ownServer->run("habit " + look.habit);
    }
    return *ownServer;
}

void Pilot::start(const Words& words) {
    options.port = localServer().port();
    options.data = data + "/device";
    if (words.size() > 2) std::tie(options.userId, options.gameToken) = ownServer->load(words[2]);
    else if (words.size() > 1) options.host.clear();  // for "start choosing": without a host, the player must choose a server
    if (!Vosk::start(options)) fail("the client does not start");
    started = true;
    settle();
    if (options.userId) enter(words);
}

// Waits until the player is in the city, and closes the dialogs that greet the player.
void Pilot::enter(const Words& words) {
    for (int i = 0; i < 1200 && !isInCity(); ++i) advance(.05);
    if (!isInCity()) fail("the player does not reach the city");
    if (words.back() != "greeted")
        for (const char* greeting : {"LoginRewardPanel", "PurchaseEventBigPanel"}) CCDialogManager::closeDialog(greeting);
    // Advances the clock to the next full second. Loading takes a varying number of frames, but each run of the scenario should
    // continue at the same time.
    double now = platform::Clock::now();
    advance(std::floor(now) + 1 - now);
}

void Pilot::device(const Words& words) {
    if (argument(words, 1) == "elsewhere") keys.clear();
    bool isOpenedAnew = started && (words[1] == "restart" || words[1] == "elsewhere");
    if (isOpenedAnew && options.userId) {
        AccountFile::write({{"userId", 0}, {"hasCity", 0}});
        options.userId = 0;
    }
    if (isOpenedAnew) Vosk::openDevice(options);
    Device(data + "/device").run(restOfCommand("device"));
    if (started) settle();
}

void Pilot::settle() { ownServer->settle(); }
void Pilot::advance(double seconds) { ownServer->advance(seconds); }

engine::Node& Pilot::node(const std::string& address) {
    engine::Node* found = Screen::find(address);
    if (!found) fail("there is no " + address);
    return *found;
}

void Pilot::tap(const Words& command) {
    Words words = command;
    Pace pace = takePace(words);
    hand.rest();
    if (words.size() == 3) hand.down({std::stof(words[1]), std::stof(words[2])});
    else putFingerOn(argument(words, 1));
    engine::Node* touched = engine::Stage::get().touched(0);
    bool onMap = dynamic_cast<engine::PanZoom*>(touched) && !CCSceneManager::getIsMainScene();
    if (look.taps == "hurried" && pace.times == 1 && current.starts_with("tap") && touched && isOneOfThree(*touched))
        pace = {3, .4};
    hand.up();
    hand.tapAgain(pace);
    settle();
    for (int step = 0; onMap && step < 6; ++step) advance(.1);  // waits for the prompt of a tapped tile
    do advance(.1);
    while (MainScene::isClickTile());  // until a tapped building has opened its page
}

void Pilot::hold(const Words& words) {
    hand.rest();
    putFingerOn(argument(words, 1));
}

void Pilot::lift(const Words&) {
    hand.up();
    settle();
    advance(.1);
}

void Pilot::back(const Words&) {
    Screen* top = WayHome::topScreen();
    if (!top) fail("no page or dialog is open");
    tap({"tap", top->name() + (top->kind() == Screen::Kind::panel ? "/backBtn" : "/closeBtn")});
}

// Scrolls to a node, and returns the node when the player can see it. Waits up to two seconds, since a dialog may still be
// opening, or the map's bars may be hidden for a moment. Throws if the player still cannot see the node then. A missing or hidden
// node is an error at once.
engine::Node& Pilot::lookAt(const std::string& address, bool atMiddle) {
    constexpr int TIMEOUT = 20;
    engine::Size stage = engine::Stage::get().size();
    for (int tries = 0;; ++tries) {
        engine::Node& found = node(address);
        if (!found.onScreen()) fail(address + " is hidden");
        engine::Rect box = found.worldBounds();
        bool inside = !atMiddle || engine::Rect{0, 0, stage.w, stage.h}.contains(box.middle());
        bool unfolds = atMiddle && box.w <= 0 && found.size().w > 0;  // the dialog begins to open, so the node has no width yet
        if (inside && !unfolds && Sight::canSee(found)) return found;
        if (tries == TIMEOUT && inside) fail(address + " cannot be seen");
        if (tries == TIMEOUT) fail(address + " lies outside of the screen");
        engine::ScrollView::reveal(found);
        engine::PanZoom::reveal(found);
        if (tries) advance(.1);
    }
}

void Pilot::putFingerOn(const std::string& address) {
    engine::Node& named = node(address);
    if (auto* button = dynamic_cast<engine::Button*>(&named); button && !button->enabled()) fail(address + " is disabled");
    engine::ScrollView::reveal(named);
    engine::PanZoom::reveal(named);
    engine::Node& target = lookAt(address, true);
    engine::Vec2 at = target.worldBounds().middle();
    // In the tutorial, taps the point to which the arrow points.
    if (address == "MissionGuide/target") at = node("MissionGuide/arrow").parent()->toWorld(engine::Vec2{});
    hand.down(at);
    engine::Node* touched = engine::Stage::get().touched(0);
    if (!touched || !(isWithin(touched, target) || isWithin(&target, *touched)))
        fail(address + " is covered" + (touched ? " by " + Sight::nameOf(*touched) : " or takes no taps"));
}

void Pilot::waitFor(const Words& words) {
    const std::string& text = argument(words, 1);
    double limit = words.size() > 2 ? duration(words[2]) : 20;  // seconds; 20 are enough to load on a busy machine
    for (double waited = 0; waited < limit; waited += .1) {
        if (Sight::shows(*engine::Stage::get().scene(),
                         [&](const std::string& shown) { return wording().contains(shown, text); }))
            return;
        if (engine::Node* found = Screen::find(text); found && found->onScreen()) return;
        advance(.1);
    }
    fail("\"" + text + "\" does not appear");
}

void Pilot::pass(const Words& words) {
    for (double left = duration(argument(words, 1)); left > 0; left -= 1) advance(std::min(1., left));
}

void Pilot::expectToast(const std::string& part) {
    auto says = [&](const std::string& toast) { return !wording().isComparable(part) || wording().contains(toast, part); };
    auto found = std::find_if(toasts.begin(), toasts.end(), says);
    if (found != toasts.end()) return void(toasts.erase(toasts.begin(), found + 1));
    std::string come;
    for (const std::string& toast : toasts) come += "\n    " + toast;
    fail("no toast says \"" + part + "\"" + come);
}

void Pilot::expectTextures(double most) {
    double megabytes = double(engine::Texture::memory()) / 1e6;
    if (megabytes > most) fail("the textures take " + std::to_string(megabytes) + " MB");
}

void Pilot::expectAbsent(const std::string& address) {
    engine::Node* found = Screen::find(address);
    if (found && found->onScreen()) fail(address + " is there");
    if (!found && !Sight::isKnown(address, folders.project)) fail("nothing in the game has the name " + address);
}

// Handles `expect X "text"` and `expect X contains "text"`.
void Pilot::expectText(engine::Node& target, const Words& words) {
    const std::string &address = words[1], &wanted = words.back();
    auto said = Sight::textOf(target);
    if (!said) fail(address + " has no text of its own");
    bool same = words.size() > 3 && words[2] == "contains" ? wording().contains(*said, wanted) : wording().areSame(*said, wanted);
    if (!same && wording().isComparable(wanted)) fail(address + " says \"" + *said + "\", not \"" + wanted + "\"");
}

void Pilot::expect(const Words& words) {
    const std::string& address = argument(words, 1);
    if (address == "toast") return expectToast(argument(words, 2));
    if (address == "textures") return expectTextures(std::stod(argument(words, 2)));
    // In quotes, the last word is always a text, and never a state such as `disabled`.
    std::string state = words.size() == 3 && current.find('"') == current.npos ? words[2] : "";
    if (state == "absent") return expectAbsent(address);
    bool empty = words.size() > 2 && words.back().empty();  // `lookAt` would fail, since an empty label is invisible
    engine::Node& target = empty ? node(address) : lookAt(address);
    if (!target.onScreen()) fail(address + " is hidden");
    if (state == "enabled" || state == "disabled") {
        auto* button = dynamic_cast<engine::Button*>(&target);
        if (!button || button->enabled() != (state == "enabled")) fail(address + " is no " + state + " button");
    } else if (state == "on" || state == "off") {
        auto* box = dynamic_cast<engine::CheckBox*>(&target);
        if (!box || box->checked() != (state == "on")) fail(address + " is not " + state);
    } else if (words.size() == 4 && words[2] == "wider") {
        float width = target.worldBounds().w;
        if (width <= std::stof(words[3])) fail(address + " is " + std::to_string(int(width)) + " wide");
    } else if (words.size() > 2) {
        expectText(target, words);
    }
}

// Changes the language. Open screens keep their old texts until they set them again.
void Pilot::language(const Words& words) {
    scenarioLanguage = argument(words, 1);
    options.language = look.language.empty() ? scenarioLanguage : look.language;
    if (started && !CCTranslater::load(options.language)) fail("no language named " + options.language);
}

void Pilot::size(const Words& words) {
    const std::string& text = look.size.empty() ? argument(words, 1) : look.size;
    if (std::sscanf(text.c_str(), "%dx%d", &options.window.width, &options.window.height) != 2) fail("a size is WIDTHxHEIGHT");
    if (started) fail("the size must be set before the start");
}

void Pilot::layout(const Words& words) {
    const std::string& file = argument(words, 1);
    auto scene = engine::make<engine::Node>();
    engine::Stage::get().show(scene);
    Screen::open<LayoutAlone>(*scene, 0, file, folders.project + "/game");
    advance(.1);
}

void Pilot::type(const Words& words) {
    auto* box = dynamic_cast<engine::EditBox*>(&node(argument(words, 1)));
    if (!box) fail(words[1] + " is no edit box");
    engine::ScrollView::reveal(*box);
    box->begin();
    if (!box->isActive()) fail(words[1] + " cannot be edited");
    box->press(SDLK_a, KMOD_CTRL);
    box->press(SDLK_BACKSPACE);
    for (char32_t letter : engine::decode(argument(words, 2))) box->type(engine::encode({&letter, 1}));
    if (words.size() < 4) box->end();  // with `stay` at the end of the command, the caret stays in the box
    settle();
}

// Swipes from the middle of a node. One number is the distance up; two numbers are the distances to the right and up.
void Pilot::swipe(const Words& command) {
    Words words = command;
    Pace pace = takePace(words);
    bool stays = words.back() == "stay";
    if (stays) words.pop_back();
    hand.rest();
    engine::Vec2 from = node(argument(words, 1)).worldBounds().middle(), by{0, std::stof(argument(words, 2))};
    if (words.size() > 3) by = {std::stof(words[2]), std::stof(words[3])};
    if (stays) return hand.drag(from, by);
    hand.swipe(from, by, pace);
    advance(1);
    advance(1);
}

void Pilot::pinch(const Words& words) {
    hand.rest();
    hand.pinch(node(argument(words, 1)).worldBounds().middle(), std::stof(argument(words, 2)));
    advance(1);
}

void Pilot::open(const Words& words) {
    auto demo = demos().find(argument(words, 1));
    if (demo == demos().end()) fail("no demo named " + words[1]);
    demo->second();
    advance(.5);
}

void Pilot::shot(const Words& words) {
    hand.rest();
    std::filesystem::create_directories(folders.shots);
    if (!engine::Stage::get().saveShot(folders.shots + "/" + argument(words, 1))) fail("no picture");
    if (!engine::Stage::get().isDrawCacheValid())
        fail("a cached drawing is outdated: some node has changed without a call of `redraw`");
    engine::Node& scene = *engine::Stage::get().scene();
    std::string faults;
    for (const auto& found : {Faults::ofTexts(scene, true), Faults::ofMissingTexts(scene)})
        for (const auto& fault : found) faults += "\n    " + fault.text();
    if (!faults.empty()) fail("texts of the picture are missing or do not fit:" + faults);
}

void Pilot::server(const Words&) { localServer().run(restOfCommand("server")); }

std::string Pilot::restOfCommand(const char* word) const {
    size_t command = current.find(word) + std::strlen(word);
    return current.substr(std::min(current.find_first_not_of(' ', command), current.size()));
}

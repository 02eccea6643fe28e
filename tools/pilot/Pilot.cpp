#include "tools/pilot/Pilot.h"

#include <unistd.h>

#include <filesystem>
#include <sstream>
#include <stdexcept>

#include "engine/Label.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Screen.h"
#include "game/Request/RequestHelper.h"
#include "platform/Clock.h"
#include "platform/SocketClient.h"
#include "tools/pilot/Demos.h"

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

// "90", "10m", "3h" or "2d" in seconds.
double duration(const std::string& text) {
    size_t end = 0;
    double number = std::stod(text, &end);
    std::string unit = text.substr(end);
    return number * (unit == "m" ? 60 : unit == "h" ? 3600 : unit == "d" ? 86400 : 1);
}

bool shows(engine::Node& node, const std::string& text) {
    if (!node.visible()) return false;
    if (auto* label = dynamic_cast<engine::Label*>(&node); label && label->text().find(text) != std::string::npos) return true;
    for (auto& child : node.children())
        if (shows(*child, text)) return true;
    return false;
}

const std::string& argument(const std::vector<std::string>& words, size_t index) {
    if (index >= words.size()) fail("\"" + words[0] + "\" wants more words");
    return words[index];
}

}  // namespace

Pilot::Pilot(Folders given) : folders(std::move(given)) {
    data = std::filesystem::temp_directory_path() / ("vosk-pilot-" + std::to_string(::getpid()));
    options.assets = folders.project;
    options.window = {960, 1600, "pilot", false};
    auto bind = [this](void (Pilot::*order)(const Words&)) { return [this, order](const Words& words) { (this->*order)(words); }; };
    orders = {{"start", bind(&Pilot::start)}, {"tap", bind(&Pilot::tap)},   {"wait", bind(&Pilot::waitFor)}, {"pass", bind(&Pilot::pass)},
              {"expect", bind(&Pilot::expect)}, {"shot", bind(&Pilot::shot)}, {"server", bind(&Pilot::server)},
              {"open", bind(&Pilot::open)}, {"language", bind(&Pilot::language)}, {"size", bind(&Pilot::size)}};
}

Pilot::~Pilot() {
    if (line) Vosk::stop();
    line.reset();
    std::error_code none;
    std::filesystem::remove_all(data, none);
}

void Pilot::obey(const std::string& text) {
    Words words = split(text.substr(0, text.find('#')));
    if (words.empty()) return;
    auto order = orders.find(words[0]);
    if (order == orders.end()) fail("no order named " + words[0]);
    order->second(words);
}

void Pilot::start(const Words& words) {
    line = std::make_unique<ServerProcess>(folders.server, folders.project + "/assets", data);
    line->order("steer");
    platform::Clock::steer(std::stod(line->order("now")));
    if (words.size() > 2) options.userId = std::stoll(line->order("load " + folders.project + "/tests/players/" + words[2] + ".txt"));
    options.port = line->port();
    if (!Vosk::start(options)) fail("the client does not start");
    settle();
}

void Pilot::settle() {
    for (int i = 0; i < 20000; ++i) {
        engine::Stage::get().frame(0, false);
        if (!platform::SocketClient::get().waiting()) return;
        ::usleep(50);
    }
    fail("the server does not answer");
}

void Pilot::advance(double seconds) {
    line->order("pass " + std::to_string(seconds));
    platform::Clock::pass(seconds);
    engine::Stage::get().frame(float(seconds), false);
    settle();
}

engine::Node& Pilot::node(const std::string& address) {
    engine::Node* found = Screen::find(address);
    if (!found) fail("there is no " + address);
    return *found;
}

void Pilot::tap(const Words& words) {
    engine::Node& target = node(argument(words, 1));
    if (!target.onScreen()) fail(words[1] + " is hidden");
    auto& stage = engine::Stage::get();
    engine::Vec2 at = target.worldBounds().middle();
    if (at.x < 0 || at.y < 0 || at.x > stage.size().w || at.y > stage.size().h) fail(words[1] + " lies outside of the screen, at " + std::to_string(int(at.x)) + ", " + std::to_string(int(at.y)));
    stage.touchDown(0, at);
    engine::Node* touched = stage.touched(0);
    bool reached = false;
    for (engine::Node* n = touched; n && !reached; n = n->parent()) reached = n == &target;
    for (engine::Node* n = &target; n && !reached; n = n->parent()) reached = n == touched;
    if (!reached) fail(words[1] + " is covered" + (touched ? " by " + touched->name() : " or takes no taps"));
    stage.touchUp(0, at);
    settle();
    advance(.1);
}

void Pilot::waitFor(const Words& words) {
    const std::string& text = argument(words, 1);
    double limit = words.size() > 2 ? duration(words[2]) : 300;
    for (double waited = 0; waited < limit; waited += .1) {
        if (shows(*engine::Stage::get().scene(), text)) return;
        advance(.1);
    }
    fail("\"" + text + "\" does not appear");
}

void Pilot::pass(const Words& words) {
    for (double left = duration(argument(words, 1)); left > 0; left -= 1) advance(std::min(1., left));
}

void Pilot::expect(const Words& words) {
    auto* label = dynamic_cast<engine::Label*>(&node(argument(words, 1)));
    if (auto* button = dynamic_cast<engine::Button*>(&node(words[1]))) label = &button->title();
    if (!label) fail(words[1] + " has no text");
    if (label->text() != argument(words, 2)) fail(words[1] + " says \"" + label->text() + "\", not \"" + words[2] + "\"");
}

void Pilot::open(const Words& words) {
    auto demo = demos().find(argument(words, 1));
    if (demo == demos().end()) fail("no demo named " + words[1]);
    demo->second();
    advance(.5);
}

// Before `start`, or later: then what is opened from now on speaks it.
void Pilot::language(const Words& words) {
    options.language = argument(words, 1);
    if (line && !CCTranslater::load(options.language)) fail("no language named " + options.language);
}

void Pilot::size(const Words& words) {
    if (std::sscanf(argument(words, 1).c_str(), "%dx%d", &options.window.width, &options.window.height) != 2) fail("a size is WIDTHxHEIGHT");
    if (line) fail("the size is to be given before the start");
}

void Pilot::shot(const Words& words) {
    std::filesystem::create_directories(folders.shots);
    if (!engine::Stage::get().saveShot(folders.shots + "/" + argument(words, 1))) fail("no picture");
}

void Pilot::server(const Words& words) {
    std::string order;
    for (size_t i = 1; i < words.size(); ++i) order += (i > 1 ? " " : "") + words[i];
    line->order(order);
}

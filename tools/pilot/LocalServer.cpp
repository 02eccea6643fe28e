#include "tools/pilot/LocalServer.h"

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <ctime>
#include <sstream>
#include <stdexcept>

#include "engine/Stage.h"
#include "game/Request/RequestHelper.h"
#include "platform/ChatClient.h"
#include "platform/Clock.h"
#include "platform/Http.h"
#include "platform/SocketClient.h"
#include "proto/requests/Sync.h"
#include "proto/sync.pb.h"

using platform::SocketClient;

LocalServer::LocalServer(const std::string& program, const std::string& project, const std::string& data)
    : tests(project + "/tests/"), process(program, project + "/assets", data) {
    process.execute("steer");
    // Sets the clock to a quarter of a second after a full minute, so that a scenario always begins at the same time of a minute.
    // At an exact second, rounding errors could change the results.
    constexpr double MINUTE = 60, MOMENT = .25;
    setTime(std::floor(std::stod(process.execute("now")) / MINUTE) * MINUTE + MOMENT);
}

std::pair<int64_t, std::string> LocalServer::load(const std::string& name) {
    std::istringstream loaded(process.execute("load " + tests + "players/" + name + ".txt"));
    std::pair<int64_t, std::string> player;
    loaded >> player.first >> player.second;
    return player;
}

msg::SyncDateResp LocalServer::stateOf(int64_t userId) {
    std::string hex = process.execute("state " + std::to_string(userId)), bytes;
    for (size_t at = 0; at < hex.size(); at += 2) bytes += char(std::stoi(hex.substr(at, 2), nullptr, 16));
    msg::SyncDateResp state;
    state.ParseFromString(bytes);
    return state;
}

bool LocalServer::isCalm() { return answers() && lossy.empty() && !dying && process.execute("unmet").empty(); }

std::string LocalServer::end() {
    std::string unmet = process.runs() ? process.execute("unmet") : "";
    process.awaitEnd();
    return unmet;
}

void LocalServer::setTime(double epoch) {
    platform::Clock::useManualClock(epoch);
    process.execute("date " + std::to_string(epoch));
}

void LocalServer::run(const std::string& command) {
    std::istringstream words(command);
    std::string what, rest;
    words >> what >> std::ws;
    std::getline(words, rest);
    if (what == "date") {
        std::tm day{};
        if (!::strptime(rest.c_str(), rest.find(':') == rest.npos ? "%Y-%m-%d" : "%Y-%m-%d %H:%M", &day))
            throw std::runtime_error("a date is 2016-05-08, or 2016-05-08 18:30");
        setTime(double(::timegm(&day)));
    } else if (what == "load") {
        load(rest);
    } else if (what == "push" || what == "ask") {
        size_t open = rest.find('{'), close = rest.rfind('}');
        if (open >= close || close == rest.npos) throw std::runtime_error("the message must be in braces");
        process.execute(what + " " + rest.substr(0, open) + " " + rest.substr(open + 1, close - open - 1));
        awaitPushes();
    } else if (what == "kill") {
        process.kill();
        stalled = dying = false;
        lossy.clear();
        awaitLoss();
    } else if (what == "restart") {
        process.restart();
        process.execute("steer");
        setTime(platform::Clock::now());
        stalled = dying = false;
        lossy.clear();
        unanswered = 0;
    } else if (what == "release") {
        std::string version = rest.substr(0, rest.find(' '));
        process.execute("release " + version + " " + tests + rest.substr(std::min(rest.size(), version.size() + 1)));
    } else if (what == "redirect") {
        bool away = rest != "nowhere";
        if (away) unanswered = 0;  // the client stops waiting for answers on the old connection
        RequestHelper::redirect("127.0.0.1", away ? std::stoi(process.execute("listen")) : 1);
        settle();
    } else {
        process.execute(command);
        if (what == "stall") stalled = true;
        if (what == "go") stalled = false;
        if (what == "drop" || what == "lose") lossy = what + "s";
        if (what == "die") dying = true;
        if (what == "cut" || what == "noise") awaitLoss();
        if (what == "go") settle();  // first waits for the answers to delayed requests, since these may cause pushes
        constexpr std::string_view pushed[] = {"move", "say", "hush", "capture", "march", "conquer", "go"};
        if (std::ranges::count(pushed, what)) awaitPushes();
    }
}

// Waits until the client has received all pushes so far: the server sends them before the answer to a new request. Sends
// no request if a simulated fault could hit its answer.
void LocalServer::awaitPushes() {
    if (!stalled && lossy.empty() && !dying) {
        SocketClient::get().send(msg::REQUEST_SYNC_TIME.id, "", {});
        platform::ChatClient::ping();
    }
    settle();
}

// Waits until the client has noticed which connections are broken.
void LocalServer::awaitLoss() {
    platform::ChatClient::ping();
    while (SocketClient::get().connected() || platform::ChatClient::waiting()) {
        ::usleep(50);
        engine::Stage::get().frame(0, false);
    }
    unanswered = 0;  // the client no longer waits for answers on the broken connection
}

// Advances the clocks of server and client. If the server has sent pushes since the last call, waits until the client has
// received them.
void LocalServer::advance(double seconds) {
    std::string pushes = process.runs() ? process.execute("pass " + std::to_string(seconds)) : pushCount;
    bool pushed = std::exchange(pushCount, pushes) != pushes && SocketClient::get().connected();
    platform::Clock::advance(seconds);
    engine::Stage::get().frame(float(seconds), false);
    if (pushed) awaitPushes();
    else settle();
}

void LocalServer::settle() {
    const std::time_t deadline = std::time(nullptr) + 120;  // in two minutes, since the machine may be busy
    for (int i = 0; std::time(nullptr) < deadline; ++i) {
        engine::Stage::get().frame(0, false);
        bool connected = SocketClient::get().connected();
        if (dying && wasConnected && !connected) {
            process.awaitEnd();
            dying = false;
        }
        wasConnected = connected;
        unanswered = connected ? std::min(unanswered, SocketClient::get().waiting()) : 0;
        bool answered = SocketClient::get().waiting() == unanswered;
        if (answered && !platform::ChatClient::waiting() && !platform::Http::waiting()) return;
        if (!lossy.empty() && i > 40 && process.execute(lossy) == "0") {
            lossy.clear();
            ++unanswered;
        }
        if (stalled && i > 40) return;
        ::usleep(50);
    }
    throw std::runtime_error("the server does not answer");
}

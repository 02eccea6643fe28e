#include "tools/pilot/Device.h"

#include <signal.h>
#include <sys/resource.h>

#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "game/GoldMine/PlatformData.h"
#include "platform/Host.h"

namespace Host = platform::Host;

namespace {

void setFull(bool full) {
    ::signal(SIGXFSZ, SIG_IGN);  // a write then fails as it does on a full disk
    rlimit limit;
    ::getrlimit(RLIMIT_FSIZE, &limit);
    limit.rlim_cur = full ? 0 : limit.rlim_max;
    ::setrlimit(RLIMIT_FSIZE, &limit);
}

}  // namespace

void Device::obey(const std::string& order) {
    std::istringstream words(order);
    std::string what, file, text;
    words >> what >> file >> std::ws;
    std::getline(words, text);
    if (what == "iphone") Host::pretend(Host::ios);
    else if (what == "android") Host::pretend(Host::android);
    else if (what == "desktop") Host::pretend(Host::desktop);
    else if (what == "leave") Host::tell("enterBackground");
    else if (what == "return") Host::tell("enterForeground");
    else if (what == "back") Host::tell("onBack");
    else if (what == "tell") Host::tell(file);
    else if (what == "restart" || what == "elsewhere") Host::call("restartGame", {});
    else if (what == "full" || what == "free") setFull(what == "full");
    else if (what == "refuse") Host::refuseLogin(file);
    else if (what == "bind") PlatformData::savePlatformInfo({{"facebook", file}});
    else if (what == "damage" || what == "keep") {
        std::filesystem::create_directories(folder);
        std::ofstream(folder + "/" + file) << (what == "keep" ? text : "{\"userId\": 10");
    } else throw std::runtime_error("no device does that");
}

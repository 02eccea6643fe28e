/*
 * Carries out one `device` command: splits it into a verb, one argument and the remaining text,
 * then goes through the known verbs. Depending on the verb, it calls the simulated phone, changes
 * the file size limit of the whole process, or writes a file into `folder`.
 */
#include "tools/pilot/Device.h"

#include <signal.h>
#include <sys/resource.h>

#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "game/GoldMine/PlatformData.h"
#include "platform/Phone.h"

namespace Phone = platform::Phone;

namespace {

void setFull(bool full) {
    ::signal(SIGXFSZ, SIG_IGN);  // without this signal, a failed write returns an error, as on a full disk
    rlimit limit;
    ::getrlimit(RLIMIT_FSIZE, &limit);
    // Lowers only the soft limit, which a process may raise again up to the hard limit, so `free`
    // can undo `full`.
    limit.rlim_cur = full ? 0 : limit.rlim_max;
    ::setrlimit(RLIMIT_FSIZE, &limit);
}

}  // namespace

void Device::run(const std::string& command) {
    std::istringstream words(command);
    std::string what, file, text;
    words >> what >> file >> std::ws;
    std::getline(words, text);
    // `restart` and `elsewhere` are the same here, since `Pilot::device` has emptied the
    // credential store before.
    if (what == "iphone") Phone::setKind(Phone::ios);
    else if (what == "android") Phone::setKind(Phone::android);
    else if (what == "desktop") Phone::setKind(Phone::desktop);
    else if (what == "leave") Phone::tell("enterBackground");
    else if (what == "return") Phone::tell("enterForeground");
    else if (what == "back") Phone::tell("onBack");
    else if (what == "tell") Phone::tell(file);
    else if (what == "restart" || what == "elsewhere") Phone::call("restartGame", {});
    else if (what == "full" || what == "free") setFull(what == "full");
    else if (what == "refuse") Phone::refuseLogin(file);
    else if (what == "bind") PlatformData::savePlatformInfo({{"facebook", file}});
    else if (what == "damage" || what == "keep") {
        std::filesystem::create_directories(folder);
        // The stream replaces any old content. The text for `damage` lacks its closing brace, so
        // it is invalid JSON.
        std::ofstream(folder + "/" + file) << (what == "keep" ? text : "{\"userId\": 10");
    } else throw std::runtime_error("unknown device command " + what);
}

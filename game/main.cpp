/*
 * Turns the command line into options and carries the client from start to stop. Arguments come in
 * pairs of name and value, and each pair goes through `readOption`, which fills the options or,
 * for `--host`, sets the kind of phone at once. The process ends with 2 after a bad command line
 * and with 1 if the start fails.
 */
#include <cstdio>
#include <iostream>
#include <map>

#include "game/Vosk.h"
#include "platform/Phone.h"

namespace {

namespace Phone = platform::Phone;

bool readOption(const std::string& name, const std::string& value, Vosk::Options& options) {
    static const std::map<std::string, Phone::Kind> phones{
        {"ios", Phone::ios}, {"android", Phone::android}, {"desktop", Phone::desktop}};
    if (name == "--port") return std::sscanf(value.c_str(), "%d", &options.port) == 1;
    if (name == "--size") return std::sscanf(value.c_str(), "%dx%d", &options.window.width, &options.window.height) == 2;
    // An unknown phone fails this test, and as no later branch takes `--host`, it ends in `return
    // false`.
    if (name == "--host" && phones.contains(value)) Phone::setKind(phones.at(value));
    else if (name == "--server") options.host = value == "choose" ? "" : value;
    else if (name == "--language") options.language = value;
    else if (name == "--data") options.data = value;
    else if (name == "--assets") options.assets = value;
    else return false;
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    Vosk::Options options;
    options.window.title = "Vosk";
    options.window.width = options.window.height = 0;
    options.assets = ".";
    options.language = "";
    options.keyring = platform::Keyring::ofSystem();
    for (int i = 1; i < count; i += 2) {
        // A last name without a value fails the first test, so it also prints the usage.
        if (i + 1 < count && readOption(arguments[i], arguments[i + 1], options)) continue;
        std::cerr << "vosk [--port N] [--server choose] [--language En] [--size WxH] [--data FOLDER] [--assets FOLDER]"
                     " [--host ios|android|desktop]\n";
        return 2;
    }
    if (!Vosk::start(options)) return 1;
    engine::Stage::get().run();
    Vosk::stop();
}

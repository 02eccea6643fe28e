#include <cstdlib>
#include <cstring>

#include "game/Vosk.h"
#include "platform/Host.h"

// vosk [--port N] [--server choose] [--language En] [--size WxH] [--data FOLDER] [--host ios|android|desktop]
int main(int count, char** arguments) {
    Vosk::Options options;
    options.window.title = "Vosk";
    options.assets = ".";
    options.language = "";
    options.systemKeys = true;
    for (int i = 1; i + 1 < count; i += 2) {
        std::string name = arguments[i], value = arguments[i + 1];
        if (name == "--port") options.port = std::atoi(value.c_str());
        else if (name == "--server") options.host = value == "choose" ? "" : value;
        else if (name == "--language") options.language = value;
        else if (name == "--host")
            platform::Host::pretend(value == "android"   ? platform::Host::android
                                    : value == "desktop" ? platform::Host::desktop
                                                         : platform::Host::ios);
        else if (name == "--data") options.data = value;
        else if (name == "--assets") options.assets = value;
        else if (name == "--size") std::sscanf(value.c_str(), "%dx%d", &options.window.width, &options.window.height);
    }
    if (!Vosk::start(options)) return 1;
    engine::Stage::get().run();
    Vosk::stop();
}

#include <filesystem>
#include <fstream>
#include <iostream>

#include "tools/pilot/Pilot.h"

// pilot PROJECT SCENARIO.txt [--language De] [--size 1080x2400]
int main(int count, char** arguments) {
    Pilot::Look look;
    bool understood = count >= 3 && count % 2;
    for (int i = 3; understood && i < count; i += 2) {
        std::string option = arguments[i];
        if (option == "--language") look.language = arguments[i + 1];
        else if (option == "--size") look.size = arguments[i + 1];
        else understood = false;
    }
    if (!understood) return std::cerr << "pilot PROJECT SCENARIO.txt [--language De] [--size 1080x2400]\n", 2;
    std::string project = arguments[1], scenario = arguments[2];
    std::ifstream file(scenario);
    if (!file) return std::cerr << scenario << ": no such scenario\n", 2;
    Pilot pilot(
        {project, std::filesystem::path(arguments[0]).parent_path().string() + "/../server/vosk-server", project + "/shots"},
        look);
    int number = 0;
    std::string line;
    try {
        for (++number; std::getline(file, line); ++number) pilot.obey(line);
        line = "at the end";
        pilot.finish();
    } catch (const std::exception& error) {
        std::cerr << scenario << ":" << number << ": " << line << "\n    " << error.what() << "\n";
        return 1;
    }
}

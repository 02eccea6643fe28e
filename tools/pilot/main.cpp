#include <filesystem>
#include <fstream>
#include <iostream>

#include "tools/pilot/Pilot.h"

// pilot PROJECT SCENARIO.txt
int main(int count, char** arguments) {
    if (count != 3) return std::cerr << "pilot PROJECT SCENARIO.txt\n", 2;
    std::string project = arguments[1], scenario = arguments[2];
    std::ifstream file(scenario);
    if (!file) return std::cerr << scenario << ": no such scenario\n", 2;
    Pilot pilot({project, std::filesystem::path(arguments[0]).parent_path().string() + "/../server/vosk-server", project + "/shots"});
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        ++number;
        try {
            pilot.obey(line);
        } catch (const std::exception& error) {
            std::cerr << scenario << ":" << number << ": " << line << "\n    " << error.what() << "\n";
            return 1;
        }
    }
}

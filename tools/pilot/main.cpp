/*
 * Plays a scenario, a text file with one command per line, and turns the outcome into an exit
 * status. Once main has accepted the options, it creates the Pilot and passes it to play, which
 * runs the lines in order and calls itself for a scenario that another one builds on. Errors
 * travel up as exceptions until main prints them.
 */
#include <filesystem>
#include <fstream>
#include <iostream>

#include "tools/pilot/Pilot.h"

namespace {

// Plays the lines of a scenario. At a line "after OTHER.txt", plays that other scenario, without taking its pictures.
void play(Pilot& pilot, const std::filesystem::path& scenario, bool withPictures) {
    constexpr std::string_view AFTER = "after ";
    std::ifstream file(scenario);
    if (!file) throw std::runtime_error(scenario.string() + ": no such scenario");
    std::string line;
    for (int number = 1; std::getline(file, line); ++number) {
        try {
            // The path is relative to the folder of the current scenario. The false is passed on
            // to deeper levels too.
            if (line.starts_with(AFTER)) play(pilot, scenario.parent_path() / line.substr(AFTER.size()), false);
            else if (withPictures || !line.starts_with("shot ")) pilot.run(line);
        } catch (const std::exception& error) {
            // Each level adds its own file and line, so the message leads from the outer scenario
            // to the failing line.
            throw std::runtime_error(scenario.string() + ":" + std::to_string(number) + ": " + line + "\n    " + error.what());
        }
    }
}

}  // namespace

// Plays one scenario. Returns 0 on success, 1 if the scenario fails, and 2 if an option is unknown or the scenario is missing.
int main(int count, char** arguments) {
    Pilot::Look look;
    // The count includes the program's name, and options come in pairs, so it must be odd: 3
    // without options, 5 with one.
    bool understood = count >= 3 && count % 2;
    for (int i = 3; understood && i < count; i += 2) {
        std::string option = arguments[i];
        if (option == "--language") look.language = arguments[i + 1];
        else if (option == "--size") look.size = arguments[i + 1];
        else if (option == "--habit") look.habit = arguments[i + 1];
        else if (option == "--taps") look.taps = arguments[i + 1];
        else understood = false;
    }
    if (!understood) {
        std::cerr << "pilot PROJECT SCENARIO.txt [--language De] [--size 1080x2400] [--habit turned] [--taps hurried]\n";
        return 2;
    }
    std::string project = arguments[1], scenario = arguments[2];
    if (!std::filesystem::exists(scenario)) {
        std::cerr << scenario << ": no such scenario\n";
        return 2;
    }
    Pilot pilot(
        {project, std::filesystem::path(arguments[0]).parent_path().string() + "/../server/vosk-server", project + "/shots"},
        look);
    // Stays empty during play, whose errors already name their place, and is filled only for
    // finish.
    std::string where;
    try {
        play(pilot, scenario, true);
        where = scenario + ": at the end\n    ";
        pilot.finish();
    } catch (const std::exception& error) {
        std::cerr << where << error.what() << "\n";
        return 1;
    }
}

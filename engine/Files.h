// Finds assets by name in a list of folders, such as one with generated assets (sheets, sounds, texts), and one with files that
// are used as they are.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

namespace Files {
void addFolder(std::string folder);       // the last one added is searched first
std::string find(std::string_view name);  // full path, or empty
std::optional<std::string> read(std::string_view name);
std::vector<std::string> list(std::string_view folder);  // full paths of the files and folders in it
// Returns the name of this file in `folder` or in a folder directly below it; FOLDER/FILE if there is none.
std::string locate(std::string_view folder, std::string_view file);
std::optional<std::string> readPath(const std::string& path);
}  // namespace Files

// Reports a fault that the game can live with, such as a missing picture, in one line. A listener gets the same line only once.
void complain(const std::string& line);
void onComplaints(std::function<void(const std::string&)> listener);

}  // namespace engine

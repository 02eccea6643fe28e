// Finds assets by their name in a list of folders: the made ones (sheets, sounds, texts) and those that are kept as they are.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

namespace Files {
void addFolder(std::string folder);                      // the last one added is searched first
std::string find(std::string_view name);                 // full path, or empty
std::optional<std::string> read(std::string_view name);  // content of an asset
std::vector<std::string> list(std::string_view folder);  // the full paths of all assets in it
// The name of the asset that has this file name, in the folder or in one right below it.
std::string locate(std::string_view folder, std::string_view file);
std::optional<std::string> readPath(const std::string& path);
}  // namespace Files

// One clear line about a fault that the game can live with: a missing picture, a broken layout. Each line is told once.
void complain(const std::string& line);
void hearComplaints(std::function<void(const std::string&)> listener);

}  // namespace engine

// Small values, such as settings, times and names. `flush` saves them on disk; see SafeFile.h.
#pragma once

#include <string>
#include <string_view>

namespace platform {

namespace KeyValueStore {

// Reads the file, to which `flush` writes from now on. Without this call, nothing is saved on disk.
void open(std::string file);

bool has(std::string_view key);
bool getBool(std::string_view key, bool fallback = false);
double getReal(std::string_view key, double fallback = 0);
std::string getText(std::string_view key, std::string_view fallback = "");

void set(std::string_view key, bool value);
void set(std::string_view key, double value);
void set(std::string_view key, std::string_view value);
inline void set(std::string_view key, const char* value) { set(key, std::string_view(value)); }
void flush();

}  // namespace KeyValueStore

}  // namespace platform

// Small values that outlive the process: switches, moments, names. They lie in one file, which is replaced as a whole: whenever
// the process is killed, the file is either the old one or the new one.
#pragma once

#include <string>
#include <string_view>

namespace platform {

namespace KeyValueStore {

// Reads the file, and from now on `flush` writes to it. Until then nothing outlives the process.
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

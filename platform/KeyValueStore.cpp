/*
 * Keeps settings in memory as one JSON object, which the getters and setters use directly. Call
 * `open` first, since it drops the values held so far; changes reach the disk only by `flush`.
 * With an empty path, everything stays in memory.
 */
#include "platform/KeyValueStore.h"

#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "platform/SafeFile.h"

namespace platform {

namespace {

std::string path;
nlohmann::json values = nlohmann::json::object();
bool changed = false;

template <class T>
T read(std::string_view key, T fallback) {
    auto found = values.find(key);
    try {
        return found == values.end() ? fallback : found->get<T>();
    } catch (const nlohmann::json::exception&) {  // the stored value has another type
        return fallback;
    }
}

void write(std::string_view key, nlohmann::json value) {
    // `[]` adds a null for a new key. It differs from any flag, number or text, so a new key
    // counts as a change, while setting an equal value does not.
    auto& stored = values[std::string(key)];
    if (stored == value) return;
    stored = std::move(value);
    changed = true;
}

}  // namespace

void KeyValueStore::open(std::string file) {
    path = std::move(file);
    values = nlohmann::json::object();
    changed = false;
    if (path.empty()) return;
    readEither(path, [](const std::string& text) {
        auto stored = nlohmann::json::parse(text, nullptr, false);
        bool isWhole = stored.is_object();
        // Text that is damaged or no object leaves the store empty.
        if (isWhole) values = std::move(stored);
        return isWhole ? Validity::ALL : Validity::NONE;
    });
}

bool KeyValueStore::has(std::string_view key) { return values.contains(key); }
bool KeyValueStore::getBool(std::string_view key, bool fallback) { return read(key, fallback); }
double KeyValueStore::getReal(std::string_view key, double fallback) { return read(key, fallback); }
std::string KeyValueStore::getText(std::string_view key, std::string_view fallback) { return read(key, std::string(fallback)); }

void KeyValueStore::set(std::string_view key, bool value) { write(key, value); }
void KeyValueStore::set(std::string_view key, double value) { write(key, value); }
void KeyValueStore::set(std::string_view key, std::string_view value) { write(key, std::string(value)); }

void KeyValueStore::flush() {
    if (path.empty() || !changed) return;
    std::string text = values.dump(1, '\t', false, nlohmann::json::error_handler_t::replace);
    // After a failure `changed` stays true, so the next `flush` tries again.
    if (replaceBoth(path, text + "\n")) changed = false;
    else engine::complain(path + " cannot be written");
}

}  // namespace platform

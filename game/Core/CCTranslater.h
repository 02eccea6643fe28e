// The texts of the player's language, by their Chinese source text. A text that the language lacks shows its key.
#pragma once

#include <string>
#include <string_view>

#include "game/Core/Texts.h"
#include "rules/Table.h"

namespace CCTranslater {

// The code of the phone's language: "en", "zh-CN", "zh-TW", "de", "ru", or another one, whose speakers read English.
void getSystemLanguage();
const std::string& systemLanguage();

bool load(std::string_view language = {});  // En, De, Ru, Chn or Cht; without a name, that of the phone
const std::string& language();

}  // namespace CCTranslater

std::string GetLanByKey(std::string_view key);
inline std::string GetLanByKey(const rules::TextKey& text) { return GetLanByKey(text.key); }

// ... with its placeholders filled: GetLanByKey("%d天前", 3).
template <class Key, class... Args>
requires(sizeof...(Args) > 0) std::string GetLanByKey(const Key& key, const Args&... args) {
    return fillText(GetLanByKey(key), args...);
}

// What the loading screen says before there is a catalogue.
std::string GetLoginValueBySystem(const std::string& key);

// For what brings its own translations, such as news: the one in the language of the phone.
const std::string& GetBySystem(const std::string& en, const std::string& chn, const std::string& cht, const std::string& de,
                               const std::string& ru);

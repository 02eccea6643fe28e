// Translates texts to the player's language. The Chinese source text is the key; a text without a translation shows the key.
#pragma once

#include <string>
#include <string_view>

#include "game/Core/Texts.h"
#include "rules/Table.h"

namespace CCTranslater {

// The code of the phone's language. Players see English unless it is "zh-CN", "zh-TW", "de" or "ru". Desktops have "zh-CN".
// Loading a language by its name changes the code.
void getSystemLanguage();
const std::string& systemLanguage();

bool load(std::string_view language = {});  // En, De, Ru, Chn or Cht; empty: the language of the phone
const std::string& language();

}  // namespace CCTranslater

std::string GetLanByKey(std::string_view key);
inline std::string GetLanByKey(const rules::TextKey& text) { return GetLanByKey(text.key); }

// Translates a text and fills its placeholders: GetLanByKey("%d天前", 3).
template <class Key, class... Args>
requires(sizeof...(Args) > 0) std::string GetLanByKey(const Key& key, const Args&... args) {
    return fillText(GetLanByKey(key), args...);
}

// Translates a text of the loading screen, by a table of its own, to the `systemLanguage`.
std::string GetLoginValueBySystem(const std::string& key);

// Returns the text in the `systemLanguage`, for data with its own translations, such as news.
const std::string& GetBySystem(const std::string& en, const std::string& chn, const std::string& cht, const std::string& de,
                               const std::string& ru);

// The texts of the player's language, by their Chinese source text. A text that the language lacks shows its key.
#pragma once

#include <string>
#include <string_view>

#include "game/Core/Texts.h"
#include "rules/Table.h"

namespace CCTranslater {
bool load(std::string_view language);  // En, De, Ru, Chn or Cht
const std::string& language();
}  // namespace CCTranslater

std::string GetLanByKey(std::string_view key);
inline std::string GetLanByKey(const rules::Text& text) { return GetLanByKey(text.key); }

// ... with its placeholders filled: GetLanByKey("%d天前", 3).
template <class Key, class... Args>
requires(sizeof...(Args) > 0) std::string GetLanByKey(const Key& key, const Args&... args) {
    return Fill(GetLanByKey(key), args...);
}

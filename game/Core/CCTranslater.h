// The texts of the player's language, by their Chinese source text. A text that the language lacks shows its key.
#pragma once

#include <string>
#include <string_view>

#include "rules/Table.h"

namespace CCTranslater {
bool load(std::string_view language);    // En, De, Ru, Chn or Cht
const std::string& language();
}  // namespace CCTranslater

std::string GetLanByKey(std::string_view key);
inline std::string GetLanByKey(const rules::Text& text) { return GetLanByKey(text.key); }

#include "game/Core/CCTranslater.h"

#include "engine/Files.h"
#include "platform/Catalogue.h"

namespace {
platform::Catalogue texts;
std::string chosen;
}  // namespace

bool CCTranslater::load(std::string_view language) {
    chosen = language;
    std::string name = "texts/multiLanguage" + chosen + ".mo";
    if (texts.read(engine::Files::find(name))) return true;
    engine::complain(name + ": no texts of this language");
    return false;
}

const std::string& CCTranslater::language() { return chosen; }

std::string GetLanByKey(std::string_view key) {
    std::string_view text = texts.text(key);
    return std::string(text.empty() ? key : text);
}

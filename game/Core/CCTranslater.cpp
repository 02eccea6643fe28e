/*
 * Picks the language and looks up texts in its catalogue. `getSystemLanguage` sets `code` from the
 * phone and must run before a `load` without a name, which searches for the language of that code.
 * A `load` by name works the other way and sets `code`. `GetLanByKey` reads the catalogue, whereas
 * `GetBySystem` and `GetLoginValueBySystem` choose by `code` and need no catalogue.
 */
#include "game/Core/CCTranslater.h"

#include "engine/Files.h"
#include "platform/Catalogue.h"
#include "platform/Phone.h"
#include "rules/Settings.h"

namespace {

using platform::Phone::Kind;

platform::Catalogue texts;
std::string chosen, code = "en";

struct Language {
    const char *code, *name;
};
constexpr Language languages[] = {{"en", "En"}, {"zh-CN", "Chn"}, {"zh-TW", "Cht"}, {"de", "De"}, {"ru", "Ru"}};

std::string codeOf(Kind phone, const platform::Phone::Locale& locale) {
    if (phone == Kind::desktop) return "zh-CN";
    if (locale.language != "zh") return locale.language;
    auto one = [&](auto... countries) { return ((locale.country == countries) || ...); };
    if (one("CN", "SG")) return "zh-CN";
    // A plain "zh" matches no entry in `languages`, so Chinese phones from other countries get
    // English.
    return one("TW", "HK", "MO") ? "zh-TW" : "zh";
}

// Only texts with Chinese characters need a translation. In UTF-8, these begin with the bytes below.
bool wantsTranslation(std::string_view key) {
    // The prefix consists of Chinese characters itself, so it needs a test of its own to keep such
    // keys from being reported.
    return !key.starts_with("不翻译_") && key.find_first_of("\xe4\xe5\xe6\xe7\xe8\xe9") != key.npos;
}

}  // namespace

void CCTranslater::getSystemLanguage() { code = codeOf(platform::Phone::kind(), platform::Phone::locale()); }
const std::string& CCTranslater::systemLanguage() { return code; }

bool CCTranslater::load(std::string_view language) {
    // "En" remains if no code matches: a phone with "fr" loads the English texts, though `code`
    // stays "fr".
    chosen = language.empty() ? "En" : language;
    for (const Language& known : languages) {
        if (language.empty() && known.code == code) chosen = known.name;
        if (language == known.name) code = known.code;
    }
    std::string name = "texts/multiLanguage" + chosen + ".mo";
    if (texts.read(engine::Files::find(name))) return true;
    engine::complain(name + ": no texts of this language");
    return false;
}

const std::string& CCTranslater::language() { return chosen; }

std::string GetLanByKey(std::string_view key) {
    std::string_view text = texts.text(key);
    // The size check keeps this quiet before a catalogue is loaded, when every key would lack a
    // text.
    if (text.empty() && texts.size() && wantsTranslation(key)) engine::complain("no translation of " + std::string(key));
    return std::string(text.empty() ? key : text);
}

std::string GetLoginValueBySystem(const std::string& key) {
    const auto* row = rules::languageLogin.find(key);
    return row ? GetBySystem(row->en, row->chn, row->cht, row->de, row->ru) : key;
}

// Returns a reference to one of the arguments, so a caller that passes temporaries must copy the
// result in the same expression.
const std::string& GetBySystem(const std::string& en, const std::string& chn, const std::string& cht, const std::string& de,
                               const std::string& ru) {
    if (code == "zh-CN") return chn;
    if (code == "zh-TW") return cht;
    if (code == "de") return de;
    return code == "ru" ? ru : en;
}

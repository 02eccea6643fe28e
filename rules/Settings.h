// The entries of the settings screen, and the languages of the game.
#pragma once

#include "rules/Table.h"

namespace rules {

struct Setting {
    std::string setName;  // a switch is saved under this name with "set" in front
    TextKey titleName, titleDesc;
    void read(Row& row) { row("setName", setName)("titleName", titleName)("titleDesc", titleDesc); }
};
struct SettingSection {
    std::string typeTable;  // the rows of "login" and "server" are actions, all others are switches
    TextKey typeName;
    std::vector<Setting> rows;
    void read(Row& row) { row("typeTable", typeTable)("typeName", typeName)("rows", rows); }
};
inline const Table<SettingSection> settingTypeConfig{"Configure/config_gp/setting", "settingTypeConfig"};

// The languages that an alliance can choose. Alliances store the text of `remark`, so it must never change, not even to correct
// its odd letters.
struct AllianceLanguage {
    std::string language;
    std::string remark;
    void read(Row& row) { row("language", language)("remark", remark); }
};
inline const Table<AllianceLanguage> languageConfig{"Configure/config_gp/language", "languageConfig"};

// Texts of the loading screen that need no language file, keyed by their source text.
struct LoginText {
    std::string en, chn, cht, de, ru;
    void read(Row& row) { row("en", en)("chn", chn)("cht", cht)("de", de)("ru", ru); }
};
inline const NamedTable<LoginText> languageLogin{"Configure/config_gp/language", "languageLogin"};

}  // namespace rules

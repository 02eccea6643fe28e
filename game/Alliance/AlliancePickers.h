// Pages on which the player selects among several options. Only the choose button passes the selection to the caller.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class Picker : public CommonTopPanel {
 protected:
    using CommonTopPanel::CommonTopPanel;
    void setupPicker(std::string_view layout, std::function<void()> choose);  // `layout` must include allianceChooser.lyt
};

class ChooseImagePanel : public Picker {
 public:
    ChooseImagePanel(int bg, int icon, std::function<void(int bg, int icon)> chosen);

 private:
    void setup() override;
    void mark();
    int bgIndex, iconIndex;
    std::function<void(int, int)> chosen;
};

class AllianceColorPanel : public Picker {
 public:
    AllianceColorPanel(int colorId, std::function<void(int colorId)> chosen);

 private:
    void setup() override;
    void mark();
    int colorId;
    std::function<void(int)> chosen;
};

// `language` is a `remark` of rules::languageConfig, such as "Deutsch".
class ChooseLanguagePanel : public Picker {
 public:
    ChooseLanguagePanel(std::string language, std::function<void(const std::string& language)> chosen);

 private:
    void setup() override;
    std::string language;
    std::function<void(const std::string&)> chosen;
};

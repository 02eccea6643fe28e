// Pages on which the player marks one thing of several. Only their choose button hands it back; any other way out leaves all as
// it was.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class Picker : public CommonTopPanel {
 protected:
    using CommonTopPanel::CommonTopPanel;
    void setupPicker(std::string_view layout, std::function<void()> choose);  // one that uses allianceChooser.lyt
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

// A language is known by its own name.
class ChooseLanguagePanel : public Picker {
 public:
    ChooseLanguagePanel(std::string language, std::function<void(const std::string& language)> chosen);

 private:
    void setup() override;
    std::string language;
    std::function<void(const std::string&)> chosen;
};

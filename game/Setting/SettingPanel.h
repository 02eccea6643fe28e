// The settings: the sections of `settingTypeConfig` with their switches, and buttons that lead back to the login.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

namespace engine {
class CheckBox;
}

class SettingPanel : public CommonTopPanel {
 public:
    SettingPanel();
    static inline Hook<void()> toLogin;  // called when the player wants another account or server

 private:
    void setup() override;
    void addSwitch(engine::Node& row, const std::string& setName);
    void refresh() override;

    std::map<std::string, engine::CheckBox*> switches;  // by the name of the setting
};

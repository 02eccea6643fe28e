// A page in the frame that most pages share: a bar with the way back, the title and the player's gold, which is kept current.
// What `load` reads stands below the bar.
//
//     class SettingPanel : public CommonTopPanel {
//         SettingPanel() : CommonTopPanel("SettingPanel", GetLanByKey("设置")) {}
#pragma once

#include "game/Core/Frame/Panel.h"
#include "game/Core/Hook.h"

class CommonTopPanel : public Panel {
 public:
    static inline Hook<void()> buyGold;  // a tap on the gold: the store

 protected:
    CommonTopPanel(std::string name, std::string title, float bottom = UIViewLayer::barHeight)
        : Panel(std::move(name), bottom), title(std::move(title)) {}
    void frame() override;
    void setTitle(const std::string& title);
    virtual void goBack() { close(); }

 private:
    std::string title;
};

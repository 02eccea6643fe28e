// A page in the frame that most pages share: a bar with the way back, the title and the player's gold, which is kept current.
// What `load` reads stands below the bar. A page that needs the whole height, such as the chat, has a `bottom` of 0.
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
    void refreshFrame() override;
    void setTitle(const std::string& title);
    virtual void goBack() { close(); }
    virtual bool isTyping() const { return false; }  // while the keyboard is up, the bar takes no tap

    // What stands at the right end of the bar in place of the gold that leads to the store.
    void showNothingRight();
    void showGoldOnly();
    void showButtonRight(const std::string& icon, std::function<void()> tapped);  // its outlet is `cornerBtn`

 private:
    std::string title;
};

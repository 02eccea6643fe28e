// A page with the frame that most pages share: a bar with the back button, the title and the player's gold. `load` puts a layout
// below the bar. A page that needs the whole height, such as the chat, has a `bottom` of 0.
//
//     class SettingPanel : public CommonTopPanel {
//         SettingPanel() : CommonTopPanel("SettingPanel", GetLanByKey("设置")) {}
#pragma once

#include "game/Core/Frame/Panel.h"
#include "game/Core/Hook.h"

class CommonTopPanel : public Panel {
 public:
    static inline Hook<void()> buyGold;  // opens the store

 protected:
    CommonTopPanel(std::string name, std::string title, float bottom = UIViewLayer::barHeight)
        : Panel(std::move(name), bottom), title(std::move(title)) {}
    void frame() override;
    void refreshFrame() override;
    void setTitle(const std::string& title);
    virtual void goBack() { close(); }
    virtual bool isTyping() const { return false; }  // while this is true, back and gold ignore taps

    // These change the right end of the bar, where a tap on the gold opens the store.
    void showNothingRight();
    void showGoldOnly();
    void showButtonRight(const std::string& icon, std::function<void()> tapped);  // the button is named `cornerBtn`

 private:
    std::string title;
};

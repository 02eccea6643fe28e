// Shows a part of another screen, such as a page of the alliance window, as a page of its own with a title bar:
//
//     FramedPage::open<AllianceStatsPanel>("AllianceProfileBtnPanel", GetLanByKey("联盟数据"), allianceId);
#pragma once

#include <functional>

#include "game/Core/Frame/CommonTopPanel.h"

class FramedPage : public CommonTopPanel {
 public:
    using Make = std::function<Screen*(engine::Node& container)>;
    FramedPage(std::string name, std::string title, Make make)
        : CommonTopPanel(std::move(name), std::move(title)), make(std::move(make)) {}

    template <class Part, class... Args>
    static void open(std::string name, std::string title, Args... args) {
        UIViewLayer::openAbout<FramedPage>(PageKey::of(title, args...), std::move(name), title,
                                           [=](engine::Node& container) { return Screen::open<Part>(container, 0, args...); });
    }

 private:
    void setup() override { part = make(node("content")); }
    void closed() override {
        if (part) part->close();
    }

    Make make;
    Screen* part = nullptr;
};

// The chat window: tabs for the two rooms and the blocked players, and the input box.
#pragma once

#include <array>

#include "game/ChatRoom/ChatBasePanel.h"
#include "game/ChatRoom/ChatShieldPanel.h"
#include "game/Core/Frame/CommonTopPanel.h"

class ChatMainPanel : public CommonTopPanel {
 public:
    static inline Hook<void(int room)> roomChosen;

    static void open(int room);
    explicit ChatMainPanel(int room);
    bool standsAlone() const override { return true; }

 private:
    void setup() override;
    void closed() override;
    bool isTyping() const override;
    void setupInput();
    void choose(int tab);
    void showBadges();

    int chatType;  // a room, or `BLOCKED_TAB`
    std::array<ChatBasePanel*, 2> rooms{};
    ChatShieldPanel* shield = nullptr;
    bool sent = false;  // the last result of `ChatHelper::say`
};

// The strip above the function bar, with a page for each chat room that shows its two newest messages. A tap opens the chat
// window on that room.
#pragma once

#include "game/ChatRoom/ChatHelper.h"
#include "game/Core/Frame/Screen.h"

class ChatPanel : public Screen {
 public:
    ChatPanel() : Screen("ChatPanel") {}

 private:
    void setup() override;
    void show(int room);
    void turnTo(int room);
    void openChat();

    int shown = CHAT_ROOM_TYPE_WORLD;
};

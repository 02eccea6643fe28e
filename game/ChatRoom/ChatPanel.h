// The strip above the function bar: the two newest messages of a room, a page for each. A tap opens the chat there.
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

// The tab of one chat room: its messages, the oldest at the top. Without any, it shows the state of the room, or offers to join
// an alliance.
#pragma once

#include "engine/EditBox.h"
#include "engine/TableView.h"
#include "game/ChatRoom/ChatHelper.h"
#include "game/Core/Frame/Screen.h"

class ChatBasePanel : public Screen {
 public:
    ChatBasePanel(int room, const engine::EditBox& input)
        : Screen(room == CHAT_ROOM_TYPE_WORLD ? "ChatWorldPanel" : "ChatAlliancePanel"), room(room), input(input) {}
    void hear(ChatHelper::Event event);

 private:
    void setup() override;
    void refresh() override { showState(); }
    engine::Ref<engine::Node> makeCell(int row);
    void showSendState(engine::Node& cell, const ChatItem& item);
    void checkUnconfirmed();
    void showState();
    ChatItem& item(int row) const { return ChatHelper::getChatsHistory(room)[size_t(row)]; }
    int count() const { return int(ChatHelper::getChatsHistory(room).size()); }

    int room;
    // A tap that closes this box's on-screen keyboard opens no dialog.
    const engine::EditBox& input;
    engine::TableView* list = nullptr;
};

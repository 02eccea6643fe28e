// The tab of one room: its messages, the oldest on top, or how it stands with the room while there are none. Only the messages
// in view have cells.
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
    const engine::EditBox& input;  // a tap on the list while the player writes there ends that, and does no more
    engine::TableView* list = nullptr;
};

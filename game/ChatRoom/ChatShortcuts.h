// What can be done about a message and its writer: invite him or join his alliance, block him, write to him, see who he is, and
// go to a place that he names.
#pragma once

#include <optional>

#include "game/ChatRoom/ChatItem.h"
#include "game/Core/Frame/Dialog.h"
#include "rules/WorldMap.h"

class ChatShortcuts : public Dialog {
 public:
    ChatShortcuts(ChatItem item, float height) : Dialog("ChatShortcutsDialog"), item(std::move(item)), height(height) {}

    // As players write it, with y upwards: "1:120:300", or two numbers in the player's own kingdom.
    static std::optional<rules::Place> getCoord(const std::string& text);

 private:
    void setup() override;
    void refresh() override;
    bool isOther() const;
    void offer(const char* button, bool applies, std::function<void()> action);
    void setupAllianceButtons();
    void leaveChat();

    ChatItem item;
    float height;  // of the message on the screen
};

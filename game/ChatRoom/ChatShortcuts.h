// The dialog for a tapped chat message: invites its sender or applies to their alliance, blocks them, writes a mail, opens their
// profile, or shows a place that the message mentions.
#pragma once

#include <optional>

#include "game/ChatRoom/ChatItem.h"
#include "game/Core/Frame/Dialog.h"
#include "rules/WorldMap.h"

class ChatShortcuts : public Dialog {
 public:
    ChatShortcuts(ChatItem item, float height) : Dialog("ChatShortcutsDialog"), item(std::move(item)), height(height) {}

    // Finds coordinates as players write them, with y upwards: "1:120:300", or two numbers in the player's own kingdom.
    static std::optional<rules::Place> getCoord(const std::string& text);

 private:
    void setup() override;
    void refresh() override;
    bool isOther() const;
    void offer(const char* button, bool applies, std::function<void()> action);
    void setupAllianceButtons();
    void leaveChat();

    ChatItem item;
    float height;  // the y of the message on the screen
};

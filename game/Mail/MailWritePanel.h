// Where a letter is written: to a player, to the whole alliance, or as an answer. What was typed and never sent comes back with
// the next letter to the same receiver, and the latest of it where none is named.
#pragma once

#include <optional>

#include "engine/EditBox.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Mail/MailHelper.h"

class MailWritePanel : public CommonTopPanel {
 public:
    static void open();
    static void toPlayer(const std::string& name);
    static void toAlliance();
    static void inReplyTo(const MailRef& mail, std::function<void()> replied);

    MailWritePanel(MailHelper::Letter wanted, std::function<void()> replied);

 private:
    static void begin(MailHelper::Letter letter, std::function<void()> replied = {});
    static void closeAll(const MailHelper::Letter& sent);
    void setup() override;
    void closed() override;
    void show();
    void showCount();
    void receiverEntered();
    void allianceEvent();
    void cancelEvent();
    void sendEvent();

    MailHelper::Letter letter;
    std::function<void()> replied;
    std::optional<std::pair<std::string, int>> formerReceiver;  // name and kind, while the alliance's button has replaced them
};

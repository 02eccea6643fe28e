// Where a letter is written: to a player, to the whole alliance, or as an answer. Opened without a receiver, it shows what was
// typed last and never sent.
#pragma once

#include <optional>

#include "engine/EditBox.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Mail/MailHelper.h"

class MailWritePanel : public CommonTopPanel {
 public:
    static void toPlayer(const std::string& name);
    static void toAlliance();
    static void inReplyTo(const MailRef& mail, std::function<void()> replied);

    explicit MailWritePanel(std::function<void()> replied = {});

 private:
    static void begin(MailHelper::Letter letter, std::function<void()> replied = {});
    void setup() override;
    void closed() override;
    void show();
    void showCount();
    void receiverEntered();
    void allianceEvent();
    void cancelEvent();
    void sendEvent();

    std::function<void()> replied;
    std::optional<std::pair<std::string, int>> formerReceiver;  // name and kind, while the alliance's button has replaced them
};

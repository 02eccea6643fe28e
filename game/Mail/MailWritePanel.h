// Where a letter is written: to a player, to the whole alliance, or as an answer. What was typed and never sent comes back with
// the next letter to the same receiver, or the next answer to the same letter, and the latest of it where neither is named.
#pragma once

#include <optional>

#include "engine/EditBox.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Mail/MailHelper.h"

class MailWritePanel : public CommonTopPanel {
 public:
    static void open();
    static void toPlayer(const std::string& name, int64_t id);
    static void toAlliance();
    static void inReplyTo(const MailRef& mail);

    explicit MailWritePanel(MailHelper::Letter wanted);

 private:
    static void begin(MailHelper::Letter letter);
    static void closeAll(const MailHelper::Letter& sent);
    void setup() override;
    void refresh() override;
    void closed() override;
    void show();
    void askForName();
    void setReceiver(MailHelper::Receiver receiver);
    void showCount();
    std::string calledAsAlliance() const;
    void receiverEntered();
    void allianceEvent();
    void cancelEvent();
    void sendEvent();

    MailHelper::Letter letter;
    MailHelper::Receiver known;                          // by his id, as long as the player leaves his name in the box
    std::optional<MailHelper::Receiver> formerReceiver;  // while the alliance's button has replaced him
};

// The page to write a letter. Unsent letters are kept as drafts. A draft returns with the next letter to the same receiver, or
// the next answer to the same mail. A new letter without a receiver continues the latest draft.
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
    std::string allianceMatch() const;
    void receiverEntered();
    void allianceEvent();
    void cancelEvent();
    void sendEvent();

    MailHelper::Letter letter;
    MailHelper::Receiver known;                          // the last receiver with an id; valid while the box has the same name
    std::optional<MailHelper::Receiver> formerReceiver;  // the receiver before the alliance button was pressed
};

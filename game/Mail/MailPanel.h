// The mailbox: four tabs with lists of mails, and a bar with actions for the selected ones. Opens on the last shown tab.
#pragma once

#include <array>

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Mail/MailBasePanel.h"

class MailPanel : public CommonTopPanel {
 public:
    MailPanel();

 private:
    void setup() override;
    void closed() override;
    void switchTo(int tab);
    void showBadges();
    void showBatchBar();
    MailBasePanel& list() const;

    std::array<MailBasePanel*, rules::MAIL_COLLECTED> lists{};
};

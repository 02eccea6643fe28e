// An open mail: its title, its time, and a cell for each record of its body. Letters from other players can be translated and
// answered, and their writers blocked. Battle reports with details have a button for them.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Mail/MailHelper.h"

class MailReadPanel : public CommonTopPanel {
 public:
    using Deleted = ExpiringCallback<const MailHelper::Ids&>;
    MailReadPanel(int tab, MailRef mail, Deleted deleted);

    static void askToDelete(int tab, MailHelper::Ids ids, Deleted deleted);

 private:
    void setup() override;
    void setupDetailsButton();
    void reply();
    void translate();
    void showText(bool asWritten);
    void showTranslateTip(const std::string& text, engine::Color color, bool withButton);

    int tab;
    MailRef mail;
    Deleted deleted;
    engine::Node* textCell = nullptr;
    bool displayOri = true, awaited = false;
};

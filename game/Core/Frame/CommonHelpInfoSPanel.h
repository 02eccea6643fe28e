// A dialog with a help text.
#pragma once

#include "game/Core/Frame/Dialog.h"

class CommonHelpInfoSPanel : public Dialog {
 public:
    explicit CommonHelpInfoSPanel(std::string text) : Dialog("CommonHelpInfoSPanel"), text(std::move(text)) {}
    static void open(int help);  // `help`: a row of rules::helpPanelDesc

 private:
    void setup() override;
    std::string text;
};

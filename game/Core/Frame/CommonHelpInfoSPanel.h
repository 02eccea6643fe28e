// The help text behind a question mark:
// `UIViewLayer::open<CommonHelpInfoSPanel>(GetLanByKey(rules::helpPanelDesc.at(7).helpDesc))`.
#pragma once

#include "game/Core/Frame/Dialog.h"

class CommonHelpInfoSPanel : public Dialog {
 public:
    explicit CommonHelpInfoSPanel(std::string text) : Dialog("CommonHelpInfoSPanel"), text(std::move(text)) {}

 private:
    void setup() override;
    std::string text;
};

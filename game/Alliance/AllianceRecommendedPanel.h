// Invites a player without an alliance to join one: as a dialog, or in place of a page that needs an alliance.
//
//     UIViewLayer::open<AllianceRecommendedPanel>();
//     AllianceRecommendedPanel::insideOtherPanel(node("content"));
#pragma once

#include "game/Core/Frame/Dialog.h"

class AllianceRecommendedPanel : public Dialog {
 public:
    AllianceRecommendedPanel() : Dialog("AllianceRecommendedPanel") {}
    static engine::Node& insideOtherPanel(engine::Node& container);  // at the top of `container`

 private:
    void setup() override;
    void refresh() override;
};

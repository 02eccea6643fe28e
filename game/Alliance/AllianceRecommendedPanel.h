// Tells a player without an alliance what he misses, and leads him to one: as a dialog, or in place of a page that needs one.
//
//     UIViewLayer::open<AllianceRecommendedPanel>();
//     AllianceRecommendedPanel::insideOtherPanel(node("content"));
#pragma once

#include "game/Core/Frame/Dialog.h"

class AllianceRecommendedPanel : public Dialog {
 public:
    AllianceRecommendedPanel() : Dialog("AllianceRecommendedPanel") {}
    static engine::Node& insideOtherPanel(engine::Node& container);  // at its top, 640 high

 private:
    void setup() override;
    void refresh() override;
};

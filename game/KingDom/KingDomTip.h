// The prompt of a headquarters: who holds it, how long the war or the truce lasts, what its king announces, and the marches that
// the player can send there. The king writes his announcement here.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"

class KingDomTip : public MapPrompt {
 public:
    explicit KingDomTip(int area) : MapPrompt("KingDomTipBase", rules::getKingDomPosition(area)) {}

 private:
    void setup() override;
    void offerActions();
    void showActions(bool held);
    void showAnnouncement();
    void refresh() override;
};

// The dialog of a headquarters on the map: its king, the time left in the war or truce, the king's announcement, and the marches
// that the player can send there. The king writes the announcement here.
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

// The commander with what he wears, his experience and his energy. While he is held or dead, what can be done about that takes
// the place of the slots and the buttons.
#pragma once

#include "game/Core/Frame/Screen.h"

class CommaderEquipPanel : public Screen {
 public:
    CommaderEquipPanel() : Screen("CommaderEquipPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void showState();
    void showEquipment();
    void updateExpAndName();
    void updateEnergy();
    void chooseFor(int slot);
    void addExp();

    int heroState = -1;  // that is shown
    std::string worn;    // likewise
    Screen* overlay = nullptr;
};

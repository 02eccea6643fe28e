// The commander with equipment, experience and energy. While the commander is a prisoner or dead, the actions that help replace
// the slots and buttons.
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

    int heroState = -1;  // the state shown; -1: none yet
    std::string worn;    // the equipment shown
    Screen* overlay = nullptr;
};

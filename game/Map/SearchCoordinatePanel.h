// A dialog that moves the map to the coordinates that the player types.
#pragma once

#include "game/Core/Frame/Dialog.h"

class SearchCoordinatePanel : public Dialog {
 public:
    explicit SearchCoordinatePanel(int area) : Dialog("SearchCoordinatePanel"), area(area) {}

 private:
    void setup() override;
    void search();

    const int area;  // used if the player types no kingdom
};

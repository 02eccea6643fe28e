// The forge's warehouse: all equipment, materials and medals that the player owns.
#pragma once

#include "game/Forge/ForgeBase.h"
#include "game/Forge/ForgeGoods.h"

class ExhibitionPanel : public ForgeBasePanel {
 public:
    explicit ExhibitionPanel(float offset = 0);  // initial scroll position of the equipment

 private:
    void setup() override;
    static void pieceChanged();
    void showPieces();
    void showStock(const char* list, COMBINE_TYPE type);

    const float offset;
};

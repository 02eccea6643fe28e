// The forge's warehouse: all pieces, materials and medals that the player owns, as they are when it opens.
#pragma once

#include "game/Forge/ForgeBase.h"
#include "game/Forge/ForgeGoods.h"

class ExhibitionPanel : public ForgeBasePanel {
 public:
    explicit ExhibitionPanel(float offset = 0);  // how far the pieces are scrolled

 private:
    void setup() override;
    static void pieceChanged();
    void showPieces();
    void showStock(const char* list, COMBINE_TYPE type);

    const float offset;
};

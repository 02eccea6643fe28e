// The store: the packs that were on sale when it opened, and the progress to the next reward for buying. It closes when the
// player gets a level pack, since the next one is on sale then.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class PurchasePanel : public CommonTopPanel {
 public:
    PurchasePanel();
    static void open() { UIViewLayer::open<PurchasePanel>(); }

    bool standsAlone() const override { return true; }

 private:
    void setup() override;
    void closed() override;
    void refresh() override;
};

// The store: every pack that was on sale when it opened, below the way to the next reward for buying. It closes when a level pack
// has arrived, since the next one is another.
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

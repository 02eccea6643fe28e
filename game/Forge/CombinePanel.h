// The page that combines four equal materials or medals into one of the next quality, once or as often as the stock allows.
#pragma once

#include "game/Forge/ForgeBase.h"
#include "game/Forge/ForgeGoods.h"

class CombinePanel : public ForgeBasePanel {
 public:
    explicit CombinePanel(COMBINE_TYPE type);

 private:
    void setup() override;
    void refresh() override;
    void showStock();
    void choose(int id);
    void ask();
    void combine(int64_t batch);
    void celebrate(rules::Amount made);

    const COMBINE_TYPE type;
    int chosen = 0;
    bool celebrating = false;  // the effect is running; the page is updated after it
};

// One item of the alliance's shop or catalogue: the player chooses how many to buy, or marks it as one that he wants.
#pragma once

#include "game/Core/Frame/Dialog.h"

class AllianceStoreBuyPanel : public Dialog {
 public:
    explicit AllianceStoreBuyPanel(int itemId) : Dialog("AllianceStoreBuyPanel"), itemId(itemId) {}
    static void dismiss();

    // With a `most` of 0 the price of one is shown, and `buy` has to say why not.
    void offer(int64_t price, const std::string& coin, int64_t most, std::function<void(int num)> buy);
    void offerMark(int stock, int wishes, bool marked, std::function<void()> mark);

 private:
    void setup() override;
    int itemId;
};

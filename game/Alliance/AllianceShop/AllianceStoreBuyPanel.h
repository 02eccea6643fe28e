// The dialog for one item of the alliance's shop or catalogue: the player chooses how many to buy, or marks the item as wanted.
#pragma once

#include "game/Core/Frame/Dialog.h"

class AllianceStoreBuyPanel : public Dialog {
 public:
    explicit AllianceStoreBuyPanel(int itemId) : Dialog("AllianceStoreBuyPanel"), itemId(itemId) {}
    static void dismiss();

    // If `most` is 0, the price of one is shown, and `buy` must tell the player why it is impossible.
    void offer(int64_t price, const std::string& coin, int64_t most, std::function<void(int num)> buy);
    void offerMark(int stock, int wishes, bool marked, std::function<void()> mark);

 private:
    void setup() override;
    int itemId;
};

/*
 * Lets the player put a bounty on the captor of the commander, or raise it. Each change of the
 * amount runs refresh(), which updates the limits, the cash that would be left and the button.
 */
#include "game/Commader/CommaderBountyPanel.h"

#include "engine/AmountPicker.h"
#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "proto/hero.pb.h"

std::string CommaderBountyPanel::action() {
    // Money already offered makes this an addition to a bounty rather than a new one.
    return CommaderData::info().money() > 0 ? GetLanByKey("追加悬赏") : GetLanByKey("悬赏");
}

void CommaderBountyPanel::setup() {
    load("commanderBountyPanel.lyt");
    auto& amount = node<engine::AmountPicker>("amount");
    amount.onChange([this](int64_t) { refresh(); });
    node<engine::Button>("setBountyBtn").onClick([this, &amount] {
        // The dialog closes only after the request has succeeded, and whileOpen() covers the case
        // that the player closed it earlier.
        CommaderHelper::bountyRequest(amount.value(), whileOpen([this] { close(); }));
    });
}

void CommaderBountyPanel::refresh() {
    // Once the commander is free, a bounty has no purpose, so the dialog closes itself.
    if (!CommaderData::heroIsCaught()) return close();
    auto& amount = node<engine::AmountPicker>("amount");
    // The range is set before the amount is read, because the cash may have changed. With 500 in
    // cash and 200 chosen, the label shows 300.
    amount.setRange(0, UserData::getCash());
    node<engine::Label>("bountyLabel").setText(numberAddThousandSeparator(double(UserData::getCash() - amount.value())));
    node<engine::Button>("setBountyBtn").setText(action());
    node<engine::Button>("setBountyBtn").setEnabled(amount.value() > 0);
}

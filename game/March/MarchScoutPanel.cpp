/*
 * Shows what a scout to the target costs and how long the way takes, and sends the scout on
 * request. The button works only while the player's cash covers the price. `dispatchTroop` hands
 * over one callback that pays and two that touch the dialog, both of which first make sure that it
 * is still open.
 */
#include "game/March/MarchScoutPanel.h"

#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"
#include "game/Map/GameMapHelper.h"
#include "game/March/MarchHelper.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/March.h"
#include "rules/Constants.h"

using engine::Button, engine::Label;

static int price() { return rules::constant(rules::Constant::scoutPrice); }

void MarchScoutPanel::open(const MarchTarget& target) {
    if (MarchTroopManager::isCanScout(target.place.point())) UIViewLayer::open<MarchScoutPanel>(target);
}

void MarchScoutPanel::setup() {
    load("scoutPanel.lyt");
    msg::Point dest = target.place.point();
    node<Label>("coordinateScouted").setText(GameMapHelper::transTileCoordString(dest));
    node<Label>("scountPriceLabel").setText(numberAddThousandSeparator(price()));
    node<Label>("scoutTimeLabel")
        .setText(CCTimeDate::secondToString(double(MarchHelper::getMarchTime(dest, rules::MARCH_SCOUT))));
    node<Button>("cancelScoutBtn").onClick([this] { close(); });
    // Exactly enough is enough: at a price of 100, cash of 100 enables the button, while 99
    // disables it and shows the label.
    bool affordable = UserData::getCash() >= price();
    node("poorLabel").setVisible(!affordable);
    node<Button>("scoutBtn").setEnabled(affordable);
    node<Button>("scoutBtn").onClick([this] { dispatchTroop(); });
}

void MarchScoutPanel::dispatchTroop() {
    msg::DispatchTroopReq req;
    req.set_march_type(rules::MARCH_SCOUT);
    // Captures nothing of the dialog, so the payment does not depend on whether the dialog is
    // still open.
    auto applyCosts = [] {
        UserData::increaseCash(-price());
        AudioProxy::playEffect(AudioConfig::scout);
    };
    // Disables the button after a refusal: the server would refuse again.
    auto refused = [this, isOpen = whileOpen([] {})](int result) {
        // Without a connection the button stays enabled, so that the player can try again.
        if (isOpen.isValid() && result != RequestHelper::noConnection) node<Button>("scoutBtn").setEnabled(false);
        return false;
    };
    MarchTroopManager::dispatchTroop(target, req, applyCosts, whileOpen([this] { close(); }), refused);
}

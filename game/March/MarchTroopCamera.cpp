/*
 * Moves the map to a march, marks its figure, and shows a card about it until the march is over or
 * the player closes the card. Only the key is kept, and the march is looked up again by each
 * method that needs it, because it may disappear meanwhile. `setup` sets the mark and `closed`
 * removes it.
 */
#include "game/March/MarchTroopCamera.h"

#include "engine/Blocker.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/System.h"
#include "game/Map/GameMapHelper.h"
#include "game/Map/GameMapScene.h"
#include "game/March/MarchFigure.h"
#include "game/March/MarchTroopManager.h"
#include "game/March/SpeedUpMarchPanel.h"
#include "rules/Marches.h"

using engine::Button, engine::Label;
using MarchTroopManager::getTroopByKey;

void MarchTroopCamera::frame() {
    layer().make<engine::Blocker>()->onTap([this] { close(); });
}

void MarchTroopCamera::setup() {
    load("troopWalkTipPanel.lyt");
    const MarchTroop* march = getTroopByKey(key);
    if (!march) return close();
    GameMapScene::gotoTiledPos(rules::getCurCoord(march->info(), System::getEpochTime()));
    setFollowed(true);

    // A copy, so the button below can use it even when the march no longer exists.
    rules::Place dest = march->getDest();
    node<Label>("destinationCoorLabel").setText(GetLanByKey("正在前往") + " " + GameMapHelper::transTileCoordString(dest));
    node<Button>("troopinforNode").onClick([this, dest] {
        close();
        GameMapScene::gotoTiledPos(dest);
    });

    node("ownNode").setVisible(march->isMine());
    // Decided once, when the card opens. `refresh` updates only the name and the time.
    node<Button>("accelerateBtn").setEnabled(march->canSpeedUp());
    node<Button>("accelerateBtn").onClick([this] {
        close();
        SpeedUpMarchPanel::open(key);
    });
    node<Button>("recallBtn").setEnabled(march->canRecall());
    node<Button>("recallBtn").onClick([this] {
        close();
        MarchTroopManager::askToRecall(key);
    });
}

void MarchTroopCamera::setFollowed(bool yes) const {
    // Done before the march is looked up, so the list comes back even if the card closes because
    // the march is gone.
    if (engine::Node* timeList = Screen::find("timeList/list")) timeList->setVisible(!yes);  // the card takes its place
    const MarchTroop* march = getTroopByKey(key);
    if (march && march->figure()) march->figure()->setSingleModel(yes);
}

void MarchTroopCamera::refresh() {
    const MarchTroop* march = getTroopByKey(key);
    if (!march || !march->isValid()) return close();
    node<Label>("playerInforLabel").setText(march->getOwnerName());
    node<Label>("troopTimeLabel").setText(CCTimeDate::secondToString(double(march->getLeftTime()->seconds)));
}

/*
 * Connects the command center to its page and fills that page with the city's data. The function
 * registered with BuildingPage plays a sound and then either follows the tutorial or opens
 * StrongHoldPanel. In the panel, setup loads the layout and binds the buttons once, while refresh
 * writes the labels from the data of the moment, so nothing shown has to be stored here.
 */
#include "game/Buildings/StrongHoldPanel.h"

#include "game/Buildings/StrongHoldOverviews.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/Map/GameMapHelper.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Rename/RenamePanel.h"
#include "proto/user.pb.h"
#include "rules/BuildingStrings.h"
#include "rules/Buildings.h"
#include "rules/Kingdoms.h"
#include "rules/Names.h"

using engine::Button, engine::Label;

static const BuildingPage strongHold{{rules::BUILDING_ID_STRONG_HOLD}, [](int posId) {
                                         AudioProxy::playEffect(AudioConfig::stronghold);
                                         // Being in the tutorial is not enough: from step
                                         // SECOND_GUIDE_ID on, the normal page opens even while
                                         // the guide still runs.
                                         bool led = GuideController::isGuide() && NewbieGuideStep < SECOND_GUIDE_ID;
                                         led ? BuildingPanel::goToStrongHold(posId) : BuildingPanel::show<StrongHoldPanel>(posId);
                                     }};

void StrongHoldPanel::setup() {
    load("commandCenterMain.lyt");
    node<Button>("changeCityNameBtn").onClick([] {
        ChangeNamePanel::open(rules::renameItemOf(rules::CityName), GetLanByKey(rules::BuildingStrings::STR_TIP));
    });
    node<Button>("resourcesBtn").onClick([] { UIViewLayer::open<StrongHoldResc>(); });
    node<Button>("buildingsBtn").onClick([] { UIViewLayer::open<StrongHoldBuild>(); });
    node<Button>("militaryBtn").onClick([] { UIViewLayer::open<StrongHoldMilitary>(); });
    // The level is read at the tap and not in setup, so it is current even if the city has risen
    // while the page was open.
    node<Button>("upgradeCenterBtn").onClick([] {
        CommonDescPanel::openBuilding(rules::BUILDING_ID_STRONG_HOLD, BuildingDataHelper::getCCLevel());
    });
}

void StrongHoldPanel::refresh() {
    auto show = [this](const char* label, const std::string& text) { node<Label>(label).setText(text); };
    const std::string& name = UserData::getCityName();
    rules::Place place = GameMapHelper::transTileCoord(UserData::getUserPosition());
    std::string kingdom = UserData::info().kingdom_name();
    // The name in the player's info comes first, and the table only stands in when that is empty.
    // If the table has no row for place.d either, the caption stays without a name.
    if (const auto* nation = rules::nationConfig.find(place.d); nation && kingdom.empty()) kingdom = nation->nationNameEn;
    show("cityNameLabel", GetLanByKey("城市名称:") + (name.empty() ? GetLanByKey("无名字") : name));
    show("cityLevelLabel", GetLanByKey("城市等级:") + std::to_string(BuildingDataHelper::getCCLevel()));
    show("serverNameLabel", GetLanByKey("国家名称:") + kingdom);
    show("allianceNameLabel",
         GetLanByKey("联盟名称:") +
             (AllianceDataHelper::haveJoinedAlliance() ? AllianceDataHelper::getAllianceFullName() : GetLanByKey("无所属联盟")));
    // Place 3, 120, 45 reads "N:3 X:120 Y:45".
    show("cityCoordinateLabel", GetLanByKey("坐标:") + fillText("N:%d X:%d Y:%d", place.d, place.x, place.y));
}

/*
 * Shows a city's owner and offers the actions that suit the player's relation to it. The dialog
 * keeps its own copy of the record in `city`. `renew` replaces it when a push or the requested
 * player record arrives, and `setPlayerInfo` then writes the texts again. `refresh` chooses
 * between the ally's and the enemy's buttons. Scouting, rallying and attacking go through
 * `offerAgainst`, which looks at the protection of both sides before the march screens open.
 */
#include "game/ClickPrompt/CityBasePanel.h"

#include <algorithm>

#include "game/Alliance/AllianceRequest.h"
#include "game/AllianceWar/ReinforceTipPanel.h"
#include "game/AllianceWar/ResHelpChoosePanel.h"
#include "game/ClickPrompt/ClickPromptHelper.h"
#include "game/ClickPrompt/SlaveListPanel.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/KingDom/KingDomAssignTitlePanel.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchRallySetPanel.h"
#include "game/March/MarchScoutPanel.h"
#include "game/March/MarchTroopManager.h"
#include "game/Profile/Profiles.h"
#include "rules/Titles.h"

using engine::Label;
using namespace MarchTroopManager;

void CityBasePanel::setup() {
    load("commonCityPanel.lyt");
    bool own = city.player_id() == UserData::getUserId();
    // The lookup gives null for an id without a row, and the whole title node is then hidden.
    const auto* title = rules::playerTitle.find(city.kingdom_title_id());
    node("titleNode").setVisible(title);
    if (title) {
        node<Label>(title->ifGood ? "goodTitleLabel" : "badTitleLabel").setText(GetLanByKey(title->titleName));
        node<engine::Sprite>("titleIcon").setPicture(title->titleIcon, true);
    }
    setPlayerInfo();

    node("ownNode").setVisible(own);
    offer("backToMainSceneBtn", [] { GameLayerPanel::switchToMainScene(); });

    offer("reinforceBtn", [this] { ReinforceTipPanel::open(city); });
    offer("resourceHelpBtn", [this] { ResHelpChoosePanel::open(city); });

    offerAgainst(
        "scoutBtn", "侦查", "您处于保护状态,侦查其他玩家,保护将失效!", [](auto& city) { return isCanScout(city.position()); },
        [](auto& city) { MarchScoutPanel::open(MarchTarget::cityOf(city)); });
    offerAgainst("setRallyBtn", "集结", "您处于保护状态,集结其他玩家,保护将失效!", ClickPromptHelper::isValidRallyPlayer,
                 [](auto& city) { UIViewLayer::open<MarchRallySetPanel>(MarchTarget::cityOf(city), city); });
    offerAgainst(
        "attackBtn", "攻击", "您处于保护状态,攻击其他玩家,保护将失效!",
        [](auto& city) { return isCanMarch(city.position(), rules::MARCH_ATTACK); },
        [](auto& city) { MarchPanel::open(rules::MARCH_ATTACK, MarchTarget::cityOf(city)); });

    // The player's own city has nothing to offer in this group unless `has_prions()` is true.
    node("moreNode").setVisible(!own || city.has_prions());
    offer(
        "playerInforBtn", [this] { openPlayerProfile(city.player_id()); }, !own);
    offer(
        "bountyBtn", [this] { UIViewLayer::open<SlaveListPanel>(city.player_id()); }, city.has_prions());
    auto assign = [this] {
        // `refresh` hides the button from a player who is not king here, but the click checks
        // again in case that has changed since.
        if (!refuseIf(!KingDomHelper::isYourselfKing(place.d), "你必须与目标玩家处于相同国家时才能赋予称号"))
            UIViewLayer::open<KingDomAssignTitlePanel>(city);
    };
    offer("assignBtn", assign);

    // Listens before it requests the newest record, so that a change arriving in between is not
    // missed.
    listen();
    AllianceRequest::renewUserInfo(whileOpen([this](const msg::PlayerInfo& newest) { renew(newest); }), city.player_id());
}

void CityBasePanel::renew(msg::PlayerInfo newest) {
    // If the dialog holds level 12 and the new record has 0, the 12 is carried over. This must
    // happen before `city` is overwritten.
    if (!newest.city_level()) newest.set_city_level(city.city_level());  // records that are not from the map may lack it
    city = std::move(newest);
    setPlayerInfo();
}

// Follows the city: its owner may change sides, or move it away.
void CityBasePanel::listen() {
    using Cities = CALLBACK_TYPE::List<msg::PlayerInfo>;
    // The owner alone is not enough: the same player may have a camp, or a city that now stands
    // elsewhere. The record must be for a city, with this owner, at the place for which the dialog
    // was opened.
    auto isThis = [this](const msg::PlayerInfo& other) {
        return !other.is_encamp() && other.player_id() == city.player_id() && rules::Place(other.position()) == place;
    };
    pushes.on(CALLBACK_TYPE::MODIFY_PLAYERS, [this, isThis](const Cities& cities) {
        for (const auto& changed : cities)
            if (isThis(changed)) renew(changed);
    });
    pushes.on(CALLBACK_TYPE::REMOVED_PLAYERS, [this, isThis](const Cities& cities) {
        // One match is enough, and `close` runs only once, after the search through the list is
        // over.
        if (std::ranges::any_of(cities, isThis)) close();
    });
}

void CityBasePanel::refresh() {
    // Worked out anew on each refresh, because the player or the owner can join or leave an
    // alliance while the dialog is open. For the player's own city both groups stay hidden.
    bool own = city.player_id() == UserData::getUserId();
    bool ally = !own && AllianceDataHelper::joinedInSameAlliance(city.alliance_info().id());
    node("allyNode").setVisible(ally);
    node("enemyNode").setVisible(!own && !ally);
    node("assignBtn").setVisible(!own && KingDomHelper::isYourselfKing(place.d));
}

void CityBasePanel::setPlayerInfo() {
    const auto& alliance = city.alliance_info();
    // A city without a name of its own is shown under its owner's name.
    node<Label>("tipTitleLabel").setText(city.city_name().empty() ? city.name() : city.city_name());
    // An alliance id of 0 means no alliance, so the line leaves out the brackets for the
    // abbreviation.
    node<Label>("playerNameLabel")
        .setText(alliance.id() ? GetLanByKey("拥有者:(%s)%s", alliance.abbr(), city.name())
                               : GetLanByKey("拥有者:%s", city.name()));
    node<Label>("playerAllianceLabel")
        .setText(GetLanByKey("联盟:%s", alliance.id() ? alliance.name() : GetLanByKey("无所属联盟")));
    node<Label>("playerPowerLabel").setText(GetLanByKey("发展:") + numberAddThousandSeparator(double(city.power())));
    node<Label>("playerKillsLabel").setText(GetLanByKey("摧毁部队:") + numberAddThousandSeparator(double(city.kill())));
    showPortrait(node("portrait"), city.player_id(), city.icon_id());
    // The bookmark is offered again with every record, so its name follows the owner's current
    // one.
    offerBookmark(city.name());
}

// `may` and `go` are plain function pointers, so the lambdas passed in cannot capture the dialog.
// They get the city as their argument instead.
void CityBasePanel::offerAgainst(std::string_view button, const char* deed, const char* warning,
                                 bool (*may)(const msg::PlayerInfo&), void (*go)(const msg::PlayerInfo&)) {
    offer(button, [=, this] {
        // Reads `city` at the click, through `this`, so protection that began after the dialog
        // opened still stops the action. `deed` is translated first and then put into the
        // sentence.
        if (city.shield()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("该玩家开启保护,不可%s!", GetLanByKey(deed)));
        // Both callbacks get a copy of the city taken at the click. They can run later, for
        // instance after the player has answered the warning, and must not depend on `city`, which
        // `renew` may have replaced, or on the dialog still being open.
        whenShieldMayEnd(
            warning, [may, city = city] { return may(city); }, [go, city = city] { go(city); });
    });
}

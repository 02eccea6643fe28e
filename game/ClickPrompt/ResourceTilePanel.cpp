/*
 * Shows a resource tile and keeps it current. setup() fills in what stays the same, creates all
 * the buttons and subscribes to map pushes; refresh() then redraws the amounts and decides which
 * buttons are visible. The shared state is `tile`, a copy that the pushes replace. The march isn't
 * stored but looked up through a key made from `tile`, so a new owner or march id leads to the
 * right one by itself.
 */
#include "game/ClickPrompt/ResourceTilePanel.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Map/MapObjects.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchScoutPanel.h"
#include "game/March/MarchTroopManager.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Profile/Profiles.h"
#include "rules/MapTables.h"
#include "rules/Marches.h"

using engine::Label, engine::Sprite;
using rules::Place;

namespace {
constexpr int HELP = 80;  // the row of `helpPanelDesc`
constexpr engine::Color UNTOUCHED{47, 109, 29}, DWINDLING{179, 48, 31};
}  // namespace

void ResourceTilePanel::setup() {
    load("resourceTilePanel.lyt");
    const auto& kind = rules::resourceTileConfig.at(tile.type());
    // There may be no row for this type, level and category. The description is then left as it is
    // in the layout, and the march panel gets a needed load of 0.
    const auto* row = rules::resourceTile(tile.type(), tile.level(), tile.category());
    std::string title = leveled(GetLanByKey(kind.tileName), tile.level());
    node<Label>("tipTitleLabel").setText(title);
    node<Sprite>("resTileType").setPicture(MapObjects::pictureOfResource(tile));
    node<Sprite>("resIcon").setPicture(kind.resIconPath);
    if (row) node<Label>("resTileDescLabel").setText(GetLanByKey(row->commonTIp) + "\n" + GetLanByKey(row->tip));
    offerBookmark(title);
    offerActions(row ? row->needLoad : 0);
    listen();
    // Asks the server for the details of another player's march. The player's own march needs no
    // such request.
    if (const MarchTroop* march = getTroop(); march && !march->isMine()) MarchTroopManager::requestSyncTroop(march->key());
    GuideController::continueGuideWhen(MAP_GUIDE_ID, MAP_END_GUIDE_ID);
}

void ResourceTilePanel::offerActions(int needLoad) {
    offer("resDescBtn", [] { CommonHelpInfoSPanel::open(HELP); });
    // Sends troops to occupy the tile; showGatherer() shows this button only while nobody owns it.
    offer("reinforceBtn", [this, needLoad] {
        MarchPanel::open(rules::MARCH_OCCUPY, {MarchTarget::resource, place}, {.needLoad = needLoad});
        GuideController::continueGuideWhen(MAP_GUIDE_ID, MAP_END_GUIDE_ID);
    });
    offer("playerInforBtn", [this] { openPlayerProfile(tile.owner_id()); });
    // gatherer() is evaluated at the click, so the attack is aimed at the march that holds the
    // tile then. The lambdas copy the place and the target because the panel is already closed
    // while the player may still be answering the shield warning.
    offer("attackBtn", [this] {
        MarchTroopManager::whenShieldMayEnd(
            "您处于保护状态,攻击其他玩家,保护将失效!",
            [place = place] { return MarchTroopManager::isCanMarch(place.point(), rules::MARCH_ATTACK); },
            [target = gatherer()] { MarchPanel::open(rules::MARCH_OCCUPY, target); });
    });
    offer("scoutBtn", [this] {
        MarchTroopManager::whenShieldMayEnd(
            "您处于保护状态,侦查其他玩家,保护将失效!", [place = place] { return MarchTroopManager::isCanScout(place.point()); },
            [target = gatherer()] { MarchScoutPanel::open(target); });
    });
    // The key is built at the click rather than in setup(), so it follows later changes of `tile`.
    offer("recallBtn", [this] { MarchTroopManager::askToRecall(getTroopKey()); });
}

void ResourceTilePanel::listen() {
    using Tiles = CALLBACK_TYPE::List<msg::MapResource>;
    // A push can list many tiles, so each is compared by position. Replacing the whole message
    // also brings a new owner and march id; drawing them is left to refresh().
    pushes.on(CALLBACK_TYPE::CHANGED_RESES, [this](const Tiles& tiles) {
        for (const auto& changed : tiles)
            if (Place(changed.position()) == place) tile = changed;
    });
    pushes.on(CALLBACK_TYPE::REMOVED_RESES, [this](const Tiles& tiles) {
        for (const auto& gone : tiles)
            if (Place(gone.position()) == place) close();
    });
}

// Must name the same march that the tile message refers to: owner, march id and the kind for
// gathering troops. The lookup can give null, which the callers test before they use the march.
MarchKey ResourceTilePanel::getTroopKey() const { return {tile.owner_id(), tile.march_id(), rules::MARCH_ENCAMP_RESOURCE}; }
const MarchTroop* ResourceTilePanel::getTroop() const { return MarchTroopManager::getTroopByKey(getTroopKey()); }
MarchTarget ResourceTilePanel::gatherer() const { return {MarchTarget::troops, place, tile.owner_id(), tile.march_id()}; }

void ResourceTilePanel::refresh() {
    const MarchTroop* march = getTroop();
    bool own = tile.owner_id() == UserData::getUserId();
    // Closes before anything is drawn from a march that has ended. This applies to the player's
    // own march only; for another player's, the panel stays open.
    if (own && march && !march->isValid()) return close();
    showGatherer(march);

    // What has been gathered is computed up to now and taken off the capacity: 5000 with 1200
    // gathered shows 3,800. Without a known march, nothing is taken off and the full capacity
    // appears in the other colour.
    int64_t gathered = march ? rules::getGathered(march->info(), System::getEpochTime()) : 0;
    auto& left = node<Label>("resCapacityLabel");
    left.setText(numberAddThousandSeparator(double(tile.capacity() - gathered)));
    setTextColor(left, march ? DWINDLING : UNTOUCHED);

    node("gatheringProgressBg").setVisible(own && march);
    // The widgets below belong to the progress bar, which is hidden in these cases; the return
    // also keeps a null march from being read.
    if (!own || !march) return;
    double most = double(march->info().collect_info().max_gather_num());
    node<Label>("resGatheredLabel")
        .setText(numberAddThousandSeparator(double(gathered)) + "/" + numberAddThousandSeparator(most));
    // A maximum of 0 would mean a division by zero, so the bar is shown full instead. Otherwise
    // 300 of 1200 gives 0.25.
    node<engine::ProgressBar>("bar").setValue(most > 0 ? float(double(gathered) / most) : 1);
}

// Shows who gathers here. The buttons for another player are hidden until that player's march is known.
void ResourceTilePanel::showGatherer(const MarchTroop* march) {
    // All three can be false: the tile has another owner whose march isn't known yet. The name
    // then reads "unknown" and none of the five buttons below is visible.
    bool free = !tile.owner_id(), own = tile.owner_id() == UserData::getUserId(), other = march && !own;
    // `other` has to come first, because it guarantees that `march` isn't null.
    bool enemy = other && !AllianceDataHelper::joinedInSameAlliance(march->info().player_info().alliance_id());
    node("reinforceBtn").setVisible(free);
    node("recallBtn").setVisible(own);
    node("playerInforBtn").setVisible(other);
    node("scoutBtn").setVisible(enemy);
    node("attackBtn").setVisible(enemy);

    int rank = 0;
    std::string name = GetLanByKey(free ? "暂无玩家" : "未知");
    if (own) {
        rank = UserAllianceData::getUserAlliLevel();
        name = getAbbr(UserAllianceData::getUserAlliAbbr()) + UserData::getUserName();
    } else if (other) {
        rank = march->info().player_info().alliance_level();
        name = march->getOwnerName();
    }
    // A rank of 0 has no picture, so the icon is hidden and no file name is made for it.
    node("playerVipLevel").setVisible(rank > 0);
    if (rank > 0) node<Sprite>("playerVipLevel").setPicture(fillText("commonIcon_rank_%d.png", rank));
    node<Label>("playerInforLabel").setText(name);
}

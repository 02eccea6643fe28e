#include "game/MainScene/Pages.h"

#include "game/Buildings/BuildingPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/MainScene/MainScene.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"

namespace {

using Open = void (*)(int posId);

template <class Page>
void page(int posId) {
    UIViewLayer::open<Page>(posId);
}

// By the kind of building; the others have the page that serves them all.
const std::map<int, Open> pages = {};

// Stands in for a page that is still to come.
class EmptyPage : public CommonTopPanel {
 public:
    explicit EmptyPage(const char* title) : CommonTopPanel("EmptyPage", GetLanByKey(title)) {}
    void setup() override {}
};

void openBuildList(int /*posId*/) { UIViewLayer::open<EmptyPage>("建造"); }

}  // namespace

void MainScene::buildById(int kind, int posId) {
    if (kind == rules::BUILDING_ID_GOLDEN && enableCollectGold()) return collectGold();
    auto found = pages.find(kind);
    found == pages.end() ? page<BuildingPanel>(posId) : found->second(posId);
}

void openSlot(int posId) {
    MainScene::tileTapped(posId);
    const auto& slot = rules::TilePosId.at(posId);
    int center = BuildingDataHelper::getCCLevel();
    if (center < slot.visible) return;
    if (center < slot.unlock)
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("当前地块尚未解锁,请升级指挥中心到%d级", slot.unlock));
    if (const auto* building = BuildingDataHelper::getBuildingByPosId(posId)) MainScene::buildById(building->config_id(), posId);
    else openBuildList(posId);
    AudioProxy::playTileClickedEffect();
}

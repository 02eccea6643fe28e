#include "game/MainScene/City.h"

#include <algorithm>

#include "engine/Constraints.h"
#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Stage.h"
#include "game/Animation/Traffic.h"
#include "game/Animation/Worker.h"
#include "game/Animation/WorkerManager.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/Effects.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/NewbieGuide.h"
#include "game/MainScene/MainScene.h"
#include "game/MainScene/Pages.h"
#include "game/MainScene/PlayerPushes.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"
#include "rules/Jobs.h"

using engine::Vec2, rules::BlockStateConfig, rules::BUILD_STATUS;

namespace {

constexpr float least = 1.2f, most = 2;  // zoom
constexpr int TAG_SKY_LAYER = 4000;      // above all slots, ornaments and trains
constexpr int commandCenter = 1, wall = 2, lastOfTheCity = 27, firstFarm = 29;
constexpr float pressing = .4f, opening = .5f;  // seconds until a tapped building opens its page, then until the next tap counts

City* city = nullptr;

bool within(int step, int first, int last) { return step >= first && step <= last; }

// Whether the tutorial lets the player tap the slot.
bool mayTap(int posId) {
    int step = MainScene::guideStep();
    auto isThe = [posId](int kind) { return BuildingDataHelper::getBuildingPosName(kind) == rules::TilePosId.at(posId).btn; };
    if (posId == wall) return true;
    if (within(step, 1006, 1025)) return posId == commandCenter;
    if (within(step, SECOND_GUIDE_ID, MAP_END_GUIDE_ID)) return isThe(rules::BUILDING_ID_ARMS_FACTORY);
    if (within(step, 1048, 1053) && BuildingDataHelper::hasBuildById(rules::BUILDING_ID_TECHNOLOGY))
        return isThe(rules::BUILDING_ID_TECHNOLOGY);
    return step > 1004 || posId <= lastOfTheCity || posId == firstFarm;
}

// Buildings that are animated while a job runs, as pairs of job and kind.
constexpr std::pair<int, int> workplaces[] = {{BlockStateConfig::TRAINING_TROOPS, rules::BUILDING_ID_ARMS_FACTORY},
                                              {BlockStateConfig::HOSPITAL, rules::BUILDING_ID_HOSPITAL},
                                              {BlockStateConfig::CRAFT_EQUIP, rules::BUILDING_ID_FORGE}};
constexpr int producers[] = {rules::BUILDING_ID_FARM, rules::BUILDING_ID_WOOD, rules::BUILDING_ID_OIL, rules::BUILDING_ID_ORE};

// Adds mirror images of the tiles at the edges, which appear when the player drags the map too far.
void mirrorEdges(engine::Node& land) {
    std::vector<engine::Sprite*> tiles;
    for (auto& child : land.children())
        if (auto* tile = dynamic_cast<engine::Sprite*>(child.get()); tile && tile->z() == 0) tiles.push_back(tile);
    auto mirror = [&land](engine::Sprite& tile, bool across, bool upright) {
        auto image = land.add(engine::make<engine::Sprite>(), -1);
        image->setName(tile.name());
        image->setPicture(tile.picture());
        image->setAnchor(tile.anchor());
        image->setScale({across ? -1.f : 1.f, upright ? -1.f : 1.f});
        Vec2 at = tile.position();
        if (across && at.x > 0) at.x = 2 * land.size().w - at.x;
        if (upright && at.y < land.size().h) at.y = -at.y;
        image->setPosition(at);
    };
    for (engine::Sprite* tile : tiles) {
        engine::Rect box = tile->toParent().boundsOf(tile->bounds());
        bool side = box.x <= 0 || box.x + box.w >= land.size().w;
        mirror(*tile, false, true);
        if (!side) continue;
        mirror(*tile, true, false);
        mirror(*tile, true, true);
    }
}

// Releases the large pictures of the ground while another scene covers the city. Usually they are still cached when it comes
// back. Each tile is named after its picture.
class GroundKeeper : public engine::Node {
 public:
    explicit GroundKeeper(engine::Node& land) {
        for (auto& child : land.children())
            if (auto* tile = dynamic_cast<engine::Sprite*>(child.get()); tile && tile->z() <= 0) tiles.push_back(tile);
    }

 private:
    void entered() override {
        for (engine::Sprite* tile : tiles) tile->setPicture(tile->name(), true);
    }
    void left() override {
        for (engine::Sprite* tile : tiles) {
            engine::Sheets::picture(tile->name());  // marks it as recently used, so that it is evicted late
            tile->setPicture(engine::Picture(), true);
        }
    }

    std::vector<engine::Sprite*> tiles;
};

}  // namespace

City::City() : Screen("city") { city = this; }
City::~City() {
    if (city == this) city = nullptr;
}
City* City::get() { return city; }

void City::setup() {
    auto land = engine::Layout::load("newCityScene.lyt");
    land->setGathering(true);  // name signs and speech bubbles are drawn above all buildings
    mirrorEdges(*land);
    land->make<GroundKeeper>(*land);
    view = layer().add(engine::make<engine::PanZoom>(land));
    engine::Constraints constraints;
    constraints.left = constraints.right = constraints.top = constraints.bottom = 0;
    view->setConstraints(constraints);
    setContent(*view);
    view->setZoomRange(std::max(least, view->size().h / land->size().h), most, least);
    view->onTap([this](Vec2 at) { tap(at); });

    for (auto& [posId, row] : rules::TilePosId) {
        Slot& slot = all.try_emplace(posId, posId, node(row.btn)).first->second;
        slot.setFloorVisible();
    }
    // Names and locks keep their size on the screen at every zoom.
    auto showNames = [this] {
        for (auto& [posId, slot] : all) slot.setSignScale(1 / view->zoom());
    };
    view->onEvent([showNames](engine::PanZoom::Event event) {
        if (event == engine::PanZoom::Event::zoomed) showNames();
    });
    showNames();
    view->centre(all.at(commandCenter).node.position());

    WorkerManager::init(*land);
    TrainManager::setParentLayer(*land);
    auto sky = engine::make<engine::Node>();
    PlaneManager::setParentLayer(*land->add(sky, TAG_SKY_LAYER));
    for (auto& [kind, looks] : rules::buildingAnimation)
        if (looks.on) working.insert(kind);
}

Slot* City::slot(int posId) {
    auto found = all.find(posId);
    return found == all.end() ? nullptr : &found->second;
}

engine::Node* City::outlet(std::string_view name) {
    if (name == "wall" || name == "slot_2") return layer().find("wallGate");  // the middle of the wall's slot cannot be tapped
    if (name.starts_with("slot_")) {
        Slot* found = slot(std::atoi(name.data() + 5));
        return found ? &found->node : nullptr;
    }
    for (auto& [posId, building] : BuildingDataHelper::all()) {
        std::string kind = rules::buildingList.at(building.config_id()).buildingEnName;
        std::transform(kind.begin(), kind.end(), kind.begin(), [](char c) { return c == ' ' ? '_' : char(std::tolower(c)); });
        if (kind == name && slot(posId)) return &slot(posId)->node;
    }
    return layer().find(name);
}

// --- surfaces

void City::changeSurface(int posId, int kind, int level, int state) {
    Slot* changed = slot(posId);
    if (!changed) return engine::complain("the city has no slot " + std::to_string(posId));
    changed->changeSurface(kind, level, state);
    changed->animate(working.contains(kind));
    if (posId == commandCenter) MainScene::updateFloorVisible();
}

void City::removeSurface(int posId) {
    if (Slot* freed = slot(posId)) freed->removeSurface();
}

void City::setWorking(int kind, bool yes) {
    if (yes == working.contains(kind)) return;
    if (yes) working.insert(kind);
    else working.erase(kind);
    for (auto& [posId, slot] : all)
        if (slot.kind == kind) slot.animate(yes);
}

// --- pushes and jobs

void City::begin() {
    timers.clear();
    pushes.clear();
    for (int kind : producers) setWorking(kind, true);
    for (auto [job, kind] : workplaces) showJob(job);
    handlePlayerPushes(pushes);
    pushes.on(CALLBACK_TYPE::TIMELIST_INFO, [this](int job) { showJob(job); });
    TrainManager::start();
    PlaneManager::start();
}

void City::showJob(int job) {
    if (job == BlockStateConfig::BUILD) MainScene::reloadBuilds();  // a cancelled job changes its building, too
    for (auto [theirs, kind] : workplaces)
        if (theirs == job) setWorking(kind, AnyJob::running(job));
}

void City::refresh() {
    bool wounded = HospitalDataHelper::getWoundedNum() > 0, gold = MainScene::canCollectGold();
    for (auto& [posId, slot] : all) {
        if (slot.kind == rules::BUILDING_ID_HOSPITAL)
            slot.setExtraVisible(wounded && slot.state == BUILD_STATUS::BUILDING_NORMAL);
        if (slot.kind == rules::BUILDING_ID_GOLDEN) slot.setExtraVisible(gold && slot.state != BUILD_STATUS::BUILDING_BUILDING);
    }
}

// --- taps

// Returns the slot whose sign is at the point, as signs float above all buildings; else that of the foremost building there.
Slot* City::slotAt(Vec2 at) {
    auto foremost = [this, at](auto shows) {
        auto nearness = [](const engine::Node& node) { return std::pair(node.z(), -node.position().y); };
        Slot* found = nullptr;
        for (auto& [posId, slot] : all)
            if ((!found || nearness(slot.node) > nearness(found->node)) && (slot.*shows)(at)) found = &slot;
        return found;
    };
    Slot* sign = foremost(&Slot::isSignAt);
    return sign ? sign : foremost(&Slot::isHit);
}

// Gives the tap to the building or worker that the player sees there. While the tutorial frames a slot, it gets every tap.
void City::tap(Vec2 at) {
    if (engine::Stage::get().now() < ignoreTapsUntil) return;
    if (const engine::Node* framed = MainScene::framed())
        for (auto& [posId, slot] : all)
            if (&slot.node == framed) return press(slot);
    Slot* seen = slotAt(at);
    bool isMeant = seen && MainScene::leadsTo(seen->posId);  // the mission guide leads here: ignore workers in front
    if (Worker* talker = isMeant ? nullptr : WorkerManager::signAt(at)) return talker->touched();
    Worker* worker = isMeant || (seen && seen->isSignAt(at)) ? nullptr : WorkerManager::bodyAt(at);
    if (worker && (!seen || worker->z() >= seen->node.z())) return worker->touched();
    if (seen && mayTap(seen->posId)) seen->offersGoldAt(at) ? MainScene::collectGold() : press(*seen);
}

Vec2 City::tapPointOn(const engine::Node& place, Vec2 wanted) {
    constexpr float STEP = 10, FARTHEST = 200;
    auto isHeard = [&](Vec2 at) {
        const Slot* slot = slotAt(at);
        return slot && isWithin(&place, slot->node);
    };
    for (float far = 0; far < FARTHEST; far += STEP)
        for (Vec2 way : {Vec2{0, 1}, Vec2{-1, 0}, Vec2{1, 0}, Vec2{-.7f, .7f}, Vec2{.7f, .7f}, Vec2{0, -1}})
            if (isHeard(wanted + way * far) && isHeard(wanted + way * (far + STEP))) return wanted + way * far;
    return wanted;
}

// Opens the page of a slot. The city ignores other taps until half a second after that.
void City::press(Slot& slot) {
    int step = MainScene::guideStep(), posId = slot.posId;
    if (step <= 1004 && posId <= lastOfTheCity) return;
    bool hidden = BuildingDataHelper::getCCLevel() < rules::TilePosId.at(posId).visible;
    bool shown =
        step >= FIRST_END_GUIDE_ID && !hidden && (posId > lastOfTheCity || !within(step, THIRD_GUIDE_ID + 1, THIRD_END_GUIDE_ID));
    double now = engine::Stage::get().now();
    opensAt = now + (shown ? pressing : 0);
    ignoreTapsUntil = opensAt + opening;
    auto open = [posId] {
        if (!CCDialogManager::getDialogNum()) openSlot(posId);  // a dialog that has opened meanwhile comes first
    };
    shown ? onTouchEffectAction(slot.node, open, pressing / 2) : open();
}

bool City::isClickTile() const { return engine::Stage::get().now() < opensAt; }

/*
 * Builds what stands on one slot of the city as children of the slot's node: a building or a
 * building site, its sign, an extra such as waiting gold, and the lock on ground that is not yet
 * free. `changeSurface` empties the slot and builds it anew, so the pointers to these nodes are
 * valid only until the next change. `animate` needs a finished surface and must be called again
 * after each change. The hit tests look at the same nodes that are drawn.
 */
#include "game/MainScene/Slot.h"

#include <utility>

#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Particles.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/MainScene/BuildingSprite.h"
#include "rules/CityTables.h"
#include "rules/Jobs.h"

using engine::Vec2, rules::BUILD_STATUS;

namespace {

constexpr int Z_BUILDING = 0, Z_LVICON = 1, Z_BUILDING_ANI = 1;

// Clears the pointer before the node is removed, so a second call does nothing.
void drop(engine::Node*& node) {
    if (node) std::exchange(node, nullptr)->remove();
}

// Whether the node or a descendant is a sprite with a visible pixel at the point.
bool drawnAt(const engine::Node& node, Vec2 world) {
    // A hidden node hides its descendants as well, so they cannot be hit either.
    if (!node.visible()) return false;
    auto* sprite = dynamic_cast<const engine::Sprite*>(&node);
    if (sprite && sprite->opaqueAt(sprite->toLocal(world))) return true;
    for (auto& child : node.children())
        if (drawnAt(*child, world)) return true;
    return false;
}

}  // namespace

bool Slot::isHit(Vec2 world) const { return drawnAt(node, world); }

// Tests the bounds of the sign's parts instead of their pixels, so that gaps between letters
// count. The gold of a golden building is treated as a sign, but the troops at a hospital are not.
bool Slot::isSignAt(Vec2 world) const {
    for (const engine::Node* sign : {tip, badge, kind == rules::BUILDING_ID_GOLDEN ? extra : nullptr})
        if (sign && sign->visible())
            for (auto& part : sign->children())
                if (part->bounds().contains(part->toLocal(world))) return true;
    return false;
}

// Goes by pixels, unlike `isSignAt`: a tap in a gap of the gold finds the slot but does not
// collect.
bool Slot::offersGoldAt(Vec2 world) const { return kind == rules::BUILDING_ID_GOLDEN && extra && drawnAt(*extra, world); }

// --- the surface

void Slot::changeSurface(int newKind, int newLevel, int newState) {
    removeSurface();
    kind = newKind;
    level = newLevel;
    state = newState;
    state == BUILD_STATUS::BUILDING_NORMAL ? addBuilding() : addSite();
    addExtra();
    addBuildTipSig();
    // Needs the new `kind`: it lays the floor for an occupied slot and removes a lock.
    setFloorVisible();
}

void Slot::removeSurface() {
    kind = level = state = 0;
    // The motion is a child of the surface and goes with it, so it is only forgotten here. A
    // pointer left behind would make the next `animate` remove a dead node.
    motion = nullptr;
    for (engine::Node** part : {&surface, &extra, &tip}) drop(*part);
    setFloorVisible();
}

engine::Node& Slot::put(engine::Ref<engine::Node> look, Vec2 corner, int z) {
    look->setPosition(corner);
    return *node.add(look, z);
}

// Command center and wall are part of the ground's pictures, so that only their decorations are added here.
void Slot::addBuilding() {
    auto building = engine::make<BuildingSprite>();
    if (rules::TilePosId.at(posId).floor) building->setPicture(fillText("cityBuilding_%d_1.png", kind));
    else building->setSize(node.size());
    building->setPosition({node.size().w / 2, node.size().h / 2});
    if (const auto* looks = rules::buildingUpgradeInfor.find(kind))
        for (auto& decoration : looks->decorations)
            if (decoration.level <= std::max(level, 1))
                building->addPart(decoration.displayFrame, {float(decoration.x), float(decoration.y)});
    surface = node.add(building, Z_BUILDING);
}

void Slot::addSite() {
    // Slots 1 and 2 have layouts of their own, and the others share the third: slot 7 loads
    // buildingAnimation3.lyt.
    auto site = engine::Layout::load("buildingAnimation" + std::to_string(std::min(posId, 3)) + ".lyt");
    engine::Size w = node.size(), s = site->size();
    Vec2 corner{(w.w - s.w) / 2, (w.h - s.h) / 2 + 22};
    if (posId == 1) corner = site->position() + Vec2{-5, -50};
    if (posId == 2) corner = {w.w / 2 - s.w * 3 / 4 + 130, w.w / 2 - s.h * 3 / 4 + 20};
    surface = &put(site, corner, Z_BUILDING);
}

// Adds what can wait for the player at a building: wounded troops, or the daily gold.
void Slot::addExtra() {
    engine::Size w = node.size();
    if (kind == rules::BUILDING_ID_HOSPITAL) {
        auto troops = engine::Layout::load("buildingAniHospitalTroops.lyt");
        engine::Size s = troops->size();
        extra = &put(troops, {(w.w - s.w) / 2 + 5, (w.h - s.h) / 2 + 102}, Z_BUILDING);
    } else if (kind == rules::BUILDING_ID_GOLDEN) {
        auto gold = engine::Layout::load("buildingAniGoldMine.lyt");
        engine::Size s = gold->size();
        extra = &put(gold, {w.w / 2 - s.w / 2, w.h / 2 - s.h / 4}, Z_BUILDING);
        extra->setFloating(true);
    }
    // Stays hidden until City::refresh finds something to collect or to heal.
    setExtraVisible(false);
}

void Slot::addBuildTipSig() {
    auto sign = engine::Layout::load("buildingInforTip.lyt");
    // `state` is the index, so the order has to match BUILD_STATUS.
    static const char* const works[] = {"", "建造中", "升级中", "拆除中"};
    bool busy = state != BUILD_STATUS::BUILDING_NORMAL;
    sign->find<engine::Label>("buildingNameLabel")
        ->setText(GetLanByKey(busy ? works[state] : rules::buildingList.at(kind).buildingName.key));
    if (busy) sign->get<engine::Sprite>("buildingIcon").setPicture("city_sign_work.png");
    else sign->get<engine::Label>("levelLabel").setText(std::to_string(std::max(level, 1)));
    sign->setFloating(true);
    // Puts the sign at the slot's front corner, or at the main gate, where it hides nothing.
    tip = &put(sign, posId == 2 ? Vec2{235, 80} : Vec2{node.size().w / 2, node.size().h * .15f}, Z_LVICON);
    setSignScale(signScale);
}

void Slot::setSignScale(float scale) {
    // Kept for signs that are made later, which would otherwise ignore the current zoom. At zoom 2
    // the city passes 0.5.
    signScale = scale;
    for (engine::Node* sign : {tip, badge})
        if (sign) sign->setScale(scale);
}

void Slot::animate(bool works) {
    const auto* looks = rules::buildingAnimation.find(kind);
    if (!looks || !surface || state != BUILD_STATUS::BUILDING_NORMAL) return;
    // Comes before the check for an empty layout, so that a building without a picture for this
    // mode also loses its old motion.
    drop(motion);
    const std::string& layout = works ? looks->aniR : looks->aniS;
    if (layout.empty()) return;
    motion = surface->add(engine::Layout::load(layout), Z_BUILDING_ANI);
    for (auto& part : motion->children())
        if (dynamic_cast<engine::Particles*>(part.get())) part->setFloating(true);  // smoke drifts above neighbouring buildings
}

// --- the ground

void Slot::setFloorVisible() {
    const auto& row = rules::TilePosId.at(posId);
    // Slots without a floor of their own get neither a ground picture nor a lock.
    if (!row.floor) return;
    int center = BuildingDataHelper::getCCLevel();
    // With `visible` 3 and `unlock` 5, level 2 is hidden, 3 and 4 are locked, and 5 is free.
    bool hidden = center < row.visible, locked = !hidden && center < row.unlock;
    std::string ground = posId % 2 ? "cityBuilding_city_slot_1.png" : "cityBuilding_city_slot_2.png";
    if (row.buildType == "RURAL") ground = "cityBuilding_city_slot_4.png";
    if (hidden) ground = row.slotResBeforeVisible;
    if (locked) ground = row.slotResBeforeUnlock;
    // The cast is unchecked: the layout must use a sprite for each slot that has a floor.
    static_cast<engine::Sprite&>(node).setPicture(kind ? "cityBuilding_city_slot_0.png" : ground);

    bool signs = locked && !kind;
    // An existing lock can stay, since its text depends only on the slot's row.
    if (signs == bool(badge)) return;
    drop(badge);
    if (!signs) return;
    auto sign = engine::Layout::load("slotUnlockBg.lyt");
    sign->get<engine::Label>("unLockLabel").setText(fillText(GetLanByKey("城市等级%s"), row.unlock));
    sign->setFloating(true);
    badge = &put(sign, {node.size().w / 2, node.size().h * .35f}, Z_LVICON);
    setSignScale(signScale);
}

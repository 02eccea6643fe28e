/*
 * Draws a march on the world map as one of four pictures, which `MarchFigure::make` chooses from
 * its type and state. A camp, a gatherer's sign and a fire stand still at the tile of the march's
 * start, while a `Walker` moves itself each frame and steers its own `MarchLine`. The nodes sit in
 * the layers of the map; a figure holds only a weak reference, since the map may be removed first.
 * Destroying the figure takes its node off the map.
 */
#include "game/March/MarchFigure.h"

#include "engine/Skeleton.h"
#include "engine/Touch.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/System.h"
#include "game/Core/Texts.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Map/GameMapScene.h"
#include "game/Map/GameTmxMap.h"
#include "game/Map/MapObjects.h"
#include "game/March/MarchLine.h"
#include "game/March/MarchTroop.h"
#include "game/March/MarchTroopCamera.h"
#include "game/March/MarchTroopEncampMapPanel.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/Headquarters.h"
#include "rules/IconNames.h"
#include "rules/Marches.h"
#include "rules/SkeletonConfig.h"

using engine::Node, engine::Sprite, engine::Vec2, engine::Weak;
using namespace rules;

namespace {

constexpr double FIGHT_DELAY = 3.5;  // seconds; hides a returning army until the fire at its target is over
constexpr uint8_t TINT_STRENGTH = 153;
constexpr engine::Size WALKER_SIZE{140, 110};
constexpr float GATHERER_HEIGHT = 84;

bool isAllied(const MarchTroop& march) {
    return AllianceDataHelper::joinedInSameAlliance(march.info().player_info().alliance_id());
}

// The king's title is checked first, so the player's own march has the king's colour if the player
// is king.
MarchLine::ColorId getColorId(const MarchTroop& march) {
    if (march.info().player_info().kingdom_title_id() == KING_TITLE) return MarchLine::king;
    if (march.isMine()) return MarchLine::own;
    return isAllied(march) ? MarchLine::ally : MarchLine::other;
}

const char* gathererSign(const MarchTroop& march) {
    if (march.isMine()) return "map_selfIcon.png";
    return isAllied(march) ? "map_allianceIcon.png" : "map_enemyIcon.png";
}

// Gives 0 to an owner without an alliance. A member gets at least 1, so a colour of 0 in the data
// cannot be mistaken for having no alliance.
int allianceColorOf(const MarchTroop& march) {
    if (march.isMine()) return AllianceDataHelper::haveJoinedAlliance() ? std::max(1, AllianceDataHelper::getAlliColor()) : 0;
    const auto& owner = march.info().player_info();
    return owner.alliance_id() ? std::max(1, owner.color()) : 0;
}

engine::Ref<engine::Skeleton> makeSkeleton(const MarchTroop& march, const std::string& key) {
    const Bones& bones = bonesConfig.at(key);
    auto skeleton = engine::make<engine::Skeleton>(bones.skeleton_name, bones.animation_name);
    skeleton->setPicture("body", fillText("%s.png", bones.armature_name));
    const ColorRow* color = allianceColorConfig.find(allianceColorOf(march));
    for (int slot = 1; color && slot <= bones.frames; ++slot)
        skeleton->tint(fillText("color_%d", slot),
                       {uint8_t(color->red), uint8_t(color->green), uint8_t(color->blue), TINT_STRENGTH});
    return skeleton;
}

// Returns a pattern whose `%d` the `Walker` fills with the angle of the route. Occupying troops
// set out empty and return full, and those with resource help the other way round.
const char* vehiclesOf(const MarchTroop& march) {
    switch (march.marchType()) {
        case MARCH_OCCUPY:
            return march.isBack() ? "occupy_full_%d" : "occupy_empty_%d";
        case MARCH_RESOURCE_HELP:
            return march.isBack() ? "trade_empty_%d" : "trade_full_%d";
        case MARCH_SCOUT:
            return "scout_%d";
        case MARCH_RELEASE:
            return "commander_run_%d";
        case MARCH_RALLY:
            return "rally_%d";
        case MARCH_RALLY_OCCUPY:
            return "rally_attack_%d";
        default:
            return "attack_%d";
    }
}

// The vehicles of a march. Each frame computes their position from the clock, so that it is right even after a pause.
class Walker : public Node {
 public:
    // Members are initialized in the order of their declaration, so `record` must stay before
    // `route`, and `src` and `dest` before `line`.
    Walker(const MarchTroop& march, GameTmxMap& map)
        : record(march.info()),
          route(record.src(), record.dest()),
          src(map.middleOf(Ground::tileOf(record.src()))),
          dest(map.middleOf(Ground::tileOf(record.dest()))),
          line(*map.lineLayer, src, dest, getColorId(march), march.isBack(), march.marchType() == MARCH_RELEASE) {
        int type = march.marchType();
        bool hasFought = march.isBack() && (type == MARCH_ATTACK || type == MARCH_MONSTER_ATTACK || type == MARCH_RALLY_OCCUPY);
        // An army that starts home at 1000 is first seen at 1003.5. One that is sped up, or whose
        // way takes 3.5 seconds or less, is not held back: it could be home before it was ever
        // seen.
        if (hasFought && !record.speed_up() && double(record.duration()) > FIGHT_DELAY)
            seenFrom = double(record.start_time()) + FIGHT_DELAY;

        setSize(WALKER_SIZE);
        floor = make<Sprite>("map_troopShadow.png");
        floor->setColor(MarchLine::getColor3(getColorId(march)));
        floor->setVisible(false);
        MarchLine::Direction direction = MarchLine::directionTo(dest - src);
        add(makeSkeleton(march, fillText(vehiclesOf(march), direction.angle)))->setMirrored(direction.flip);
        for (auto& part : children()) part->setPosition({WALKER_SIZE.w / 2, WALKER_SIZE.h / 2});
        setUpdating(true);
        // Sets position, visibility and the speed of the footprints right away, instead of leaving
        // the defaults until the first frame.
        update(0);
    }

    void update(float) override {
        double now = System::getEpochTime(), share = getWayShare(record, route, now);
        // A quarter of the way from (0, 0) to (400, 0) gives (100, 0). At the end of the way the
        // walker only hides; removing it is left to its figure.
        setPosition(src + (dest - src) * float(share));
        setVisible(now >= seenFrom && share < 1);
        line.setVisible(visible());
        // A `multiply` of 0 or less counts as 1. The factor is a time per step, so on slow
        // stretches it is multiplied by the constant, not divided.
        double hurry = record.multiply() > 0 ? record.multiply() : 1;
        line.setMultiply(route.isSlow(share) ? hurry * MARCH_SPEED_MULT : hurry);
    }
    bool touchBegan(const engine::Touch&) override { return true; }
    void touchEnded(const engine::Touch& touch) override {
        if (!touch.dragged) UIViewLayer::open<MarchTroopCamera>(keyOf(record));
    }

    void setSingleModel(bool followed) {
        floor->setVisible(followed);
        line.setSingleModel(followed);
    }
    // The visibility of the ring is the only record of whether the march is followed.
    bool isFollowed() const { return floor->visible(); }

 private:
    // A copy from the time of creation: later changes to the march are not seen here and need a
    // new figure.
    const msg::MarchInfo record;
    const MarchRoute route;
    const Vec2 src, dest;
    MarchLine line;
    double seenFrom = 0;
    Sprite* floor;
};

class Camp : public Sprite {
 public:
    Camp(const MarchTroop& march, const GameTmxMap& map)
        : Sprite("map_tileOccupied.png"), map(map), place(march.getSrc()), key(march.key()) {}

    // Tests the tile rather than the outline of the picture: the point is taken to the parent's
    // coordinates, and the tile there is compared with that of the camp.
    bool hit(Vec2 local) const override { return map.tileAt(toParent() * local) == Ground::tileOf(place); }
    bool touchBegan(const engine::Touch&) override { return true; }
    void touchEnded(const engine::Touch& touch) override {
        if (touch.dragged || acting() || !GuideController::ifValidTile(place)) return;
        // Captures a copy of the key and not `this`, so the callback does not need the camp to
        // exist still.
        onTouchEffectAction(*this, [key = key] { MarchTroopEncampMapPanel::open(key); });
    }

 private:
    const GameTmxMap& map;
    const Place place;
    const MarchKey key;
};

// --- figures, each of which removes its node at the end

template <class T = Node>
class Figure : public MarchFigure {
 public:
    Figure(T* node, const MarchTroop& march) : node(node) { node->setName("march" + std::to_string(march.marchId())); }
    ~Figure() override {
        if (node) node->remove();
    }
    // A node can be alive but already taken off the map, so it must have a parent too.
    bool stands() const override { return node && node->parent(); }

 protected:
    const Weak<T> node;
};

class WalkerFigure : public Figure<Walker> {
 public:
    using Figure::Figure;
    void setSingleModel(bool followed) override {
        if (node) node->setSingleModel(followed);
    }
    bool isFollowed() const override { return node && node->isFollowed(); }
};

class CampFigure : public Figure<> {
 public:
    CampFigure(const MarchTroop& march, GameTmxMap& map, engine::Tile tile)
        : Figure(map.mapLayer->put(engine::make<Camp>(march, map), tile, MAP_CHILD_TAG_TROOP), march), map(&map), tile(tile) {
        map.hideForest(tile);
    }
    ~CampFigure() override {
        if (node) node->remove();  // first, as `revealForest` does nothing while there is a camp
        if (map) MapObjects::revealForest(*map.get(), map->placeOf(tile));
    }

 private:
    const Weak<GameTmxMap> map;
    const engine::Tile tile;
};

}  // namespace

std::unique_ptr<MarchFigure> MarchFigure::make(const MarchTroop& march) {
    GameTmxMap* map = GameMapScene::getGameTmxMap(march.area());
    if (!map) return nullptr;
    engine::Tile tile = Ground::tileOf(march.getSrc());
    int type = march.marchType();
    if (type == MARCH_ENCAMP_MAP) return std::make_unique<CampFigure>(march, *map, tile);
    if (type == MARCH_ENCAMP_RESOURCE) {
        Sprite* icon = map->armLayer->make<Sprite>(gathererSign(march));
        icon->setPosition(map->middleOf(tile) + Vec2{0, GATHERER_HEIGHT});
        return std::make_unique<Figure<>>(icon, march);
    }
    if (isAttacking(type)) {
        Node* fire = map->armLayer->add(makeSkeleton(march, type == MARCH_RALLY_ATTACKING ? "rally_fire" : "tank_fire"));
        fire->setPosition(map->middleOf(tile));
        return std::make_unique<Figure<>>(fire, march);
    }
    // The army of a rally is drawn once on its way out: as the march of its leader.
    bool inOthersArmy = type == MARCH_RALLY_OCCUPY && march.isMine() && !march.isInitiator() && !march.isBack();
    // Marches that neither walk, camp nor fight have no picture. Nor have those whose start and
    // target are the same place, as there is no route between them.
    if (!march.isWalking() || inOthersArmy || Place(march.getSrc()) == Place(march.getDest())) return nullptr;
    return std::make_unique<WalkerFigure>(map->armLayer->make<Walker>(march, *map), march);
}

/*
 * Turns map data into nodes on the layers of the map and takes them away again. It keeps no record
 * of its own: the node found at a tile under a tag is the state, and drawing the same thing again
 * replaces it. A thing put on a tile hides the forest there, and the forest returns only when
 * neither a thing nor a troop is left, so revealForest has to come after the removal. Timed
 * effects remove themselves through an action on their own node.
 */
#include "game/Map/MapObjects.h"

#include "engine/Action.h"
#include "engine/Layout.h"
#include "engine/Particles.h"
#include "engine/Skeleton.h"
#include "engine/Sprite.h"
#include "game/Core/System.h"
#include "game/Core/Texts.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "proto/map.pb.h"
#include "rules/CityTables.h"
#include "rules/Constants.h"
#include "rules/MapTables.h"
#include "rules/SkeletonConfig.h"
#include "rules/Terrain.h"

using namespace rules;
using engine::Node, engine::Ref, engine::Sprite, engine::Vec2;

namespace {

constexpr float TILE_WIDTH = MAP_TITLE::width, TILE_HEIGHT = MAP_TITLE::height;
constexpr float TELEPORT_SECONDS = 3;
constexpr float SHIELD_RADIUS = 120;  // of the shield's picture
constexpr engine::Color OWN{62, 178, 238}, ALLY{114, 180, 255}, OTHER{255, 148, 9};
constexpr MapChildTag STANDING[] = {MAP_CHILD_TAG_CITY, MAP_CHILD_TAG_RESOURCE, MAP_CHILD_TAG_REBEL, MAP_CHILD_TAG_QUARTER};

template <class T>
T& put(engine::TileLayer& layer, Ref<T> node, Place place, MapChildTag tag, Vec2 offset = {}) {
    // Removing first keeps one node per tile and tag, so callers can redraw without checking what
    // is there.
    layer.removeAt(Ground::tileOf(place), tag);
    layer.put(node, Ground::tileOf(place), tag);
    node->setPosition(node->position() + offset);
    return *node;
}

// Puts a picture on the middle of a tile. The ground of the thing is at the bottom of its picture, and as wide as the picture.
Sprite& stand(GameTmxMap& map, const std::string& picture, Place place, MapChildTag tag) {
    Sprite& sprite = put(*map.mapLayer, engine::make<Sprite>(picture), place, tag);
    // The anchor is the middle of the ground, half a tile shape above the bottom edge, scaled to
    // the picture's width. If tiles are twice as wide as high, a picture of 200 × 250 has its
    // ground 100 high and its anchor at 50 / 250 = .2.
    sprite.setAnchor({.5f, sprite.size().w * TILE_HEIGHT / TILE_WIDTH / 2 / sprite.size().h});
    map.hideForest(Ground::tileOf(place));
    return sprite;
}

// Cities, resources and rebels share this tag, so a tile has one sign, that of the thing drawn
// last. Levels outside the range show the nearest sign, for example 1 for level 0.
void addLevelSign(GameTmxMap& map, Place place, int level) {
    put(*map.mapLayer, engine::make<Sprite>(fillText("map_level_%d.png", std::clamp(level, 1, Rebel::LEVELS))), place,
        MAP_CHILD_TAG_LEVEL_SIGN, {TILE_WIDTH / 6, -TILE_HEIGHT / 7});
}

Node& addSkeleton(Sprite& on, const char* key, const SkeletonOffset& offset) {
    const auto& bones = bonesConfig.at(key);
    // The figure is a child of the sprite, so it disappears with it when the thing is redrawn or
    // removed.
    Node& figure = *on.make<engine::Skeleton>(bones.skeleton_name, bones.animation_name);
    figure.setPosition({float(offset.positionX), float(offset.positionY)});
    return figure;
}

engine::Color nameColorOf(const msg::PlayerInfo& city) {
    // The player's own city is checked first, because it may also pass the alliance test below.
    if (city.player_id() == UserData::getUserId()) return OWN;
    return AllianceDataHelper::joinedInSameAlliance(city.alliance_info().id()) ? ALLY : OTHER;
}

void addCityName(GameTmxMap& map, const msg::PlayerInfo& city) {
    constexpr float narrowest = 100, margin = 12;
    Node& plate = put(*map.nameLayer, engine::Layout::load("cityName.lyt"), city.position(), MAP_CHILD_TAG_CITY_NAME,
                      {0, 10 - TILE_HEIGHT / 2});
    auto& label = plate.get<engine::Label>("nameLabel");
    label.setText(getAbbr(city.alliance_info().abbr()) + city.name());
    label.setColor(nameColorOf(city));
    // The width is set after the text, as it depends on the size of the label: 60 gives 84 and is
    // raised to 100, while 150 gives 174.
    plate.setSize({std::max(narrowest, label.size().w + 2 * margin), plate.size().h});
}

void addTitleIcon(GameTmxMap& map, const msg::PlayerInfo& city) {
    std::string picture = fillText("map_title_%d.png", city.kingdom_title_id());
    // Later lines win: a bounty hides the sign for prisoners, and that hides the title. If there
    // is no such picture, an icon left from an earlier state is removed.
    if (city.has_prions()) picture = "map_capture.png";
    if (city.has_bounty()) picture = "map_bountied.png";
    if (!engine::Sheets::has(picture)) return map.mapLayer->removeAt(Ground::tileOf(city.position()), MAP_CHILD_TAG_TITLE);
    put(*map.mapLayer, engine::make<Sprite>(picture), city.position(), MAP_CHILD_TAG_TITLE, {0, TILE_HEIGHT * 3 / 4});
}

Node& addEffect(GameTmxMap& map, const char* layout, Place place, MapChildTag tag, double seconds,
                std::function<void()> done = {}) {
    // The effect is removed before `done` runs, which may put another one there.
    auto end = [&map, place, tag, done = std::move(done)] {
        map.mapLayer->removeAt(Ground::tileOf(place), tag);
        if (done) done();
    };
    Node& effect = put(*map.mapLayer, engine::Layout::load(layout), place, tag);
    // The time runs on the effect node itself. Another effect with the same tag on this tile
    // replaces this one.
    effect.run(sequence(engine::wait(float(seconds)), engine::call(end)));
    return effect;
}

}  // namespace

namespace MapObjects {

void drawCity(GameTmxMap& map, const msg::PlayerInfo& city) {
    // The level is clamped because `at` throws for a key that is not in the table. A level above
    // the last row gets the last row's picture.
    const std::string& icon = cityUpgradeReward.at(std::clamp(city.city_level(), 1, int(cityUpgradeReward.size()))).cityIcon;
    Sprite& sprite = stand(map, fillText("map_%s.png", icon), city.position(), MAP_CHILD_TAG_CITY);
    if (city.shield()) {  // the dome is attached to the top of the city, and large enough to reach the ground
        // The last character of the icon's name must be a digit, as it selects the row: '3' - '0'
        // gives 3.
        const auto& top = shieldPositionConfig.at(icon.back() - '0');
        // The dome has to span from the top of the city down to half a tile above the anchor. If
        // the top is at 210 and a tile is 60 high, the scale is 180 / 120 = 1.5.
        addSkeleton(sprite, "shield", top).setScale((float(top.positionY) - TILE_HEIGHT / 2) / SHIELD_RADIUS);
    }
    addCityName(map, city);
    addLevelSign(map, city.position(), city.city_level());
    addTitleIcon(map, city);
}

std::string pictureOfResource(const msg::MapResource& tile) {
    if (tile.type() == UserData::RES_GOLD && tile.category()) return "map_event_0.png";
    return fillText(tile.type() == RES_NUM::cash && isLake(tile.position()) ? "map_%d_water.png" : "map_%d.png", tile.type());
}

void drawResource(GameTmxMap& map, const msg::MapResource& tile) {
    stand(map, pictureOfResource(tile), tile.position(), MAP_CHILD_TAG_RESOURCE);
    addLevelSign(map, tile.position(), tile.level());
}

void drawRebel(GameTmxMap& map, const msg::RebelInfo& rebel) {
    const Rebel* row = information.find(rebel.id());
    // A rebel whose id has no row is not drawn, so a tap treats its tile as empty unless something
    // else stands there.
    if (!row) return;
    Sprite& camp = stand(map, fillText("map_rebel_%d.png", row->model), rebel.position(), MAP_CHILD_TAG_REBEL);
    addSkeleton(camp, "rebel_flag", flagPositionConfig.at(row->model));
    addLevelSign(map, rebel.position(), row->level);
}

void drawHeadQuarter(GameTmxMap& map) {
    stand(map, "map_headquarter_1.png", getKingDomPosition(map.area), MAP_CHILD_TAG_QUARTER);
    // Has to follow `stand`, since the dome is shown only if the headquarters are already drawn.
    followTruce(map);
}

void clear(GameTmxMap& map, Place place) {
    map.mapLayer->clearAt(Ground::tileOf(place), MAP_CHILD_TAG_TROOP);
    map.nameLayer->clearAt(Ground::tileOf(place));
    revealForest(map, place);
}

void revealForest(GameTmxMap& map, Place place) {
    engine::Tile tile = Ground::tileOf(place);
    if (!standingOn(map, place) && !map.mapLayer->at(tile, MAP_CHILD_TAG_TROOP)) map.revealForest(tile);
}

void remove(GameTmxMap& map, Place place, MapChildTag thing) {
    engine::Tile tile = Ground::tileOf(place);
    map.mapLayer->removeAt(tile, thing);
    if (thing == MAP_CHILD_TAG_CITY) {
        for (MapChildTag part : {MAP_CHILD_TAG_TITLE, MAP_CHILD_TAG_TELEPORT, MAP_CHILD_TAG_CITY_EFFECT2})
            map.mapLayer->removeAt(tile, part);
        map.nameLayer->clearAt(tile);
    }
    // If another thing already stands here, for example a rebel drawn before the old resource tile
    // was removed, the sign belongs to it and the forest must stay hidden.
    if (standingOn(map, place)) return;
    map.mapLayer->removeAt(tile, MAP_CHILD_TAG_LEVEL_SIGN);
    revealForest(map, place);
}

Node* standingOn(const GameTmxMap& map, Place place) {
    for (MapChildTag tag : STANDING)
        if (Node* found = map.mapLayer->at(Ground::tileOf(place), tag)) return found;
    return nullptr;
}

bool hasCity(const GameTmxMap& map, Place place) { return map.mapLayer->at(Ground::tileOf(place), MAP_CHILD_TAG_CITY); }

Place touchedAt(const GameTmxMap& map, Vec2 world) {
    // Finds the tile whose ground is at the point, then asks whether something nearer to the
    // viewer covers it. For (10, 10) it tries (11, 11), (11, 10) and (10, 11), then the
    // headquarters, and accepts one only if its picture is opaque at the point. The cast relies on
    // `stand` having put a Sprite under each of these tags.
    Place below = map.placeOf(map.tileAt(map.toLocal(world)));
    auto ahead = [below](int x, int y) { return Place{below.d, below.x + x, below.y + y}; };
    for (Place place : {ahead(1, 1), ahead(1, 0), ahead(0, 1), getKingDomPosition(map.area)})
        if (auto* sprite = static_cast<Sprite*>(standingOn(map, place)); sprite && sprite->opaqueAt(sprite->toLocal(world)))
            return place;
    return below;
}

// --- effects

void addBattleEffect(GameTmxMap& map, Place place, int64_t defendTime, bool won) {
    // The time left counts from the attack, not from this call: with an attackFire of 60, an
    // attack at 1000 seen at 1045 burns for 15 more seconds. After that nothing is shown.
    double left = double(defendTime) + constant(Constant::attackFire) - System::getEpochTime();
    if (left > 0 && map.getPlayerInfo(place))
        addEffect(map, won ? "particleSystem2.lyt" : "particleSystem1.lyt", place, MAP_CHILD_TAG_CITY_EFFECT2, left);
}

void followTruce(GameTmxMap& map) {
    Place place = getKingDomPosition(map.area);
    bool truce = isDrawn(map, place) && KingDomHelper::getChiefInfo(map.area) && KingDomHelper::getIsTruce(map.area);
    if (!truce) map.mapLayer->removeAt(Ground::tileOf(place), MAP_CHILD_TAG_QUARTER_EFFECT);
    else if (!map.mapLayer->at(Ground::tileOf(place), MAP_CHILD_TAG_QUARTER_EFFECT))
        put(*map.mapLayer, engine::Layout::load("ParticleSystem3.lyt"), place, MAP_CHILD_TAG_QUARTER_EFFECT);
}

Node& addTeleportEffect(GameTmxMap& map, Place place, Teleport kind, std::function<void()> done) {
    return addEffect(map, kind == Teleport::departure ? "ParticleSystem4.lyt" : "ParticleSystem5.lyt", place,
                     MAP_CHILD_TAG_TELEPORT, TELEPORT_SECONDS, std::move(done));
}

bool hasTeleportEffect(const GameTmxMap& map, Place place) {
    return map.mapLayer->at(Ground::tileOf(place), MAP_CHILD_TAG_TELEPORT);
}

void updateBuildRunning(GameTmxMap& map, engine::Rect seen) {
    seen = map.toWorld().inverse().boundsOf(seen);
    // The test uses the foot of an object, so the margin below is larger, two tile heights against
    // one above: a tall thing can reach into view while its foot is still under the edge.
    seen = {seen.x - TILE_WIDTH, seen.y - 2 * TILE_HEIGHT, seen.w + 2 * TILE_WIDTH, seen.h + 3 * TILE_HEIGHT};
    for (auto& object : map.mapLayer->children())
        for (auto& part : object->children())
            if (dynamic_cast<engine::Skeleton*>(part.get()) || dynamic_cast<engine::Particles*>(part.get()))
                part->setUpdating(seen.contains(object->position()));
}

}  // namespace MapObjects

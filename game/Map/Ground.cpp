/*
 * Draws the part of one area's ground that is in view, in passes from the meadow up to the hills
 * and woods, each pass covering the seen tiles before the next begins. The look of a tile follows
 * from its terrain and from noise and random values taken at world coordinates, so a redraw gives
 * the same picture and the colours run on into the next area. Terrain is worked out on first use
 * and kept. Callers change the set of cleared tiles, and a real change there asks for a redraw.
 */
#include "game/Map/Ground.h"

#include <array>

#include "engine/Canvas.h"
#include "game/Core/Texts.h"
#include "game/Data/UserData.h"
#include "rules/Terrain.h"

using engine::Canvas, engine::Picture, engine::Tile, engine::Vec2;
using rules::randomAt, rules::noiseAt;
namespace Sheets = engine::Sheets;

namespace {

constexpr int SIDE = rules::MapConfig::MAP_AREA_UNIT;
constexpr float WIDTH = rules::MAP_TITLE::width, HEIGHT = rules::MAP_TITLE::height;
// Widens both the search for seen tiles and the bounds, so that a mountain is still drawn when its
// foot is outside the view.
constexpr float TALLEST = 2 * HEIGHT;  // maximum height of the scenery
constexpr int GRASSES = 2, FORESTS = 4;
constexpr engine::Color FOREIGN{150, 150, 160}, BORDER{70, 160, 255};
enum Salt : uint64_t { SOIL = 100, PATCHES, GRASS, MIRROR, ACROSS, DOWN, SHORE, SIZE };

struct Sample {
    Vec2 at;
    float share;  // position on the colour ramp, 0 to 1
};

// Covers a tile with a mesh of STEPS × STEPS squares that take their colours from a ramp, a picture whose colours run from left
// to right. The GPU interpolates the position on the ramp, not the colour, so that a sharp step of the ramp stays sharp at every
// zoom.
template <int STEPS, class Sampler>
void drawMesh(Canvas& canvas, const Picture& ramp, const Sampler& sample) {
    float wide = float(ramp.texture->width()), row = ramp.source.middle().y / float(ramp.texture->height());
    std::array<std::array<SDL_Vertex, STEPS + 1>, STEPS + 1> corners;
    for (int i = 0; i <= STEPS; ++i)
        for (int j = 0; j <= STEPS; ++j) {
            auto [at, share] = sample(float(i) / STEPS, float(j) / STEPS);
            // Stays one pixel inside the picture at both ends, so that smoothing does not mix in
            // its neighbours on the sheet: with x 100 and width 66, shares 0 and 1 give columns
            // 101 and 165.
            float column = ramp.source.x + 1 + std::clamp(share, 0.f, 1.f) * (ramp.source.w - 2);
            corners[i][j] = {{at.x, at.y}, {255, 255, 255, 255}, {column / wide, row}};
        }
    for (int i = 0; i < STEPS; ++i)
        for (int j = 0; j < STEPS; ++j)
            for (const SDL_Vertex& third : {corners[i + 1][j], corners[i][j + 1]}) {
                SDL_Vertex triangle[] = {corners[i][j], corners[i + 1][j + 1], third};
                canvas.triangle(ramp.texture.get(), triangle);
            }
}

// Returns the weights of the previous tile, this one and the next at position `t` (0 to 1) on this one: a quadratic B-spline,
// which is smooth.
std::array<float, 3> weights(float t) { return {(1 - t) * (1 - t) / 2, .5f + t * (1 - t), t * t / 2}; }

// Draws a picture so that the middle of its base is at `at`.
void stand(Canvas& canvas, const Picture& picture, Vec2 at, float scale, bool mirrored = false) {
    engine::Size size = picture.size();
    // A mirrored picture has a negative width, so it starts at its right edge and runs left. Its
    // base counts as one tile high, or as the whole picture if that is lower, which centres flat
    // pictures on `at`.
    float width = size.w * scale * (mirrored ? -1 : 1), below = std::min(size.h, HEIGHT) / 2 * scale;
    if (canvas.pieces(*picture.texture, {at.x - std::abs(width) / 2, at.y - below, std::abs(width), size.h * scale}))
        canvas.piece(picture.source, {at.x - width / 2, at.y - below, width, size.h * scale}, {}, {});
}

const Picture& numbered(const char* name, int number) { return Sheets::picture(fillText(name, number)); }

}  // namespace

// The terrain cache has a rim of one tile on each side, because the water of an edge tile depends
// on its neighbours. Whether the area is foreign is decided once, here.
Ground::Ground(int area)
    : TileMap(SIDE, SIDE, {WIDTH, HEIGHT}),
      area(area),
      sheet(Sheets::picture("map_meadow.png").texture),
      known((SIDE + 2) * (SIDE + 2)),
      foreign(area != rules::Place(UserData::getUserPosition()).d) {
    rules::GridCell cell = rules::mapArea2MapPos(area).value();
    offset = {cell.x * SIDE, cell.y * SIDE};
    if (foreign) setColor(FOREIGN);
}

void Ground::hideForest(Tile tile) {
    if (cleared.insert(placeOf(tile)).second) redraw();
}

void Ground::revealForest(Tile tile) {
    if (cleared.erase(placeOf(tile))) redraw();
}

int Ground::terrainAt(Tile tile) {
    // Coordinates run from -1 to SIDE, hence the shift by one: tile (-1, -1) is entry 0 and tile
    // (0, 0) is entry SIDE + 3. Terrain codes must be 1 to 255, as 0 marks an entry that is still
    // to be calculated.
    uint8_t& terrain = known[size_t((tile.y + 1) * (SIDE + 2) + tile.x + 1)];
    if (!terrain) terrain = uint8_t(rules::terrainAt(placeOf(tile)));
    return terrain;
}

engine::Rect Ground::visualBounds() const { return {0, 0, size().w, size().h + TALLEST}; }

void Ground::draw(Canvas& canvas) {
    std::vector<Tile> tiles = seenIn(canvas.seen(), TALLEST);
    // Going layer by layer keeps the meadow or water of one tile from covering plants and hills
    // that reach over from a neighbour.
    for (auto layer : {&Ground::drawMeadow, &Ground::drawGrass, &Ground::drawWater, &Ground::drawBorder, &Ground::drawScenery})
        for (Tile tile : tiles) (this->*layer)(canvas, tile);
}

void Ground::drawMeadow(Canvas& canvas, Tile tile) {
    drawMesh<2>(canvas, Sheets::picture("map_meadow.png"), [&](float u, float v) {
        float x = float(tile.x) + u, y = float(tile.y) + v;
        double far = offset.x + double(x), down = offset.y + double(y);
        // The factors add up to 1, so the result stays in the range of the noise: values of .8 and
        // .4 give .52 + .14 = .66.
        return Sample{pointAt(x, y), float(.65 * noiseAt(far, down, 7, SOIL) + .35 * noiseAt(far, down, 1.5, PATCHES))};
    });
}

void Ground::drawGrass(Canvas& canvas, Tile tile) {
    int terrain = terrainAt(tile);
    if (terrain > rules::LAKE) return;
    auto random = [&](Salt salt) { return float(randomAt(offset.x + tile.x, offset.y + tile.y, salt)); };
    // The random value must be below 1: .7 gives 1 + int(1.4) = 2, the last grass picture, while 1
    // would ask for a third.
    stand(canvas, numbered("map_grass_%d.png", 1 + int(random(GRASS) * GRASSES)), middleOf(tile), 1, random(MIRROR) < .5f);
    if (terrain >= rules::HILLS || placeOf(tile).isInHeadquartersZone()) return;
    Vec2 at = pointAt(float(tile.x) + .2f + .6f * random(ACROSS), float(tile.y) + .2f + .6f * random(DOWN));
    stand(canvas, numbered("map_terrain_%d.png", terrain), at, .8f + .3f * random(SIZE));
}

// The ramp is transparent at its start, for land, has the shoreline at a quarter, and ends with the deep sea.
void Ground::drawWater(Canvas& canvas, Tile tile) {
    std::array<std::array<int, 3>, 3> around;
    bool wet = false;
    // A land tile beside a lake needs the mesh too, as the shore is smoothed across tile edges.
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j) wet |= (around[i][j] = terrainAt({tile.x + i - 1, tile.y + j - 1})) >= rules::LAKE;
    if (!wet) return;
    drawMesh<6>(canvas, Sheets::picture("map_water.png"), [&](float u, float v) {
        auto across = weights(u), down = weights(v);
        float water = 0, depth = 0, x = float(tile.x) + u, y = float(tile.y) + v;
        for (int i = 0; i < 3; ++i)
            for (int j = 0; j < 3; ++j)
                if (around[i][j] >= rules::LAKE) {
                    // The weights add up to 1, so `water` goes from 0 on land to 1 in open water.
                    // Without bays, a lone LAKE tile has .75 × .75 = .56 in its middle, a share of
                    // .28 and just past the shoreline, but .25 at its corners, a share of .125 and
                    // still land.
                    water += across[i] * down[j];
                    depth += across[i] * down[j] * float(around[i][j] - rules::LAKE) / (rules::DEEPEST - rules::LAKE);
                }
        // The product water × (1 - water) is 0 on open land and in open water, so the noise bends
        // only the shore.
        float bays = float(noiseAt(offset.x + double(x), offset.y + double(y), .5, SHORE) - .5) * water * (1 - water);
        // Depth counts only where `water` is above one half, so it cannot move the shoreline. Open
        // water runs from .5 at LAKE to 1 at DEEPEST.
        return Sample{pointAt(x, y), (water + .8f * bays + depth * std::max(0.f, 2 * water - 1)) / 2};
    });
    // The salts of the grass can serve again, since a tile deep enough for ripples has no grass.
    auto random = [&](Salt salt) { return float(randomAt(offset.x + tile.x, offset.y + tile.y, salt)); };
    if (around[1][1] > rules::LAKE + 1)
        stand(canvas, Sheets::picture("map_ripples.png"),
              pointAt(float(tile.x) + .35f + .3f * random(ACROSS), float(tile.y) + .35f + .3f * random(DOWN)),
              .6f + .5f * random(SIZE), random(MIRROR) < .5f);
}

void Ground::drawBorder(Canvas& canvas, Tile tile) {
    if (!foreign || !rules::getIsExsitArea(area) || !placeOf(tile).isOnBorder()) return;
    constexpr float thick = .04f;
    auto band = [&](float x, float y, float width, float height) {
        auto corner = [&](float u, float v) {
            Vec2 at = pointAt(x + u, y + v);
            return SDL_Vertex{{at.x, at.y}, {BORDER.r, BORDER.g, BORDER.b, 255}, {.5f, .5f}};
        };
        for (const SDL_Vertex& third : {corner(width, 0), corner(0, height)}) {
            SDL_Vertex triangle[] = {corner(0, 0), corner(width, height), third};
            canvas.triangle(nullptr, triangle);
        }
    };
    if (tile.x == 0) band(0, float(tile.y), thick, 1);
    if (tile.y == 0) band(float(tile.x), 0, 1, thick);
    if (tile.x == rules::LAST_TILE) band(SIDE - thick, float(tile.y), thick, 1);
    if (tile.y == rules::LAST_TILE) band(float(tile.x), SIDE - thick, 1, thick);
}

void Ground::drawScenery(Canvas& canvas, Tile tile) {
    int terrain = terrainAt(tile);
    rules::Place place = placeOf(tile);
    if (terrain < rules::HILLS || terrain >= rules::LAKE || cleared.contains(place)) return;
    float scale = 1 + .18f * float(randomAt(offset.x + tile.x, offset.y + tile.y, SIZE));
    // Forbidden tiles show forest whatever their terrain code is. The picture follows from the
    // tile: (3, 5) gives (15 + 200) % 4 + 1 = 4.
    if (place.isForbidden())
        stand(canvas, numbered("map_forest_%d.png", (tile.x * tile.y + 200) % FORESTS + 1), middleOf(tile), scale);
    else stand(canvas, numbered("map_terrain_%d.png", terrain), middleOf(tile), scale);
}

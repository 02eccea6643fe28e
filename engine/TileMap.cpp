#include "engine/TileMap.h"

#include <zlib.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <filesystem>
#include <map>

#include "engine/Canvas.h"
#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Texture.h"
#include "engine/Touch.h"
#include "engine/XmlFile.h"

namespace engine {

struct TileMap::Plan {
    using Properties = std::map<std::string, std::string, std::less<>>;
    struct Ground {
        std::string name;
        std::vector<uint32_t> tiles;  // row by row; the highest bits mirror the picture
    };
    struct Kind {
        Picture picture;
        Properties properties;
    };
    int columns = 1, rows = 1;
    Size tile{256, 128};
    std::vector<Ground> grounds;
    std::vector<Kind> kinds = std::vector<Kind>(1);  // by terrain number; 0 is empty
    Properties properties;
    float tallest = 0;

    Vec2 corner(float x, float y) const {  // of the tiles' grid; (0, 0) is the top of the map
        return {(x - y + float(rows)) * tile.w / 2, (float(columns + rows) - x - y) * tile.h / 2};
    }
};

namespace {

constexpr uint32_t mirrored = 0x80000000, upsideDown = 0x40000000, numberBits = 0x0fffffff;
constexpr int largestSide = 4096, mostKinds = 100000;

class Reader {
 public:
    Reader(const std::string& name, TileMap::Plan& plan) : file(name), plan(plan) {
        pugi::xml_node map = file.root();
        if (!map) {
            plan.kinds.push_back({Sheets::picture("?"), {}});
            plan.grounds.push_back({"", {1}});
            return;
        }
        if (std::string_view(map.attribute("orientation").value()) != "isometric") file.complain(map, "the map is not isometric");
        plan.columns = std::clamp(map.attribute("width").as_int(), 1, largestSide);
        plan.rows = std::clamp(map.attribute("height").as_int(), 1, largestSide);
        plan.tile = {std::max(1.f, map.attribute("tilewidth").as_float()), std::max(1.f, map.attribute("tileheight").as_float())};
        plan.properties = properties(map);
        for (pugi::xml_node child : map.children("tileset")) {
            size_t first = child.attribute("firstgid").as_uint(1);
            if (const char* source = child.attribute("source").value(); *source) {
                XmlFile set(beside(file, source));
                readSet(set, set.root(), first);
            } else {
                readSet(file, child, first);
            }
        }
        for (pugi::xml_node layer : map.children("layer")) readLayer(layer);
    }

 private:
    static std::string beside(const XmlFile& file, const std::string& source) {
        return (std::filesystem::path(file.name).parent_path() / source).lexically_normal().string();
    }

    static TileMap::Plan::Properties properties(pugi::xml_node xml) {
        TileMap::Plan::Properties all;
        for (pugi::xml_node entry : xml.child("properties").children("property"))
            all[entry.attribute("name").value()] =
                entry.attribute("value") ? entry.attribute("value").value() : entry.text().get();
        return all;
    }

    // A picture of our sheets, else a file beside the one that names it.
    static Picture picture(const XmlFile& from, pugi::xml_node image) {
        std::string source = image.attribute("source").value(), name = std::filesystem::path(source).filename().string();
        if (Sheets::has(name)) return Sheets::picture(name);
        std::string path = Files::find(beside(from, source));
        if (path.empty()) from.complain(image, "no picture " + source);
        return path.empty() ? Sheets::picture(name) : Sheets::fromFile(path);
    }

    TileMap::Plan::Kind& kind(size_t number) {
        number = std::min<size_t>(number, mostKinds);
        if (number >= plan.kinds.size()) plan.kinds.resize(number + 1);
        return plan.kinds[number];
    }

    void readSet(const XmlFile& from, pugi::xml_node set, size_t first) {
        if (!set) return;
        if (pugi::xml_node image = set.child("image")) {
            Picture whole = picture(from, image);
            float w = set.attribute("tilewidth").as_float(1), h = set.attribute("tileheight").as_float(1);
            float gap = set.attribute("spacing").as_float(), margin = set.attribute("margin").as_float(), k = whole.scale;
            int columns = std::max(1, int((whole.size().w - 2 * margin + gap) / (w + gap))),
                count = std::clamp(set.attribute("tilecount").as_int(), 0, mostKinds);
            for (int i = 0; i < count; ++i) {
                Picture& part = kind(first + i).picture = whole;
                part.source = {whole.source.x + (margin + float(i % columns) * (w + gap)) * k,
                               whole.source.y + (margin + float(i / columns) * (h + gap)) * k, w * k, h * k};
            }
        }
        for (pugi::xml_node tile : set.children("tile")) {
            auto& one = kind(first + tile.attribute("id").as_uint());
            if (pugi::xml_node image = tile.child("image")) one.picture = picture(from, image);
            one.properties = properties(tile);
        }
        for (auto& each : plan.kinds) plan.tallest = std::max(plan.tallest, each.picture.size().h);
    }

    void readLayer(pugi::xml_node layer) {
        pugi::xml_node data = layer.child("data");
        std::string_view encoding = data.attribute("encoding").value(), packing = data.attribute("compression").value();
        TileMap::Plan::Ground ground{layer.attribute("name").value(), {}};
        size_t wanted = size_t(plan.columns) * plan.rows;
        ground.tiles.reserve(wanted);
        if (encoding == "csv") {
            readNumbers(data.text().get(), ground.tiles);
        } else if (encoding == "base64" && (packing == "zlib" || packing == "gzip" || packing.empty())) {
            std::string bytes = fromBase64(data.text().get());
            if (!packing.empty()) bytes = inflated(bytes, wanted * 4);
            for (size_t i = 0; i + 4 <= bytes.size(); i += 4)
                ground.tiles.push_back(uint8_t(bytes[i]) | uint8_t(bytes[i + 1]) << 8 | uint8_t(bytes[i + 2]) << 16 |
                                       uint32_t(uint8_t(bytes[i + 3])) << 24);
        } else {
            file.complain(data ? data : layer, "layers are read as csv or as base64 with zlib");
        }
        if (ground.tiles.size() != wanted)
            file.complain(layer,
                          "the layer has " + std::to_string(ground.tiles.size()) + " tiles, not " + std::to_string(wanted));
        ground.tiles.resize(wanted);
        for (uint32_t& tile : ground.tiles)
            if ((tile & numberBits) >= plan.kinds.size()) {
                file.complain(layer, "no tileset has the tile " + std::to_string(tile & numberBits));
                tile = 0;
            }
        plan.grounds.push_back(std::move(ground));
    }

    static void readNumbers(std::string_view text, std::vector<uint32_t>& into) {
        for (const char *at = text.data(), *end = at + text.size(); at < end;) {
            uint32_t number;
            auto [next, error] = std::from_chars(at, end, number);
            if (error == std::errc()) into.push_back(number);
            at = std::max(next, at + 1);
        }
    }

    static std::string fromBase64(std::string_view text) {
        std::string bytes;
        uint32_t bits = 0;
        int count = 0;
        for (char c : text) {
            int value = c >= 'A' && c <= 'Z'   ? c - 'A'
                        : c >= 'a' && c <= 'z' ? c - 'a' + 26
                        : c >= '0' && c <= '9' ? c - '0' + 52
                        : c == '+'             ? 62
                        : c == '/'             ? 63
                                               : -1;
            if (value < 0) continue;
            bits = bits << 6 | uint32_t(value);
            if ((count += 6) >= 8) bytes.push_back(char(bits >> (count -= 8)));
        }
        return bytes;
    }

    static std::string inflated(const std::string& packed, size_t size) {
        std::string bytes(size, 0);
        z_stream stream{};
        stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
        stream.avail_in = uInt(packed.size());
        stream.next_out = reinterpret_cast<Bytef*>(bytes.data());
        stream.avail_out = uInt(size);
        if (inflateInit2(&stream, 15 + 32) != Z_OK) return {};  // zlib or gzip, whichever it is
        inflate(&stream, Z_FINISH);
        bytes.resize(stream.total_out);
        inflateEnd(&stream);
        return bytes;
    }

    XmlFile file;
    TileMap::Plan& plan;
};

// Areas of the same file share what they have read, as long as one of them stands.
std::shared_ptr<const TileMap::Plan> planOf(std::string_view name) {
    static std::map<std::string, std::weak_ptr<const TileMap::Plan>, std::less<>> plans;
    auto& known = plans[std::string(name)];
    if (auto plan = known.lock()) return plan;
    auto plan = std::make_shared<TileMap::Plan>();
    Reader("maps/" + std::string(name) + ".tmx", *plan);
    known = plan;
    return plan;
}

std::shared_ptr<const TileMap::Plan> emptyPlan(int columns, int rows, Size tile) {
    auto plan = std::make_shared<TileMap::Plan>();
    plan->columns = columns, plan->rows = rows, plan->tile = tile;
    return plan;
}

}  // namespace

TileMap::TileMap(std::string_view name) : TileMap(planOf(name)) {}

TileMap::TileMap(int columns, int rows, Size tile) : TileMap(emptyPlan(columns, rows, tile)) {}

TileMap::TileMap(std::shared_ptr<const Plan> known) : plan(std::move(known)) {
    setAnchor({0, 0});
    float sides = float(plan->columns + plan->rows) / 2;
    setSize({sides * plan->tile.w, sides * plan->tile.h});
}

TileMap::~TileMap() = default;

int TileMap::columns() const { return plan->columns; }
int TileMap::rows() const { return plan->rows; }
Size TileMap::tileSize() const { return plan->tile; }

Tile TileMap::tileAt(Vec2 point) const {
    Vec2 top = plan->corner(0, 0);
    float across = (point.x - top.x) / plan->tile.w, down = (top.y - point.y) / plan->tile.h;
    return {int(std::floor(down + across)), int(std::floor(down - across))};
}

Vec2 TileMap::middleOf(Tile tile) const { return plan->corner(float(tile.x) + .5f, float(tile.y) + .5f); }

int TileMap::terrain(Tile tile, std::string_view layer) const {
    if (!contains(tile)) return 0;
    for (auto& ground : plan->grounds)
        if (layer.empty() || ground.name == layer) return int(ground.tiles[size_t(tile.y) * plan->columns + tile.x] & numberBits);
    return 0;
}

namespace {
std::string value(const std::map<std::string, std::string, std::less<>>& properties, std::string_view name) {
    auto found = properties.find(name);
    return found == properties.end() ? "" : found->second;
}
}  // namespace

std::string TileMap::property(std::string_view name) const { return value(plan->properties, name); }
std::string TileMap::property(int terrain, std::string_view name) const {
    return terrain > 0 && size_t(terrain) < plan->kinds.size() ? value(plan->kinds[terrain].properties, name) : "";
}

TileLayer* TileMap::addLayer(int z) { return add(engine::make<TileLayer>(*this), z); }

void TileMap::touchEnded(const Touch& touch) {
    if (auto listener = tapped; listener && !touch.dragged) listener(tileAt(toLocal(touch.at)));
}

std::vector<Tile> TileMap::seenIn(Rect view, float tallest) const {
    Size tile = plan->tile;
    Vec2 top = plan->corner(0, 0);
    Rect seen = view.cut({0, 0, size().w, size().h + tallest});
    std::vector<Tile> tiles;
    if (seen.w <= 0 || seen.h <= 0) return tiles;
    int first = int((top.y - seen.y - seen.h) / tile.h * 2) - 1, last = int((top.y - seen.y + tallest) / tile.h * 2) + 1;
    int left = int(std::floor((seen.x - top.x) / tile.w * 2)) - 1,
        right = int(std::ceil((seen.x + seen.w - top.x) / tile.w * 2)) + 1;
    for (int line = std::max(0, first); line <= std::min(last, plan->columns + plan->rows - 2); ++line)
        for (int across = left + ((left + line) & 1); across <= right; across += 2)
            if (Tile at{(line + across) / 2, (line - across) / 2}; line + across >= 0 && line - across >= 0 && contains(at))
                tiles.push_back(at);
    return tiles;
}

void TileMap::draw(Canvas& canvas) {
    std::vector<Tile> tiles = seenIn(canvas.seen(), plan->tallest);
    const Texture* texture = nullptr;
    for (auto& ground : plan->grounds)
        for (Tile at : tiles) {
            uint32_t id = ground.tiles[size_t(at.y) * plan->columns + at.x];
            const Picture& picture = plan->kinds[id & numberBits].picture;
            if (!picture.texture) continue;
            Size size = picture.size();
            Vec2 corner{plan->corner(float(at.x), float(at.y) + 1).x, plan->corner(float(at.x) + 1, float(at.y) + 1).y};
            Rect to{corner.x, corner.y, size.w, size.h};
            if (id & mirrored) to = {to.x + to.w, to.y, -to.w, to.h};
            if (id & upsideDown) to = {to.x, to.y + to.h, to.w, -to.h};
            if (picture.texture.get() != texture && !canvas.pieces(*(texture = picture.texture.get()), bounds())) return;
            canvas.piece(picture.source, to, {}, {});
        }
}

void TileMap::teach() {
    Layout::teach("tilemap", [](const Layout::Attributes& a) { return engine::make<TileMap>(a.string("map")); });
}

// --- what stands on the tiles

TileLayer::TileLayer(const TileMap& map) : map(map) {
    setAnchor({0, 0});
    setSize(map.size());
}

void TileLayer::place(Ref<Node> node, Tile tile, int tag) {
    node->setTag(tag);
    node->setPosition(map.middleOf(tile));
    auto& here = standing[key(tile)];
    std::erase_if(here, [](auto& one) { return !one; });
    here.emplace_back(node.get());
    add(node, tag * (map.columns() + map.rows()) + tile.x + tile.y);
}

Node* TileLayer::at(Tile tile, int tag) const {
    auto found = standing.find(key(tile));
    if (found == standing.end()) return nullptr;
    for (auto& node : found->second)
        if (node && node->parent() == this && node->tag() == tag) return node.get();
    return nullptr;
}

template <class Which>
void TileLayer::removeIf(Tile tile, const Which& which) {
    auto found = standing.find(key(tile));
    if (found == standing.end()) return;
    auto here = std::move(found->second);
    standing.erase(found);
    for (auto& node : here)
        if (node && node->parent() == this) {
            if (which(*node.get())) node->remove();
            else standing[key(tile)].push_back(node);
        }
}

void TileLayer::removeAt(Tile tile, int tag) {
    removeIf(tile, [tag](const Node& node) { return node.tag() == tag; });
}

void TileLayer::clearAt(Tile tile, int exceptTag) {
    removeIf(tile, [exceptTag](const Node& node) { return node.tag() != exceptTag; });
}

void TileLayer::drawInside(Canvas& canvas) {
    Rect seen = canvas.seen();
    seen = {seen.x - reach, seen.y - reach, seen.w + 2 * reach, seen.h + 2 * reach};
    for (auto& child : children())
        if (seen.contains(child->position())) child->drawTree(canvas);
}

}  // namespace engine

#include <algorithm>
#include <filesystem>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/Files.h"
#include "engine/Stage.h"
#include "engine/Texture.h"
#include "engine/Unpacker.h"

namespace engine {

namespace {

struct Sheet {
    std::string name;
    int width = 1, height = 1;
    Ref<Texture> texture;
    Weak<Texture> last;             // the texture before `drop`; used again if something still shows it
    std::set<size_t> unpacked;      // pictures in the texture, by their place in the file
    std::vector<Picture*> holding;  // entries of `Store::pictures` that refer to the texture; copies in nodes are not listed
    std::shared_ptr<const Unpacker::Source> file;
    uint64_t lastUse = 0;  // value of `Store::uses` when a picture was last requested

    bool isUnused() const { return texture && texture->refCount() == int(holding.size()) + 1; }
};

struct Entry {
    Sheet* sheet;
    Picture picture;      // has no texture until it is used, and after `drop`
    SDL_Rect room;        // area in the sheet, with a margin, because scaling blends in neighbouring pixels
    size_t place, bytes;  // place and size of its packed pixels in the file
};

struct Store {
    std::map<std::string, Entry, std::less<>> pictures;
    std::map<std::string, Sheet, std::less<>> sheets;
    // Number of pictures requested until now, and until the last `keepWithin`. Sheets used since then may be about to be shown,
    // and stay.
    uint64_t uses = 0, usesBefore = 0;
    size_t most = SIZE_MAX;  // limit for all textures, in bytes

    Store() {
        // Reads only the descriptions. Pictures are unpacked on their first use.
        for (const std::filesystem::path file : Files::list("sheets"))
            if (file.extension() == ".json") describe(file);
        if (sheets.empty()) complain("sheets: no sprite sheets; build the target `sheets`");
    }

    // Runs `read`. If it throws, reports the error together with `place`.
    template <class F>
    static void reading(const std::string& place, const F& read) {
        try {
            read();
        } catch (const std::exception& error) {
            complain(place + ": " + error.what());
        }
    }

    void describe(const std::filesystem::path& path) {
        reading(path.string(), [&] {
            auto json = nlohmann::json::parse(Files::readPath(path.string()).value_or(""));
            Sheet& sheet = sheets[path.stem()];
            sheet.name = path.stem();
            sheet.width = json.at("width");
            sheet.height = json.at("height");
            const float scale = json.at("scale");
            const int margin = json.at("margin");
            for (auto& [name, f] : json.at("frames").items())
                reading(path.string() + ": " + name, [&, &name = name, &f = f] {
                    int x = f.at("x"), y = f.at("y"), w = f.at("w"), h = f.at("h");
                    SDL_Rect room{x - margin, y - margin, w + 2 * margin, h + 2 * margin};
                    if (room.x < 0 || room.y < 0 || room.x + room.w > sheet.width || room.y + room.h > sheet.height)
                        throw std::runtime_error("is outside of its sheet");
                    size_t place = f.at("place"), bytes = f.at("bytes");
                    auto inset = f.value("inset", std::vector<float>{0, 0, 0, 0});
                    Insets insets{inset.at(0), inset.at(1), inset.at(2), inset.at(3)};
                    Picture picture{nullptr, {float(x), float(y), float(w), float(h)}, scale, insets};
                    // Some pictures are in two sheets: the first one counts.
                    pictures.emplace(name, Entry{&sheet, picture, room, place, bytes});
                });
        });
    }

    void show(Entry& entry) {
        Sheet& sheet = *entry.sheet;
        if (!Stage::get().renderer()) return;
        if (!sheet.texture) open(sheet);
        if (sheet.unpacked.insert(entry.place).second) unpack(entry);
        entry.picture.texture = sheet.texture;
        sheet.holding.push_back(&entry.picture);
    }

    static std::string fileOf(const Sheet& sheet) { return "sheets/" + sheet.name + ".zst"; }

    void open(Sheet& sheet) {
        sheet.file = std::make_shared<Unpacker::Source>(Files::find(fileOf(sheet)));
        sheet.texture = Ref<Texture>(sheet.last.get());
        if (sheet.texture) return;
        makeRoom(size_t(4) * sheet.width * sheet.height);
        sheet.texture = make<Texture>(sheet.width, sheet.height);
        sheet.unpacked.clear();
    }

    static void unpack(const Entry& entry) {
        Sheet& sheet = *entry.sheet;
        auto fill = [texture = sheet.texture, room = entry.room, file = fileOf(sheet)](Unpacker::Pixels* pixels) {
            if (pixels) return texture->fill(room, pixels->rgba.get(), 4 * room.w, std::move(pixels->hitMask));
            complain(file + ": a picture is damaged or missing");
            texture->markMissing(room);
        };
        Unpacker::unpack({sheet.file, entry.place, entry.bytes}, entry.room, fill);
    }

    void makeRoom(size_t bytes) {
        while (Texture::memory() + bytes > most) {
            Sheet* oldest = nullptr;
            for (auto& [name, sheet] : sheets)
                if (sheet.isUnused() && sheet.lastUse <= usesBefore && (!oldest || sheet.lastUse < oldest->lastUse))
                    oldest = &sheet;
            if (!oldest) return;
            drop(*oldest);
        }
    }

    static void drop(Sheet& sheet) {
        sheet.last = Weak<Texture>(sheet.texture.get());
        sheet.texture = nullptr;
        sheet.file = nullptr;
        for (Picture* picture : std::exchange(sheet.holding, {})) picture->texture = nullptr;
    }
};

Store& store() {
    static Store it;
    return it;
}

}  // namespace

const Picture& Sheets::placeholder() {
    static Picture sign{nullptr, {0, 0, 48, 48}, 1, {}};
    if (!sign.texture && Stage::get().renderer()) {
        sign.texture = make<Texture>(48, 48);
        sign.texture->markMissing({0, 0, 48, 48});
    }
    return sign;
}

bool Sheets::has(std::string_view name) { return store().pictures.contains(name); }

const Picture& Sheets::picture(std::string_view name) {
    auto found = store().pictures.find(name);
    if (found == store().pictures.end()) {
        complain("no sheet has a picture named " + std::string(name));
        return placeholder();
    }
    Entry& entry = found->second;
    if (!entry.picture.texture) store().show(entry);
    entry.sheet->lastUse = ++store().uses;
    return entry.picture;
}

void Sheets::clearCache() { store() = Store(); }

void Sheets::drop(const std::string& name) {
    // A large sheet continues in NAME-2 and so on.
    for (auto& [each, sheet] : store().sheets)
        if (sheet.texture && (each == name || each.starts_with(name + "-"))) store().drop(sheet);
}

void Sheets::keepWithin(size_t bytes) {
    store().most = bytes;
    store().usesBefore = store().uses;
    store().makeRoom(0);
}

}  // namespace engine

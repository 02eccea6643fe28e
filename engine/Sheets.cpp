#include <SDL_image.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "engine/Stage.h"
#include "engine/Texture.h"

namespace engine {

namespace {

struct Sheet {
    int width = 1, height = 1;       // what its pictures take up
    std::vector<Picture*> pictures;  // without a texture while the sheet is not loaded
    Ref<Texture> texture;
    Weak<Texture> last;  // a dropped texture that something still shows
    uint64_t asked = 0;  // when, counted in pictures

    bool isUnused() const { return texture && texture->holders() == int(pictures.size()) + 1; }
};

struct Entry {
    std::string sheet;
    Sheet* home;
    Picture picture;
};

struct Store {
    std::map<std::string, Entry, std::less<>> pictures;
    std::map<std::string, Sheet, std::less<>> sheets;
    uint64_t asked = 0;

    Store() {
        // Only the short descriptions are read now; a texture comes with the first picture that is shown.
        for (const std::filesystem::path file : Files::list("sheets"))
            if (file.extension() == ".json") describe(file);
        if (sheets.empty()) complain("sheets: no sprite sheets; build the target `sheets`");
    }

    // Runs `read` and names the place of what it cannot read.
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
            float scale = json.value("scale", 1.f);
            for (auto& [name, f] : json.at("frames").items())
                reading(path.string() + ": " + name, [&, &name = name, &f = f] {
                    Entry entry{
                        path.stem().string(), nullptr, {nullptr, {f.at("x"), f.at("y"), f.at("w"), f.at("h")}, scale, {}}};
                    auto inset = f.value("inset", std::vector<float>{0, 0, 0, 0});
                    entry.picture.insets = {inset.at(0), inset.at(1), inset.at(2), inset.at(3)};
                    add(name, std::move(entry));
                });
        });
    }

    void add(const std::string& name, Entry entry) {
        if (pictures.contains(name)) return;  // some pictures are in two sheets
        Sheet& sheet = sheets[entry.sheet];
        entry.home = &sheet;
        const Rect& source = entry.picture.source;
        sheet.width = std::max(sheet.width, int(source.x + source.w) + 1);
        sheet.height = std::max(sheet.height, int(source.y + source.h) + 1);
        sheet.pictures.push_back(&pictures.emplace(name, std::move(entry)).first->second.picture);
    }

    void load(const std::string& name) {
        auto found = sheets.find(name);
        if (found == sheets.end()) return complain("no sheet named " + name);
        Sheet& sheet = found->second;
        if (sheet.texture || !Stage::get().renderer()) return;
        std::string file = "sheets/" + name + ".png";
        sheet.texture = Ref<Texture>(sheet.last.get());
        if (!sheet.texture) sheet.texture = Texture::fromFile(Files::find(file));
        if (!sheet.texture) {
            complain(file + ": " + IMG_GetError());
            sheet.texture = make<Texture>(sheet.width, sheet.height);
            sheet.texture->markMissing();
        }
        for (Picture* picture : sheet.pictures) picture->texture = sheet.texture;
    }

    void drop(Sheet& sheet) {
        sheet.last = Weak<Texture>(sheet.texture.get());
        sheet.texture = nullptr;
        for (Picture* picture : sheet.pictures) picture->texture = nullptr;
    }
};

Store& store() {
    static Store it;
    return it;
}

}  // namespace

const Picture& Sheets::standIn() {
    static Picture sign{nullptr, {0, 0, 48, 48}, 1, {}};
    if (!sign.texture && Stage::get().renderer()) {
        sign.texture = make<Texture>(48, 48);
        sign.texture->markMissing();
    }
    return sign;
}

bool Sheets::has(std::string_view name) { return store().pictures.contains(name); }

const Picture& Sheets::picture(std::string_view name) {
    auto found = store().pictures.find(name);
    if (found == store().pictures.end()) {
        complain("no sheet has a picture named " + std::string(name));
        return standIn();
    }
    if (!found->second.picture.texture) store().load(found->second.sheet);
    found->second.home->asked = ++store().asked;
    return found->second.picture;
}

void Sheets::forget() { store() = Store(); }

void Sheets::load(const std::string& sheet) { store().load(sheet); }

void Sheets::drop(const std::string& name) {
    // A large sheet goes on in NAME-2 and so on.
    for (auto& [each, sheet] : store().sheets)
        if (sheet.texture && (each == name || each.starts_with(name + "-"))) store().drop(sheet);
}

void Sheets::dropUnused() {
    for (auto& [name, sheet] : store().sheets)
        if (sheet.isUnused()) store().drop(sheet);
}

void Sheets::keepWithin(size_t bytes) {
    while (Texture::memory() > bytes) {
        Sheet* oldest = nullptr;
        for (auto& [name, sheet] : store().sheets)
            if (sheet.isUnused() && (!oldest || sheet.asked < oldest->asked)) oldest = &sheet;
        if (!oldest) return;
        store().drop(*oldest);
    }
}

bool Sheets::loaded(const std::string& name) {
    auto found = store().sheets.find(name);
    return found != store().sheets.end() && found->second.texture;
}

}  // namespace engine

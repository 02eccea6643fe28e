#include <SDL_image.h>

#include <algorithm>
#include <filesystem>
#include <limits>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/Files.h"
#include "engine/Stage.h"
#include "engine/Texture.h"

namespace engine {

namespace {

// A sheet's place in its texture.
struct Part {
    std::string sheet;
    int x = 0, y = 0, w = 1, h = 1;
};

// A texture with one sheet or several that are shown among one another.
struct Page {
    int width = 1, height = 1;
    std::vector<Part> parts;
    std::vector<Picture*> pictures;  // without a texture while the page is not loaded
    Ref<Texture> texture;
    Weak<Texture> last;  // a dropped texture that something still shows
};

struct Entry {
    std::string sheet;
    Picture picture;
};

struct Store {
    std::map<std::string, Entry, std::less<>> pictures;
    std::map<std::string, std::shared_ptr<Page>, std::less<>> pages;  // by the names of their sheets

    Store() {
        // Only the short descriptions are read now; a texture comes with the first picture that is shown.
        std::string any = Files::find("sheets/common.json");
        if (any.empty()) {
            complain("sheets/common.json: no sprite sheets; build the target `sheets`");
            return;
        }
        std::set<std::filesystem::path> files;
        for (auto& file : std::filesystem::directory_iterator(std::filesystem::path(any).parent_path()))
            if (file.path().extension() == ".json") files.insert(file.path());
        for (auto& file : files) describe(file);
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
                    Entry entry{path.stem().string(), {nullptr, {f.at("x"), f.at("y"), f.at("w"), f.at("h")}, scale, {}}};
                    auto inset = f.value("inset", std::vector<float>{0, 0, 0, 0});
                    entry.picture.insets = {inset.at(0), inset.at(1), inset.at(2), inset.at(3)};
                    add(name, std::move(entry));
                });
        });
    }

    void add(const std::string& name, Entry entry) {
        if (pictures.contains(name)) return;  // some pictures are in two sheets
        std::shared_ptr<Page>& page = pages[entry.sheet];
        if (!page) {
            page = std::make_shared<Page>();
            page->parts.push_back({entry.sheet});
        }
        const Rect& source = entry.picture.source;
        Part& part = page->parts[0];
        page->width = part.w = std::max(part.w, int(source.x + source.w) + 1);
        page->height = part.h = std::max(part.h, int(source.y + source.h) + 1);
        page->pictures.push_back(&pictures.emplace(name, std::move(entry)).first->second.picture);
    }

    // Puts the sheets of several pages onto a new one, each where it makes that least larger.
    void join(const std::vector<std::string>& names) {
        constexpr int widest = 4096;
        auto joined = std::make_shared<Page>();
        for (const std::string& name : names)
            for (auto& [sheet, page] : pages)
                if (belongs(sheet, name) && page->parts.size() == 1 && !page->texture) joined->parts.push_back(page->parts[0]);
        std::sort(joined->parts.begin(), joined->parts.end(), [](const Part& a, const Part& b) { return a.h > b.h; });
        std::vector<Part> placed;
        for (Part part : joined->parts) {
            Part best;
            int least = std::numeric_limits<int>::max();
            auto consider = [&](int x, int y) {
                part.x = x, part.y = y;
                int height = std::max(joined->height, y + part.h);
                auto meets = [&](const Part& other) {
                    return x < other.x + other.w && other.x < x + part.w && y < other.y + other.h && other.y < y + part.h;
                };
                if (x + part.w > widest || height >= least || std::any_of(placed.begin(), placed.end(), meets)) return;
                best = part;
                least = height;
            };
            consider(0, 0);
            // Sheets begin at even pixels, as their masks do.
            for (const Part& across : placed)
                for (const Part& down : placed)
                    for (int x : {0, (across.x + across.w + 1) & ~1})
                        for (int y : {0, (down.y + down.h + 1) & ~1}) consider(x, y);
            placed.push_back(best);
            joined->width = std::max(joined->width, best.x + best.w);
            joined->height = least;
            for (Picture* picture : pages[best.sheet]->pictures) {
                picture->source.x += float(best.x);
                picture->source.y += float(best.y);
                joined->pictures.push_back(picture);
            }
            pages[best.sheet] = joined;
        }
        joined->parts = std::move(placed);
    }

    // A large sheet goes on in NAME-2 and so on.
    static bool belongs(const std::string& sheet, const std::string& name) {
        return sheet == name || sheet.starts_with(name + "-");
    }

    void load(const std::string& name) {
        auto found = pages.find(name);
        if (found == pages.end()) return complain("no sheet named " + name);
        Page& page = *found->second;
        if (page.texture || !Stage::get().renderer()) return;
        page.texture = Ref<Texture>(page.last.get());
        if (!page.texture) {
            page.texture = make<Texture>(page.width, page.height);
            for (const Part& part : page.parts) {
                std::string file = "sheets/" + part.sheet + ".png";
                if (page.texture->paste(Files::find(file), part.x, part.y)) continue;
                complain(file + ": " + IMG_GetError());
                page.texture->markMissing({part.x, part.y, part.w, part.h});
            }
        }
        for (Picture* picture : page.pictures) picture->texture = page.texture;
    }

    void drop(Page& page) {
        page.last = Weak<Texture>(page.texture.get());
        page.texture = nullptr;
        for (Picture* picture : page.pictures) picture->texture = nullptr;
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
        sign.texture->markMissing({0, 0, 48, 48});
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
    return found->second.picture;
}

void Sheets::join(const std::vector<std::string>& sheets) { store().join(sheets); }

void Sheets::forget() { store() = Store(); }

void Sheets::load(const std::string& sheet) { store().load(sheet); }

void Sheets::drop(const std::string& name) {
    for (auto& [sheet, page] : store().pages)
        if (page->texture && store().belongs(sheet, name)) store().drop(*page);
}

void Sheets::dropUnused() {
    for (auto& [name, page] : store().pages)
        if (page->texture && page->texture->holders() == int(page->pictures.size()) + 1) store().drop(*page);
}

bool Sheets::loaded(const std::string& name) {
    auto found = store().pages.find(name);
    return found != store().pages.end() && found->second->texture;
}

Picture Sheets::fromFile(const std::string& path) {
    Ref<Texture> texture = Texture::fromFile(path);
    if (!texture) {
        complain(path + ": " + IMG_GetError());
        return standIn();
    }
    return {texture, {0, 0, float(texture->width()), float(texture->height())}, 1, {}};
}

}  // namespace engine

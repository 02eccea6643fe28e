#include "engine/Texture.h"

#include <SDL_image.h>

#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "engine/Stage.h"

namespace engine {

namespace {
size_t bytes = 0;
}

Texture::Texture(SDL_Texture* texture, int width, int height) : texture(texture), w(width), h(height) { bytes += size_t(4) * w * h; }

Texture::~Texture() {
    bytes -= size_t(4) * w * h;
    if (texture && Stage::get().renderer()) SDL_DestroyTexture(texture);
}

size_t Texture::memory() { return bytes; }

Ref<Texture> Texture::fromSurface(SDL_Surface* surface) {
    if (!surface) return nullptr;
    SDL_Texture* texture = SDL_CreateTextureFromSurface(Stage::get().renderer(), surface);
    Ref<Texture> made(new Texture(texture, surface->w, surface->h));
    SDL_FreeSurface(surface);
    return made;
}

Ref<Texture> Texture::fromFile(const std::string& path) { return fromSurface(IMG_Load(path.c_str())); }

Ref<Texture> Texture::empty(int width, int height) {
    return fromSurface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
}

void Texture::update(const SDL_Rect& where, const void* rgba, int pitch) { SDL_UpdateTexture(texture, &where, rgba, pitch); }

const Texture* whiteTexture() {
    static Ref<Texture> white;
    if (!white && Stage::get().renderer()) {
        SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 3, 3, 32, SDL_PIXELFORMAT_RGBA32);
        SDL_FillRect(surface, nullptr, 0xffffffff);
        white = Texture::fromSurface(surface);
    }
    return white.get();
}

namespace {

struct Entry {
    std::string sheet;
    Picture picture;       // without a texture while the sheet is not loaded
};

struct Store {
    std::map<std::string, Entry, std::less<>> pictures;
    std::map<std::string, Ref<Texture>> textures;

    Store() {
        // Only the short descriptions are read now; a texture comes with the first picture that is shown.
        std::string any = Files::find("sheets/common.json");
        if (any.empty()) {
            complain("sheets/common.json: no sprite sheets; build the target `sheets`");
            return;
        }
        for (auto& file : std::filesystem::directory_iterator(std::filesystem::path(any).parent_path()))
            if (file.path().extension() == ".json") describe(file.path());
    }

    void describe(const std::filesystem::path& path) {
        auto text = Files::readPath(path.string());
        auto json = nlohmann::json::parse(text.value_or(""), nullptr, false);
        if (json.is_discarded() || !json.contains("frames")) return complain(path.string() + ": not a sprite sheet");
        float scale = json.value("scale", 1.f);
        for (auto& [name, f] : json["frames"].items()) {
            Entry entry{path.stem().string(), {nullptr, {f["x"], f["y"], f["w"], f["h"]}, scale, {}}};
            if (f.contains("inset")) entry.picture.insets = {f["inset"][0], f["inset"][1], f["inset"][2], f["inset"][3]};
            pictures.emplace(name, std::move(entry));
        }
    }

    void load(const std::string& sheet) {
        Ref<Texture>& texture = textures[sheet];
        if (texture || !Stage::get().renderer()) return;
        texture = Texture::fromFile(Files::find("sheets/" + sheet + ".png"));
        if (!texture) complain("sheets/" + sheet + ".png: " + IMG_GetError());
        for (auto& [name, entry] : pictures)
            if (entry.sheet == sheet) entry.picture.texture = texture;
    }
};

Store& store() {
    static Store it;
    return it;
}

const Picture& standIn() {
    static Picture sign;
    if (!sign.texture && Stage::get().renderer()) {
        SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 48, 48, 32, SDL_PIXELFORMAT_RGBA32);
        for (int y = 0; y < 4; ++y)
            for (int x = 0; x < 4; ++x) {
                SDL_Rect field{x * 12, y * 12, 12, 12};
                SDL_FillRect(surface, &field, (x + y) % 2 ? 0xffff00ff : 0xff400040);
            }
        sign = {Texture::fromSurface(surface), {0, 0, 48, 48}, 1, {}};
    } else if (!sign.texture) {
        sign.source = {0, 0, 48, 48};
    }
    return sign;
}

}  // namespace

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

void Sheets::load(const std::string& sheet) { store().load(sheet); }

void Sheets::drop(const std::string& sheet) {
    store().textures.erase(sheet);
    for (auto& [name, entry] : store().pictures)
        if (entry.sheet == sheet) entry.picture.texture = nullptr;
}

void Sheets::dropUnused() {
    std::map<const Texture*, int> held;
    for (auto& [name, entry] : store().pictures)
        if (entry.picture.texture) ++held[entry.picture.texture.get()];
    std::vector<std::string> unused;
    for (auto& [sheet, texture] : store().textures)
        if (texture && texture->holders() == held[texture.get()] + 1) unused.push_back(sheet);
    for (auto& sheet : unused) drop(sheet);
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

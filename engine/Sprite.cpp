#include "engine/Sprite.h"

#include "engine/Action.h"
#include "engine/Canvas.h"

namespace engine {

void Sprite::setPicture(std::string_view name, bool keepSize) { setPicture(Sheets::picture(name), keepSize); }

void Sprite::setPicture(Picture picture, bool keepSize) {
    image = std::move(picture);
    redraw();
    if (keepSize) return;
    Size size = image.size();
    float k = room > 0 ? room / std::max({size.w, size.h, 1.f}) : 1;
    setSize({size.w * k, size.h * k});
}

bool Sprite::opaqueAt(Vec2 p) const {
    if (!bounds().contains(p) || !image.source.w) return false;
    if (!image.texture) return true;
    float x = p.x / size().w, y = 1 - p.y / size().h;
    const Rect& source = image.source;
    return image.texture->opaqueAt({source.x + (mirrored ? 1 - x : x) * source.w, source.y + y * source.h});
}

void Sprite::draw(Canvas& canvas) {
    Rect target = bounds();
    if (mirrored) target = {target.w, 0, -target.w, target.h};
    canvas.picture(image, target);
}

void NineSlice::draw(Canvas& canvas) { canvas.nineSlice(image, bounds(), {}, !hollow); }

void Fill::draw(Canvas& canvas) { canvas.fill(bounds(), paint); }

void Progress::animateTo(float value, float seconds, std::function<void(float)> onStep) {
    float from = share;
    run(during(seconds, [this, from, value, onStep](Node&, float t) {
        setValue(from + (value - from) * t);
        if (onStep) onStep(share);
    }));
}

void Progress::draw(Canvas& canvas) {
    if (share <= 0) return;
    Rect box = bounds();
    float ends = (image.insets.left + image.insets.right) / image.scale;
    box.w = std::max(std::min(ends, box.w), box.w * share);
    canvas.nineSlice(image, box);
}

}  // namespace engine

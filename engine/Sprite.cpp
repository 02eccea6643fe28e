/*
 * Sizes, hit-tests and draws nodes that show a picture or colour. Setting a picture normally
 * resizes the node, and drawing stretches the picture over the node's bounds. A progress bar draws
 * from one share, which is set directly or moved by a tagged action; both ways first stop a
 * movement under way, so that two never compete.
 */
#include "engine/Sprite.h"

#include "engine/Action.h"
#include "engine/Canvas.h"

namespace engine {

namespace {
constexpr int filling = 1;  // tag of the action that moves the bar
}

void Sprite::setPicture(std::string_view name, bool keepSize) { setPicture(Sheets::picture(name), keepSize); }

void Sprite::setPicture(Picture picture, bool keepSize) {
    if (picture != image) redraw();
    image = std::move(picture);
    if (keepSize) return;
    Size size = image.size();
    // With a square of 50, 200 x 100 becomes 50 x 25. The 1 prevents division by zero for an empty
    // picture.
    float k = square > 0 ? square / std::max({size.w, size.h, 1.f}) : 1;
    setSize({size.w * k, size.h * k});
}

bool Sprite::opaqueAt(Vec2 p) const {
    if (!bounds().contains(p) || !image.source.w) return false;
    if (!image.texture) return true;
    // Local y runs upwards, but rows of the texture run downwards.
    float x = p.x / size().w, y = 1 - p.y / size().h;
    const Rect& source = image.source;
    return image.texture->opaqueAt({source.x + (mirrored ? 1 - x : x) * source.w, source.y + y * source.h});
}

void Sprite::draw(Canvas& canvas) {
    Rect target = bounds();
    if (mirrored) target = {target.w, 0, -target.w, target.h};
    canvas.picture(image, target);
}

void NineSlice::draw(Canvas& canvas) { canvas.nineSlice(image, bounds()); }

void ColorBox::draw(Canvas& canvas) { canvas.fill(bounds(), paint); }

void ProgressBar::setValue(float value) {
    stop(filling);
    value = std::clamp(value, 0.f, 1.f);
    if (std::exchange(share, value) != value) redraw();
}

void ProgressBar::animateTo(float value, float seconds, std::function<void(float)> onStep) {
    stop(filling);
    auto way = tween(seconds, [this, from = share, to = std::clamp(value, 0.f, 1.f), onStep](Node&, float t) {
        share = from + (to - from) * t;
        redraw();
        if (onStep) onStep(share);
    });
    way->tag = filling;
    run(way);
}

void ProgressBar::draw(Canvas& canvas) {
    if (share <= 0) return;
    Rect box = bounds();
    float ends = (image.insets.left + image.insets.right) / image.scale;
    // With ends of 20 in a box of 200, a share of .05 gives 20, not 10.
    box.w = std::max(std::min(ends, box.w), box.w * share);
    canvas.nineSlice(image, box);
}

}  // namespace engine

/*
 * Draws a building's own picture and the parts added to it as one sprite, and answers hit tests
 * from those same pictures, so that transparent corners of a part do not catch taps.
 */
#include "game/MainScene/BuildingSprite.h"

#include <algorithm>

#include "engine/Canvas.h"

void BuildingSprite::addPart(std::string_view name, engine::Vec2 middle) {
    const engine::Picture& picture = engine::Sheets::picture(name);
    engine::Size s = picture.size();
    engine::Rect place{middle.x - s.w / 2, middle.y - s.h / 2, s.w, s.h};
    // The first part sets `reach` outright, as there is no earlier area to unite it with.
    reach = parts.empty() ? place : reach.united(place);
    parts.push_back({picture, place});
    redraw();
    visualBoundsChanged();
}

bool BuildingSprite::Part::opaqueAt(engine::Vec2 p) const {
    if (!place.contains(p)) return false;
    const engine::Rect& s = picture.source;
    float k = picture.scale;
    // Local y grows upwards but texture rows run downwards: with a scale of 2 and a source 100
    // high, a point 10 above the lower edge reads row s.y + 80. A part without a texture counts as
    // opaque.
    return !picture.texture || picture.texture->opaqueAt({s.x + (p.x - place.x) * k, s.y + s.h - (p.y - place.y) * k});
}

bool BuildingSprite::opaqueAt(engine::Vec2 p) const {
    return Sprite::opaqueAt(p) || std::any_of(parts.begin(), parts.end(), [p](const Part& part) { return part.opaqueAt(p); });
}

void BuildingSprite::draw(engine::Canvas& canvas) {
    Sprite::draw(canvas);
    for (const Part& part : parts) canvas.picture(part.picture, part.place);
}

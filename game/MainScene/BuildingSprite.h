// A building and the decorations that its levels add, drawn as one sprite.
#pragma once

#include <vector>

#include "engine/Sprite.h"

class BuildingSprite : public engine::Sprite {
 public:
    using Sprite::Sprite;
    void addPart(std::string_view picture, engine::Vec2 middle);
    bool opaqueAt(engine::Vec2 local) const override;
    engine::Rect visualBounds() const override { return parts.empty() ? bounds() : reach.united(bounds()); }
    void draw(engine::Canvas& canvas) override;

 private:
    struct Part {
        engine::Picture picture;
        engine::Rect place;
        bool opaqueAt(engine::Vec2 local) const;
    };
    std::vector<Part> parts;
    engine::Rect reach;
};

// Pictures from sheets: as they are, as a nine-slice that fits any size, or as plain colour.
#pragma once

#include <string>

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

class Sprite : public Node {
 public:
    Sprite() = default;
    explicit Sprite(std::string_view picture) { setPicture(picture); }
    void setPicture(std::string_view name, bool keepSize = false);  // takes the picture's size unless told otherwise
    void setPicture(Picture picture, bool keepSize = false);
    const Picture& picture() const { return image; }
    void fitIntoSquare(float side) { square = side; }  // pictures become as large as fits into a square
    void setMirrored(bool yes) {
        if (mirrored != yes) mirrored = yes, redraw();
    }
    virtual bool opaqueAt(Vec2 local) const;         // whether the picture shows something there
    void setHitByPixel(bool yes) { byPixel = yes; }  // takes touches only where it does
    bool hit(Vec2 local) const override { return byPixel ? opaqueAt(local) : Node::hit(local); }
    void draw(Canvas& canvas) override;

 protected:
    Picture image;

 private:
    bool mirrored = false, byPixel = false;
    float square = 0;
};

class NineSlice : public Sprite {
 public:
    using Sprite::Sprite;
    void draw(Canvas& canvas) override;
};

class ColorBox : public Node {
 public:
    explicit ColorBox(Color color = {}) : paint(color) {}
    Color color() const override { return paint; }
    void setColor(Color color) override {  // of the plain colour alone, not of the children
        if (paint != color) paint = color, redraw();
    }
    void draw(Canvas& canvas) override;

 protected:
    Color paint;
};

// A bar that fills from the left; a nine-slice that is never narrower than its two ends.
class ProgressBar : public NineSlice {
 public:
    using NineSlice::NineSlice;
    float value() const { return share; }
    void setValue(float value);
    // Grows to `value` and tells each step on the way; ends when another value is set.
    void animateTo(float value, float seconds, std::function<void(float)> onStep = {});
    void draw(Canvas& canvas) override;

 private:
    float share = 0;
};

}  // namespace engine

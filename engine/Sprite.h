// Nodes that draw a picture, a nine-slice that fits any size, a plain colour, or a progress bar.
#pragma once

#include <string>

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

class Sprite : public Node {
 public:
    Sprite() = default;
    explicit Sprite(std::string_view picture) { setPicture(picture); }
    void setPicture(std::string_view name, bool keepSize = false);  // also takes the picture's size, unless `keepSize` is set
    void setPicture(Picture picture, bool keepSize = false);
    const Picture& picture() const { return image; }
    void fitIntoSquare(float side) { square = side; }  // scales each new picture to fit into a square
    void setMirrored(bool yes) {
        if (mirrored != yes) {
            mirrored = yes;
            redraw();
        }
    }
    virtual bool opaqueAt(Vec2 local) const;
    void setHitByPixel(bool yes) { byPixel = yes; }  // only opaque pixels can be touched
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
    void setColor(Color color) override {  // colours only the box, not its children
        if (paint != color) {
            paint = color;
            redraw();
        }
    }
    void draw(Canvas& canvas) override;

 protected:
    Color paint;
};

// A bar that fills from the left. Any value above 0 shows at least the two ends of its nine-slice.
class ProgressBar : public NineSlice {
 public:
    using NineSlice::NineSlice;
    float value() const { return share; }
    void setValue(float value);
    // Moves the bar to `value`, and calls `onStep` in each frame. `setValue` stops the movement.
    void animateTo(float value, float seconds, std::function<void(float)> onStep = {});
    void draw(Canvas& canvas) override;

 private:
    float share = 0;
};

}  // namespace engine

// A line of repeated pictures that move along it, such as the footprints of an army.
//
// The line may be as long as a map: only the visible part is drawn. It is coloured like any node, and cannot be touched.
#pragma once

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

class PatternLine : public Node {
 public:
    explicit PatternLine(std::string_view picture);  // the picture points to the right

    void setLine(Vec2 from, Vec2 to);  // in the parent's coordinates
    void setSpeed(float pointsPerSecond) { speed = pointsPerSecond; }
    enum class Fade { none, start, end };
    void setFade(Fade towards) { fade = towards; }  // the end at which the line fades out

    bool hit(Vec2) const override { return false; }
    void update(float seconds) override;
    void draw(Canvas& canvas) override;
    static void registerElement();  // the layout element `strip`

 private:
    Picture picture;
    Fade fade = Fade::none;
    float speed = 40, gone = 0;
};

}  // namespace engine

// An animated figure of jointed pictures, such as a truck with turning wheels or a marching soldier.
//
// Skeletons are SVG files (assets/skeletons) with SVG's own animation, so that they can be written by hand or by a script, and
// are documented by the standard. This part of the standard is supported:
//
//     <svg xmlns="http://www.w3.org/2000/svg" viewBox="-60 -80 120 90">        the origin, at the node's position, is its foot
//         <g transform="translate(-30 -12)">                                     a bone; also rotate(degrees) and scale(x y)
//             <animateTransform class="drive" attributeName="transform" type="rotate" additive="sum" values="0; 360" dur="0.8s"
//                               repeatCount="indefinite"/>
//             <image id="wheel" href="truck_wheel.png" x="-14" y="-14"/>          a slot with a picture of a sheet
//
// Bones and slots may have an opacity, and animations: `animateTransform` of the types translate, rotate and scale, `animate` of
// opacity and color, with values, keyTimes and dur. Their `class` is the name of the animation to which they belong; those
// without one always run. All animations change the pose at rest, and repeat forever.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

class Skeleton : public Node {
 public:
    explicit Skeleton(std::string_view name, std::string_view animation = "");  // "truck" is skeletons/truck.svg
    ~Skeleton() override;
    static void load(std::string_view name);  // reads the file before it is needed

    void play(std::string_view animation);  // from its start
    // Advances the animation. Called in each frame, unless `setUpdating(false)` leaves that to the caller.
    void advance(float seconds) {
        time += seconds;
        redraw();
    }
    void setMirrored(bool yes) {
        mirrored = yes;
        redraw();
    }
    void setPicture(std::string_view slot, std::string_view picture);
    // Tints all slots of that name. Alpha is the strength of the tint: 0 restores their own colours.
    void tint(std::string_view slot, Color color);

    bool hit(Vec2 local) const override;  // only its pictures can be touched
    void update(float seconds) override { advance(seconds); }
    void draw(Canvas& canvas) override;
    Rect visualBounds() const override;
    static void registerElement();  // the layout element `skeleton`

    struct Rig;  // shared by all figures of one file

 private:
    struct Pose {
        Affine matrix;
        Color color;
    };
    struct Slot {
        size_t part;
        Picture picture;
        Rect box;
        Color dye;
    };
    void pose() const;
    Affine root() const;

    std::shared_ptr<const Rig> rig;
    std::vector<Slot> slots;
    mutable std::vector<Pose> poses;
    mutable double posed = -1;
    double time = 0;
    int animation = -1;
    bool mirrored = false;
};

}  // namespace engine

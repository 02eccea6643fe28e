// The skeleton animations of the world map, and their offsets in the pictures of cities and rebels.
#pragma once

#include "rules/Table.h"

namespace rules {

struct Bones {
    std::string skeleton_name, animation_name;  // a file in assets/skeletons, and the animation to play
    std::string armature_name;                  // for a march, the picture of its vehicles
    int frames = 0;                             // the number of slots (color_1, color_2, ...) in the alliance's colour
    void read(Row& row) {
        row("skeleton_name", skeleton_name)("animation_name", animation_name)("armature_name", armature_name)("frames", frames);
    }
};
inline const NamedTable<Bones> bonesConfig{"Configure/config_gp/SkeletonConfig", "bonesConfig"};

struct SkeletonOffset {
    int positionX = 0, positionY = 0;
    void read(Row& row) { row("positionX", positionX)("positionY", positionY); }
};
// The first table is keyed by the number of the city's picture, the second by `Rebel::model`.
inline const Table<SkeletonOffset> shieldPositionConfig{"Configure/config_gp/SkeletonConfig", "shieldPositionConfig"};
inline const Table<SkeletonOffset> flagPositionConfig{"Configure/config_gp/SkeletonConfig", "flagPositionConfig"};

}  // namespace rules

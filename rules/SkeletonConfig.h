// The jointed figures of the world map, and where those of cities and rebels stand in their pictures.
#pragma once

#include "rules/Table.h"

namespace rules {

struct Bones {
    std::string skeleton_name, animation_name;  // a file of assets/skeletons, and what it plays
    std::string armature_name;                  // of a march: the picture of its vehicles
    int frames = 0;                             // slots color_1, color_2, ... that take the colour of its alliance
    void read(Row& row) {
        row("skeleton_name", skeleton_name)("animation_name", animation_name)("armature_name", armature_name)("frames", frames);
    }
};
inline const NamedTable<Bones> bonesConfig{"Configure/config_gp/SkeletonConfig", "bonesConfig"};

struct SkeletonOffset {
    int positionX = 0, positionY = 0;
    void read(Row& row) { row("positionX", positionX)("positionY", positionY); }
};
// By the number of the city's picture, and by the rebel's model.
inline const Table<SkeletonOffset> shieldPositionConfig{"Configure/config_gp/SkeletonConfig", "shieldPositionConfig"};
inline const Table<SkeletonOffset> flagPositionConfig{"Configure/config_gp/SkeletonConfig", "flagPositionConfig"};

}  // namespace rules

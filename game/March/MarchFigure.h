// The picture of a march on the world map: vehicles on their route, a camp, the sign of a gatherer, or the fire of a battle. The
// destructor removes it from the map.
#pragma once

#include <memory>

class MarchTroop;

class MarchFigure {
 public:
    // Returns nullptr if the area where the march begins is not in view, or if the map does not draw such a march.
    static std::unique_ptr<MarchFigure> make(const MarchTroop& march);
    virtual ~MarchFigure() = default;

    virtual bool stands() const = 0;  // whether it is on a map; false after that map was removed

    // Marks a march that the player follows: shows a ring under it, and its whole route.
    virtual void setSingleModel(bool /*followed*/) {}
    virtual bool isFollowed() const { return false; }
};

// A march as it stands on the world map: vehicles on their route, a camp, the sign of a gatherer, or the fire of a battle. It
// goes from the map when this object goes, and only shows: whether a march is over is the manager's business.
#pragma once

#include <memory>

class MarchTroop;

class MarchFigure {
 public:
    // nullptr while its area is not in view, and for what is never drawn.
    static std::unique_ptr<MarchFigure> make(const MarchTroop& march);
    virtual ~MarchFigure() = default;

    virtual bool stands() const = 0;  // the map that it was put on is still there

    // While the player follows it, it stands on a ring and its whole route shows.
    virtual void setSingleModel(bool /*followed*/) {}
    virtual bool isFollowed() const { return false; }
};

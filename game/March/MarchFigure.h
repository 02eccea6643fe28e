// A march as it stands on the world map. It goes from the map when this object goes.
#pragma once

#include <memory>

class MarchTroop;

class MarchFigure {
 public:
    static std::unique_ptr<MarchFigure> make(const MarchTroop&) { return nullptr; }  // LATER(marches): on the map's layers
    bool stands() const { return false; }
    bool isFollowed() const { return false; }
    void setSingleModel(bool) {}
};

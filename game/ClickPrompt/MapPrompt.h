// The dialog behind a tap on the map. It is about one place, and each of its buttons closes it before it acts.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTarget.h"

class MapPrompt : public Dialog {
 public:
    static void closeAll();  // what they say may no longer be so

 protected:
    MapPrompt(std::string name, rules::Place place) : Dialog(std::move(name)), place(place), tapped(MarchTarget::at(place)) {}
    void frame() override;
    engine::Button& offer(std::string_view button, std::function<void()> action, bool shown = true);
    void offerBookmark(std::string name);  // and says where the place is: promptPlace.lyt

    const rules::Place place;
    const MarchTarget tapped;  // what stood there
};

// Closes when something else stands there.
class TilePrompt : public MapPrompt {
 protected:
    using MapPrompt::MapPrompt;

 private:
    void refresh() override;
};

// The base of the dialogs about one place on the map. Their buttons close them before they act.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTarget.h"

class MapPrompt : public Dialog {
 public:
    static void closeAll();

 protected:
    MapPrompt(std::string name, rules::Place place) : Dialog(std::move(name)), place(place), tapped(MarchTarget::at(place)) {}
    void frame() override;
    engine::Button& offer(std::string_view button, std::function<void()> action, bool shown = true);
    void offerBookmark(std::string name);  // also shows the coordinates; for layouts with promptPlace.lyt

    const rules::Place place;
    const MarchTarget tapped;  // what was there when the dialog opened
};

// The base of the dialogs that close when there is something else at their place.
class TilePrompt : public MapPrompt {
 protected:
    using MapPrompt::MapPrompt;

 private:
    void refresh() override;
};

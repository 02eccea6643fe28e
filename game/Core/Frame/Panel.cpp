#include "game/Core/Frame/Panel.h"

#include "engine/Action.h"
#include "engine/Box.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Shield.h"

void Panel::frame() {
    engine::Box box;
    box.left = box.right = box.top = 0;
    box.bottom = bottom;
    layer().hold(box);
    Shield* wall = layer().make<Shield>(color);
    box.bottom = 0;
    wall->hold(box);
    if (effects) {
        engine::Vec2 place = layer().position();
        layer().setPosition({place.x, place.y - layer().size().h});
        layer().run(engine::moveTo(.75f, place, engine::ease::expoOut));
    }
}

void Panel::leave() {
    Screen::leave();
    CCPanelManager::changed();
}

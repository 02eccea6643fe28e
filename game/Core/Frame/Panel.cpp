#include "game/Core/Frame/Panel.h"

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "engine/Box.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "rules/Channels.h"

void Panel::frame() {
    engine::Box box;
    box.left = box.right = box.top = 0;
    box.bottom = bottom;
    layer().hold(box);
    layer().make<engine::Blocker>(color);
    if (rules::isOn(&rules::DeveloperConfig::panelEffectEnabled)) {
        engine::Vec2 place = layer().position();
        layer().setPosition({place.x, place.y - layer().size().h});
        layer().run(engine::sequence(engine::moveTo(.75f, place, engine::ease::expoOut), engine::call(CCPanelManager::changed)));
    }
}

void Panel::leave() {
    Screen::leave();
    CCPanelManager::changed();
}

#include "game/Core/Frame/Panel.h"

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "engine/Constraints.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "rules/Channels.h"

void Panel::frame() {
    engine::Constraints constraints;
    constraints.left = constraints.right = constraints.top = 0;
    constraints.bottom = bottom;
    layer().setConstraints(constraints);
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

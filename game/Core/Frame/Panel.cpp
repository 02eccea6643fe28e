#include "game/Core/Frame/Panel.h"

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "engine/Box.h"
#include "engine/Texture.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "rules/Channels.h"

namespace {
constexpr size_t TEXTURE_BUDGET = 96'000'000;

bool slidesIn() {
    const auto& config = rules::vdDevConfig;
    return config.size() && config.begin()->second.panelEffectEnabled == 1;
}
}  // namespace

void Panel::frame() {
    engine::Box box;
    box.left = box.right = box.top = 0;
    box.bottom = bottom;
    layer().hold(box);
    layer().make<engine::Blocker>(color);
    if (slidesIn()) {
        engine::Vec2 place = layer().position();
        layer().setPosition({place.x, place.y - layer().size().h});
        layer().run(engine::sequence(engine::moveTo(.75f, place, engine::ease::expoOut), engine::call(CCPanelManager::changed)));
    }
}

void Panel::leave() {
    Screen::leave();
    // A moment later, when the page's nodes have died and the next page has taken what it shows.
    ScheduleController::schedule(0, .5, 1, [](double, double, int) { engine::Sheets::keepWithin(TEXTURE_BUDGET); });
    CCPanelManager::changed();
}

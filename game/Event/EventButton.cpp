/*
 * Animates the button on which this screen is opened. Icon and label start the same endless fade
 * together, and the icon's fade also moves on to the next kind. A separate timer rewrites the
 * countdown each second for the kind in `shown`.
 */
#include "game/Event/EventButton.h"

#include "engine/Action.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/EventData.h"
#include "game/Event/EventMainPanel.h"
#include "game/Event/EventRows.h"
#include "game/GameLayer/HudEntries.h"

namespace {

constexpr float FADES_IN = 1.5f, STAYS = 6;  // seconds

const HudEntry::Entered entry{{.name = "eventBgSprite",
                               .title = "活动",
                               .open = [] { UIViewLayer::open<EventMainPanel>(); },
                               .level = 5,
                               .log = LogProxy::EVENT,
                               .logged = "event"}};

void blink(engine::Node& node, std::function<void()> unseen) {
    using namespace engine;
    // The callback runs at zero opacity, so the picture changes unseen. One round takes 1.5 + 1.5
    // + 6 = 9 seconds.
    node.run(repeat([unseen] { return sequence(fadeTo(FADES_IN, 0), call(unseen), fadeTo(FADES_IN, 1), wait(STAYS)); }));
}

}  // namespace

void EventButton::setup() {
    auto& icon = button().get<engine::Sprite>("eventIconSprite");
    icon.setPicture(EventHelper::iconOf(shown));
    blink(icon, whileOpen([this] { showNextKind(); }));
    blink(button().get("eventTimeLabel"), [] {});
    timers.every(1, [this] { showTime(); });
    // Fills the label at once, as the timer first fires after a second.
    showTime();
}

void EventButton::showNextKind() {
    // Kinds count from 1, so the remainder wraps around: of four, 3 leads to 4, and 4 to 1.
    shown = EventKind(shown % HELL_EVENT + 1);
    button().get<engine::Sprite>("eventIconSprite").setPicture(EventHelper::iconOf(shown));
    showTime();
}

void EventButton::showTime() {
    auto& label = button().get<engine::Label>("eventTimeLabel");
    if (auto phase = EventHelper::phaseOf(shown)) return EventRows::showPhase(label, *phase);
    // Says that there is no event only if the status does; otherwise a missing phase leaves the
    // label blank.
    label.setText(EventData::get(shown).status == NO_EVENT ? GetLanByKey("当前无活动") : "");
    label.setColor({});
}

// The rows of the event screens.
#pragma once

#include <functional>
#include <span>

#include "engine/Label.h"
#include "game/Event/EventHelper.h"

namespace msg {
class EventMember;
}

namespace EventRows {

using Row = engine::Ref<engine::Node>;

// Green during the preparation, red while the event runs.
engine::Color colorOf(const EventHelper::Phase& phase);
void showPhase(engine::Label& time, const EventHelper::Phase& phase);

Row title(const std::string& text);
Row text(const std::string& text);
Row button(const std::string& name, const std::string& text, std::function<void()> tapped);
Row action(const rules::PointAction& action);
Row member(const msg::EventMember& member);
Row target(rules::EntrantKind entrants, int number, const rules::EventTarget& target, int64_t points);  // number 1 is the lowest
Row prize(rules::EntrantKind entrants, const std::string& caption, const rules::Prize& prize);

// Fills the points bar of eventUnit1.lyt, or hides it if there are not exactly three targets.
void showPointsBar(engine::Node& row, int64_t points, std::span<const rules::EventTarget> targets);

}  // namespace EventRows

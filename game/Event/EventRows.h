// The rows of which the event screens are made. Each is a cell for a list as wide as the stage.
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

// Green while the event is prepared, red while it runs.
engine::Color colorOf(const EventHelper::Phase& phase);
void showPhase(engine::Label& time, const EventHelper::Phase& phase);

Row title(const std::string& text);
Row text(const std::string& text);
Row button(const std::string& name, const std::string& text, std::function<void()> tapped);
Row action(const rules::PointAction& action);
Row member(const msg::EventMember& member);
Row target(rules::EntrantKind entrants, int number, const rules::EventTarget& target, int64_t points);  // the lowest is number 1
Row prize(rules::EntrantKind entrants, const std::string& caption, const rules::Prize& prize);

// In the row eventUnit1; it goes when there are not three targets.
void showPointsBar(engine::Node& row, int64_t points, std::span<const rules::EventTarget> targets);

}  // namespace EventRows

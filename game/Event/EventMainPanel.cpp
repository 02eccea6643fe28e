/*
 * Shows a row for each kind of event with its phase and remaining time, and opens the matching
 * page on a tap. setup() loads the layout and asks for the event list again; refresh() repaints
 * the rows from what EventHelper and EventData hold at that moment. Rows and kinds are linked by
 * index through rules::eventKinds, so the order of cells in the layout must follow that array.
 */
#include "game/Event/EventMainPanel.h"

#include "engine/TableView.h"
#include "game/Alliance/AllianceRecommendedPanel.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/EventData.h"
#include "game/Event/EventDetailsMainPanel.h"
#include "game/Event/EventRows.h"
#include "game/GameLayer/HudEntries.h"

using engine::Label, engine::Node;

namespace {

void openEvent(EventKind kind) {
    // The order matters: a missing event is reported before the alliance is checked, so a player
    // without an alliance is not sent to join one for nothing. A kingdom event skips the status
    // check and opens its page in any case.
    if (kind != KINGDOM_EVENT && EventData::get(kind).status != HAVE_EVENT) EventDetailsMainPanel::tellOfNoEvent();
    else if (kind == ALLIANCE_EVENT && !AllianceDataHelper::haveJoinedAlliance()) UIViewLayer::open<AllianceRecommendedPanel>();
    else UIViewLayer::open<EventDetailsMainPanel>(kind);
}

const HudEntry::Registration button{{.name = "eventBgSprite",
                                     .open = [] { UIViewLayer::open<EventMainPanel>(); },
                                     .level = 5,
                                     .log = LogProxy::EVENT,
                                     .logged = "event"}};

void showEntry(Node& entry, EventKind kind) {
    constexpr engine::Color grey{170, 170, 170};
    auto phase = EventHelper::phaseOf(kind);
    // While no data has arrived the row keeps its present look. Any other status without a phase
    // goes on and says in grey that there is no event.
    if (!phase && EventData::get(kind).status == NO_EVENT_DATA) return;

    engine::Color color = phase ? EventRows::colorOf(*phase) : grey;
    auto& description = entry.get<Label>("eventDescLabel");
    const char* text = "当前无活动";
    if (phase) text = phase->preparing ? "开始剩余时间:" : "结束剩余时间:";
    description.setText(GetLanByKey(text));
    description.setColor(color);
    entry.get("eventLight").setColor(color);
    for (auto name : {"eventLight", "timeLabel"}) entry.get(name).setVisible(phase.has_value());
    if (phase) EventRows::showPhase(entry.get<Label>("timeLabel"), *phase);
}

}  // namespace

EventMainPanel::EventMainPanel() : CommonTopPanel("EventMainPanel", GetLanByKey("活动")) {}

void EventMainPanel::setup() {
    load("eventMainPanel.lyt");
    node<engine::TableView>("eventScrollView").onTap([](int row) { openEvent(rules::eventKinds[row]); });
    EventHelper::syncEventList();  // the request at the beginning of an event may have failed
}

void EventMainPanel::refresh() {
    node<Label>("GMTTimeLabel").setText("GMT: " + CCTimeDate::getEventUTCTime());
    auto& list = node<engine::TableView>("eventScrollView");
    for (int row = 0; row < list.rows(); ++row) showEntry(*list.cell(row), rules::eventKinds[row]);
}

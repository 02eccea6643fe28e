/*
 * Holds the two pages of one kind of event and opens each when it is first needed. follow compares
 * the open page with EventData, at the start and at each tap on the first tab, and tCallBack then
 * stays or leads to the other tab. It must run before a tab is chosen, since `details` decides the
 * choice.
 */
#include "game/Event/EventDetailsMainPanel.h"

#include "engine/Tabs.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/System.h"
#include "game/Data/EventData.h"
#include "game/Event/EventHistoryPanel.h"
#include "game/Event/EventPanel.h"

using engine::Tabs;

EventDetailsMainPanel::EventDetailsMainPanel(EventKind kind)
    : CommonTopPanel("EventDetailsMainPanel", GetLanByKey("活动")), eventKind(kind) {}

void EventDetailsMainPanel::tellOfNoEvent() { commonDialog2(GetLanByKey("提示"), GetLanByKey("当前没有活动,请稍后再来")); }

void EventDetailsMainPanel::setup() {
    load("eventDetailsMainPanel.lyt");
    auto& tabs = node<Tabs>("tabs");
    follow();
    tabs.onSelect([this](int index) { tCallBack(index); });
    tabs.switchToTab(details ? detailsTab : historyTab);
}

// Creates the tab of the current event. If the event has ended or the next one has begun, first closes the outdated tabs.
void EventDetailsMainPanel::follow() {
    const EventData::Info& event = EventData::get(eventKind);
    // The clock is checked too, because the stored status can still say that an event is on after
    // its end.
    bool isOn = event.status == HAVE_EVENT && System::getEpochTime() < double(event.now.endTime);
    // Nothing changes if there is still no event, or if the open page shows the event with the
    // same start.
    if (isOn == bool(details) && (!isOn || begun == event.now.startTime)) return;
    // The history goes as well, since a finished event makes it outdated. Each pointer is cleared
    // before its page closes.
    for (Screen** part : {&details, &history})
        if (Screen* outdated = std::exchange(*part, nullptr)) outdated->close();
    // After a change of events there may be a last event to show, so the history may be asked for
    // again.
    noHistory = false;
    begun = event.now.startTime;
    if (isOn)
        details = Screen::open<EventPanel>(node<Tabs>("tabs").view(detailsTab), 0, eventKind, whileOpen([this] { close(); }));
}

void EventDetailsMainPanel::tCallBack(int index) {
    auto& tabs = node<Tabs>("tabs");
    if (index == detailsTab) {
        follow();
        if (details) return;
        tabs.switchToTab(historyTab);
        tellOfNoEvent();
    } else if (noHistory) {
        leaveHistory();
    } else if (!history) {
        std::function<void()> nothingToShow;
        // Without a current event there is no tab to go back to, so the callback stays empty and
        // the history page remains.
        if (details) nothingToShow = whileOpen([this] { leaveHistory(); });
        history = Screen::open<EventHistoryPanel>(tabs.view(historyTab), 0, eventKind, nothingToShow);
    }
}

void EventDetailsMainPanel::leaveHistory() {
    // Spares another request at the next tap, until follow sees a change.
    noHistory = true;
    node<Tabs>("tabs").switchToTab(detailsTab);
    commonDialog2(GetLanByKey("提示"), GetLanByKey("暂无上次排名"));
}

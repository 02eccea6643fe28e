#include "game/Event/EventDetailsMainPanel.h"

#include "engine/Tabs.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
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
    openDetails();
    tabs.onSelect([this](int index) { tCallBack(index); });
    tabs.switchToTab(running ? detailsTab : historyTab);
}

// The event may begin, or the server tell of it, while he reads about the last one.
void EventDetailsMainPanel::openDetails() {
    if (running || EventData::get(eventKind).status != HAVE_EVENT) return;
    running = true;
    Screen::open<EventPanel>(node<Tabs>("tabs").view(detailsTab), 0, eventKind, whileOpen([this] { close(); }));
}

void EventDetailsMainPanel::tCallBack(int index) {
    auto& tabs = node<Tabs>("tabs");
    if (index == detailsTab) {
        openDetails();
        if (running) return;
        tabs.switchToTab(historyTab);
        tellOfNoEvent();
    } else if (noHistory) {
        leaveHistory();
    } else if (!std::exchange(historyAsked, true)) {
        std::function<void()> nothingToShow;
        if (running) nothingToShow = whileOpen([this] { leaveHistory(); });
        Screen::open<EventHistoryPanel>(tabs.view(historyTab), 0, eventKind, nothingToShow);
    }
}

void EventDetailsMainPanel::leaveHistory() {
    noHistory = true;
    node<Tabs>("tabs").switchToTab(detailsTab);
    commonDialog2(GetLanByKey("提示"), GetLanByKey("暂无上次排名"));
}

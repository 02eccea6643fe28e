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
    running = EventData::get(eventKind).status == HAVE_EVENT;
    if (running) Screen::open<EventPanel>(tabs.view(detailsTab), 0, eventKind, whileOpen([this] { close(); }));
    tabs.onSelect([this](int index) { tCallBack(index); });
    tabs.switchToTab(running ? detailsTab : historyTab);
}

void EventDetailsMainPanel::tCallBack(int index) {
    auto& tabs = node<Tabs>("tabs");
    if (index == detailsTab) {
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

/*
 * Asks the server for the last event of a kind and builds one list from the answer. After a failed
 * request, the placeholder can call ask again. show adds a description, the period and then the
 * ranks that suit the kind; rows appear in the order in which they are added. The answer is first
 * turned into plain pairs of texts, so that addRanks can serve kingdoms, alliances and players
 * alike.
 */
#include "game/Event/EventHistoryPanel.h"

#include "engine/Layout.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Event/EventRows.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Event.h"

using engine::Label;

namespace {

// Applies to alliances and players; kingdoms are listed in full.
constexpr size_t PLACES_SHOWN = 10;
constexpr int MEDALS = 3;

// "ABC" and "Name" give "(ABC) Name"; a player without an alliance has just the name.
std::string tagged(const std::string& abbr, const std::string& name) { return abbr.empty() ? name : "(" + abbr + ") " + name; }
std::string ofKingdom(const std::string& name) { return GetLanByKey("国家:") + name; }

}  // namespace

void EventHistoryPanel::setup() {
    load("eventList.lyt");
    ask();
}

void EventHistoryPanel::ask() {
    msg::GetEventHistoryReq req;
    req.set_event_type(eventKind);
    RequestHelper::sendRequest(msg::REQUEST_EVENT_HISTORY, req,
                               {.onView = whileOpen([this](const auto& resp) { show(resp); }),
                                .onError = ListPlaceholder::orRetry(node("list"), [this] { ask(); })});
}

void EventHistoryPanel::show(const msg::GetEventHistoryResp& history) {
    const auto& window = history.event_info();
    // An event id of 0 means that there was no such event. With a callback, the page leaves before
    // it has added anything; without one it goes on, skips the period and shows the titles for
    // empty ranks.
    if (!window.event_id() && noHistory) return noHistory();

    // These keys of the description table must stand in the order of EventKind.
    constexpr const char* descriptions[] = {"kingdom", "alliance", "solo", "hellsolo"};
    auto& list = node("list").inside();
    list.add(EventRows::text(GetLanByKey(rules::EventHistoryDesc.at(descriptions[eventKind - KINGDOM_EVENT]).value)));
    if (window.event_id()) {
        auto period = engine::Layout::load("eventRewardUnit1.lyt");
        period->get<Label>("eventTimeLabel")
            .setText(CCTimeDate::dateToString(double(window.start_time()), true) + " - " +
                     CCTimeDate::dateToString(double(window.end_time()), true));
        list.add(period);
    }

    std::vector<Ranked> kingdoms, alliances, players;
    // The second text stays empty because the name already is the kingdom; addRanks then hides
    // that label.
    for (const auto& place : history.kingdom_rank()) kingdoms.push_back({ofKingdom(place.kingdom_name()), ""});
    for (const auto& place : history.alliance_rank())
        alliances.push_back({tagged(place.alliance_abbr(), place.alliance_name()), ofKingdom(place.kingdom_name())});
    for (const auto& place : history.user_rank())
        players.push_back({tagged(place.alliance_abbr(), place.user_name()), ofKingdom(place.kingdom_name())});
    // The minimum matters, since resize also lengthens: 3 places would otherwise grow to 10, with
    // 7 blank rows.
    for (auto* places : {&alliances, &players}) places->resize(std::min(places->size(), PLACES_SHOWN));

    // A kingdom event ranks all three groups, an alliance event only alliances, and the two solo
    // kinds only players.
    if (eventKind == KINGDOM_EVENT) addRanks("kingdom", "无国家上榜", kingdoms);
    if (eventKind == KINGDOM_EVENT || eventKind == ALLIANCE_EVENT) addRanks("alliance", "无联盟上榜", alliances);
    if (eventKind != ALLIANCE_EVENT) addRanks("solo", "无玩家上榜", players);
}

void EventHistoryPanel::addRanks(const char* title, const char* nobody, const std::vector<Ranked>& places) {
    auto& list = node("list").inside();
    // With no places, the title itself says so and no rows follow.
    list.add(EventRows::title(places.empty() ? GetLanByKey(nobody) : GetLanByKey(rules::EventHistory.at(title).value)));
    for (int number = 1; const Ranked& place : places) {
        auto row = engine::Layout::load("eventRewardUnit4.lyt");
        // Has to be worked out before number++ below, or third place would lose its medal.
        bool medal = number <= MEDALS;
        std::string digits = std::to_string(number++);
        // Pictures exist by place, such as leaderboardIcon_2.png for the second; from the fourth
        // place on, the number is shown instead.
        if (medal) row->get<engine::Sprite>("playerRankIcon").setPicture(fillText("leaderboardIcon_%d.png", digits));
        row->get("playerRankIcon").setVisible(medal);
        row->get("playerRankLabel").setVisible(!medal);
        row->get<Label>("playerRankLabel").setText(digits);
        row->get<Label>("rankNameLabel").setText(place.name);
        row->get<Label>("rankInforLabel").setText(place.kingdom);
        row->get("rankInforLabel").setVisible(!place.kingdom.empty());
        list.add(row);
    }
}

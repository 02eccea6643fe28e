/*
 * Builds one scrolling list that explains the current event of a kind and shows how the player and
 * the alliance stand in it. setup() sends a request through ask(), and show() turns the answer
 * into sections in a fixed order: kingdoms, player, alliance, members. The row kept in `countdown`
 * links the two halves: addStanding() sets it and refresh() writes the remaining time into it.
 * refresh() also watches for the end of the event, which it reports through ended(), and for a
 * change of alliance, which makes it ask again.
 */
#include "game/Event/EventPanel.h"

#include <algorithm>

#include "engine/Layout.h"
#include "game/Alliance/AllianceRecommendedPanel.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/EventData.h"
#include "game/Data/UserData.h"
#include "game/Event/EventListPanels.h"
#include "game/Help/HelpDetailPanel.h"
#include "game/Map/AllWorldMap.h"
#include "proto/requests/Event.h"
#include "proto/user.pb.h"
#include "rules/Kingdoms.h"

using engine::Button, engine::Label, rules::EntrantKind;

namespace {

constexpr size_t BEST_MEMBERS = 3;
constexpr int BEST_ALLIANCES = 3;

std::string described(const std::string& name) { return GetLanByKey(rules::EventDescription.at(name).value); }

// The titles of the three sections for players or for alliances.
struct Titles {
    const char *standing, *targets, *ranks;
};
Titles titlesOf(EventKind kind, EntrantKind entrants) {
    if (kind != KINGDOM_EVENT) return {"说明", "奖品", "活动引导者"};
    return entrants == EntrantKind::solo ? Titles{"个人活动说明", "我的奖品", "顶级玩家排行榜"}
                                         : Titles{"联盟活动说明", "联盟奖励", "顶尖联盟排行榜"};
}

}  // namespace

// The event and its id are fixed here for the life of the page. refresh() compares this id with
// the current one to notice that another event has taken its place.
EventPanel::EventPanel(EventKind kind, std::function<void()> ended)
    : Screen("EventPanel"),
      eventKind(kind),
      event(EventHelper::current(kind)),
      eventId(EventData::get(kind).now.eventId),
      ended(std::move(ended)) {}

void EventPanel::setup() {
    load("eventList.lyt");
    // Without an event no request is sent, and `countdown` stays null, so refresh() has no row to
    // update.
    if (!event) return add(EventRows::text(GetLanByKey("当前没有活动,请稍后再来")));
    ask();
}

void EventPanel::ask(RequestHelper::LoadingMode mode) {
    // Remember the alliance before sending, not when the answer comes. Otherwise refresh() would
    // see a difference on each call while the request is under way and send it again.
    allianceId = AllianceDataHelper::getAllianceId();
    msg::GetEventReq req;
    req.set_event_type(eventKind);
    // The answer is bound to the open page because show() works on its nodes. A retry calls ask()
    // without a mode and so uses HOLD_PAGE, even if the failed request ran in the background.
    RequestHelper::sendRequest(msg::REQUEST_EVENT, req,
                               {.onView = whileOpen([this](const auto& resp) { show(resp); }),
                                .onError = ListPlaceholder::orRetry(node("list"), [this] { ask(); })},
                               mode);
}

void EventPanel::show(const msg::GetEventResp& standing) {
    node("list").inside().removeChildren();
    // The old countdown row leaves the list with the other children, so the pointer to it must not
    // survive. Null also tells addStanding() that the next standing is the first one.
    countdown = nullptr;
    if (eventKind == KINGDOM_EVENT) addKingdoms(standing);
    if (event.row().has(EntrantKind::solo)) {
        addStanding(EntrantKind::solo, standing.self_level(), standing.self_points());
        addRanks(EntrantKind::solo);
    }
    // A player without an alliance gets the recommendation just for events that have no solo part.
    // If there is a solo part, the list ends after it.
    if (!event.row().has(EntrantKind::alliance)) return;
    if (AllianceDataHelper::haveJoinedAlliance()) {
        addStanding(EntrantKind::alliance, standing.self_alliance_level(), standing.self_alliance_points());
        addRanks(EntrantKind::alliance);
        addMembers(standing);
    } else if (!event.row().has(EntrantKind::solo)) {
        AllianceRecommendedPanel::insideOtherPanel(node("list").inside());
    }
}

void EventPanel::addKingdoms(const msg::GetEventResp& standing) {
    add(EventRows::title(GetLanByKey("参加战役的国家")));
    auto row = engine::Layout::load("eventUnit5.lyt");
    // The `d` of the player's position serves as the key of the own kingdom in nationConfig, while
    // the name of the enemy kingdom comes from the answer.
    int own = UserData::info().position().d();
    row->get<Label>("kingdomNameLabel1").setText(kingdomName(own, rules::nationConfig.at(own).nationNameEn));
    row->get<Label>("kingdomNameLabel2").setText(kingdomName(standing.enemy_kingdom_id(), standing.enemy_kindom_name()));
    row->get<Button>("worldMapBtn").onClick(AllWorldMap::open);
    row->get<Button>("kingdomRuleBtn").onClick([] { HelpDetailPanel::open(HELP_DETAIL::NATION_EVENT); });
    add(row);
    add(EventRows::title(GetLanByKey("说明")));
    add(EventRows::text(described("kingdomDesc")));
}

std::string EventPanel::scopeText(EntrantKind entrants) const {
    if (eventKind == HELL_EVENT) return described("hellSoloRank");
    // Puts the key together from scope and entrants: a global event gives "globalSoloRank" for
    // players, and one limited to the kingdom gives "kingdomAllianceRank" for alliances.
    // EventDescription needs an entry for each combination in use.
    std::string scope = event.row().of(entrants).global() ? "global" : "kingdom";
    return described(scope + (entrants == EntrantKind::solo ? "SoloRank" : "AllianceRank"));
}

std::string EventPanel::standingText(EntrantKind entrants) const {
    // A kingdom event shows its scope here because addRanks() uses that place for another text.
    // The other kinds show the scope in addRanks().
    if (eventKind == KINGDOM_EVENT) return scopeText(entrants);
    if (eventKind == HELL_EVENT) return described("hellSoloDesc");
    return described(entrants == EntrantKind::solo ? "soloDesc" : "allianceDesc");
}

void EventPanel::addStanding(EntrantKind entrants, int level, int64_t points) {
    Titles titles = titlesOf(eventKind, entrants);
    auto targets = event.targets(entrants, level);

    add(EventRows::title(GetLanByKey(titles.standing)));
    auto row = engine::Layout::load("eventUnit1.lyt");
    row->setName(entrants == EntrantKind::solo ? "soloStanding" : "allianceStanding");
    row->get<engine::Sprite>("eventTypeIcon").setPicture(EventHelper::iconOf(eventKind));
    row->get<Label>("eventDescriptionLabel").setText(standingText(entrants));
    row->get<Label>("myPointsLabel").setText(numberAddThousandSeparator(double(points)));
    if (entrants == EntrantKind::alliance) row->get<Label>("pointTypeLabel").setText(GetLanByKey("联盟积分"));
    EventRows::showPointsBar(*row, points, targets);
    add(row);

    // Players and alliances share the time and the scoring actions of a kingdom event: show these only once.
    if (countdown) {
        row->get<Label>("timeDescLabel").setText(GetLanByKey("联盟名字"));
        row->get<Label>("timeRemaining").setText(AllianceDataHelper::getAllianceFullName());
    } else {
        // The first standing takes the countdown, whether it belongs to the player or, in an event
        // without a solo part, to the alliance. The pointer does not own the row; the list does,
        // until show() clears it.
        countdown = row.get();
        for (const auto* action : event.actions()) add(EventRows::action(*action));
    }

    if (!targets.empty()) add(EventRows::title(GetLanByKey(titles.targets)));
    // Numbers begin at 1 for the first target, and EventRows::target() derives the caption from
    // them, so the targets must come with the lowest first.
    for (int number = 1; const auto& target : targets) add(EventRows::target(entrants, number++, target, points));
}

void EventPanel::addRanks(EntrantKind entrants) {
    bool solo = entrants == EntrantKind::solo;
    add(EventRows::title(GetLanByKey(titlesOf(eventKind, entrants).ranks)));
    if (eventKind == KINGDOM_EVENT) add(EventRows::text(described(solo ? "kingdomSolo" : "kingdomAlliance")));
    else add(EventRows::text(scopeText(entrants)));

    rules::Prize prizes;
    // Players see the prize of rank 1 alone, alliances those of ranks 1 to 3 in one card. The
    // prizes are appended, not merged: a chest given for both rank 1 and rank 2 takes two lines.
    for (int rank = 1; rank <= (solo ? 1 : BEST_ALLIANCES); ++rank)
        std::ranges::copy(event.prizeOfRank(entrants, rank), std::back_inserter(prizes));
    if (!prizes.empty())
        add(EventRows::prize(entrants, solo ? GetLanByKey(event.rankDesc(1)) : GetLanByKey("前三名奖励"), prizes));

    add(EventRows::button(solo ? "rewardDetailsBtn" : "allianceRewardDetailsBtn", GetLanByKey("全部排行奖励"),
                          [this, entrants] { UIViewLayer::open<EventRewardAndRankPanel>(event, entrants); }));
    add(EventRows::text(described(solo ? "personlyRewardTip" : "allianceRewardTip")));
}

void EventPanel::addMembers(const msg::GetEventResp& standing) {
    std::vector members(standing.alliance_members().begin(), standing.alliance_members().end());
    // Sorts a copy by points, highest first. The sort is stable, so members with equal points keep
    // the order of the answer.
    std::ranges::stable_sort(members, std::greater{}, &msg::EventMember::points);

    add(EventRows::title(GetLanByKey("联盟参与度")));
    add(EventRows::text(described("allianceActorTip")));
    // With two members this adds two rows, and with none it adds none; the button below appears in
    // any case.
    for (size_t i = 0; i < std::min(members.size(), BEST_MEMBERS); ++i) add(EventRows::member(members[i]));
    // The lambda holds its own copy of the sorted members, since both the local vector and the
    // answer may be gone by the time of the tap.
    add(EventRows::button("membersBtn", GetLanByKey("查看全部"), [members] { UIViewLayer::open<AllianceActorPanel>(members); }));
}

void EventPanel::refresh() {
    const EventData::Event& now = EventData::get(eventKind).now;  // a new list of events may have changed its end
    // Leaves at once after ended(), so nothing below works on an event that is over or has been
    // replaced.
    if (now.eventId != eventId || System::getEpochTime() >= double(now.endTime)) return ended();
    // The present rows stay in place until the answer arrives and show() replaces them.
    if (allianceId != AllianceDataHelper::getAllianceId()) ask(RequestHelper::BACKGROUND);
    auto phase = EventHelper::phaseOf(eventKind);
    // There is no countdown row before the first answer has been shown. The checks above come
    // first so that they work without it.
    if (!countdown || !phase) return;
    auto& caption = countdown->get<Label>("timeDescLabel");
    caption.setText(GetLanByKey(phase->preparing ? "开始剩余时间" : "结束剩余时间"));
    caption.setColor(EventRows::colorOf(*phase));
    EventRows::showPhase(countdown->get<Label>("timeRemaining"), *phase);
}

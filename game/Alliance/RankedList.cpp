/*
 * Loads an alliance's members and lays them out as one flat list of title rows and member rows.
 * `followMembers` fetches them and hands them to the caller's `show`; `listByRank` sorts them,
 * works out the order of the rows and updates the list by key.
 */
#include "game/Alliance/RankedList.h"

#include "game/Alliance/AllianceRequest.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/Texts.h"
#include "game/Help/HelpDetailPanel.h"
#include "proto/player.pb.h"
#include "rules/Alliance.h"

using engine::Node;

namespace {

struct Line {
    int rank;
    int member = -1;  // index; -1: this row is the title of the rank
};

// A retry calls `fetch` again with the same arguments. It holds `list` by reference, so the list
// must outlive it.
void fetch(engine::TableView& list, int64_t allianceId, AllianceRequest::Gives<AllianceRequest::Players> show) {
    AllianceRequest::requestAllianceMembers(show, allianceId,
                                            ListPlaceholder::orRetry(list, [=, &list] { fetch(list, allianceId, show); }));
}

void showTitle(Node& cell, int rank) {
    cell.get<engine::Sprite>("rankIcon").setPicture(fillText("commonIcon_rank_%d.png", rank));
    cell.get<engine::Label>("rankLabel").setText(getLvNameByLv(rank));
    auto& help = cell.get<engine::Button>("helpBtn");
    help.setVisible(rank == rules::RANK_LEADER);
    help.onClick([] { HelpDetailPanel::open(HELP_DETAIL::ALLI_MEM_RIGHT); });
}

}  // namespace

void followMembers(Pushes& pushes, engine::TableView& list, int64_t allianceId,
                   ExpiringCallback<const std::vector<msg::PlayerInfo>&> show) {
    fetch(list, allianceId, show);
    AllianceRequest::whenStale(pushes, [=, &list] {
        if (list.content().visible()) AllianceRequest::renewAllianceMembers(show, allianceId);  // else the list shows "Try Again"
    });
}

void listByRank(engine::TableView& list, std::vector<msg::PlayerInfo> members, std::string cellLayout,
                std::function<void(Node&, const msg::PlayerInfo&)> fill) {
    AllianceRequest::sortMembers(members);
    std::vector<Line> lines;
    size_t next = 0;
    // Walks the members once, so they must be sorted from the highest rank down. One leader and
    // two recruits give the leader's title, member 0, three titles without members, the recruits'
    // title, then members 1 and 2.
    for (int rank = rules::RANK_LEADER; rank >= rules::RANK_RECRUIT; --rank) {
        lines.push_back({rank});
        while (next < members.size() && members[next].alliance_info().level() == rank) lines.push_back({rank, int(next++)});
    }
    // The prefix keeps the key of a title apart from a player's id, such as "rank 5" from "5".
    auto keyOf = [&](const Line& line) {
        return line.member < 0 ? "rank " + std::to_string(line.rank) : std::to_string(members[size_t(line.member)].player_id());
    };
    // Copies `lines`, as the lambda below does with `members` too, since the list may ask for
    // cells after this function has returned.
    auto make = [=, &list](int row) {
        return engine::Layout::load(lines[size_t(row)].member < 0 ? "allianceMemberListUnit2.lyt" : cellLayout,
                                    {list.size().w, 0});
    };
    list.updateRows(engine::TableView::keysOf(lines, keyOf), make, [=](Node& cell, int row) {
        auto [rank, member] = lines[size_t(row)];
        member < 0 ? showTitle(cell, rank) : fill(cell, members[size_t(member)]);
    });
}

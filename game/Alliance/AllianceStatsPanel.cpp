/*
 * Turns one answer about the alliance into a flat list of rows. ask sends the query, and statsOf
 * builds three groups for showStats, each a heading followed by pairs of label and text. A retry
 * runs ask again for the same alliance.
 */
#include "game/Alliance/AllianceStatsPanel.h"

#include <algorithm>

#include "game/Alliance/AllianceRequest.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Profile/ProfileStats.h"
#include "proto/requests/Alliance.h"
#include "rules/Statistics.h"

namespace {

std::vector<ProfileStat> statsOf(const msg::QueryAllianceStatusResp& status) {
    std::vector<ProfileStat> stats;
    auto heading = [&](const char* section) {
        stats.push_back({GetLanByKey(rules::allianceProfiledataList.at(section).statusTitle)});
    };
    // Walks the ranking kinds from the highest key down to 1. The keys must run from 1 to the
    // table's size without a gap, because at throws on a missing one.
    auto lastKindFirst = [&](auto valueOf) {
        for (int row = int(rules::allianceRankings.size()); row >= 1; --row) {
            const auto& kind = rules::allianceRankings.at(row);
            stats.push_back({GetLanByKey(kind.label), valueOf(kind.property)});
        }
    };
    heading("developmentRank");
    // A copy, since the answer is const and can't be sorted in place.
    std::vector members(status.users().begin(), status.users().end());
    // Strongest first; members of equal power keep the order of the answer.
    std::ranges::stable_sort(members, std::greater(), &msg::PlayerInfo::power);
    for (const auto& member : members) stats.push_back({member.name(), numberAddThousandSeparator(double(member.power()))});
    heading("allianceStatus");
    lastKindFirst([&](const std::string& property) { return statisticText(property, pointOf(status.statistics(), property)); });
    heading("allianceRank");
    lastKindFirst(
        [&](const std::string& property) { return placeText(pointOf(status.leaderboardes(), property, rules::UNRANKED)); });
    return stats;
}

}  // namespace

void AllianceStatsPanel::setup() {
    load("allianceStatsPanel.lyt");
    ask();
}

void AllianceStatsPanel::ask() {
    auto& list = node<engine::TableView>("list");
    AllianceRequest::queryAlliStatus(whileOpen([&list](const auto& status) { showStats(list, statsOf(status)); }), allianceId,
                                     ListPlaceholder::orRetry(list, [this] { ask(); }));
}

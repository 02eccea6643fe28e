#include "game/Alliance/AllianceStatsPanel.h"

#include <algorithm>

#include "game/Alliance/AllianceRequest.h"
#include "game/Common/ListSign.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Profile/FactList.h"
#include "proto/requests/Alliance.h"
#include "rules/Statistics.h"

namespace {

std::vector<Fact> factsOf(const msg::QueryAllianceStatusResp& status) {
    std::vector<Fact> facts;
    auto heading = [&](const char* section) {
        facts.push_back({GetLanByKey(rules::allianceProfiledataList.at(section).statusTitle)});
    };
    auto lastKindFirst = [&](auto valueOf) {
        for (int row = int(rules::allianceRankings.size()); row >= 1; --row) {
            const auto& kind = rules::allianceRankings.at(row);
            facts.push_back({GetLanByKey(kind.label), valueOf(kind.property)});
        }
    };
    heading("developmentRank");
    std::vector members(status.users().begin(), status.users().end());
    std::ranges::stable_sort(members, std::greater(), &msg::PlayerInfo::power);
    for (const auto& member : members) facts.push_back({member.name(), numberAddThousandSeparator(double(member.power()))});
    heading("allianceStatus");
    lastKindFirst([&](const std::string& property) { return statisticText(property, pointOf(status.statistics(), property)); });
    heading("allianceRank");
    lastKindFirst(
        [&](const std::string& property) { return placeText(pointOf(status.leaderboardes(), property, rules::UNRANKED)); });
    return facts;
}

}  // namespace

void AllianceStatsPanel::setup() {
    load("allianceStatsPanel.lyt");
    ask();
}

void AllianceStatsPanel::ask() {
    auto& list = node<engine::TableView>("list");
    AllianceRequest::queryAlliStatus(whileOpen([&list](const auto& status) { showFacts(list, factsOf(status)); }), allianceId,
                                     ListSign::orRetry(list, [this] { ask(); }));
}

/*
 * Decides whether a chosen name, tag or alliance identity is acceptable, without changing the
 * world. checkName tests the type and the form of the name before it scans players and alliances
 * for a clash. checkIdentity tests logo, colour and language, then runs checkName twice, and the
 * first failure is the one reported.
 */
#include "server/Names.h"

#include <algorithm>

#include "rules/IconNames.h"
#include "rules/Settings.h"
#include "server/Alliance.h"
#include "server/Handler.h"
#include "server/Players.h"

namespace server {

int checkName(const World& world, const std::string& name, int type, int64_t owner) {
    if (type < rules::PlayerName || type > rules::AllianceAbbrName) return badRequest;
    if (rules::judgeName(name, type) != rules::NameFault::none) return nameUnusable;
    auto same = [wanted = rules::folded(name)](const std::string& other) { return rules::folded(other) == wanted; };
    if (type == rules::PlayerName)
        for (const auto& [id, player] : world.all())
            if (id != owner && same(nameOf(player))) return nameTaken;
    for (auto [id, alliance] : world.each<state::Alliance>()) {
        if (id == owner) continue;
        if (type == rules::AllianceName && same(alliance->info().name())) return allianceNameTaken;
        if (type == rules::AllianceAbbrName && same(alliance->info().abbr())) return abbrTaken;
    }
    return done;
}

int checkIdentity(const World& world, const msg::AllianceInfo& alliance) {
    auto isLogo = [](int part) { return part >= 1 && part <= rules::ALLIANCE_LOGOS; };
    // The language is compared with the remark of a row, not with its key.
    auto isSpoken = [&](const auto& row) { return row.second.remark == alliance.language(); };
    if (!isLogo(alliance.icon_bg()) || !isLogo(alliance.icon_fg()) || !rules::allianceColorConfig.find(alliance.color()) ||
        std::ranges::none_of(rules::languageConfig, isSpoken))
        return badRequest;
    // The alliance's own id is passed as the owner, so keeping the present name does not count as
    // a clash.
    if (int refused = checkName(world, alliance.name(), rules::AllianceName, alliance.id())) return refused;
    return checkName(world, alliance.abbr(), rules::AllianceAbbrName, alliance.id());
}

}  // namespace server

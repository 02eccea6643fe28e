// Finding and founding alliances, and changing their settings.
#include "proto/requests/Alliance.h"
#include "proto/alliance.pb.h"
#include "rules/Constants.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Membership.h"
#include "server/Names.h"
#include "server/Paging.h"

namespace server::alliance {

namespace {

constexpr int64_t LONGEST_PAGE = 15;

// Whether the player waits for an answer to an application. An open alliance needs none, even if the player applied before.
bool awaitsAnswer(const World& world, int64_t allianceId, const Player& player) {
    // The result is used without a check, so the alliance must exist. query() makes sure of that:
    // it tests the id first, or passes alliances it has just listed.
    const auto alliance = world.find<state::Alliance>(allianceId);
    return !alliance->info().open() && holds(alliance->applicants(), idOf(player));
}

// Returns one alliance by id, or a page of those in the player's kingdom with a matching name or tag. Those whose answer the
// player awaits come first.
int query(World& world, Player& player, const msg::QueryAllianceReq& req, msg::QueryAllianceResp& resp) {
    if (req.alliance_id()) {
        *resp.add_alliances() = allianceInfo(world, req.alliance_id());
        // An unknown alliance shows as an entry with id 0. This must come before awaitsAnswer,
        // which needs an existing one.
        if (!resp.alliances(0).id()) return noSuchAlliance;
        // For a single alliance the count is just 1 or 0.
        resp.set_apply_count(awaitsAnswer(world, req.alliance_id(), player));
        return done;
    }
    auto found = alliancesIn(world, kingdomOf(player));
    // One search text serves for both name and tag, and an alliance is dropped only if neither
    // matches.
    std::erase_if(found, [&](const auto& alliance) {
        return !matches(alliance.name(), req.alliance_name()) && !matches(alliance.abbr(), req.alliance_name());
    });
    auto applied = [&](const auto& alliance) { return awaitsAnswer(world, alliance.id(), player); };
    // Done before paging, so that applications appear on the first page even if their alliances
    // stood far back. Within both groups the order stays the same, which keeps the pages
    // consistent.
    std::ranges::stable_partition(found, applied);
    for (const auto& alliance : pageOf(found, req, resp, LONGEST_PAGE)) *resp.add_alliances() = alliance;
    // Counts only the alliances on this page, not all applications of the player.
    resp.set_apply_count(int(std::ranges::count_if(resp.alliances(), applied)));
    return done;
}

// Collects the wanted identity in a temporary record and leaves the founding to foundAlliance,
// whose result becomes the answer. New alliances start open, so players can join without an
// application until an officer changes that.
int create(World& world, Player& player, const msg::CreateAllianceReq& req, msg::CreateAllianceResp&) {
    msg::AllianceInfo identity;
    identity.set_name(req.alliance_name());
    identity.set_abbr(req.alliance_abbr());
    identity.set_color(req.color());
    identity.set_language(req.language());
    identity.set_icon_bg(req.icon_bg());
    identity.set_icon_fg(req.icon_fg());
    identity.set_open(true);
    return foundAlliance(world, player, identity);
}

int changeIdentity(World& world, Player& player, const msg::ChangeAllianceConfigReq& req, msg::AllianceInfo& info) {
    // A second check besides the one in configure: being an officer is not enough, the rank must
    // also include this right.
    if (!rules::mayManage(rules::UPDATE_ALLI_INFO, rankOf(player))) return notPermitted;
    // Compared before the fields are overwritten; afterwards the old name and tag are gone.
    bool renamed = req.name() != info.name() || req.abbr() != info.abbr();
    info.set_name(req.name());
    info.set_abbr(req.abbr());
    info.set_color(req.color());
    info.set_language(req.language());
    info.set_icon_bg(req.icon_bg());
    info.set_icon_fg(req.icon_fg());
    if (int refused = checkIdentity(world, info)) return refused;
    // Comes after the check of the identity, so a refused name costs no item. A request that
    // carries a name costs one even if only the colour or icon differs.
    if (int refused = spendItem(player, rules::ALLIANCE_RENAME_ITEM)) return refused;
    // Each member's own data holds a copy of the name and tag, which event scores also read, so
    // the copies must follow the alliance's record.
    for (const Player* member : membersOf(world, info.id())) {
        auto& membership = *world.editPlayer(idOf(*member))->mutable_game()->mutable_user_info()->mutable_user_alliance_info();
        membership.set_name(info.name());
        membership.set_abbr(info.abbr());
    }
    msg::AllianceNotifyMessageResp colour, news;
    colour.set_new_alliance_color(info.color());
    tellAlliance(world, player, colour);
    news.set_new_alliance_name(info.name());
    news.set_new_alliance_abbr(info.abbr());
    news.set_new_alliance_language(info.language());
    tellAlliance(world, info.id(), news, idOf(player));
    // A new colour, language or icon alone sends no letter.
    if (renamed) mailAlliance(world, info.id(), MailKind::allianceRenamed, {fullNameOf(world, info.id())});
    return done;
}

// Applies the fields that the request contains. `open` counts only without other changes: clients always send it, even outdated.
int configure(World& world, Player& player, const msg::ChangeAllianceConfigReq& req, msg::CommonResp&) {
    if (int refused = checkOfficer(player)) return refused;
    auto& info = *world.edit<state::Alliance>(allianceOf(player)).mutable_info();
    // A missing description reads as empty and passes. The length is tested before anything is
    // written, so a text that is too long leaves the settings unchanged.
    if (!rules::fits(req.description(), rules::ALLIANCE_DESCRIPTION)) return badRequest;
    if (req.has_description()) info.set_description(req.description());
    if (!req.has_description() && !req.has_name()) info.set_open(req.open());
    // A name in the request marks a change of identity, which then covers all fields of the
    // identity together, not just those that differ.
    return req.has_name() ? changeIdentity(world, player, req, info) : done;
}

int announce(World& world, Player& player, const msg::ChangeAllianceAnnouncementReq& req, msg::CommonResp&) {
    if (int refused = checkOfficer(player)) return refused;
    if (!rules::fits(req.announcement(), rules::longestAnnouncement())) return badRequest;
    world.edit<state::Alliance>(allianceOf(player)).mutable_info()->set_announcement(req.announcement());
    return done;
}

// Shortens stored texts to the limits that configure and announce set for new ones, so that older,
// longer texts meet them too. Alliances whose texts already fit are skipped and not edited.
const OnOpen cut{[](World& world) {
    for (auto [id, alliance] : world.each<state::Alliance>()) {
        std::string announcement(rules::fitting(alliance->info().announcement(), rules::longestAnnouncement()));
        std::string description(rules::fitting(alliance->info().description(), rules::ALLIANCE_DESCRIPTION));
        if (announcement == alliance->info().announcement() && description == alliance->info().description()) continue;
        world.edit<state::Alliance>(id).mutable_info()->set_announcement(announcement);
        world.edit<state::Alliance>(id).mutable_info()->set_description(description);
    }
}};

// Ties each request to its function. All of them take the world, the player, the request and the
// answer to fill, and return a result, `done` on success.
const Handler answers[] = {{msg::REQUEST_QUERY_ALLIANCE, query},
                           {msg::REQUEST_CREATE_ALLIANCE, create},
                           {msg::REQUEST_CHANGE_ALLI_INFO, configure},
                           {msg::REQUEST_CHANGE_ALLIANCE_ANNOUNCEMENT, announce}};

}  // namespace

}  // namespace server::alliance

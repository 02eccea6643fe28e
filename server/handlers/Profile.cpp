// Finding players, their public profiles, and changes of names, portraits and announcements.
#include "server/Profile.h"

#include "proto/requests/Hero.h"
#include "proto/requests/Player.h"
#include "proto/requests/Profile.h"
#include "rules/Constants.h"
#include "server/Alliance.h"
#include "server/Commander.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Map.h"
#include "server/Names.h"
#include "server/Paging.h"

namespace server {

namespace {

// Gives a time only to players who have none, because 0 stands for no time in `last_seen`.
const OnArrival firstSeen{[](World& world, Player& player) {
    if (!lastSeen(player)) see(world, player);
}};
// Only connected players get a new time. Changes to an absent player, such as those caused by
// others, leave `last_seen` as it was.
const OnChange seen{[](World& world, const Player*, Player& player) {
    if (world.isConnected(idOf(player))) see(world, player);
}};

// Walks through all players, but keeps only those of the viewer's kingdom. The result points into
// the world's own records instead of copying them.
std::vector<const Player*> search(const World& world, const Player& viewer, const std::string& name) {
    std::vector<const Player*> found;
    for (const auto& [id, player] : world.all())
        if (kingdomOf(player) == kingdomOf(viewer) && matches(nameOf(player), name)) found.push_back(&player);
    return found;
}

// A `user_id` goes first, then an `alliance_id`, then a name; what ranks lower is ignored. Only
// the search by name is limited to the viewer's kingdom here.
int query(World& world, Player& player, const msg::QueryUserInfoReq& req, msg::QueryUserInfoResp& resp) {
    if (req.user_id()) {
        const Player* wanted = world.findPlayer(req.user_id());
        if (wanted) *resp.add_players() = profileOf(world, *wanted, player);
        return wanted ? 0 : noSuchPlayer;
    }
    if (!req.alliance_id() && req.user_name().empty()) return badRequest;
    auto found = req.alliance_id() ? membersOf(world, req.alliance_id()) : search(world, player, req.user_name());
    for (const Player* other : pageOf(found, req, resp)) *resp.add_players() = profileOf(world, *other, player);
    // Counts everything found, not just the page in the response, so that the client can tell how
    // many pages there are.
    resp.set_total_count(int(found.size()));
    return done;
}

// Only tests a name and changes nothing. The id passed along is the player's for a player name,
// and the alliance's for other types.
int check(World& world, Player& player, const msg::QueryNameValidReq& req, msg::CommonResp&) {
    return checkName(world, req.name(), req.name_type(),
                     req.name_type() == rules::PlayerName ? idOf(player) : allianceOf(player));
}

int rename(World& world, Player& player, const msg::RenameCityReq& req, msg::RenameCityResp&) {
    // Refuses a missing item first, so that a name type for which `renameItemOf` gives 0 cannot
    // match an empty `item_id`.
    if (!req.item_id() || req.item_id() != rules::renameItemOf(req.name_type())) return badRequest;
    if (int refused = checkName(world, req.name(), req.name_type(), idOf(player))) return refused;
    auto& game = *player.mutable_game();
    // The last branch takes whatever is neither a player's nor a city's name, and so relies on the
    // item check above to keep out types that cannot be renamed.
    if (req.name_type() == rules::PlayerName) game.mutable_user_info()->set_name(req.name());
    else if (req.name_type() == rules::CityName) game.mutable_user_info()->set_city_name(req.name());
    else game.mutable_hero_syns()->set_hero_name(req.name());
    return spendItem(player, req.item_id());
}

// Portraits are numbered from 1, so 0, which is also what an unset field holds, is refused.
// Players' portraits and commanders share this range.
bool isPortrait(int number) { return number >= 1 && number <= constant(rules::Constant::commanderAmount); }

int changePortrait(World&, Player& player, const msg::ChangeUserIconReq& req, msg::CommonResponse&) {
    if (!isPortrait(req.icon_id())) return badRequest;
    player.mutable_game()->mutable_user_info()->set_icon_id(req.icon_id());
    return spendItem(player, rules::PLAYER_PORTRAIT_ITEM);
}

// Unlike the player's own portrait, the commander's can change only while `isFree` holds.
int changeCommander(World&, Player& player, const msg::ChangeHeroIconReq& req, msg::CommonResponse&) {
    if (!isPortrait(req.hero_id())) return badRequest;
    if (!isFree(player)) return commanderCannot;
    commanderOf(player).set_hero_id(req.hero_id());
    return spendItem(player, rules::COMMANDER_PORTRAIT_ITEM);
}

// Uses the same limit as `cut` below. If one of them changes, the other must follow, or texts
// accepted here would be shortened at the next opening.
int announce(World&, Player& player, const msg::ChangeUserAnnouncementReq& req, msg::CommonResp&) {
    if (!rules::fits(req.announcement(), rules::longestAnnouncement())) return badRequest;
    player.mutable_game()->mutable_user_info()->set_announcement(req.announcement());
    return done;
}

// Shortens announcements from earlier versions, which had no limit. Other files do the same with their texts.
const OnOpen cut{[](World& world) {
    // `text` is a copy, so it stays intact while the player's announcement is overwritten. Only
    // players whose text is too long are edited.
    for (const auto& [id, player] : world.all())
        if (std::string text = player.game().user_info().announcement(); !rules::fits(text, rules::longestAnnouncement()))
            world.editPlayer(id)->mutable_game()->mutable_user_info()->set_announcement(
                std::string(rules::fitting(text, rules::longestAnnouncement())));
}};

const Handler profiles[] = {{msg::REQUEST_QUERY_USERINFO, query},
                            {msg::REQUEST_QUERY_NAME_VALID, check},
                            {msg::REQUEST_CITY_RENAME, rename},
                            {msg::REQUEST_CHANGE_USERICON, changePortrait},
                            {msg::REQUEST_CHANGE_HEROICON, changeCommander},
                            {msg::REQUEST_CHANGE_USER_ANNOUNCEMENT, announce}};

}  // namespace

// Stores whole seconds, dropping the fraction.
void see(const World& world, Player& player) { player.MutableExtension(state::profile)->set_last_seen(int64_t(world.now())); }

// Starts from the general `playerInfo`, which also serves marches, and takes out what a profile
// does not need. What remains depends on the viewer, so a result must not be reused for someone
// else.
msg::PlayerInfo profileOf(const World& world, const Player& player, const Player& viewer) {
    msg::PlayerInfo info = playerInfo(world, player);
    info.clear_kingdom_title_id();  // clients have it from the kingdom's data
    info.clear_alliance_id();       // for marches and titles; a profile has `alliance_info` instead
    info.clear_alliance_name();
    info.clear_alliance_abbr();
    info.clear_alliance_level();
    info.clear_city_level();  // these three are only for cities on the map
    info.clear_has_prions();
    info.clear_has_bounty();
    // Presence is shown only among allies: officers see it for every member, while other members
    // see it only for their leader. Otherwise both fields stay unset.
    if (areAllies(player, viewer) && (isOfficer(viewer) || rankOf(player) == rules::RANK_LEADER)) {
        info.set_online(world.isConnected(idOf(player)));
        info.set_last_logout_time(lastSeen(player));
    }
    return info;
}

}  // namespace server

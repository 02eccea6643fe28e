// Requests for the objects in a block of the world map, and for moving cities.
#include "server/Map.h"

#include "proto/requests/Map.h"
#include "rules/Buildings.h"
#include "rules/Commander.h"
#include "rules/Constants.h"
#include "rules/Items.h"
#include "rules/Marches.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Kingdom.h"
#include "server/March.h"
#include "server/Players.h"
#include "server/Profile.h"
#include "server/Stocks.h"
#include "server/mail/Mailbox.h"
#include "server/march/Legs.h"

namespace server::map {

namespace {

rules::MapUnit unitOf(const msg::MapDetailReq& req) { return {req.pos().d(), req.pos().x(), req.pos().y()}; }

bool mayCross(const msg::MarchInfo& leg, rules::MapUnit unit) {
    Place from = leg.src(), to = leg.march_type() <= rules::MARCH_ATTACK ? leg.dest() : leg.src();
    return from.d == unit.d && std::min(from.x, to.x) <= unit.last().x && std::max(from.x, to.x) >= unit.first().x &&
           std::min(from.y, to.y) <= unit.last().y && std::max(from.y, to.y) >= unit.first().y;
}

const Handler detail{msg::REQUEST_MAP_DETAIL_ID,
                     [](World& world, Player& player, const msg::MapDetailReq& req, msg::MapDetailResp& resp) {
                         rules::MapUnit unit = unitOf(req);
                         if (!unit.isValid() || !rules::getIsExsitArea(unit.d)) return int(noSuchPlace);
                         *resp.mutable_position() = req.pos();
                         describe(world, unit, resp);
                         for (Leg& leg : legsInSight(world))
                             if (mayCross(leg, unit)) *resp.add_marches() = std::move(leg);
                         watch(idOf(player), unit);
                         return int(done);
                     }};

const Handler unregister{msg::REQUEST_UNREGISTER_MAP_DETAIL_MESSAGE,
                         [](World&, Player& player, const msg::MapDetailReq& req, msg::CommonResp&) {
                             stopWatching(idOf(player), unitOf(req));
                             return done;
                         }};

// Whether a march is on its way, or the player leads a rally. Troops in camps may stay out: they will return to the new place.
bool hasTroopsOnTheirWay(const Player& player) {
    const auto& legs = player.game().troop_info().march_info();
    return std::any_of(legs.begin(), legs.end(), [](auto& leg) { return rules::isWalking(leg.march_type()) || leadsRally(leg); });
}

int whyNotSettle(const World& world, Place place) {
    TileContent::Kind content = contentAt(world, place).kind;
    if (content == TileContent::nowhere || place.isOnBorder()) return noSuchPlace;
    if (content == TileContent::lake) return placeIsLake;
    if (content == TileContent::headquarters) return placeIsHeadquarters;
    return content == TileContent::land ? int(done) : placeTaken;
}

// Returns why the player cannot move to the kingdom, or 0. Of several reasons, the one that is hardest to remedy comes first.
int whyNotEmigrate(const World& world, const Player& player, int kingdom) {
    const auto& game = player.game();
    if (std::count(std::begin(KINGDOMS), std::end(KINGDOMS), kingdom) == 0) return kingdomNotOpen;
    if (maxLevel(player, rules::BUILDING_ID_STRONG_HOLD) > rules::constant(rules::Constant::nationTeleportLevelLimit))
        return levelTooHigh;
    if (game.hero_syns().hero_state() == rules::HERO_CAUGHT) return movesWithoutCommander;
    if (allianceOf(player)) return inAlliance;
    if (playerInfo(world, player).has_prions()) return holdsPrisoners;
    return game.troop_info().march_info_size() ? int(troopsAreOut) : done;
}

// Moves the player to another kingdom, without mails and message board. The client has warned the player of this loss.
Player& emigrate(World& world, Player& player, int kingdom) {
    for (auto [key, mail] : mailsOf(world, idOf(player))) world.erase<state::Mail>(key);
    player.MutableExtension(state::profile)->clear_comments();
    return world.move(idOf(player), kingdom);
}

// Takes the free teleport of newcomers, or a normal one. Refuses if the client showed the free one, but the city has outgrown it
// since: the player must not pay unasked.
int payForTeleport(Player& player, int shownItem) {
    bool isNew = maxLevel(player, rules::BUILDING_ID_STRONG_HOLD) < rules::NEWBIE_ENDS;
    if (isNew && addItem(player, rules::NEWBIE_TELEPORT, -1)) return done;
    return shownItem == rules::NEWBIE_TELEPORT ? int(tooFewItems) : spendItem(player, rules::TELEPORT);
}

const Handler teleport{msg::REQUEST_TELEPORT_ID,
                       [](World& world, Player& player, const msg::TeleportMessageReq& req, msg::TeleportMessageResp& resp) {
                           Place place = req.pos();
                           bool emigrates = place.d != kingdomOf(player);
                           if (contentAt(world, place).kind == TileContent::nowhere) return int(noSuchPlace);
                           if (int why = emigrates ? whyNotEmigrate(world, player, place.d) : done) return why;
                           if (hasTroopsOnTheirWay(player)) return int(troopsAreOut);
                           if (int why = whyNotSettle(world, place)) return why;

                           if (int why = payForTeleport(player, req.item_id())) return why;
                           if (place.isForbidden()) removeShield(player);

                           Player& settler = emigrates ? emigrate(world, player, place.d) : player;
                           *settler.mutable_game()->mutable_user_info()->mutable_position() = place.point();
                           resp.set_new_user_id(idOf(settler));
                           return int(done);
                       }};

const ItemUse randomTeleport{rules::Item::Kind::randomTeleport, [](World& world, Player& player, int) {
                                 if (hasTroopsOnTheirWay(player)) return int(troopsAreOut);
                                 relocateCity(world, player);
                                 return int(done);
                             }};

}  // namespace

}  // namespace server::map

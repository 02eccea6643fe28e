/*
 * Peoples a world with twelve bots around the host's city and lets them act as players do. A bot's
 * place in the record's list of inhabitants is also its row in the table of characters, and that
 * link gives it its name, level and alliance. moveIn creates whoever is missing and must have run
 * before founded or rivals, which look up the alliance leaders without a check. restock brings a
 * bot back to its standard state, and send does so before each march, which then goes out as an
 * ordinary player's request.
 */
#include "server/bots/BotGroup.h"

#include <algorithm>
#include <cmath>

#include "proto/alliance.pb.h"
#include "proto/requests/March.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"
#include "rules/Marches.h"
#include "rules/Settings.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Jobs.h"
#include "server/Map.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "server/march/Legs.h"

namespace server {

namespace {

using namespace rules;

// The level sets most of the rest: buildings stand at it, the commander has twice as much, and
// stock and troops grow with its square.
struct Character {
    const char *name, *city, *commander;
    int face, level;
    bool shielded = false;
};
// Two alliances of four, each with its leader first, and four bots without an alliance.
constexpr int MEMBERS = 4, ALLIANCES = 2;
// The order is part of what is kept: moving or inserting a row would give bots that already live
// in a world another character. Loners must stay last, as isLoner goes by position.
constexpr Character characters[] = {{"Ingrid Falk", "Northgate", "Falk", 4, 15}, {"Tomas Reyes", "Saltmarsh", "Reyes", 3, 12},
                                    {"Mei Lin", "Jade Hill", "Lin", 2, 10},      {"Oskar Lund", "Fir Hollow", "Lund", 8, 8},
                                    {"Viktor Krall", "Ashfort", "Krall", 6, 15}, {"Zora Danek", "Red Quarry", "Danek", 7, 12},
                                    {"Bruno Sax", "Cinder Row", "Sax", 5, 10},   {"Nadia Orlov", "Grey Ford", "Orlov", 9, 8},
                                    {"Pip Marlow", "Dewfield", "Marlow", 12, 1}, {"Hana Sato", "Willow Bend", "Sato", 2, 5, true},
                                    {"Emil Voss", "Copperton", "Voss", 10, 10},  {"Greta Stein", "High Keep", "Stein", 4, 15}};

// The tag needs at least two letters, because found keeps the first two when it has to add a
// number.
struct Banner {
    const char *name, *abbr, *announcement;
    bool open;
};
constexpr Banner banners[ALLIANCES] = {{"Northern Watch", "NWT", "Everybody is welcome. We help one another.", true},
                                       {"Red Anvil", "RAV", "Apply, and we will think it over.", false}};

// The bot must be in the list; for anybody else the index would lie past the end of the table.
const Character& characterOf(const BotGroup& bots, const Player& bot) {
    const auto& ids = bots.record().inhabitants();
    return characters[std::ranges::find(ids, idOf(bot)) - ids.begin()];
}

// Compares addresses, so it must be given a row of the table itself and not a copy.
bool isLoner(const Character& character) { return &character >= characters + ALLIANCES * MEMBERS; }

void raiseCity(World& world, Player& player, const Character& character, bool leads) {
    constexpr int FIRST_FIELD = 28;
    auto& buildings = *player.mutable_game()->mutable_buildings();
    buildings.Clear();
    auto put = [&](int kind, int posId) {
        auto& building = *buildings.Add();
        building.set_id(world.newBuildingId());
        building.set_config_id(kind);
        building.set_pos_id(posId);
        building.set_level(kind == BUILDING_ID_STORE_HOUSE ? 1 : character.level);
    };
    // Tiles are numbered on from 1 as buildings are added: these three get 1 to 3, an alliance
    // member's next four get 4 to 7, and a leader's prison gets 8.
    for (int kind : {BUILDING_ID_STRONG_HOLD, BUILDING_ID_WALL, BUILDING_ID_ARMS_FACTORY}) put(kind, buildings.size() + 1);
    if (!isLoner(character))
        for (int kind : {BUILDING_ID_STORE_HOUSE, BUILDING_ID_EMBASSY, BUILDING_ID_CONCACT_CENTER, BUILDING_ID_MARKET_PLACE})
            put(kind, buildings.size() + 1);
    if (leads) put(BUILDING_ID_PRISON, buildings.size() + 1);
    // Must stay the last one added, since restock sets the last building one level lower.
    put(BUILDING_ID_FARM, FIRST_FIELD);
}

Player& create(World& world, int number, Place centre) {
    const Character& character = characters[number];
    Player& player = world.create(centre.d);
    auto& info = *player.mutable_game()->mutable_user_info();
    info.set_name(character.name);
    info.set_city_name(character.city);
    info.set_icon_id(character.face);
    // Levels of research are kept by number less one, so the list must reach SCOUT_TECH before its
    // last entry can be set.
    info.mutable_tech_points()->Resize(SCOUT_TECH, 0);
    info.set_tech_points(SCOUT_TECH - 1, 1);
    auto& hero = *player.mutable_game()->mutable_hero_syns();
    hero.set_hero_id(number + 1);
    hero.set_hero_name(character.commander);
    hero.set_level(2 * character.level);
    raiseCity(world, player, character, !isLoner(character) && number % MEMBERS == 0);

    // A spiral around `centre`, which begins with the loners. The nearest one is the weakest: a newcomer can see and beat it.
    int place = (number + int(std::size(characters)) - ALLIANCES * MEMBERS) % int(std::size(characters));
    // Number 8 gets place 0 and wants the tile 2 to the right of the centre; number 9 gets place
    // 1, with distance 3.5 and angle 2.4, which is 2 left and 2 up in y. Number 0 follows at place
    // 4.
    double far = 2.5 + place, turn = 2.4 * place;
    Place wanted{centre.d, centre.x + int(far * std::cos(turn)), centre.y + int(far * std::sin(turn))};
    *info.mutable_position() = freeLandNear(world, wanted).point();
    return player;
}

void found(World& world, Player& leader, const Banner& banner, int look) {
    msg::AllianceInfo identity;
    identity.set_name(banner.name);
    identity.set_abbr(banner.abbr);
    identity.set_announcement(banner.announcement);
    identity.set_open(banner.open);
    identity.set_language(languageConfig.at(1).remark);
    identity.set_icon_bg(look);
    identity.set_icon_fg(look);
    identity.set_color(look);
    // Adds a number if another alliance of the world already has the name or the tag.
    for (int number = 2; foundAlliance(world, leader, identity) != done && number <= 9; ++number) {
        // "Northern Watch" with NWT becomes "Northern Watch 2" with NW2, so the tag keeps its
        // length. The last try is made with 9; after that the leader stays without an alliance.
        identity.set_name(banner.name + (" " + std::to_string(number)));
        identity.set_abbr(std::string(banner.abbr, 2) + std::to_string(number));
    }
}

}  // namespace

bool BotGroup::includes(int64_t userId) const { return std::ranges::count(record().inhabitants(), userId); }

// Leaves out ids for which the world has no player, so the result can be shorter than the list.
std::vector<const Player*> BotGroup::all() const {
    std::vector<const Player*> players;
    for (int64_t id : record().inhabitants())
        if (const Player* one = world.findPlayer(id)) players.push_back(one);
    return players;
}

// Id 0 gives nobody; otherwise the loners would pass for an alliance.
std::vector<const Player*> BotGroup::membersOf(int64_t allianceId) const {
    auto members = all();
    std::erase_if(members, [allianceId](const Player* one) { return !allianceId || allianceOf(*one) != allianceId; });
    return members;
}

// Goes by the alliance that the group's first bot is in now, whatever its name became.
std::vector<const Player*> BotGroup::founded(int which) const {
    return membersOf(allianceOf(*world.findPlayer(record().inhabitants(which * MEMBERS))));
}
std::vector<const Player*> BotGroup::allies() const { return membersOf(allianceOf(host())); }
// Only a host allied with the second group's leader has the first group as rivals. For all others,
// also a host without an alliance, it is the second.
std::vector<const Player*> BotGroup::rivals() const {
    return founded(areAllies(host(), *world.findPlayer(record().inhabitants(MEMBERS))) ? 0 : 1);
}

// Tells whether anybody was created. It can be called again at any time: bots that are there are
// kept and only gaps are filled.
bool BotGroup::moveIn() const {
    if (all().size() == std::size(characters)) return false;
    // Keeps the ids already there and fills the new places with 0.
    edit().mutable_inhabitants()->Resize(std::size(characters), 0);
    int64_t allianceId = 0;
    for (int number = 0; number < int(std::size(characters)); ++number) {
        if (const Player* there = world.findPlayer(record().inhabitants(number))) {
            // Passed on to the next numbers, so that a missing member joins the alliance his
            // neighbours are in.
            allianceId = allianceOf(*there);
            continue;
        }
        Player& player = create(world, number, cityOf(host()));
        // Must come before restock, which finds the character through this list.
        edit().set_inhabitants(number, idOf(player));
        if (kingdom > 1) player.mutable_game()->mutable_user_info()->mutable_name()->append(" " + std::to_string(kingdom));
        restock(player);
        if (isLoner(characters[number])) continue;
        // Numbers 0 and 4 found an alliance, and the three after each of them join it.
        if (number % MEMBERS) joinAlliance(world, player, allianceId);
        else found(world, player, banners[number / MEMBERS], 2 + number / MEMBERS);
        allianceId = allianceOf(player);
    }
    return true;
}

void BotGroup::restock(const Player& bot, Amount troops) const {
    constexpr int TRUCE_ITEM = 76;
    const Character& character = characterOf(*this, bot);
    Player& player = upToDate(world, idOf(bot));
    auto& info = *player.mutable_game()->mutable_user_info();
    // Level 10 gives 800,000 of each resource and half of that of the last.
    double stock = 8000. * character.level * character.level;
    setStock(info, {stock, stock, stock, stock, stock / 2});
    info.set_gold(constant(Constant::resurrectionByGold));
    info.clear_troops();
    // At level 10 a loner has 400 of these and an alliance member 2,500. Troops for a march come
    // on top, so that the bot really owns what it sends.
    addTroops(player, LIGHT_TANK, (isLoner(character) ? 4 : 25) * character.level * character.level);
    if (troops.num) addTroops(player, troops.id, troops.num);
    // Level 10 becomes 9, while level 1 stays. A running construction is left alone.
    if (!findJob(player, BlockStateConfig::BUILD))  // leaves a level to build, so that allies can help
        player.mutable_game()->mutable_buildings()->rbegin()->set_level(std::max(1, character.level - 1));
    if (character.shielded && !hasShield(player)) grantBuff(player, TRUCE_ITEM);
    // Comes last, so that it reckons with the new troops and building level.
    info.set_power(powerOf(player));
}

bool BotGroup::send(const Player& bot, const March& march) const {
    restock(bot, march.troops);
    msg::DispatchTroopReq req;
    req.set_march_type(march.kind);
    *req.mutable_dest() = march.to.point();
    // Whoever holds the tile at this moment is the target.
    req.set_target_id(contentAt(world, march.to).userId);
    req.set_rally_id(march.rallyId);
    req.set_rally_time(rallyTimeConfig.begin()->second.rallyTime);
    if (march.troops.num) setTroops(*req.mutable_troop_info(), {march.troops});
    const auto& hero = bot.game().hero_syns();
    // A commander who is away is left out, and the march goes without him.
    if (march.withCommander && hero.hero_state() == HERO_IN_HOME) req.mutable_troop_info()->set_hero_id(hero.hero_id());
    // The kind of march is part of the loop's condition, so only a resource transport is loaded,
    // with 2500 of each from food to steel.
    for (int resource = RES_NUM::food; march.kind == MARCH_RESOURCE_HELP && resource <= RES_NUM::steel; ++resource) {
        req.mutable_resource_info()->add_resource_type(resource);
        req.mutable_resource_info()->add_resource_num(2500);
    }
    bool sent = act(world, idOf(bot), msg::REQUEST_MATCH_ATTACK_ID, req).result() == done;
    // Stocks up again without the march's troops, so that those added for it do not stay behind in
    // the city.
    if (!sent) restock(bot);
    return sent;
}

}  // namespace server

// How the bots react to other players.
#include <algorithm>

#include "proto/requests/Alliance.h"
#include "proto/requests/AllianceHelp.h"
#include "proto/requests/Hero.h"
#include "proto/requests/Mail.h"
#include "proto/requests/Prison.h"
#include "rules/Mail.h"
#include "rules/Marches.h"
#include "server/Alliance.h"
#include "server/Players.h"
#include "server/Prison.h"
#include "server/Profile.h"
#include "server/bots/BotGroup.h"
#include "server/march/Legs.h"
#include "state/alliance.pb.h"

namespace server {

namespace {

using namespace rules;

constexpr int HOUR = 3600, BETWEEN_VISITS = 600;  // seconds; to their allies, bots seem to log in every `BETWEEN_VISITS`
constexpr Amount ESCORT{LIGHT_TANK, 200};

// Gathers all open calls for help of the bot's alliance into one request. Calls by other bots are
// left out, as are those that this bot has already answered, so a look with nothing new sends no
// request.
void helpWithJobs(const BotGroup& bots, const Player& bot) {
    msg::HelpAllianceReq req;
    for (const Player* member : membersOf(bots.world, allianceOf(bot)))
        for (const auto& help : member->game().alliance_data().helps())
            if (!bots.includes(idOf(*member)) && !std::ranges::count(help.help_users(), idOf(bot)))
                req.add_help_ids(help.help_id());
    if (req.help_ids_size()) act(bots.world, idOf(bot), msg::REQUEST_ALLIANCE_HELP_MEMBER, req);
}

void standByAllies(const BotGroup& bots, const Player& bot) {
    World& world = bots.world;
    for (const Leg& rally : legsWhere(world, leadsRally)) {
        const Player* target = world.findPlayer(rally.target_user_id());
        if (rally.march_type() != MARCH_ENCAMP_RALLY) continue;
        // The escort goes to `src`, where the rally gathers, and not to its target. The bot must
        // share an alliance with both the host and the rally's leader, so bots in other alliances
        // do not join.
        if (areAllies(bot, bots.host()) && areAllies(bot, *world.findPlayer(rally.user_id())))
            bots.send(bot, {MARCH_RALLY, rally.src(), ESCORT, false, rally.rally_id()});
        // Any human ally under threat of a rally gets reinforcements, not only the host. `target`
        // is null if the rally is not aimed at a known player.
        if (target && !bots.includes(idOf(*target)) && areAllies(bot, *target))
            bots.send(bot, {MARCH_REINFORCE, cityOf(*target), ESCORT});
    }
}

void letApplicantsIn(World& world, const Player& bot) {
    if (rankOf(bot) != RANK_LEADER) return;
    // A copy, because accepting applicants can change the list in the record during the loop. The
    // check of the rank comes first: only a member of an alliance has a record to find here.
    const auto applicants = world.find<state::Alliance>(allianceOf(bot))->applicants();
    for (int64_t id : applicants) {
        msg::AcceptApplyReq req;
        req.set_user_id(id);
        req.set_accept(true);
        act(world, idOf(bot), msg::REQUEST_MEMBER_ACCEPT_APPLY, req);
    }
}

void followInvitation(World& world, const Player& bot) {
    for (auto [id, alliance] : world.each<state::Alliance>()) {
        // The alliance is checked again for each invitation, so that a bot who has just accepted
        // one ignores the rest.
        if (allianceOf(bot) || !std::ranges::count(alliance->invited(), idOf(bot))) continue;
        msg::AcceptInviteReq req;
        req.set_alliance_id(id);
        req.set_accept(true);
        act(world, idOf(bot), msg::REQUEST_MEMBER_ACCEPT_INVITE, req);
    }
}

void applyToTheHost(const BotGroup& bots) {
    int64_t allianceId = allianceOf(bots.host());
    if (rankOf(bots.host()) != RANK_LEADER || std::ranges::count(bots.record().courted(), allianceId)) return;
    // Noted before the requests are sent, so that the bots court each alliance once, even if they
    // are refused.
    bots.edit().add_courted(allianceId);
    msg::ApplyJoinReq req;
    req.set_alliance_id(allianceId);
    auto all = bots.all();
    // Takes the second and third bot from the end; of twelve, these are the eleventh and the
    // tenth. The list must hold at least three, which is why look calls react only when no bot is
    // missing.
    for (const Player* loner : {all.end()[-2], all.end()[-3]}) act(bots.world, idOf(*loner), msg::REQUEST_APPLY_JOIN_ALLI, req);
}

void answerLetters(const BotGroup& bots) {
    // Copied before the queue is emptied, so each letter gets one answer. A letter whose writer no
    // longer exists is dropped.
    const auto letters = bots.record().unanswered();
    bots.edit().clear_unanswered();
    for (const auto& letter : letters) {
        const Player* writer = bots.world.findPlayer(letter.from());
        if (!writer) continue;
        msg::SendMailRequest req;
        req.set_send_mail_type(MAIL_TO_PLAYER);
        req.add_dest_ids(letter.from());
        req.add_dest_names(nameOf(*writer));
        req.set_title("Thank you");
        req.set_content("Thanks for writing, neighbor. See you on the map!");
        act(bots.world, letter.to(), msg::REQUEST_SEND_MAIL, req);
    }
}

void careForCommanders(const BotGroup& bots, const Player& bot) {
    World& world = bots.world;
    const auto& hero = bot.game().hero_syns();
    // A commander who already has a bounty is skipped. Otherwise the bot's cash is set to exactly
    // the bounty before the request, whatever it was: for a commander of level 5, to 5000.
    if (hero.hero_state() == HERO_CAUGHT && !hero.money()) {
        msg::AddHeroReleaseRewardMoneyRequest req;
        req.set_add_money(1000 * hero.level());
        upToDate(world, idOf(bot)).mutable_game()->mutable_user_info()->set_cash(req.add_money());
        act(world, idOf(bot), msg::REQUEST_COMMADER_BOUNTY, req);
    }
    if (hero.hero_state() == HERO_KILLED) {
        // Restocking comes first, so that the request to revive the commander finds the bot's
        // usual stocks.
        bots.restock(bot);
        act(world, idOf(bot), msg::REQUEST_COMMADER_RELIVE, {});
    }
    const auto prisoners = prisonersOf(bot);
    for (const auto& prisoner : prisoners) {
        // Allies go free at the first look. Others stay until their execution time, for which
        // nextLook wakes the bots even while the host is away. A time equal to now already counts
        // as reached.
        if (areAllies(bot, *world.findPlayer(prisoner.player_id()))) {
            msg::ReleaseHeroRequest req;
            req.set_dest_user_id(prisoner.player_id());
            act(world, idOf(bot), msg::REQUEST_PRISON_RELEASE, req);
        } else if (double(prisoner.to_execute_time()) <= world.now()) {
            msg::BeheadHeroRequest req;
            req.set_dest_user_id(prisoner.player_id());
            act(world, idOf(bot), msg::REQUEST_COMMANDER_EXCUTE, req);
        }
    }
}

// Recalls troops that have camped or gathered for an hour, and restores a city an hour after a defeat.
void tidyUp(const BotGroup& bots, const Player& bot) {
    World& world = bots.world;
    auto hasStayed = [&](const Leg& leg) {
        bool camps = leg.march_type() == MARCH_ENCAMP_MAP || leg.march_type() == MARCH_ENCAMP_RESOURCE;
        // Counts from the start of the leg: one that started at 10000 is recalled at the first
        // look from 13600 on.
        return leg.user_id() == idOf(bot) && camps && world.now() >= double(leg.start_time() + HOUR);
    };
    for (const Leg& leg : legsWhere(world, hasStayed)) recall(world, upToDate(world, leg.user_id()), leg.march_id());

    const auto& info = bot.game().user_info();
    bool beaten = info.last_defend_time() && !info.last_defend_victory();
    if (!beaten || world.now() < double(info.last_defend_time() + HOUR)) return;
    bots.restock(bot);
    // Forgets the defeat, so that the city is restored once and not again at every later look.
    world.editPlayer(idOf(bot))->mutable_game()->mutable_user_info()->clear_last_defend_time();
}

}  // namespace

// Needs a host who lives in the kingdom, which look checks before the call. Letters and the
// application to the host concern the whole group and are handled once; the rest is done bot by
// bot. Joining an alliance comes before helping and defending, so that a new member can take part
// in the same look.
void react(const BotGroup& bots) {
    answerLetters(bots);
    applyToTheHost(bots);
    for (const Player* bot : bots.all()) {
        followInvitation(bots.world, *bot);
        letApplicantsIn(bots.world, *bot);
        helpWithJobs(bots, *bot);
        standByAllies(bots, *bot);
        careForCommanders(bots, *bot);
        tidyUp(bots, *bot);
        // Renews the bot's last visit once it is 600 seconds old.
        if (bots.world.now() >= double(lastSeen(*bot) + BETWEEN_VISITS)) see(bots.world, *bots.world.editPlayer(idOf(*bot)));
    }
}

}  // namespace server

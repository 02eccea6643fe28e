// What the inhabitants do because somebody else has done something. They look at how things stand, so nothing is missed or done
// twice.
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
#include "server/inhabitants/Neighbours.h"
#include "server/march/Legs.h"
#include "state/alliance.pb.h"

namespace server {

namespace {

using namespace rules;

constexpr int HOUR = 3600, BETWEEN_VISITS = 600;  // to the game, as their allies see it
constexpr Amount ESCORT{LIGHT_TANK, 200};

// One request gathers the helps this inhabitant has not given yet, so several open jobs are
// answered at once and nothing is sent when there are none. Jobs of other inhabitants are passed
// over, and an id already in help_users marks a help as given.
void helpWithJobs(const Neighbours& neighbours, const Player& inhabitant) {
    msg::HelpAllianceReq req;
    for (const Player* member : membersOf(neighbours.world, allianceOf(inhabitant)))
        for (const auto& help : member->game().alliance_data().helps())
            if (!neighbours.includes(idOf(*member)) && !std::ranges::count(help.help_users(), idOf(inhabitant)))
                req.add_help_ids(help.help_id());
    if (req.help_ids_size()) act(neighbours.world, idOf(inhabitant), msg::REQUEST_ALLIANCE_HELP_MEMBER, req);
}

// A rally can be answered from both sides. An inhabitant in the host's alliance joins it if an
// ally leads it, and an inhabitant allied with the target reinforces the target's city, unless the
// target is an inhabitant too.
void standByAllies(const Neighbours& neighbours, const Player& inhabitant) {
    World& world = neighbours.world;
    for (const Leg& rally : legsWhere(world, leadsRally)) {
        const Player* target = world.look(rally.target_user_id());
        if (rally.march_type() != MARCH_ENCAMP_RALLY) continue;
        if (areAllies(inhabitant, neighbours.host()) && areAllies(inhabitant, *world.look(rally.user_id())))
            neighbours.send(inhabitant, {MARCH_RALLY, rally.src(), ESCORT, false, rally.rally_id()});
        if (target && !neighbours.includes(idOf(*target)) && areAllies(inhabitant, *target))
            neighbours.send(inhabitant, {MARCH_REINFORCE, cityOf(*target), ESCORT});
    }
}

void letApplicantsIn(World& world, const Player& inhabitant) {
    if (rankOf(inhabitant) != RANK_LEADER) return;
    // A copy, so the loop keeps a list of its own while the accept requests work on the alliance.
    const auto applicants = world.find<state::Alliance>(allianceOf(inhabitant))->applicants();
    for (int64_t id : applicants) {
        msg::AcceptApplyReq req;
        req.set_user_id(id);
        req.set_accept(true);
        act(world, idOf(inhabitant), msg::REQUEST_MEMBER_ACCEPT_APPLY, req);
    }
}

void followInvitation(World& world, const Player& inhabitant) {
    for (auto [id, alliance] : world.each<state::Alliance>()) {
        // The membership is asked again for each alliance, so an inhabitant who has just joined
        // one leaves further invitations alone.
        if (allianceOf(inhabitant) || !std::ranges::count(alliance->invited(), idOf(inhabitant))) continue;
        msg::AcceptInviteReq req;
        req.set_alliance_id(id);
        req.set_accept(true);
        act(world, idOf(inhabitant), msg::REQUEST_MEMBER_ACCEPT_INVITE, req);
    }
}

// Two inhabitants apply when the host leads an alliance. They are the second and third from the
// end of the list, so with ten inhabitants those at index 8 and 7; the list must hold at least
// three.
void applyToTheHost(const Neighbours& neighbours) {
    int64_t allianceId = allianceOf(neighbours.host());
    if (rankOf(neighbours.host()) != RANK_LEADER || std::ranges::count(neighbours.record().courted(), allianceId)) return;
    // Recorded before the requests go out and kept whatever comes of them: a refused application
    // is not repeated for this alliance.
    neighbours.edit().add_courted(allianceId);
    msg::ApplyJoinReq req;
    req.set_alliance_id(allianceId);
    auto all = neighbours.all();
    for (const Player* loner : {all.end()[-2], all.end()[-3]})
        act(neighbours.world, idOf(*loner), msg::REQUEST_APPLY_JOIN_ALLI, req);
}

void answerLetters(const Neighbours& neighbours) {
    // Copied before the list is cleared, since a reference would leave the loop with nothing to
    // answer. Letters whose writer cannot be found are dropped.
    const auto letters = neighbours.record().unanswered();
    neighbours.edit().clear_unanswered();
    for (const auto& letter : letters) {
        const Player* writer = neighbours.world.look(letter.from());
        if (!writer) continue;
        msg::SendMailRequest req;
        req.set_send_mail_type(MAIL_TO_PLAYER);
        req.add_dest_ids(letter.from());
        req.add_dest_names(nameOf(*writer));
        req.set_title("Thank you");
        req.set_content("Thanks for writing, neighbor. See you on the map!");
        act(neighbours.world, letter.to(), msg::REQUEST_SEND_MAIL, req);
    }
}

void careForCommanders(const Neighbours& neighbours, const Player& inhabitant) {
    World& world = neighbours.world;
    const auto& hero = inhabitant.game().hero_syns();
    // A caught commander gets a bounty only while none is set. The cash is set, not raised, to
    // just the sum offered: at level 12 that is 12000, whatever the city had before.
    if (hero.hero_state() == HERO_CAUGHT && !hero.money()) {
        msg::AddHeroReleaseRewardMoneyRequest req;
        req.set_add_money(1000 * hero.level());
        upToDate(world, idOf(inhabitant)).mutable_game()->mutable_user_info()->set_cash(req.add_money());
        act(world, idOf(inhabitant), msg::REQUEST_COMMADER_BOUNTY, req);
    }
    if (hero.hero_state() == HERO_KILLED) {
        neighbours.restock(inhabitant);
        act(world, idOf(inhabitant), msg::REQUEST_COMMADER_RELIVE, {});
    }
    // Prisoners who are allies are released at once; others are held until their execution time
    // has come. The list is a copy, so the requests cannot change it under the loop.
    const auto prisoners = prisonersOf(inhabitant);
    for (const auto& prisoner : prisoners) {
        if (areAllies(inhabitant, *world.look(prisoner.player_id()))) {
            msg::ReleaseHeroRequest req;
            req.set_dest_user_id(prisoner.player_id());
            act(world, idOf(inhabitant), msg::REQUEST_PRISON_RELEASE, req);
        } else if (double(prisoner.to_execute_time()) <= world.now()) {
            msg::BeheadHeroRequest req;
            req.set_dest_user_id(prisoner.player_id());
            act(world, idOf(inhabitant), msg::REQUEST_COMMANDER_EXCUTE, req);
        }
    }
}

// Camps are struck after an hour, and an hour after a defeat a city is itself again.
void tidyUp(const Neighbours& neighbours, const Player& inhabitant) {
    World& world = neighbours.world;
    auto hasStayed = [&](const Leg& leg) {
        bool camps = leg.march_type() == MARCH_ENCAMP_MAP || leg.march_type() == MARCH_ENCAMP_RESOURCE;
        return leg.user_id() == idOf(inhabitant) && camps && world.now() >= double(leg.start_time() + HOUR);
    };
    for (const Leg& leg : legsWhere(world, hasStayed)) recall(world, upToDate(world, leg.user_id()), leg.march_id());

    const auto& info = inhabitant.game().user_info();
    bool beaten = info.last_defend_time() && !info.last_defend_victory();
    if (!beaten || world.now() < double(info.last_defend_time() + HOUR)) return;
    neighbours.restock(inhabitant);
    // Ends this defeat: without a defend time the city no longer counts as beaten, so it is
    // restocked once for a defeat and not on each pass.
    world.player(idOf(inhabitant))->mutable_game()->mutable_user_info()->clear_last_defend_time();
}

}  // namespace

// Letters and the application to the host come first, then each inhabitant in turn. Invitations
// and applicants are settled before help and marches, because those depend on who is allied with
// whom.
void react(const Neighbours& neighbours) {
    answerLetters(neighbours);
    applyToTheHost(neighbours);
    for (const Player* inhabitant : neighbours.all()) {
        followInvitation(neighbours.world, *inhabitant);
        letApplicantsIn(neighbours.world, *inhabitant);
        helpWithJobs(neighbours, *inhabitant);
        standByAllies(neighbours, *inhabitant);
        careForCommanders(neighbours, *inhabitant);
        tidyUp(neighbours, *inhabitant);
        // Someone last seen at 1000 is seen again from 1600 on.
        if (neighbours.world.now() >= double(lastSeen(*inhabitant) + BETWEEN_VISITS))
            see(neighbours.world, *neighbours.world.player(idOf(*inhabitant)));
    }
}

}  // namespace server

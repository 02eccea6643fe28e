/*
 * Decides whom a kingdom's bots play around and wakes them at intervals. A player's sync, or
 * addBots for players already online, leads to notice, which picks a host and sets `next_look` in
 * the kingdom's record. When that time comes, look replaces an absent host, creates missing bots
 * or lets the existing ones react and act, and then sets the next time. Letters to bots wait in
 * the same record until the bots react.
 */
#include "server/bots/Bots.h"

#include "proto/prison.pb.h"
#include "rules/Mail.h"
#include "server/Control.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Prison.h"
#include "server/bots/BotGroup.h"

namespace server {

namespace {

// The record with this number marks, by existing, that bots are switched on: addBots creates it,
// and notice does nothing without it.
constexpr int64_t SWITCH = 0;
constexpr double BETWEEN_LOOKS = 60;
constexpr int LOOKS_A_DEED = 10;

// Returns nullptr if the host no longer lives in this kingdom.
const Player* hostOf(const World& world, int kingdom) {
    const Player* host = world.findPlayer(world.find<state::Neighbourhood>(kingdom)->host());
    return host && kingdomOf(*host) == kingdom ? host : nullptr;
}

void notice(World& world, const Player& human) {
    const auto known = world.find<state::Neighbourhood>(kingdomOf(human));
    if (!world.find<state::Neighbourhood>(SWITCH) || (known && BotGroup{world, kingdomOf(human)}.includes(idOf(human)))) return;
    const Player* host = known ? hostOf(world, kingdomOf(human)) : nullptr;
    auto& record = world.edit<state::Neighbourhood>(kingdomOf(human));
    record.set_host(idOf(host && world.isConnected(idOf(*host)) ? *host : human));
    // In a new kingdom the first look is due at once, in a known one after 60 seconds. A look that
    // is already due sooner keeps its time.
    double soon = world.now() + (known ? BETWEEN_LOOKS : 0);
    if (!record.next_look() || record.next_look() > soon) record.set_next_look(soon);
}

// Replaces a host who is offline, or has moved away, by another player who is online.
void findHost(const BotGroup& bots) {
    const World& world = bots.world;
    const Player* host = hostOf(world, bots.kingdom);
    if (host && world.isConnected(idOf(*host))) return;
    for (const auto& [id, player] : world.all())
        if (kingdomOf(player) == bots.kingdom && world.isConnected(id) && !bots.includes(id)) return bots.edit().set_host(id);
}

// Returns when the bots act next. While the host is away, they only wake up to execute prisoners. If the host's computer has
// slept with the game open, they also look again soon: the client does not report its return.
double nextLook(const BotGroup& bots) {
    const World& world = bots.world;
    const int64_t host = bots.record().host();
    double now = world.now(), next = world.isConnected(host) ? world.realNow() + BETWEEN_LOOKS : 0;
    if (world.isPlaying(host)) return next;
    // Only times still ahead count, as a past one would wake the bots again at once. A result of 0
    // means that no look is planned.
    for (const Player* bot : bots.all())
        for (const auto& prisoner : prisonersOf(*bot))
            if (auto time = double(prisoner.to_execute_time()); time > now && (!next || time < next)) next = time;
    return next;
}

void look(World& world, int64_t kingdom) {
    BotGroup bots{world, int(kingdom)};
    // Cleared first, so that the early return below leaves no look planned: without a host, the
    // bots sleep until notice sets a new time.
    bots.edit().clear_next_look();
    findHost(bots);
    if (!hostOf(world, bots.kingdom)) return;
    if (!bots.moveIn()) {
        react(bots);
        const int64_t host = bots.record().host();
        // Counts looks for each host separately, and only while that host is playing. Looks 1 to 9
        // bring no deed, look 10 brings turn 0 and look 20 turn 1.
        int looks = world.isPlaying(host) ? ++(*bots.edit().mutable_looks())[host] : 0;
        if (looks && looks % LOOKS_A_DEED == 0) doDeed(bots, looks / LOOKS_A_DEED - 1);
    }
    bots.edit().set_next_look(nextLook(bots));
}

double due(const state::Neighbourhood& record) { return record.next_look(); }

const RecordTimer looking{due, look};

const OnSync entering{[](World& world, Player& player, msg::SyncDateResp&) { notice(world, player); }};

const OnLetter written{[](World& world, int64_t userId, const msg::MailBean& mail) {
    BotGroup bots{world, kingdomOf(*world.findPlayer(userId))};
    if (!world.find<state::Neighbourhood>(bots.kingdom) || mail.mail_send_type_enum() != rules::MAIL_TO_PLAYER) return;
    // Only letters from people are queued. If bots also answered each other, every answer would
    // call for another.
    if (!bots.includes(userId) || bots.includes(mail.send_id())) return;
    auto& letter = *bots.edit().add_unanswered();
    letter.set_to(userId);
    letter.set_from(mail.send_id());
}};

const Command command{"inhabitants", [](World& world, std::istream&) -> std::string {
                          addBots(world);
                          return "";
                      }};

}  // namespace

void addBots(World& world) {
    world.edit<state::Neighbourhood>(SWITCH);
    for (const auto& [id, player] : world.all())
        if (world.isConnected(id)) notice(world, player);
    world.commit();
}

}  // namespace server

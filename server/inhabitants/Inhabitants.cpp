/*
 * Runs the inhabitants of each kingdom around a host, a human player whose presence sets their
 * pace. A login leads to notice, which plans a look; when it is due, look finds a host, lets
 * inhabitants move in or act, and plans the next one. Letters to inhabitants are queued in the
 * same record of the kingdom. Logins and letters have no effect here until the order has created
 * the record that serves as the switch.
 */
#include "server/inhabitants/Inhabitants.h"

#include "proto/prison.pb.h"
#include "rules/Mail.h"
#include "server/Control.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Prison.h"
#include "server/inhabitants/Neighbours.h"

namespace server {

namespace {

// The key of a record that stands for no kingdom: its mere existence turns the inhabitants on.
constexpr int64_t SWITCH = 0;
constexpr double BETWEEN_LOOKS = 60;
constexpr int LOOKS_A_DEED = 10;

// Nobody when he has moved to another kingdom.
const Player* hostOf(const World& world, int kingdom) {
    // The record of the kingdom must exist, as it is dereferenced unchecked.
    const Player* host = world.look(world.find<state::Neighbourhood>(kingdom)->host());
    return host && kingdomOf(*host) == kingdom ? host : nullptr;
}

void notice(World& world, const Player& human) {
    const auto known = world.find<state::Neighbourhood>(kingdomOf(human));
    if (!world.find<state::Neighbourhood>(SWITCH) || (known && Neighbours{world, kingdomOf(human)}.includes(idOf(human)))) return;
    const Player* host = known ? hostOf(world, kingdomOf(human)) : nullptr;
    auto& record = world.edit<state::Neighbourhood>(kingdomOf(human));
    // A connected host keeps his place; otherwise the newcomer takes it.
    record.set_host(idOf(host && world.isConnected(idOf(*host)) ? *host : human));
    double soon = world.now() + (known ? BETWEEN_LOOKS : 0);
    // A look is only ever moved forward: one planned in 20 seconds stays, one in 300 becomes one
    // in 60.
    if (!record.next_look() || record.next_look() > soon) record.set_next_look(soon);
}

// Whoever plays takes the place of a host who does not.
void findHost(const Neighbours& neighbours) {
    const World& world = neighbours.world;
    const Player* host = hostOf(world, neighbours.kingdom);
    if (host && world.isConnected(idOf(*host))) return;
    // If nobody suits, the old host stays in the record.
    for (const auto& [id, player] : world.all())
        if (kingdomOf(player) == neighbours.kingdom && world.isConnected(id) && !neighbours.includes(id))
            return neighbours.edit().set_host(id);
}

// While he is away, only an execution is worth looking up for. Whoever has slept with the game open is back without a word.
double nextLook(const Neighbours& neighbours) {
    const World& world = neighbours.world;
    const int64_t host = neighbours.record().host();
    // 0 means that no look is planned. For an absent host with executions in 500 and 200 seconds,
    // the result is the one in 200.
    double now = world.now(), next = world.isConnected(host) ? world.awake() + BETWEEN_LOOKS : 0;
    if (world.isPlaying(host)) return next;
    for (const Player* inhabitant : neighbours.all())
        for (const auto& prisoner : prisonersOf(*inhabitant))
            if (auto time = double(prisoner.to_execute_time()); time > now && (!next || time < next)) next = time;
    return next;
}

void look(World& world, int64_t kingdom) {
    Neighbours neighbours{world, int(kingdom)};
    neighbours.edit().clear_next_look();
    findHost(neighbours);
    // Without a host the time stays cleared, so the kingdom rests until notice plans a look.
    if (!hostOf(world, neighbours.kingdom)) return;
    if (!neighbours.moveIn()) {
        react(neighbours);
        const int64_t host = neighbours.record().host();
        // Counted for each host apart, and only while he plays. Look 10 brings deed 0, look 20
        // deed 1.
        int looks = world.isPlaying(host) ? ++(*neighbours.edit().mutable_looks())[host] : 0;
        if (looks && looks % LOOKS_A_DEED == 0) doDeed(neighbours, looks / LOOKS_A_DEED - 1);
    }
    neighbours.edit().set_next_look(nextLook(neighbours));
}

double due(const state::Neighbourhood& record) { return record.next_look(); }

const RecordUpkeep looking{due, look};

const OnSync entering{[](World& world, Player& player, msg::SyncDateResp&) { notice(world, player); }};

const OnLetter written{[](World& world, int64_t userId, const msg::MailBean& mail) {
    Neighbours neighbours{world, kingdomOf(*world.look(userId))};
    if (!world.find<state::Neighbourhood>(neighbours.kingdom) || mail.mail_send_type_enum() != rules::MAIL_TO_PLAYER) return;
    // Only letters from outside are queued, not those between inhabitants.
    if (!neighbours.includes(userId) || neighbours.includes(mail.send_id())) return;
    auto& letter = *neighbours.edit().add_unanswered();
    letter.set_to(userId);
    letter.set_from(mail.send_id());
}};

const Order order{"inhabitants", [](World& world, std::istream&) { return welcomeInhabitants(world), std::string(); }};

}  // namespace

void welcomeInhabitants(World& world) {
    // Must come first, since notice does nothing without this record.
    world.edit<state::Neighbourhood>(SWITCH);
    for (const auto& [id, player] : world.all())
        if (world.isConnected(id)) notice(world, player);
    world.commit();
}

}  // namespace server

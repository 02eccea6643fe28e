/*
 * Keeps the table of request handlers and runs them against the world. `act` looks up a handler
 * and calls it in a transaction, and the handler's wrapper uses `answerPlayer` to settle the world
 * and bring the player up to date before the subject's own function runs.
 */
#include "server/Handler.h"

#include <cstdio>
#include <cstdlib>
#include <map>
#include <stdexcept>

#include "proto/Names.h"
#include "server/Deeds.h"

namespace server {

namespace {
// Created at first use, because handlers defined as global objects in other source files may
// register before this file's globals exist.
std::map<int, Handler::Raw>& handlers() {
    static std::map<int, Handler::Raw> all;
    return all;
}
}  // namespace

void Handler::add(int requestId, Raw answer) {
    // `emplace` does not replace an existing entry, so a second handler for an id ends the program
    // instead of depending on the order of registration.
    if (handlers().emplace(requestId, std::move(answer)).second) return;
    const msg::Name* request = msg::findRequest(requestId);
    std::fprintf(stderr, "%s is answered in two places\n", request ? request->name : "A request");
    std::abort();
}

std::vector<int> Handler::known() {
    std::vector<int> ids;
    for (const auto& [id, answer] : handlers()) ids.push_back(id);
    return ids;
}

const Handler::Raw* Handler::find(int requestId) {
    auto found = handlers().find(requestId);
    return found == handlers().end() ? nullptr : &found->second;
}

int Handler::answerPlayer(World& world, int64_t userId, const std::function<int(Player&)>& answer) {
    if (!world.settle()) return serverError;
    Player* player = world.editPlayer(userId);
    if (!player) return badRequest;
    produce(*player, world.now());
    // Taken after `produce`, so that only the request itself counts: from 500 to 380 gold reports
    // 120. Gains and refused requests report nothing.
    int64_t gold = player->game().user_info().gold();
    int result = answer(*player);
    if (int64_t spent = gold - player->game().user_info().gold(); result == done && spent > 0)
        tellDeed(world, *player, {Deed::spentGold, 0, spent});
    return result;
}

Reply plainAnswer(int result) {
    msg::CommonResp answer;
    answer.set_result(result);
    return {result, answer.SerializeAsString()};
}

Reply act(World& world, int64_t userId, int requestId, std::string_view body) {
    const Handler::Raw* known = Handler::find(requestId);
    if (!known) throw std::logic_error("request " + std::to_string(requestId) + " is not known here");
    // Keeps earlier changes out of this transaction, so that a refusal undoes only the request's
    // own.
    world.commit();
    Reply reply;
    bool kept = world.transaction("request " + std::to_string(requestId) + " of " + std::to_string(userId), [&] {
        reply = (*known)(world, userId, body);
        return reply.result == done;
    });
    // If the handler succeeded but its changes were not kept, its answer would be false and is
    // replaced. A refusal keeps its own answer.
    return !kept && reply.result == done ? plainAnswer(serverError) : reply;
}

msg::SyncDateResp fullSyncOf(World& world, Player& player) {
    produce(player, world.now());
    // A copy: what the listeners add to it does not end up in the player's stored game.
    msg::SyncDateResp resp = player.game();
    OnSync::tell(world, player, resp);
    return resp;
}

}  // namespace server

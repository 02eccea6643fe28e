#include "server/Control.h"

#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>

#include <map>
#include <memory>
#include <random>
#include <sstream>
#include <stdexcept>

#include "proto/Names.h"
#include "proto/Notifies.h"
#include "proto/common.pb.h"
#include "proto/map.pb.h"
#include "proto/prison.pb.h"
#include "rules/Commander.h"
#include "server/Account.h"
#include "server/FileStore.h"
#include "server/Handler.h"
#include "server/JsonText.h"
#include "server/Players.h"
#include "server/Prison.h"
#include "server/Server.h"
#include "server/World.h"

namespace server {

namespace {

struct Refusal : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A running command: `words` contains its arguments, and `answer` is returned after the "ok".
struct Call {
    World& world;
    Server& server;
    std::istringstream words;
    std::ostringstream answer{};

    template <class T = std::string>
    T next() {
        T word{};
        if (!(words >> word)) throw Refusal("a word is missing or wrong");
        return word;
    }
    std::string rest() { return {std::istreambuf_iterator<char>(words >> std::ws), {}}; }
    Player& player() {
        Player* found = world.editPlayer(next<int64_t>());
        if (!found) throw Refusal("no such player");
        return *found;
    }
    const msg::Name& request() {
        std::string name = next();
        const msg::Name* found = msg::findRequest(name);
        if (!found) throw Refusal("no such request: " + name);
        return *found;
    }
};

std::string encode(const msg::Name& name, const std::string& text) {
    using namespace google::protobuf;
    const Descriptor* kind = DescriptorPool::generated_pool()->FindMessageTypeByName(name.message);
    std::unique_ptr<Message> message(MessageFactory::generated_factory()->GetPrototype(kind)->New());
    if (!TextFormat::ParseFromString(text, message.get())) throw Refusal("no " + std::string(name.message) + ": " + text);
    return message->SerializeAsString();
}

void load(Call& call) {
    std::string file = call.next();
    int64_t id = call.world.load(file);
    if (!id) throw Refusal("no player in " + file);
    call.answer << id << ' ' << issueToken(*call.world.editPlayer(id));
}

void move(Call& call) {
    const Player& player = call.player();
    if (player.game().troop_info().march_info_size()) throw Refusal("the player has troops on the map");
    bool isCaught = player.game().hero_syns().hero_state() == rules::HERO_CAUGHT;
    if (isCaught || !prisonersOf(player).empty()) throw Refusal("a commander is held");
    int64_t before = idOf(player);
    msg::TeleportNotifyResp news;
    news.set_new_user_id(idOf(call.world.move(before, call.next<int>())));
    call.world.push(before, msg::REQUEST_NOTIFY_ID::TELEPORT_NOTIFY.id, news);
}

void refuse(Call& call) {
    const msg::Name& request = call.request();
    call.server.refuse(request.id, call.next<int>());
}

void push(Call& call) {
    std::string name = call.next();
    const msg::Name* channel = msg::findPush(name);
    if (!channel) throw Refusal("no such push: " + name);
    call.server.pushToAll(channel->id, encode(*channel, call.rest()));
}

void ask(Call& call) {
    auto userId = call.next<int64_t>();
    const msg::Name& request = call.request();
    int result = act(call.world, userId, request.id, encode(request, call.rest())).result;
    if (result != done) throw Refusal(std::string(request.name) + " is refused with " + std::to_string(result));
}

// Sends frames with random contents, then bytes that are not a frame.
void makeNoise(Call& call) {
    std::minstd_rand random(call.next<unsigned>());
    std::string body(1000, 0), bytes;
    for (unsigned id = 0; id < 200; ++id) {
        for (char& byte : body) byte = char(random());
        bytes += msg::encodeFrame({msg::Frame::Kind(random() % 3), id, uint32_t(random() % 20), body.substr(random() % 1000)});
    }
    call.server.sendRaw(bytes + "GET / HTTP/1.1\r\n");
}

void writeState(Call& call) {
    call.world.settle();
    call.answer << hex(fullSyncOf(call.world, call.player()).SerializeAsString());
    call.world.rollBack();
}

const std::map<std::string, void (*)(Call&)> serverCommands{
    // --- the clock
    // steer: stops the clock, which then moves only by `date` and `pass`
    {"steer", [](Call& call) { call.world.useManualClock(); }},
    // date EPOCH: sets the clock
    {"date", [](Call& call) { call.world.setNow(call.next<double>()); }},
    // now -> EPOCH
    {"now", [](Call& call) { call.answer << call.world.now(); }},
    // pass SECONDS -> PUSHES: moves the clock, runs all events on the way, and returns `Server::pushCount`
    {"pass",
     [](Call& call) {
         call.world.advance(call.next<double>());
         call.answer << call.server.pushCount();
     }},
    // due -> the seconds until the next event, or -1
    {"due",
     [](Call& call) {
         double next = call.world.nextDue();
         call.answer << (next > 0 ? std::max(0., next - call.world.now()) : -1);
     }},

    // --- the world
    // load FILE -> USER TOKEN: loads a prepared player, with the other players and records in the file
    {"load", load},
    // move USER KINGDOM: moves a player to another kingdom, and notifies the client
    {"move", move},
    // state USER -> the full sync that the player's client would get now, in hexadecimal digits
    {"state", writeState},
    // ask USER REQUEST TEXT: carries out a request of any player, given as Protocol Buffers text
    {"ask", ask},
    // push NAME TEXT: sends a push, given as Protocol Buffers text, to every player
    {"push", push},

    // --- the web services
    // file PATH TEXT: sets the file at a path; without a text, the path answers 404
    {"file",
     [](Call& call) {
         std::string path = call.next();
         publish(path, call.rest());
     }},
    // release VERSION FOLDER: publishes the folder's files as an update to that version
    {"release",
     [](Call& call) {
         std::string version = call.next();
         if (!release(version, call.rest())) throw Refusal("no key to sign with");
     }},

    // habit newsFirst, turned, bare, full or own: writes messages as other servers may
    {"habit", [](Call& call) { call.server.adopt(habitNamed(call.next())); }},

    // --- a bad connection
    // refuse REQUEST CODE: answers the next request of that name with that result
    {"refuse", refuse},
    // unmet -> REQUEST...: those for which `refuse` still waits
    {"unmet", [](Call& call) { call.answer << call.server.unmetRefusals(); }},
    // drop: carries out the next request of the game, but loses its answer
    {"drop", [](Call& call) { call.server.dropAnswer(); }},
    // drops -> 1 while `drop` still waits for a request
    {"drops", [](Call& call) { call.answer << call.server.drops(); }},
    // lose N: loses the Nth answer from now on, counting those of the web services, too
    {"lose", [](Call& call) { call.server.loseAnswer(call.next<int>()); }},
    // loses -> how many answers until `lose` takes effect; 0 if it does not wait
    {"loses", [](Call& call) { call.answer << call.server.loses(); }},
    // die: kills the server when half of the game's next answer has been sent
    {"die", [](Call& call) { call.server.dieAnswering(); }},
    // stall: receives and sends nothing until `go on`
    {"stall", [](Call& call) { call.server.stall(true); }},
    {"go", [](Call& call) { call.server.stall(false); }},
    // cut: closes all connections
    {"cut", [](Call& call) { call.server.cut(); }},
    // hush: closes the connections of the chat
    {"hush", [](Call& call) { call.server.cutChat(); }},
    // noise SEED: sends random bytes to every player
    {"noise", makeNoise},
    // listen -> PORT: opens another port of this server
    {"listen", [](Call& call) { call.answer << call.server.listen(0); }},
};

std::map<std::string, Command::Run>& subjectCommands() {
    static std::map<std::string, Command::Run> all;
    return all;
}

}  // namespace

Command::Command(const std::string& name, Run run) { subjectCommands()[name] = run; }

std::string control(World& world, Server& server, const std::string& line) {
    Call call{world, server, std::istringstream(line)};
    call.answer << std::fixed;
    try {
        std::string name = call.next();
        if (auto found = serverCommands.find(name); found != serverCommands.end()) {
            found->second(call);
        } else if (auto own = subjectCommands().find(name); own != subjectCommands().end()) {
            std::string fault = own->second(world, call.words);
            if (!fault.empty()) throw Refusal(fault);
        } else {
            throw Refusal("no such command");
        }
    } catch (const Refusal& refusal) {
        world.rollBack();
        return "no " + line + ": " + refusal.what();
    }
    std::string answer = call.answer.str();
    return answer.empty() ? "ok" : "ok " + answer;
}

}  // namespace server

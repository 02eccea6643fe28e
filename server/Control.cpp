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

// What an order has to work with. It reads the words behind its name, and its answer stands behind the "ok".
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

// A message given as text, in the form in which it goes over the line.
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

// Messages that make no sense, and then not even frames.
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
    call.answer << hex(everythingOf(call.world, call.player()).SerializeAsString());
    call.world.rollBack();
}

const std::map<std::string, void (*)(Call&)> serverCommands{
    // --- the clock
    // steer: it stands still from now on
    {"steer", [](Call& call) { call.world.useManualClock(); }},
    // date EPOCH
    {"date", [](Call& call) { call.world.setNow(call.next<double>()); }},
    // now -> EPOCH
    {"now", [](Call& call) { call.answer << call.world.now(); }},
    // pass SECONDS -> the number of pushes so far, after all that was due on the way has happened
    {"pass",
     [](Call& call) {
         call.world.advance(call.next<double>());
         call.answer << call.server.pushCount();
     }},
    // due -> the seconds until something happens, or -1
    {"due",
     [](Call& call) {
         double next = call.world.nextDue();
         call.answer << (next > 0 ? std::max(0., next - call.world.now()) : -1);
     }},

    // --- the world
    // load FILE -> USER TOKEN: a prepared player with his world, and his way into the game
    {"load", load},
    // move USER KINGDOM: the player's city stands in another kingdom from now on; he is told
    {"move", move},
    // state USER -> all that his client would be told now, in hexadecimal digits
    {"state", writeState},
    // ask USER REQUEST TEXT: another player asks for something, in a message given as Protocol Buffers text
    {"ask", ask},
    // push CHANNEL TEXT: tells every player such a message
    {"push", push},

    // --- the web services
    // file PATH TEXT: they answer with that text there; without one, there is nothing
    {"file",
     [](Call& call) {
         std::string path = call.next();
         publish(path, call.rest());
     }},
    // release VERSION FOLDER: its files are an update to that version
    {"release",
     [](Call& call) {
         std::string version = call.next();
         if (!release(version, call.rest())) throw Refusal("no key to sign with");
     }},

    // habit newsFirst, turned, bare, full or own: speaks as other servers may
    {"habit", [](Call& call) { call.server.adopt(habitNamed(call.next())); }},

    // --- a bad line
    // refuse REQUEST CODE: the next request of that name gets that result
    {"refuse", refuse},
    // unmet -> REQUEST..., those that were to be refused and have not come
    {"unmet", [](Call& call) { call.answer << call.server.unmetRefusals(); }},
    // drop: the next answer gets lost on its way
    {"drop", [](Call& call) { call.server.dropAnswer(); }},
    // drops -> 1 as long as that has not happened
    {"drops", [](Call& call) { call.answer << call.server.drops(); }},
    // lose N: the same for the Nth from now on, those of the web services included
    {"lose", [](Call& call) { call.server.loseAnswer(call.next<int>()); }},
    // loses -> how many have yet to come until then
    {"loses", [](Call& call) { call.answer << call.server.loses(); }},
    // die: the server dies with half of the next answer on the line
    {"die", [](Call& call) { call.server.dieAnswering(); }},
    // stall: nothing goes over the line any more, until `go on`
    {"stall", [](Call& call) { call.server.stall(true); }},
    {"go", [](Call& call) { call.server.stall(false); }},
    // cut: all connections end
    {"cut", [](Call& call) { call.server.cut(); }},
    // hush: those of the chat alone
    {"hush", [](Call& call) { call.server.cutChat(); }},
    // noise SEED: sends every player bytes that mean nothing
    {"noise", makeNoise},
    // listen -> PORT, another one where the same server is found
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

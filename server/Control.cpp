//     steer               the clock stands still from now on
//     date EPOCH          sets it
//     now                 -> ok EPOCH
//     pass SECONDS        -> ok PUSHES, their number so far, after all that was due on the way has happened
//     due                 -> ok SECONDS until something happens, or "ok -1"
//     load FILE           -> ok USER TOKEN, a prepared player with his world, and his way into the game
//     file PATH TEXT      the web services answer with that text there; without one, there is nothing
//     release VERSION DIR the files of a folder are an update to that version
//     move USER KINGDOM   the player's city stands in another kingdom from now on; he is told
//     refuse REQUEST CODE the next request of that name gets that result
//     push CHANNEL TEXT   tells every player a message, given as Protocol Buffers text
//     ask USER REQUEST TEXT   another player asks for something
//     noise SEED          sends every player bytes that mean nothing
//     drop                the next answer gets lost on its way
//     die                 the server dies with half of the next answer on the line
//     stall, go on        nothing goes over the line any more, and goes on again
//     cut                 all connections end
//     hush                those of the chat alone
//     listen              -> ok PORT, another one where the same server is found
//     unmet               -> ok REQUEST..., those that were to be refused and have not come
//     state USER          -> ok HEX, all that his client would be told now
#include "server/Control.h"

#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>

#include <iomanip>
#include <memory>
#include <optional>
#include <random>
#include <sstream>

#include "proto/Names.h"
#include "proto/Notifies.h"
#include "proto/common.pb.h"
#include "proto/map.pb.h"
#include "proto/prison.pb.h"
#include "rules/Commander.h"
#include "server/Account.h"
#include "server/Answer.h"
#include "server/FileStore.h"
#include "server/Prison.h"
#include "server/Server.h"
#include "server/World.h"

namespace server {

namespace {

// A message given as text, in the form in which it goes over the line; nothing when it does not read.
std::optional<std::string> encode(const msg::Name& name, const std::string& text) {
    using namespace google::protobuf;
    const Descriptor* kind = DescriptorPool::generated_pool()->FindMessageTypeByName(name.message);
    std::unique_ptr<Message> message(MessageFactory::generated_factory()->GetPrototype(kind)->New());
    if (!TextFormat::ParseFromString(text, message.get())) return {};
    return message->SerializeAsString();
}

std::string push(Server& server, const std::string& name, const std::string& text) {
    const msg::Name* channel = msg::findChannel(name);
    if (!channel) return "no such channel: " + name;
    auto body = encode(*channel, text);
    if (!body) return "no " + std::string(channel->message) + ": " + text;
    server.tellAll(channel->id, *body);
    return "ok";
}

std::string ask(World& world, int64_t userId, const std::string& name, const std::string& text) {
    const msg::Name* request = msg::findRequest(name);
    if (!request || !Answer::find(request->id)) return "no such request: " + name;
    auto body = encode(*request, text);
    if (!body) return "no " + std::string(request->message) + ": " + text;
    int result = act(world, userId, request->id, *body);
    return result == done ? "ok" : name + " is refused with " + std::to_string(result);
}

std::string hex(const std::string& bytes) {
    std::ostringstream text;
    for (unsigned char byte : bytes) text << std::hex << std::setw(2) << std::setfill('0') << int(byte);
    return text.str();
}

std::map<std::string, Order::Obey>& ordersOfSubjects() {
    static std::map<std::string, Order::Obey> all;
    return all;
}

// Messages that make no sense, and then not even frames.
std::string noise(unsigned seed) {
    std::minstd_rand random(seed);
    std::string body(1000, 0), bytes;
    for (unsigned id = 0; id < 200; ++id) {
        for (char& byte : body) byte = char(random());
        bytes += msg::encodeFrame({msg::Frame::Kind(random() % 3), id, uint32_t(random() % 20), body.substr(random() % 1000)});
    }
    return bytes + "GET / HTTP/1.1\r\n";
}

}  // namespace

Order::Order(const std::string& name, Obey obey) { ordersOfSubjects()[name] = obey; }

std::string control(World& world, Server& server, const std::string& line) {
    std::istringstream words(line);
    std::ostringstream ok;
    std::string order, text;
    double number = 0;
    int64_t user = 0;
    int code = 0;
    words >> order;
    ok << "ok" << std::fixed;
    if (order == "steer") world.steer();
    else if (order == "date" && words >> number) world.setNow(number);
    else if (order == "now") ok << ' ' << world.now();
    else if (order == "pass" && words >> number) {
        world.pass(number);
        ok << ' ' << server.told();
    } else if (order == "due") ok << ' ' << (world.nextDue() > 0 ? std::max(0., world.nextDue() - world.now()) : -1);
    else if (order == "load" && words >> text) {
        int64_t id = world.load(text);
        if (!id) return "no player in " + text;
        ok << ' ' << id << ' ' << issueToken(*world.player(id));
        world.commit();
    } else if (order == "move" && words >> user >> code) {
        if (!world.player(user)) return "no such player";
        if (world.look(user)->game().troop_info().march_info_size()) return "his troops are out";
        if (world.look(user)->game().hero_syns().hero_state() == rules::HERO_CAUGHT || !prisonersOf(*world.look(user)).empty())
            return "a commander is held";
        msg::TeleportNotifyResp news;
        news.set_new_user_id(world.move(user, code).game().user_info().id());
        world.push(user, msg::REQUEST_NOTIFY_ID::TELEPORT_NOTIFY.id, news);
        world.commit();
    } else if (order == "file" && words >> text) {
        publish(text, {std::istreambuf_iterator<char>(words >> std::ws), {}});
    } else if (order == "release" && words >> text >> std::ws) {
        if (!release(text, {std::istreambuf_iterator<char>(words), {}})) return "no key to sign with";
    } else if (order == "refuse" && words >> text >> code) {
        const msg::Name* request = msg::findRequest(text);
        if (!request) return "no such request: " + text;
        server.refuse(request->id, code);
    } else if (order == "push" && words >> text) {
        return push(server, text, {std::istreambuf_iterator<char>(words), {}});
    } else if (order == "ask" && words >> user >> text) {
        return ask(world, user, text, {std::istreambuf_iterator<char>(words), {}});
    } else if (order == "noise" && words >> code) server.sendRaw(noise(unsigned(code)));
    else if (order == "drop") server.dropAnswer();
    else if (order == "drops") ok << ' ' << server.drops();
    else if (order == "die") server.dieAnswering();
    else if (order == "stall") server.stall(true);
    else if (order == "go") server.stall(false);
    else if (order == "cut") server.cut();
    else if (order == "hush") server.cutChat();
    else if (order == "listen") ok << ' ' << server.listen(0);
    else if (order == "unmet") ok << ' ' << server.unmetRefusals();
    else if (order == "state" && words >> user) {
        world.settle();
        if (!world.look(user)) return "no such player";
        ok << ' ' << hex(everythingOf(world, *world.player(user)).SerializeAsString());
        world.rollBack();
    } else if (auto own = ordersOfSubjects().find(order); own != ordersOfSubjects().end()) {
        std::string fault = own->second(world, words);
        fault.empty() ? world.commit() : world.rollBack();
        if (!fault.empty()) return "no " + order + ": " + fault;
    } else return "no such order: " + line;
    return ok.str();
}

}  // namespace server

// Sends well-formed messages with senseless values. No request may break the server or the data of its players, and no push may
// break the client. Random values are the same in each run.
#include <google/protobuf/message.h>

#include <climits>
#include <memory>
#include <random>
#include <set>

#include "game/Data/BuildingDataHelper.h"
#include "proto/Names.h"
#include "proto/kingdom.pb.h"
#include "proto/map.pb.h"
#include "proto/push.pb.h"
#include "proto/requests/Bookmark.h"
#include "proto/sync.pb.h"
#include "rules/Buildings.h"
#include "tests/GameTest.h"

namespace {

using google::protobuf::FieldDescriptor, google::protobuf::Message;

// Fills messages through protobuf's reflection, so a new field is covered without a change here.
// Only a kind of field that put() has no case for, such as an enum, needs more code.
class RandomMessages : public GameTest {
 protected:
    RandomMessages() {
        rules::reportTablesTo([](const std::string&) {});  // hides reports of missing rows, which random ids cause
    }
    // The target of the reports is set for the whole program and outlasts this fixture, so reports
    // have to be printed again for the tests that follow.
    ~RandomMessages() override {
        rules::reportTablesTo([](const std::string& line) { std::cerr << line << "\n"; });
    }

    // Returns mostly plausible values, so that some messages pass the first checks.
    int64_t number() {
        // One call in eight returns one of these: values at the limits, ids of two players whom
        // the server test also uses as senders, and times around NOON. The other calls return
        // small numbers, half of them below 8 and half below 60, which are more likely to match a
        // real id, level or amount.
        constexpr int64_t unusual[] = {-1, INT64_MAX, -INT64_MAX, 1048610, 1048611, int64_t(NOON), int64_t(NOON) + 60};
        if (random() % 8 == 0) return unusual[random() % std::size(unusual)];
        return int64_t(random() % (random() % 2 ? 8 : 60));
    }
    // Leaves out about a quarter of the single fields, so that absent values are tried too, and
    // gives repeated ones 0 to 2 elements. Nested messages come back here through put().
    void fill(Message& message) {
        const auto& access = *message.GetReflection();
        for (int i = 0; i < message.GetDescriptor()->field_count(); ++i) {
            const FieldDescriptor* field = message.GetDescriptor()->field(i);
            for (auto n = field->is_repeated() ? random() % 3 : random() % 4 > 0; n > 0; --n) put(message, access, field);
        }
    }

    // Finds the type by its full name among the message types compiled into the program. The
    // prototype belongs to the factory, while the new message belongs to the caller.
    static std::unique_ptr<Message> emptyRequest(const msg::Name& request) {
        const auto* kind = google::protobuf::DescriptorPool::generated_pool()->FindMessageTypeByName(request.message);
        return std::unique_ptr<Message>(google::protobuf::MessageFactory::generated_factory()->GetPrototype(kind)->New());
    }

    // The seed is fixed and each test gets a new fixture, so a failure can be repeated. One more
    // or one less draw changes all values after it, and with them the number of requests that get
    // granted.
    std::minstd_rand random{7};

 private:
    void put(Message& message, const google::protobuf::Reflection& access, const FieldDescriptor* field) {
        bool many = field->is_repeated();
        // Reflection has separate methods for adding to a repeated field and for setting a single
        // one, and calling the wrong one is a fatal error. Each case passes both, and `many`
        // picks.
        auto set = [&](auto add, auto change, auto value) {
            many ? (access.*add)(&message, field, value) : (access.*change)(&message, field, value);
        };
        using R = google::protobuf::Reflection;
        switch (field->cpp_type()) {
            case FieldDescriptor::CPPTYPE_INT32:
                // The remainder keeps its sign and fits into 32 bits: INT64_MAX becomes 854775807,
                // and -1 stays -1.
                return set(&R::AddInt32, &R::SetInt32, int32_t(number() % 1000000000));
            case FieldDescriptor::CPPTYPE_INT64:
                return set(&R::AddInt64, &R::SetInt64, number());
            case FieldDescriptor::CPPTYPE_DOUBLE:
                // The division yields fractions, for example 7 / 3 = 2.33, where the code may
                // expect whole numbers.
                return set(&R::AddDouble, &R::SetDouble, double(number()) / 3);
            case FieldDescriptor::CPPTYPE_BOOL:
                return set(&R::AddBool, &R::SetBool, random() % 2 == 0);
            case FieldDescriptor::CPPTYPE_STRING:
                // Two of three texts hold placeholders, which must do no harm if the text ends up
                // in a format. The third is valid JSON whose array mixes a number with an object.
                return set(&R::AddString, &R::SetString, std::string(random() % 3 ? "%s{1s}" : "[1,{\"announcement\":2}]"));
            case FieldDescriptor::CPPTYPE_MESSAGE:
                return fill(*(many ? access.AddMessage(&message, field) : access.MutableMessage(&message, field)));
            default:
                FAIL() << field->full_name() << ": a kind of field that this test does not know";
        }
    }
};

// Checks that the player's data is still valid, whatever was requested: for example, no amount is negative.
void expectValid(const server::Player& player) {
    const auto& game = player.game();
    const auto& info = game.user_info();
    // One check covers the seven values, since the smallest of them is negative if any is.
    EXPECT_GE(std::min({info.gold(), info.food(), info.wood(), info.oil(), info.steel(), info.cash(), info.loyalty()}), 0);
    for (const auto& item : game.items()) EXPECT_GE(item.item_num(), 0) << "item " << item.item();
    for (const auto& troop : info.troops()) EXPECT_GE(troop.troop_num(), 0) << "troop " << troop.troop_type();
    for (const auto& trap : info.traps()) EXPECT_GE(trap.trap_num(), 0) << "trap " << trap.trap_type();
    for (const auto& unit : game.heal_unit_list()) EXPECT_GE(unit.number(), 0) << "wounded " << unit.id();
    std::set<int> tiles;
    for (const auto& building : game.buildings()) {
        // insert() reports false if the tile is already in the set, so this finds two buildings on
        // one tile.
        EXPECT_TRUE(tiles.insert(building.pos_id()).second) << "tile " << building.pos_id();
        EXPECT_TRUE(building.level() >= 0 && building.level() <= rules::LV_MAX) << "tile " << building.pos_id();
    }
}

using Handlers = RandomMessages;

}  // namespace

// Sends random requests in the names of three players in turn. After each request all three are
// checked, because a request may also harm a player who did not send it.
TEST_F(RandomMessages, CannotCorruptPlayerDataOnTheServer) {
    *load("grown").mutable_game()->mutable_troop_info()->add_march_info() =
        message<msg::MarchInfo>("march_id: 3 start_time: 1467374400 duration: 1000000");
    load("busy");
    std::vector<int> ids;
    // Takes the ids that have both a handler and a known message type. An id of 200 or more would
    // need a higher limit here.
    for (int id = 1; id < 200; ++id)
        if (server::Handler::find(id) && msg::findRequest(id)) ids.push_back(id);
    int granted = 0;
    // Stops after the first round with a failure, so that the trace below shows the request that
    // led to it and not thousands of later ones.
    for (int i = 0; i < 10000 && !HasFailure(); ++i) {
        const msg::Name& request = *msg::findRequest(ids[random() % ids.size()]);
        auto message = emptyRequest(request);
        fill(*message);
        SCOPED_TRACE(std::string(request.name) + " { " + message->ShortDebugString() + " }");
        int64_t who[] = {1048600, 1048610, 1048611};
        msg::CommonResp outcome;
        // Answers of various types are read as a CommonResp, as just the result matters here.
        // Partial parsing also accepts an answer without its required fields.
        outcome.ParsePartialFromString(ask(who[i % 3], request.id, message->SerializeAsString()));
        granted += outcome.result() == 0;
        // Moves the clock by up to 599 after every 20th request, so that requests also meet states
        // which change with time.
        if (i % 20 == 0) world.advance(double(random() % 600));
        // Also finds the players who have moved to another kingdom, where they have another id.
        for (int64_t id : who) expectValid(*world.editPlayer(id));
    }
    // Without this, the test would still pass if the server turned down every message at the first
    // check, and would then prove nothing.
    EXPECT_GT(granted, 400) << "too few requests pass the first checks";
}

TEST_F(Handlers, RefuseTextsThatAreTooLongOrNotValidUtf8) {
    load("alliance/officer");
    google::protobuf::LogSilencer silence;  // hides warnings about invalid UTF-8
    auto times = [](size_t number, const std::string& letter) {
        std::string text;
        while (number--) text += letter;
        return text;
    };
    // Each place names a request, the text field under test, the other fields that the request
    // needs in order to succeed, and the highest number of letters. The order matters: the mark at
    // 7, 9 is added before it is edited.
    const struct {
        const char *request, *field, *rest;
        size_t letters;
    } places[] = {{"REQUEST_ADD_USER_COMMENTS", "comment", "user_id: 1048614", 200},
                  {"REQUEST_ADD_COMMENT", "comment", "alliance_id: 1048677", 200},
                  {"REQUEST_CHANGE_USER_ANNOUNCEMENT", "announcement", "", 50},
                  {"REQUEST_CHANGE_ALLIANCE_ANNOUNCEMENT", "announcement", "", 50},
                  {"REQUEST_CHANGE_ALLI_INFO", "description", "", 150},
                  {"REQUEST_ADD_MARK", "markname", "type: 1 point { d: 1 x: 7 y: 9 }", 50},
                  {"REQUEST_EDIT_MARK", "new_name", "type: 1 point { d: 1 x: 7 y: 9 }", 50},
                  {"REQUEST_SEND_MAIL", "title", "dest_names: 'Nadia Reyes' content: 'x'", 200},
                  {"REQUEST_SEND_MAIL", "content", "dest_names: 'Nadia Reyes' title: 'x'", 600}};
    for (const auto& place : places) {
        auto result = [&](const std::string& text) {
            auto message = emptyRequest(*msg::findRequest(place.request));
            google::protobuf::TextFormat::ParseFromString(place.rest, message.get());
            message->GetReflection()->SetString(message.get(), message->GetDescriptor()->FindFieldByName(place.field), text);
            msg::CommonResp outcome;
            outcome.ParsePartialFromString(ask(1048600, msg::findRequest(place.request)->id, message->SerializeAsString()));
            return outcome.result();
        };
        // The limit counts letters, not bytes. This flower takes four bytes in UTF-8, so 200
        // letters make 800 bytes and must still be accepted.
        EXPECT_EQ(result(times(place.letters, "\U0001f33b")), 0) << place.request;
        // One letter too many; continuation bytes without a first byte; a character of three bytes
        // cut after two; a slash encoded in two bytes instead of one; and half of a surrogate
        // pair, which UTF-8 forbids.
        for (const std::string& text : {times(place.letters + 1, "x"), times(9999, "\x80"), std::string("cut \xe4\xb8"),
                                        std::string("\xc0\xaf"), std::string("\xed\xa0\x80")})
            EXPECT_EQ(result(text), server::badRequest) << place.request << " takes " << text.substr(0, 3);
    }
}

TEST_F(Handlers, DiscardUnknownFieldsOfRequests) {
    int64_t id = load("grown").game().user_info().id();
    auto request = message<msg::AddMarkReq>("type: 1 markname: 'x' point { d: 1 x: 7 y: 9 }");
    auto& point = *request.mutable_point();
    // Protobuf keeps fields it does not know when it parses a message and writes them out again. A
    // server that stored the point as it came would hand these bytes to whoever reads the marks.
    point.GetReflection()->MutableUnknownFields(&point)->AddLengthDelimited(999, "smuggled");
    ask(id, msg::REQUEST_ADD_MARK.id, request.SerializeAsString());
    std::string marks = ask(id, msg::REQUEST_MARK_LIST.id, "");
    // Makes sure that the list has content, as the search below would also succeed on an empty
    // answer.
    EXPECT_GT(marks.size(), 4u);
    EXPECT_EQ(marks.find("smuggled"), marks.npos);
}

TEST_F(RandomMessages, CannotBreakTheClientWhenPushed) {
    const auto player = load("grown").game();
    // The compiler derives the type of the message from the parameter of the channel, so each call
    // fills the kind of push that its channel takes.
    auto send = [this]<class Push>(void (*channel)(const Push&)) {
        Push push;
        fill(push);
        channel(push);
    };
    using namespace RequestNotifyManager;
    for (int i = 0; i < 300; ++i) {
        msg::SyncDateResp resp;
        fill(resp);
        // Odd rounds start from the real player and even ones from random data, so pushes meet
        // both a plausible and a senseless state. The list of times is random in both.
        GameData::resync(i % 2 ? player : resp);
        syncTimeList(resp.time_list());
        for (int j = 0; j < 5; ++j) {
            send(onUserPush);
            send(onMapPush);
            send(onAlliancePush);
            send(onApplicationsPush);
            send(onKingdomPush);
            send(onBeansPush);
            send(onRewardsPush);
            send(onTeleportPush);
            // Lets the client run on after each set of eight pushes, so that faults which show up
            // later are found as well.
            tick(1);
        }
    }
    // The random rounds must leave nothing behind: a sync has to replace the data and not merge
    // into it, or the number of buildings would differ.
    GameData::resync(player);
    EXPECT_EQ(UserData::getPower(), player.user_info().power()) << "a sync restores the data";
    EXPECT_EQ(BuildingDataHelper::all().size(), size_t(player.buildings_size()));
    toasts();
}

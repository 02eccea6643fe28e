/*
 * Drives the client's request layer over a real loopback connection whose far end the test holds.
 * The server side decodes the frames that come in and writes answers to them, while the fixture
 * points the layer's hooks at three records: texts of dialogs, open spinners and a running log of
 * callbacks. Nothing is received in the background. Each wait has to pump the socket client, and a
 * test lets time pass by handing it a number of seconds. The client and the hooks are global, so
 * each test connects anew and must undo its setup at the end.
 */
#include "game/Request/RequestHelper.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <filesystem>
#include <set>

#include "game/Core/CommonDialog.h"
#include "game/Request/MockRequestController.h"
#include "platform/SocketClient.h"
#include "proto/Frame.h"
#include "proto/Names.h"
#include "proto/chat.pb.h"
#include "proto/requests/Building.h"
#include "proto/requests/Item.h"
#include "proto/requests/Sync.h"
#include "proto/requests/Troops.h"
#include "proto/sync.pb.h"
#include "rules/Table.h"

using namespace RequestHelper;
using platform::SocketClient;

namespace {

// The server's end of the connection, controlled by the test.
class Peer {
 public:
    // Asks for port 0, so the system picks a free one, and getsockname reads it back into the same
    // address. The listener does not block, because read() looks for a new connection on every
    // call and mostly finds none.
    Peer() {
        sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
        socklen_t length = sizeof address;
        ::bind(listener, reinterpret_cast<sockaddr*>(&address), length);
        ::listen(listener, 4);
        ::getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
        ::fcntl(listener, F_SETFL, O_NONBLOCK);
        port = ntohs(address.sin_port);
    }
    ~Peer() {
        hangUp();
        ::close(listener);
    }
    // Closes only the accepted connection. The listener stays open, so the client can connect
    // again. The reader is replaced as well, because half a frame left from the old connection
    // would otherwise be joined to the first bytes of the new one.
    void hangUp() {
        if (line >= 0) ::close(line);
        line = -1;
        reader = {};
    }
    // Returns the frames that have come over the newest connection since the last call.
    std::vector<msg::Frame> read() {
        // A newly accepted connection takes the place of the old one. This is how a reconnect of
        // the client is noticed, so read() must run once after a reconnect before answer() can
        // reach the client.
        if (int fresh = ::accept(listener, nullptr, nullptr); fresh >= 0) {
            hangUp();
            line = fresh;
            ::fcntl(line, F_SETFL, O_NONBLOCK);
        }
        char buffer[4096];
        // Ends with -1 when nothing more has come yet and with 0 when the client has closed. A
        // frame that is still incomplete stays in the reader until a later call.
        for (ssize_t got; line >= 0 && (got = ::read(line, buffer, sizeof buffer)) > 0;) reader.feed({buffer, size_t(got)});
        std::vector<msg::Frame> frames;
        while (auto frame = reader.next()) frames.push_back(*frame);
        return frames;
    }
    // The id and serial are copied from the request, for they tell the client what is being
    // answered. The bytes go to the newest connection, even if the request came over an earlier
    // one.
    void answer(const msg::Frame& request, const google::protobuf::MessageLite& message) {
        std::string bytes = msg::encodeFrame({msg::Frame::Kind::Answer, request.id, request.serial, message.SerializeAsString()});
        ASSERT_EQ(::write(line, bytes.data(), bytes.size()), ssize_t(bytes.size()));
    }
    int port = 0;

 private:
    // Both are set before the constructor's body runs, which needs the listener. A line of -1
    // means that no connection has been accepted.
    int listener = ::socket(AF_INET, SOCK_STREAM, 0), line = -1;
    msg::FrameReader reader;
};

// Connects the client to a fresh peer for each test. Expected orders of events are written as one
// string, so a callback that is missing, doubled or out of place shows up in a single comparison.
class RequestTest : public testing::Test {
 protected:
    void SetUp() override {
        rules::setTableFolder("assets");
        CommonDialog::show = [this](const CommonDialog::Content& content) { notices.push_back(content.text); };
        RequestHelper::openLoading = [this](int index, LoadingMode) { spinners.insert(index); };
        RequestHelper::closeLoading = [this](int index) { spinners.erase(index); };
        RequestHelper::syncGameData = [this] { heard += "sync "; };
        RequestHelper::reloadGameData = [this] { heard += "reload "; };
        // Stays empty until the callback has run, which tells a connection that is still being
        // made from one that has failed.
        std::optional<bool> connected;
        connect("127.0.0.1", peer.port, [&](bool yes) { connected = yes; });
        setReconnectEnabled(true);
        until([&] { return connected.has_value(); });
        ASSERT_TRUE(*connected);
    }
    // The hooks are globals that hold a pointer to this fixture. They have to be emptied here,
    // since the fixture is destroyed after each test.
    void TearDown() override {
        SocketClient::get().disconnect();
        cleanup();
        CommonDialog::show = nullptr;
        RequestHelper::openLoading = nullptr;
        RequestHelper::closeLoading = nullptr;
        RequestHelper::syncGameData = nullptr;
        RequestHelper::reloadGameData = nullptr;
    }

    // Pumps the client until the condition holds, for at most 4000 rounds of 500 microseconds,
    // about two seconds. Passing 0 lets no time go by for the client, so waiting here cannot set
    // off its timeouts. The condition is evaluated once more at the end, so it must bear being
    // called again after it has become true.
    template <class Test>
    void until(Test test) {
        for (int i = 0; i < 4000 && !test(); ++i) {
            SocketClient::get().deliver(0);
            ::usleep(500);
        }
        EXPECT_TRUE(test());
    }
    // Waits until `count` more requests have reached the server, and returns them.
    std::vector<msg::Frame> arrived(size_t count) {
        std::vector<msg::Frame> frames;
        // read() hands out each frame only once, so the frames are gathered over the rounds. More
        // than `count` may come back if they arrive together.
        until([&] {
            for (msg::Frame& frame : peer.read()) frames.push_back(frame);
            return frames.size() >= count;
        });
        return frames;
    }
    template <class Resp>
    void answer(const msg::Frame& request, int result) {
        Resp resp;
        resp.set_result(result);
        // Taken before the answer is written. The drop in this number is the sign that the client
        // has matched the answer to its request.
        size_t before = SocketClient::get().waiting();
        peer.answer(request, resp);
        until([&] { return SocketClient::get().waiting() < before; });
    }
    // Returns a handler that records which of its callbacks run.
    Handler<msg::CommonResp> notes(std::string name) {
        // Holds the name by value, because the callbacks run long after notes() has returned.
        auto note = [this, name](std::string what) { heard += name + what + " "; };
        return {{},
                [note] { note("pretreat"); },
                [note](auto&) { note("data"); },
                [note](auto&) { note("view"); },
                [note] { note("rollback"); },
                [note](int result) { note("error" + std::to_string(result)); }};
    }

    Peer peer;
    std::set<int> spinners;
    std::vector<std::string> notices;
    std::string heard;
};

TEST_F(RequestTest, AnswerRunsItsHalves) {
    msg::DismissTroopReq train;
    for (const char* name : {"a-", "b-", "c-"}) {
        // Gives the three requests the ids 1, 2 and 3. With equal contents they would count as one
        // request while they wait.
        train.set_user_id(train.user_id() + 1);
        sendRequest(msg::REQUEST_DISMISS_TROOP, train, notes(name));
    }
    EXPECT_EQ(spinners.size(), 3u);
    auto requests = arrived(3);
    answer<msg::CommonResp>(requests[2], 503);  // answers may come in any order
    answer<msg::CommonResp>(requests[0], 0);
    answer<msg::CommonResp>(requests[1], 0);
    // The pretreat callbacks run at sending, before any answer. A refusal then runs rollback
    // before error, and a success runs data before view.
    EXPECT_EQ(heard, "a-pretreat b-pretreat c-pretreat c-rollback c-error503 a-data a-view b-data b-view ");
    EXPECT_EQ(notices, std::vector<std::string>{"资源不足"});
    EXPECT_TRUE(spinners.empty());
    EXPECT_EQ(pending(), 0u);
}

// Equal requests that wait at the same time go over the line once. Three sends of `buy` and one of
// `other`, which differs only in its use flag, make two frames.
TEST_F(RequestTest, OneOfAKindAtATime) {
    msg::BuyUseItemReq buy, other;
    buy.set_item_id(5);
    other.set_item_id(5);
    other.set_use(true);
    auto hears = [this](std::string name) {
        auto note = [this, name](auto&) { heard += name + " "; };
        return Handler<msg::BuyUseItemResp>{.onData = note, .onView = note};
    };
    sendRequest(msg::REQUEST_ITEM_BUY_AND_USE, buy, hears("first"));
    spinners.clear();  // as if the page with the spinner had closed
    sendRequestPurely(msg::REQUEST_ITEM_BUY_AND_USE, buy, hears("silent"));
    EXPECT_TRUE(spinners.empty());
    sendRequest(msg::REQUEST_ITEM_BUY_AND_USE, buy, hears("second"));
    // The repeated send adds no frame, yet it opens the spinner again, which the silent one before
    // it did not.
    EXPECT_EQ(spinners.size(), 1u);
    sendRequest(msg::REQUEST_ITEM_BUY_AND_USE, other, hears("other"));
    auto requests = arrived(2);
    ASSERT_EQ(requests.size(), 2u);
    answer<msg::BuyUseItemResp>(requests[0], 0);
    answer<msg::BuyUseItemResp>(requests[1], 0);
    // The one answer to the three equal sends runs data and view of the second, then the view of
    // the first. The handler of the silent send is not heard.
    EXPECT_EQ(heard, "second second first other other ") << "data and view of the latest, and the view of all";
}

// Both requests are refused with 503. The one in the background tells only its handler, and the
// other shows its own wording in place of the general text for that result.
TEST_F(RequestTest, ARefusalIsToldToWhomItIsMeantFor) {
    RequestHelper::sendInBackground(msg::REQUEST_DISMISS_TROOP, {}, notes("unasked-"));
    sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, {}, {.wording = {{503, "仓库空了"}}});
    auto requests = arrived(2);
    answer<msg::CommonResp>(requests[0], 503);
    answer<msg::UpgradeBuildingResp>(requests[1], 503);
    EXPECT_EQ(heard, "unasked-pretreat unasked-rollback unasked-error503 ");
    EXPECT_EQ(notices, std::vector<std::string>{"仓库空了"});
}

// An ordered request is held back, pretreat included, until the one before it is answered. An
// ordinary request sent later overtakes it, so the first two frames are the first ordered one and
// the upgrade.
TEST_F(RequestTest, OrderedOnesWaitForEachOther) {
    sendRequestOrderly(msg::REQUEST_DISMISS_TROOP, {}, notes("1-"));
    sendRequestOrderly(msg::REQUEST_DISMISS_TROOP, {}, notes("2-"));
    sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, {});
    auto requests = arrived(2);
    ASSERT_EQ(requests[1].id, unsigned(msg::REQUEST_UPGRADE_BUILDING_ID.id));
    answer<msg::UpgradeBuildingResp>(requests[1], 0);
    EXPECT_EQ(heard, "1-pretreat ");
    // Written without the fixture's answer(), because the second ordered request leaves as soon as
    // this one is answered, and the number of waiting requests need not be seen to drop.
    peer.answer(requests[0], msg::CommonResp());
    EXPECT_EQ(arrived(1)[0].id, unsigned(msg::REQUEST_DISMISS_TROOP.id));
    // The second request is sent before the data of the first is handled, so its pretreat comes
    // first.
    EXPECT_EQ(heard, "1-pretreat 2-pretreat 1-data 1-view ");
}

TEST_F(RequestTest, BrokenLineComesBack_AndWhatWaitedIsForgotten) {
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, notes("lost-"));
    auto request = arrived(1)[0];
    peer.hangUp();
    until([] { return !SocketClient::get().connected(); });
    EXPECT_EQ(spinners.size(), 1u) << "until it is known what has become of it";

    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, notes("late-"));
    // While the line is down, a new request fails at once instead of waiting for the reconnect.
    // The lost one has heard nothing yet.
    EXPECT_EQ(heard, "lost-pretreat late-pretreat late-rollback late-error2147483646 ");
    EXPECT_EQ(notices.size(), 1u);
    sendRequestPurely(msg::REQUEST_DISMISS_TROOP, {});
    sendInBackground(msg::REQUEST_DISMISS_TROOP, {}, {.onData = [](auto&) {}});
    EXPECT_EQ(notices.size(), 1u) << "what the player did not ask for fails in silence";
    sendRequestPurely(msg::REQUEST_DISMISS_TROOP, {}, {.onData = [](auto&) {}});
    EXPECT_EQ(notices.size(), 2u) << "a request by the player does not, though it had no spinner";

    heard.clear();
    // One second has to pass before the client tries to connect again.
    SocketClient::get().deliver(1);
    until([] { return SocketClient::get().connected(); });
    // The game data is synced in place of the lost answer. The lost request gets neither rollback
    // nor error, and only its spinner is closed.
    EXPECT_EQ(heard, "sync ");
    EXPECT_TRUE(spinners.empty());
    // Accepts the new connection, so that the answer below travels over it. It belongs to a
    // request the client has forgotten and must not reach any handler, which the last expectation
    // shows.
    peer.read();
    peer.answer(request, msg::CommonResp());
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, notes("next-"));
    answer<msg::CommonResp>(arrived(1)[0], 0);
    EXPECT_EQ(heard, "sync next-pretreat next-data next-view ");
}

// An answer may take 74 seconds but not 75. The client then gives up the line itself, although the
// peer never closed it, and connects again a second later.
TEST_F(RequestTest, OverdueAnswerEndsTheLine) {
    sendRequest(msg::REQUEST_DISMISS_TROOP, {});
    arrived(1);
    SocketClient::get().deliver(74);
    EXPECT_TRUE(SocketClient::get().connected());
    SocketClient::get().deliver(1);
    EXPECT_FALSE(SocketClient::get().connected());
    SocketClient::get().deliver(1);
    until([] { return SocketClient::get().connected(); });
    EXPECT_EQ(heard, "sync ");
}

// If no reconnect is allowed, a break is final. The waiting requests fail in the order of their
// sending, each with rollback and error, and the player sees one notice for both.
TEST_F(RequestTest, WithoutALineToHopeForAllFail) {
    setReconnectEnabled(false);
    msg::DismissTroopReq other;
    other.set_num(5);
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, notes("a-"));
    sendRequest(msg::REQUEST_DISMISS_TROOP, other, notes("b-"));
    arrived(2);
    peer.hangUp();
    until([] { return !SocketClient::get().connected(); });
    EXPECT_EQ(heard, "a-pretreat b-pretreat a-rollback a-error2147483646 b-rollback b-error2147483646 ");
    EXPECT_EQ(notices.size(), 1u);
    EXPECT_TRUE(spinners.empty());

    heard.clear();
    MockRequestController::respond(msg::REQUEST_DISMISS_TROOP, [](auto&) { return msg::CommonResp(); });
    // The canned answer is delivered within this call and needs no line, so nothing has to be
    // pumped before the log is compared.
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, notes("canned-"));
    // Canned answers are static and would outlast this test, so this one is replaced with an empty
    // function.
    MockRequestController::respond(msg::REQUEST_DISMISS_TROOP.id, {});
    EXPECT_EQ(heard, "canned-pretreat canned-data canned-view ");
}

TEST_F(RequestTest, RedirectKeepsTheOldLineUntilTheNewOneStands) {
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, notes("old-"));
    auto request = arrived(1)[0];
    int deaf;
    {
        // Lives only to the end of this block. What remains is a port on which nobody listens any
        // more.
        Peer gone;
        deaf = gone.port;
    }
    redirect("127.0.0.1", deaf);
    until([this] { return !notices.empty(); });
    EXPECT_EQ(notices, std::vector<std::string>{"加载游戏失败,请重新登录游戏"});
    // The failed redirect has not touched the old connection, so the request sent before it still
    // gets its answer.
    answer<msg::CommonResp>(request, 0);
    EXPECT_EQ(heard, "old-pretreat old-data old-view ");

    heard.clear();
    Peer other;
    redirect("127.0.0.1", other.port);
    until([this] { return !heard.empty(); });
    // A successful redirect loads the game data afresh, where a reconnect to the same server only
    // syncs it.
    EXPECT_EQ(heard, "reload ");
}

// The delay is cancelled after 299 of 300 seconds, and two more seconds show that it no longer
// runs. The second delay runs out. From then on the client stays away until the cancel call, after
// which it connects within a second.
TEST_F(RequestTest, LeavesAfterADelay_AndComesBackWithTheGame) {
    disconnect(300.);
    SocketClient::get().deliver(299);
    cancelDelayDisconnect();
    SocketClient::get().deliver(2);
    EXPECT_TRUE(SocketClient::get().connected());
    disconnect(300.);
    SocketClient::get().deliver(300);
    EXPECT_FALSE(SocketClient::get().connected());
    SocketClient::get().deliver(100);
    EXPECT_FALSE(SocketClient::get().reconnecting()) << "the game is still away";
    cancelDelayDisconnect();
    SocketClient::get().deliver(1);
    until([] { return SocketClient::get().connected(); });
    EXPECT_EQ(heard, "sync ");
}

// Tokens are masked in the top message as well as in a nested one, and describing a message leaves
// the message itself unchanged.
TEST(Names, LogLinesHoldNoSecrets) {
    msg::SyncDataReq req;
    req.set_user_id(7);
    req.set_token("secret");
    msg::SyncDateResp resp;
    resp.mutable_chat_token_result()->set_kingdom_token("secret");
    EXPECT_EQ(msg::describe(req), "user_id: 7 token: \"***\"");
    EXPECT_EQ(msg::describe(resp).find("secret"), std::string::npos);
    EXPECT_EQ(req.token(), "secret") << "what is sent stays as it is";
}

}  // namespace

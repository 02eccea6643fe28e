/*
 * Tests the client's requests over a real socket to a listener in the same process, while dialogs,
 * spinners and syncs are replaced by functions that record their calls. A test sends requests,
 * takes the frames that arrive at the Peer, answers them in an order of its choice and compares
 * the recorded text. Waiting goes through until(), which keeps calling deliver() so that the
 * client can handle what has come in. The argument of deliver() is the time that passes for the
 * client, so timeouts of minutes are tested without real waiting.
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
    Peer() {
        // Port 0 lets the system choose a free port, so that test programs can run side by side.
        // getsockname() then tells which one it was.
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
    // May be called without a connection. The reader is replaced too, or half a frame from the old
    // connection would be joined to the first bytes of the next.
    void hangUp() {
        if (connection >= 0) ::close(connection);
        connection = -1;
        reader = {};
    }
    // Returns the frames that have come over the newest connection since the last call.
    std::vector<msg::Frame> read() {
        // A new connection takes the place of the old one, so after a reconnect the frames come
        // from the new one, and answer() writes to it as well.
        if (int fresh = ::accept(listener, nullptr, nullptr); fresh >= 0) {
            hangUp();
            // On Linux, an accepted socket does not inherit O_NONBLOCK from the listener. Without
            // setting it again, the loop below would block as soon as it had read everything.
            connection = fresh;
            ::fcntl(connection, F_SETFL, O_NONBLOCK);
        }
        char buffer[4096];
        // Ends when nothing more is waiting or the client has closed its end. A frame that has
        // come in part stays in the reader until a later call.
        for (ssize_t got; connection >= 0 && (got = ::read(connection, buffer, sizeof buffer)) > 0;)
            reader.feed({buffer, size_t(got)});
        std::vector<msg::Frame> frames;
        while (auto frame = reader.next()) frames.push_back(*frame);
        return frames;
    }
    // Repeats the id and serial of the request, by which the client can tell which request is
    // meant.
    void answer(const msg::Frame& request, const google::protobuf::MessageLite& message) {
        std::string bytes = msg::encodeFrame({msg::Frame::Kind::Answer, request.id, request.serial, message.SerializeAsString()});
        ASSERT_EQ(::write(connection, bytes.data(), bytes.size()), ssize_t(bytes.size()));
    }
    int port = 0;

 private:
    int listener = ::socket(AF_INET, SOCK_STREAM, 0), connection = -1;
    msg::FrameReader reader;
};

class Requests : public testing::Test {
 protected:
    // The hooks are in place before the connection opens, so that nothing it causes goes
    // unrecorded.
    void SetUp() override {
        rules::setTableFolder("assets");
        CommonDialog::show = [this](const CommonDialog::Content& content) { notices.push_back(content.text); };
        RequestHelper::openLoading = [this](int index, LoadingMode) { spinners.insert(index); };
        RequestHelper::closeLoading = [this](int index) { spinners.erase(index); };
        RequestHelper::syncGameData = [this] { calls += "sync "; };
        RequestHelper::reloadGameData = [this] { calls += "reload "; };
        // Stays empty until the attempt is over, which tells a failed connection from one that is
        // still being made.
        std::optional<bool> connected;
        connect("127.0.0.1", peer.port, [&](bool yes) { connected = yes; });
        setReconnectEnabled(true);
        until([&] { return connected.has_value(); });
        ASSERT_TRUE(*connected);
    }
    // The hooks capture this fixture, so they must be gone before it is destroyed. They are
    // removed last, since disconnect() and cleanup() may still lead to calls.
    void TearDown() override {
        SocketClient::get().disconnect();
        cleanup();
        CommonDialog::show = nullptr;
        RequestHelper::openLoading = nullptr;
        RequestHelper::closeLoading = nullptr;
        RequestHelper::syncGameData = nullptr;
        RequestHelper::reloadGameData = nullptr;
    }

    template <class Test>
    void until(Test test) {
        // Gives up after 4000 pauses of half a millisecond, at least two seconds. deliver(0)
        // handles what has arrived without moving the client's clock. The condition is evaluated
        // once more after the loop, so it must bear being called again.
        for (int i = 0; i < 4000 && !test(); ++i) {
            SocketClient::get().deliver(0);
            ::usleep(500);
        }
        EXPECT_TRUE(test());
    }
    // Waits until `count` more requests have reached the server, and returns them.
    std::vector<msg::Frame> arrived(size_t count) {
        std::vector<msg::Frame> frames;
        // May return more than `count` frames if several come at once, which lets a test notice a
        // request that should not have been sent.
        until([&] {
            for (msg::Frame& frame : peer.read()) frames.push_back(frame);
            return frames.size() >= count;
        });
        return frames;
    }
    // Returns once the client has one request less to wait for, so its callbacks can be checked
    // right away. This does not suit an answer that makes the client send another request or that
    // nobody awaits; for those, tests use peer.answer() directly.
    template <class Resp>
    void answer(const msg::Frame& request, int result) {
        Resp resp;
        resp.set_result(result);
        size_t before = SocketClient::get().waiting();
        peer.answer(request, resp);
        until([&] { return SocketClient::get().waiting() < before; });
    }
    // The name is put before each entry: "a-" gives "a-pretreat ", "a-data " or "a-error503 ". The
    // comparison of `calls` thus checks which callbacks ran and in what order.
    Handler<msg::CommonResp> recordCalls(std::string name) {
        auto record = [this, name](std::string what) { calls += name + what + " "; };
        return {{},
                [record] { record("pretreat"); },
                [record](auto&) { record("data"); },
                atAnyTime([record](auto&) { record("view"); }),
                [record] { record("rollback"); },
                atAnyTime([record](int result) { record("error" + std::to_string(result)); })};
    }

    Peer peer;
    std::set<int> spinners;
    std::vector<std::string> notices;
    std::string calls;
};

using ServerConnection = Requests;

TEST_F(Requests, ApplyASuccessfulAnswerAndRollBackAfterAnError) {
    msg::DismissTroopReq train;
    for (const char* name : {"a-", "b-", "c-"}) {
        // The ids have to differ, because an equal request would not be sent while the first is
        // pending.
        train.set_user_id(train.user_id() + 1);
        sendRequest(msg::REQUEST_DISMISS_TROOP, train, recordCalls(name));
    }
    EXPECT_EQ(spinners.size(), 3u);
    auto requests = arrived(3);
    answer<msg::CommonResp>(requests[2], 503);  // answers may come in any order
    answer<msg::CommonResp>(requests[0], 0);
    answer<msg::CommonResp>(requests[1], 0);
    // `pretreat` runs while the request is being sent, before any answer. After an error, the
    // rollback comes before the error callback, and neither `data` nor `view` runs.
    EXPECT_EQ(calls, "a-pretreat b-pretreat c-pretreat c-rollback c-error503 a-data a-view b-data b-view ");
    EXPECT_EQ(notices, std::vector<std::string>{"资源不足"});
    EXPECT_TRUE(spinners.empty());
    EXPECT_EQ(pending(), 0u);
}

TEST_F(Requests, AreNotSentAgainWhileAnEqualOneIsPending) {
    msg::BuyUseItemReq buy, other;
    buy.set_item_id(5);
    other.set_item_id(5);
    other.set_use(true);
    auto recordAnswer = [this](std::string name) {
        auto record = [this, name](auto&) { calls += name + " "; };
        return Handler<msg::BuyUseItemResp>{.onData = record, .onView = atAnyTime(record)};
    };
    sendRequest(msg::REQUEST_ITEM_BUY_AND_USE, buy, recordAnswer("first"));
    spinners.clear();  // as if the page with the spinner had closed
    sendRequestPurely(msg::REQUEST_ITEM_BUY_AND_USE, buy, recordAnswer("silent"));
    EXPECT_TRUE(spinners.empty());
    // The request is still pending and is not sent again, but it needs a new spinner because the
    // old one is gone.
    sendRequest(msg::REQUEST_ITEM_BUY_AND_USE, buy, recordAnswer("second"));
    EXPECT_EQ(spinners.size(), 1u);
    sendRequest(msg::REQUEST_ITEM_BUY_AND_USE, other, recordAnswer("other"));
    // Four calls lead to two frames: one for the three equal requests, and one for the request
    // that differs in `use`.
    auto requests = arrived(2);
    ASSERT_EQ(requests.size(), 2u);
    answer<msg::BuyUseItemResp>(requests[0], 0);
    answer<msg::BuyUseItemResp>(requests[1], 0);
    // The first answer gives "second" for `onData`, then "second" and "first" for `onView`.
    // "silent" gets neither, having no spinner and not being the latest.
    EXPECT_EQ(calls, "second second first other other ") << "`onData` of the latest, and `onView` of all with a spinner";
}

TEST_F(Requests, ShowTheirOwnErrorTextUnlessSentInBackground) {
    RequestHelper::sendInBackground(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("unasked-"));
    // The text given for 503 replaces the usual one, which the first test expects for the same
    // result.
    sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, {}, {.wording = {{503, "仓库空了"}}});
    auto requests = arrived(2);
    answer<msg::CommonResp>(requests[0], 503);
    answer<msg::UpgradeBuildingResp>(requests[1], 503);
    // In the background, the rollback and the error callback still run; just the notice is left
    // out.
    EXPECT_EQ(calls, "unasked-pretreat unasked-rollback unasked-error503 ");
    EXPECT_EQ(notices, std::vector<std::string>{"仓库空了"});
}

TEST_F(Requests, SentInOrderWaitForThePreviousAnswer) {
    sendRequestOrderly(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("1-"));
    sendRequestOrderly(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("2-"));
    sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, {});
    // The second request in order is held back, although it equals the first and could have been
    // merged with it. The unordered one does not wait, so it is the second to arrive.
    auto requests = arrived(2);
    ASSERT_EQ(requests[1].id, unsigned(msg::REQUEST_UPGRADE_BUILDING_ID.id));
    answer<msg::UpgradeBuildingResp>(requests[1], 0);
    EXPECT_EQ(calls, "1-pretreat ");
    // answer() could wait in vain here: this answer lets the next request go out, so the number of
    // waiting requests may not drop.
    peer.answer(requests[0], msg::CommonResp());
    EXPECT_EQ(arrived(1)[0].id, unsigned(msg::REQUEST_DISMISS_TROOP.id));
    // The next request goes out before the callbacks of the finished one run, so "2-pretreat"
    // precedes "1-data".
    EXPECT_EQ(calls, "1-pretreat 2-pretreat 1-data 1-view ");
}

TEST_F(ServerConnection, ReconnectsAndSyncsButDropsPendingRequests) {
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("lost-"));
    auto request = arrived(1)[0];
    peer.hangUp();
    until([] { return !SocketClient::get().connected(); });
    EXPECT_EQ(spinners.size(), 1u) << "the spinner stays until the connection is restored";

    // Without a connection the request fails at once, within the call, and is not kept for later.
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("late-"));
    EXPECT_EQ(calls, "lost-pretreat late-pretreat late-rollback late-error2147483646 ");
    EXPECT_EQ(notices.size(), 1u);
    sendRequestPurely(msg::REQUEST_DISMISS_TROOP, {});
    sendInBackground(msg::REQUEST_DISMISS_TROOP, {}, {.onData = [](auto&) {}});
    EXPECT_EQ(notices.size(), 1u) << "requests that the player did not start fail silently";
    sendRequestPurely(msg::REQUEST_DISMISS_TROOP, {}, {.onData = [](auto&) {}});
    EXPECT_EQ(notices.size(), 2u) << "the player awaits this answer, even without a spinner";

    calls.clear();
    // A second has to pass before the client tries to connect again.
    SocketClient::get().deliver(1);
    until([] { return SocketClient::get().connected(); });
    // The lost request gets no callback, not even a rollback: the sync fetches the current data
    // instead.
    EXPECT_EQ(calls, "sync ");
    EXPECT_TRUE(spinners.empty());
    // Accepts the new connection, without which the peer would have nothing to write the next
    // answer to.
    peer.read();
    // A late answer to the dropped request must not reach its callbacks. It comes before the
    // answer to "next-" in the stream, so it has been handled by the time of the last check.
    peer.answer(request, msg::CommonResp());
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("next-"));
    answer<msg::CommonResp>(arrived(1)[0], 0);
    EXPECT_EQ(calls, "sync next-pretreat next-data next-view ");
}

TEST_F(ServerConnection, ReconnectsIfAnAnswerTakes75Seconds) {
    sendRequest(msg::REQUEST_DISMISS_TROOP, {});
    arrived(1);
    // Checks both sides of the limit: open after 74 seconds, closed after 75. The next second
    // starts the new attempt.
    SocketClient::get().deliver(74);
    EXPECT_TRUE(SocketClient::get().connected());
    SocketClient::get().deliver(1);
    EXPECT_FALSE(SocketClient::get().connected());
    SocketClient::get().deliver(1);
    until([] { return SocketClient::get().connected(); });
    EXPECT_EQ(calls, "sync ");
}

TEST_F(ServerConnection, FailsPendingRequestsIfItMayNotReconnect) {
    setReconnectEnabled(false);
    msg::DismissTroopReq other;
    other.set_num(5);
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("a-"));
    sendRequest(msg::REQUEST_DISMISS_TROOP, other, recordCalls("b-"));
    arrived(2);
    peer.hangUp();
    until([] { return !SocketClient::get().connected(); });
    // No sync will follow here, so unlike after a reconnect both requests are rolled back, in the
    // order of sending. The two failures share one notice.
    EXPECT_EQ(calls, "a-pretreat b-pretreat a-rollback a-error2147483646 b-rollback b-error2147483646 ");
    EXPECT_EQ(notices.size(), 1u);
    EXPECT_TRUE(spinners.empty());

    calls.clear();
    // The connection is still closed, so the answer can come from the mock alone. The callbacks
    // run within sendRequest(), which is why the mock can be removed before the check. It must be
    // removed, as it would otherwise answer in later tests too.
    MockRequestController::respond(msg::REQUEST_DISMISS_TROOP, [](auto&) { return msg::CommonResp(); });
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("canned-"));
    MockRequestController::respond(msg::REQUEST_DISMISS_TROOP.id, {});
    EXPECT_EQ(calls, "canned-pretreat canned-data canned-view ");
}

TEST_F(ServerConnection, StaysOpenUntilARedirectSucceeds) {
    sendRequest(msg::REQUEST_DISMISS_TROOP, {}, recordCalls("old-"));
    auto request = arrived(1)[0];
    int closedPort;
    {
        // The peer is destroyed at the end of the block, which leaves a port where nobody listens
        // and the connection is refused.
        Peer closedPeer;
        closedPort = closedPeer.port;
    }
    redirect("127.0.0.1", closedPort);
    until([this] { return !notices.empty(); });
    EXPECT_EQ(notices, std::vector<std::string>{"加载游戏失败,请重新登录游戏"});
    // The failed redirect has left the old connection open, so even a request from before it still
    // gets its answer.
    answer<msg::CommonResp>(request, 0);
    EXPECT_EQ(calls, "old-pretreat old-data old-view ");

    calls.clear();
    Peer other;
    // This peer need not accept anything, since the system completes connections to a listening
    // socket by itself. Another server means a full reload in place of a sync.
    redirect("127.0.0.1", other.port);
    until([this] { return !calls.empty(); });
    EXPECT_EQ(calls, "reload ");
}

TEST_F(ServerConnection, ClosesAfterADelayInTheBackgroundAndReopensOnReturn) {
    // One second before the end of the delay, the return cancels it. Two more seconds would have
    // passed the limit of 300, so the connection is seen to stay open for good reason.
    disconnect(300.);
    SocketClient::get().deliver(299);
    cancelDelayDisconnect();
    SocketClient::get().deliver(2);
    EXPECT_TRUE(SocketClient::get().connected());
    disconnect(300.);
    SocketClient::get().deliver(300);
    EXPECT_FALSE(SocketClient::get().connected());
    SocketClient::get().deliver(100);
    EXPECT_FALSE(SocketClient::get().reconnecting()) << "the game is still in the background";
    // The return to the game also allows reconnecting again, and the next second starts it.
    cancelDelayDisconnect();
    SocketClient::get().deliver(1);
    until([] { return SocketClient::get().connected(); });
    EXPECT_EQ(calls, "sync ");
}

TEST(Messages, AreDescribedWithoutTheirTokens) {
    msg::SyncDataReq req;
    req.set_user_id(7);
    req.set_token("secret");
    msg::SyncDateResp resp;
    // This token lies in a nested message and under a longer field name, so hiding just a `token`
    // at the top would not be enough.
    resp.mutable_chat_token_result()->set_kingdom_token("secret");
    EXPECT_EQ(msg::describe(req), "user_id: 7 token: \"***\"");
    EXPECT_EQ(msg::describe(resp).find("secret"), std::string::npos);
    EXPECT_EQ(req.token(), "secret") << "the message itself keeps its token";
}

}  // namespace

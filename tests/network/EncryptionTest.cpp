// Connections of game and chat to other machines are encrypted, and need a certificate that the system trusts.
#include <gtest/gtest.h>
#include <signal.h>

#include <filesystem>
#include <optional>

#include "engine/Files.h"
#include "platform/ChatClient.h"
#include "platform/SocketClient.h"
#include "proto/Frame.h"
#include "tests/network/SecureServer.h"

using platform::ChatClient, platform::SocketClient;

namespace {

// This address leads to this machine, but the game treats it as the address of another one.
constexpr const char* DISTANT = "0.0.0.0";

// Plays the server: sends the first frame back as an answer with the same id, serial and body.
// Input without a whole frame gets "?", which is no frame either.
std::string repeat(std::string_view bytes) {
    msg::FrameReader reader;
    reader.feed(bytes);
    auto request = reader.next();
    return request ? msg::encodeFrame({msg::Frame::Kind::Answer, request->id, request->serial, request->body}) : "?";
}

// Callbacks run inside `deliver`, on this thread, and fill `outcome` through its reference. After
// 10000 rounds of at least 500 µs, so five seconds or more, value() throws if nothing came, and
// the test fails instead of hanging.
template <class T, class F>
T await(const std::optional<T>& outcome, F deliver) {
    for (int i = 0; i < 10000 && !outcome; ++i) {
        deliver(0.f);
        ::usleep(500);
    }
    return outcome.value();
}

std::string askGameServer(const SecureServer& server) {
    // Declared before the client, so it outlives the client, whose callbacks write to it.
    std::optional<std::string> outcome;
    SocketClient client;
    client.connect(DISTANT, std::stoi(server.port), [&](bool connected) {
        if (!connected) outcome = "not reached";
        else client.send(5, "secret", [&](std::string_view answer) { outcome = answer; });
    });
    return await(outcome, [&](float seconds) { client.deliver(seconds); });
}

int enterChat(const SecureServer& server) {
    // Only the first callback records anything: 0 after entering, or UNREACHABLE if there is no
    // acceptable connection.
    std::optional<int> outcome;
    ChatClient client({DISTANT, std::stoi(server.port), "1", "token", "room", "En"},
                      {[&](int result, std::string_view) { outcome = result; }, {}, [](std::string_view) {}, [] {}});
    return await(outcome, ChatClient::deliver);
}

// SIGPIPE is ignored because writing to a connection that the other side has closed would
// otherwise end the whole test process.
TEST(RemoteConnections, AreEncryptedAndRequireATrustedCertificate) {
    ::signal(SIGPIPE, SIG_IGN);
    std::string file = std::filesystem::temp_directory_path() / ("vosk-line-" + std::to_string(::getpid()));
    // Each bad server has a single flaw: the certificate of `misnamed` is in the file but names
    // other addresses, while that of `untrusted` has the right name but is not in the file.
    SecureServer trusted(repeat, "IP:0.0.0.0", file), misnamed(repeat, "IP:10.0.0.1,DNS:localhost", file),
        untrusted(repeat, "IP:0.0.0.0");
    ::setenv("SSL_CERT_FILE", file.c_str(), 1);  // makes the client trust the certificates in this file
    std::string complaints;
    engine::onComplaints([&](const std::string& complaint) { complaints += complaint + "\n"; });

    EXPECT_EQ(askGameServer(trusted), "secret");
    EXPECT_EQ(enterChat(trusted), 0);
    // Checked before the loop, since the failures there add complaints to the same string.
    EXPECT_EQ(complaints, "");
    for (const SecureServer* other : {&misnamed, &untrusted}) {
        EXPECT_EQ(askGameServer(*other), "not reached");
        EXPECT_EQ(enterChat(*other), ChatClient::UNREACHABLE);
    }
    // The two texts show that each connection failed for its own reason, and not merely because
    // nothing answered.
    EXPECT_NE(complaints.find("IP address mismatch"), complaints.npos) << complaints;
    EXPECT_NE(complaints.find("self-signed"), complaints.npos) << complaints;
    // The callback refers to the local string, so it has to go before the test returns.
    engine::onComplaints(nullptr);
    std::filesystem::remove(file);
}

}  // namespace

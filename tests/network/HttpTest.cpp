/*
 * Tests the HTTP client, and how the server reads web requests. fetch() sends a request and
 * delivers callbacks until the reply is there. It talks to the real server in a child process, to
 * a thread that sends prepared answers, or to an encrypted server. A status of 0 means that the
 * client got no answer it accepts, while -1 comes from fetch() itself when no callback ran at all.
 */
#include "platform/Http.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

#include "platform/AssetManager.h"
#include "platform/Connection.h"
#include "rules/Table.h"
#include "server/Route.h"
#include "server/Server.h"
#include "tests/network/SecureServer.h"

namespace Http = platform::Http;

namespace {

// No test passes this route to a server: its construction before main() makes it known. at()
// throws if a field is missing, which a test below uses to make the handler fail.
const server::Route echo{"PUT", "/echo", [](server::World&, const server::WebRequest& request) {
                             return server::WebReply{request.form.at("a") + "|" + request.form.at("b")};
                         }};

Http::Response fetch(Http::Request request) {
    std::optional<Http::Response> reply;
    Http::send(std::move(request), [&](const Http::Response& it) { reply = it; });
    // Allows at least ten seconds, 20000 rounds of 500 µs, which is longer than the timeout that
    // fetchFrom sets.
    for (int i = 0; i < 20000 && !reply; ++i) {
        Http::deliver();
        ::usleep(500);
    }
    return reply.value_or(Http::Response{-1, "no reply at all"});
}

TEST(Http, SendsFormsAndDownloadsFilesOfTheLocalServer) {
    rules::setTableFolder("assets");
    std::string folder = std::filesystem::temp_directory_path() / ("vosk-http-" + std::to_string(::getpid()));
    server::World world(folder);
    server::Server server(world);
    // The port is open before the fork, so requests can connect even before the child calls run().
    std::string address = "http://127.0.0.1:" + std::to_string(server.listen(0));
    pid_t child = ::fork();
    if (child == 0) server.run();

    // Field a comes from the address and b from the body. In a form, %2B is a plus sign but a bare
    // + is a space, so 1%2B1+%3D becomes "1+1 =". The c without a value must not disturb the
    // others.
    EXPECT_EQ(fetch({Http::PUT, address + "/echo?a=1%2B1+%3D%E4%BA%8C", "b=x%0D%0Ay&c"}).body, "1+1 =二|x\r\ny");
    EXPECT_EQ(fetch({Http::GET, address + "/nothing"}).status, 404);
    EXPECT_EQ(fetch({Http::PUT, address + "/echo"}).status, 500) << "an exception in a handler ends only this request";

    std::string file = folder + "/fetched", store = address + "/valdrun/released/allServerStatus/";
    // With a file given, the content goes there and the body stays empty.
    EXPECT_EQ(fetch({Http::GET, store + "serverStatus_1", "", file}).body, "");
    std::stringstream content;
    content << std::ifstream(file).rdbuf();
    EXPECT_EQ(content.str(), "{\"data\": {\"status\": 0}}\n");
    // %2e%2e is an encoded "..", so this path leads out of the folder of the store. The answer has
    // to be 404, and a failed download must not leave a file behind.
    EXPECT_EQ(fetch({Http::GET, store + "%2e%2e/../../../../layouts/theme.xml", "", file + "2"}).status, 404);
    EXPECT_FALSE(std::filesystem::exists(file + "2"));

    ::kill(child, SIGKILL);
    ::waitpid(child, nullptr, 0);
    EXPECT_EQ(fetch({Http::GET, "http://127.0.0.1:1/"}).status, 0);
    std::filesystem::remove_all(folder);
}

// Sends a request to a local server, and returns what the client makes of the answer. The server sends `reply`, and then `more`
// again and again until the client hangs up. It answers any further request with "moved".
Http::Response fetchFrom(std::string reply, const std::string& more = "") {
    std::string port;
    int listener = listenOnLoopback(port);
    // The port is known only after listening has begun, so an answer that redirects to this server
    // contains PORT in its place. This has to happen before the thread takes its copy of the
    // reply.
    if (size_t at = reply.find("PORT"); at != reply.npos) reply.replace(at, 4, port);
    std::thread server([&, next = reply]() mutable {
        // Serves one connection after the other, until accept() fails because the listener was
        // shut down.
        for (int socket; (socket = ::accept(listener, nullptr, nullptr)) >= 0; ::close(socket)) {
            char request[4096];
            ::recv(socket, request, sizeof request, 0);
            ::send(socket, next.data(), next.size(), MSG_NOSIGNAL);
            while (!more.empty() && ::send(socket, more.data(), more.size(), MSG_NOSIGNAL) > 0) ::usleep(20000);
            next = "HTTP/1.1 200 OK\r\n\r\nmoved";
        }
    });
    // Two seconds and 5000 bytes are the limits that the tests of slow and large answers run into.
    auto response = fetch({.url = "http://127.0.0.1:" + port, .timeout = std::chrono::seconds(2), .maxSize = 5000});
    ::shutdown(listener, SHUT_RDWR);
    // The shutdown wakes the thread from accept(), so that it can end. The listener is closed only
    // after the join, as the thread still uses it until then.
    server.join();
    ::close(listener);
    return response;
}

TEST(Http, GivesUpOnAnswersThatAreTooSlowOrTooLarge) {
    // One byte every 20 ms makes about 100 bytes in two seconds, far below the size limit, so only
    // the time can end this.
    EXPECT_EQ(fetchFrom("HTTP/1.1 200 OK\r\n\r\n", "x").status, 0) << "too slow";
    // The third piece brings the answer to 6000 bytes after some 40 ms, so here the size limit
    // acts long before the timeout.
    EXPECT_EQ(fetchFrom("HTTP/1.1 200 OK\r\n\r\n", std::string(2000, 'x')).status, 0) << "too large";
}

TEST(AssetManager, GivesUpOnASilentFileServerAfterTenSeconds) {
    std::string port;
    // Nobody calls accept() on this listener. The system still completes the connections, so the
    // client is connected but never gets an answer.
    int listener = listenOnLoopback(port);
    std::string url = "http://127.0.0.1:" + port;
    platform::AssetManager store({url, url, url, url});
    int failures = 0;
    auto onAnswer = [&](bool reached, const std::string&) { failures += !reached; };
    store.getServerStatus(onAnswer);
    store.getVersion(onAnswer);
    auto start = std::chrono::steady_clock::now();
    // The 15 seconds leave room for one limit of ten, but not for two in a row, so both requests
    // have to wait at the same time.
    while (Http::waiting() && std::chrono::steady_clock::now() - start < std::chrono::seconds(15)) {
        Http::deliver();
        ::usleep(5000);
    }
    EXPECT_EQ(failures, 2);
    ::close(listener);
}

TEST(Http, AcceptsOnlyCompleteAnswersAndSafeRedirects) {
    // A status of 0 stands for an answer that the client must reject. "By length" sends six bytes
    // but announces three, so the body is "abc". In "in chunks", the ";x" behind a size has to be
    // ignored. The size of sixteen f's is the largest 64-bit number, and adding a position to it
    // would wrap around.
    const struct {
        const char *what, *reply;
        int status;
        const char* body;
    } cases[] = {
        {"by length", "HTTP/1.1 200 OK\r\ncontent-length:  3\r\n\r\nabcdef", 200, "abc"},
        {"to the end", "HTTP/1.0 404 No\r\n\r\nabc", 404, "abc"},
        {"in chunks", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n3\r\nabc\r\n1;x\r\nd\r\n0\r\n\r\n", 200, "abcd"},
        {"too short", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nabc", 0, ""},
        {"chunk too short", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\nffffffffffffffff\r\nabc", 0, ""},
        {"no end of chunks", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n3\r\nabc\r\n", 0, ""},
        {"moved", "HTTP/1.1 302 Found\r\nLocation: /there\r\n\r\n", 200, "moved"},
        {"moved to another machine, unencrypted", "HTTP/1.1 302 Found\r\nLocation: http://0.0.0.0:PORT/\r\n\r\n", 0, ""},
        {"moved to a file", "HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\n\r\n", 0, ""},
        {"no reply", "SSH-2.0\r\n\r\n", 0, ""},
    };
    for (auto& [what, reply, status, body] : cases) {
        // The forbidden redirect with PORT leads back to this same machine. A client that followed
        // it could get "moved" with status 200, so the 0 shows that it did not.
        Http::Response response = fetchFrom(reply);
        EXPECT_EQ(response.status, status) << what;
        EXPECT_EQ(response.body, body) << what;
    }
}

TEST(Http, RefusesPlainTextIfTheLoginServerIsRemote) {
    // The address of the login server decides: once it is remote, even plain text from this
    // machine is refused. The setting outlasts the test, so the second call also puts it back for
    // later ones.
    platform::Connection::beginAt("game.example");
    EXPECT_EQ(fetchFrom("HTTP/1.1 200 OK\r\n\r\nwhat listens here").status, 0);
    platform::Connection::beginAt("127.0.0.1");
    EXPECT_EQ(fetchFrom("HTTP/1.1 200 OK\r\n\r\nits own server").status, 200);
}

TEST(WebRequests, AreForeignIfAWebPageOfAnotherSiteSentThem) {
    const struct {
        // The Origin has to match the Host including the port, so port 80 is foreign to 4711.
        // Names of headers count in upper and lower case alike. The last case has no Origin, but
        // its Host is not a name of this machine.
        const char* head;
        bool foreign;
    } cases[] = {{"Host: 127.0.0.1:4711", false},
                 {"host:localhost:4711\r\nOrigin: http://localhost:4711", false},
                 {"Host: 127.0.0.1:4711\r\nSec-Fetch-Site: none", false},
                 {"Host: 127.0.0.1:4711\r\nSec-Fetch-Site: cross-site", true},
                 {"Host: 127.0.0.1:4711\r\nORIGIN:  https://pages.example", true},
                 {"Host: 127.0.0.1:4711\r\nOrigin: http://127.0.0.1:80", true},
                 {"Host: 127.0.0.1:4711\r\nOrigin: null", true},
                 {"Host: rebound.example:4711", true}};
    for (auto& [head, foreign] : cases)
        EXPECT_EQ(server::readWebRequest("GET / HTTP/1.1\r\n" + std::string(head) + "\r\n\r\n").foreign, foreign) << head;
}

TEST(Http, RefusesUntrustedCertificatesAndRemotePlainText) {
    ::signal(SIGPIPE, SIG_IGN);
    std::string file = std::filesystem::temp_directory_path() / ("vosk-certificate-" + std::to_string(::getpid()));
    auto answer = [](std::string_view) { return "HTTP/1.1 200 OK\r\n\r\nsecret"; };
    // Both certificates carry the same name, but only the first is written to the file. The two
    // refusals below thus have different causes.
    SecureServer trusted(answer, "DNS:localhost", file), untrusted(answer, "DNS:localhost");
    ::setenv("SSL_CERT_FILE", file.c_str(), 1);  // makes the client trust this certificate
    EXPECT_EQ(fetch({Http::GET, "https://localhost:" + trusted.port}).body, "secret");
    // The same server as above, reached by an address that its certificate does not list.
    EXPECT_EQ(fetch({Http::GET, "https://127.0.0.1:" + trusted.port}).status, 0) << "a certificate for another name";
    EXPECT_EQ(fetch({Http::GET, "https://localhost:" + untrusted.port}).status, 0) << "an untrusted certificate";
    EXPECT_EQ(fetch({Http::GET, "http://192.0.2.1/"}).status, 0) << "unencrypted, to another machine";
    std::filesystem::remove(file);
}

}  // namespace

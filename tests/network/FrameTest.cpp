/*
 * Checks that frames survive their way through encodeFrame and FrameReader, whatever pieces the
 * bytes arrive in, and that a reader gives up for good at an invalid header. A frame begins with a
 * size of four bytes, high byte first, which counts the kind, the id, the serial and the body that
 * follow. One test runs a real server in a child process, to see what a client gets when an answer
 * does not fit into a frame.
 */
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <random>

#include "platform/SocketClient.h"
#include "proto/Frame.h"
#include "rules/Table.h"
#include "server/Handler.h"
#include "server/Server.h"
#include "tests/fuzz/FrameCheck.h"

using msg::Frame;
using msg::FrameReader;

// Takes out the whole frames that the reader holds so far. The start of an unfinished frame stays
// in the reader for the next feed().
static std::vector<Frame> readAll(FrameReader& reader) {
    std::vector<Frame> frames;
    while (auto frame = reader.next()) frames.push_back(*frame);
    return frames;
}

TEST(FrameReader, ReadsWholeFramesHoweverTheBytesAreSplit) {
    // Covers a body with a zero byte, which needs its explicit length of 4, an empty body, a
    // serial close to the 32-bit limit, and a body longer than 16 bits can count.
    const std::vector<Frame> sent{{Frame::Kind::Request, 5, 0xfffffffe, std::string("a\0b\xff", 4)},
                                  {Frame::Kind::Push, 48, 0, ""},
                                  {Frame::Kind::Answer, 4, 300, std::string(70'000, 'x')}};
    std::string bytes;
    for (const Frame& frame : sent) bytes += msg::encodeFrame(frame);

    // Pieces of 1 and 7 bytes cut through the header. A piece of 13 ends exactly behind the first
    // one: 4 bytes of size, 1 of kind, 4 of id and 4 of serial.
    for (size_t piece : {size_t{1}, size_t{7}, size_t{13}, size_t{4096}, bytes.size()}) {
        FrameReader reader;
        std::vector<Frame> got;
        for (size_t at = 0; at < bytes.size(); at += piece) {
            reader.feed(std::string_view(bytes).substr(at, piece));
            for (Frame& frame : readAll(reader)) got.push_back(std::move(frame));
        }
        EXPECT_EQ(got, sent) << "in pieces of " << piece;
        EXPECT_FALSE(reader.broken());
    }
}

TEST(FrameReader, AcceptsTheLargestFrameThatCanBeEncoded) {
    // The size counts 9 bytes besides the body: kind, id and serial. This body therefore fills the
    // frame to the limit.
    Frame frame{Frame::Kind::Answer, 20, 1, std::string(msg::maxFrameSize - 9, 'm')};
    FrameReader reader;
    reader.feed(msg::encodeFrame(frame));
    EXPECT_EQ(reader.next(), frame);

    // One byte more is over the limit, and encodeFrame reports that with an empty string.
    frame.body += 'm';
    EXPECT_EQ(msg::encodeFrame(frame), "");
}

TEST(Server, AnswersWithAnErrorIfTheAnswerIsTooLarge) {
    constexpr int TOO_MUCH = 9999;
    // A body of maxFrameSize leaves no room for the 9 other bytes, so this reply cannot be
    // encoded. The handler is added before the fork, so that the child has it too.
    server::Handler::add(TOO_MUCH, [](auto&&...) { return server::Reply{server::done, std::string(msg::maxFrameSize, 'x')}; });
    rules::setTableFolder("assets");
    std::string folder = std::filesystem::temp_directory_path() / ("vosk-frame-" + std::to_string(::getpid()));
    server::World world(folder);
    server::Server server(world);
    // Listening begins before the fork: the parent learns the port, and can connect even if the
    // child has not reached run() yet.
    int port = server.listen(0);
    pid_t child = ::fork();
    if (child == 0) server.run();

    platform::SocketClient client;
    std::string answer;
    client.connect("127.0.0.1", port, [&](bool) { client.send(TOO_MUCH, "", [&](std::string_view body) { answer = body; }); });
    // Waits at least two seconds before it gives up, as each of the 4000 rounds sleeps 500 µs.
    for (int i = 0; i < 4000 && answer.empty(); ++i) {
        client.deliver(.001f);
        ::usleep(500);
    }
    msg::CommonResp outcome;
    EXPECT_TRUE(outcome.ParseFromString(answer));
    EXPECT_EQ(outcome.result(), server::serverError);

    ::kill(child, SIGKILL);
    ::waitpid(child, nullptr, 0);
    std::filesystem::remove_all(folder);
}

TEST(FrameReader, StopsAtAnInvalidHeader) {
    const std::string good = msg::encodeFrame({Frame::Kind::Push, 1, 0, "good"});
    // The heads need explicit lengths because they contain zero bytes. A size of 8 is below the
    // minimum of 9, and kind 3 follows the last known one, 2. The letters "GET " read as the size
    // 0x47455420, far over the limit.
    const std::pair<const char*, std::string> heads[] = {{"too large", {"\x00\x40\x00\x01\x01", 5}},
                                                         {"too short", {"\x00\x00\x00\x08\x01", 5}},
                                                         {"unknown kind", {"\x00\x00\x00\x09\x03", 5}},
                                                         {"another protocol", "GET / HTTP/1.1\r\n"}};
    for (const auto& [what, head] : heads) {
        FrameReader reader;
        reader.feed(good + head);
        // The good frame in front must still come out, although the bad head arrived together with
        // it.
        EXPECT_EQ(readAll(reader).size(), 1u) << what;
        EXPECT_TRUE(reader.broken()) << what;
        // Behind a bad header nobody knows where the next frame begins, so even a good frame must
        // give nothing now.
        reader.feed(good);
        EXPECT_FALSE(reader.next()) << what;
    }
}

TEST(FrameReader, FindsTheSameFramesHoweverDamagedBytesAreSplit) {
    // The fixed seed gives the same bytes in each run, so a failure can be repeated.
    std::minstd_rand random(7);
    for (int round = 0; round < 20'000; ++round) {
        std::string bytes;
        for (unsigned frames = random() % 4; frames-- > 0;)
            bytes += msg::encodeFrame(
                {Frame::Kind(random() % 3), uint32_t(random()), uint32_t(random()), std::string(random() % 40, 'x')});
        // Changes up to two bytes to values under 16. In a kind byte, 0 to 2 are still valid and
        // the others are not, so both outcomes occur.
        for (unsigned changes = random() % 3; changes-- > 0 && !bytes.empty();)
            bytes[random() % bytes.size()] = char(random() % 16);
        // Also cuts the end off at random. The + 1 lets the whole string remain as well.
        checkFrames(std::string_view(bytes).substr(0, random() % (bytes.size() + 1)));
    }
}

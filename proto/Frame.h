// The format of the line between game and server, the same in both directions:
//
//     4 bytes  length of what follows
//     1 byte   kind
//     4 bytes  request id, or notify id of a push
//     4 bytes  serial number, by which an answer finds its request; 0 for pushes
//     ...      the message in Protocol Buffers
//
// All numbers are big-endian.
#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace msg {

// The largest length that a frame may announce.
inline constexpr size_t maxFrameSize = 4 << 20;

struct Frame {
    enum class Kind : uint8_t { Request, Answer, Push };

    Kind kind = Kind::Request;
    uint32_t id = 0;
    uint32_t serial = 0;
    std::string body;

    bool operator==(const Frame&) const = default;
};

// The bytes to send; none when the body is too large to be sent.
std::string encodeFrame(const Frame& frame);

// Makes frames of the bytes of one connection, in whatever pieces they arrive.
class FrameReader {
 public:
    void feed(std::string_view bytes);
    // The next whole frame, or nothing until more bytes have come.
    std::optional<Frame> next();
    // The other end does not speak this format: no frame comes any more, and the connection should end.
    bool broken() const { return isBroken; }

 private:
    std::string buffer;
    size_t start = 0;
    bool isBroken = false;
};

}  // namespace msg

// The format of the connection between client and server, the same in both directions:
//
//     4 bytes  length of what follows
//     1 byte   kind
//     4 bytes  request id, or notify id of a push
//     4 bytes  serial number, which is the same in a request and its answer; 0 for pushes
//     ...      the message in Protocol Buffers; JSON in chat rooms
//
// All numbers are big-endian.
#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace msg {

// The largest value of the length field.
inline constexpr size_t maxFrameSize = 4 << 20;

struct Frame {
    enum class Kind : uint8_t { Request, Answer, Push };

    Kind kind = Kind::Request;
    uint32_t id = 0;
    uint32_t serial = 0;
    std::string body;

    bool operator==(const Frame&) const = default;
};

// Returns the bytes to send; empty if the body is too large.
std::string encodeFrame(const Frame& frame);

// Splits the data of one connection into frames.
class FrameReader {
 public:
    void feed(std::string_view bytes);
    // Returns the next frame, or nothing if it has not arrived completely.
    std::optional<Frame> next();
    // Whether the data was invalid. Then `next` returns no more frames, and the connection should be closed.
    bool broken() const { return isBroken; }

 private:
    std::string buffer;
    size_t start = 0;
    bool isBroken = false;
};

}  // namespace msg

/*
 * Turns frames into bytes, and a stream of bytes back into frames. The reader collects what
 * arrives through `feed`; one piece may complete several frames or none, so `next` is to be called
 * until it returns nothing. Invalid data stops the reader for good.
 */
#include "proto/Frame.h"

namespace msg {
namespace {

constexpr size_t lengthSize = 4;
constexpr size_t headSize = 9;

void put(std::string& out, uint32_t number) {
    for (int shift = 24; shift >= 0; shift -= 8) out += static_cast<char>(number >> shift);
}

uint32_t take(std::string_view bytes) {
    uint32_t number = 0;
    // Where char is signed, a byte from 0x80 up would without the cast be sign-extended and set
    // all higher bits.
    for (char byte : bytes.substr(0, 4)) number = number << 8 | static_cast<uint8_t>(byte);
    return number;
}

}  // namespace

std::string encodeFrame(const Frame& frame) {
    std::string out;
    const size_t length = headSize + frame.body.size();
    if (length > maxFrameSize) return out;
    out.reserve(lengthSize + length);
    put(out, static_cast<uint32_t>(length));
    out += static_cast<char>(frame.kind);
    put(out, frame.id);
    put(out, frame.serial);
    return out += frame.body;
}

void FrameReader::feed(std::string_view bytes) {
    if (isBroken) return;
    buffer.erase(0, start);
    start = 0;
    buffer += bytes;
}

std::optional<Frame> FrameReader::next() {
    const std::string_view rest = std::string_view(buffer).substr(start);
    // Waits for the fifth byte too, so that a bad kind is found before the body arrives.
    if (isBroken || rest.size() <= lengthSize) return {};
    const size_t length = take(rest);
    const auto kind = static_cast<uint8_t>(rest[lengthSize]);
    if (length < headSize || length > maxFrameSize || kind > static_cast<uint8_t>(Frame::Kind::Push)) {
        isBroken = true;
        buffer.clear();
        start = 0;
        return {};
    }
    if (rest.size() < lengthSize + length) return {};
    // A body of 3 bytes has length 12, so the next frame starts 16 bytes further on.
    start += lengthSize + length;
    return Frame{static_cast<Frame::Kind>(kind), take(rest.substr(5)), take(rest.substr(9)),
                 std::string(rest.substr(lengthSize + headSize, length - headSize))};
}

}  // namespace msg

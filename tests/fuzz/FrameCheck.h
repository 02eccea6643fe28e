// Checks two rules for any received bytes: the reader finds the same frames however the bytes are split, and writing these frames
// results in the bytes that they were read from.
#pragma once

#include <cstdlib>
#include <vector>

#include "proto/Frame.h"

inline void checkFrames(std::string_view bytes) {
    auto read = [bytes](size_t piece, bool& broken) {
        msg::FrameReader reader;
        std::vector<msg::Frame> frames;
        for (size_t at = 0; at < bytes.size(); at += piece) {
            reader.feed(bytes.substr(at, piece));
            while (auto frame = reader.next()) frames.push_back(std::move(*frame));
        }
        broken = reader.broken();
        return frames;
    };
    bool broken, alsoBroken;
    auto frames = read(std::max<size_t>(1, bytes.size()), broken);
    size_t piece = bytes.empty() ? 1 : 1 + static_cast<unsigned char>(bytes.back()) % 23;
    if (frames != read(piece, alsoBroken) || broken != alsoBroken) std::abort();
    std::string again;
    for (const msg::Frame& frame : frames) again += msg::encodeFrame(frame);
    if (!bytes.starts_with(again)) std::abort();
}

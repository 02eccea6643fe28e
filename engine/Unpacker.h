// Reads and unpacks pictures on other threads, while the main thread builds the page that will show them.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "engine/Texture.h"

namespace engine::Unpacker {

// An open file, from which any thread may read.
class Source {
 public:
    explicit Source(const std::string& path);
    ~Source();
    Source(const Source&) = delete;
    bool read(std::string& bytes, size_t place) const;  // fills all of `bytes`, or returns false

 private:
    int file;
};

// A part of a file that is compressed with zstd.
struct Packed {
    std::shared_ptr<const Source> source;
    size_t place, bytes;
};
struct Pixels {
    std::unique_ptr<uint8_t[]> rgba;
    HitMask hitMask;
};
// `finish` calls `done` with the pixels for `room` in the texture, or with nullptr if they are damaged or missing.
void unpack(Packed packed, const SDL_Rect& room, std::function<void(Pixels* pixels)> done);
void finish();  // waits for all pictures and calls each `done`; call it before using the pixels

}  // namespace engine::Unpacker

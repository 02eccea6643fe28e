// Reads and unpacks pictures on other threads, while the main thread goes on with the page that will show them.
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
    bool read(std::string& bytes, size_t place) const;  // fills them all, or says no

 private:
    int file;
};

// Bytes of a file that zstd has packed.
struct Packed {
    std::shared_ptr<const Source> source;
    size_t place, bytes;
};
struct Pixels {
    std::unique_ptr<uint8_t[]> rgba;
    HitMask hitMask;
};
// `done` gets the picture that fills `room` in its texture; nothing when it is damaged or missing.
void unpack(Packed packed, const SDL_Rect& room, std::function<void(Pixels* pixels)> done);
void finish();  // waits for all of them, and calls each `done`; for whoever needs the pixels, to draw them or to look at them

}  // namespace engine::Unpacker

// Reads and unpacks pixels on other threads, while the main thread goes on with the page that will show them.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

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
// `done` gets `size` unpacked bytes; nothing when they are damaged or missing.
void unpack(Packed packed, size_t size, std::function<void(const uint8_t* pixels)> done);
void finish();  // waits for all of them, and calls each `done`; for whoever needs the pixels, to draw them or to look at them

}  // namespace engine::Unpacker

// Unpacks pixels on other threads, while the main thread goes on with the page that will show them.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace engine::Unpacker {

// `done` gets so many bytes, which zstd had packed; nothing when they are damaged.
void unpack(std::string packed, size_t size, std::function<void(const uint8_t* pixels)> done);
void finish();  // waits for all of them, and calls each `done`; for whoever needs the pixels, to draw them or to look at them

}  // namespace engine::Unpacker

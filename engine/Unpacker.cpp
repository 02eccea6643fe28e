#include "engine/Unpacker.h"

#include <fcntl.h>
#include <unistd.h>
#include <zstd.h>

#include <algorithm>
#include <condition_variable>
#include <future>
#include <memory>
#include <mutex>
#include <queue>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

namespace {

using Pixels = std::unique_ptr<uint8_t[]>;

// Never destroyed: its threads may outlast `main`.
struct Workshop {
    std::mutex mutex;
    std::condition_variable come;
    std::queue<std::packaged_task<Pixels()>> open;

    Workshop() {
        int threads = std::clamp(int(std::thread::hardware_concurrency()) - 1, 1, 4);
        for (int i = 0; i < threads; ++i) std::thread([this] { work(); }).detach();
    }

    void work() {
        for (;;) {
            std::unique_lock lock(mutex);
            come.wait(lock, [this] { return !open.empty(); });
            auto task = std::move(open.front());
            open.pop();
            lock.unlock();
            task();
        }
    }

    std::future<Pixels> order(std::packaged_task<Pixels()> task) {
        auto pixels = task.get_future();
        {
            std::lock_guard lock(mutex);
            open.push(std::move(task));
        }
        come.notify_one();
        return pixels;
    }
};

struct Awaited {
    std::future<Pixels> pixels;
    std::function<void(const uint8_t*)> done;
};
std::vector<Awaited> awaited;

}  // namespace

Unpacker::Source::Source(const std::string& path) : file(::open(path.c_str(), O_RDONLY | O_CLOEXEC)) {}
Unpacker::Source::~Source() {
    if (file >= 0) ::close(file);
}

bool Unpacker::Source::read(std::string& bytes, size_t place) const {
    for (size_t done = 0; done < bytes.size();) {
        ssize_t got = ::pread(file, &bytes[done], bytes.size() - done, off_t(place + done));
        if (got <= 0) return false;
        done += size_t(got);
    }
    return true;
}

void Unpacker::unpack(Packed packed, size_t size, std::function<void(const uint8_t*)> done) {
    static Workshop& workshop = *new Workshop;
    std::packaged_task<Pixels()> task([packed = std::move(packed), size]() -> Pixels {
        std::string bytes(packed.bytes, 0);
        if (!packed.source->read(bytes, packed.place)) return nullptr;
        auto pixels = std::make_unique_for_overwrite<uint8_t[]>(size);
        bool whole = ZSTD_decompress(pixels.get(), size, bytes.data(), bytes.size()) == size;
        return whole ? std::move(pixels) : nullptr;
    });
    awaited.push_back({workshop.order(std::move(task)), std::move(done)});
}

void Unpacker::finish() {
    for (auto& [pixels, done] : std::exchange(awaited, {})) done(pixels.get().get());
}

}  // namespace engine

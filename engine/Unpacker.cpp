#include "engine/Unpacker.h"

#include <fcntl.h>
#include <unistd.h>
#include <zstd.h>

#include <algorithm>
#include <condition_variable>
#include <future>
#include <memory>
#include <mutex>
#include <optional>
#include <queue>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

namespace {

using Unpacked = std::optional<Unpacker::Pixels>;

// Never destroyed: its threads may outlast `main`.
struct Workshop {
    std::mutex mutex;
    std::condition_variable come;
    std::queue<std::packaged_task<Unpacked()>> open;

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
            bool more = !open.empty();
            lock.unlock();
            if (more) come.notify_one();
            task();
        }
    }

    std::future<Unpacked> order(std::packaged_task<Unpacked()> task) {
        auto pixels = task.get_future();
        std::unique_lock lock(mutex);
        bool first = open.empty();
        open.push(std::move(task));
        lock.unlock();
        if (first) come.notify_one();  // each worker wakes the next one, because waking costs the main thread more than the push
        return pixels;
    }
};

struct Awaited {
    std::future<Unpacked> pixels;
    std::function<void(Unpacker::Pixels*)> done;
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

void Unpacker::unpack(Packed packed, const SDL_Rect& room, std::function<void(Pixels*)> done) {
    static Workshop& workshop = *new Workshop;
    std::packaged_task<Unpacked()> task([packed = std::move(packed), room]() -> Unpacked {
        std::string bytes(packed.bytes, 0);
        if (!packed.source->read(bytes, packed.place)) return {};
        const size_t size = size_t(4) * room.w * room.h;
        auto rgba = std::make_unique_for_overwrite<uint8_t[]>(size);
        if (ZSTD_decompress(rgba.get(), size, bytes.data(), bytes.size()) != size) return {};
        HitMask hitMask(room, rgba.get(), 4 * room.w);
        return Pixels{std::move(rgba), std::move(hitMask)};
    });
    awaited.push_back({workshop.order(std::move(task)), std::move(done)});
}

void Unpacker::finish() {
    for (auto& [pixels, done] : std::exchange(awaited, {})) {
        Unpacked unpacked = pixels.get();
        done(unpacked ? &*unpacked : nullptr);
    }
}

}  // namespace engine

/*
 * Decompresses pictures on a few background threads and hands the results over on the thread that
 * calls `finish`. `unpack` wraps the reading and decompressing in a task, queues it with the
 * workers and keeps its future beside the caller's callback in `pending`. `finish` goes through
 * these in the order of the `unpack` calls, waits for each and runs its callback. `pending` has no
 * lock, so both functions must be called from the same thread.
 */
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
struct Workers {
    std::mutex mutex;
    std::condition_variable taskAdded;
    std::queue<std::packaged_task<Unpacked()>> tasks;

    Workers() {
        // Leaves one hardware thread to the main thread: 3 give 2 workers, 8 give 4. An unknown
        // number is reported as 0, which the clamp turns into 1.
        int threads = std::clamp(int(std::thread::hardware_concurrency()) - 1, 1, 4);
        for (int i = 0; i < threads; ++i) std::thread([this] { work(); }).detach();
    }

    void work() {
        for (;;) {
            std::unique_lock lock(mutex);
            taskAdded.wait(lock, [this] { return !tasks.empty(); });
            auto task = std::move(tasks.front());
            tasks.pop();
            // `add` notifies only when the queue was empty, so each worker must pass the wake-up
            // on before its own long task. Otherwise the others would sleep while tasks wait.
            bool more = !tasks.empty();
            lock.unlock();
            if (more) taskAdded.notify_one();
            task();
        }
    }

    std::future<Unpacked> add(std::packaged_task<Unpacked()> task) {
        auto pixels = task.get_future();
        std::unique_lock lock(mutex);
        bool first = tasks.empty();
        tasks.push(std::move(task));
        lock.unlock();
        // Wakes one worker, which wakes the next: waking a thread takes longer than adding a task.
        if (first) taskAdded.notify_one();
        return pixels;
    }
};

struct Pending {
    std::future<Unpacked> pixels;
    std::function<void(Unpacker::Pixels*)> done;
};
std::vector<Pending> pending;

}  // namespace

Unpacker::Source::Source(const std::string& path) : file(::open(path.c_str(), O_RDONLY | O_CLOEXEC)) {}
Unpacker::Source::~Source() {
    if (file >= 0) ::close(file);
}

// `pread` may deliver less than asked, hence the loop. It takes its own offset, so threads can
// share the descriptor without moving a common position.
bool Unpacker::Source::read(std::string& bytes, size_t place) const {
    for (size_t done = 0; done < bytes.size();) {
        ssize_t got = ::pread(file, &bytes[done], bytes.size() - done, off_t(place + done));
        if (got <= 0) return false;
        done += size_t(got);
    }
    return true;
}

void Unpacker::unpack(Packed packed, const SDL_Rect& room, std::function<void(Pixels*)> done) {
    static Workers& workers = *new Workers;
    std::packaged_task<Unpacked()> task([packed = std::move(packed), room]() -> Unpacked {
        std::string bytes(packed.bytes, 0);
        if (!packed.source->read(bytes, packed.place)) return {};
        const size_t size = size_t(4) * room.w * room.h;
        auto rgba = std::make_unique_for_overwrite<uint8_t[]>(size);
        if (ZSTD_decompress(rgba.get(), size, bytes.data(), bytes.size()) != size) return {};
        HitMask hitMask(room, rgba.get(), 4 * room.w);
        return Pixels{std::move(rgba), std::move(hitMask)};
    });
    pending.push_back({workers.add(std::move(task)), std::move(done)});
}

void Unpacker::finish() {
    // Empties `pending` first, so a callback that calls `unpack` adds to a new list instead of
    // changing the one being walked.
    for (auto& [pixels, done] : std::exchange(pending, {})) {
        Unpacked unpacked = pixels.get();
        // The pixels live only until the callback returns, which must move out what it wants to
        // keep.
        done(unpacked ? &*unpacked : nullptr);
    }
}

}  // namespace engine

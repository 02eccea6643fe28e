// The common part of the player's timed jobs. The server reports when a job begins, but not when it ends: the client counts down,
// removes the job when its time is up, and then applies its result.
//
// The callbacks of TIMELIST_INFO get the kind of the job whenever a job begins, changes or ends.
#pragma once

#include <optional>

#include "game/Core/State.h"
#include "rules/Jobs.h"

class AnyJob {
 public:
    explicit AnyJob(int kind);
    virtual ~AnyJob() = default;

    bool isRunning() { return blockState(); }
    rules::TimeLeft getLeftTime();                       // 0 if none runs
    bool isDue() { return getLeftTime().seconds <= 0; }  // true in the last second already, as on the server
    void speedUp(int64_t seconds);
    virtual void clearup() = 0;  // removes the job without its result

    // While set, the job does not end. Used while a request to cancel it is pending.
    void holdEnd(bool yes) { endIsHeld = yes; }

    static AnyJob* running(int kind);  // nullptr if none of this kind runs
    static void endAllDue();           // called every second, and after a speed-up

 protected:
    virtual msg::BlockState* blockState() = 0;  // nullptr if none runs
    virtual void end() = 0;
    void changed();

 private:
    const int kind;
    bool endIsHeld = false;
};

template <class Record>
class TimedJob final : public AnyJob {
 public:
    struct Steps {
        bool (*isJob)(const Record&);  // false if the record means that nothing runs
        void (*complete)(const Record&);
        void (*begun)(const Record&) = nullptr;
    };
    TimedJob(int kind, Steps steps) : AnyJob(kind), steps(steps) {}

    // Replaces the running job, unless `isJob` rejects the record.
    void sync(const Record& job) {
        if (!steps.isJob(job)) return;
        *held = job;
        if (steps.begun) steps.begun(job);
        changed();
    }
    const Record* getInfo() { return *held ? &**held : nullptr; }
    void clearup() override {
        if (!*held) return;
        held->reset();
        changed();
    }

 private:
    msg::BlockState* blockState() override { return *held ? (*held)->mutable_block_state() : nullptr; }
    void end() override {
        Record ended = std::move(**held);
        held->reset();
        steps.complete(ended);
        changed();
    }

    Synced<std::optional<Record>> held;
    const Steps steps;
};

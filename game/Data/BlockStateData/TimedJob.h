// What all timed jobs of the player do alike. The server says that a job begins; nobody says that it ends: it is counted down
// here, and when its time is up, it is forgotten and then brings what it has made.
//
// TIMELIST_INFO is told with the kind of the job whenever one begins, changes or goes.
#pragma once

#include <optional>

#include "game/Core/State.h"
#include "rules/Jobs.h"

class AnyJob {
 public:
    explicit AnyJob(int kind);
    virtual ~AnyJob() = default;

    bool isRunning() { return blockState(); }
    rules::TimeLeft getLeftTime();                       // 0 when none runs
    bool isDue() { return getLeftTime().seconds <= 0; }  // it ends within this second: for the server, it has
    void speedUp(int64_t seconds);
    virtual void clearup() = 0;  // given up: brings nothing

    // While the server is asked whether the job may be given up, its end waits for the answer.
    void holdEnd(bool yes) { endIsHeld = yes; }

    static AnyJob* running(int kind);  // nullptr when none of this kind runs
    static void endAllDue();           // the city's clock asks for it every second

 protected:
    virtual msg::BlockState* blockState() = 0;  // nullptr when none runs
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
        bool (*isJob)(const Record&);  // the server also writes records that say that nothing runs
        void (*complete)(const Record&);
        void (*begun)(const Record&) = nullptr;
    };
    TimedJob(int kind, Steps steps) : AnyJob(kind), steps(steps) {}

    // Takes the place of the job that ran.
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

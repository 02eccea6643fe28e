// The timed jobs: construction, research, training, traps, repair, crafting and timed quests. Their kinds, and when they end.
#pragma once

#include <cstdint>

namespace msg {
class BlockState;
}

namespace rules {

// The kinds of jobs, as in the requests that speed up or cancel one.
struct BlockStateConfig {
    enum : int {
        BUILD = 1,
        HOSPITAL,
        PRISON,  // never a job
        TECHNOLOGY,
        TRAINING_TROOPS,
        CONSTRUCTING_TRAPS,
        QUEST_DAILY,
        QUEST_ALLIANCE,
        QUEST_VIP,
        CRAFT_EQUIP
    };
};

// What a construction job does to its building.
struct BUILD_STATUS {
    enum : int { BUILDING_NORMAL, BUILDING_BUILDING, BUILDING_UPGRADING, BUILDING_DECONSTRUCT };
};

// The kinds of jobs that allies can help with, as in `msg::HelpInfo`.
struct HelpType {
    enum : int { BUILD = 1, TECHNOLOGY, HOSPITAL };
};

// Returns 0 if allies cannot help with such a job.
constexpr int getHelpType(int kind) {
    switch (kind) {
        case BlockStateConfig::BUILD:
            return HelpType::BUILD;
        case BlockStateConfig::TECHNOLOGY:
            return HelpType::TECHNOLOGY;
        case BlockStateConfig::HOSPITAL:
            return HelpType::HOSPITAL;
        default:
            return 0;
    }
}
constexpr int getHelpedKind(int helpType) {
    switch (helpType) {
        case HelpType::TECHNOLOGY:
            return BlockStateConfig::TECHNOLOGY;
        case HelpType::HOSPITAL:
            return BlockStateConfig::HOSPITAL;
        default:
            return BlockStateConfig::BUILD;
    }
}

struct TimeLeft {
    int64_t seconds = 0;  // 0 or less: the job is done
    double share = 0;     // the same as a fraction of the whole job
};
TimeLeft blockLeftTime(const msg::BlockState& job, double now);

// Returns the time at which `blockLeftTime` reaches 0 seconds.
double getEndTime(const msg::BlockState& job);

}  // namespace rules

// The public profile of an alliance, in a frame of its own or in the alliance window. A player without an alliance can apply to
// join, others can write to the leader.
#pragma once

#include "game/Core/Frame/Screen.h"

namespace msg {
class AllianceInfo;
}

class AllianceProfilePanel : public Screen {
 public:
    explicit AllianceProfilePanel(int64_t allianceId) : Screen("AllianceProfilePanel"), allianceId(allianceId) {}

 private:
    void setup() override;
    void ask();
    void show(const msg::AllianceInfo& alliance);
    void setupAction(const msg::AllianceInfo& alliance);
    void refresh() override;

    int64_t allianceId;
    bool isOpenToAll = false;
};

// The public profile of an alliance, with buttons for its members, statistics and message board. A player without an alliance can
// apply to join, others can write to its leader. The profile is shown in a frame of its own, or in the alliance window.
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

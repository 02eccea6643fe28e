// An alliance as everybody sees it, with the ways to its members, its figures and its board. A player without an alliance can ask
// to join it, any other write to its leader. It stands in a frame of its own, or in the alliance window.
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

// One chapter of the manual: `HelpDetailPanel::open(HELP_DETAIL::WORLD_MAP)`.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

// Some of the chapters, as rows of `helpManual`.
namespace HELP_DETAIL {
enum : int { WORLD_MAP = 12, TELEPORT, UNLOCK, KINGDOM_RIGHT, ALLI_MEM_RIGHT, NATION_EVENT, ISSUE };
}

class HelpDetailPanel : public CommonTopPanel {
 public:
    static void open(int topic);
    explicit HelpDetailPanel(int topic);

 private:
    void setup() override;
    void closed() override;

    int topic;
};

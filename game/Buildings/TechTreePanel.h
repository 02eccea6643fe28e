// One tree of technologies, with complete, available and locked ones. A line lights up when the upper technology has the level
// that the lower one requires. Technology 18 is the outlet `teckNode18`.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class TechTreePanel : public CommonTopPanel {
 public:
    explicit TechTreePanel(int tree);
    static void show(int techId);  // opens the technology's tree, and scrolls to the technology

 private:
    void setup() override;
    void addLine(int father, int child);
    void refresh() override;
    void showNode(int techId);
    engine::Node& nodeOf(int techId);

    struct Line {
        int father, needed;
        engine::Node* node;
    };
    const int tree;
    std::vector<int> techs;
    std::vector<Line> lines;
};

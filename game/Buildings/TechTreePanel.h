// One tree of research. It shows at a glance what is done, what is open and what is still locked; a line lights up when the
// research above it has the level that the one below waits for. The node of research 18 is the outlet `teckNode18`.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class TechTreePanel : public CommonTopPanel {
 public:
    explicit TechTreePanel(int tree);
    static void show(int techId);  // opens its tree, with the research in view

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

// Explains something by a text and tables, such as what a building gives at each level. The row of its current level is marked.
//
//     CommonDescPanel::openBuilding(kind, level);
#pragma once

#include <vector>

#include "game/Core/Frame/Dialog.h"

class CommonDescPanel : public Dialog {
 public:
    struct Table {
        std::string text;  // above the rows
        // The first row is the heading. The first cell of a row is its label.
        std::vector<std::vector<std::string>> rows;
        int choosen = -1;  // number of the marked row; 0 or less: none
    };
    CommonDescPanel(std::string title, std::vector<Table> tables)
        : Dialog("CommonDescPanel"), title(std::move(title)), tables(std::move(tables)) {}

    static void openBuilding(int kind, int level);
    static std::vector<std::vector<std::string>> getMoreInfo(int kind);

 private:
    void setup() override;

    std::string title;
    std::vector<Table> tables;
};

// Explains something in words and in a table: what a building gives at each of its levels, the player's own level marked.
//
//     CommonDescPanel::openBuilding(kind, level);
#pragma once

#include <vector>

#include "game/Core/Frame/Dialog.h"

class CommonDescPanel : public Dialog {
 public:
    struct Table {
        std::string text;  // above the rows
        // The first one is the heading; the first cell of each says what the row is about.
        std::vector<std::vector<std::string>> rows;
        int choosen = -1;  // the marked row; 0 marks none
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

// The chapters of the manual, each a list of headings, paragraphs and pictures.
#pragma once

#include "rules/Table.h"

namespace rules {

struct ManualRow {
    std::string type;  // "title", "subtitle", "content" or "image"
    TextKey value;     // for an image, the name of its picture
    void read(Row& row) { row("type", type)("value", value); }
};

struct ManualChapter {
    TextKey title;
    std::string icon;
    std::vector<ManualRow> rows;
    void read(Row& row) { row("title", title)("icon", icon)("rows", rows); }
};
inline const Table<ManualChapter> helpManual{"Configure/config_gp/howToPlay", "helpManual"};

}  // namespace rules

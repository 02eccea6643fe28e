// Scans the source code of the screens: which layouts are pages, and which nodes the code looks up by name.
//
// The scan uses regular expressions. It finds only names that are written as string literals, and ignores names that the code
// composes at run time.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

class Sources {
 public:
    explicit Sources(const std::string& folder);

    bool isPage(const std::string& layout) const { return pages.contains(layout); }  // true if a page with a title bar shows it

    using Names = std::map<std::string, std::set<std::string>>;  // file name of a layout -> names of its nodes
    // Returns an error message for each node that a screen's code looks up by name, but that does not exist in its layouts
    // or, for cells of lists, in any layout. If the code composes names of layouts, checks only the cells.
    std::vector<std::string> faults(const Names& names) const;

 private:
    // What the scan has found in NAME.h and NAME.cpp.
    struct Screen {
        std::string file;
        std::set<std::string> classes, bases;
        std::set<std::string> layouts, codeNames;                       // `codeNames`: names that the code itself gives to nodes
        std::vector<std::pair<int, std::string>> lookups, cellLookups;  // line number and name of each lookup
        bool composes = false;                                          // true if the code composes names of layouts
    };
    void read(const std::string& path, Screen& screen);
    bool collect(const Screen& screen, std::set<std::string>& layouts, std::set<std::string>& codeNames) const;

    std::map<std::string, Screen> screens;
    std::map<std::string, std::string> homes;  // name of a class -> its key in `screens`
    std::set<std::string> pages;
};

// Scans the source code of the screens: which layouts are pages, and which nodes the code looks up by name.
//
// It searches for patterns in the text. It knows only names that are written as literals, and reports nothing for the others.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

class Sources {
 public:
    explicit Sources(const std::string& folder);

    bool isPage(const std::string& layout) const { return pages.contains(layout); }  // shown below a title bar

    using Names = std::map<std::string, std::set<std::string>>;  // the names of the nodes in each layout
    // Returns a line for each node that a screen looks up and that none of its layouts has.
    std::vector<std::string> faults(const Names& names) const;

 private:
    // What NAME.h and NAME.cpp contain.
    struct Screen {
        std::string file;
        std::set<std::string> classes, bases;
        std::set<std::string> layouts, codeNames;                       // `codeNames`: names that the code itself gives to nodes
        std::vector<std::pair<int, std::string>> lookups, cellLookups;  // with their line numbers
        bool composes = false;                                          // builds names of layouts at run time
    };
    void read(const std::string& path, Screen& screen);
    bool collect(const Screen& screen, std::set<std::string>& layouts, std::set<std::string>& codeNames) const;

    std::map<std::string, Screen> screens;
    std::map<std::string, std::string> homes;  // the key in `screens` for each class
    std::set<std::string> pages;
};

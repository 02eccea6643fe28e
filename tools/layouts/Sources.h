// What the code of the screens says of layouts: which of them are pages, and which nodes it asks for by name.
//
// It reads text, not C++: it knows what is written out there, and keeps silent about the rest.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

class Sources {
 public:
    explicit Sources(const std::string& folder);

    bool isPage(const std::string& layout) const { return pages.contains(layout); }  // stands below a title bar

    // Nodes that a screen asks for and that none of its layouts has; a line each.
    using Names = std::map<std::string, std::set<std::string>>;  // of the nodes of each layout
    std::vector<std::string> faults(const Names& names) const;

 private:
    // Written in NAME.h and NAME.cpp.
    struct Screen {
        std::string file;
        std::set<std::string> classes, bases;
        std::set<std::string> layouts, given;                          // `given`: names that the code itself gives to nodes
        std::vector<std::pair<int, std::string>> asked, askedOfCells;  // with their line
        bool composes = false;                                         // puts names of layouts together while it runs
    };
    void read(const std::string& path, Screen& screen);
    bool collect(const Screen& screen, std::set<std::string>& layouts, std::set<std::string>& given) const;

    std::map<std::string, Screen> screens;
    std::map<std::string, std::string> homes;  // the screen that declares a class
    std::set<std::string> pages;
};

// Collects all complaints of client and server until its destruction: a missing picture, node, translation or table row, an
// exception in a callback, and everything that the server writes to its error stream. A scenario or a test fails if any of them
// is not allowed.
#pragma once

#include <set>
#include <string>
#include <vector>

class Complaints {
 public:
    Complaints();
    Complaints(const Complaints&) = delete;
    ~Complaints();

    void add(const std::string& line) { heard.push_back(line); }
    void allow(std::string part) { allowed.push_back(std::move(part)); }  // expects complaints that contain `part`
    std::string take();                      // complaints since the last call that are not allowed, one a line
    std::vector<std::string> unmet() const;  // allowed parts that no complaint has contained

 private:
    std::vector<std::string> heard, allowed;
    std::set<std::string> met;  // parts of `allowed` that have occurred
};

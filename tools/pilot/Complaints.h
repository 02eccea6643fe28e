// Collects complaints, which are error messages of client and server. For example, the client complains about a missing
// picture, node, translation or table row, or an exception in a callback. Each line that the server writes to stderr is one, too.
// A scenario or a test fails at every complaint that it has not allowed.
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
    void allow(std::string part) { allowed.push_back(std::move(part)); }  // permits complaints that contain `part`
    std::string take();                      // returns all new complaints that are not allowed, one per line
    std::vector<std::string> unmet() const;  // returns the allowed parts that have permitted no complaint

 private:
    std::vector<std::string> heard, allowed;
    std::set<std::string> met;  // entries of `allowed` that have permitted a complaint
};

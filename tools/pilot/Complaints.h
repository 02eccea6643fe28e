// Gathers all that client and server have to complain of while it lives: a missing picture, outlet, translation or table row, an
// error in a callback, whatever the server writes to its error stream. A scenario or a test that leaves one fails.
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
    void allow(std::string part) { allowed.push_back(std::move(part)); }  // those that contain it are meant
    std::string take();                                                   // those since the last time, one a line
    std::vector<std::string> unmet() const;                               // what was allowed and has not come

 private:
    std::vector<std::string> heard, allowed;
    std::set<std::string> met;  // of what is allowed
};

// What the file store says of the servers as a whole or of a single one: whether they are open, and else why not.
#pragma once

#include <string>

struct ServerStatus {
    int closed = 0;       // 0: open
    std::string message;  // in the language of the phone; empty without one
};
ServerStatus readServerStatus(const std::string& body);  // what makes no sense closes nothing

// The status of all game servers, or of one, from the file server.
#pragma once

#include <string>

struct ServerStatus {
    int closed = 0;       // 0: open
    std::string message;  // in the `systemLanguage`; may be empty
};
ServerStatus readServerStatus(const std::string& body);  // an invalid `body` counts as open

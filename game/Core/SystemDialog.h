// A notice that the phone itself shows, above whatever the game does.
#pragma once

#include <string>

void systemDialog(const std::string& message);

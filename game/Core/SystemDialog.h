// Shows a notice in a native dialog of the phone, above everything in the game. On a desktop, the game's own dialog is used.
#pragma once

#include <string>

void systemDialog(const std::string& message);

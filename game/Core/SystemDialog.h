// Shows a native dialog of the phone, above everything in the game; on a desktop, a dialog of the game.
#pragma once

#include <string>

void systemDialog(const std::string& message);

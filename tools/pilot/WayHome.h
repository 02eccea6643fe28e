// Finds the buttons that a player would tap to get from any page or dialog back to the city. Also checks the open screens, the
// city and the map for faults.
#pragma once

#include <string>

class Screen;

namespace WayHome {

// Returns true if the player can go back to the city now. This is impossible at the login, during the tutorial, and while the
// notice that ends the game is open.
bool isOpen();
Screen* topScreen();  // the topmost page or dialog, or nullptr
// Returns the address of the next button to tap on the way to the city. Returns an empty text if the city is open, without a page
// or dialog in front of it. Throws if the topmost page or dialog has no button to leave it.
std::string next();

// The functions below return a description of the fault that they find, or an empty text.

// Checks that the player can see and tap the city or, if the map is open, the map.
std::string faultOfView();
// Finds a loading spinner that is shown although no request is pending, and a screen that is open twice with the same texts.
std::string faultOfScreens();

// Finds changes since the last call that are faults: the notice that ends the game has closed, or a page has closed, but its
// loading spinner is still shown. Call this function after every command.
std::string faultOfStep();

}  // namespace WayHome

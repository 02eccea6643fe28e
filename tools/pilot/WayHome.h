// Finds the way from any dialog or page back to the city, by the buttons that a player would tap. Also checks the screens on the
// way, and the city or the map at its end.
#pragma once

#include <string>

class Screen;

namespace WayHome {

// Whether the player can go home now. False at the login, during the tutorial, and under a notice that ends the game.
bool isOpen();
Screen* topScreen();  // the topmost page or dialog, or nullptr
// Returns the address of the next button to tap, or an empty text in the city when nothing covers it. Throws if there is no way
// out.
std::string next();

// Returns why the player cannot see or tap the city or the map. All checks return an empty text if nothing is wrong.
std::string faultOfView();
// Finds a spinner without a request, and screens that are open twice.
std::string faultOfScreens();

// Call it after every command. Finds a notice that ends the game but has closed by itself, and a spinner that outlives its page.
std::string faultOfStep();

}  // namespace WayHome

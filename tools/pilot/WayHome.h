// The way of a player who wants to see his city: out of every dialog and page by their own buttons, and home. And what must be so
// when he is there.
#pragma once

#include <string>

class Screen;

namespace WayHome {

// Not from the login, and neither during the tutorial nor out of a notice that ends the game.
bool isOpen();
Screen* topScreen();  // the page or dialog above all others, or nullptr
// The address of the next button to tap; empty in the city, when nothing lies over it. Throws when there is no way out.
std::string next();

// What is wrong, or nothing: with the city or the map, whichever he looks at ...
std::string faultOfView();
// ... and with what is open. A spinner needs a request, and nothing is to be open twice.
std::string faultOfScreens();

// To be asked after every command. A notice that ends the game stays until that has happened, and who leaves a page need not wait
// for what it has asked for.
std::string faultOfStep();

}  // namespace WayHome

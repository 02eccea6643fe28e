// The phone of a scenario, and what happens to it:
//
//     device android                     or desktop, instead of an iPhone; before a start or restart
//     device leave, device return        the player leaves the game, and comes back to it
//     device back                        the back key
//     device tell JavaCallScriptRelogin  any other event of the phone
//     device restart                     ends the game and opens it again; after `start as`, a new player begins
//     device elsewhere                   the same on another computer, with an empty credential store
//     device full, device free           the disk is full, or has space again
//     device damage account.json         replaces a file of the game by invalid JSON; before the start
//     device keep account.json {...}     replaces it by this text
//     device refuse loginOnUserCancel    the phone's own login fails the next time, with this event
//     device bind 7000                   the user has linked this social account; before `start as`
#pragma once

#include <string>

class Device {
 public:
    explicit Device(std::string folder) : folder(std::move(folder)) {}
    void run(const std::string& command);

 private:
    std::string folder;
};

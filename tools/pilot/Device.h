// The phone of a scenario, and what happens to it:
//
//     device android                     or desktop, in place of an iPhone; before a start or restart
//     device leave, device return        the player puts the game away, and comes back to it
//     device back                        the back key
//     device tell JavaCallScriptRelogin  any other event of the phone
//     device restart                     he ends the game and opens it again; who came by `start as` is somebody new then
//     device elsewhere                   the same on another computer, whose credential store knows nothing of him
//     device full, device free           nothing more can be written
//     device damage account.json         what the game has kept there makes no sense any more; before the start
//     device keep account.json {...}     ... or says this
//     device refuse loginOnUserCancel    how the phone's own login goes the next time
//     device bind 7000                   its user has bound this social account; before `start as`
#pragma once

#include <string>

class Device {
 public:
    explicit Device(std::string folder) : folder(std::move(folder)) {}
    void run(const std::string& command);

 private:
    std::string folder;
};

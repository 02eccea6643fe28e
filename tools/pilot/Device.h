// Simulates the phone on which the game runs. A scenario controls the phone with these commands:
//
//     device android                     the phone is an Android phone; also `iphone` (the default) and `desktop`. Use this
//                                        command before `start` or `device restart`
//     device leave                       the player switches to another app
//     device return                      the player switches back to the game
//     device back                        the player presses the back key
//     device tell JavaCallScriptRelogin  the phone sends this event to the game
//     device restart                     the player closes the game and opens it again; after `start as`, a new player begins
//     device elsewhere                   like `device restart`, but the credential store is empty, as on another computer
//     device full                        the disk is full
//     device free                        the disk has free space again
//     device damage account.json         replaces this file of the game by invalid JSON; use it before `start` or a restart
//     device keep account.json {...}     replaces this file of the game by the given text; use it before `start` or a restart
//     device refuse loginOnUserCancel    the phone's next login or social request fails with this event
//     device bind 7000                   the player has linked the social account 7000; use it before `start as`
#pragma once

#include <string>

class Device {
 public:
    explicit Device(std::string folder) : folder(std::move(folder)) {}
    void run(const std::string& command);

 private:
    std::string folder;
};

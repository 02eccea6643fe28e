// The login: the account service says who the player is and on which server the city is. Then the client connects to that server
// and syncs the clock with it.
//
//     LoginRequest::ready = [] { loadGameData(); };
//     LoginRequest::login(email, password);
//
// After an error, `failed` or `stranded` is called.
#pragma once

#include <functional>
#include <string>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"

namespace LoginRequest {

using Done = std::function<void()>;

// `done` is called when the account is known. Except after `bindEmail`, the login then goes on.
void registerEmail(const std::string& email, const std::string& password, Done done = {});
void guestRegister(Done done = {});
void login(const std::string& email, const std::string& password, Done done = {});
void loginAgain(Done done = {});  // tries the saved logins; without a saved account, registers a guest
// Logs in with the account that the phone provides.
void sdkLogin(const std::string& userId, const std::string& token, const std::string& userName = {}, Done done = {});
void bindEmail(const std::string& email, const std::string& password, Done done);  // adds an address to the saved account

// Whether the player has chosen the saved account, instead of the phone's automatic login.
bool hasChosen();
void setChosen(bool byPlayer);

void getServerList(Done refreshed = {});  // loads the list, then calls `refreshed` or, by default, connects to the server
void leave();                             // cancels the login
// Returns an error handler that calls `failed`, and then shows the error or, without a connection, calls `connectionLost`.
ExpiringCallback<int> errorHandler(Done failed);
void syncGameTime(Done done, Done failed);  // sets the game's clock to the server's time

inline Hook<void()> ready;
inline Hook<void()> failed;
inline Hook<void()> connectionLost;                   // after `failed`, if the connection was lost
inline Hook<void()> stranded;                         // instead of `failed`: the account that was used here cannot log in
inline Hook<void(bool connected)> onCheckServerInit;  // whether the game server could be reached

}  // namespace LoginRequest

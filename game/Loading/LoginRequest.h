// The way into the game: the account service says who the player is and on which server he lives; then comes the line to that
// server, and the time. Each step leads to the next by itself.
//
//     LoginRequest::ready = [] { loadGameData(); };
//     LoginRequest::login(email, password);
//
// Whatever goes wrong, the player is told, and then `failed` is.
#pragma once

#include <functional>
#include <string>

#include "game/Core/Hook.h"

namespace LoginRequest {

using Done = std::function<void()>;  // the account is known; the way goes on behind it

void registerEmail(const std::string& email, const std::string& password, Done done = {});
void guestRegister(Done done = {});
void login(const std::string& email, const std::string& password, Done done = {});
void loginAgain(Done done = {});  // as the one in the account file; as a new guest if nobody has ever been in it
// By the phone's own login.
void sdkLogin(const std::string& userId, const std::string& token, const std::string& userName = {}, Done done = {});
void bindEmail(const std::string& email, const std::string& password, Done done);  // to the account in the file

// Whether the player has chosen the account in the file, in place of the one whom his phone logs in by itself.
bool hasChosen();
void setChosen(bool byPlayer);

void getServerList(Done refreshed = {});               // and on to the server, unless only the list is wanted
void leave();                                          // a login that is under way ends here, unheard
std::function<void(int result)> telling(Done failed);  // and why, unless it is the line: see `connectionLost`
void syncGameTime(Done done, Done failed);             // afterwards the game's clock is the server's

inline Hook<void()> ready;
inline Hook<void()> failed;
inline Hook<void()> connectionLost;  // on the way in, after `failed`
inline Hook<void()> stranded;        // in place of `failed`: somebody has played here, and what the file says leads nowhere
inline Hook<void(bool connected)> onCheckServerInit;  // the server has been found, or not

}  // namespace LoginRequest

// What only the player may know, such as his password, made fit to lie in a file: encrypted, and useless under any other name.
//
// There are two keys. What the game has made up itself opens with the one that lies beside it, in a file that only the user can
// read: wherever the folder is taken, it leads back into his city. What the player has typed opens with one that the credential
// store of the system keeps, if there is such a store, and is asked for anew where that does not give it back.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/Keyring.h"

namespace platform {

namespace Secrets {

enum Maker { GAME, PLAYER };

void open(const std::string& folder, Keyring store = {});  // until then, what is sealed opens in this process only

std::string seal(Maker maker, std::string_view name, std::string_view secret);  // empty when that fails
std::optional<std::string> unseal(std::string_view name, std::string_view sealed);

}  // namespace Secrets

}  // namespace platform

// Encrypts secrets, such as the player's password, for saving in a file. Each can only be decrypted under its name.
//
// Secrets that the game has generated use a key in a file beside them, which only the user can read: a copy of the folder is
// enough to play on. Secrets that the player has typed use a key in the system's credential store, if there is one. If the store
// does not return it, the player has to type them again.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/Keyring.h"

namespace platform {

namespace Secrets {

enum Maker { GAME, PLAYER };

void open(const std::string& folder, Keyring store = {});  // before this, secrets can only be decrypted by this process

std::string seal(Maker maker, std::string_view name, std::string_view secret);  // empty if that fails
std::optional<std::string> unseal(std::string_view name, std::string_view sealed);

}  // namespace Secrets

}  // namespace platform

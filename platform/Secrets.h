// What only the player may know, such as his password, made fit to lie in a file: encrypted, and useless under any other name.
// The key is kept by the credential store of the system or, where there is none, in a file that only the user can read.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace platform {

namespace Secrets {

// Where the key file lies; until then nothing can be sealed. Nor can it while the store that has the key is locked or away: what
// was sealed with it stays as it is, for another day.
void open(const std::string& folder, bool systemStore);
bool hasKey();

std::string seal(std::string_view name, std::string_view secret);  // empty when that fails
std::optional<std::string> unseal(std::string_view name, std::string_view sealed);

}  // namespace Secrets

}  // namespace platform

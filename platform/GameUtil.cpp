/*
 * Keeps the account as JSON text in memory, and on disk with its secrets encrypted in a separate
 * object. `readAccount` decrypts them and `SaveConfigFile` encrypts them again. The two share
 * `unopened`, which carries secrets that could not be decrypted from loading to saving, so that a
 * save does not lose them.
 */
#include "platform/GameUtil.h"

#include <openssl/evp.h>

#include <cstdio>
#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "platform/SafeFile.h"
#include "platform/Secrets.h"

namespace platform {

namespace {

using nlohmann::json;
// A field that is not listed here is written to the file as readable text.
constexpr const char* secrets[] = {"password", "gameToken", "asked"};
constexpr const char* sealedPart = "sealed";

std::string accountPath, currentAccount;
json unopened;  // secrets that could not be decrypted, as they are in the file
bool isLost = false;

Validity readAccount(const std::string& text) {
    json account = json::parse(text, nullptr, false);
    if (!account.is_object()) return Validity::NONE;
    // Starts afresh, so that nothing remains from a file read before.
    unopened = json::object();
    json sealed = account.value(sealedPart, json::object());
    account.erase(sealedPart);
    for (auto& [name, hidden] : sealed.items()) {
        auto secret = hidden.is_string() ? Secrets::unseal(name, hidden.get<std::string>()) : std::nullopt;
        if (secret) account[name] = *secret;
        else unopened[name] = hidden;
    }
    currentAccount = account.dump();
    return unopened.empty() ? Validity::ALL : Validity::SOME;
}

// The player has typed the password of an account with an e-mail address, and pending logins (`asked`).
Secrets::Maker makerOf(std::string_view name, const json& account) {
    bool isGuest = !account.contains("email") || account["email"] == "";
    return name == "asked" || (name == "password" && !isGuest) ? Secrets::PLAYER : Secrets::GAME;
}

}  // namespace

void GameUtil::openConfigFile(const std::string& folder) {
    accountPath = folder + "/account.json";
    currentAccount.clear();
    unopened = json::object();
    isLost = !readEither(accountPath, readAccount) && isUnreadable(accountPath);
}

std::string GameUtil::GetConfigFile() { return currentAccount; }
bool GameUtil::isConfigFileLost() { return isLost; }

void GameUtil::giveUpConfigFile() {
    giveUp(accountPath);
    isLost = false;
    currentAccount.clear();
    unopened = json::object();
}

bool GameUtil::SaveConfigFile(std::string_view text) {
    json account = json::parse(text, nullptr, false);
    if (!account.is_object()) return false;
    // Memory takes the new text even if writing it fails below.
    currentAccount = text;
    isLost = false;
    if (accountPath.empty()) return true;
    json sealed = unopened;
    for (const char* name : secrets) {
        auto secret = account.find(name);
        if (secret == account.end()) continue;
        // An empty `hidden` leaves an older unopened secret in place. The readable one is removed
        // from the output in any case. A null deletes the secret, and a missing field keeps it.
        std::string hidden = secret->is_string() ? Secrets::seal(makerOf(name, account), name, secret->get<std::string>()) : "";
        if (!hidden.empty()) sealed[name] = hidden;
        if (secret->is_null()) sealed.erase(name);
        account.erase(name);
    }
    account[sealedPart] = sealed;
    return replaceBoth(accountPath, account.dump(1, '\t', false, json::error_handler_t::replace) + "\n");
}

// "/data/account.json" gives "/data". With an empty path, `rfind` finds nothing and the result is
// empty.
std::string GameUtil::getWritablePath() { return accountPath.substr(0, accountPath.rfind('/')); }

std::string GameUtil::GetMD5Value(std::string_view text) {
    unsigned char digest[16];
    EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_md5(), nullptr);
    std::string value;
    for (unsigned char byte : digest) {
        // Two digits and the final zero; 16 bytes give 32 characters.
        char digits[3];
        std::snprintf(digits, sizeof digits, "%02x", byte);
        value += digits;
    }
    return value;
}

}  // namespace platform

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
constexpr const char* secrets[] = {"password", "gameToken"};
constexpr const char* sealedPart = "sealed";

std::string path, current;

// Nothing when the file is damaged. Secrets that still stand there in the clear are taken as they are.
json readAccount(const std::string& text) {
    json account = json::parse(text, nullptr, false);
    if (!account.is_object()) return nullptr;
    json sealed = account.value(sealedPart, json::object());
    account.erase(sealedPart);
    for (auto& [name, hidden] : sealed.items()) {
        auto secret = hidden.is_string() ? Secrets::unseal(name, hidden.get<std::string>()) : std::nullopt;
        if (!secret) return nullptr;
        account[name] = *secret;
    }
    return account;
}

}  // namespace

void GameUtil::openConfigFile(const std::string& folder) {
    path = folder + "/account.json";
    current.clear();
    readEither(path, [](const std::string& text) {
        json account = readAccount(text);
        if (account.is_object()) current = account.dump();
        else if (!Secrets::hasKey()) engine::complain("there is no key to " + path + "; it stays as it is");
        return account.is_object() || !Secrets::hasKey();
    });
}

std::string GameUtil::GetConfigFile() { return current; }

bool GameUtil::SaveConfigFile(std::string_view text) {
    json account = json::parse(text, nullptr, false);
    if (!account.is_object()) return false;
    current = text;
    if (path.empty()) return true;
    if (!Secrets::hasKey()) return false;
    for (const char* name : secrets) {
        auto secret = account.find(name);
        if (secret == account.end()) continue;
        std::string hidden = secret->is_string() ? Secrets::seal(name, secret->get<std::string>()) : "";
        if (hidden.empty()) return false;
        account[sealedPart][name] = hidden;
        account.erase(name);
    }
    return replaceBoth(path, account.dump(1, '\t', false, json::error_handler_t::replace) + "\n");
}

std::string GameUtil::getWritablePath() { return path.substr(0, path.rfind('/')); }

std::string GameUtil::GetMD5Value(std::string_view text) {
    unsigned char digest[16];
    EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_md5(), nullptr);
    std::string value;
    for (unsigned char byte : digest) {
        char digits[3];
        std::snprintf(digits, sizeof digits, "%02x", byte);
        value += digits;
    }
    return value;
}

}  // namespace platform

/*
 * Creates and checks the secrets with which players log in. Passwords go through a slow, salted
 * hash, and the long tokens through a single SHA-256. Each check hashes what the player sent in
 * the same way and compares the result with the stored hash.
 */
#include "server/Account.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <stdexcept>

#include "server/JsonText.h"

namespace server {

namespace {

std::string randomBytes() {
    std::string bytes(16, 0);
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), int(bytes.size())) != 1)
        throw std::runtime_error("no random numbers");
    return bytes;
}

bool same(const std::string& a, const std::string& b) {
    // The sizes must match first, since `CRYPTO_memcmp` reads the same number of bytes from both.
    // Its duration does not depend on where the texts differ.
    return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

// A fast hash, for long random texts only. Passwords need `slowHash`.
std::string hash(std::string_view text) {
    std::string digest(32, 0);
    EVP_Digest(text.data(), text.size(), reinterpret_cast<unsigned char*>(digest.data()), nullptr, EVP_sha256(), nullptr);
    return digest;
}

std::string slowHash(std::string_view password, const std::string& salt) {
    // With blocks of 8, this cost takes about 4 MB of memory per hash (128 × 4096 × 8 bytes).
    // Changing any of these parameters would make all stored passwords fail.
    constexpr int cost = 1 << 12;
    std::string digest(32, 0);
    EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()), salt.size(), cost, 8, 1,
                   0, reinterpret_cast<unsigned char*>(digest.data()), digest.size());
    return digest;
}

}  // namespace

std::string randomText() { return hex(randomBytes()); }

void setPassword(Player& player, std::string_view password) {
    auto& account = *player.mutable_account();
    // The salt must be stored first, because the next line hashes with it. A new one each time
    // gives equal passwords different hashes.
    account.set_salt(randomBytes());
    account.set_password(slowHash(password, account.salt()));
}
bool hasPassword(const Player& player, std::string_view password) {
    const auto& account = player.account();
    return account.has_password() && same(account.password(), slowHash(password, account.salt()));
}

std::string issueToken(Player& player) {
    std::string token = randomText();
    player.mutable_account()->set_token(hash(token));
    return token;
}
bool hasToken(const Player& player, std::string_view token) {
    return player.account().has_token() && same(player.account().token(), hash(token));
}

bool hasSdkToken(Player& player, std::string_view token) {
    auto& account = *player.mutable_account();
    if (!account.has_sdk_token()) account.set_sdk_token(hash(token));
    return same(account.sdk_token(), hash(token));
}

// The prefix makes this differ from the plain hash of the token, which `hasSdkToken` stores.
std::string passwordOf(std::string_view sdkToken) { return hex(hash("password of " + std::string(sdkToken))); }

}  // namespace server

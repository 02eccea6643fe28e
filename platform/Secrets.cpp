#include "platform/Secrets.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <filesystem>
#include <memory>

#include "engine/Files.h"
#include "platform/SafeFile.h"

namespace platform {

namespace {

using Bytes = std::string;
constexpr size_t keySize = 32, nonceSize = 12, tagSize = 16;  // of AES-256-GCM

Bytes folderKey;  // the key in the folder; before `open`, a temporary one

// The key in the credential store, read when it is first needed, and its name there. Without a name, no key has been saved yet.
struct {
    Keyring store;
    std::string file, name;
    Bytes key;
    bool closed = false;  // the store was locked or has failed, and is not called again
} kept;

unsigned char* raw(Bytes& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }
const unsigned char* raw(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }

Bytes randomBytes(size_t count) {
    Bytes bytes(count, 0);
    return RAND_bytes(raw(bytes), int(count)) == 1 ? bytes : "";
}

std::string toText(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4, 0);
    EVP_EncodeBlock(raw(text), raw(bytes), int(bytes.size()));
    return text;
}
Bytes toBytes(std::string_view text) {
    if (text.empty() || text.size() % 4) return {};
    Bytes bytes(text.size() / 4 * 3, 0);
    int size = EVP_DecodeBlock(raw(bytes), raw(text), int(text.size()));
    for (size_t i = text.size(); size > 0 && i-- > 0 && text[i] == '=';) --size;
    return bytes.substr(0, size_t(std::max(size, 0)));
}

// The first line in the key file of earlier versions if the key was in the credential store. The next line is its name there.
constexpr std::string_view ELSEWHERE = "in the credential store\n";

std::string firstLine(std::string_view text) { return std::string(text.substr(0, text.find('\n'))); }

// Saves a new key in the credential store and returns it. If that fails, returns the folder's key, or an empty one if the store
// has worked before.
Bytes newKeptKey() {
    Bytes fresh = randomBytes(keySize);
    std::string name = kept.name.empty() ? toText(randomBytes(keySize)) : kept.name;
    if (!kept.store.keep(name, toText(fresh))) return kept.name.empty() ? folderKey : "";
    if (kept.name.empty()) replaceBoth(kept.file, name + "\n");
    kept.name = name;
    return fresh;
}

const Bytes& keptKey(bool make) {
    if (!kept.store.find) return folderKey;
    if (!kept.key.empty() || kept.closed) return kept.key;
    auto found = kept.name.empty() ? "" : kept.store.find(kept.name);
    kept.closed = !found;
    Bytes key = toBytes(found.value_or(""));
    if (key.size() == keySize) kept.key = key;
    else if (found && make) kept.key = newKeptKey();
    return kept.key;
}

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;
Cipher newCipher() { return {EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free}; }

std::string encrypt(const Bytes& key, std::string_view name, std::string_view secret) {
    Bytes nonce = randomBytes(nonceSize), hidden(secret.size(), 0), tag(tagSize, 0);
    Cipher cipher = newCipher();
    int size = 0;
    bool done = !nonce.empty() && EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, raw(key), raw(nonce)) &&
                EVP_EncryptUpdate(cipher.get(), nullptr, &size, raw(name), int(name.size())) &&
                EVP_EncryptUpdate(cipher.get(), raw(hidden), &size, raw(secret), int(secret.size())) &&
                EVP_EncryptFinal_ex(cipher.get(), raw(hidden) + size, &size) &&
                EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, tagSize, raw(tag));
    return done ? toText(nonce + tag + hidden) : "";
}

std::optional<std::string> decrypt(const Bytes& key, std::string_view name, const Bytes& bytes) {
    Bytes nonce = bytes.substr(0, nonceSize), tag = bytes.substr(nonceSize, tagSize), hidden = bytes.substr(nonceSize + tagSize);
    Bytes secret(hidden.size(), 0);
    Cipher cipher = newCipher();
    int size = 0;
    bool done = EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, raw(key), raw(nonce)) &&
                EVP_DecryptUpdate(cipher.get(), nullptr, &size, raw(name), int(name.size())) &&
                EVP_DecryptUpdate(cipher.get(), raw(secret), &size, raw(hidden), int(hidden.size())) &&
                EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, tagSize, raw(tag)) &&
                EVP_DecryptFinal_ex(cipher.get(), raw(secret) + size, &size) > 0;
    return done ? std::optional(secret) : std::nullopt;
}

}  // namespace

void Secrets::open(const std::string& folder, Keyring store) {
    const std::string file = folder + "/key";
    folderKey.clear();
    kept = {std::move(store), folder + "/keyring", {}, {}};
    readEither(kept.file, [](const std::string& content) {
        kept.name = firstLine(content);
        return kept.name.empty() ? Validity::NONE : Validity::ALL;
    });
    readEither(file, [&](const Bytes& content) {
        folderKey = content.size() == keySize ? content : "";
        if (!content.starts_with(ELSEWHERE)) return folderKey.empty() ? Validity::NONE : Validity::ALL;
        std::string name = firstLine(content.substr(ELSEWHERE.size()));
        // The first versions wrote no name, and used the folder's path.
        kept.name = name.empty() ? std::filesystem::absolute(file).parent_path().string() : name;
        return Validity::ALL;
    });
    if (!folderKey.empty()) return;
    if (!kept.name.empty()) replaceBoth(kept.file, kept.name + "\n");
    folderKey = randomBytes(keySize);
    replaceBoth(file, folderKey);
}

std::string Secrets::seal(Maker maker, std::string_view name, std::string_view secret) {
    if (folderKey.empty()) folderKey = randomBytes(keySize);
    const Bytes& key = maker == GAME ? folderKey : keptKey(true);
    return key.empty() ? "" : encrypt(key, name, secret);
}

std::optional<std::string> Secrets::unseal(std::string_view name, std::string_view sealed) {
    Bytes bytes = toBytes(sealed);
    if (folderKey.empty() || bytes.size() < nonceSize + tagSize) return {};
    auto secret = decrypt(folderKey, name, bytes);
    if (secret || kept.name.empty()) return secret;
    const Bytes& key = keptKey(false);
    return key.empty() ? std::nullopt : decrypt(key, name, bytes);
}

}  // namespace platform

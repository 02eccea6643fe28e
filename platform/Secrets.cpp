#include "platform/Secrets.h"

#include <libsecret/secret.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <filesystem>
#include <memory>

#include "engine/Files.h"
#include "platform/SafeFile.h"

namespace platform {

namespace {

using Bytes = std::string;
constexpr size_t keySize = 32, nonceSize = 12, markSize = 16;  // of AES-256-GCM

Bytes key;  // empty: there is none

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

const SecretSchema* schema() {
    static const SecretSchema it = {
        "vosk.Key", SECRET_SCHEMA_NONE, {{"folder", SECRET_SCHEMA_ATTRIBUTE_STRING}}, 0, 0, 0, 0, 0, 0, 0, 0};
    return &it;
}

// Nothing while the credential store is locked or away; empty when it has no such key.
std::optional<Bytes> fromStore(const std::string& name) {
    GError* error = nullptr;
    char* kept = secret_password_lookup_sync(schema(), nullptr, &error, "folder", name.c_str(), nullptr);
    Bytes found = kept ? toBytes(kept) : "";
    secret_password_free(kept);
    GList* locked = nullptr;
    if (!error && found.empty())
        locked = secret_password_search_sync(schema(), SECRET_SEARCH_NONE, nullptr, &error, "folder", name.c_str(), nullptr);
    bool closed = error || locked;
    g_list_free_full(locked, g_object_unref);
    g_clear_error(&error);
    return closed ? std::nullopt : std::optional(found);
}

bool toStore(const std::string& name, const Bytes& fresh) {
    return secret_password_store_sync(schema(), SECRET_COLLECTION_DEFAULT, "Vosk", toText(fresh).c_str(), nullptr, nullptr,
                                      "folder", name.c_str(), nullptr);
}

// In place of a key, the file may say that the credential store has it, and under which name.
constexpr std::string_view ELSEWHERE = "in the credential store\n";

bool writeName(const std::string& file, const std::string& name) {
    return replaceBoth(file, std::string(ELSEWHERE) + name + "\n");
}

// Nothing, for now, when the credential store has it and does not give it; empty when there is none to be had.
std::optional<Bytes> readKey(const std::string& file, const Bytes& kept) {
    if (!kept.starts_with(ELSEWHERE)) return kept.size() == keySize ? kept : "";
    std::string name = kept.substr(ELSEWHERE.size(), kept.find('\n', ELSEWHERE.size()) - ELSEWHERE.size());
    if (!name.empty()) return fromStore(name);
    name = std::filesystem::absolute(file).parent_path().string();  // earlier versions called it by its place, which may change
    auto found = fromStore(name);
    if (found && !found->empty()) writeName(file, name);
    return found;
}

Bytes newKey(const std::string& file, bool systemStore) {
    Bytes fresh = randomBytes(keySize);
    std::string name = toText(randomBytes(keySize));
    if (systemStore && toStore(name, fresh) && writeName(file, name)) return fresh;
    replaceBoth(file, fresh);
    return fresh;
}

// One step of the cipher after the other; false when any fails.
using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;
Cipher newCipher() { return {EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free}; }

}  // namespace

void Secrets::open(const std::string& folder, bool systemStore) {
    std::string file = folder + "/key";
    bool isKnown = readEither(file, [&file](const Bytes& content) {
        auto kept = readKey(file, content);
        key = kept.value_or("");
        return !kept || !key.empty();
    });
    if (!isKnown) key = newKey(file, systemStore);
}
bool Secrets::hasKey() { return !key.empty(); }

std::string Secrets::seal(std::string_view name, std::string_view secret) {
    Bytes nonce = randomBytes(nonceSize), hidden(secret.size(), 0), mark(markSize, 0);
    Cipher cipher = newCipher();
    int size = 0;
    bool done = !key.empty() && !nonce.empty() &&
                EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, raw(key), raw(nonce)) &&
                EVP_EncryptUpdate(cipher.get(), nullptr, &size, raw(name), int(name.size())) &&
                EVP_EncryptUpdate(cipher.get(), raw(hidden), &size, raw(secret), int(secret.size())) &&
                EVP_EncryptFinal_ex(cipher.get(), raw(hidden) + size, &size) &&
                EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, markSize, raw(mark));
    return done ? toText(nonce + mark + hidden) : "";
}

std::optional<std::string> Secrets::unseal(std::string_view name, std::string_view sealed) {
    Bytes bytes = toBytes(sealed);
    if (key.empty() || bytes.size() < nonceSize + markSize) return {};
    Bytes nonce = bytes.substr(0, nonceSize), mark = bytes.substr(nonceSize, markSize),
          hidden = bytes.substr(nonceSize + markSize);
    Bytes secret(hidden.size(), 0);
    Cipher cipher = newCipher();
    int size = 0;
    bool done = EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, raw(key), raw(nonce)) &&
                EVP_DecryptUpdate(cipher.get(), nullptr, &size, raw(name), int(name.size())) &&
                EVP_DecryptUpdate(cipher.get(), raw(secret), &size, raw(hidden), int(hidden.size())) &&
                EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, markSize, raw(mark)) &&
                EVP_DecryptFinal_ex(cipher.get(), raw(secret) + size, &size) > 0;
    return done ? std::optional(secret) : std::nullopt;
}

}  // namespace platform

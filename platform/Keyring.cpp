/*
 * Finds and stores secrets through libsecret, where one schema with the attribute `folder` tells
 * entries apart by name. `ofSystem` hands both functions out as a pair.
 */
#include "platform/Keyring.h"

#include <libsecret/secret.h>

namespace {

const SecretSchema* schema() {
    static const SecretSchema it = {
        "vosk.Key", SECRET_SCHEMA_NONE, {{"folder", SECRET_SCHEMA_ATTRIBUTE_STRING}}, 0, 0, 0, 0, 0, 0, 0, 0};
    return &it;
}

std::optional<std::string> lookUp(const std::string& name) {
    GError* error = nullptr;
    char* kept = secret_password_lookup_sync(schema(), nullptr, &error, "folder", name.c_str(), nullptr);
    std::string found = kept ? kept : "";
    secret_password_free(kept);
    GList* locked = nullptr;
    // No error and no text can also mean that the entry is locked. The search asks for no
    // unlocking, and a hit gives nullopt instead of "", so that `keptKey` does not make a new key
    // over it.
    if (!error && found.empty())
        locked = secret_password_search_sync(schema(), SECRET_SEARCH_NONE, nullptr, &error, "folder", name.c_str(), nullptr);
    bool closed = error || locked;
    g_list_free_full(locked, g_object_unref);
    g_clear_error(&error);
    return closed ? std::nullopt : std::optional(found);
}

bool store(const std::string& name, const std::string& secret) {
    return secret_password_store_sync(schema(), SECRET_COLLECTION_DEFAULT, "Vosk", secret.c_str(), nullptr, nullptr, "folder",
                                      name.c_str(), nullptr);
}

}  // namespace

platform::Keyring platform::Keyring::ofSystem() { return {lookUp, store}; }

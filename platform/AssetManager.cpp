/*
 * Keeps the installed update in a folder under `home` that is named after its version. `open` has
 * to run first: it sets `home` and chooses between the game's own files and a stored update.
 * `update` then fetches a signed list, checks it, and loads the files one after another, each
 * reply starting the next request. Only when the last file is stored does the new folder get its
 * final name and become the current version.
 */
#include "platform/AssetManager.h"

#include <openssl/evp.h>
#include <openssl/pem.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <filesystem>
#include <memory>
#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "platform/Http.h"
#include "platform/Json.h"
#include "platform/KeyValueStore.h"
#include "platform/SafeFile.h"

namespace platform {

namespace {

// `finish` stores the installed version under this key, and `open` reads it at the next start.
constexpr const char* versionKey = "current-version-code";
constexpr std::string_view assetFolders[] = {"Configure", "layouts", "sheets", "skeletons", "sounds", "texts"};

// The folder of all updates, the version in use, and the folder of the installed update, which is
// empty while the game's own files are used.
std::string home, current, newest;

// Gives the SHA-256 as lowercase hex, high half first: the byte 63 becomes `3f`. The list is
// compared with this text exactly, so its hashes must be lowercase too.
std::string hash(const std::string& content) {
    unsigned char digest[32];
    EVP_Digest(content.data(), content.size(), digest, nullptr, EVP_sha256(), nullptr);
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (unsigned char byte : digest) text += {digits[byte / 16], digits[byte % 16]};
    return text;
}

// An unreadable key gives a null pointer and thus false. The digest is left null so that the key's
// type decides it, which keys such as Ed25519 demand.
bool isSigned(const std::string& text, const std::string& signature, const std::string& publicKey) {
    std::unique_ptr<BIO, decltype(&BIO_free)> pem(BIO_new_mem_buf(publicKey.data(), int(publicKey.size())), BIO_free);
    std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(PEM_read_bio_PUBKEY(pem.get(), nullptr, nullptr, nullptr),
                                                            EVP_PKEY_free);
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> check(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    auto bytes = [](const std::string& it) { return reinterpret_cast<const unsigned char*>(it.data()); };
    return key && EVP_DigestVerifyInit(check.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
           EVP_DigestVerify(check.get(), bytes(signature), signature.size(), bytes(text), text.size()) == 1;
}

// Whether a path is in an asset folder on every system: only letters, digits and `_-./`, and no name begins with a dot.
bool isAsset(std::string_view path) {
    // The cast is needed because `isalnum` is undefined for negative characters.
    auto plain = [](char c) {
        return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '-' || c == '.' || c == '/';
    };
    // Without a slash this is the length of the path, so a bare `sounds` is a known folder but
    // fails `slash < path.size()` below.
    size_t slash = std::min(path.find('/'), path.size());
    bool known = std::count(std::begin(assetFolders), std::end(assetFolders), path.substr(0, slash));
    // The test for `/.` stops `sounds/../x` from leaving its folder. The first name needs no such
    // test, as it must equal one of the known folders.
    bool stays = path.find("//") == path.npos && path.find("/.") == path.npos && !path.ends_with('/');
    return known && slash < path.size() && stays && std::all_of(path.begin(), path.end(), plain);
}

// Missing or unreadable parts stay 0 and parts after the third are ignored: `1.2` gives 1, 2, 0.
// The last part has no dot after it, so `min` keeps `remove_prefix` within the text.
std::array<int, 3> numbers(std::string_view version) {
    std::array<int, 3> all{};
    for (int& number : all) {
        auto part = version.substr(0, version.find('.'));
        std::from_chars(part.data(), part.data() + part.size(), number);
        version.remove_prefix(std::min(version.size(), part.size() + 1));
    }
    return all;
}

// Writes the plain form of a version. `update` compares it with the given text, so `01.2.3` is
// refused because it comes back as `1.2.3`.
std::string text(const std::array<int, 3>& version) {
    return std::to_string(version[0]) + "." + std::to_string(version[1]) + "." + std::to_string(version[2]);
}

}  // namespace

void AssetManager::fetch(const std::string& url, std::chrono::seconds timeout, Answer answer) {
    // Only status 200 counts as reached, so the text of an error page is not taken for a file.
    Http::send({.url = url, .timeout = timeout},
               [answer = std::move(answer)](const Http::Response& reply) { answer(reply.status == 200, reply.body); });
}

int AssetManager::compare(std::string_view version, std::string_view other) {
    // Compares numbers and not characters, which puts 1.2.10 after 1.2.9.
    auto a = numbers(version), b = numbers(other);
    return a < b ? -1 : a > b;
}

// --- what is installed

void AssetManager::open(const std::string& folder, const std::string& version) {
    home = folder;
    current = version;
    newest.clear();
    std::string updated = KeyValueStore::getText(versionKey), files = home + "/" + updated;
    std::error_code none;
    // A stored update loses once the game itself has caught up: with 1.2.5 stored and a game of
    // 1.3.0, `newest` stays empty and the folder is deleted below.
    if (compare(updated, version) > 0 && std::filesystem::is_directory(files, none)) {
        current = updated;
        newest = files;
    }
    // Deletes older updates and parts of interrupted ones.
    std::vector<std::filesystem::path> old;
    // The paths are collected first, because deleting entries while the folder is being walked
    // could upset the iterator.
    for (auto& entry : std::filesystem::directory_iterator(home, none))
        if (entry.path() != newest) old.push_back(entry.path());
    for (auto& path : old) std::filesystem::remove_all(path, none);
}
const std::string& AssetManager::version() { return current; }
const std::string& AssetManager::folder() { return newest; }

// --- an update

AssetManager::Hashes AssetManager::readList(const std::string& list, const std::string& signature, const std::string& publicKey,
                                            std::string_view version) {
    // The signature is checked before parsing, so nothing in an unsigned list is looked at.
    if (!isSigned(list, signature, publicKey)) return {};
    auto json = parseJson(list);
    // The version is part of the signed text, so a validly signed list of another version cannot
    // be installed under this number.
    if (!json.is_object() || json.value("version", nlohmann::json()) != version || !json["files"].is_object()) return {};
    Hashes files;
    for (auto& [path, hash] : json["files"].items()) {
        // One bad entry voids the whole list. An empty result is the only sign of failure, so a
        // list without files counts as invalid too.
        if (!isAsset(path) || !hash.is_string()) return {};
        files[path] = hash;
    }
    return files;
}

// Downloads the files one by one into a temporary folder, which is renamed when all have arrived.
struct AssetManager::Download : std::enable_shared_from_this<Download> {
    // File names are appended straight to `from`, so it has to end with a slash.
    std::string from, version, list;
    // `files` stays empty until the list is accepted, which `fail` relies on; `left` holds those
    // not yet stored.
    Hashes files, left;
    std::function<void(double)> progress;
    std::function<void(Outcome)> done;

    // Lies beside the final folder, so that the rename in `finish` need not copy anything. `open`
    // clears it away after an interruption.
    std::string part() const { return home + "/" + version + ".part"; }
    void fail(const std::string& why, Outcome outcome = BROKEN_OFF) {
        engine::complain("update " + version + ": " + why);
        std::error_code none;
        std::filesystem::remove_all(part(), none);
        done(files.empty() ? NOT_BEGUN : outcome);
    }

    void begin() {
        // The callbacks hold `self`, which keeps the download alive between requests; it is freed
        // when the last callback is gone.
        ask(from + "list", [self = shared_from_this()](bool reached, const std::string& text) {
            if (!reached) return self->fail("no list of files");
            self->list = text;
            ask(self->from + "signature", [self](bool reached, const std::string& signature) {
                auto key = engine::Files::read("update.pub");
                // A missing key file becomes an empty key, which no signature passes, so it ends
                // in the same failure as a bad list.
                if (reached) self->files = readList(self->list, signature, key.value_or(""), self->version);
                if (self->files.empty()) return self->fail("its list of files cannot be trusted");
                self->left = self->files;
                self->next();
            });
        });
    }

    void next() {
        if (left.empty()) return finish();
        // Copies the entry, since it is erased from `left` while the path is still in use.
        auto [path, wanted] = *left.begin();
        auto save = [self = shared_from_this(), path = path, wanted = wanted](bool reached, const std::string& content) {
            // The content is checked in memory, before anything is written to the folder.
            if (!reached || hash(content) != wanted) return self->fail(path + " has not arrived");
            if (!replaceFile(self->part() + "/" + path, content)) return self->fail("no room for " + path, NO_ROOM);
            self->left.erase(path);
            // With four files and one left, this is 100 * 3 / 4 = 75.
            self->progress(100. * double(self->files.size() - self->left.size()) / double(self->files.size()));
            self->next();
        };
        fetch(from + path, std::chrono::minutes(5), std::move(save));
    }

    void finish() {
        std::error_code error;
        std::filesystem::rename(part(), home + "/" + version, error);
        if (error) return fail("no room", NO_ROOM);
        // The version is stored only after the rename. If the game ends between the two, the next
        // `open` still finds the former version stored and uses that.
        KeyValueStore::set(versionKey, version);
        KeyValueStore::flush();
        // `version` and `folder` change at once, but the former update's folder stays on disk
        // until the next `open`.
        current = version;
        newest = home + "/" + version;
        done(APPLIED);
    }
};

void AssetManager::update(const std::string& version, std::function<void(double)> progress, std::function<void(Outcome)> done) {
    auto download = std::make_shared<Download>();
    download->from = places.filePath;
    download->version = version;
    download->progress = std::move(progress);
    download->done = std::move(done);
    // The version names a folder, so it must be three plain numbers.
    if (home.empty() || version != text(numbers(version))) return download->done(NOT_BEGUN);
    download->begin();
}

}  // namespace platform

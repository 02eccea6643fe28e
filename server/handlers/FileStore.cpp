/*
 * Serves files over HTTP, some read from disk on request and some held in memory. publish
 * registers a route that keeps its own copy of the content. release reads a folder, hashes its
 * files into a JSON list, signs that list and publishes files, list and signature for the channels
 * of the same major version. The list has to be complete before it is signed, since the signature
 * covers its exact text.
 */
#include "server/FileStore.h"

#include <openssl/evp.h>
#include <openssl/pem.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <sstream>

#include "rules/Channels.h"
#include "server/JsonText.h"
#include "server/Route.h"

namespace server {

namespace {

std::string read(const std::string& path) {
    std::stringstream content;
    // A file that cannot be opened reads as an empty string. For the key in release, that ends in
    // an empty signature.
    content << std::ifstream(path, std::ios::binary).rdbuf();
    return std::move(content).str();
}

const Route files{"GET", "/valdrun/", [](World&, const WebRequest& request) -> WebReply {
                      std::string path = rules::tableFolder() + "/files" + request.path;
                      // Refuses two dots anywhere, even inside a name such as a..b, and a null
                      // character, at which the operating system would end the path.
                      bool leavesFolder =
                          request.path.find("..") != std::string::npos || request.path.find('\0') != std::string::npos;
                      if (leavesFolder || !std::filesystem::is_regular_file(path)) return {"", 404};
                      return {read(path), 200, "application/octet-stream"};
                  }};

std::string hash(const std::string& content) {
    std::string digest(32, 0);
    EVP_Digest(content.data(), content.size(), reinterpret_cast<unsigned char*>(digest.data()), nullptr, EVP_sha256(), nullptr);
    return hex(digest);
}

std::string sign(const std::string& text, const std::string& privateKey) {
    std::unique_ptr<BIO, decltype(&BIO_free)> pem(BIO_new_mem_buf(privateKey.data(), int(privateKey.size())), BIO_free);
    std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(PEM_read_bio_PrivateKey(pem.get(), nullptr, nullptr, nullptr),
                                                            EVP_PKEY_free);
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    std::string signature(64, 0);  // of Ed25519
    size_t size = signature.size();
    // Ed25519 hashes the text itself, so no digest is named and the text is signed in one call.
    bool done = key && EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
                EVP_DigestSign(context.get(), reinterpret_cast<unsigned char*>(signature.data()), &size,
                               reinterpret_cast<const unsigned char*>(text.data()), text.size()) == 1;
    return done ? signature : "";
}

// Starts the search behind the two slashes of the scheme, so the slash it finds is the one that
// ends the host. A URL without a path makes substr throw.
std::string pathOf(const std::string& url) { return url.substr(url.find('/', url.find("//") + 2)); }

}  // namespace

void publish(const std::string& path, std::string content) {
    Route("GET", path, [content = std::move(content)](World&, const WebRequest&) {
        return WebReply{content, content.empty() ? 404 : 200};
    });
}

bool release(const std::string& version, const std::string& folder) {
    nlohmann::json list{{"version", version}, {"files", nlohmann::json::object()}};
    std::map<std::string, std::string> contents;
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        std::string name = std::filesystem::relative(entry.path(), folder).generic_string();
        list["files"][name] = hash(contents[name] = read(entry.path()));
    }
    contents["list"] = list.dump();
    contents["signature"] = sign(contents["list"], read(rules::tableFolder() + "/../build/keys/update.pem"));
    for (auto& [name, channel] : rules::definition) {
        // stoi stops at the first dot, so version 3.12.0 belongs to channels with major version 3.
        if (channel.majorVersion != std::stoi(version)) continue;
        publish(pathOf(channel.version), version);
        for (auto& [file, content] : contents) publish(pathOf(channel.updatePath) + file, content);
    }
    return !contents["signature"].empty();
}

}  // namespace server

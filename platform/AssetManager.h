// Asks the file store whether the servers are open and which version of the game is the newest, and brings the game's files up to
// date.
//
// An update is a list of files with their hashes, signed by the game's maker. It is taken as a whole, when the signature is
// right, no file lies outside of the asset folders, and all have arrived unharmed; or not at all, and the old files stay.
#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace platform {

class AssetManager {
 public:
    struct Places {
        std::string filePath;       // the folder with the files of an update
        std::string downFilePath;   // says which version is the newest
        std::string updateFileUrl;  // says where the store sells the game
        std::string serverStatus;
    };
    explicit AssetManager(Places places) : places(std::move(places)) {}

    using Answer = std::function<void(bool reached, const std::string& text)>;
    void getServerStatus(Answer answer) { ask(places.serverStatus, std::move(answer)); }
    void getVersion(Answer answer) { ask(places.downFilePath, std::move(answer)); }
    void getUpdateUrl(Answer answer) { ask(places.updateFileUrl, std::move(answer)); }

    // To that version; `progress` hears percents. Without a list that can be trusted, nothing is begun.
    enum Outcome { NOT_BEGUN, BROKEN_OFF, NO_ROOM, APPLIED };
    void update(const std::string& version, std::function<void(double)> progress, std::function<void(Outcome)> done);

    // --- what is installed
    // Where updates lie, and what the game was without them.
    static void open(const std::string& folder, const std::string& version);
    static const std::string& version();
    static const std::string& folder();  // of the newest files; empty without an update

    // Three numbers, the first counts most; less, equal or greater than 0.
    static int compare(std::string_view version, std::string_view other);

    using Hashes = std::map<std::string, std::string>;  // by file
    // The files of an update; none when anything is wrong with the list.
    static Hashes readList(const std::string& list, const std::string& signature, const std::string& publicKey,
                           std::string_view version);

 private:
    struct Download;
    static void ask(const std::string& url, Answer answer) { fetch(url, std::chrono::seconds(10), std::move(answer)); }
    static void fetch(const std::string& url, std::chrono::seconds timeout, Answer answer);
    Places places;
};

}  // namespace platform

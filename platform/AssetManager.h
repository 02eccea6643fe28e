// Asks the file server whether the game servers are open and which version is the newest, and updates the game's files.
//
// An update is a list of files with their hashes, signed by the game's maker. It is installed as a whole, if the signature is
// valid, every file is in an asset folder, and all have arrived intact; otherwise the old files stay.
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
        std::string filePath;       // URL of the folder with the files of an update
        std::string downFilePath;   // URL of the newest version's number
        std::string updateFileUrl;  // URL of a text with the game's address in the app store
        std::string serverStatus;
    };
    explicit AssetManager(Places places) : places(std::move(places)) {}

    using Answer = std::function<void(bool reached, const std::string& text)>;
    void getServerStatus(Answer answer) { ask(places.serverStatus, std::move(answer)); }
    void getVersion(Answer answer) { ask(places.downFilePath, std::move(answer)); }
    void getUpdateUrl(Answer answer) { ask(places.updateFileUrl, std::move(answer)); }

    // Installs a version; `progress` gets percentages. NOT_BEGUN: no valid list of files was found.
    enum Outcome { NOT_BEGUN, BROKEN_OFF, NO_ROOM, APPLIED };
    void update(const std::string& version, std::function<void(double)> progress, std::function<void(Outcome)> done);

    // --- what is installed
    // Uses the update in `folder` if it is newer than `version`, that of the game without updates. Deletes everything else there.
    static void open(const std::string& folder, const std::string& version);
    static const std::string& version();
    static const std::string& folder();  // of the installed update; empty without one

    // Compares versions such as 1.2.10: less than, equal to or greater than 0.
    static int compare(std::string_view version, std::string_view other);

    using Hashes = std::map<std::string, std::string>;  // SHA-256 by file
    // Returns the files of an update, or none if its signature, its version or any entry is invalid.
    static Hashes readList(const std::string& list, const std::string& signature, const std::string& publicKey,
                           std::string_view version);

 private:
    struct Download;
    static void ask(const std::string& url, Answer answer) { fetch(url, std::chrono::seconds(10), std::move(answer)); }
    static void fetch(const std::string& url, std::chrono::seconds timeout, Answer answer);
    Places places;
};

}  // namespace platform

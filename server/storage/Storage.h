// Keeps the world between runs, in a folder of its own: `world.db`, and its copy `world.copy.db`, made at a successful start,
// every few minutes while the world changes, and at the end.
//
// A damaged row is taken from the copy. If anything else is damaged, or the copy has later changes, the world is restored from
// the copy or, if that is damaged or missing, from what can still be read. If the copy is needed, but the disk fails to read it,
// the server does not start. A backup that somebody has put in place of `world.db` is used even if it is older than the copy. A
// damaged `world.db` is moved away only when its replacement is complete on the disk. Damage, losses and failed writes are
// reported on stderr.
#pragma once

#include <chrono>

#include "server/storage/RowFile.h"

namespace state {
class World;
}

namespace server {

class Storage {
 public:
    // Without a folder, the world is kept in memory only. Throws a message for the user when the folder cannot be used.
    explicit Storage(const std::string& folder, std::chrono::seconds copyEvery = std::chrono::minutes(2));
    ~Storage();

    std::vector<Row> read();  // must be called first; throws like the constructor

    struct Refused : std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    void write(const std::vector<Row>& changes);  // all of it or, if it throws Refused, nothing
    int refusals() const { return refused; }      // how often `write` has failed so far

 private:
    struct Copy {
        std::vector<Row> rows;
        bool whole = false;  // the copy exists, and nothing is missing
    };
    void open();
    std::vector<Row> readAll();
    bool isRestoredBackup() const;
    void takeBackup(const state::World& backup);
    void check(const RowFile::Content& content);
    Copy readCopy();
    void recover(const RowFile::Failure& failure, RowFile::Content& content);
    void replaceBy(const std::vector<Row>& rows);
    void moveIn();
    void mend(RowFile::Content& content);
    std::string placeFor(const std::string& what) const;
    std::string keepAside(const std::string& damaged);
    void complete(RowFile& rows, const std::string& to);
    void makeCopy();
    struct Kept {
        int64_t twice[2]{};  // the number of the latest change
        Marks marks;         // the ids of `world.db`
    };
    Kept kept() const;
    int64_t lastKept() const { return kept().twice[0]; }
    void remember(int64_t change);
    void closeLog();

    std::string folder, path, copy, successor;
    int lock = -1;
    std::unique_ptr<RowFile> file;
    bool isRead = false, startedFromBackup = false;
    const std::chrono::seconds copyEvery;
    std::chrono::steady_clock::time_point copied;  // when a copy was last tried
    int refused = 0;
    bool refuses = false;
};

}  // namespace server

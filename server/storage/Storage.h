// Keeps the world between runs, in a folder of its own: `world.db`, and its copy `world.copy.db`, made when a server has begun
// well, every few minutes, and when it ends. A damaged row is taken from the copy. If the file itself is damaged, the world goes
// on from the copy or, without one, from what can still be read. Nothing is moved away before what takes its place is complete on
// the disk, and a copy that the disk does not give today stops the start: it may be the only one. A file that merely lost its log
// is damaged; another one that somebody has put in its place, such as a backup, is what he wants. Whatever was damaged or lost,
// or cannot be kept, is told on the error stream.
#pragma once

#include <chrono>

#include "server/storage/RowFile.h"

namespace state {
class World;
}

namespace server {

class Storage {
 public:
    // Without a folder, nothing outlives the process. Throws a sentence for the user when the folder is of no use.
    explicit Storage(const std::string& folder, std::chrono::seconds copyEvery = std::chrono::minutes(2));
    ~Storage();

    std::vector<Row> read();  // comes first; throws as above

    struct Refused : std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    void write(const std::vector<Row>& changes);  // all of it or, if it throws Refused, nothing
    int refusals() const { return refused; }      // so far

 private:
    struct Copy {
        std::vector<Row> rows;
        bool whole = false;  // there is one, and nothing is missing
    };
    void open();
    std::vector<Row> readAll();
    bool isPutBack() const;
    void takeBackup(const state::World& backup);
    void check(RowFile::Content& content);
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
        int64_t twice[2]{};
        Marks marks;  // of the file
    };
    Kept kept() const;
    int64_t lastKept() const { return kept().twice[0]; }
    void remember(int64_t change);
    void closeLog();

    std::string folder, path, copy, successor, journal;
    int lock = -1;
    std::unique_ptr<RowFile> file;
    bool isRead = false, wasPutBack = false;
    const std::chrono::seconds copyEvery;
    std::chrono::steady_clock::time_point copied;  // when
    int refused = 0;
    bool refuses = false;
};

}  // namespace server

// Keeps the world between runs, in a folder of its own: `world.db`, and its copy `world.copy.db`, made whenever a server has
// begun well or ends. A damaged row is taken from the copy. If the file itself is damaged, it is kept aside, and the world goes
// on from the copy or, without one, from what can still be read. Whatever was damaged, or cannot be kept, is told on the error
// stream.
#pragma once

#include "server/storage/RowFile.h"

namespace server {

class Storage {
 public:
    // Without a folder, nothing outlives the process. Throws a sentence for the user when the folder is of no use.
    explicit Storage(const std::string& folder);
    ~Storage();

    std::vector<Row> read();  // comes first; throws as above

    struct Refused : std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    void write(const std::vector<Row>& changes);  // all of it or, if it throws Refused, nothing
    int refusals() const { return refused; }      // so far

 private:
    void open();
    std::vector<Row> readAll();
    std::vector<Row> readCopy();
    void recover(const RowFile::Failure& failure, RowFile::Content& content);
    void mend(RowFile::Content& content);
    std::string keepAside(const std::string& damaged);
    void makeCopy();

    std::string folder, path, copy, journal;
    int lock = -1;
    std::unique_ptr<RowFile> file;
    bool isRead = false;
    int refused = 0;
    bool refuses = false;
};

}  // namespace server

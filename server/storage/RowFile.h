// An SQLite file with one table of rows and their checksums. Errors throw a Failure; a failed change leaves the rows unchanged.
#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

namespace server {

struct Row {
    std::string type;  // name of the message's type
    int64_t id = 0;
    std::string message;
    bool erased = false;  // the change deletes the row
};

// Random ids that tie a log to its file, since SQLite replays any log that it finds beside a file. A log contains the file's id
// (`before`) and a new one (`now`), which the file gets at the next checkpoint.
struct Marks {
    uint32_t before = 0, now = 0;  // 0: none yet, or an older version's file
};

class RowFile {
 public:
    struct Failure : std::runtime_error {
        Failure(int code, int systemError, const std::string& what)
            : std::runtime_error(what), code(code), systemError(systemError) {}
        bool isDamage() const;  // the file is damaged or incomplete; false: the system has failed
        int code, systemError;  // SQLite's code, and the `errno` behind it, or 0
    };

    enum Use {
        toChange,  // creates the file if there is none; ":memory:" needs none
        toRead,    // ignores the log; needs no space on the disk
        toMark     // for reading or setting `Marks`; the log stays as it is
    };
    explicit RowFile(const std::string& path, Use use = toChange);

    struct Content {
        std::vector<Row> rows;     // sorted by type and id, unless `read` has thrown
        std::vector<size_t> gaps;  // indices in `rows` where a damaged row is missing
    };
    void read(Content& content);  // `content` gets what can be read, even if this throws
    void write(const std::vector<Row>& changes);
    void copyTo(const std::string& path);  // an existing file must be empty

    // Changes go into a log beside the file. `checkpoint` moves them into the file, and so does closing it.
    int walPages() const { return logged; }  // size of the log, in pages
    void checkpoint();
    Marks marks() const { return marked; }  // without its log, the file has one of these ids

 private:
    struct End {
        void operator()(sqlite3* file) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, End>;
    Statement prepare(const char* sql);
    void check(int result);
    void run(const char* sql);
    uint32_t number(const char* pragma);
    void setNumber(const char* pragma, uint32_t number);
    void prepareChanges();
    void readRows(Content& content, const char* sql);
    void store(const std::vector<Row>& changes);

    std::unique_ptr<sqlite3, End> file;
    Statement put, drop;
    Marks marked;
    bool logBegins = true;
    int logged = 0;
};

}  // namespace server

// One SQLite file with one table of rows. A checksum tells of each whether it is still what was written. Whatever fails throws a
// Failure; a change that fails has not happened.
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
    std::string type;  // of the message
    int64_t id = 0;
    std::string message;
    bool erased = false;  // the change is that there is no such row any more
};

// The head of each file bears a mark, a number by chance, since SQLite plays any log that lies beside a file into it. A log
// begins with the mark of the file that it goes on from, and gives it another one, which the file bears as soon as the log has
// been brought into it.
struct Marks {
    uint32_t before = 0, now = 0;  // 0: of an earlier server, which set none
};

class RowFile {
 public:
    struct Failure : std::runtime_error {
        Failure(int code, int systemError, const std::string& what)
            : std::runtime_error(what), code(code), systemError(systemError) {}
        bool isDamage() const;  // the file makes no sense, or not all of it was to be had
        int code, systemError;  // SQLite's, and the one of the system behind it, if any
    };

    enum Use {
        toChange,  // begins one where there is none; ":memory:" lies in none
        toRead,    // without its log; it needs no room on the disk
        toMark     // ... or to ask for its marks: its log stays as it is
    };
    explicit RowFile(const std::string& path, Use use = toChange);

    struct Content {
        std::vector<Row> rows;     // by type and id
        std::vector<size_t> gaps;  // the places in `rows` where a damaged one stood
    };
    void read(Content& content);  // what can be read is there, also after a failure
    void write(const std::vector<Row>& changes);
    void copyTo(const std::string& path);  // where there is no file yet

    // Changes go into a log beside the file, until `emptyLog` brings them into it.
    int logSize() const { return logged; }  // pages
    void emptyLog();
    Marks marks() const { return marked; }  // the file itself bears one of them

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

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

class RowFile {
 public:
    struct Failure : std::runtime_error {
        Failure(int code, int systemError, const std::string& what)
            : std::runtime_error(what), code(code), systemError(systemError) {}
        bool isDamage() const;      // the file is not what was written
        bool isUnreadable() const;  // the disk does not give it
        int code, systemError;      // SQLite's, and the one of the system behind it, if any
    };

    explicit RowFile(const std::string& path);  // begins one where there is none; ":memory:" lies in none

    struct Content {
        std::vector<Row> rows, damaged;
    };
    void read(Content& content);  // what was read before a failure is there
    void write(const std::vector<Row>& changes);
    void replace(const std::vector<Row>& rows);  // all that there was
    void copyTo(const std::string& path);        // where there is no file yet

 private:
    struct End {
        void operator()(sqlite3* file) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, End>;
    Statement prepare(const char* sql);
    void check(int result);
    void run(const char* sql);
    void carryOut(const std::vector<Row>& changes, const char* first);

    std::unique_ptr<sqlite3, End> file;
    Statement put, drop;
};

}  // namespace server

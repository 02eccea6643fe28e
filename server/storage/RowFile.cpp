#include "server/storage/RowFile.h"

#include <sqlite3.h>
#include <zlib.h>

#include <algorithm>
#include <random>

namespace server {

namespace {

int64_t checksum(const Row& row) {
    auto add = [](uLong sum, const std::string& bytes) {
        return crc32_z(sum, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
    };
    return int64_t(add(add(0, row.type + " " + std::to_string(row.id)), row.message));
}

// Returns the value as bytes, whatever type it has in a damaged row.
std::string bytesOf(sqlite3_stmt* statement, int column) {
    auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, column));
    return bytes ? std::string(bytes, size_t(sqlite3_column_bytes(statement, column))) : "";
}

// Returns a URI that makes SQLite ignore the log, and take no locks.
std::string asAddress(const std::string& path) {
    std::string address = path.starts_with('/') ? "file://" : "file:";
    for (char each : path) {
        if (each == '%' || each == '?' || each == '#') address += each == '%' ? "%25" : each == '?' ? "%3f" : "%23";
        else address += each;
    }
    return address + "?immutable=1";
}

uint32_t newMark() { return std::random_device{}() >> 1 | 1; }

}  // namespace

bool RowFile::Failure::isDamage() const {
    constexpr int SYSTEM[] = {SQLITE_PERM,  SQLITE_BUSY, SQLITE_LOCKED,   SQLITE_NOMEM,
                              SQLITE_IOERR, SQLITE_FULL, SQLITE_CANTOPEN, SQLITE_INTERRUPT};
    return std::ranges::count(SYSTEM, code & 0xff) == 0;
}

void RowFile::End::operator()(sqlite3* file) const { sqlite3_close(file); }
void RowFile::End::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

RowFile::RowFile(const std::string& path, Use use) {
    sqlite3* opened = nullptr;
    int how = use == toRead ? SQLITE_OPEN_READONLY | SQLITE_OPEN_URI : SQLITE_OPEN_READWRITE;
    if (use == toChange) how |= SQLITE_OPEN_CREATE;
    const std::string name = use == toRead ? asAddress(path) : path;
    int result = sqlite3_open_v2(name.c_str(), &opened, how | SQLITE_OPEN_EXRESCODE, nullptr);
    file.reset(opened);
    check(result);
    // So the log needs no shared memory, and SQLite keeps its cache: the server can run on when a disk sector fails.
    run("PRAGMA locking_mode = EXCLUSIVE");
    if (use == toChange) prepareChanges();
    if (use == toMark) {
        check(sqlite3_db_config(opened, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr));
        run("PRAGMA synchronous = OFF");  // the caller syncs the file
    }
    // Lets SQLite read the ids of a truncated file.
    if (use == toRead) run("PRAGMA writable_schema = ON");
    marked = {number("application_id"), number("user_version")};
}

void RowFile::prepareChanges() {
    run("PRAGMA journal_mode = WAL");
    run("PRAGMA synchronous = NORMAL");
    run("PRAGMA cache_size = -65536");
    Statement tables = prepare("SELECT 1 FROM sqlite_master");
    int any = sqlite3_step(tables.get());
    check(sqlite3_reset(tables.get()));
    check(sqlite3_db_readonly(file.get(), "main") == 1 ? SQLITE_READONLY : SQLITE_OK);  // a damaged header can make it read-only
    if (any == SQLITE_DONE)
        run("CREATE TABLE world (type TEXT, id INTEGER, sum INTEGER, message BLOB, PRIMARY KEY (type, id)) WITHOUT ROWID");
    // Updating a row in place writes only the pages that differ.
    put = prepare(
        "INSERT INTO world (type, id, sum, message) VALUES (?, ?, ?, ?)"
        " ON CONFLICT DO UPDATE SET sum = excluded.sum, message = excluded.message");
    drop = prepare("DELETE FROM world WHERE type = ? AND id = ?");
    // Replaces SQLite's automatic checkpoints: the log after one of them would have no new id.
    auto count = [](void* self, sqlite3*, const char*, int pages) {
        static_cast<RowFile*>(self)->logged = pages;
        return SQLITE_OK;
    };
    sqlite3_wal_hook(file.get(), count, this);
}

void RowFile::check(int result) {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
    throw Failure(result, sqlite3_system_errno(file.get()), sqlite3_errstr(result));
}

RowFile::Statement RowFile::prepare(const char* sql) {
    sqlite3_stmt* statement = nullptr;
    int result = sqlite3_prepare_v2(file.get(), sql, -1, &statement, nullptr);
    check(result == SQLITE_ERROR ? SQLITE_CORRUPT : result);  // an SQL error: the file lacks our table
    return Statement(statement);
}

void RowFile::run(const char* sql) { check(sqlite3_exec(file.get(), sql, nullptr, nullptr, nullptr)); }

uint32_t RowFile::number(const char* pragma) {
    Statement statement = prepare(("PRAGMA " + std::string(pragma)).c_str());
    check(sqlite3_step(statement.get()));
    return uint32_t(sqlite3_column_int64(statement.get(), 0));
}

void RowFile::setNumber(const char* pragma, uint32_t number) {
    run(("PRAGMA " + std::string(pragma) + " = " + std::to_string(number)).c_str());
}

void RowFile::read(Content& content) {
    try {
        readRows(content, "SELECT type, id, message, sum FROM world ORDER BY type, id");
    } catch (const Failure&) {
        try {  // reads backwards, to get the rows behind the damage
            readRows(content, "SELECT type, id, message, sum FROM world ORDER BY type DESC, id DESC");
        } catch (const Failure&) {
        }
        throw;
    }
    Statement verdict = prepare("PRAGMA quick_check(1)");
    check(sqlite3_step(verdict.get()));
    if (bytesOf(verdict.get(), 0) != "ok") throw Failure(SQLITE_CORRUPT, 0, sqlite3_errstr(SQLITE_CORRUPT));
}

void RowFile::readRows(Content& content, const char* sql) {
    Statement all = prepare(sql);
    int result;
    while ((result = sqlite3_step(all.get())) == SQLITE_ROW) {
        Row row{bytesOf(all.get(), 0), sqlite3_column_int64(all.get(), 1), bytesOf(all.get(), 2)};
        if (checksum(row) == sqlite3_column_int64(all.get(), 3)) content.rows.push_back(std::move(row));
        else content.gaps.push_back(content.rows.size());
    }
    check(result);
}

void RowFile::write(const std::vector<Row>& changes) {
    try {
        store(changes);
    } catch (const Failure& failure) {
        if (failure.code != SQLITE_FULL) throw;
        // The disk is full. A checkpoint frees the space that the log takes.
        checkpoint();
        store(changes);
    }
}

void RowFile::checkpoint() {
    run("PRAGMA wal_checkpoint(TRUNCATE)");
    logBegins = true;
    marked.before = marked.now;
    logged = 0;
}

void RowFile::store(const std::vector<Row>& changes) {
    Marks marks = logBegins ? Marks{marked.now, newMark()} : marked;
    run("BEGIN IMMEDIATE");
    try {
        if (logBegins) {
            setNumber("application_id", marks.before);
            setNumber("user_version", marks.now);
        }
        for (const Row& row : changes) {
            sqlite3_stmt* statement = (row.erased ? drop : put).get();
            check(sqlite3_bind_text(statement, 1, row.type.data(), int(row.type.size()), SQLITE_STATIC));
            check(sqlite3_bind_int64(statement, 2, row.id));
            if (!row.erased) {
                check(sqlite3_bind_int64(statement, 3, checksum(row)));
                check(sqlite3_bind_blob64(statement, 4, row.message.data(), row.message.size(), SQLITE_STATIC));
            }
            sqlite3_step(statement);
            check(sqlite3_reset(statement));  // returns the error of the step
        }
        run("COMMIT");
        logBegins = false;
        marked = marks;
    } catch (...) {
        // Some failures have ended the transaction already.
        if (!sqlite3_get_autocommit(file.get())) sqlite3_exec(file.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

void RowFile::copyTo(const std::string& path) {
    Statement copy = prepare("VACUUM INTO ?");
    check(sqlite3_bind_text(copy.get(), 1, path.data(), int(path.size()), SQLITE_STATIC));
    check(sqlite3_step(copy.get()));
    RowFile(path, toMark).setNumber("user_version", newMark());
}

}  // namespace server

#include "server/storage/Storage.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <iostream>

#include "server/storage/OldJournal.h"
#include "state.pb.h"

namespace server {

namespace {

namespace fs = std::filesystem;

bool isThere(const std::string& path) { return ::access(path.c_str(), F_OK) == 0; }

std::string explain(fs::path path, int error) {
    while (!isThere(path) && path.has_parent_path()) path = path.parent_path();  // it is the folder that does not take it
    struct stat found {};
    bool isForeign = ::stat(path.c_str(), &found) == 0 && found.st_uid != ::geteuid();
    switch (error) {
        case ENOSPC:
        case EDQUOT:
            return "There is no room left for " + path.string() + ".";
        case EACCES:
        case EPERM:
            return path.string() + (isForeign ? " belongs to another user." : " is write-protected.");
        case EROFS:
            return path.string() + " is write-protected.";
        case EWOULDBLOCK:
            return path.string() + " is in use by another server.";
        default:
            return path.string() + ": " + std::strerror(error) + ".";
    }
}

std::string explain(const std::string& path, const RowFile::Failure& failure) {
    switch (failure.code & 0xff) {
        case SQLITE_FULL:
            return explain(path, ENOSPC);
        case SQLITE_BUSY:
            return explain(path, EWOULDBLOCK);
        default:
            return failure.systemError ? explain(path, failure.systemError) : path + ": " + failure.what() + ".";
    }
}

// What players keep secret is for the owner alone.
int openPrivately(const std::string& path) {
    int opened = ::open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (opened < 0) throw std::runtime_error(explain(path, errno));
    return opened;
}

void rename(const std::string& from, const std::string& to) {
    if (::rename(from.c_str(), to.c_str()) != 0) throw std::runtime_error(explain(from, errno));
}

// Of clock and counters, without which no world goes on.
bool isShared(const Row& row) { return row.type == state::World::descriptor()->full_name(); }

const Row* find(const std::vector<Row>& rows, const Row& like) {
    auto found = std::ranges::find_if(rows, [&](const Row& row) { return row.type == like.type && row.id == like.id; });
    return found == rows.end() ? nullptr : &*found;
}

}  // namespace

Storage::Storage(const std::string& folder)
    : folder(folder), path(folder + "/world.db"), copy(folder + "/world.copy.db"), journal(folder + "/journal") {
    if (folder.empty()) return;
    std::error_code error;
    fs::create_directories(folder, error);
    if (error) throw std::runtime_error(explain(folder, error.value()));
    if (::access(folder.c_str(), W_OK) != 0) throw std::runtime_error(explain(folder, errno));
    lock = openPrivately(folder + "/lock");
    if (::flock(lock, LOCK_EX | LOCK_NB) != 0) throw std::runtime_error(explain(folder, errno));
}

Storage::~Storage() {
    try {
        if (isRead) makeCopy();
    } catch (const std::exception&) {  // there is still the one of the start
    }
    file.reset();
    if (lock >= 0) ::close(lock);
}

void Storage::open() {
    ::close(openPrivately(path));
    file = std::make_unique<RowFile>(path);
}

std::vector<Row> Storage::read() {
    if (folder.empty()) {
        file = std::make_unique<RowFile>(":memory:");
        return {};
    }
    try {
        return readAll();
    } catch (const RowFile::Failure& failure) {
        throw std::runtime_error(explain(path, failure));
    }
}

std::vector<Row> Storage::readAll() {
    RowFile::Content content;
    try {
        open();
        file->read(content);
        bool isNew = content.rows.empty() && content.damaged.empty() && !isThere(copy);
        if (isNew && isThere(journal)) file->write(content.rows = readJournal(journal));
        else if (!isNew && std::ranges::none_of(content.rows, isShared))
            throw RowFile::Failure(SQLITE_CORRUPT, 0, "clock and counters are missing");
    } catch (const RowFile::Failure& failure) {
        recover(failure, content);
    }
    if (isThere(journal)) rename(journal, journal + ".taken-over");
    if (!content.damaged.empty()) mend(content);
    if (!content.rows.empty()) makeCopy();
    isRead = true;
    return std::move(content.rows);
}

void Storage::recover(const RowFile::Failure& failure, RowFile::Content& content) {
    if (!failure.isDamage() && !failure.isUnreadable()) throw failure;
    file.reset();
    std::string next = "The world goes on from its latest copy.";
    if (auto former = readCopy(); !former.empty()) {
        content = {former, {}};
    } else if (std::ranges::any_of(content.rows, isShared)) {
        next = "What can be read of it goes on.";
    } else {
        if (failure.isUnreadable()) throw failure;  // what the disk does not give today, it may give tomorrow
        next = "A new world begins.";
        content = {};
        if (isThere(copy)) keepAside(copy);
    }
    std::cerr << path << " is damaged (" << failure.what() << "), and kept as " << keepAside(path) << ". " << next << "\n";
    open();
    file->write(content.rows);
}

// Nothing when there is none, or it is of no use either.
std::vector<Row> Storage::readCopy() {
    RowFile::Content content;
    try {
        if (isThere(copy)) RowFile(copy).read(content);
    } catch (const RowFile::Failure&) {
        return {};
    }
    return std::move(content.rows);
}

void Storage::mend(RowFile::Content& content) {
    const std::vector<Row> former = readCopy();
    for (const Row& row : content.damaged) {
        const Row* before = isShared(row) ? nullptr : find(former, row);  // that one is kept twice
        const char* fate = before ? "taken from the latest copy" : "lost";
        if (isShared(row)) fate = "mended";
        std::cerr << path << ": " << row.type << " " << row.id << " is damaged, and " << fate << ".\n";
        if (before && !find(content.rows, row)) content.rows.push_back(*before);
    }
    file->replace(content.rows);
}

// Its log goes first: it must never be found beside another file.
std::string Storage::keepAside(const std::string& damaged) {
    std::string aside;
    for (int number = 1; aside.empty() || isThere(aside); ++number)
        aside = folder + "/world.damaged-" + std::to_string(number) + ".db";
    if (isThere(damaged + "-wal")) rename(damaged + "-wal", aside + "-wal");
    rename(damaged, aside);
    return aside;
}

void Storage::makeCopy() {
    std::string fresh = copy + ".new";
    ::unlink(fresh.c_str());  // of a start that was interrupted
    ::close(openPrivately(fresh));
    try {
        file->copyTo(fresh);
    } catch (const RowFile::Failure&) {
        ::unlink(fresh.c_str());
        throw;
    }
    rename(fresh, copy);
}

void Storage::write(const std::vector<Row>& changes) {
    try {
        file->write(changes);
    } catch (const RowFile::Failure& failure) {
        std::string why = explain(path, failure);
        ++refused;
        if (!std::exchange(refuses, true)) std::cerr << why << " Nothing can happen in the world until that is mended.\n";
        throw Refused(why);
    }
    if (std::exchange(refuses, false)) std::cerr << path << " can be written again.\n";
}

}  // namespace server

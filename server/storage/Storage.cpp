#include "server/storage/Storage.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstring>
#include <ctime>
#include <filesystem>
#include <iomanip>
#include <iostream>
#include <set>
#include <sstream>
#include <tuple>

#include "state.pb.h"

namespace server {

namespace {

namespace fs = std::filesystem;

bool isThere(const std::string& path) { return ::access(path.c_str(), F_OK) == 0; }

std::string explain(fs::path path, int error) {
    while (!isThere(path) && path.has_parent_path()) path = path.parent_path();  // a missing file: its folder is the cause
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

// Opens a file, or creates one that other users may not read, since it can contain players' secrets.
int openPrivately(const std::string& path) {
    int opened = ::open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (opened < 0) throw std::runtime_error(explain(path, errno));
    return opened;
}

// Returns the error of reading an existing file to its end, or 0. SQLite takes some of these errors for damage.
int errorOfReading(const std::string& path) {
    int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return errno == ENOENT ? 0 : errno;
    ssize_t got = 1;
    for (char part[1 << 16]; got > 0;) got = ::read(file, part, sizeof part);
    int error = got < 0 ? errno : 0;
    ::close(file);
    return error;
}

void rename(const std::string& from, const std::string& to) {
    if (::rename(from.c_str(), to.c_str()) != 0) throw std::runtime_error(explain(from, errno));
}

// Whether the file has one of these ids. Also true when its header cannot be read: the log may repair that.
bool bears(const std::string& path, Marks marks) try {
    const uint32_t mark = RowFile(path, RowFile::toRead).marks().now;
    return mark == marks.before || mark == marks.now;
} catch (const RowFile::Failure&) {
    return true;
}

// Whether the row contains clock and counters, without which no world can be loaded.
bool isShared(const Row& row) { return row.type == state::World::descriptor()->full_name(); }

state::World sharedOf(const std::vector<Row>& rows) {
    state::World shared;
    if (auto found = std::ranges::find_if(rows, isShared); found != rows.end()) shared.ParseFromString(found->message);
    return shared;
}

std::string timeOf(const state::World& shared) {
    auto latest = std::time_t(shared.device());
    std::ostringstream text;
    text << std::put_time(std::localtime(&latest), "%F %T");
    return text.str();
}

auto keyOf(const Row& row) { return std::tie(row.type, row.id); }

void addMissing(std::vector<Row>& rows, const std::vector<Row>& others) {
    std::set<std::pair<std::string, int64_t>> there;
    for (const Row& row : rows) there.emplace(row.type, row.id);
    for (const Row& row : others)
        if (there.emplace(row.type, row.id).second) rows.push_back(row);
}

}  // namespace

Storage::Storage(const std::string& folder, std::chrono::seconds copyEvery)
    : folder(folder),
      path(folder + "/world.db"),
      copy(folder + "/world.copy.db"),
      successor(folder + "/world.next.db"),
      copyEvery(copyEvery) {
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
        if (isRead) {
            makeCopy();
            closeLog();
        }
    } catch (const std::exception&) {  // the world itself has been saved
    }
    file.reset();
    if (lock >= 0) ::close(lock);
}

void Storage::open() {
    ::close(openPrivately(path));
    const std::string log = path + "-wal";
    if (isThere(log) && (fs::is_empty(path) || !bears(path, RowFile(path, RowFile::toMark).marks()))) {
        const std::string aside = placeFor("foreign") + "-wal";
        rename(log, aside);
        std::cerr << log << " belongs to another file, and is kept as " << aside << ".\n";
    }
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
    if (isThere(successor)) moveIn();  // left by an interrupted start
    else startedFromBackup = isRestoredBackup();
    RowFile::Content content;
    try {
        open();
        file->read(content);
        check(content);
    } catch (const RowFile::Failure& failure) {
        recover(failure, content);
    }
    if (!content.gaps.empty()) mend(content);
    if (!content.rows.empty()) makeCopy();
    const state::World found = sharedOf(content.rows);
    if (found.changes() < lastKept() && found.has_device() && !startedFromBackup)
        std::cerr << path << ": what happened after " << timeOf(found) << " is lost.\n";
    file->checkpoint();
    file->write({});  // gives the file a new id
    remember(found.changes());
    file->checkpoint();
    copied = std::chrono::steady_clock::now();
    isRead = true;
    return std::move(content.rows);
}

// Throws if clock and counters are missing, or if the copy has later changes: the log was lost. A restored backup may be older.
void Storage::check(const RowFile::Content& content) {
    if (content.rows.empty() && content.gaps.empty() && !isThere(copy) && !lastKept()) return;  // a new world
    if (std::ranges::none_of(content.rows, isShared)) throw RowFile::Failure(SQLITE_CORRUPT, 0, "clock and counters are missing");
    const state::World shared = sharedOf(content.rows);
    if (startedFromBackup) return takeBackup(shared);
    if (shared.changes() < lastKept() && shared.changes() < sharedOf(readCopy().rows).changes())
        throw RowFile::Failure(SQLITE_CORRUPT, 0, "its latest changes are missing");
}

// Whether somebody has replaced the file since the last run, such as by a backup.
bool Storage::isRestoredBackup() const {
    const Marks marks = kept().marks;
    return marks.now && isThere(path) && !bears(path, marks);
}

// Renames the replaced world's copy, unless it matches the backup: it may be all that is left of that world.
void Storage::takeBackup(const state::World& backup) {
    std::cerr << path << " has been put back" << (backup.has_device() ? ", as it was at " + timeOf(backup) : "") << ".\n";
    if (!isThere(copy) || sharedOf(readCopy().rows).changes() == backup.changes()) return;
    const std::string aside = placeFor("replaced");
    rename(copy, aside);
    std::cerr << "The latest copy of the one before is kept as " << aside << ".\n";
}

void Storage::recover(const RowFile::Failure& failure, RowFile::Content& content) {
    startedFromBackup = false;
    file.reset();
    int unread = errorOfReading(path);
    if (!unread) unread = errorOfReading(path + "-wal");
    if (!failure.isDamage() && !unread) throw failure;
    Copy former = readCopy();
    std::string next = "The world goes on from its latest copy.";
    if (!former.whole) {
        next = "What can be read of it goes on.";
        addMissing(content.rows, former.rows);
        former.rows = std::move(content.rows);
    }
    if (std::ranges::none_of(former.rows, isShared)) {
        if (unread) throw std::runtime_error(explain(path, unread));  // the disk may be able to read the file later
        next = "A new world begins.";
        former.rows.clear();
    }
    std::cerr << path << " is damaged (" << failure.what() << "). " << next << "\n";
    content = {std::move(former.rows), {}};
    replaceBy(content.rows);
    if (isThere(copy) && !former.whole) keepAside(copy);
}

void Storage::replaceBy(const std::vector<Row>& rows) {
    RowFile fresh(":memory:");
    fresh.write(rows);
    complete(fresh, successor);
    file.reset();
    moveIn();
    open();
}

void Storage::moveIn() {
    if (isThere(path)) std::cerr << "The damaged file is kept as " << keepAside(path) << ".\n";
    rename(successor, path);
}

Storage::Copy Storage::readCopy() {
    RowFile::Content content;
    if (!isThere(copy)) return {};
    try {
        RowFile(copy, RowFile::toRead).read(content);
    } catch (const RowFile::Failure& failure) {
        if (int unread = errorOfReading(copy)) throw std::runtime_error(explain(copy, unread));
        if (!failure.isDamage()) throw std::runtime_error(explain(copy, failure));
        return {std::move(content.rows), false};
    }
    bool whole = content.gaps.empty() && std::ranges::any_of(content.rows, isShared);
    return {std::move(content.rows), whole};
}

// Replaces each damaged row by all rows that the copy has between its neighbours, since its own type and id cannot be trusted.
void Storage::mend(RowFile::Content& content) {
    const std::vector<Row> former = readCopy().rows;
    std::vector<Row>& rows = content.rows;
    std::vector<Row> found;
    content.gaps.erase(std::unique(content.gaps.begin(), content.gaps.end()), content.gaps.end());
    const bool isSharedHurt = std::ranges::count_if(rows, isShared) == 1;  // clock and counters are stored twice
    for (size_t gap : content.gaps) {
        const size_t before = found.size();
        for (const Row& row : former) {
            bool isIn = (gap == 0 || keyOf(rows[gap - 1]) < keyOf(row)) && (gap == rows.size() || keyOf(row) < keyOf(rows[gap]));
            if (!isIn || isShared(row)) continue;
            found.push_back(row);
            std::cerr << path << ": " << row.type << " " << row.id << " is damaged, and taken from the latest copy.\n";
        }
        if (found.size() > before) continue;
        std::cerr << path << (isSharedHurt ? ": clock and counters are mended.\n" : ": a damaged entry is lost.\n");
    }
    rows.insert(rows.end(), found.begin(), found.end());
    replaceBy(rows);
}

// Returns a path that neither a file nor a log has yet.
std::string Storage::placeFor(const std::string& what) const {
    std::string place;
    for (int number = 1; place.empty() || isThere(place) || isThere(place + "-wal"); ++number)
        place = folder + "/world." + what + "-" + std::to_string(number) + ".db";
    return place;
}

// Renames the log first: it must never be found beside another file.
std::string Storage::keepAside(const std::string& damaged) {
    const std::string aside = placeFor("damaged");
    if (isThere(damaged + "-wal")) rename(damaged + "-wal", aside + "-wal");
    rename(damaged, aside);
    return aside;
}

void Storage::complete(RowFile& rows, const std::string& to) {
    std::string fresh = to + ".new";
    ::unlink(fresh.c_str());  // left by an interrupted run
    int opened = openPrivately(fresh);
    std::string trouble;
    try {
        rows.copyTo(fresh);
        if (::fsync(opened) != 0) trouble = explain(fresh, errno);
    } catch (const RowFile::Failure& failure) {
        trouble = explain(fresh, failure);
    }
    ::close(opened);
    if (trouble.empty()) return rename(fresh, to);
    ::unlink(fresh.c_str());
    throw std::runtime_error(trouble);
}

void Storage::makeCopy() {
    copied = std::chrono::steady_clock::now();
    complete(*file, copy);
}

// Reads the lock file. The number of the latest change reveals a lost log, the ids of `world.db` a restored backup. The number is
// stored twice; if the two differ, the content is ignored.
Storage::Kept Storage::kept() const {
    Kept last;
    ssize_t size = ::pread(lock, &last, sizeof last, 0);
    bool isWhole = size >= ssize_t(sizeof last.twice) && last.twice[0] == last.twice[1];
    return isWhole ? last : Kept();
}

void Storage::remember(int64_t change) {
    const Kept now{{change, change}, file->marks()};
    [[maybe_unused]] ssize_t written = ::pwrite(lock, &now, sizeof now, 0);
}

// Moves the log into the file, and records the file's new id. If the next start finds another id, the file is a restored backup.
void Storage::closeLog() {
    file->checkpoint();
    remember(lastKept());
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
    if (folder.empty()) return;
    remember(sharedOf(changes).changes());
    constexpr int LARGE = 1000;  // pages
    try {
        if (file->walPages() > LARGE) file->checkpoint();
    } catch (const RowFile::Failure&) {  // nothing is lost, and the next change tries again
    }
    if (std::chrono::steady_clock::now() - copied < copyEvery) return;
    try {
        makeCopy();
    } catch (const std::exception& error) {
        std::cerr << "The world is not copied. " << error.what() << "\n";
    }
}

}  // namespace server

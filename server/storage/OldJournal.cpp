/*
 * Reads a journal file of changes and turns it into rows. Intact changes are applied in file order
 * to a world in memory, so later states replace earlier ones; the players, records and shared
 * state that remain become the result. Damaged changes and an incomplete end are left out and
 * reported, while a file that cannot be read throws.
 */
#include "server/storage/OldJournal.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstring>
#include <iostream>
#include <map>

#include "state.pb.h"

namespace server {

namespace {

std::string contentOf(const std::string& path, double& written) {
    struct stat about {};
    std::string bytes;
    int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    bool whole = file >= 0 && ::fstat(file, &about) == 0;
    ssize_t got = 0;
    for (char part[1 << 16]; whole && (got = ::read(file, part, sizeof part)) > 0;) bytes.append(part, size_t(got));
    // Saved at once, because `close` may change errno.
    int error = errno;
    if (file >= 0) ::close(file);
    if (!whole || got < 0) throw std::runtime_error(path + " cannot be read: " + std::strerror(error) + ".");
    written = double(about.st_mtime);
    return bytes;
}

uint64_t sumOf(std::string_view bytes) {
    uint64_t sum = 14695981039346656037u;  // FNV-1a
    for (unsigned char byte : bytes) sum = (sum ^ byte) * 1099511628211u;
    return sum;
}

struct Journal {
    std::map<int64_t, state::Player> players;
    std::map<std::pair<std::string, int64_t>, std::string> records;
    state::World shared;

    void apply(const state::Change& change) {
        for (const auto& player : change.players()) players[player.game().user_info().id()] = player;
        for (const auto& record : change.records()) {
            const std::string& url = record.value().type_url();
            // The key is the type name after the slash, with the id. Without a slash, npos + 1 is
            // 0 and the whole text is taken.
            std::pair key{url.substr(url.find('/') + 1), record.id()};
            if (record.erased()) records.erase(key);
            else records[key] = record.value().value();
        }
        if (change.has_world()) shared = change.world();
    }

    // The oldest worlds only counted the ids that were left. Who had one is known by the id that he was born with.
    void findWhoMoved() {
        constexpr std::string_view LEFT = "left as ";
        std::vector<int64_t> left;
        for (const auto& [name, count] : shared.counters())
            if (name.starts_with(LEFT)) left.push_back(std::strtoll(name.c_str() + LEFT.size(), nullptr, 10));
        // Former records go first, or the search by birth id could find the one left behind.
        // Below, an id whose owner is not found is noted with 0.
        for (int64_t id : left) players.erase(id);
        for (int64_t id : left) {
            auto moved = std::ranges::find(players, id, [](auto& each) { return each.second.game().user_info().birth_id(); });
            (*shared.mutable_moved())[id] = moved == players.end() ? 0 : moved->first;
            shared.mutable_counters()->erase(std::string(LEFT) + std::to_string(id));
        }
    }
};

}  // namespace

std::vector<Row> readJournal(const std::string& path) {
    struct Head {
        uint64_t length, sum;
    } head;
    double written = 0;
    const std::string all = contentOf(path, written);
    std::string_view rest = all;
    Journal journal;
    int damaged = 0;
    // An entry is a head with length and checksum, then that many bytes.
    while (rest.size() >= sizeof head) {
        std::memcpy(&head, rest.data(), sizeof head);
        // The sum of head and length could overflow, so the head is subtracted on the other side.
        // An entry cut off at the end stops the loop and stays in `rest`.
        if (head.length > rest.size() - sizeof head) break;
        std::string_view bytes = rest.substr(sizeof head, head.length);
        // Moves on before the check, so that reading continues behind a damaged change.
        rest.remove_prefix(sizeof head + head.length);
        state::Change change;
        if (sumOf(bytes) == head.sum && change.ParseFromArray(bytes.data(), int(bytes.size()))) journal.apply(change);
        else ++damaged;
    }
    if (damaged || !rest.empty())
        std::cerr << path << ": left out " << damaged << " damaged changes, and " << rest.size() << " bytes at its end.\n";

    // Has to precede the erasing, as it fills `moved` and searches the players for it.
    journal.findWhoMoved();
    for (const auto& [id, now] : journal.shared.moved()) journal.players.erase(id);
    if (journal.shared.has_clock()) {
        // `clock` is relative to the file's last write: written at 1000, a clock of 50 gives the
        // moment 1050.
        journal.shared.set_moment(written + journal.shared.clock());
        journal.shared.set_device(written);
    }

    std::vector<Row> rows;
    auto add = [&](const google::protobuf::Message& message, int64_t id) {
        rows.push_back({message.GetDescriptor()->full_name(), id, message.SerializeAsString()});
    };
    for (const auto& [id, player] : journal.players)
        if (player.game().user_info().has_position()) add(player, id);  // of those who left, only the id is there
    for (auto& [key, message] : journal.records) rows.push_back({key.first, key.second, std::move(message)});
    // The shared state is stored twice, under the ids 0 and 1.
    for (int twin : {0, 1}) add(journal.shared, twin);
    return rows;
}

}  // namespace server

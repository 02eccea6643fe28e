/*
 * Builds a player from a text file that may extend another one. `readFixture` parses a file and
 * passes it to `resolve`, which reads the file named by `like` through `readFixture` again, so
 * chains are followed down to a file without `like`. On the way back, `overlay` merges each file's
 * changes onto the result.
 */
#include "server/Fixture.h"

#include <google/protobuf/text_format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace server {

namespace {

namespace fs = std::filesystem;

// `keyOf` is a pointer to the getter of the field that identifies a row. Rows without a match in
// `newer` keep their order.
template <class Rows, class KeyOf>
void removeReplaced(Rows& rows, const Rows& newer, KeyOf keyOf) {
    auto isReplaced = [&](const auto& row) {
        return std::any_of(newer.begin(), newer.end(), [&](const auto& other) { return (other.*keyOf)() == (row.*keyOf)(); });
    };
    rows.erase(std::remove_if(rows.begin(), rows.end(), isReplaced), rows.end());
}

// Returns the path of another file, `name`.txt: next to `from` or, if there is none, in the parent folder.
fs::path locate(const std::string& name, const fs::path& from) {
    fs::path beside = from.parent_path() / (name + ".txt");
    // A file may extend its namesake: in a/b/x.txt, a `like` of x finds the file itself, and so
    // means a/x.txt.
    return fs::exists(beside) && !fs::equivalent(beside, from) ? beside : from.parent_path().parent_path() / (name + ".txt");
}

state::Player resolve(state::Player written, const fs::path& file, bool withWorld) {
    for (auto& other : *written.mutable_others()) other = resolve(other, file, false);
    if (!written.has_like()) return written;
    state::Player player = readFixture(locate(written.like(), file));
    // The other players and records of a base file are kept only for the file's main player, not
    // for those nested in `others`.
    if (!withWorld) {
        player.clear_others();
        player.clear_records();
    }
    overlay(player, written);
    player.clear_like();
    return player;
}

}  // namespace

void overlay(state::Player& player, const state::Player& changes) {
    auto& game = *player.mutable_game();
    auto& info = *game.mutable_user_info();
    // `MergeFrom` appends to repeated fields, so the old rows must go first, or a changed building
    // would be there twice.
    removeReplaced(*game.mutable_buildings(), changes.game().buildings(), &msg::BuildingRecord::pos_id);
    removeReplaced(*game.mutable_items(), changes.game().items(), &msg::ItemCount::item);
    removeReplaced(*info.mutable_troops(), changes.game().user_info().troops(), &msg::TroopCount::troop_type);
    removeReplaced(*info.mutable_traps(), changes.game().user_info().traps(), &msg::TrapCount::trap_type);
    // Levels are told apart only by position, so appended ones would count for other research.
    if (changes.game().user_info().tech_points_size()) info.clear_tech_points();
    player.MergeFrom(changes);
}

state::Player readFixture(const std::string& textFile) {
    std::ifstream file(textFile);
    std::stringstream text;
    text << file.rdbuf();
    state::Player written;
    if (!file || !google::protobuf::TextFormat::ParseFromString(text.str(), &written))
        throw std::runtime_error(textFile + " contains no valid player");
    return resolve(written, textFile, true);
}

}  // namespace server

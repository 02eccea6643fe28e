// What players, commanders, cities and alliances may be called. Whether a name is free, only the server knows.
#pragma once

#include <string>
#include <string_view>

namespace rules {

enum NameType : int { PlayerName, CommanderName, CityName, AllianceName, AllianceAbbrName };

constexpr int SHORTEST_NAME = 3, LONGEST_NAME = 20, ABBR_LENGTH = 3;
constexpr int COMMENT_LENGTH = 200;

// The first of these that applies. Names are ASCII letters, digits and inner blanks; tags have no blanks.
enum class NameFault { none, foreign, empty, tooShort, tooLong, punctuation };
NameFault judgeName(std::string_view name, int type);

std::string trimmed(std::string_view text);                       // without white space at its ends
std::string bareName(std::string_view written);                   // of "(TAG)Name", as the game writes it, the name alone
std::string folded(std::string_view name);                        // ASCII letters in lower case: names are sorted and compared so
std::string_view fitting(std::string_view text, size_t letters);  // its beginning that is UTF-8 of at most so many
size_t longestAnnouncement();                                     // in letters; the name of a bookmark may be as long
// A text that the server may keep and pass on.
inline bool fits(std::string_view text, size_t letters) { return fitting(text, letters).size() == text.size(); }

// The item that renames a player, his commander or his city; 0 for other types.
constexpr int renameItemOf(int type) {
    switch (type) {
        case PlayerName:
            return 593;
        case CommanderName:
            return 44;
        case CityName:
            return 45;
        default:
            return 0;
    }
}

constexpr int COMMANDER_PORTRAIT_ITEM = 599, PLAYER_PORTRAIT_ITEM = 600;

}  // namespace rules

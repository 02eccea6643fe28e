// The rules for names of players, commanders, cities and alliances. Only the server knows whether a name is free.
#pragma once

#include <string>
#include <string_view>

namespace rules {

enum NameType : int { PlayerName, CommanderName, CityName, AllianceName, AllianceAbbrName };

constexpr int SHORTEST_NAME = 3, LONGEST_NAME = 20, ABBR_LENGTH = 3;
constexpr int COMMENT_LENGTH = 200;

// What is wrong with a name; if several faults apply, the first. Names may have ASCII letters, digits and inner spaces; tags have
// no spaces.
enum class NameFault { none, foreign, empty, tooShort, tooLong, punctuation };
NameFault judgeName(std::string_view name, int type);

std::string trimmed(std::string_view text);
std::string bareName(std::string_view written);                   // removes the alliance tag from "(TAG)Name" or "[TAG]Name"
std::string folded(std::string_view name);                        // converts ASCII letters to lower case
std::string_view fitting(std::string_view text, size_t letters);  // the longest valid UTF-8 prefix with at most so many
size_t longestAnnouncement();                                     // in characters; also the limit for the name of a bookmark
// Whether a text is valid UTF-8 with at most so many characters.
inline bool fits(std::string_view text, size_t letters) { return fitting(text, letters).size() == text.size(); }

// Returns the item that renames a player, a commander or a city; 0 for other types.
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

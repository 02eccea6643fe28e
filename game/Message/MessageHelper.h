// The message boards of players and alliances: their requests, and what has been translated of their posts.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "game/Core/Hook.h"

namespace msg {
class AllianceComment;
class UserComment;
}

struct Board {
    enum Kind { alliance, personal } kind;
    int64_t id;
    bool operator==(const Board&) const = default;
    bool isOwn() const;  // the player's, or his alliance's: new posts are pushed to him
};

// On an alliance's board, an author who has an alliance speaks for it, under its logo.
struct Post {
    explicit Post(const msg::AllianceComment& comment);
    explicit Post(const msg::UserComment& comment);

    int64_t id, authorId, time, allianceId = 0;
    int iconId, iconBg = 0, iconFg = 0;
    std::string text, author, alliance{};
};

namespace MessageHelper {

// The newest first; the player's own is read by that.
void query(Board board, std::function<void(std::vector<Post>)> done, std::function<void(int result)> failed);
void markRead(Board board);  // when a post has come that is shown already
void add(Board board, const std::string& text, std::function<void(const Post&)> done);
void remove(Board board, int64_t postId);
inline Hook<void(Board::Kind kind, int64_t postId)> removed;

const std::string* translationOf(const std::string& text);                      // nullptr while there is none
void requestTranslateComment(const Post& post, std::function<void()> arrived);  // perhaps never

}  // namespace MessageHelper

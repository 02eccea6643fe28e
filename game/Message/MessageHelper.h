// The message boards of players and alliances: their requests, and a cache of translated posts.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"

namespace msg {
class AllianceComment;
class UserComment;
}

struct Board {
    enum Kind { alliance, personal } kind;
    int64_t id;
    bool operator==(const Board&) const = default;
    bool isOwn() const;  // the board of the player or of the player's alliance, whose new posts are pushed
};

// On an alliance's board, a post has the name and the logo of the author's alliance, if there is one.
struct Post {
    explicit Post(const msg::AllianceComment& comment);
    explicit Post(const msg::UserComment& comment);

    int64_t id, authorId, time, allianceId = 0;
    int iconId, iconBg = 0, iconFg = 0;
    std::string text, author, alliance{};
};

namespace MessageHelper {

// `done` gets the posts, the newest first. The request also marks the board as read if it is the player's own or that of their
// alliance.
void query(Board board, ExpiringCallback<std::vector<Post>> done, ExpiringCallback<int> failed);
void markRead(Board board);  // call it when a new post is shown at once
void add(Board board, const std::string& text, ExpiringCallback<const Post&> done);
void remove(Board board, int64_t postId);
inline Hook<void(Board::Kind kind, int64_t postId)> removed;

const std::string* translationOf(const std::string& text);                   // nullptr while there is none
void requestTranslateComment(const Post& post, ExpiringCallback<> arrived);  // `arrived` may never be called

}  // namespace MessageHelper

/*
 * Talks to the server about message boards and hides that player and alliance boards use different
 * messages. Each function picks the request by the board's kind, and the constructors of Post turn
 * both kinds of comment into one type. Results come back through callbacks that may have expired
 * by then. Deletions are announced through the hook `removed` instead, so that every page can
 * follow them. Translations are kept here, shared by all boards.
 */
#include "game/Message/MessageHelper.h"

#include <map>

#include "game/ChatRoom/ChatHelper.h"
#include "game/Core/State.h"
#include "game/Core/Texts.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/comment.pb.h"
#include "proto/common.pb.h"
#include "proto/requests/Comment.h"
#include "rules/Notices.h"

using RequestHelper::sendRequest;

namespace {

// From the original text to its translation. Posts with the same text share one entry.
Loaded<std::map<std::string, std::string>> translations;

template <class Comments>
std::vector<Post> newestFirst(const Comments& comments) {
    // Reads the server's list backwards, as its last comment is the newest. The iterator
    // constructor of vector can use Post's explicit constructors.
    return std::vector<Post>(comments.rbegin(), comments.rend());
}

// Serves both query() and markRead(): the same request fetches the posts and marks the board as
// read. markRead() passes empty callbacks, so that its posts are dropped.
void ask(Board board, ExpiringCallback<std::vector<Post>> done, ExpiringCallback<int> failed, RequestHelper::LoadingMode mode) {
    auto read = [board](const auto&) {
        // Ownership is tested when the answer arrives, not when the request is sent. Reading
        // another's board leaves the player's unread counts alone.
        if (board.isOwn()) board.kind == Board::alliance ? NotifyModifyNum::setCommentNum(0) : UserData::setUnReadMessageNum(0);
    };
    if (board.kind == Board::alliance) {
        msg::QueryAllianceCommentReq req;
        req.set_alliance_id(board.id);
        sendRequest(msg::REQUEST_QUERY_COMMENT, req,
                    {.onData = read,
                     .onView = atAnyTime([done](const auto& resp) { done(newestFirst(resp.comments())); }),
                     .onError = failed},
                    mode);
    } else {
        msg::GetCommentInfoReq req;
        req.set_user_id(board.id);
        sendRequest(msg::REQUEST_QUERY_USER_COMMENTS, req,
                    {.onData = read,
                     .onView = atAnyTime([done](const auto& resp) { done(newestFirst(resp.comment_info())); }),
                     .onError = failed},
                    mode);
    }
}

}  // namespace

// Looked up anew at each call, so the result for an alliance changes when the player joins or
// leaves it.
bool Board::isOwn() const {
    return kind == alliance ? AllianceDataHelper::joinedInSameAlliance(id) : id == UserData::getUserId();
}

// Here the author's name has no abbreviation, since the alliance is shown by its own field, with
// the abbreviation in front.
Post::Post(const msg::AllianceComment& comment)
    : id(comment.comment_id()),
      authorId(comment.author_id()),
      time(comment.time()),
      allianceId(comment.author_alliance_id()),
      iconId(comment.icon_id()),
      iconBg(comment.icon_bg()),
      iconFg(comment.icon_fg()),
      text(comment.comment()),
      author(comment.author_name()),
      alliance(getAbbr(comment.author_alliance_abbr()) + comment.author_alliance_name()) {}

// The alliance's abbreviation becomes part of the author's name. `allianceId` stays 0, which makes
// the page show the portrait instead of a logo.
Post::Post(const msg::UserComment& comment)
    : id(comment.comment_id()),
      authorId(comment.user_id()),
      time(comment.time()),
      iconId(comment.icon_id()),
      text(comment.comment()),
      author(getAbbr(comment.alliance_abbr()) + comment.player_name()) {}

namespace MessageHelper {

void query(Board board, ExpiringCallback<std::vector<Post>> done, ExpiringCallback<int> failed) {
    ask(board, std::move(done), std::move(failed), RequestHelper::HOLD_PAGE);
}
void markRead(Board board) { ask(board, {}, {}, RequestHelper::BACKGROUND); }

// `done` gets the post as the server returns it, with the id that later deletions and the check
// for duplicates need.
void add(Board board, const std::string& text, ExpiringCallback<const Post&> done) {
    if (board.kind == Board::alliance) {
        msg::AddAllianceCommentReq req;
        req.set_alliance_id(board.id);
        req.set_comment(text);
        sendRequest(msg::REQUEST_ADD_COMMENT, req,
                    {.onView = atAnyTime([done](const auto& resp) { done(Post(resp.comment())); })});
    } else {
        msg::AddCommentReq req;
        req.set_user_id(board.id);
        req.set_comment(text);
        sendRequest(msg::REQUEST_ADD_USER_COMMENTS, req,
                    {.onView = atAnyTime([done](const auto& resp) { done(Post(resp.comment_info())); })});
    }
}

// The request names just the post. The board serves to choose the message, and its kind is passed
// on to the hook.
void remove(Board board, int64_t postId) {
    auto gone = [=](const auto&) { removed(board.kind, postId); };
    auto isGone = [=](int result) {  // another player has deleted the post, or newer ones have replaced it
        if (result == rules::NOT_FOUND) removed(board.kind, postId);
        // True marks this result as dealt with. Other errors return false, and the post stays in
        // the lists.
        return result == rules::NOT_FOUND;
    };
    if (board.kind == Board::alliance) {
        msg::DeleteAllianceCommentReq req;
        req.set_comment_id(postId);
        sendRequest(msg::REQUEST_DELETE_COMMENT, req, {.onData = gone, .isHandled = isGone});
    } else {
        msg::DeleteCommentReq req;
        req.set_comment_id(postId);
        sendRequest(msg::REQUEST_DEL_USER_COMMENTS, req, {.onData = gone, .isHandled = isGone});
    }
}

// The pointer leads into the map. Further translations do not invalidate it, but clearing the map
// or erasing the entry would.
const std::string* translationOf(const std::string& text) {
    auto found = translations->find(text);
    return found == translations->end() ? nullptr : &found->second;
}

// Stores the translation before it calls `arrived`, whose receiver reads it from the cache. The
// text is stored even if `arrived` has expired, so a page opened later finds it.
void requestTranslateComment(const Post& post, ExpiringCallback<> arrived) {
    auto keep = [source = post.text, arrived](const std::string& translated) {
        (*translations)[source] = translated;
        arrived();
    };
    ChatHelper::requestTranslateComment(post.text, post.id, keep);
}

}  // namespace MessageHelper

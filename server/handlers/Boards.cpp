// The message boards of players and alliances. Every player may write on them, and each keeps its latest posts. Players delete
// posts on their own board, officers on their alliance's.
#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Comment.h"
#include "rules/Constants.h"
#include "rules/Names.h"
#include "rules/Notices.h"
#include "server/Handler.h"
#include "server/Membership.h"
#include "server/Profile.h"

namespace server::boards {

namespace {

// Refuses empty text, text of spaces only and text that is too long. Only the space character
// counts as blank, so a lone tab passes. The same test applies to new posts and, in dropUnusable,
// to stored ones.
bool isPost(const std::string& text) {
    return text.find_first_not_of(' ') != text.npos && rules::fits(text, rules::COMMENT_LENGTH);
}

// Keeps the order of the remaining posts, which pin relies on to find the oldest.
void drop(auto& board, auto isUnusable) { board.erase(std::remove_if(board.begin(), board.end(), isUnusable), board.end()); }

template <class Comment>
void pin(World& world, google::protobuf::RepeatedPtrField<Comment>& board, Comment& post, const Player& author,
         const std::string& text) {
    // The caller has filled in what differs between the two kinds of board; the rest is set here.
    // The post is the one in the response, so the author gets its id and time back, and it must be
    // complete before it is copied to the board.
    post.set_comment_id(world.next("comment"));
    post.set_icon_id(author.game().user_info().icon_id());
    post.set_comment(text);
    post.set_time(int64_t(world.now()));
    *board.Add() = post;
    // Posts are appended, so the first is the oldest. With a limit of 100, the 101st post pushes
    // out the first. One removal is enough, because each call adds only one.
    if (board.size() > constant(rules::Constant::commentsLimit)) board.erase(board.begin());
}

template <class Comment>
int unpin(google::protobuf::RepeatedPtrField<Comment>& board, int64_t commentId) {
    // Searches just the board it is given. The callers pass only a board on which the player may
    // delete, so the id of a post elsewhere gives NOT_FOUND.
    auto post = std::ranges::find(board, commentId, &Comment::comment_id);
    if (post == board.end()) return rules::NOT_FOUND;
    board.erase(post);
    return done;
}

// --- boards of players

auto& boardOf(Player& player) { return *player.MutableExtension(state::profile)->mutable_comments(); }

int readPersonal(World& world, Player& player, const msg::GetCommentInfoReq& req, msg::GetCommentInfoResp& resp) {
    const Player* owner = world.findPlayer(req.user_id());
    if (!owner) return noSuchPlayer;
    *resp.mutable_comment_info() = owner->GetExtension(state::profile).comments();
    // Only owners reset the counter; a visit by someone else leaves it alone.
    if (owner == &player) player.mutable_game()->mutable_user_comment_num_info()->set_unread_comment_num(0);
    return done;
}

// Any player's board may be written on. The owner is looked up for editing since both the board
// and the unread counter change.
int writePersonal(World& world, Player& player, const msg::AddCommentReq& req, msg::AddCommentResp& resp) {
    Player* owner = world.editPlayer(req.user_id());
    if (!owner) return noSuchPlayer;
    if (!isPost(req.comment())) return badRequest;
    auto& post = *resp.mutable_comment_info();
    post.set_user_id(idOf(player));
    post.set_player_name(nameOf(player));
    post.set_alliance_abbr(player.game().user_info().user_alliance_info().abbr());
    pin(world, boardOf(*owner), post, player, req.comment());
    if (owner == &player) return done;  // own posts never count as unread
    auto& unread = *owner->mutable_game()->mutable_user_comment_num_info();
    unread.set_unread_comment_num(unread.unread_comment_num() + 1);
    // Built after pin, so that the pushed copy carries the id and time given there.
    msg::UserNotifyMessageResp news;
    *news.add_new_comments() = post;
    world.push(idOf(*owner), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
    return done;
}

int deletePersonal(World&, Player& player, const msg::DeleteCommentReq& req, msg::CommonResponse&) {
    return unpin(boardOf(player), req.comment_id());
}

// Counts at most as many unread posts as the board has.
const OnSync unreadOfOwn{[](World&, Player& player, msg::SyncDateResp& resp) {
    int held = player.GetExtension(state::profile).comments_size();
    // writePersonal raises the counter with each post by others, but neither deleting a post nor
    // pushing out the oldest lowers it. With 120 counted and 100 posts held, the player is shown
    // 100. Only the response is corrected, not the stored counter.
    if (resp.user_comment_num_info().unread_comment_num() > held)
        resp.mutable_user_comment_num_info()->set_unread_comment_num(held);
}};

// --- boards of alliances

int readAlliance(World& world, Player& player, const msg::QueryAllianceCommentReq& req, msg::QueryAllianceCommentResp& resp) {
    const auto alliance = world.find<state::Alliance>(req.alliance_id());
    if (!alliance) return noSuchAlliance;
    *resp.mutable_comments() = alliance->comments();
    // The read mark moves only when members read their own alliance's board, to the id of the last
    // post, which is the newest. The size test is needed because an empty board has no last post.
    if (allianceOf(player) == req.alliance_id() && alliance->comments_size())
        player.mutable_game()->mutable_user_info()->mutable_user_alliance_info()->set_read_comment_id(
            alliance->comments().rbegin()->comment_id());
    return done;
}

int writeAlliance(World& world, Player& player, const msg::AddAllianceCommentReq& req, msg::AddAllianceCommentResp& resp) {
    if (!world.find<state::Alliance>(req.alliance_id())) return noSuchAlliance;
    if (!isPost(req.comment())) return badRequest;
    // This is the author's alliance, which need not be the one whose board is written on. Its name
    // and emblem are copied into the post, so they stay as they were at the time of writing.
    auto own = allianceInfo(world, allianceOf(player));
    auto& post = *resp.mutable_comment();
    post.set_alliance_id(req.alliance_id());
    post.set_author_id(idOf(player));
    post.set_author_name(nameOf(player));
    post.set_author_alliance_id(own.id());
    post.set_author_alliance_name(own.name());
    post.set_author_alliance_abbr(own.abbr());
    post.set_icon_bg(own.icon_bg());
    post.set_icon_fg(own.icon_fg());
    pin(world, *world.edit<state::Alliance>(req.alliance_id()).mutable_comments(), post, player, req.comment());
    msg::AllianceNotifyMessageResp news;
    *news.add_new_comments() = post;
    // The push goes to the alliance that owns the board, not to the author's.
    tellAlliance(world, req.alliance_id(), news);
    return done;
}

// The request names no alliance: the officer's own board is the only one searched.
int deleteAlliance(World& world, Player& player, const msg::DeleteAllianceCommentReq& req, msg::CommonResp&) {
    if (int refused = checkOfficer(player)) return refused;
    return unpin(*world.edit<state::Alliance>(allianceOf(player)).mutable_comments(), req.comment_id());
}

// Unlike on personal boards, nothing is counted up in advance. The number is worked out from the
// posts at each sync, so deleted ones drop out by themselves.
const OnSync unreadOfAlliance{[](World& world, Player& player, msg::SyncDateResp& resp) {
    const auto alliance = world.find<state::Alliance>(allianceOf(player));
    if (!alliance) return;
    int64_t read = player.game().user_info().user_alliance_info().read_comment_id();
    // Relies on later posts having higher ids. With the mark at 40, posts 39, 41 and 42, and 41 by
    // the player, one post is new.
    auto isNew = [&](const auto& post) { return post.comment_id() > read && post.author_id() != idOf(player); };
    auto& count = *resp.mutable_alliance_data()->mutable_comment_num_info();
    count.set_read_comment_id(read);
    count.set_unread_comment_num(int(std::ranges::count_if(alliance->comments(), isNew)));
}};

// Applies the rule for new posts to stored ones, which may not meet it if the rule has changed.
// Each board is first checked read-only, and only records with something to remove are edited.
const OnOpen dropUnusable{[](World& world) {
    auto isUnusable = [](auto& post) { return !isPost(post.comment()); };
    for (const auto& [id, player] : world.all())
        if (std::ranges::any_of(player.GetExtension(state::profile).comments(), isUnusable))
            drop(boardOf(*world.editPlayer(id)), isUnusable);
    for (auto [id, alliance] : world.each<state::Alliance>())
        if (std::ranges::any_of(alliance->comments(), isUnusable))
            drop(*world.edit<state::Alliance>(id).mutable_comments(), isUnusable);
}};

const Handler answers[] = {{msg::REQUEST_QUERY_USER_COMMENTS, readPersonal}, {msg::REQUEST_ADD_USER_COMMENTS, writePersonal},
                           {msg::REQUEST_DEL_USER_COMMENTS, deletePersonal}, {msg::REQUEST_QUERY_COMMENT, readAlliance},
                           {msg::REQUEST_ADD_COMMENT, writeAlliance},        {msg::REQUEST_DELETE_COMMENT, deleteAlliance}};

}  // namespace

}  // namespace server::boards

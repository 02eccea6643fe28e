/*
 * Shows the posts of one board and lets the reader write, answer, delete and translate them. A
 * page first queries its board; the answer fills `posts`, and the list draws row n from posts[n],
 * so both must change together. Later posts come in through addComment(), from the input page or
 * from pushes. Deleted ones leave through delComment(), which the hook MessageHelper::removed
 * reaches on each open board page. The state of a translation is kept by post id, as rows move
 * when posts come and go.
 */
#include "game/Message/MessageBoards.h"

#include <algorithm>
#include <map>

#include "engine/TableView.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Start.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Message/MessageInputPanel.h"
#include "game/Profile/Profiles.h"
#include "proto/comment.pb.h"

using engine::Button, engine::Label, engine::Node, engine::TableView;

namespace {

// Used both for the timer that ends the waiting and for the animation of the label, so the two
// stay in step.
constexpr int TRANSLATION_TIMEOUT = 4;  // seconds
constexpr int WAITING_DOTS = 3;

// The page of a message board, with the newest post first.
class MessageBoardPanel : public CommonTopPanel {
 public:
    MessageBoardPanel(Board board, bool letsManage)
        : CommonTopPanel("MessageBoardPanel", GetLanByKey("留言板")), board(board), letsManage(letsManage) {}

    // Takes a deleted post off the page. The kind is compared because the id alone is not taken as
    // proof that it is the same post. Another board of the same kind needs no check: it does not
    // find the id, and rowOf() returns -1.
    void delComment(Board::Kind kind, int64_t postId) {
        int row = rowOf(postId);
        if (kind != board.kind || row < 0) return;
        // Erase the post before the row: a row that is drawn afterwards reads `posts` by its new
        // index.
        posts.erase(posts.begin() + row);
        list().eraseRows(row);
    }

 private:
    // `untouched` must stay first: shown[id] creates missing entries with the value 0.
    enum class Shown { untouched, waiting, timedOut, translation, original };

    void setup() override {
        load("commentsPanel.lyt");
        node<Button>("commentsBtn").onClick([this] {
            UIViewLayer::open<MessageInputPanel>(board, whileOpen([this](const Post& post) { addComment(post); }));
        });
        ask();
    }

    void refresh() override {
        // The player's rank may change while the page is open. Rows without a cell are skipped
        // here, as show() sets the same node when it fills one.
        for (int row = 0; row < list().rows(); ++row)
            if (Node* cell = list().cell(row)) cell->get("manageNode").setVisible(manages());
    }

    // Asks for the posts, and again if the player retries after a failure.
    void ask() {
        MessageHelper::query(board, whileOpen([this](std::vector<Post> answer) { showAll(std::move(answer)); }),
                             ListPlaceholder::orRetry(list(), [this] { ask(); }));
    }

    void showAll(std::vector<Post> answer) {
        posts = std::move(answer);
        known = true;
        list().setNotice(board.kind == Board::alliance ? GetLanByKey("暂无联盟评论") : GetLanByKey("暂无留言"));
        list().setRows(int(posts.size()), [this](Node& cell, int row) { show(cell, posts[size_t(row)]); });
        // Ownership is checked at each push, since the player may leave the alliance while its
        // board is open. Each comment goes to the top, so the last one of a push ends up first. As
        // the player sees them at once, the board is then marked as read.
        auto handle = [this](const auto& comments) {
            if (!board.isOwn()) return;
            for (const auto& comment : comments) addComment(Post(comment));
            MessageHelper::markRead(board);
        };
        if (board.kind == Board::alliance) pushes.on(CALLBACK_TYPE::ALLI_NEW_COMMENT, handle);
        else pushes.on(CALLBACK_TYPE::USER_NEW_COMMENT, handle);
    }

    // Puts a post on top. Before the answer to the query it does nothing, as showAll() would
    // replace the list anyway. The id check keeps a post single when it comes twice: the player's
    // own post on their own board can arrive as the reply to sending and as a push.
    void addComment(const Post& post) {
        if (!known || rowOf(post.id) >= 0) return;
        posts.insert(posts.begin(), post);
        list().insertRows(0);
        if (post.authorId == UserData::getUserId()) list().scrollToStart();
    }

    void show(Node& cell, const Post& post) {
        // An allianceId of 0 means no alliance. Both nodes are set in either case, so the result
        // does not depend on what the cell showed before.
        cell.get("logo").setVisible(post.allianceId);
        cell.get("portrait").setVisible(!post.allianceId);
        if (post.allianceId) showAllianceLogo(cell.get("logo"), post.iconBg, post.iconFg);
        else showPortrait(cell.get("portrait"), post.authorId, post.iconId);
        cell.get<Label>("playerNameLabel").setText(post.allianceId ? post.alliance : post.author);
        // With an alliance, the name label is taken by the alliance, so the author moves in front
        // of the date: "author · date".
        cell.get<Label>("messageTimeLabel")
            .setText((post.allianceId ? post.author + " · " : "") + CCTimeDate::dateToString(double(post.time)));
        showText(cell, post);

        cell.get("manageNode").setVisible(manages());
        // The handlers copy what they need from the post. A reference into `posts` would dangle
        // once an insertion or deletion moves the elements.
        cell.get<Button>("profileBtn").onClick([post] {
            post.allianceId ? openAllianceProfile(post.allianceId) : openPlayerProfile(post.authorId);
        });
        // This sends only the request. The row stays until the hook reports the post as gone.
        cell.get<Button>("delBtn").onClick([this, id = post.id] {
            commonDialog(GetLanByKey("提示"), GetLanByKey("确认删除该留言吗?"),
                         whileOpen([this, id] { MessageHelper::remove(board, id); }));
        });
        // A reply goes to the personal board of the post's author, not to this one. Hence it
        // passes an empty callback, and the name for the notice.
        cell.get<Button>("replyBtn").onClick([author = post.authorId, name = post.author] {
            if (author == UserData::getUserId()) commonDialog2(GetLanByKey("提示"), GetLanByKey("不能回复自己的留言"));
            else UIViewLayer::open<MessageInputPanel>(Board{Board::personal, author}, MessageInputPanel::Posted(), name);
        });
    }

    void showText(Node& cell, const Post& post) {
        Shown now = shown[post.id];
        // The dereference relies on a rule: a post becomes `translation` only when the cache has
        // its text. translate() either finds it there, or waits for a callback that runs after the
        // text is stored.
        cell.get<Label>("messageLabel").setText(now == Shown::translation ? *MessageHelper::translationOf(post.text) : post.text);
        cell.get("transBtn").setVisible(now != Shown::waiting);
        cell.get<Button>("transBtn").onClick([this, post] { translate(post); });
        cell.get("timeoutLabel").setVisible(now == Shown::timedOut);
        auto& label = cell.get<Label>("transLabel");
        // Stays empty for an untouched post, and after a timeout, which has a label of its own.
        std::string caption;
        if (now == Shown::waiting) caption = GetLanByKey("翻译中");
        if (now == Shown::translation) caption = GetLanByKey("点击查看原文");
        if (now == Shown::original) caption = GetLanByKey("点击翻译邮件");
        label.setText(caption);
        if (now == Shown::waiting) CCLabelMagicAction::waiting(label, TRANSLATION_TIMEOUT, WAITING_DOTS);
    }

    // Translates the post, or switches between the texts. A translation that comes after the timeout is cached for the next tap.
    void translate(const Post& post) {
        if (shown[post.id] == Shown::translation) return setShown(post.id, Shown::original);
        if (MessageHelper::translationOf(post.text)) return setShown(post.id, Shown::translation);
        // Makes the callback for either end of the waiting. Whichever comes first changes the
        // state, and the other then finds it changed and does nothing. If the timer fires after 4
        // seconds and the translation comes after 5, the post stays `timedOut`, unless the player
        // has tapped again: then the late answer ends the new wait.
        auto endWaiting = [this, id = post.id](Shown next) {
            return whileOpen([=, this] {
                if (shown[id] == Shown::waiting) setShown(id, next);
            });
        };
        // Must precede the request, because the callbacks act only on a post that is `waiting`.
        setShown(post.id, Shown::waiting);
        timers.once(TRANSLATION_TIMEOUT, endWaiting(Shown::timedOut));
        MessageHelper::requestTranslateComment(post, endWaiting(Shown::translation));
    }

    void setShown(int64_t postId, Shown now) {
        shown[postId] = now;
        // The post may have been deleted in the meantime; its state is stored, but there is no row
        // to draw.
        if (int row = rowOf(postId); row >= 0) list().rebuild(row);
    }

    int rowOf(int64_t postId) const {
        auto found = std::ranges::find(posts, postId, &Post::id);
        return found == posts.end() ? -1 : int(found - posts.begin());
    }
    TableView& list() { return node<TableView>("list"); }
    // Players manage their own board in any case, while on the alliance's board it takes the rank
    // of leader or vice.
    bool manages() const {
        return letsManage && board.isOwn() && (board.kind == Board::personal || UserAllianceData::isLeaderOrVice());
    }

    const Board board;
    const bool letsManage;
    // True once the first answer has come, even an empty one.
    bool known = false;
    std::vector<Post> posts;
    std::map<int64_t, Shown> shown;
};

// Goes through all screens, so that other open board pages with this post drop it too, not just
// the one that asked.
void dropEverywhere(Board::Kind kind, int64_t postId) {
    for (Screen* screen : Screen::all())
        if (auto* panel = dynamic_cast<MessageBoardPanel*>(screen)) panel->delComment(kind, postId);
}
const Start start{[] { MessageHelper::removed = dropEverywhere; }};

// The board of another player or alliance opens only if isEffectiveServer() accepts its id; the
// player's own boards skip that test.
void open(Board board, bool letsManage) {
    if (board.isOwn() || JoinAlliHelper::isEffectiveServer(board.id)) UIViewLayer::open<MessageBoardPanel>(board, letsManage);
}

}  // namespace

void openPersonalBoard(int64_t userId) { open({Board::personal, userId}, true); }
void openAllianceBoard(int64_t allianceId, bool letsManage) { open({Board::alliance, allianceId}, letsManage); }

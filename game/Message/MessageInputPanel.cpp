/*
 * Lets the player write a post and keeps the unfinished text as a draft. Each change is saved, and
 * opening the same board again restores it. The draft is cleared on cancelling and when the server
 * has accepted that text. Until then the page stays open, so a failed request costs the player
 * nothing.
 */
#include "game/Message/MessageInputPanel.h"

#include "game/Common/LetterCount.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/RewardTip.h"
#include "game/Data/Draft.h"
#include "rules/Names.h"

namespace {

// There is one draft for all boards: typing on a second board replaces the text of the first.
struct Begun {
    Board board{};
    std::string text;
};
Draft<Begun> begun;
}

MessageInputPanel::MessageInputPanel(Board board, Posted posted, std::string answered)
    : CommonTopPanel("MessageInputPanel", GetLanByKey("留言板")),
      board(board),
      posted(std::move(posted)),
      answered(std::move(answered)) {}

void MessageInputPanel::setup() {
    load("commentsInputPanel.lyt");
    auto& box = node<engine::EditBox>("inputSprite");
    if (begun->board == board) box.setText(begun->text);
    countLetters(box, node<engine::Label>("inputLimitLabel"), rules::COMMENT_LENGTH, [this, &box] {
        *begun = {board, box.text()};
    });
    node<engine::Button>("cancelBtn").onClick([this] {
        *begun = {};
        close();
    });
    node<engine::Button>("replyBtn").onClick([this, &box] { send(box.text()); });
}

// Trimming is just for the test; the text is sent as typed.
void MessageInputPanel::send(const std::string& text) {
    if (rules::trimmed(text).empty()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("内容为空,不能发送..."));
    AudioProxy::playEffect(AudioConfig::postMessage);
    // Holds copies and not `this`, because the page may be closed when the answer comes. The draft
    // is cleared only if it is still the sent text, as the player may have begun another one.
    auto done = [board = board, text, posted = posted, answered = answered](const Post& post) {
        if (begun->board == board && begun->text == text) *begun = {};
        posted(post);
        closeAll(board, text);
        if (answered.empty()) return RewardTip(rules::Notice::posted);
        const auto& tip = rules::notifyTips.at(int(rules::Notice::posted));
        RewardTipDialog::add(GetLanByKey(tip.title), GetLanByKey("你的回复在%s的留言板上", answered), tip.iconIcon);
    };
    MessageHelper::add(board, text, atAnyTime(done));
}

// Closes all pages with the sent post: the player may have reopened it before the answer came.
void MessageInputPanel::closeAll(Board board, const std::string& text) {
    // The loop needs its own vector, since close() may change the set of screens.
    std::vector open = Screen::all();
    for (Screen* screen : open)
        if (auto* page = dynamic_cast<MessageInputPanel*>(screen);
            page && page->board == board && page->node<engine::EditBox>("inputSprite").text() == text)
            page->close();
}

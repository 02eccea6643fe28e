/*
 * Edits one letter and keeps it as a draft until it is sent. The static functions describe the
 * wanted letter, begin() opens a page for it, and setup() takes a fitting draft out of the store;
 * closed() puts the letter back. In between, the boxes write their changes into `letter`, and
 * show() writes `letter` into the boxes. The receiver is a typed name, a player with an id, or the
 * player's alliance. After a successful sending, the pages with that letter are closed and its
 * draft is removed.
 */
#include "game/Mail/MailWritePanel.h"

#include <algorithm>

#include "game/Alliance/AllianceRequest.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/Draft.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "proto/player.pb.h"
#include "rules/Names.h"

using engine::Button, engine::EditBox, MailHelper::Letter, MailHelper::Receiver;

namespace {

Draft<std::vector<Letter>> drafts;  // unsent letters, the latest last

// A receiver alone doesn't make a letter begun, and neither does the title of an answer, even if
// the player has changed it.
bool isBegun(const Letter& letter) {
    return !letter.content.empty() || (!letter.title.empty() && !letter.answers);  // the title of an answer is filled in already
}

// Removes and returns the latest draft for which `meant` is true.
template <class Meant>
std::optional<Letter> takeDraft(Meant meant) {
    auto found = std::find_if(drafts->rbegin(), drafts->rend(), meant);
    if (found == drafts->rend()) return {};
    Letter letter = std::move(*found);
    // base() points one past the found element in forward order: with drafts A, B, C and B found,
    // it points to C, so B is one before.
    drafts->erase(found.base() - 1);
    return letter;
}

// Compares what the boxes show. Ids and the answered mail don't count.
bool hasSameText(const Letter& one, const Letter& other) {
    return std::tie(one.receiver.name, one.title, one.content) == std::tie(other.receiver.name, other.title, other.content);
}

// An answer continues only a draft that answers the same letter. A letter without a receiver
// continues any draft, and as the search starts at the end, that is the latest one.
bool continues(const Letter& draft, const Letter& wanted) {
    if (wanted.answers) return draft.answers && draft.answers->letterId() == wanted.answers->letterId();
    return wanted.receiver.name.empty() || draft.receiver.isSame(wanted.receiver);
}

// The id lets refresh() notice later that the player is no longer in this alliance.
Receiver allianceAs(std::string name) { return {rules::MAIL_TO_ALLIANCE, std::move(name), AllianceDataHelper::getAllianceId()}; }

}  // namespace

void MailWritePanel::open() { begin({}); }
void MailWritePanel::toPlayer(const std::string& name, int64_t id) { begin({{rules::MAIL_TO_PLAYER, name, id}}); }
void MailWritePanel::toAlliance() { begin({allianceAs(AllianceDataHelper::getAllianceName())}); }
void MailWritePanel::inReplyTo(const MailRef& mail) {
    Receiver writer{rules::MAIL_TO_PLAYER, mail->sendPlayerName, mail->sendId};
    begin({writer, mail->title, {}, mail});
}

void MailWritePanel::begin(Letter letter) {
    // Made before the letter is moved away in the next line. Letters from open() have no id and no
    // answered mail, so the receiver's type is all that their key holds.
    PageKey key = PageKey::of(letter.receiver.sendMailType, letter.receiver.id, letter.answers);
    UIViewLayer::openAbout<MailWritePanel>(std::move(key), std::move(letter));
}

MailWritePanel::MailWritePanel(Letter wanted)
    : CommonTopPanel("MailWritePanel", GetLanByKey("邮箱")), letter(std::move(wanted)) {}

void MailWritePanel::setup() {
    if (auto draft = takeDraft([this](const Letter& left) { return continues(left, letter); })) {
        // The wanted receiver wins over the draft's, as its name may be newer. Without a wanted
        // name, the draft keeps its own.
        if (!letter.receiver.name.empty()) draft->receiver = letter.receiver;
        letter = *draft;
    }
    load("mailSendMailPanel.lyt");
    // Typing turns the receiver into a player without an id, unless the text is the known name.
    // With "Ann", id 7, known, deleting a letter gives "An" with id 0, and typing it again brings
    // back id 7.
    node<EditBox>("consigneeInput").onChange([this](const std::string& text) {
        letter.receiver = text == known.name ? known : Receiver{.name = text};
    });
    node<EditBox>("consigneeInput").onEnd(whileOpen([this](const std::string&) { receiverEntered(); }));
    node<EditBox>("consigneeInput").onDone([this] {
        if (allianceMatch().empty()) node<EditBox>("mailTitleInput").begin();  // else the player is asked who is meant
    });
    node<EditBox>("mailTitleInput").onDone([this] { node<EditBox>("mailInput").begin(); });
    node<EditBox>("mailTitleInput").setLimit(int(rules::MAIL_TITLE_MAX));
    node<EditBox>("mailTitleInput").onChange([this](const std::string& text) { letter.title = text; });
    auto& body = node<EditBox>("mailInput");
    body.setLimit(int(rules::MAIL_CONTENT_MAX));
    body.onChange([this](const std::string& text) {
        letter.content = text;
        showCount();
    });
    node<Button>("aliianceBtn").onClick([this] { allianceEvent(); });
    node<Button>("aliianceCancelBtn").onClick([this] { cancelEvent(); });
    node<Button>("sendBtn").onClick([this] { sendEvent(); });
    node<Button>("resetBtn").onClick([this] {
        // The letter remains an answer to the same mail. The former receiver must go too, or
        // show() would still offer to return to it.
        letter = {.answers = letter.answers};
        formerReceiver.reset();
        show();
    });
    show();
    // The name may be out of date while the id still holds, so the present name is requested.
    if (letter.receiver.sendMailType == rules::MAIL_TO_PLAYER && letter.receiver.id) askForName();
}

void MailWritePanel::closed() {
    // Runs first, so that the next line sees only drafts with text. If none is left, even an
    // unbegun letter is kept unless it is an answer; its receiver then returns with the next
    // open().
    std::erase_if(*drafts, [](const Letter& other) { return !isBegun(other); });
    if (isBegun(letter) || (drafts->empty() && !letter.answers)) drafts->push_back(letter);
}

void MailWritePanel::setReceiver(Receiver receiver) {
    letter.receiver = std::move(receiver);
    // Set before the box gets its text, so that a change reported by the box would find the known
    // name and keep the id.
    if (letter.receiver.id) known = letter.receiver;
    node<EditBox>("consigneeInput").setText(letter.receiver.name);
}

// Updates the name of the player's alliance. If the player has left the alliance, restores the former receiver or clears the box.
void MailWritePanel::refresh() {
    const Receiver& receiver = letter.receiver;
    if (receiver.sendMailType != rules::MAIL_TO_ALLIANCE) return;
    if (!AllianceDataHelper::joinedInSameAlliance(receiver.id)) return formerReceiver ? cancelEvent() : setReceiver({});
    std::string fullName = AllianceDataHelper::getAllianceFullName();
    // Both forms of the name are accepted, because toAlliance() fills in the plain one and the
    // alliance button the full one. The box is rewritten only if neither fits any more.
    if (receiver.name != fullName && receiver.name != AllianceDataHelper::getAllianceName()) setReceiver(allianceAs(fullName));
}

void MailWritePanel::askForName() {
    auto show = [this, asked = letter.receiver](const msg::PlayerInfo& player) {
        // The player may have chosen another receiver before the answer came; that choice must not
        // be overwritten.
        if (!letter.receiver.isSame(asked)) return;
        setReceiver({rules::MAIL_TO_PLAYER, player.name(), asked.id});
        if (!letter.answers) MailHelper::hasMovedAway(player);
    };
    AllianceRequest::renewUserInfo(whileOpen(show), letter.receiver.id);
}

void MailWritePanel::show() {
    setReceiver(letter.receiver);
    node<EditBox>("mailTitleInput").setText(letter.title);
    node<EditBox>("mailInput").setText(letter.content);
    node("aliianceBtn").setVisible(!formerReceiver);
    node("aliianceCancelBtn").setVisible(formerReceiver.has_value());
    showCount();
}

void MailWritePanel::showCount() {
    node<engine::Label>("currentWordsAmountLabel")
        .setText(fillText("%d/%d", GetStringLength(letter.content), rules::MAIL_CONTENT_MAX));
}

// If the typed receiver is the tag or the name of the player's alliance, returns the word for "tag" or "name", else nothing.
std::string MailWritePanel::allianceMatch() const {
    // A receiver with an id is settled already; only typed names can be mistaken for the alliance.
    if (!AllianceDataHelper::haveJoinedAlliance() || letter.receiver.id) return {};
    std::string name = rules::folded(rules::bareName(letter.receiver.name));
    if (name == rules::folded(UserAllianceData::getUserAlliAbbr())) return GetLanByKey("别名");
    return name == rules::folded(AllianceDataHelper::getAllianceName()) ? GetLanByKey("名称") : "";
}

// If the typed name may mean the player's alliance, asks whether it does.
void MailWritePanel::receiverEntered() {
    std::string which = allianceMatch();
    if (which.empty()) return;
    // Only confirming changes the receiver. Otherwise the typed name goes on meaning a player.
    commonDialog(GetLanByKey("提示"), GetLanByKey("您输入的名称和自己联盟%s相同,确认向联盟发送邮件,取消则向个人发送邮件!", which),
                 whileOpen([this] { setReceiver(allianceAs(AllianceDataHelper::getAllianceFullName())); }));
}

void MailWritePanel::allianceEvent() {
    if (!AllianceDataHelper::haveJoinedAlliance()) {
        commonDialog(GetLanByKey("提示"), GetLanByKey("您没有加入联盟,无法发送联盟邮件,确认前往加入联盟"),
                     Expiring(std::not_fn(AllianceDataHelper::haveJoinedAlliance), [] {
                         CCPanelManager::popByName("MailPanel");
                         hudEntry("alliance").tap();
                     }));
        return;
    }
    // Keeps the old receiver for cancelEvent() while the alliance takes its place.
    formerReceiver = std::exchange(letter.receiver, allianceAs(AllianceDataHelper::getAllianceFullName()));
    show();
}

void MailWritePanel::cancelEvent() {
    // Needs a former receiver, as it is read without a check. show() offers the button only if
    // there is one, and refresh() tests for it.
    letter.receiver = *std::exchange(formerReceiver, std::nullopt);
    show();
}

void MailWritePanel::sendEvent() {
    // The alliance may have changed since it was chosen. If refresh() clears the receiver, the
    // first check below refuses the letter.
    refresh();
    if (refuseIf(rules::bareName(letter.receiver.name).empty(), "收件人不能为空") ||
        refuseIf(rules::trimmed(letter.title).empty(), "邮件主题不能为空") ||
        refuseIf(rules::trimmed(letter.content).empty(), "邮件内容不能为空"))
        return;
    // Works with a copy, as the page may be edited or closed before the answer comes. The pages
    // are closed first because closing puts their letter among the drafts, from where takeDraft()
    // then removes it.
    auto done = [sent = letter] {
        closeAll(sent);
        takeDraft([&sent](const Letter& left) { return hasSameText(left, sent); });
    };
    MailHelper::requestSendMail(letter, atAnyTime(done));
}

// Closes all pages with the sent letter: the player may have reopened it before the answer came.
void MailWritePanel::closeAll(const Letter& sent) {
    // A copy of the list, so that closing a page can't disturb the loop. Pages whose text has been
    // changed since the sending stay open.
    std::vector open = Screen::all();
    for (Screen* screen : open)
        if (auto* page = dynamic_cast<MailWritePanel*>(screen); page && hasSameText(page->letter, sent)) page->close();
}

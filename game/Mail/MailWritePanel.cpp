#include "game/Mail/MailWritePanel.h"

#include <algorithm>

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/Draft.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "rules/Names.h"

using engine::Button, engine::EditBox, MailHelper::Letter;

namespace {

Draft<std::vector<Letter>> drafts;  // that were left, the latest last

bool isBegun(const Letter& letter) {
    return !letter.content.empty() || (!letter.title.empty() && !letter.answers);  // an answer comes with its title
}

// The latest of those that are meant.
template <class Meant>
std::optional<Letter> takeDraft(Meant meant) {
    auto found = std::find_if(drafts->rbegin(), drafts->rend(), meant);
    if (found == drafts->rend()) return {};
    Letter letter = std::move(*found);
    drafts->erase(found.base() - 1);
    return letter;
}

bool saysTheSame(const Letter& one, const Letter& other) {
    return std::tie(one.receiver, one.title, one.content) == std::tie(other.receiver, other.title, other.content);
}

std::string withoutTag(std::string name) {
    size_t open = name.find('('), close = name.rfind(')');
    return open < close && close != name.npos ? name.erase(open, close - open + 1) : name;
}

bool isForFormerAlliance(const Letter& letter) {
    return letter.sendMailType == rules::MAIL_TO_ALLIANCE && withoutTag(letter.receiver) != AllianceDataHelper::getAllianceName();
}

}  // namespace

void MailWritePanel::open() { begin({}); }
void MailWritePanel::toPlayer(const std::string& name) { begin({.receiver = name}); }
void MailWritePanel::toAlliance() { begin({rules::MAIL_TO_ALLIANCE, AllianceDataHelper::getAllianceName()}); }

void MailWritePanel::inReplyTo(const MailRef& mail, std::function<void()> replied) {
    begin({.receiver = mail->sendPlayerName, .title = mail->title, .answers = mail}, std::move(replied));
}

void MailWritePanel::begin(Letter letter, std::function<void()> replied) {
    Subject subject = Subject::of(letter.sendMailType, letter.receiver, letter.answers);
    UIViewLayer::openAbout<MailWritePanel>(std::move(subject), std::move(letter), std::move(replied));
}

MailWritePanel::MailWritePanel(Letter wanted, std::function<void()> replied)
    : CommonTopPanel("MailWritePanel", GetLanByKey("邮箱")), letter(std::move(wanted)), replied(std::move(replied)) {}

void MailWritePanel::setup() {
    auto same = [this](const Letter& other) {
        bool meant = letter.receiver.empty() || (other.receiver == letter.receiver && other.sendMailType == letter.sendMailType);
        return meant && !isForFormerAlliance(other);
    };
    if (!letter.answers) letter = takeDraft(same).value_or(letter);
    load("mailSendMailPanel.lyt");
    node<EditBox>("consigneeInput").onChange([this](const std::string& text) { letter.receiver = text; });
    node<EditBox>("consigneeInput").onEnd(whileOpen([this](const std::string&) { receiverEntered(); }));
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
        letter = {.answers = letter.answers};
        formerReceiver.reset();
        show();
    });
    show();
}

void MailWritePanel::closed() {
    std::erase_if(*drafts, [](const Letter& other) { return !isBegun(other); });
    if (!isBegun(letter) && !drafts->empty()) return;
    letter.answers = nullptr;
    drafts->push_back(letter);
}

void MailWritePanel::show() {
    node<EditBox>("consigneeInput").setText(letter.receiver);
    node<EditBox>("mailTitleInput").setText(letter.title);
    node<EditBox>("mailInput").setText(letter.content);
    node("aliianceBtn").setVisible(!formerReceiver);
    node("aliianceCancelBtn").setVisible(formerReceiver.has_value());
    showCount();
}

void MailWritePanel::showCount() {
    node<engine::Label>("currentWordsAmountLabel")
        .setText(Fill("%d/%d", GetStringLength(letter.content), rules::MAIL_CONTENT_MAX));
}

// A player may be called as the alliance is.
void MailWritePanel::receiverEntered() {
    letter.sendMailType = rules::MAIL_TO_PLAYER;
    if (!AllianceDataHelper::haveJoinedAlliance() || letter.receiver.empty()) return;
    bool isTag = letter.receiver == UserAllianceData::getUserAlliAbbr();
    if (!isTag && withoutTag(letter.receiver) != AllianceDataHelper::getAllianceName()) return;
    commonDialog(GetLanByKey("提示"),
                 GetLanByKey("您输入的名称和自己联盟%s相同,确认向联盟发送邮件,取消则向个人发送邮件!",
                             isTag ? GetLanByKey("别名") : GetLanByKey("名称")),
                 whileOpen([this] { letter.sendMailType = rules::MAIL_TO_ALLIANCE; }));
}

void MailWritePanel::allianceEvent() {
    if (!AllianceDataHelper::haveJoinedAlliance()) {
        commonDialog(GetLanByKey("提示"), GetLanByKey("您没有加入联盟,无法发送联盟邮件,确认前往加入联盟"),
                     Lasting(std::not_fn(AllianceDataHelper::haveJoinedAlliance), [] {
                         CCPanelManager::popByName("MailPanel");
                         hudEntry("alliance").tap();
                     }));
        return;
    }
    formerReceiver = {std::exchange(letter.receiver, AllianceDataHelper::getAllianceFullName()),
                      std::exchange(letter.sendMailType, rules::MAIL_TO_ALLIANCE)};
    show();
}

void MailWritePanel::cancelEvent() {
    std::tie(letter.receiver, letter.sendMailType) = *std::exchange(formerReceiver, std::nullopt);
    show();
}

void MailWritePanel::sendEvent() {
    if (refuseIf(letter.receiver.empty(), "收件人不能为空") ||
        refuseIf(rules::trimmed(letter.title).empty(), "邮件主题不能为空") ||
        refuseIf(rules::trimmed(letter.content).empty(), "邮件内容不能为空"))
        return;
    Letter sent = letter;
    if (sent.answers && (sent.sendMailType != rules::MAIL_TO_PLAYER || sent.receiver != sent.answers->sendPlayerName))
        sent.answers = nullptr;
    MailHelper::requestSendMail(sent, [sent, replied = replied] {
        closeAll(sent);
        takeDraft([&sent](const Letter& left) { return saysTheSame(left, sent); });
        if (replied) replied();
    });
}

// He may have left the page while the answer was late, and taken the letter up again.
void MailWritePanel::closeAll(const Letter& sent) {
    std::vector open = Screen::all();
    for (Screen* screen : open)
        if (auto* page = dynamic_cast<MailWritePanel*>(screen); page && saysTheSame(page->letter, sent)) page->close();
}

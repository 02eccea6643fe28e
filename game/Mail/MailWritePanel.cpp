#include "game/Mail/MailWritePanel.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/State.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/GameLayer/HudEntries.h"

using engine::Button, engine::EditBox, MailHelper::Letter;

namespace {

constexpr const char* NAME = "MailWritePanel";

Loaded<Letter> draft;

std::string withoutTag(std::string name) {
    size_t open = name.find('('), close = name.rfind(')');
    return open < close && close != name.npos ? name.erase(open, close - open + 1) : name;
}

}  // namespace

void MailWritePanel::toPlayer(const std::string& name) { begin({.receiver = name}); }
void MailWritePanel::toAlliance() { begin({rules::MAIL_TO_ALLIANCE, AllianceDataHelper::getAllianceName()}); }

void MailWritePanel::inReplyTo(const MailRef& mail, std::function<void()> replied) {
    begin({.receiver = mail->sendPlayerName, .title = mail->title, .answers = mail}, std::move(replied));
}

void MailWritePanel::begin(Letter letter, std::function<void()> replied) {
    if (CCPanelManager::checkExsit(NAME)) return;
    *draft = std::move(letter);
    UIViewLayer::open<MailWritePanel>(std::move(replied));
}

MailWritePanel::MailWritePanel(std::function<void()> replied)
    : CommonTopPanel(NAME, GetLanByKey("邮箱")), replied(std::move(replied)) {}

void MailWritePanel::setup() {
    load("mailSendMailPanel.lyt");
    node<EditBox>("consigneeInput").onChange([](const std::string& text) { draft->receiver = text; });
    node<EditBox>("consigneeInput").onEnd(whileOpen([this](const std::string&) { receiverEntered(); }));
    node<EditBox>("mailTitleInput").setLimit(int(rules::MAIL_TITLE_MAX));
    node<EditBox>("mailTitleInput").onChange([](const std::string& text) { draft->title = text; });
    auto& body = node<EditBox>("mailInput");
    body.setLimit(int(rules::MAIL_CONTENT_MAX));
    body.onChange([this](const std::string& text) {
        draft->content = text;
        showCount();
    });
    node<Button>("aliianceBtn").onClick([this] { allianceEvent(); });
    node<Button>("aliianceCancelBtn").onClick([this] { cancelEvent(); });
    node<Button>("sendBtn").onClick([this] { sendEvent(); });
    node<Button>("resetBtn").onClick([this] {
        *draft = {.answers = draft->answers};
        formerReceiver.reset();
        show();
    });
    show();
}

void MailWritePanel::closed() { draft->answers = nullptr; }

void MailWritePanel::show() {
    node<EditBox>("consigneeInput").setText(draft->receiver);
    node<EditBox>("mailTitleInput").setText(draft->title);
    node<EditBox>("mailInput").setText(draft->content);
    node("aliianceBtn").setVisible(!formerReceiver);
    node("aliianceCancelBtn").setVisible(formerReceiver.has_value());
    showCount();
}

void MailWritePanel::showCount() {
    node<engine::Label>("currentWordsAmountLabel")
        .setText(Fill("%d/%d", GetStringLength(draft->content), rules::MAIL_CONTENT_MAX));
}

// A player may be called as the alliance is.
void MailWritePanel::receiverEntered() {
    draft->sendMailType = rules::MAIL_TO_PLAYER;
    if (!AllianceDataHelper::haveJoinedAlliance() || draft->receiver.empty()) return;
    bool isTag = draft->receiver == UserAllianceData::getUserAlliAbbr();
    if (!isTag && withoutTag(draft->receiver) != AllianceDataHelper::getAllianceName()) return;
    commonDialog(GetLanByKey("提示"),
                 GetLanByKey("您输入的名称和自己联盟%s相同,确认向联盟发送邮件,取消则向个人发送邮件!",
                             isTag ? GetLanByKey("别名") : GetLanByKey("名称")),
                 [] { draft->sendMailType = rules::MAIL_TO_ALLIANCE; });
}

void MailWritePanel::allianceEvent() {
    if (!AllianceDataHelper::haveJoinedAlliance()) {
        commonDialog(GetLanByKey("提示"), GetLanByKey("您没有加入联盟,无法发送联盟邮件,确认前往加入联盟"), [] {
            CCPanelManager::popByName("MailPanel");
            hudEntry("alliance").tap();
        });
        return;
    }
    formerReceiver = {std::exchange(draft->receiver, AllianceDataHelper::getAllianceFullName()),
                      std::exchange(draft->sendMailType, rules::MAIL_TO_ALLIANCE)};
    show();
}

void MailWritePanel::cancelEvent() {
    std::tie(draft->receiver, draft->sendMailType) = *std::exchange(formerReceiver, std::nullopt);
    show();
}

void MailWritePanel::sendEvent() {
    Letter letter = *draft;
    std::string lacks = letter.receiver.empty()  ? GetLanByKey("收件人不能为空")
                        : letter.title.empty()   ? GetLanByKey("邮件主题不能为空")
                        : letter.content.empty() ? GetLanByKey("邮件内容不能为空")
                                                 : "";
    if (!lacks.empty()) return commonDialog2(GetLanByKey("提示"), lacks);
    if (letter.answers && (letter.sendMailType != rules::MAIL_TO_PLAYER || letter.receiver != letter.answers->sendPlayerName))
        letter.answers = nullptr;
    MailHelper::requestSendMail(letter, [replied = replied, leave = whileOpen([this] { close(); })] {
        leave();
        if (!CCPanelManager::checkExsit(NAME)) *draft = {};  // or the next letter is being written already
        if (replied) replied();
    });
}

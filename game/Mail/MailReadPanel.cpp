/*
 * Shows one mail and offers what can be done with it. setup() has the content read into records,
 * gives each record a cell, and keeps the first cell, where the translation tip and button are
 * looked up later. A translation goes from translate() through MailHelper to showText(), and
 * `awaited` decides whether an answer may still change the page.
 */
#include "game/Mail/MailReadPanel.h"

#include "engine/TableView.h"
#include "game/ChatRoom/BlackList.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Effects.h"
#include "game/Mail/DataReader/ReaderFactory.h"
#include "game/Mail/MailReportDetailPanel.h"
#include "game/Mail/MailWritePanel.h"
#include "game/Mail/ViewRender/Renders.h"

using engine::Button, engine::Label;

namespace {

constexpr float TRANSLATION_WAIT = 4;
constexpr engine::Color TIP_COLOR{65, 46, 8}, FAILURE_COLOR{255, 38, 0};

}  // namespace

MailReadPanel::MailReadPanel(int tab, MailRef mail, Deleted deleted)
    : CommonTopPanel("MailReadPanel", GetLanByKey("邮箱")), tab(tab), mail(std::move(mail)), deleted(std::move(deleted)) {}

// Needs no open page: the callback captures only copies of the tab, the ids and `deleted`.
void MailReadPanel::askToDelete(int tab, MailHelper::Ids ids, Deleted deleted) {
    commonDialog(GetLanByKey("提示"), GetLanByKey("邮件删除后不可恢复,确认删除!"),
                 atAnyTime([=] { MailHelper::requestDeleteMails(tab, ids, deleted); }));
}

void MailReadPanel::setup() {
    load("mailReadMailPanel.lyt");
    ReaderFactory::serialContent(*mail);
    node<Label>("mailSendTimeLabel").setText(CCTimeDate::dateToString(double(mail->sendTime)));
    node<Label>("mailTitleLabel").setText(mail->shownTitle(mail->title));
    auto& body = node<engine::TableView>("mailBodyScrollview");
    for (const MailRecord& record : mail->serialList) body.append(renderMailRecord(record, body.size()));
    textCell = body.cell(0);
    textCell->get<Button>("translateBtn").onClick([this] { translate(); });

    node<Button>("deleteBtn").onClick([this] {
        // `tell` passes on the result in each case. `leave` is kept apart because it alone touches
        // the page, and it runs only if some id has left the tab.
        auto done = [tell = deleted, leave = whileOpen([this] { close(); })](auto& gone) {
            tell(gone);
            if (!gone.empty()) leave();
        };
        askToDelete(tab, {mail->instanceId}, atAnyTime(done));
    });
    node<Button>("relpyBtn").onClick([this] { reply(); });
    setupDetailsButton();
}

void MailReadPanel::setupDetailsButton() {
    auto& button = node<Button>("detailsBtn");
    // Letters have no battle details, so for them this button blocks the writer instead.
    if (mail->isLetter()) {
        button.setVisible(mail->hasWriter());
        button.setText(GetLanByKey("屏蔽"));
        button.onClick([this] { ChatHelper::askToBlock({mail->sendId, mail->sendPlayerName, mail->allianceAbbr}); });
        return;
    }
    const auto* kind = rules::mailType.find(mail->typeId);
    // `kind` is null for a type that the table doesn't know. The button is hidden then, which is
    // why the click handler may read kind->type without a check.
    button.setVisible(kind && kind->canDetails && mail->battleComplete);
    button.onClick(
        [this, kind] { UIViewLayer::open<MailReportDetailPanel>(mail->jn, kind->type == rules::MailType::rebelBattle); });
}

void MailReadPanel::reply() {
    if (!mail->hasWriter()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("系统邮件不可回复"));
    close();
    MailWritePanel::inReplyTo(mail);
}

// Translates the mail, or switches between the texts. A translation that comes after the timeout is saved for the next tap.
void MailReadPanel::translate() {
    if (mail->transComplete()) return showText(!displayOri);
    // True until the answer or the timeout comes, whichever is first. After a timeout, another tap
    // sets it again, so even the late answer to the first request can then show the text.
    awaited = true;
    showTranslateTip(GetLanByKey("翻译中"), TIP_COLOR, false);
    CCLabelMagicAction::waiting(textCell->get<Label>("translateTip"), TRANSLATION_WAIT, 3, [this] {
        awaited = false;
        showTranslateTip(GetLanByKey("服务器未返回,请重试"), FAILURE_COLOR, true);
    });
    MailHelper::requestTranslateMail(mail, tab, whileOpen([this] {
                                         if (std::exchange(awaited, false)) showText(false);
                                     }));
}

void MailReadPanel::showText(bool asWritten) {
    displayOri = asWritten;
    node<Label>("mailTitleLabel").setText(mail->shownTitle(asWritten ? mail->title : mail->transferTitle));
    textCell->get<Label>("contentLabel").setText(asWritten ? mail->content : mail->transferContent);
    // The tip names what the next tap does, not which text is on show.
    showTranslateTip(asWritten ? GetLanByKey("点击翻译邮件") : GetLanByKey("点击查看原文"), TIP_COLOR, true);
}

void MailReadPanel::showTranslateTip(const std::string& text, engine::Color color, bool withButton) {
    auto& tip = textCell->get<Label>("translateTip");
    // Stops all actions on the label, the waiting one included. So translate() has to set its tip
    // before it starts the waiting action.
    tip.stopActions();
    tip.setText(text);
    setTextColor(tip, color);
    textCell->get<Button>("translateBtn").setVisible(withButton);
}

/*
 * Shows the mails of one tab as rows, newest first, and keeps them in step with what MailHelper
 * knows. `rows` shares its mail objects with MailHelper, so a mail marked as read there needs just
 * `showSigns` to look read here. `show` displays known mails at once and then requests newer ones,
 * which go in front of `rows`; older ones are appended when the player pulls the list or when
 * mails leave it. Changes to the selection go through `choose`, which also redraws the rows and
 * tells the owner.
 */
#include "game/Mail/MailBasePanel.h"

#include <algorithm>

#include "engine/Constraints.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Effects.h"
#include "game/Mail/DataReader/ReaderFactory.h"
#include "game/Mail/DataReader/Readers.h"
#include "game/Mail/MailReadPanel.h"
#include "proto/push.pb.h"

using engine::Button, engine::Label, engine::Node, engine::TableView;

namespace {

constexpr const char* NAMES[] = {"MailInboxPanel", "MailReportPanel", "MailNoticePanel", "MailCollectPanel"};
constexpr size_t FIRST_ROWS = 10, ROWS_OF_A_PULL = 5;
constexpr double LONGEST_SPIN = 30;
constexpr float BATCH_BAR_HEIGHT = 124;
constexpr engine::Color READ_COLOR{73, 73, 73};

std::string senderOf(const MailBean& mail) {
    if (mail.isLetter()) return MailWords::writerOf(mail);
    const auto* kind = rules::mailType.find(mail.typeId);
    return getAbbr(mail.allianceAbbr) + (kind ? GetLanByKey(kind->mailFrom) : GetLanByKey("系统"));
}

}  // namespace

MailBasePanel::MailBasePanel(int tab, Node& spinner, std::function<void()> choiceChanged)
    : Screen(NAMES[tab - 1]), tab(tab), spinner(spinner), choiceChanged(std::move(choiceChanged)) {}

void MailBasePanel::setup() {
    load("mailList.lyt");
    list = &node<TableView>("list");
    list->setNotice(tab == rules::MAIL_COLLECTED ? GetLanByKey("暂无收藏邮件.") : GetLanByKey("当前收件箱为空."));
    list->setRows(0, [this](Node& cell, int row) { fillRow(cell, rows[size_t(row)]); });
    list->onTap([this](int row) { openMail(rows[size_t(row)]); });
    list->onPull(TableView::Edge::end, {GetLanByKey("上拉刷新邮箱"), GetLanByKey("释放获取更多邮件"), [this] {
                                            // A pull is ended at once while newer mails are being
                                            // fetched, or if there is no row to continue from.
                                            // Otherwise one known older mail is enough to do
                                            // without a request.
                                            if (isRequesting || rows.empty()) list->endPull(TableView::Edge::end);
                                            else showOlder(ROWS_OF_A_PULL, 1);
                                        }});
    pushes.on(CALLBACK_TYPE::COMMON_BEAN, [this](const CALLBACK_TYPE::List<msg::CommonNotifyBean>& beans) {
        // Pushes count tabs from 0, this class from 1. A hidden tab can ignore them, because
        // `show` requests the newest mails anyway.
        auto isMine = [this](const auto& bean) { return bean.type() == rules::NEW_MAIL_BEAN && bean.id() == tab - 1; };
        if (showing && std::any_of(beans.begin(), beans.end(), isMine)) requestNewest();
    });
}

void MailBasePanel::show() {
    showing = true;
    // On the first showing, up to 10 known mails appear without waiting for the server.
    if (!std::exchange(haveSetup, true)) appendKnown(FIRST_ROWS);
    requestNewest();
}

void MailBasePanel::showSigns() {
    list->updateRows(TableView::keysOf(rows, [](const MailRef& mail) { return mail->instanceId; }));
}

void MailBasePanel::hide() {
    showing = false;
    cancel();
}

void MailBasePanel::fillRow(Node& cell, const MailRef& mail) {
    // Must come first: for the game's own mails, this writes the title and content that are read
    // below.
    ReaderFactory::serialMailBean(*mail);
    auto write = [&](const char* name, const std::string& text) {
        cell.get<Label>(name).setText(text);
        if (mail->read) setTextColor(cell.get<Label>(name), READ_COLOR);
    };
    write("mailTypeLabel", GetLanByKey("发件人:") + MailHelper::sub(senderOf(*mail)));
    write("mailTitleLabel", GetLanByKey("主 题:") + mail->shownTitle(MailHelper::sub(mail->title)));
    write("mailExcerptLabel", GetLanByKey("内 容:") + MailHelper::sub(mail->content));
    cell.get<engine::Sprite>("envelopeSprite").setPicture(mail->read ? "mail_open.png" : "mail_closed.png");
    cell.get<engine::Sprite>("rowBg").setPicture(mail->read ? "common_cell.png" : "common_cell_on.png", true);
    cell.get<Node>("mailRepliedSprite").setVisible(MailHelper::isReplied(*mail));
    cell.get<Node>("choosenIcon").setVisible(chosen.contains(mail->instanceId));
    // The id is captured by value, so the click doesn't depend on the mail object or the row
    // number. Deselecting the last mail also closes the batch bar.
    cell.get<Button>("choosenBg").onClick([this, id = mail->instanceId] {
        auto ids = chosen;
        if (!ids.erase(id)) ids.insert(id);
        choose(ids, !ids.empty());
    });
}

void MailBasePanel::openMail(const MailRef& mail) {
    UIViewLayer::open<MailReadPanel>(tab, mail, whileOpen([this](const MailHelper::Ids& gone) { removeRows(gone); }));
    MailHelper::requestMarkReadMails(tab, {mail->instanceId}, whileOpen([this] { showSigns(); }));
}

// --- adding and removing rows

void MailBasePanel::requestNewest() {
    // A call during a running request sends nothing and just sets `missed`, so that `end` starts
    // another round. A mail that arrives in between is not overlooked.
    missed = isRequesting;
    if (std::exchange(isRequesting, true)) return;
    spinner.setVisible(true);
    auto failed = ListPlaceholder::orRetry(*list, [this] { requestNewest(); });
    timers.once(LONGEST_SPIN, [this, failed] {  // no answer has come
        spinner.setVisible(false);
        isRequesting = false;
        failed(0);
    });
    // Runs after each page, and after a failure too, since `requestGetMails` calls `done` in both
    // cases. It therefore has to cope with an unchanged or empty list of known mails.
    auto end = [this] {
        isRequesting = false;
        // Stops the timer of 30 seconds, which would otherwise report a failure after the answer.
        timers.clear();
        spinner.setVisible(false);
        list->content().setVisible(true);
        const auto& known = MailHelper::getMailBeans(tab);
        if (!rows.empty() && !std::ranges::count(known, rows.front())) rows.clear();  // the tab was emptied and fetched again
        // Finds the end of the mails that are newer than the first row. With known ids 9, 8, 7, 5
        // and rows 7, 5, it stops at 7, and 9 and 8 are inserted. Without rows nothing matches, so
        // all known mails are inserted.
        auto shown = std::ranges::find_if(
            known, [this](auto& mail) { return !rows.empty() && mail->instanceId <= rows.front()->instanceId; });
        rows.insert(rows.begin(), known.begin(), shown);
        // Taken before the rows are updated. A player at the top gets to see the new mails; one
        // who has scrolled down is not sent back to the start.
        bool atTop = list->offset().y <= 0;
        showSigns();
        if (atTop) list->scrollToStart();
        if (missed) requestNewest();
    };
    list->content().setVisible(!rows.empty());  // hides the "empty" notice until the answer comes
    MailHelper::requestGetMails(tab, rules::NEWER_MAILS, whileOpen(end), failed);
}

// Known mails are sorted by falling id, so appending those below the last row keeps `rows` sorted
// and free of duplicates. With rows 9, 8, known mails 9, 8, 6, 5, 3 and `most` 2, it appends 6 and
// 5 and returns 2.
size_t MailBasePanel::appendKnown(size_t most) {
    size_t before = rows.size();
    for (const MailRef& mail : MailHelper::getMailBeans(tab))
        if (rows.size() - before < most && (rows.empty() || mail->instanceId < rows.back()->instanceId)) rows.push_back(mail);
    showSigns();
    return rows.size() - before;
}

// Appends up to `wanted` of the older mails that are known. If there are fewer than `enough`, requests a page of others, and
// appends them all.
void MailBasePanel::showOlder(size_t wanted, size_t enough) {
    if (appendKnown(wanted) >= enough || isRequesting) return list->endPull(TableView::Edge::end);
    MailHelper::requestGetMails(tab, rules::OLDER_MAILS, whileOpen([this] {
                                    appendKnown(SIZE_MAX);
                                    list->endPull(TableView::Edge::end);
                                }));
}

// MailHelper takes deleted or collected mails out of its tab before it reports them, so
// `appendKnown` can't bring them back. The gap is then filled with up to 10 older mails, which are
// requested if fewer are known.
void MailBasePanel::removeRows(const MailHelper::Ids& gone) {
    std::erase_if(rows, [&](const MailRef& mail) { return std::ranges::count(gone, mail->instanceId); });
    showSigns();
    cancel();
    showOlder(FIRST_ROWS, FIRST_ROWS);
}

// --- selecting mails

void MailBasePanel::choose(std::set<int64_t> ids, bool withBar) {
    chosen = std::move(ids);
    choosing = withBar;
    engine::Constraints constraints = *list->constraints();
    constraints.bottom = choosing ? BATCH_BAR_HEIGHT : 0;
    list->setConstraints(constraints);
    showSigns();
    // Comes last, so that the owner reads the new values from `isChoosing` and `chosenCount`.
    choiceChanged();
}

void MailBasePanel::cancel() {
    selectAll = false;
    choose({}, false);
}

// Switches between all loaded rows and none. The bar stays open even with nothing selected, unlike
// after a tap on the last selected row.
void MailBasePanel::chooseAll() {
    selectAll = !selectAll;
    std::set<int64_t> ids;
    if (selectAll)
        for (const MailRef& mail : rows) ids.insert(mail->instanceId);
    choose(ids, true);
}

void MailBasePanel::deleteChosen() {
    selectAll = false;
    if (chosen.empty()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("请选择一封邮件,然后删除!"));
    MailReadPanel::askToDelete(tab, {chosen.begin(), chosen.end()}, whileOpen([this](auto& gone) { removeRows(gone); }));
}

void MailBasePanel::collect() {
    selectAll = false;
    if (chosen.empty()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("请选择一封邮件,然后收藏!"));
    MailHelper::requestMarkMails(tab, {chosen.begin(), chosen.end()}, whileOpen([this](auto& gone) { removeRows(gone); }));
}

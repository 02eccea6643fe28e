/*
 * Builds the mailbox with one list per tab and one batch bar that serves them all. Bar actions,
 * signs and tab changes reach the lists through list(), which follows currentTab. Hooks refresh
 * the badges when counts change and the signs when a mail has been answered. Tabs are numbered
 * from 1, but the tab control and the array count from 0, so each crossing adds or subtracts 1.
 */
#include "game/Mail/MailPanel.h"

#include "engine/Layout.h"
#include "engine/Tabs.h"
#include "game/Common/Badge.h"
#include "game/Core/CCTranslater.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Mail/MailWritePanel.h"

using engine::Button, engine::Node, engine::Tabs;

namespace {

int currentTab = rules::MAIL_INBOX;

const HudEntry::Registration entry{
    {.name = "mail", .open = [] { UIViewLayer::open<MailPanel>(); }, .count = [] { return MailHelper::getUnReadNum(); }}};

}  // namespace

MailPanel::MailPanel() : CommonTopPanel("MailPanel", GetLanByKey("邮箱")) {}

MailBasePanel& MailPanel::list() const { return *lists[size_t(currentTab - 1)]; }

void MailPanel::setup() {
    load("mailInboxPanel.lyt");
    showButtonRight("mail_quill.png", [] { MailWritePanel::open(); });
    auto& tabs = node<Tabs>("tabs");
    for (int tab = rules::MAIL_INBOX; tab <= rules::MAIL_COLLECTED; ++tab) {
        Button& button = tabs.getTabButtonByIndex(tab - 1);
        Node& signs = *button.add(engine::Layout::load("mailTabSigns.lyt", button.size()));
        lists[size_t(tab - 1)] =
            Screen::open<MailBasePanel>(tabs.view(tab - 1), 0, tab, signs.get<Node>("loading"), [this] { showBatchBar(); });
    }
    node<Button>("cancelBtn").onClick([this] { list().cancel(); });
    node<Button>("selectAllBtn").onClick([this] { list().chooseAll(); });
    node<Button>("deleteBtn").onClick([this] { list().deleteChosen(); });
    node<Button>("markReadBtn").onClick([this] { list().collect(); });
    fill(MailHelper::countChanged, [this] { showBadges(); });
    fill(MailHelper::answered, [this] { list().showSigns(); });
    showBadges();
    // switchTo() uses the lists, so its handler is set only after the loop above has filled them.
    tabs.onSelect([this](int index) { switchTo(index + 1); });
    tabs.switchToTab(currentTab - 1);
}

void MailPanel::closed() {
    for (MailBasePanel* each : lists) each->close();
}

void MailPanel::switchTo(int tab) {
    // Must run before the assignment: list() still gives the old tab's list here, and the new
    // one's below.
    if (tab != currentTab) list().hide();
    currentTab = tab;
    node("markReadBtn").setVisible(tab != rules::MAIL_COLLECTED);
    list().show();
    showBatchBar();
}

void MailPanel::showBadges() {
    auto& tabs = node<Tabs>("tabs");
    // Adding 1 also avoids 0, for which getUnReadNum() would give the sum of all tabs.
    for (int index = 0; index < tabs.count(); ++index)
        showBadge(tabs.getTabButtonByIndex(index).get<Node>("badge"),
                  std::min(MailHelper::getUnReadNum(index + 1), MOST_COUNTED));
}

void MailPanel::showBatchBar() {
    node("mailsBatchNode").setVisible(list().isChoosing());
    // The keys end with an opening bracket, so this brings the closing one: 3 chosen mails give
    // "删除(" + "3)".
    std::string count = std::to_string(list().chosenCount()) + ")";
    node<Button>("selectAllBtn").setText(GetLanByKey("全选(") + count);
    node<Button>("deleteBtn").setText(GetLanByKey("删除(") + count);
    node<Button>("markReadBtn").setText(GetLanByKey("标记(") + count);
}

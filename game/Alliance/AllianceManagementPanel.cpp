/*
 * Builds the menu of management entries that the player's rank permits, and opens the page behind
 * a tapped entry in the alliance window. The editor of the alliance's description is here too. Its
 * text goes into a draft at file level, which outlives the page. Publishing takes the text from
 * that draft, fetches the present description, and then either saves at once or asks the player
 * first. Page setup fills the draft's `from` and `to`, typing changes `to`, and a fetched or saved
 * text moves `from`.
 */
#include "game/Alliance/AllianceManagementPanel.h"

#include <functional>

#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceTransferPanel.h"
#include "game/Alliance/AllianceWidgets.h"
#include "game/Alliance/CreateAlliPanel.h"
#include "game/Alliance/LeaveAlliancePanel.h"
#include "game/Common/LetterCount.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/Draft.h"
#include "game/Data/UserAllianceData.h"
#include "game/Profile/AllianceProfilePanel.h"
#include "proto/alliance.pb.h"

namespace {

// An officer's edit of the alliance's description. The page drops it when it opens, if the alliance or its description is another
// one by then.
struct Rewritten {
    int64_t allianceId = 0;
    std::string from, to;
};
Draft<Rewritten> rewritten;

bool mayRewrite() { return rules::mayManage(rules::EDIT_ALLI_NOTICE, UserAllianceData::getUserAlliLevel()); }

// Publishes the draft, even if the page has closed. If another officer has changed the description, asks the player first.
void publish(ExpiringCallback<> done) {
    // Copies the text now, so that typing during the requests does not change what is sent.
    auto save = [done, text = rewritten->to] {
        // Once saved, the text becomes the new `from`. A page opened later then keeps the draft if
        // the alliance's description is that text.
        auto book = atAnyTime([done, text] {
            rewritten->from = text;
            done();
        });
        AllianceRequest::changeDescription(book, text);
    };
    // Compares with a copy of the draft as it was when the player published. With from "A" and to
    // "B", a fetched "A" or "B" is saved over without a question, while "C" leads to the dialog.
    auto compare = [save, mine = *rewritten](const msg::AllianceInfo& alliance) {
        const std::string& now = alliance.description();
        if (now == mine.from || now == mine.to) return save();
        // The player is about to see this text, so it becomes the base. If they decline and
        // publish later, they are asked again only if the description has changed once more.
        rewritten->from = now;
        // The player may answer much later, so the conditions for saving are handed over with the
        // callback: still the same alliance, and still the right to edit.
        auto mayStill = [id = mine.allianceId] { return AllianceDataHelper::joinedInSameAlliance(id) && mayRewrite(); };
        commonDialog(GetLanByKey("提示"), GetLanByKey("联盟公告刚刚被修改为:\n%s\n是否替换为您的内容?", now),
                     Expiring(mayStill, save));
    };
    AllianceRequest::QueryAlliInfo(atAnyTime(compare), rewritten->allianceId, {});
}

// The page on which an officer edits the alliance's description.
class AllianceEditNoticePanel : public Screen {
 public:
    explicit AllianceEditNoticePanel(AlliancePanelController& window) : Screen("AllianceEditNoticePanel"), window(window) {}

 private:
    void setup() override {
        load("allianceEditDescPanel.lyt");
        auto& box = node<engine::EditBox>("descInputSprite");
        const auto& alliance = AllianceDataHelper::getAllianceData();
        // `from` and `to` start out equal, so publishing without an edit sends the description as
        // it was.
        if (rewritten->allianceId != alliance.id() || rewritten->from != alliance.description())
            *rewritten = {alliance.id(), alliance.description(), alliance.description()};
        box.setText(rewritten->to);
        countLetters(box, node<engine::Label>("characterNumberLabel"), rules::ALLIANCE_DESCRIPTION,
                     [&box] { rewritten->to = box.text(); });
        // Going back closes whatever page is on top, so it must not run after this page has
        // closed.
        node<engine::Button>("updateBtn").onClick([this] { publish(whileOpen([this] { window.onBackBtnClicked(); })); });
    }

    void refresh() override {
        if (!mayRewrite()) window.onBackBtnClicked();
    }

    AlliancePanelController& window;
};

}  // namespace

void AllianceManagementPanel::setup() {
    load("listPage.lyt");
    auto& list = node<engine::TableView>("list");
    list.setRows(0, [this, &list](int row) {
        // The tap keeps the entry's key, not the row index, which may mean another entry after
        // refresh().
        int number = rows[size_t(row)];
        return makeMenuRow(list.size(), rules::manage.at(number), [this, number] { changeOtherContent(number); });
    });
}

void AllianceManagementPanel::refresh() {
    rows.clear();
    for (const auto& [number, row] : rules::manage)
        if (rules::mayManage(number, AllianceDataHelper::getUserAlliLevel())) rows.push_back(number);
    node<engine::TableView>("list").updateRows(engine::TableView::keysOf(rows, std::identity()));
}

void AllianceManagementPanel::changeOtherContent(int row) {
    switch (row) {
        case rules::SEE_ALLI_PROFILE:
            window.addContent<AllianceProfilePanel>({}, AllianceDataHelper::getAllianceId());
            break;
        case rules::EDIT_ALLI_NOTICE:
            window.addContent<AllianceEditNoticePanel>({}, window);
            break;
        case rules::UPDATE_ALLI_INFO:
            window.addContent<CreateAlliPanel>({}, &window);
            break;
        case rules::ALLI_TRANSFER:
            window.addContent<AllianceTransferPanel>({});
            break;
        case rules::ALLI_DISMISSION:
            window.addContent<AllianceDismissPanel>({});
            break;
    }
}

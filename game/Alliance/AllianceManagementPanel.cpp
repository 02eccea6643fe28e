#include "game/Alliance/AllianceManagementPanel.h"

#include <functional>

#include "game/Alliance/AlliancePieces.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceTransferPanel.h"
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

// What an officer has changed, for as long as the alliance's text is the one he has begun with: else he would undo another's.
struct Rewritten {
    int64_t allianceId = 0;
    std::string from, to;
};
Draft<Rewritten> rewritten;

// Rewrites the description that the alliance's profile shows.
class AllianceEditNoticePanel : public Screen {
 public:
    explicit AllianceEditNoticePanel(AlliancePanelController& window) : Screen("AllianceEditNoticePanel"), window(window) {}

 private:
    void setup() override {
        load("allianceEditDescPanel.lyt");
        box = &node<engine::EditBox>("descInputSprite");
        from = AllianceDataHelper::getAllianceData().description();
        bool isHis = rewritten->allianceId == allianceId && rewritten->from == from;
        box->setText(isHis ? rewritten->to : from);
        countLetters(*box, node<engine::Label>("characterNumberLabel"), rules::ALLIANCE_DESCRIPTION, [this] { keep(); });
        node<engine::Button>("updateBtn").onClick([this] {
            auto onPage = whileOpen([this](const std::string& now) { compare(now); });
            auto hear = [onPage, from = from, to = box->text()](const msg::AllianceInfo& alliance) {
                if (onPage.lasts()) onPage(alliance.description());
                else if (alliance.description() == from)  // he has left it since, and wants it all the same
                    AllianceRequest::changeDescription([] { *rewritten = {}; }, to);
            };
            AllianceRequest::QueryAlliInfo(hear, allianceId, {});
        });
    }

    void refresh() override {
        if (!rules::mayManage(rules::EDIT_ALLI_NOTICE, UserAllianceData::getUserAlliLevel())) window.onBackBtnClicked();
    }

    void keep() { *rewritten = box->text() == from ? Rewritten() : Rewritten{allianceId, from, box->text()}; }

    // The server tells nobody unasked that another officer has rewritten it.
    void compare(const std::string& now) {
        if (now == from || now == box->text()) return save();
        from = now;
        keep();
        commonDialog(GetLanByKey("提示"), GetLanByKey("联盟公告刚刚被修改为:\n%s\n是否替换为您的内容?", now),
                     whileOpen([this] { save(); }));
    }

    void save() {
        auto done = [back = whileOpen([this] { window.onBackBtnClicked(); })] {
            *rewritten = {};
            back();
        };
        AllianceRequest::changeDescription(done, box->text());
    }

    AlliancePanelController& window;
    engine::EditBox* box = nullptr;
    const int64_t allianceId = AllianceDataHelper::getAllianceId();
    std::string from;  // the text that he has last seen there
};

}  // namespace

void AllianceManagementPanel::setup() {
    load("listPage.lyt");
    auto& list = node<engine::TableView>("list");
    list.setRows(0, [this, &list](int row) {
        int number = rows[size_t(row)];
        return makeMenuRow(list.size(), rules::manage.at(number), [this, number] { changeOtherContent(number); });
    });
}

void AllianceManagementPanel::refresh() {
    rows.clear();
    for (const auto& [number, row] : rules::manage)
        if (rules::mayManage(number, AllianceDataHelper::getUserAlliLevel())) rows.push_back(number);
    node<engine::TableView>("list").refill(engine::TableView::keysOf(rows, std::identity()));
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

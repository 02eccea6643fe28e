#include "game/Alliance/AllianceManagementPanel.h"

#include "game/Alliance/AlliancePieces.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceTransferPanel.h"
#include "game/Alliance/CreateAlliPanel.h"
#include "game/Alliance/LeaveAlliancePanel.h"
#include "game/Common/LetterCount.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Profile/AllianceProfilePanel.h"
#include "proto/alliance.pb.h"

namespace {

// Rewrites the description that the alliance's profile shows.
class AllianceEditNoticePanel : public Screen {
 public:
    explicit AllianceEditNoticePanel(AlliancePanelController& window) : Screen("AllianceEditNoticePanel"), window(window) {}

 private:
    void setup() override {
        load("allianceEditDescPanel.lyt");
        auto& box = node<engine::EditBox>("descInputSprite");
        box.setText(AllianceDataHelper::getAllianceData().description());
        countLetters(box, node<engine::Label>("characterNumberLabel"), rules::ALLIANCE_DESCRIPTION);
        auto back = whileOpen([this] { window.onBackBtnClicked(); });
        node<engine::Button>("updateBtn").onClick([back, &box] { AllianceRequest::changeDescription(back, box.text()); });
    }
    AlliancePanelController& window;
};

}  // namespace

void AllianceManagementPanel::setup() {
    load("listPage.lyt");
    for (const auto& [number, row] : rules::manage)
        if (rules::mayManage(number, AllianceDataHelper::getUserAlliLevel()))
            appendMenuRow(node<engine::TableView>("list"), row, [this, number = number] { changeOtherContent(number); });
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

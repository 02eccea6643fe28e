/*
 * Connects the confirm buttons of both pages to their requests: leaving needs one dialog,
 * dissolving needs two in a row.
 */
#include "game/Alliance/LeaveAlliancePanel.h"

#include "game/Alliance/AllianceRequest.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"

void LeaveAlliancePanel::setup() {
    load("allianceQuitPanel.lyt");
    node<engine::Button>("confirmBtn").onClick([this] {
        commonDialog(GetLanByKey("提示"), GetLanByKey("您确定退出联盟么?"), whileOpen(AllianceRequest::leave));
    });
}

void AllianceDismissPanel::setup() {
    load("allianceDismissAndQuitPanel.lyt");
    // The second question, opened by a yes to the first one below. Only a yes here calls
    // `dismiss`.
    auto askAgain = whileOpen([this] {
        commonDialog(GetLanByKey("提示"), GetLanByKey("你真的要解散联盟?所有的联盟数据都会被删除且无法恢复!"),
                     whileOpen(AllianceRequest::dismiss));
    });
    node<engine::Button>("confirmBtn").onClick([askAgain] {
        commonDialog(GetLanByKey("提示"), GetLanByKey("联盟解散?"), askAgain);
    });
}

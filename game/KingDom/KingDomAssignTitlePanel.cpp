/*
 * Lets the king choose a title for one player from a list that also shows the present holders.
 * `setup` fills the list through `fillRow`, and a push about the kingdom fills the rows again. The
 * assign button leads to `assignTitle`, which checks, asks and then sends the request; the page
 * closes when that has succeeded.
 */
#include "game/KingDom/KingDomAssignTitlePanel.h"

#include "engine/TableView.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/KingDom/KingDomCards.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Profile/Profiles.h"
#include "proto/kingdom.pb.h"

using engine::Button, engine::Node, engine::TableView;
using namespace KingDomHelper;

KingDomAssignTitlePanel::KingDomAssignTitlePanel(const msg::PlayerInfo& player)
    : CommonTopPanel("KingDomAssignTitlePanel", GetLanByKey("称号")), player(player) {}

void KingDomAssignTitlePanel::setup() {
    load("assignTitlePanel.lyt");
    showPlayerCard(node("card"), player);
    node<Button>("profileBtn").onClick([this] { leaveForProfile(player.player_id()); });

    auto& list = node<TableView>("list");
    std::vector<int> titles = getPlayerTitlesConfig();
    list.setRows(int(titles.size()), [this, titles](Node& cell, int row) { fillRow(cell, titles[size_t(row)]); });
    list.onTap([this, titles](int row) {
        // The holder is looked up at the tap, because the pointer from an earlier fill may be out
        // of date. A tap on a vacant title does nothing.
        if (const auto* officer = getOfficerByTitleId(area(), titles[size_t(row)]))
            leaveForProfile(officer->player_info().player_id());
    });
    pushes.on(CALLBACK_TYPE::KINGDOM, [&list] { list.updateRows(); });
}

void KingDomAssignTitlePanel::fillRow(Node& cell, int titleId) {
    const auto* officer = getOfficerByTitleId(area(), titleId);
    showTitleRow(cell, rules::playerTitle.at(titleId), officer);
    cell.get<Button>("assignBtn").onClick([this, titleId] { assignTitle(titleId); });
    cell.get("term").setVisible(officer);
    // When the countdown ends, the rows are filled again. By then the lookup skips the expired
    // holder, so the title appears vacant.
    if (officer)
        countDown(cell.get("term"), double(officer->start_time()), getEndOfTerm(*officer), GetLanByKey("任职时间:"),
                  [this] { node<TableView>("list").updateRows(); });
}

void KingDomAssignTitlePanel::assignTitle(int titleId) {
    // The player may have lost the headquarters while the page was open, so this is checked at the
    // tap.
    if (refuseIf(!isYourselfKing(area()), "您不是国王,不能管理国家")) return;
    auto nameOf = [](int title) { return GetLanByKey(rules::playerTitle.at(title).titleName); };
    const auto* held = getOfficerByPlayerId(area(), player.player_id());
    // If the player holds title 4, giving them 6 warns that 4 is lost, while giving them 4 again
    // asks the plain question.
    bool losesOther = held && held->title_id() != titleId;  // the same title only starts a new term
    commonDialog(GetLanByKey("提示"),
                 losesOther ? GetLanByKey("%s已被任命为%s,继续将覆盖老称号,确认任命为%s吗?", player.name(),
                                          nameOf(held->title_id()), nameOf(titleId))
                            : GetLanByKey("确认任命%s为%s吗?", player.name(), nameOf(titleId)),
                 whileOpen([this, titleId] { requestAssign(titleId, player.player_id(), whileOpen([this] { close(); })); }));
}

void KingDomAssignTitlePanel::leaveForProfile(int64_t userId) {
    // `userId` is a copy, so the profile can be opened without reading the page after it has
    // closed.
    close();
    openPlayerProfile(userId);
}

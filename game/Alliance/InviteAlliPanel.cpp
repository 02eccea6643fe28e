/*
 * Keeps a local list of invitations in step with the server. ask fetches it, stores it and
 * redraws, and runs again on a push or when an answer to an invitation fails. Declining removes
 * one entry locally, while accepting leaves the page. setup must come before askOnce, because ask
 * needs the list node.
 */
#include "game/Alliance/InviteAlliPanel.h"

#include "engine/TableView.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/Portraits.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Profile/Profiles.h"
#include "proto/requests/Alliance.h"

using engine::Button, engine::TableView;

void InviteAlliPanel::setup() {
    load("allianceInvitationsPanel.lyt");
    // Sets how a cell is drawn, once; showAll later passes just the keys. Cells read invitations
    // by row number, so it must be changed before the rows are.
    node<TableView>("list").setRows(0, [this](engine::Node& cell, int row) { show(cell, invitations[size_t(row)]); });
    pushes.on(CALLBACK_TYPE::ALLI_INVITE, [this] { ask(); });
}

void InviteAlliPanel::askOnce() {
    if (!known) ask();
}

void InviteAlliPanel::ask() {
    auto take = [this](const auto& answer) {
        invitations = answer;
        // Set only when an answer has arrived, so askOnce asks again after a failed attempt.
        known = true;
        showAll();
    };
    InviteAlliHelper::QueryInvite(whileOpen(take), ListPlaceholder::orRetry(node("list"), [this] { ask(); }));
}

void InviteAlliPanel::showAll() {
    node<TableView>("list").updateRows(TableView::keysOf(invitations, &msg::AllianceInvite::alliance_id));
    node("noneNode").setVisible(invitations.empty());
    layer().tell("invitationsChanged");
}

void InviteAlliPanel::show(engine::Node& cell, const msg::AllianceInvite& invitation) {
    // The handlers below take this copy, because the invitation is an element of a vector that a
    // new answer or a decline changes.
    int64_t id = invitation.alliance_id();
    // Packs the invitation into an AllianceInfo, the type that the shared showAllianceRow draws.
    msg::AllianceInfo alliance;
    alliance.set_name(invitation.alliance_name());
    alliance.set_abbr(invitation.alliance_abbr());
    alliance.set_leader_name(invitation.leader_name());
    alliance.set_member_num(invitation.member_num());
    alliance.set_power(invitation.power());
    alliance.set_language(invitation.language());
    alliance.set_icon_bg(invitation.icon_bg());
    alliance.set_icon_fg(invitation.icon_fg());
    showAllianceRow(cell, alliance);

    auto accepted = whileOpen([this] { CCPanelManager::leave(*this); });
    auto declined = whileOpen([this, id] {
        // Spares a second query: the remaining invitations are already here.
        std::erase_if(invitations, [id](const auto& other) { return other.alliance_id() == id; });
        showAll();
    });
    auto refused = whileOpen([this](int) { ask(); });  // loads the list again: the alliance may be gone, or full
    cell.get<Button>("profileBtn").onClick([id] { openAllianceProfile(id); });
    cell.get<Button>("acceptBtn").onClick([=] { InviteAlliHelper::answerInvite(accepted, id, true, refused); });
    cell.get<Button>("rejectBtn").onClick([=] { InviteAlliHelper::answerInvite(declined, id, false, refused); });
}

/*
 * Lists alliances for a search text and lets the player apply to one or enter it. `search`
 * remembers the text and loads a new list, `renew` repeats that search, and `refresh` redraws the
 * captions when the applications kept by `JoinAlliHelper` change. The button of a row leads to
 * `apply`, whose answer decides whether the page stays.
 */
#include "game/Alliance/JoinAlliPanel.h"

#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Profile/Profiles.h"
#include "rules/Alliance.h"

using engine::Button, engine::TableView;

void JoinAlliPanel::setup() {
    load("allianceJoinPanel.lyt");
    alliances.setup(node<TableView>("list"), &msg::AllianceInfo::id,
                    [this](engine::Node& cell, const auto& alliance) { show(cell, alliance); });
    Searches::setupBar(
        node("searchBar"), [this](const std::string& name) { search(name); }, [this] { search({}); });
    search({});
    AllianceRequest::whenStale(pushes, [this] { renew(); });  // an alliance may have rejected the player, be gone, or have closed
}

// An application changes a button's caption but not the alliance's data. So the ids are compared
// with those of the last redraw, and the rows are shown again only on a difference.
void JoinAlliPanel::refresh() {
    std::vector<int64_t> now;
    for (const auto& alliance : alliances.rows())
        if (JoinAlliHelper::hasApplied(alliance.id())) now.push_back(alliance.id());
    if (now == applied) return;
    applied = now;
    alliances.showAll();
}

void JoinAlliPanel::search(std::string name) {
    searched = name;
    alliances.load(Searches::alliances(name));
}

void JoinAlliPanel::renew() { alliances.renew(Searches::alliances(searched)); }

void JoinAlliPanel::show(engine::Node& cell, const msg::AllianceInfo& alliance) {
    int64_t id = alliance.id();
    showAllianceRow(cell, alliance);
    cell.get<Button>("profileBtn").onClick([id] { openAllianceProfile(id); });
    auto& button = cell.get<Button>("applyBtn");
    const char* caption = alliance.open() ? "加入" : "申请";
    // An application already made takes precedence, even if the alliance is open by now.
    if (JoinAlliHelper::hasApplied(id)) caption = "已申请";
    button.setText(GetLanByKey(caption));
    button.onClick([this, id] { apply(id); });
}

void JoinAlliPanel::apply(int64_t allianceId) {
    if (JoinAlliHelper::hasApplied(allianceId)) {
        renew();  // the alliance may be open by now, or gone
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("已经申请过该联盟"));
    }
    // `waits` is true if an officer has to decide; the player then stays here and can apply
    // elsewhere.
    auto answered = [this](bool waits) {
        if (!waits) CCPanelManager::leave(*this);
    };
    JoinAlliHelper::ApplyAlliance(whileOpen(answered), allianceId);
}

#include "game/Alliance/JoinAlliPanel.h"

#include "game/Alliance/JoinAlliHelper.h"
#include "game/Common/Faces.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Mail/MailHelper.h"
#include "game/Profile/Profiles.h"

using engine::Button, engine::TableView;

void JoinAlliPanel::setup() {
    load("allianceJoinPanel.lyt");
    alliances.setup(node<TableView>("list"), [this](engine::Node& cell, const auto& alliance, int) { show(cell, alliance); });
    Searches::setupBar(node("searchBar"), [this](const std::string& name) { search(name); });
    search({});
    MailHelper::onNotice(pushes, [this] {
        if (!applied.empty()) search(searched);  // one may have refused him
    });
}

void JoinAlliPanel::search(std::string name) {
    searched = name;
    applied.clear();
    alliances.load(Searches::alliances(name, whileOpen([this](int64_t id) { applied.insert(id); })));
}

void JoinAlliPanel::show(engine::Node& cell, const msg::AllianceInfo& alliance) {
    int64_t id = alliance.id();
    showAllianceRow(cell, alliance);
    cell.get<Button>("profileBtn").onClick([id] { openAllianceProfile(id); });
    auto& button = cell.get<Button>("applyBtn");
    const char* caption = alliance.open() ? "加入" : "申请";
    if (applied.contains(id)) caption = "已申请";
    button.setText(GetLanByKey(caption));
    button.onClick([this, id] { apply(id); });
}

void JoinAlliPanel::apply(int64_t allianceId) {
    if (applied.contains(allianceId)) return commonDialog2(GetLanByKey("提示"), GetLanByKey("已经申请过该联盟"));
    auto answered = [this, allianceId](bool waits) {
        if (!waits) return CCPanelManager::leave(*this);
        applied.insert(allianceId);
        node<TableView>("list").reload();
    };
    JoinAlliHelper::ApplyAlliance(whileOpen(answered), allianceId);
}

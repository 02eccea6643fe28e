#include "game/KingDom/KingDomReinforcePanel.h"

#include <algorithm>

#include "engine/Layout.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Request/RequestHelper.h"
#include "rules/Constants.h"
#include "rules/Marches.h"
#include "rules/Troops.h"

using engine::Label, engine::Node;

namespace {

void showArrival(Node& cell, const msg::MarchInfo& march) {
    double arrival = double(rules::getEndTime(march).value_or(0));
    auto show = [&cell](bool onItsWay) {
        cell.get("marchProgressBg").setVisible(onItsWay);
        cell.get("waitingLabel").setVisible(!onItsWay);
    };
    show(arrival > System::getEpochTime());
    if (arrival > System::getEpochTime())
        countDown(cell.get("marchProgressBg"), double(march.start_time()), arrival, "", [show] { show(false); });
}

void fillRow(Node& cell, const msg::MarchInfo& march, int row, bool open) {
    const msg::PlayerInfo& sender = march.player_info();
    cell.get<Label>("rankLabel").setText(std::to_string(row + 1));
    cell.get<engine::Sprite>("allianceRank").setPicture(Fill("commonIcon_rank_%d.png", std::max(1, sender.alliance_level())));
    cell.get<Label>("playerNameLabel").setText(getAbbr(sender.alliance_abbr()) + sender.name());
    cell.get<Label>("troopNoLabel")
        .setText(GetLanByKey("部队数量:") + numberAddThousandSeparator(double(rules::getTroopNumber(march))));
    showArrival(cell, march);
    if (!open) return;
    cell.get("triangle").setRotation(90);
    for (auto [kind, num] : rules::getTroops(march)) {
        Node& line = *cell.get("troops").add(engine::Layout::load("nameAndNumber.lyt", cell.get("troops").size()));
        line.get<Label>("troopNameLabel").setText(GetLanByKey(rules::troopConfig.at(kind).troopName));
        line.get<Label>("troopAmountLabel").setText(numberAddThousandSeparator(double(num)));
    }
}

}  // namespace

KingDomReinforcePanel::KingDomReinforcePanel() : CommonTopPanel("KingDomReinforcePanel", GetLanByKey("司令部增援")) {}

void KingDomReinforcePanel::setup() {
    load("headquarterReinforcePanel.lyt");
    auto& list = node<engine::TableView>("list");
    garrison.setup(list,
                   [this](Node& cell, const msg::MarchInfo& march, int row) { fillRow(cell, march, row, opened.contains(row)); });
    list.onTap([this, &list](int row) {
        if (!opened.erase(row)) opened.insert(row);
        list.rebuild(row);
    });
    showCount();
    garrison.load([this](int, auto reply) {
        msg::QueryReinforceReq req;
        req.set_wonder(true);
        auto show = [this, reply](const msg::QueryReinforceResp& resp) {
            std::vector<msg::MarchInfo> marches(resp.reinforces().begin(), resp.reinforces().end());
            std::ranges::stable_sort(marches, std::greater(), [](auto& march) { return march.player_info().alliance_level(); });
            reply.rows(marches);
            showCount();
        };
        RequestHelper::sendRequestPurely(msg::REQUEST_QUERY_REIINFORCE, req,
                                         {.onView = whileOpen(show), .onError = [reply](int) { reply.failed(); }});
    });
}

void KingDomReinforcePanel::showCount() {
    node<Label>("countLabel")
        .setText(Fill("%d/%d", garrison.rows().size(), rules::constant(rules::Constant::reinforcerCapacity)));
}

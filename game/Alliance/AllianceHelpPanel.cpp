/*
 * Shows the help requests of the player and of their allies, and sends help for one or for all.
 * `refresh` copies both groups into `requests`, the player's own first, and the cells are drawn
 * from that copy by index. Sending help goes through `AllianceRequest` and leaves the copy alone
 * until the next `refresh`. The HUD button appears only while there are requests from others.
 */
#include "game/Alliance/AllianceHelpPanel.h"

#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceWidgets.h"
#include "game/Common/FramedPage.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "proto/user.pb.h"
#include "rules/BuildingStrings.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"
#include "rules/Jobs.h"
#include "rules/Research.h"

using AllianceHelpHelper::getOtherHelpInfo;
using engine::Button, engine::Label, engine::TableView;
using namespace rules::BuildingStrings;

namespace {

constexpr int HELP_TEXT = 70;

std::string jobOf(const msg::HelpInfo& request) {
    if (request.type() == rules::HelpType::HOSPITAL) return GetLanByKey("帮助维修部队:");
    if (request.type() == rules::HelpType::TECHNOLOGY) {
        const auto* tech = rules::tech.find(request.tech_id());
        // A technology missing from the table leaves just the prefix, without a name.
        return GetLanByKey("帮助研究科技:") + (tech ? GetLanByKey(tech->techName) : "");
    }
    // Every other type is treated as work on a building. A new building is named without a level;
    // removal and upgrade include it.
    std::string name = GetLanByKey(rules::buildingList.at(request.building_config_id()).buildingName);
    switch (request.building_status()) {
        case rules::BUILD_STATUS::BUILDING_BUILDING:
            return GetLanByKey("帮助建造 %s", name);
        case rules::BUILD_STATUS::BUILDING_DECONSTRUCT:
            return GetLanByKey("帮助拆除 %s", leveled(name, request.building_level()));
        default:
            return GetLanByKey("帮助升级 %s", leveled(name, request.building_level()));
    }
}

const HudEntry::Registration helpButton{
    {.name = "allianceHelpBtn",
     .open = [] { FramedPage::open<AllianceHelpPanel>("HelpAcceleratePanel", GetLanByKey(STR_ALLI_HELP)); },
     .count = [] { return int(getOtherHelpInfo().size()); },
     .many = nullptr,
     .shown = [] { return !getOtherHelpInfo().empty(); }}};

}  // namespace

void AllianceHelpPanel::setup() {
    load("allianceHelpPanel.lyt");
    node<TableView>("list").setRows(0, [this](engine::Node& cell, int row) { show(cell, requests[size_t(row)]); });
    node<Button>("helpAllBtn").onClick([this] { helpAll(); });
    node<Button>("infoBtn").onClick([] { CommonHelpInfoSPanel::open(HELP_TEXT); });
}

void AllianceHelpPanel::refresh() {
    requests = AllianceHelpHelper::getHelpInfo();
    requests.insert(requests.end(), getOtherHelpInfo().begin(), getOtherHelpInfo().end());
    node<TableView>("list").updateRows(TableView::keysOf(requests, &msg::HelpInfo::help_id));
    // Only requests from others count, as the player's own are listed but can't be helped from
    // here.
    node<Button>("helpAllBtn").setEnabled(!getOtherHelpInfo().empty());
    showLoyalty();
}

// Below the daily limit the bar shows the loyalty earned: 300 of 1000 fills 0.3 of it. Once the
// limit is reached, it is full and shows the time until the refresh instead. A limit of 0 also
// ends up there, so the division never sees it.
void AllianceHelpPanel::showLoyalty() {
    int64_t earned = AllianceHelpHelper::getDayLoyalty(), most = constant(rules::Constant::loyaltyDaily);
    double left = double(UserData::info().help_loyalty_refresh_time()) - System::getEpochTime();
    auto number = [](int64_t amount) { return numberAddThousandSeparator(double(amount)); };
    if (earned < most)
        showBar(node("loyaltyBar"), double(earned) / double(most), GetLanByKey(STR_GET_LOYALTY),
                number(earned) + "/" + number(most));
    else showBar(node("loyaltyBar"), 1, GetLanByKey(STR_COLD_TIME), CCTimeDate::secondToString(left));
}

void AllianceHelpPanel::show(engine::Node& cell, const msg::HelpInfo& request) {
    // Caps the helps at the maximum, so 12 of 10 shows as 10/10. A maximum of 0 gives an empty bar
    // instead of a division by zero.
    int most = request.max_help_num(), helps = std::min(request.help_users_size(), most);
    cell.get<Label>("memberLabel").setText(GetLanByKey("玩家:") + request.user_name());
    cell.get<Label>("jobLabel").setText(jobOf(request));
    showBar(cell.get("helpsBar"), most ? double(helps) / most : 0, GetLanByKey("帮助次数"), fillText("%d/%d", helps, most));
    auto& button = cell.get<Button>("helpBtn");
    button.setVisible(request.user_id() != UserData::getUserId());
    // Captures a copy of the request, because `refresh` replaces the list that the reference
    // points into.
    button.onClick([request] { AllianceRequest::allianceHelpMember({request.help_id()}, request.user_name()); });
}

void AllianceHelpPanel::helpAll() {
    AudioProxy::playEffect(AudioConfig::helpAllBtn);
    std::vector<int64_t> ids;
    // Takes the ids from the helper rather than from `requests`, which also contains the player's
    // own.
    for (const auto& request : getOtherHelpInfo()) ids.push_back(request.help_id());
    AllianceRequest::allianceHelpMember(ids);
}

/*
 * Lists the facts about one march, a line for each row of radarFunConfig. setup writes them once
 * from the page's own copy of the warning. Instead of updating them, refresh closes the page when
 * the radar's data no longer equals the snapshot from the constructor.
 */
#include "game/Radar/RadarAllInfo.h"

#include "engine/Layout.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Effects.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Radar/RadarFacts.h"
#include "rules/BuildingStrings.h"

using engine::Label;

constexpr engine::Color UNKNOWN_COLOR{138, 122, 90};

// Joins all warnings in serialized form, so one string comparison covers every march, not just the
// one shown.
static std::string allWarnings() {
    std::string all;
    for (const auto& [key, warning] : RadarDataHelper::getRadarlist()) all += warning.SerializeAsString();
    return all;
}

RadarAllInfo::RadarAllInfo(msg::RadarEntry warning, int radarLevel)
    : CommonTopPanel("RadarAllInfo", GetLanByKey(rules::BuildingStrings::STR_RADAR_TITLE)),
      warning(std::move(warning)),
      curLv(radarLevel),
      seen(allWarnings()) {}

void RadarAllInfo::setup() {
    load("radarAllInfo.lyt");
    for (const auto& [id, fact] : rules::radarFunConfig) {
        // The rule's type is the name of the layout node that receives the line.
        auto& section = node(fact.type);
        auto& line = *section.add(engine::Layout::load("radarInforDetails.lyt", section.size()));
        line.get<Label>("inforTypeLabel").setText(GetLanByKey(fact.inforTitle));
        auto& value = line.get<Label>("inforParaLabel");
        value.setName(fillText("fact%d", id));
        value.setText(getRadarFact(warning, id, curLv));
        if (!isRevealed(id, curLv)) setTextColor(value, UNKNOWN_COLOR);
        // Without the level check, the countdown would replace the "unknown" text and give the
        // arrival away, as would the page closing at that time.
        if (id == rules::RADAR_END_TIME && isRevealed(id, curLv))
            countDown(value, double(warning.scount_base_message().end_time()), [this] { CCPanelManager::leave(*this); });
    }
}

void RadarAllInfo::refresh() {
    if (seen != allWarnings()) close();
}

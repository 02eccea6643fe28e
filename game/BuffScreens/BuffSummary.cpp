/*
 * Fills a dialog with sections of buff lines taken from configuration tables. Both dialogs share
 * the filling and differ in the tables and in the function that turns a line into text: the
 * commander's reads only the sums of HERO_BUF, the profile's uses the general text function, which
 * also handles capacities.
 */
#include "game/BuffScreens/BuffSummary.h"

#include "game/Buffer/BuffDataHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"

void BuffSummary::show(const std::string& header, const rules::Table<rules::InforTab>& sections,
                       const rules::Table<rules::InforLine>& lines, const StatOf& valueOf) {
    load("commonBuffPanel.lyt");
    // An empty header hides its whole node; the profile dialog relies on this.
    node("headNode").setVisible(!header.empty());
    node<engine::Label>("commonTipLabel").setText(header);
    for (const auto& [id, section] : sections)
        addStatLines(node("list").inside(), GetLanByKey(section.tabName), getStatLines(lines, id, valueOf));
}

void CommanderBuffPanel::setup() {
    std::string header = GetLanByKey("指挥官发展:") + numberAddThousandSeparator(double(CommaderData::getCommanderPower()));
    show(header, rules::commanderBuffTab, rules::commanderBuffInfor, [](const rules::InforLine& line) {
        return BuffDataHelper::getShareText(BufferController::pool().of(rules::ADD_BUF_TYPE::HERO_BUF), line);
    });
}

void ProfileBuffPanel::setup() { show("", rules::profileBuffTab, rules::profileBuffInfor, BuffDataHelper::getBuffText); }

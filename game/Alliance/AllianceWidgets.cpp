/*
 * Writes given values into child nodes found by name, so a layout passed to one of these functions
 * must contain the names it looks up. The functions keep no state between calls, and can therefore
 * fill the same cell again with other data.
 */
#include "game/Alliance/AllianceWidgets.h"

#include "engine/Button.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "proto/alliance.pb.h"
#include "rules/IconNames.h"

using engine::Label, engine::Node, engine::Sprite;

void showAllianceHead(Node& head, const msg::AllianceInfo& alliance) {
    showAllianceLogo(head.get("logo"), alliance.icon_bg(), alliance.icon_fg());
    head.get<Label>("allianceNameLabel").setText(getAbbr(alliance.abbr()) + alliance.name());
    head.get<Label>("allianceLeaderLabel").setText(alliance.leader_name());
    head.get<Label>("alliancePowerLabel").setText(numberAddThousandSeparator(double(alliance.power())));
    head.get<Label>("allianceMemmbersLabel").setText(std::to_string(alliance.member_num()));
}

void showBar(Node& bar, double share, std::string left, std::string right) {
    // A share above 1 fills the bar and no more: 1.3 becomes 1, while 0.4 stays. The labels still
    // show the texts as given.
    bar.get<engine::ProgressBar>("progressBar").setValue(float(std::min(share, 1.)));
    bar.get<Label>("leftLabel").setText(std::move(left));
    bar.get<Label>("rightLabel").setText(std::move(right));
}

void showChoice(Node& row, bool chosen, std::string text, std::string detail) {
    row.get("choosenIcon").setVisible(chosen);
    row.get<Label>("choiceLabel").setText(std::move(text));
    // Set both ways, so that a row used again gets its detail back. It must come before the next
    // statement, which moves the text away.
    row.get("detailLabel").setVisible(!detail.empty());
    row.get<Label>("detailLabel").setText(std::move(detail));
}

void showAllianceColor(Node& flag, int colorId) {
    // The id must be in the table, since at throws on an unknown one.
    const auto& color = rules::allianceColorConfig.at(colorId);
    // Each part is cut to eight bits, so the table's values have to lie between 0 and 255.
    flag.setColor({uint8_t(color.red), uint8_t(color.green), uint8_t(color.blue)});
}

engine::Ref<Node> makeMenuRow(engine::Size room, const rules::MenuRow& row, std::function<void()> tapped) {
    // Takes just the width from room, so the row's width follows that of the list.
    auto cell = engine::Layout::load("allianceMainPanelUnit2.lyt", {room.w, 0});
    cell->get<Sprite>("allianceFunctionIcon").setPicture(row.icon);
    cell->get<Label>("allianceFunctionLabel").setText(GetLanByKey(row.title));
    cell->get<engine::Button>("row").onClick(std::move(tapped));
    return cell;
}

void appendMenuRow(engine::TableView& list, const rules::MenuRow& row, std::function<void()> tapped) {
    list.append(makeMenuRow(list.size(), row, std::move(tapped)));
}

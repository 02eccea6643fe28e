/*
 * Shows the player's level, points and remaining time, and lets them leaf through the benefits of
 * each level. `refresh` updates the player's own state and calls `showBenefits` only when the
 * level text has changed; the two arrow buttons call it with the neighbours of `shown`. So a
 * refresh does not throw the player back from a level they are reading about.
 */
#include "game/VIP/VIPPanel.h"

#include <algorithm>

#include "engine/Layout.h"
#include "engine/ScrollView.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/UserVip.h"
#include "game/GameLayer/HudEntries.h"

using engine::Button, engine::Label;

namespace {

std::string amountText(const rules::VipDesc& benefit, double amount) {
    switch (benefit.descForm) {
        case rules::VipDesc::NUMBER:
            return numberAddThousandSeparator(amount);
        case rules::VipDesc::PERCENT:
            return DecimalToPercent(amount);
        case rules::VipDesc::DURATION:
            return CCTimeDate::secondToString(amount);
        // With another form the amount is empty, so the placeholder simply disappears from the
        // text.
        default:
            return "";
    }
}

std::string levelName(int level) { return (UserData::isSVIP() ? "SVIP " : "VIP ") + std::to_string(level); }

}  // namespace

void VIPPanel::setup() {
    load("vipPanel.lyt");
    node<Button>("addPointsBtn").onClick([this] { CommonAddVipPointsPanel::open(); });
    node<Button>("activateBtn").onClick([this] { CommonVipActivationPanel::open(); });
    node<Button>("formerBtn").onClick([this] { showBenefits(shown - 1); });
    node<Button>("nextBtn").onClick([this] { showBenefits(shown + 1); });
}

VIPPanel::Badge VIPPanel::badge() {
    constexpr engine::Color white, brown{74, 47, 8};
    std::string level = levelName(UserData::getVipLevel());
    // Inactivity is checked first: an inactive super VIP gets the grey picture, but the level text
    // still says SVIP.
    if (!UserData::isVipActive()) return {"main_top_vip_off.png", level, brown};
    if (UserData::isSVIP()) return {"main_top_svip.png", level, white};
    return {"main_top_vip.png", level, brown};
}

void VIPPanel::refresh() {
    int level = UserData::getVipLevel();
    bool active = UserData::isVipActive();
    Badge badge = VIPPanel::badge();
    node<engine::Sprite>("badgeSprite").setPicture(badge.picture, true);
    auto& name = node<Label>("levelLabel");
    // The label still holds the text of the previous refresh, so this must come before `setText`.
    // A player at level 0 is shown the benefits of level 1.
    if (name.text() != badge.level) showBenefits(std::clamp(level, 1, UserData::getVipMaxLevelByConfig()));
    name.setText(badge.level);
    name.setColor(badge.color);

    bool full = UserData::isVipPointsFull();
    auto points = double(UserData::getVipPoints()), from = double(UserData::getVipPointsByConfig(level)),
         to = double(UserData::getVipPointsByConfig(std::max(level, 1) + 1));
    // The bar shows the progress within the level: with 150 points, where the level starts at 100
    // and the next at 300, it is (150 - 100) / (300 - 100) = 0.25. The lower bound of 1 prevents a
    // division by zero. Levels 0 and 1 both count towards level 2.
    node<engine::ProgressBar>("pointsBar").setValue(full ? 1 : float((points - from) / std::max(1., to - from)));
    node<Label>("pointsLabel").setText(numberAddThousandSeparator(points) + (full ? "" : " / " + numberAddThousandSeparator(to)));

    double left = double(UserData::getVipExpireTime()) - System::getEpochTime();
    node<Label>("timeLabel")
        .setText(active ? GetLanByKey("剩余时间: %s", CCTimeDate::secondToString(left)) : GetLanByKey("VIP尚未激活"));
    node<Button>("activateBtn").setText(GetLanByKey(active ? "延长时间" : "激活"));
}

void VIPPanel::showBenefits(int level) {
    const rules::VipLevel* row = UserData::getVipInfo(level);
    // A level that is not in the table leaves the list and `shown` as they are.
    if (!row) return;
    shown = level;
    node<Label>("benefitsLabel").setText(GetLanByKey("%s 特权", levelName(level)));
    // The lookup gives null beyond either end of the table, which disables the arrow there.
    node<Button>("formerBtn").setEnabled(UserData::getVipInfo(level - 1));
    node<Button>("nextBtn").setEnabled(UserData::getVipInfo(level + 1));

    auto& view = node<engine::ScrollView>("benefits");
    view.content().removeChildren();
    view.scrollToStart();
    for (auto& [id, benefit] : rules::vipDescconfig) {
        double amount = row->amount(benefit.buffType);
        // An amount of 0 means that this level lacks the benefit, so it gets no line.
        if (!amount) continue;
        std::string text = GetLanByKey(benefit.buffDesc);
        // Only the first `{1}` is replaced; a description without one is shown unchanged.
        if (size_t place = text.find("{1}"); place != text.npos) text.replace(place, 3, amountText(benefit, amount));
        auto line = engine::Layout::load("vipBenefit.lyt", view.size());
        line->get<Label>("benefitLabel").setText(text);
        view.content().add(line);
    }
}

static const HudEntry::Registration entry{{.name = "vipSprite", .open = [] { UIViewLayer::open<VIPPanel>(); }}};

/*
 * Turns alliance and player messages into the pictures and texts of shared layouts. Both kinds of
 * row use one layout that holds a portrait and a logo, so each function hides the one it does not
 * need and passes its facts to `showStats`. Language texts take a path of their own, from the
 * configured remark to a cleaned name.
 */
#include "game/Common/Portraits.h"

#include "engine/Label.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "proto/alliance.pb.h"
#include "proto/player.pb.h"
#include "rules/Alliance.h"
#include "rules/Settings.h"

using engine::Label, engine::Node, engine::Sprite;

namespace {

// Replaces invalid numbers, which other players' clients may send.
int logoPart(int number) { return number >= 1 && number <= rules::ALLIANCE_LOGOS ? number : 1; }

// The facts go to labels `fact1`, `fact2` and so on in the order given, so the layout needs a
// label for each of them.
void showStats(Node& row, const std::string& name, std::initializer_list<std::string> facts) {
    row.get<Label>("nameLabel").setText(name);
    int line = 0;
    for (const std::string& fact : facts) row.get<Label>(fillText("fact%d", ++line)).setText(fact);
}

}  // namespace

// Both numbers pass through `logoPart`, so 0 or a number above the limit shows picture 1.
void showAllianceLogo(Node& logo, int iconBg, int iconFg) {
    logo.get<Sprite>("logoBgSprite").setPicture(fillText("allianceLogo_bg%d.png", logoPart(iconBg)));
    logo.get<Sprite>("iconSprite").setPicture(fillText("allianceLogo_icon%d.png", logoPart(iconFg)));
}

void showPortrait(Node& portrait, int64_t userId, int iconId) {
    UsePlatformIconIfBind(userId, iconId, portrait.get<Sprite>("playerPic"));
}

void showAllianceRow(Node& row, const msg::AllianceInfo& alliance) {
    row.get("portrait").setVisible(false);
    showAllianceLogo(row.get("logo"), alliance.icon_bg(), alliance.icon_fg());
    showStats(row, fillText("(%s)%s", alliance.abbr(), alliance.name()),
              {GetLanByKey("盟主: ") + alliance.leader_name(),
               GetLanByKey("联盟成员: ") + fillText("%d/%d", alliance.member_num(), rules::ALLIANCE_MEMBERS),
               GetLanByKey("发展分数: ") + numberAddThousandSeparator(double(alliance.power())),
               GetLanByKey("语言: ") + allianceLanguage(alliance.language())});
    // Without a gift level the label keeps the text it had.
    if (alliance.has_gift_level())
        row.get<Label>("allianceGiftLvLabel").setText(GetLanByKey("礼物等级") + std::to_string(alliance.gift_level()));
}

void showPlayerRow(Node& row, const msg::PlayerInfo& player) {
    // An unset message field reads as a default message, so a player without an alliance has an
    // empty name here and gets the "no alliance" text below.
    const auto& alliance = player.alliance_info();
    row.get("logo").setVisible(false);
    showPortrait(row.get("portrait"), player.player_id(), player.icon_id());
    showStats(
        row, getAbbr(alliance.abbr()) + player.name(),
        {alliance.name().empty() ? GetLanByKey("联盟:无") : GetLanByKey("联盟:") + getAbbr(alliance.abbr()) + alliance.name(),
         GetLanByKey("发展:") + numberAddThousandSeparator(double(player.power())),
         GetLanByKey("摧毁部队:") + numberAddThousandSeparator(double(player.kill()))});
}

std::string kingdomName(int id, const std::string& name) { return fillText("#%d %s", id, name); }

std::string allianceLanguage(const std::string& declaration) {
    // Row 1 of the table stands for all languages and has a translated text, while other
    // declarations are shown as stored.
    if (declaration == rules::languageConfig.at(1).remark) return GetLanByKey("所有语言");
    std::string shown = declaration;
    constexpr std::string_view HARD_SPACE = "\u00a0";  // some stored languages are enclosed in these
    // The space takes two bytes in UTF-8, so its whole size is erased; the loop ends when none is
    // left.
    for (size_t at = 0; (at = shown.find(HARD_SPACE)) != shown.npos;) shown.erase(at, HARD_SPACE.size());
    return shown;
}

std::string languageName(const std::string& code) {
    // Skips row 1, which is no single language. An unknown code is returned unchanged.
    for (auto& [id, row] : rules::languageConfig)
        if (id > 1 && row.language == code) return allianceLanguage(row.remark);
    return code;
}

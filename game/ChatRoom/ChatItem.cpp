/*
 * Builds a chat message from received JSON or from text the player has just entered, and picks the
 * text to show for it. `read` and `own` fill much the same fields, but only `own` starts in
 * `CHAT_SENDING` and leaves `stamp` at 0. `chosenLanguage` decides the language, and
 * `isNeedTranslate` and `getTransContent` build on it. The choice is made anew on each call, so a
 * translation added later takes effect at the next one.
 */
#include "game/ChatRoom/ChatItem.h"

#include "game/ChatRoom/ChatHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/GoldMine/PlatformData.h"
#include "proto/alliance.pb.h"
#include "rules/Settings.h"

namespace {

// Limits for received texts, so that every cell stays readable.
constexpr size_t LONGEST_TEXT = 2 * rules::CHAT_TEXT_MAX, LONGEST_NAME = 40;

std::string cut(LooseJson text, size_t longest) { return GetSubString(text.text(), longest, "..."); }

// Returns the code of the alliance's language, which is stored by name.
std::string languageOfAlliance() {
    const std::string& name = AllianceDataHelper::getAllianceData().language();
    for (auto& [id, row] : rules::languageConfig)
        if (row.remark == name) return row.language;
    // A name without a row comes back unchanged. Unless a translation is stored under that very
    // name, `chosenLanguage` then falls through to English.
    return name;
}

}  // namespace

ChatItem ChatItem::read(LooseJson message, int room) {
    ChatItem item;
    item.room = room;
    item.from = message["from"].number();
    item.stamp = message["time"].number();
    // A stamp of 1500 gives a time of 1.5 seconds. The whole number is kept as well, because it
    // identifies the message within its room.
    item.time = double(item.stamp) / 1000;
    item.msgOriLang = cut(message["msgOriLang"], LONGEST_NAME);
    for (auto& [language, text] : message["msg"].members())
        (language == "ori" ? item.ori : item.translations[language]) = cut(text, LONGEST_TEXT);
    // A system message has no sender details, so `allianceId` stays at -1 and
    // `ChatShortcuts::isOther` is false for it.
    if (!item.from) {
        item.abbr = GetLanByKey("系统消息");
        return item;
    }
    LooseJson extra = message["extra"];
    item.userName = cut(extra["userName"], LONGEST_NAME);
    item.abbr = cut(extra["abbr"], LONGEST_NAME);
    item.fbUrl = extra["fbUrl"].text();
    item.titleId = rules::chatRoomTitle.find(extra["titleId"].id()) ? extra["titleId"].id() : 0;
    item.heroId = extra["heroId"].id();
    item.cclv = extra["cclv"].id();
    // A missing id becomes -1 (unknown), not 0, which would mean that the sender has no alliance
    // and could be invited to one.
    item.allianceId = extra["allianceId"].number(-1);
    item.sentAt = extra["time"].real();
    return item;
}

ChatItem ChatItem::own(const std::string& text, int room) {
    ChatItem item;
    item.room = room;
    item.from = UserData::getUserId();
    item.time = item.sentAt = System::getEpochTime();
    item.ori = text;
    item.msgOriLang = CCTranslater::systemLanguage();
    item.userName = UserData::getUserName();
    item.abbr = UserAllianceData::getUserAlliAbbr();
    item.titleId = rules::chatRoomTitle.find(UserData::getKingdomTitleId()) ? UserData::getKingdomTitleId() : 0;
    item.heroId = UserData::getUserIconId();
    item.cclv = BuildingDataHelper::getCCLevel();
    item.allianceId = UserAllianceData::getUserAlliId();
    item.fbUrl = PlatformData::getPlatformPicturUrl();
    item.state = CHAT_SENDING;
    return item;
}

bool ChatItem::isMine() const { return from == UserData::getUserId(); }

// Prefers the player's language, then (only in the alliance's room) a translation to the alliance's. Otherwise returns English.
std::string ChatItem::chosenLanguage() const {
    const std::string& own = CCTranslater::systemLanguage();
    if (own == msgOriLang || translations.contains(own)) return own;
    if (room == rules::CHAT_ROOM_TYPE_ALLIANCE && translations.contains(languageOfAlliance())) return languageOfAlliance();
    return "en";
}

bool ChatItem::isNeedTranslate() const { return !isMine() && chosenLanguage() != msgOriLang; }
std::string ChatItem::getOriContent() const { return ChatHelper::replaceN(ori); }

std::string ChatItem::getTransContent() const {
    // For a French message and a German player in the kingdom's room, without a German
    // translation, the choice is "en". Until an English text is in `translations`, the original is
    // shown, although `isNeedTranslate` is already true.
    auto translation = translations.find(chosenLanguage());
    return isNeedTranslate() && translation != translations.end() ? ChatHelper::replaceN(translation->second) : getOriContent();
}

/*
 * Makes mails ready to show, in two stages. serialMailBean parses the data and writes title and
 * text; serialContent runs it first and then adds the tables, such as loot or scouted troops.
 * Texts come from templates, chosen by the type of the mail and filled with values from its data.
 * Both stages work on the MailBean itself and mark it, so that repeated calls cost nothing. The
 * flag battleComplete connects them: the first stage clears it for a report whose details are
 * missing or withheld, and the second then adds no tables.
 */
#include "game/Mail/DataReader/ReaderFactory.h"

#include <map>
#include <set>

#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/ItemData.h"
#include "game/Mail/DataReader/Readers.h"
#include "rules/Alliance.h"
#include "rules/AllianceGifts.h"
#include "rules/Headquarters.h"
#include "rules/MapConfig.h"
#include "rules/MapTables.h"

namespace MailKind = rules::MailKind;
using rules::MailType;

namespace {

using Values = std::map<std::string, std::string, std::less<>>;  // by the name of a placeholder: "1" for {1}, {1s} and {1d}

// Fills in the placeholders of a text. One without a value becomes "unknown".
std::string fill(const rules::TextKey& key, const Values& values) {
    // With "1" as "Ann" and "2" as "5", the text "{1s} sent {2d}" becomes "Ann sent 5". Inserted
    // values are not searched again, so braces in a player's name stay as they are. An opening
    // brace without a closing one ends the search, and the rest is copied unchanged.
    std::string text = GetLanByKey(key), filled;
    size_t done = 0;
    for (size_t open, close; (open = text.find('{', done)) != text.npos && (close = text.find('}', open)) != text.npos;
         done = close + 1) {
        std::string name = text.substr(open + 1, close - open - 1);
        // For a numbered placeholder only its first digit counts, which drops the format letter.
        // Names such as pos or day are looked up whole.
        auto value = values.find(std::isdigit(name[0]) ? name.substr(0, 1) : name);
        filled += text.substr(done, open - done) + (value == values.end() ? MailWords::unknown() : value->second);
    }
    return filled + text.substr(done);
}

// --- rewards as a line of text

struct RewardLine {
    std::string text;
    void add(const std::string& name, LooseJson num) { addToList(text, counted(name, num.real())); }
    // Borrows only the name from itemRow, so an unknown item is listed as "unknown" together with
    // its number.
    void addItem(LooseJson entry) { add(MailWords::itemRow(entry["id"].id(), "").name, entry["num"]); }
    std::string orNone() const { return text.empty() ? GetLanByKey("无") : text; }
};

// Collects the contents of a purchase from three places: its items, the gifts for the alliance,
// and plain numbers stored directly in the record.
std::string getIapContent(LooseJson record) {
    static const std::set<int> ownedOnce{597, 598};  // items that unlock something; not listed if the player owns one
    static const std::set<std::string> unlisted{"gold", "iapEventLevel", "productMode", "result", "userId"};
    RewardLine line;
    for (LooseJson item : record["items"].elements())
        if (int id = item["id"].id(); !ownedOnce.contains(id) || !ItemData::getItemNumber(id)) line.addItem(item);
    for (LooseJson gift : record["allianceGifts"].elements()) {
        const auto* chest = rules::chestConfig.find(gift["chestReward"].id());
        line.add(chest ? GetLanByKey(chest->chestName) : MailWords::unknown(), gift["chestPara"]);
    }
    // Every positive number in the record counts as a reward unless its name is in unlisted. A new
    // numeric field that is not a reward must therefore be added there, or players will see it in
    // the mail.
    for (auto& [name, amount] : record.members())
        if (amount.isNumber() && amount.real() > 0 && !unlisted.contains(name)) line.add(name, amount);
    return line.orNone();
}

std::string getMonthGifts(LooseJson record) {
    RewardLine line;
    for (LooseJson item : record["monthGifts"].elements()) line.addItem(item);
    return line.orNone();
}

// --- values of the placeholders

Values numberedValues(const MailBean& mail, const MailType& kind, bool separators) {
    Values values;
    for (int place : {1, 2, 3}) {
        std::string name = std::to_string(place);
        LooseJson value = mail.jn[name];
        if (value.isNumber()) values[name] = separators ? MailWords::count(value) : value.text();
        // keyPara names the one parameter that holds a text key rather than finished text, so only
        // that one is translated.
        if (value.isText()) values[name] = place == kind.keyPara ? GetLanByKey(value.text()) : value.text();
    }
    values["pos"] = MailWords::place(mail.jn["pos"]);
    LooseJson second = mail.jn["2"];
    switch (mail.typeId) {
        case MailKind::allianceEventReward:
        case MailKind::allianceEventRanking:
        case MailKind::kingdomEventAllianceReward:
        case MailKind::kingdomEventAllianceRanking:
            // The day is the end of a period, not the day of the mail: the sending time plus the
            // lifetime of a gift.
            values["day"] = CCTimeDate::dateToString(double(mail.sendTime + rules::GIFT_LIFETIME));
            break;
        case MailKind::president:
            values["day"] = CCTimeDate::dateToString(double(mail.sendTime + lengthOf(rules::KingDomState::TRUCE, true)));
            break;
        case MailKind::rankChanged:
            // The server sends the number of the rank. If the table does not know it, the number
            // stays.
            if (const auto* rank = rules::allianceRankDetails.find(second.id())) values["2"] = GetLanByKey(rank->rankName);
            break;
        case MailKind::impeachment:
            if (second.isNumber()) values["2"] = CCTimeDate::dateToString(second.real());
            break;
        case MailKind::monthCard:
            // Both values come from the record in parameter "2", so the one first stored there is
            // replaced by the list of monthly gifts.
            values["1"] = getIapContent(second.decoded());
            values["2"] = getMonthGifts(second.decoded());
            break;
        case MailKind::purchase:
        case MailKind::giftCode:
        case MailKind::ownGrowthReward:
            values["2"] = getIapContent(second.decoded());
            break;
        case MailKind::referredGrowthReward:
            values["3"] = getIapContent(mail.jn["3"].decoded());
    }
    return values;
}

// Returns the text of a battle in which a commander could be captured.
std::string battleText(MailBean& mail, const MailType& kind, Values values) {
    using namespace BattleReader;
    // The results are read from both sides because each side has its own: the attacker's decides
    // who has won, and the winner's tells whether somebody was captured.
    LooseJson report = mail.jn, attack = getSide(report, true)["totalResult"], defence = getSide(report, false)["totalResult"];
    LooseJson attacker = report["attackerPlayerInfo"], defender = report["defenderPlayerInfo"];
    bool attacked = bool(getOwnDetail(report, true)), defended = bool(getOwnDetail(report, false));
    // Both placeholders name the opponent of the reader. If the reader has no share on either
    // side, the values passed in stay.
    if (attacked || defended) values["1"] = values["3"] = MailWords::playerLabel(attacked ? defender : attacker);

    int result = attack["result"].id();
    bool atHome = report["battleTotalResult"]["inStrongHold"].flag();
    // After a rout the routed player gets the text but no tables. A defender in the own stronghold
    // is excepted and still sees them.
    if ((attacked && result == rout) || (defended && defence["result"].id() == rout && !atHome)) mail.battleComplete = false;

    bool won = result == triumph || result == victory;
    // Seen from the attacker: after a victory the attacker's captureUserId counts, otherwise the
    // defender's. A draw never counts as a capture.
    bool captured = result != draw && (won ? attack : defence)["captureUserId"].number() != 0;
    // The commander named is the loser's, as only that one can be captured: the defender's if the
    // attacker has won.
    values["2"] = (won ? defender : attacker)["commanderName"].text();
    return fill(captured ? kind.mailText_1 : kind.mailText_2, values);
}

// Returns the other consequences of a battle: a truce that has ended, a city that was moved.
std::string consequencesText(LooseJson report) {
    std::string text;
    if (report["truceEnded"].flag()) text += "\n" + GetLanByKey("俘虏了指挥官,你的休战状态已经结束.");
    if (report["movedTo"]) text += "\n" + GetLanByKey("城市在军事禁区内战败,已被转移到%s.", MailWords::place(report["movedTo"]));
    return text;
}

// Writes the text of a report and, for battles, also decides battleComplete, which serialContent
// reads later.
std::string reportText(MailBean& mail, const MailType& kind) {
    LooseJson report = mail.jn, battle = report["battleTotalResult"];
    // Battle reports keep their position inside battleTotalResult, the other reports at the top.
    Values values{{"pos", MailWords::place((battle ? battle : report)["position"])}};
    for (const char* other : {"targetPlayerInfo", "senderPlayer", "targetPlayer"}) {
        bool incoming = mail.typeId == MailKind::transportReceived || mail.typeId == MailKind::transportFailed;
        // The last player found wins, so targetPlayer replaces senderPlayer. For an incoming
        // transport the first one found is kept instead, because there the sender is of interest
        // and not the reader.
        if (report[other] && !(incoming && values.contains("1"))) values["1"] = MailWords::playerLabel(report[other]);
    }
    if (kind.type == MailType::rebelBattle) {
        // insert does not overwrite, so a player already stored as "1" would be kept.
        if (const auto* rebel = rules::information.find(report["npcId"].id()))
            values.insert({{"1", GetLanByKey(rebel->Name)}, {"Lv", std::to_string(rebel->level)}});
        // The tables need both the player and the result; if one is missing, only the text is
        // shown.
        mail.battleComplete = report["attackerPlayerInfo"].isObject() && report["attackerDetail"].isObject();
    } else if (kind.type == MailType::attack || kind.type == MailType::defence) {
        // Has to be set before battleText runs, since that may clear it again for a routed side.
        mail.battleComplete = BattleReader::getSide(report, true).isObject() && BattleReader::getSide(report, false).isObject();
        return (kind.mailText_2.empty() ? fill(kind.mailText_1, values) : battleText(mail, kind, values)) +
               consequencesText(report);
    }
    return fill(report["nothingLeft"].flag() ? kind.mailText_2 : kind.mailText_1, values);
}

// Appends the tables that belong to the type of the mail, in display order. The text written by
// serialMailBean is already the first entry.
void addSections(MailBean& mail, const MailType& kind) {
    LooseJson report = mail.jn;
    auto add = [&mail](const std::vector<MailSection>& sections) {
        for (const MailSection& section : sections)
            if (section) mail.serialList.emplace_back(*section);
    };
    // Reward mails are recognized by fight and not by type, so they are handled before the switch.
    if (kind.fight == MailType::eventReward) return add({ItemReader::getItemData(report["rewards"].decoded()["items"])});
    switch (kind.type) {
        case MailType::homecoming:
            return add({ItemReader::getResourceData(report["resources"]), ItemReader::getMaterialData(report["materials"])});
        case MailType::transport:
            return add({ItemReader::getResourceData(report["resources"])});
        case MailType::tileScouted: {
            // The position decides which scouting rules apply, the ones for the headquarters or
            // the ones for an ordinary tile.
            bool headquarters = rules::getIsKingDom(report["position"]["x"].id(), report["position"]["y"].id());
            return add(ItemScoutReader::getSections(report, headquarters ? rules::SCOUT_DEST_KING : rules::SCOUT_DEST_TITLE));
        }
        case MailType::cityScouted:
            return add(ItemScoutReader::getSections(report, rules::SCOUT_DEST_CITY));
        case MailType::rebelBattle:
            // Both objects are present here, because reportText has checked them and serialContent
            // skips mails that are not complete.
            mail.serialList.emplace_back(
                RebelBattleReader::getPlayerData(report["attackerPlayerInfo"], report["attackerDetail"]));
            return add({ItemReader::getItemData(report["attackerDetail"]["items"])});
        case MailType::attack:
        case MailType::defence:
            add({BattleReader::getResourceData(report)});
            mail.serialList.emplace_back(BattleReader::getPlayerData(report));
            mail.serialList.emplace_back(BattleReader::getLoseTroopData(report));
            mail.serialList.emplace_back(BattleReader::getDetailsData(report));
    }
}

}  // namespace

void ReaderFactory::serialMailBean(MailBean& mail) {
    // exchange sets the mark and returns the old one, so the work is done once. Letters have no
    // template and are left to serialContent.
    if (std::exchange(mail.serialed, true) || mail.isLetter()) return;
    mail.jn = LooseJson::parse(mail.extendJson);
    const MailType* kind = rules::mailType.find(mail.typeId);
    std::string body;
    if (!kind) {  // an unknown kind of mail: show what the server has written
        if (mail.title.empty()) mail.title = GetLanByKey("系统消息");
        if (mail.content.empty()) mail.content = GetLanByKey("当前版本无法显示这封邮件.");
        body = mail.content;
    } else if (kind->type == MailType::textOnly || kind->fight == MailType::eventReward) {
        // The values are built twice: the title takes plain numbers, the text numbers with
        // separators, so 12000 is "12000" above and "12,000" below.
        mail.title = fill(kind->mailTitle, numberedValues(mail, *kind, false));
        // The second template is for mails that carry a second parameter; without one the first is
        // used.
        bool other = !kind->mailText_2.empty() && !mail.jn["2"].text().empty();
        mail.content = body = fill(other ? kind->mailText_2 : kind->mailText_1, numberedValues(mail, *kind, true));
    } else {
        mail.title = GetLanByKey(kind->mailTitle);
        mail.content = body = reportText(mail, *kind);
    }
    // Replaces the whole list, so the tables can only be added after this.
    mail.serialList = {TextRecord{GetLanByKey("系统"), body}};
}

void ReaderFactory::serialContent(MailBean& mail) {
    // Must come first: the tables need the parsed data and battleComplete, and the list started
    // there would otherwise overwrite them.
    serialMailBean(mail);
    if (std::exchange(mail.serialedContent, true)) return;
    if (mail.isLetter()) {
        // A letter consists of its own text and, if it is a reply, the quoted one below it.
        mail.serialList = {TextReader::getTextData(mail)};
        if (mail.isReplay) mail.serialList.emplace_back(TextReader::getQuotedData(mail));
    } else if (const MailType* kind = rules::mailType.find(mail.typeId); kind && mail.battleComplete) {
        addSections(mail, *kind);
    }
}

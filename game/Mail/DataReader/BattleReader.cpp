/*
 * Turns the JSON of battle reports into records of finished texts for the mail view. A report has
 * an attacker's and a defender's side, and a flag picks between them all the way down: infoOf
 * finds the player, totalOf the totals of that side, getOwnDetail the part of the player who reads
 * the mail. The public functions build one record each, most of them by running the same helper
 * once for either side. Battles against rebels have a flatter report and are read separately at
 * the end.
 */
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"
#include "game/Mail/DataReader/Readers.h"
#include "rules/Numbers.h"

using MailWords::count;

namespace {

// Applied only to gains; see getResourceData.
constexpr double LOOT_SHARE = .7;  // the part of the loot that comes home
constexpr int HERO_PRESENT = 1;

LooseJson infoOf(LooseJson report, bool attacker) { return report[attacker ? "attackerPlayerInfo" : "defenderPlayerInfo"]; }
LooseJson totalOf(LooseJson report, bool attacker) { return BattleReader::getSide(report, attacker)["totalResult"]; }

double add(LooseJson result, std::initializer_list<const char*> counts) {
    double total = 0;
    for (const char* name : counts) total += result[name].real();
    return total;
}
std::string sum(LooseJson result, std::initializer_list<const char*> counts) {
    return numberAddThousandSeparator(add(result, counts));
}

// Takes a loss as a positive amount and adds the sign: 1500 becomes "-1,500", while 0 stays "0".
std::string lost(double amount) { return (amount > 0 ? "-" : "") + numberAddThousandSeparator(amount); }

// Adds up power times number. Entries whose id is not in the table add nothing, so an unknown unit
// lowers the sum but does not break the mail.
double powerOf(const rules::Table<rules::UnitKind>& table, LooseJson entries) {
    double power = 0;
    for (LooseJson entry : entries.elements())
        if (const auto* unit = table.find(entry["id"].id())) power += unit->power * entry["num"].real();
    return power;
}

// Both grades of victory count as won and both grades of defeat as lost. Any other value, a draw
// included, gives none.
BattlePlayer::Outcome outcomeOf(int result) {
    using namespace BattleReader;
    if (result == triumph || result == victory) return BattlePlayer::Outcome::won;
    return result == defeat || result == rout ? BattlePlayer::Outcome::lost : BattlePlayer::Outcome::none;
}

BattlePlayer playerOf(LooseJson report, bool attacker) {
    LooseJson info = infoOf(report, attacker), total = totalOf(report, attacker);
    // Wounded troops count in full, just like killed ones. With 2 traps of power 5, 3 killed
    // troops of power 4 and 1 wounded of power 4, the loss is 10 + 12 + 4 = 26, shown as "-26"
    // after the label.
    double power = powerOf(rules::trapConfig, total["selfDestroyedTraps"]) +
                   powerOf(rules::troopConfig, total["selfKilledTroops"]) +
                   powerOf(rules::troopConfig, total["selfWoundedTroops"]);
    return {.titleName = MailWords::playerLabel(info),
            .name = info["name"].text(),
            .coord = MailWords::place(info),
            .lostPower = GetLanByKey("发展:") + lost(power),
            .playerId = info["userId"].number(),
            .iconId = info["iconId"].id(),
            .outcome = outcomeOf(total["result"].id())};
}

BattleSide sideOf(LooseJson report, bool attacker) {
    LooseJson info = infoOf(report, attacker), total = totalOf(report, attacker);
    // Compares the two places as formatted text: the player's own position and that of the battle.
    bool atHome = MailWords::place(info) == MailWords::place(report["battleTotalResult"]["position"]);
    // A captured commander may no longer be marked as present, but did take part, so either sign
    // is enough.
    bool led = info["heroState"].id() == HERO_PRESENT || total["selfCaptured"].flag();
    bool hasTraps = add(total, {"selfDestroyedTrapsNum", "selfSurvivedTrapsNum"}) > 0;
    // Traps are shown only for a side that has some and fights at its own place.
    return {.withTraps = hasTraps && atHome,
            .troops = sum(total, {"selfWoundedTroopsNum", "selfKilledTroopsNum", "selfSurvivedTroopsNum"}),
            .wounded = count(total["selfWoundedTroopsNum"]),
            .killed = count(total["selfKilledTroopsNum"]),
            .survived = count(total["selfSurvivedTroopsNum"]),
            .traps = sum(total, {"selfDestroyedTrapsNum", "selfSurvivedTrapsNum"}),
            .trapsDestroyed = count(total["selfDestroyedTrapsNum"]),
            .trapsSurvived = count(total["selfSurvivedTrapsNum"]),
            .commanderName = led ? info["commanderName"].text() : GetLanByKey("无"),
            .heroLevel = led ? count(info["heroLevel"]) : "0",
            .addExp = led ? "+" + count(info["addExp"]) : "0"};
}

}  // namespace

namespace BattleReader {

// Returns one side of the battle. Its totalResult holds the sums of the side, its userDetailResult
// the shares of single players.
LooseJson getSide(LooseJson report, bool attacker) {
    return report["battleTotalResult"][attacker ? "attackerResult" : "defenderResult"];
}

// The shares are keyed by user id, written as text. The result is also used as a test: it converts
// to true only if the reader of the mail fought on that side.
LooseJson getOwnDetail(LooseJson report, bool attacker) {
    return getSide(report, attacker)["userDetailResult"][std::to_string(UserData::getUserId())];
}

MailSection getResourceData(LooseJson report) {
    ListRecord list{GetLanByKey("资源"), GetLanByKey("数量")};
    // The inner call asks whether the reader was among the attackers, and the answer selects the
    // side for the outer call. A reader without a share as attacker is looked up among the
    // defenders.
    for (LooseJson entry : getOwnDetail(report, bool(getOwnDetail(report, true)))["resources"].elements()) {
        double num = entry["num"].real();
        // Only 70 percent of a gain is shown: 1000 becomes 700. Zero and losses are shown in full.
        std::string shown = num > 0 ? gained(num * LOOT_SHARE) : numberAddThousandSeparator(num);
        list.items.push_back(MailWords::resourceRow(MailWords::resourceOf(entry), shown));
    }
    // Without rows there is no section at all, so the mail gets no empty table.
    return list.items.empty() ? MailSection() : list;
}

BattlePlayerRecord getPlayerData(LooseJson report) { return {playerOf(report, true), playerOf(report, false)}; }
BattleDetailsRecord getDetailsData(LooseJson report) { return {sideOf(report, true), sideOf(report, false)}; }

// Killed and wounded are added for each side: 40 killed and 10 wounded give "-50".
LoseTroopRecord getLoseTroopData(LooseJson report) {
    auto troops = [&](bool attacker) {
        return lost(add(totalOf(report, attacker), {"selfKilledTroopsNum", "selfWoundedTroopsNum"}));
    };
    return {{troops(true), troops(false)}};
}

}  // namespace BattleReader

// Takes the player and the result as two separate objects. Unlike in battles between players, the
// lost power covers killed troops only; the wounded appear just in the total, so 200 survived, 50
// killed and 10 wounded give 260.
RebelBattleRecord RebelBattleReader::getPlayerData(LooseJson player, LooseJson detail) {
    bool led = player["heroState"].id() == HERO_PRESENT;
    return {.name = MailWords::playerLabel(player),
            .lostPower = lost(powerOf(rules::troopConfig, detail["selfKilledTroops"])),
            .totalNum = sum(detail, {"selfSurvivedTroopsNum", "selfKilledTroopsNum", "selfWoundedTroopsNum"}),
            .killedNum = count(detail["selfKilledTroopsNum"]),
            .survivedNum = count(detail["selfSurvivedTroopsNum"]),
            .commanderName = led ? player["commanderName"].text() : GetLanByKey("无"),
            .commanderLv = led ? count(player["heroLevel"]) : GetLanByKey("无"),
            .addExp = "+" + count(player["addExp"])};
}

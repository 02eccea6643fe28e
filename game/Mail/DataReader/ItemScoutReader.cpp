/*
 * Turns a scout report into the sections of a mail, showing only as much as the scout level
 * reveals. getSections wraps the report and the kind of target in a Scouts, whose methods build
 * one section each and ask see before they show something. A method returns an empty section when
 * nothing may be shown or the report lacks the data. The sections come back in display order, the
 * empty ones included, and the caller has to skip those.
 */
#include <algorithm>

#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Mail/DataReader/Readers.h"
#include "rules/Buffs.h"

using MailWords::count, rules::ScoutInfor;

namespace {

// The stable sort leaves entries with equal keys in the order of the report.
std::vector<LooseJson> highestFirst(LooseJson entries, const char* key) {
    auto sorted = entries.elements();
    std::ranges::stable_sort(sorted, std::greater(), [key](const LooseJson& entry) { return entry[key].id(); });
    return sorted;
}

// Rounds down to a power of ten: 4,321 becomes "≈1,000".
std::string roughly(int64_t number) {
    // Dividing the number, instead of multiplying the power first, keeps the power from growing
    // past the number and overflowing. For 4,321 it stops at 1,000, since 4,321 / 1,000 is 4;
    // numbers from 1 to 9 give "≈1".
    int64_t power = 1;
    while (number / power >= 10) power *= 10;
    return "≈" + numberAddThousandSeparator(double(power));
}

struct Scouts {
    LooseJson report;
    rules::ScoutDest dest;

    // Each piece of information has its own rule, which weighs the scout level and the kind of
    // target.
    bool see(int what) const { return rules::scoutInforConfig.at(what).revealed(report["scoutLevel"].number(), dest); }

    // Name and level are revealed separately. With the name revealed, an absent commander is
    // reported as absent; otherwise the text says that the situation is unknown. The level needs
    // both a present commander and its own rule.
    MailSection getHeroData() const {
        LooseJson target = report["targetPlayerInfo"];
        if (!target) return {};
        bool there = target["heroState"].id() == 1;
        std::string name = there ? target["commanderName"].text() : GetLanByKey("无指挥官");
        return ListRecord{see(ScoutInfor::nameAndStatus) ? name : GetLanByKey("指挥官情况未知"),
                          there && see(ScoutInfor::level) ? levelText(target["heroLevel"].number()) : GetLanByKey("等级未知")};
    }

    MailSection getResourceData() const {
        ListRecord list{GetLanByKey("资源"), GetLanByKey("数量")};
        // Cash, with id 0, has a rule of its own; the other resources share one.
        for (LooseJson entry : report["resources"].elements())
            if (int id = MailWords::resourceOf(entry); see(id == 0 ? ScoutInfor::cashInfor : ScoutInfor::basicResource))
                list.items.push_back(MailWords::resourceRow(id, count(entry["num"])));
        return list.items.empty() ? MailSection() : list;
    }

    MailSection getBuffData() const {
        if (!report["buffers"] || !see(ScoutInfor::buffInfor)) return {};
        // The second heading says "none" until the first running buff is found, then it changes to
        // "time".
        ListRecord list{GetLanByKey("增益"), GetLanByKey("无")};
        for (LooseJson entry : report["buffers"].elements()) {
            const auto* buff = rules::buffList.find(entry["listId"].id());
            // A buff started at 1000 that lasts 600 has 400 left at 1200. An unknown buff counts
            // as 0 and is skipped with the expired ones, so buff is never null further down.
            double left = buff ? entry["startTime"].real() + buff->effectDuration - System::getEpochTime() : 0;
            if (left <= 0) continue;
            auto& row = list.items.emplace_back(MailWords::itemRow(entry["listId"].id(), CCTimeDate::secondToString(left)));
            row.name = GetLanByKey(buff->buffName);
            list.title2 = GetLanByKey("时间");
        }
        return list;
    }

    // Relies on four consecutive values in ScoutInfor, starting at basic: the total, the kinds of
    // unit, rough numbers and exact numbers. A higher one includes the kinds and the total, even
    // if their own rules say no. Keep that order when adding values.
    MailSection getUnits(int basic, LooseJson total, const std::vector<LooseJson>& entries) const {
        bool exact = see(basic + 3), rough = see(basic + 2), kinds = exact || rough || see(basic + 1);
        if (!total || !(kinds || see(basic))) return {};
        // Without exact numbers the total is only marked with "≈"; it is not rounded here.
        ListRecord list{GetLanByKey(rules::scoutInforConfig.at(basic).inforTitle), (exact ? "" : "≈") + count(total)};
        if (!kinds) return list;
        const auto& table = basic == ScoutInfor::trapBasic ? rules::trapConfig : rules::troopConfig;
        for (const LooseJson& entry : entries) {
            // If only the kinds are known, the units are listed with "?" as their number. For
            // 4,321 units, rough knowledge gives "≈1,000" and exact knowledge "4,321".
            std::string num = "?";
            if (exact) num = count(entry["num"]);
            else if (rough) num = roughly(entry["num"].number());
            list.items.push_back(MailWords::unitRow(table, entry["id"].id(), num));
        }
        return list;
    }
    MailSection getTrapData() const { return getUnits(ScoutInfor::trapBasic, report["trapsNum"], report["traps"].elements()); }
    // Troops are listed from the highest id down, and so are rally troops; traps and
    // reinforcements keep the order of the report.
    MailSection getTroopData() const {
        return getUnits(ScoutInfor::troopBasic, report["troopsNum"], highestFirst(report["troops"], "id"));
    }
    MailSection getReinforceData() const {
        return getUnits(ScoutInfor::reinforceBasic, report["reinforceTroopsNum"], report["allReinforceTroops"].elements());
    }
    MailSection getRallyTroopData() const {
        return getUnits(ScoutInfor::rallyBasic, report["rallyTroopsNum"], highestFirst(report["rallyTroops"], "id"));
    }

    // Uses the rule for cities, whatever was scouted.
    MailSection getReinforcePlayersData() const {
        if (!report["reinforcePlayers"] || !Scouts{report, rules::SCOUT_DEST_CITY}.see(ScoutInfor::reinforcePlayers)) return {};
        ListRecord list{GetLanByKey("增援玩家"), GetLanByKey("无")};
        for (LooseJson player : report["reinforcePlayers"].elements()) {
            // These rows have no picture and no title; they carry the player's name, id and icon
            // instead.
            list.items.push_back({"", "", player["name"].text(), player["playerId"].number(), player["iconId"].id()});
            list.title2 = GetLanByKey("名称");
        }
        return list;
    }

    MailSection getBuildData() const {
        if (!report["buildings"] || !see(ScoutInfor::buildingList)) return {};
        ListRecord list{GetLanByKey("建筑列表"), GetLanByKey("等级")};
        // The kind is used both for the sorting and for the picture's file name, so a building
        // missing from the table still gets a row, named "unknown".
        for (LooseJson entry : highestFirst(report["buildings"], "configId")) {
            int kind = entry["configId"].id();
            const auto* building = rules::buildingList.find(kind);
            list.items.push_back({fillText("buildingIcon_building_%d.png", kind),
                                  building ? GetLanByKey(building->buildingName) : MailWords::unknown(), count(entry["level"])});
        }
        return list;
    }
};

}  // namespace

// A level of 0 or less reveals nothing, not even the headings. Targets other than cities have no
// resources, buffs, traps, rally troops or buildings to show.
std::vector<MailSection> ItemScoutReader::getSections(LooseJson report, rules::ScoutDest dest) {
    if (report["scoutLevel"].number() <= 0) return {};
    Scouts scouts{report, dest};
    if (dest != rules::SCOUT_DEST_CITY)
        return {scouts.getHeroData(), scouts.getTroopData(), scouts.getReinforceData(), scouts.getReinforcePlayersData()};
    return {scouts.getHeroData(),  scouts.getResourceData(),  scouts.getBuffData(),       scouts.getTrapData(),
            scouts.getTroopData(), scouts.getReinforceData(), scouts.getRallyTroopData(), scouts.getReinforcePlayersData(),
            scouts.getBuildData()};
}

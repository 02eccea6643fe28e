// Make the records of a mail's body from its parameters. A list that has nothing to say is left out; an id that no table knows
// gives a neutral row.
#pragma once

#include <optional>

#include "game/Mail/MailBean.h"
#include "rules/Troops.h"

using MailSection = std::optional<ListRecord>;

namespace MailWords {

std::string count(LooseJson number);        // "1,200"
std::string place(LooseJson position);      // "<N:1 X:120 Y:427>"
std::string playerLabel(LooseJson player);  // "(TAG)Name"
std::string writerOf(const MailBean& letter);
std::string unknown();

ListRecord::Row itemRow(int id, std::string num);
int resourceOf(LooseJson entry);  // the id of gold is 0, and may be left out
ListRecord::Row resourceRow(int id, std::string num);
ListRecord::Row unitRow(const rules::Table<rules::UnitKind>& table, int id, std::string num);

}  // namespace MailWords

namespace TextReader {

TextRecord getTextData(const MailBean& letter);
TextRecord getQuotedData(const MailBean& reply);  // the letter that it answers

}  // namespace TextReader

namespace ItemReader {

MailSection getItemData(LooseJson entries);
MailSection getResourceData(LooseJson entries);
MailSection getMaterialData(LooseJson entries);

}  // namespace ItemReader

namespace BattleReader {

enum Result : int { triumph = 1, victory, draw, defeat, rout };

// Each takes all parameters of a report.
LooseJson getSide(LooseJson report, bool attacker);
LooseJson getOwnDetail(LooseJson report, bool attacker);  // nothing unless the player fought on that side
MailSection getResourceData(LooseJson report);
BattlePlayerRecord getPlayerData(LooseJson report);
LoseTroopRecord getLoseTroopData(LooseJson report);
BattleDetailsRecord getDetailsData(LooseJson report);

}  // namespace BattleReader

namespace RebelBattleReader {

RebelBattleRecord getPlayerData(LooseJson player, LooseJson detail);

}  // namespace RebelBattleReader

namespace ItemScoutReader {

// As much as the level of the scouts reveals of such a place.
std::vector<MailSection> getSections(LooseJson report, rules::ScoutDest dest);

}  // namespace ItemScoutReader

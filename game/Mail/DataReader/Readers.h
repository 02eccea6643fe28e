// Functions that make the records of a mail's body from its parameters. Most ids that are in no table give a row that says
// "unknown".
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
int resourceOf(LooseJson entry);  // a missing id is 0, which means gold
ListRecord::Row resourceRow(int id, std::string num);
ListRecord::Row unitRow(const rules::Table<rules::UnitKind>& table, int id, std::string num);

}  // namespace MailWords

namespace TextReader {

TextRecord getTextData(const MailBean& letter);
TextRecord getQuotedData(const MailBean& reply);  // the letter that `reply` answers

}  // namespace TextReader

namespace ItemReader {

MailSection getItemData(LooseJson entries);
MailSection getResourceData(LooseJson entries);
MailSection getMaterialData(LooseJson entries);

}  // namespace ItemReader

namespace BattleReader {

enum Result : int { triumph = 1, victory, draw, defeat, rout };

// `report`: all parameters of the mail.
LooseJson getSide(LooseJson report, bool attacker);
LooseJson getOwnDetail(LooseJson report, bool attacker);  // empty unless the player fought on that side
MailSection getResourceData(LooseJson report);
BattlePlayerRecord getPlayerData(LooseJson report);
LoseTroopRecord getLoseTroopData(LooseJson report);
BattleDetailsRecord getDetailsData(LooseJson report);

}  // namespace BattleReader

namespace RebelBattleReader {

RebelBattleRecord getPlayerData(LooseJson player, LooseJson detail);

}  // namespace RebelBattleReader

namespace ItemScoutReader {

// Returns what scouts of the level in the report can see at this kind of target.
std::vector<MailSection> getSections(LooseJson report, rules::ScoutDest dest);

}  // namespace ItemScoutReader

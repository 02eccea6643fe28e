// Sends mails about marches, such as the report of a battle.
#pragma once

#include "server/Battle.h"
#include "server/Mail.h"

namespace server {

void reportBattle(World& world, const Battle& battle);  // to each player who fought, with the kind of mail for that player's part
void reportRebelBattle(World& world, const Battle& battle, int rebelId, const std::vector<rules::Amount>& items);
void reportGathering(World& world, const Leg& home);
void reportNothingLeft(World& world, const Leg& gatherers);        // for gatherers whose resource tile is used up
void reportTransport(World& world, const Leg& leg, int mailKind);  // `mailKind` decides whether sender or receiver gets it
void reportScouting(World& world, const Leg& scout);               // what it has found, or why nothing; may notify the target

int64_t countUnits(const std::vector<rules::Amount>& units);
std::vector<rules::Amount> amountsOf(const rules::Resources& resources);  // those that are not 0

}  // namespace server

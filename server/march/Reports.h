// What marches write home: the mails that carry more than a text.
#pragma once

#include "server/Battle.h"
#include "server/Mail.h"

namespace server {

void reportBattle(World& world, const Battle& battle);  // to everybody who fought, each in his own words
void reportRebelBattle(World& world, const Battle& battle, int rebelId, const std::vector<rules::Amount>& items);
void reportGathering(World& world, const Leg& home);
void reportNothingLeft(World& world, const Leg& gatherers);        // they are too late
void reportTransport(World& world, const Leg& leg, int mailKind);  // to the sender or the receiver, as the kind is
void reportScouting(World& world, const Leg& scout);               // what he finds on arrival; the target hears of him too

int64_t countUnits(const std::vector<rules::Amount>& units);
std::vector<rules::Amount> amountsOf(const rules::Resources& resources);  // those that are not 0

}  // namespace server

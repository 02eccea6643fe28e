// Mails from the game to a player. The table `mailType` has the tab of each kind, and texts that show its parameters.
//
//     sendMail(world, userId, MailKind::allianceDissolved, {allianceName, leaderName});
//     sendMail(world, userId, MailKind::myTileScouted, MailParameters{scoutName}.at(position));
//     sendMail(world, userId, MailKind::purchase, {gold, rewardRecord(items)});
//     sendMail(world, userId, MailKind::attackWon, MailParameters::ofJson(report.dump()));
#pragma once

#include <initializer_list>
#include <string>
#include <variant>
#include <vector>

#include "rules/MailKinds.h"
#include "rules/Resources.h"
#include "server/World.h"

namespace server {

namespace MailKind = rules::MailKind;

class MailParameters {
 public:
    // The values of {1s}, {2d} and so on. An item is given by the key of its name, an alliance rank by its number, a time in
    // seconds since the epoch.
    MailParameters(std::initializer_list<std::variant<std::string, int64_t>> values = {});
    static MailParameters ofJson(std::string object);  // for reports

    MailParameters& at(const msg::Point& position);                    // the value of {pos}
    MailParameters& rewards(const std::vector<rules::Amount>& items);  // the items that the mail lists
    const std::string& json() const { return text; }

 private:
    std::string text;
};

// Returns a list of rewards as one parameter.
std::string rewardRecord(const std::vector<rules::Amount>& items, const std::vector<rules::Amount>& allianceChests = {},
                         const std::vector<rules::Amount>& monthGifts = {});

void sendMail(World& world, int64_t userId, int kind, const MailParameters& parameters = {});

// A player has received a letter.
using OnLetter = Listener<struct Letter, World&, int64_t /*userId*/, const msg::MailBean&>;

}  // namespace server

// The one way in which the game writes to a player. `mailType` says in which tab a kind lands and which parameters it takes.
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
    // For {1s}, {2s} and {3s}. An item or a chest is given by the key of its name, a rank by its number, a moment as such.
    MailParameters(std::initializer_list<std::variant<std::string, int64_t>> values = {});
    static MailParameters ofJson(std::string object);  // a report

    MailParameters& at(const msg::Point& position);                    // for {pos}
    MailParameters& rewards(const std::vector<rules::Amount>& items);  // of an event
    const std::string& json() const { return text; }

 private:
    std::string text;
};

// A list of rewards as one parameter.
std::string rewardRecord(const std::vector<rules::Amount>& items, const std::vector<rules::Amount>& allianceChests = {},
                         const std::vector<rules::Amount>& monthGifts = {});

void sendMail(World& world, int64_t userId, int kind, const MailParameters& parameters = {});

// A letter of another player has reached him.
using OnLetter = Listener<struct Letter, World&, int64_t /*userId*/, const msg::MailBean&>;

}  // namespace server

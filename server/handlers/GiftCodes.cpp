// Gift codes, from a file that only the server reads. Each may be limited to a time, a kingdom, a channel or a single use, and a
// player can use only one code of each kind.
#include <algorithm>
#include <fstream>
#include <nlohmann/json.hpp>

#include "proto/requests/Reward.h"
#include "server/Handler.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "state/prizes.pb.h"

namespace server::giftCodes {

namespace {

using nlohmann::json;

const json& codes() {
    static const json all = json::parse(std::ifstream(rules::tableFolder() + "/server/giftCodes.json"));
    return all;
}

int redeem(World& world, Player& player, const msg::UserActivateCodeReq& req, msg::UserActivateCodeResp&) {
    std::string name;
    for (unsigned char letter : req.activate_code())
        if (!std::isspace(letter)) name += char(std::toupper(letter));
    if (!codes().contains(name)) return unknownCode;
    const json& code = codes()[name];
    if (code.value("until", world.now()) < world.now()) return codeExpired;
    if (code.value("server", kingdomOf(player)) != kingdomOf(player)) return codeOfOtherServer;
    if (code.value("channel", req.channel()) != req.channel()) return codeOfOtherChannel;

    auto& used = *player.MutableExtension(state::prizes)->mutable_codes();
    for (const std::string& earlier : used) {
        if (earlier == name) return codeAlreadyUsed;
        if (codes().contains(earlier) && codes()[earlier]["kind"] == code["kind"]) return codeKindUsed;
    }
    *used.Add() = name;
    if (code.value("single", false)) {
        auto& gone = *world.edit<state::SpentCodes>(0).mutable_codes();
        if (std::find(gone.begin(), gone.end(), name) != gone.end()) return codeSpent;
        *gone.Add() = name;
    }

    std::vector<rules::Amount> items;
    for (const json& item : code["items"]) items.push_back({item["id"], item["num"]});
    giveAndNotify(world, player, items);
    sendMail(world, idOf(player), MailKind::giftCode, {name, rewardRecord(items)});
    return done;
}

const Handler giftCode{msg::REQUEST_CODE, redeem};

}  // namespace

}  // namespace server::giftCodes

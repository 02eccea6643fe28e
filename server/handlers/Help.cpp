// Help within an alliance: a player may ask for it once per job, and each member who helps shortens the job.
#include "server/Help.h"

#include <algorithm>

#include "proto/alliance_help.pb.h"
#include "proto/alliance_push.pb.h"
#include "proto/requests/AllianceHelp.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"
#include "server/Deeds.h"
#include "server/Handler.h"
#include "server/Jobs.h"
#include "server/Players.h"
#include "server/Stocks.h"

namespace server {

namespace {

using rules::HelpType;

// The requests are stored with the player who asks; allies get copies through messages and the
// sync.
auto& helpsOf(Player& player) { return *player.mutable_game()->mutable_alliance_data()->mutable_helps(); }

// Returns the id of a request for help: the kind of job and, in the lower 32 bits, the player's id.
int64_t helpIdOf(const Player& player, int type) { return int64_t(type) << 32 | idOf(player); }

// Takes a snapshot of the running job for the allies to see. The limit of helpers comes from the
// stronghold's level at this moment and does not rise if the building is upgraded later.
msg::HelpInfo describe(const Player& player, int type) {
    const auto& game = player.game();
    const auto& construction = game.time_list().building_states();
    msg::HelpInfo help;
    help.set_help_id(helpIdOf(player, type));
    help.set_user_id(idOf(player));
    help.set_user_name(game.user_info().name());
    help.set_type(type);
    help.set_max_help_num(
        int(rules::getEffect(rules::BUILDING_ID_STRONG_HOLD, maxLevel(player, rules::BUILDING_ID_STRONG_HOLD), 1)));
    if (type == HelpType::TECHNOLOGY) help.set_tech_id(game.time_list().research_state().tech_id());
    // The fields below describe a building, so other kinds of jobs end here.
    if (type != HelpType::BUILD) return help;
    for (const auto& building : game.buildings()) {
        if (building.id() != construction.building_id()) continue;
        help.set_building_config_id(building.config_id());
        bool isTornDown = construction.state() == rules::BUILD_STATUS::BUILDING_DECONSTRUCT;
        // For example, a building of level 4 that is being upgraded is shown with 5, and one that
        // is being torn down with 4.
        help.set_building_level(isTornDown ? building.level() : building.level() + 1);  // the level that is worked on
    }
    help.set_building_status(construction.state());
    return help;
}

const Handler ask{msg::REQUEST_APPLY_ALLIANCE_HELP,
                  [](World& world, Player& player, const msg::ApplyAllianceHelpReq& req, msg::ApplyAllianceHelpResp& resp) {
                      if (!allianceOf(player)) return int(noAlliance);
                      int kind = rules::getHelpedKind(req.type());
                      // Maps the type to a kind of job and back again; a type that does not return
                      // to itself is not a valid one.
                      if (rules::getHelpType(kind) != req.type()) return int(badRequest);
                      if (!findJob(player, kind)) return int(noJobRuns);
                      // A request stays in the list until endHelp removes it, so a second one of
                      // the same type is refused meanwhile, even if nobody can help any more.
                      for (const auto& help : helpsOf(player))
                          if (help.type() == req.type()) return int(badRequest);
                      *resp.mutable_help_info() = *helpsOf(player).Add() = describe(player, req.type());
                      msg::AllianceNotifyMessageResp news;
                      *news.add_help_info() = resp.help_info();
                      tellAlliance(world, player, news);
                      return int(done);
                  }};

// Handles one id for helpAllies. An id that cannot be helped is passed over without an error and
// leaves news unchanged.
void help(World& world, const Player& helper, int64_t helpId, msg::AllianceNotifyMessageResp& news) {
    // Undoes helpIdOf: type 2 and player 7 give the id 8589934599, whose lower 32 bits are 7
    // again.
    Player* asker = world.editPlayer(helpId & 0xffffffff);
    if (!asker || asker == &helper || !areAllies(*asker, helper)) return;
    for (auto& help : helpsOf(*asker)) {
        auto& users = *help.mutable_help_users();
        auto* job = findJob(*asker, rules::getHelpedKind(help.type()));
        // The job is looked up again because a request alone does not prove that it still runs. A
        // full list of helpers also ends the matter.
        if (help.help_id() != helpId || !job || users.size() >= help.max_help_num()) continue;
        // A member can help a request once, however often the id is sent.
        if (std::count(users.begin(), users.end(), idOf(helper))) continue;
        users.Add(idOf(helper));
        auto share = int64_t(double(job->duration()) * rules::constantShare(rules::Constant::timeRatePerHelp));
        auto& result = *news.add_help_results();
        result.set_help_id(helpId);
        result.set_helped_user(idOf(helper));
        result.set_helped_user_name(nameOf(helper));
        // The share of the job's duration has a lower bound. With a rate of 0.01 and a minimum of
        // 60, a duration of 3600 gives 36 and so 60, while 36000 gives 360.
        result.set_speed_up_time(std::max<int64_t>(rules::constant(rules::Constant::minHelpTime), share));
        shortenJob(world, *job, result.speed_up_time());
        tellDeed(world, *asker, {Deed::wasHelped});
    }
}

const Handler helpMembers{msg::REQUEST_ALLIANCE_HELP_MEMBER,
                          [](World& world, Player& player, const msg::HelpAllianceReq& req, msg::CommonResp&) {
                              return helpAllies(world, player, {req.help_ids().begin(), req.help_ids().end()});
                          }};

// The player's id is part of the help id, so both must be renewed when a move changes it;
// otherwise help would look for the asker under the old id.
const OnMove takeAlong{[](World&, Player&, Player& is) {
    for (auto& help : helpsOf(is)) {
        help.set_help_id(helpIdOf(is, help.type()));
        help.set_user_id(idOf(is));
    }
}};

const OnChange renamed{[](World& world, const Player* before, Player& player) {
    // Requests carry a copy of the name, so a change has to be written into them and told to the
    // allies. Without an earlier state there is nothing to compare.
    if (!before || nameOf(*before) == nameOf(player) || helpsOf(player).empty()) return;
    for (auto& help : helpsOf(player)) help.set_user_name(nameOf(player));
    msg::AllianceNotifyMessageResp news;
    *news.mutable_help_info() = helpsOf(player);
    tellAlliance(world, player, news);
}};

const OnSync helpsOfAllies{[](World& world, Player& player, msg::SyncDateResp& resp) {
    // The player's own requests are skipped here, since they belong to the player's own data.
    for (const Player* member : membersOf(world, allianceOf(player)))
        if (member != &player) resp.mutable_alliance_data()->mutable_helps()->MergeFrom(member->game().alliance_data().helps());
}};

}  // namespace

int helpAllies(World& world, Player& helper, const std::vector<int64_t>& helpIds) {
    if (!allianceOf(helper)) return noAlliance;
    msg::AllianceNotifyMessageResp news;
    for (int64_t id : helpIds) help(world, helper, id, news);
    // If no id led to any help, the answer is still done, but nobody is told and nothing is
    // earned.
    if (!news.help_results_size()) return done;
    tellAlliance(world, helper, news);
    auto& info = *helper.mutable_game()->mutable_user_info();
    // Takes into account what was already earned today, so the amount is computed once for the
    // whole batch and before the day's total is raised. The alliance gets the same amount as
    // honour.
    int64_t earned = rules::loyaltyForHelps(news.help_results_size(), info.day_loyalty_num());
    info.set_day_loyalty_num(info.day_loyalty_num() + earned);
    info.set_loyalty(info.loyalty() + earned);
    addHonour(world, allianceOf(helper), earned);
    tellDeed(world, helper, {.kind = Deed::helped, .num = news.help_results_size()});
    return done;
}

void endHelp(World& world, Player& player, int kind) {
    auto& helps = helpsOf(player);
    auto ended = std::find_if(helps.begin(), helps.end(), [=](auto& help) { return help.type() == rules::getHelpType(kind); });
    // A job for which no help was asked has no request, and there is nothing to tell.
    if (ended == helps.end()) return;
    msg::AllianceNotifyMessageResp news;
    // The id must be read before the erase, which makes the iterator invalid.
    news.add_finished_helps(ended->help_id());
    helps.erase(ended);
    tellAlliance(world, player, news);
}

}  // namespace server

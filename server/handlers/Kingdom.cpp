// What every player may know of a kingdom, and what only its king may do.
#include "server/Kingdom.h"

#include <algorithm>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Kingdom.h"
#include "rules/Names.h"
#include "rules/Titles.h"
#include "rules/WorldMap.h"
#include "server/Alliance.h"
#include "server/Control.h"
#include "server/Handler.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "state/map.pb.h"

namespace server::kingdom {

using rules::Constant;

namespace {

constexpr int MERIT_PACK = 700;  // item id
constexpr int LONGEST_ANNOUNCEMENT = 200;

// Looks at the headquarters of the player's own kingdom, so a king has no rights in any other.
bool isKing(const World& world, const Player& player) { return headquartersOf(world, kingdomOf(player)).kingId == idOf(player); }

// Guards gifts, taxes and announcements, and returns `done`, which is 0, if the player may go on.
// Giving titles asks only isKing(), so it works outside the truce too.
int whyNoPrivilege(const World& world, const Player& player) {
    if (!isKing(world, player)) return notTheKing;
    return headquartersOf(world, kingdomOf(player)).phase == rules::KingDomState::TRUCE ? int(done) : notInTruce;
}

// Returns null both for an unknown player and for one of another kingdom, so callers report the
// two alike. The king counts as a subject of his own; callers who mind must check that themselves.
Player* subject(World& world, const Player& king, int64_t userId) {
    Player* player = world.editPlayer(userId);
    return player && kingdomOf(*player) == kingdomOf(king) ? player : nullptr;
}

// Serves both sides of a tax. A member is booked with -300 and told of being taxed, the king with
// +900 and told of income. The push carries the signed amount.
void bookTax(World& world, Player& player, int64_t cash) {
    changeResources(player, {.cash = double(cash)});
    msg::UserNotifyMessageResp news;
    auto& tax = *news.add_taxes();
    tax.set_cash(cash);
    tax.set_be_taxed(cash < 0);
    world.push(idOf(player), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}

const Handler info{msg::REQUEST_KINGDOM_ID,
                   [](World& world, Player&, const msg::GetKingdomInfoReq& req, msg::GetKingdomInfoResp& resp) {
                       // Any existing kingdom may be asked about, not just the player's own.
                       if (!rules::getIsExsitArea(req.kingdom_id())) return int(noSuchPlace);
                       describe(world, req.kingdom_id(), resp);
                       return int(done);
                   }};

const Handler title{msg::REQUEST_KINGDOM_SET_TITLE,
                    [](World& world, Player& king, const msg::SetKingdomTitleReq& req, msg::CommonResp&) {
                        const auto* row = rules::playerTitle.find(req.title_id());
                        if (!isKing(world, king)) return int(notTheKing);
                        const Player* holder = subject(world, king, req.user_id());
                        // Compares addresses to keep the king from giving himself a title. A title
                        // that is not his to give is reported before a missing holder.
                        if (!row || !row->isKingsToGive() || holder == &king) return int(badRequest);
                        if (!holder) return int(noSuchTarget);
                        giveTitle(world, kingdomOf(king), req.title_id(), idOf(*holder));
                        return int(done);
                    }};

const Handler gift{msg::REQUEST_GIFT_WONDER_FEAT_HERO,
                   [](World& world, Player& king, const msg::SendWonderGiftReq& req, msg::CommonResp&) {
                       if (int why = whyNoPrivilege(world, king)) return why;
                       Player* receiver = subject(world, king, req.user_id());
                       if (!receiver) return int(noSuchTarget);
                       // The list of receivers serves two rules at once: nobody gets a second
                       // pack, and its length is the number of packs given. With a limit of 3, a
                       // receiver is accepted while the list holds 2 and refused once it holds 3.
                       auto& given = *world.edit<state::Kingdom>(kingdomOf(king)).mutable_gift_users();
                       if (std::count(given.begin(), given.end(), idOf(*receiver))) return int(packGivenAlready);
                       if (given.size() >= rules::constant(Constant::hqChestCount)) return int(noPackLeft);
                       // Recorded along with the gift; without this, neither of the two checks
                       // above would hold for the next request.
                       given.Add(idOf(*receiver));
                       giveAndNotify(world, *receiver, {{MERIT_PACK, 1}});
                       sendMail(world, idOf(*receiver), MailKind::meritPack, {nameOf(king)});
                       return int(done);
                   }};

const Handler tax{msg::REQUEST_IMPOSE_ALLIANCE_TAX,
                  [](World& world, Player& king, const msg::ImposeAllianceTaxReq& req, msg::ImposeAllianceTaxResp&) {
                      if (int why = whyNoPrivilege(world, king)) return why;
                      auto& kingdom = world.edit<state::Kingdom>(kingdomOf(king));
                      if (kingdom.tax_count() >= rules::constant(Constant::hqTaxCount)) return int(noTaxLeft);
                      // Counts requests, not members: taxing an alliance of fifty uses up one tax.
                      kingdom.set_tax_count(kingdom.tax_count() + 1);
                      // `members` is kept apart from `collected` to tell an alliance that does not
                      // exist here from one that has no cash to take.
                      int64_t collected = 0, members = 0;
                      for (auto& [userId, other] : world.all()) {
                          // Id 0 stands for no alliance, and would match every player without one,
                          // so it is ruled out first. Members living in other kingdoms are not
                          // taxed.
                          if (!req.alliance_id() || allianceOf(other) != req.alliance_id() || kingdomOf(other) != kingdomOf(king))
                              continue;
                          // The king is counted before he is skipped: his own alliance is a valid
                          // target even if he is its only member here, but he does not tax
                          // himself.
                          ++members;
                          if (&other == &king) continue;
                          Player& member = *world.editPlayer(userId);
                          // Brings the member's stocks up to the present before the cash is read,
                          // so that the share is taken from what the member really has now.
                          produce(member, world.now());
                          // With a rate of 0.1 and a limit of 5000, a member with 30000 pays 3000,
                          // and one with 80000 pays 5000 instead of 8000. Fractions are cut off,
                          // so 9 cash gives 0, and such a member gets neither push nor mail.
                          int64_t cash = std::min<int64_t>(
                              rules::constant(Constant::hqTaxLimit),
                              int64_t(double(member.game().user_info().cash()) * rules::constantShare(Constant::hqTaxRate)));
                          if (!cash) continue;
                          bookTax(world, member, -cash);
                          sendMail(world, userId, MailKind::taxed, {nameOf(king), cash});
                          collected += cash;
                      }
                      if (!members) return int(noSuchTarget);
                      // The king is paid once, with the sum, and is told even if it is 0.
                      bookTax(world, king, collected);
                      return int(done);
                  }};

// Shortens stored announcements that exceed the limit which announce() sets for new ones. `text`
// is a copy, so the shortened text is not read from the string being replaced. Only kingdoms that
// need it are edited.
const OnOpen cut{[](World& world) {
    for (auto [area, kingdom] : world.each<state::Kingdom>())
        if (std::string text = kingdom->announcement(); !rules::fits(text, LONGEST_ANNOUNCEMENT))
            world.edit<state::Kingdom>(area).set_announcement(std::string(rules::fitting(text, LONGEST_ANNOUNCEMENT)));
}};

const Handler announce{msg::REQUEST_CHANGE_WONDER_ANNOUNCEMENT,
                       [](World& world, Player& king, const msg::ChangeWonderAnnouncementReq& req, msg::CommonResp&) {
                           if (int why = whyNoPrivilege(world, king)) return why;
                           if (!rules::fits(req.announcement(), LONGEST_ANNOUNCEMENT)) return int(badRequest);
                           world.edit<state::Kingdom>(kingdomOf(king)).set_announcement(req.announcement());
                           // Carries the announcement alone; it is stored first and then sent to
                           // the kingdom.
                           msg::NotifyKingdomInfoResp news;
                           news.set_wonder_announcement(req.announcement());
                           tellKingdom(world, kingdomOf(king), news);
                           return int(done);
                       }};

// server conquer USER: the player's alliance takes the headquarters
const Command conquer{"conquer", [](World& world, std::istream& words) -> std::string {
                          // If the word is missing or not a number, the player stays null and the
                          // command ends with the message below. An empty answer means success.
                          int64_t userId = 0;
                          const Player* player = words >> userId ? world.findPlayer(userId) : nullptr;
                          if (!player || !allianceOf(*player)) return "no such member of an alliance";
                          takeHeadquarters(world, kingdomOf(*player), *player);
                          return "";
                      }};

}  // namespace

}  // namespace server::kingdom

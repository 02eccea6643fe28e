// The mailbox: listing, reading, collecting and deleting mails; letters; and the block list.
#include "server/Mail.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

#include "proto/requests/Chat.h"
#include "proto/requests/Mail.h"
#include "rules/Constants.h"
#include "rules/Mail.h"
#include "rules/Names.h"
#include "server/Alliance.h"
#include "server/Handler.h"
#include "server/JsonText.h"
#include "server/Players.h"
#include "server/mail/Mailbox.h"

namespace server::mail {

namespace {

using rules::Constant;

constexpr size_t PAGE = 10, MOST_NEWER_MAILS = 200;  // most mails in an answer; more may be waiting

// The pointers lead into the stored mails, so they must not be used after one of these is erased.
// list() relies on the order being from oldest to newest.
std::vector<const msg::MailBean*> mailsIn(const World& world, const Player& player, int tab) {
    std::vector<const msg::MailBean*> mails;
    for (auto [key, mail] : mailsOf(world, idOf(player)))
        if (mail->tab() == tab) mails.push_back(&mail->bean());
    return mails;
}

// Returns keys rather than pointers, so callers can edit or erase while they loop. Only mails in
// the player's own box and in the given tab are matched: ids from elsewhere are dropped without an
// error, and repeated ones count once. If all() is set, the listed ids do not matter.
template <class Req>
std::vector<int64_t> chosenKeys(const World& world, const Player& player, const Req& req) {
    std::set<int64_t> ids;
    for (const auto& entry : req.instance_ids()) ids.insert(entry.id());
    std::vector<int64_t> keys;
    for (const auto* mail : mailsIn(world, player, req.tab_type()))
        if (req.all() || ids.contains(mail->instance_id())) keys.push_back(keyOfMail(idOf(player), mail->instance_id()));
    return keys;
}

// Returns the mails right after the client's latest one, or the page before its oldest. A client without mails gets the newest.
int list(World& world, Player& player, const msg::GetMailListRequest& req, msg::GetMailListResponse& resp) {
    auto mails = mailsIn(world, player, req.tab_type());
    // A negative id means that the client has no mails yet; then nothing is filtered out and
    // init_flag makes no difference.
    int64_t known = req.last_instance_id();
    bool newer = req.init_flag() == rules::NEWER_MAILS;
    if (known >= 0)
        std::erase_if(mails, [=](auto* mail) { return newer ? mail->instance_id() <= known : mail->instance_id() >= known; });
    // Catching up allows 200 mails at once, while paging back or starting afresh gives 10.
    size_t count = std::min(mails.size(), newer && known >= 0 ? MOST_NEWER_MAILS : PAGE);
    // Newer mails are taken from the front, so that no gap arises: of 250 new ones the first 200
    // are sent, and the next request gets the other 50. Otherwise the end counts: of 25 older
    // mails, those at 15 to 24 are sent, which are next to the ones the client has.
    size_t first = newer && known >= 0 ? 0 : mails.size() - count;
    for (size_t i = first; i < first + count; ++i) *resp.add_mail_bean() = *mails[i];
    return done;
}

int markRead(World& world, Player& player, const msg::MailReadRequest& req, msg::MailReadResponse&) {
    for (int64_t key : chosenKeys(world, player, req)) {
        auto& mail = world.edit<state::Mail>(key);
        mail.mutable_bean()->set_read_type(1);
        // Set only once, so marking a mail as read again does not move the time.
        if (!mail.has_met()) mail.set_met(world.now());
    }
    return done;
}

// Deletes mails, and ignores those that are already gone.
int discard(World& world, Player& player, const msg::DeleteMailRequest& req, msg::DeleteMailResponse&) {
    for (int64_t key : chosenKeys(world, player, req)) world.erase<state::Mail>(key);
    return done;
}

// Moves mails to the collection under new ids: the client looks for new mails only after its latest one.
int collect(World& world, Player& player, const msg::MailMarkRequest& req, msg::CommonResp&) {
    if (req.tab_type() == rules::MAIL_COLLECTED) return collectedAlready;
    auto keys = chosenKeys(world, player, req);
    if (keys.empty()) return notCollected;
    size_t held = mailsIn(world, player, rules::MAIL_COLLECTED).size();
    // All or nothing: with a limit of 50 and 48 held, choosing 3 mails moves none of them.
    if (held + keys.size() > size_t(rules::constant(Constant::mailMarkLimit))) return collectionFull;
    for (int64_t key : keys) {
        // The copy must be filed before the old mail is erased, because its content is read from
        // there.
        fileMail(world, idOf(player), rules::MAIL_COLLECTED, world.find<state::Mail>(key)->bean());
        world.erase<state::Mail>(key);
    }
    return done;
}

// --- letters

// Quotes the letter that `letter` replies to. It must be in the writer's mailbox, and from the receiver. The quotation in
// the request is ignored.
void quote(const World& world, const Player& writer, const msg::SendMailRequest& req, int64_t receiver, msg::MailBean& letter) {
    // The last argument turns off exceptions: malformed text gives a value that is no object, and
    // the letter simply goes without a quotation.
    auto named = nlohmann::json::parse(req.replay_json(), nullptr, false);
    // is_object() must be asked before the index, which throws on text or numbers. A missing
    // instanceId yields null and fails the last test.
    if (!req.is_replay() || !named.is_object() || !named["instanceId"].is_number_integer()) return;
    // The key contains the writer's id, so another player's mail cannot be quoted by guessing its
    // number.
    const auto kept = world.find<state::Mail>(keyOfMail(idOf(writer), named["instanceId"]));
    const Player* sender = kept ? world.findPlayer(kept->bean().send_id()) : nullptr;
    // When a reply goes to a whole alliance, this is decided for each member: only the one who
    // wrote the quoted letter gets it with the quotation.
    if (!sender || idOf(*sender) != receiver) return;
    const auto& mail = kept->bean();
    nlohmann::json quoted{{"sendId", mail.send_id()},
                          {"sendPlayerName", mail.send_player_name()},
                          {"allianceAbbr", mail.alliance_abbr()},
                          {"iconId", mail.icon_id()},
                          {"title", mail.title()},
                          {"content", mail.content()},
                          {"sendTime", mail.send_time()},
                          {"instanceId", mail.instance_id()}};
    letter.set_is_replay(true);
    letter.set_replay_json(toJsonText(quoted));
}

// Returns false if the receiver has blocked the writer. If the writer has blocked the receiver, the letter arrives, but cannot be
// answered.
bool post(World& world, const Player& writer, const Player& receiver, const msg::SendMailRequest& req) {
    // Must come first, so that a blocked writer leaves neither a mail nor a notice.
    if (hasBlocked(receiver, idOf(writer))) return false;
    const auto& info = writer.game().user_info();
    msg::MailBean letter;
    letter.set_send_id(info.id());
    letter.set_send_player_name(info.name());
    letter.set_alliance_abbr(info.user_alliance_info().abbr());
    letter.set_icon_id(info.icon_id());
    letter.set_title(req.title());
    letter.set_content(req.content());
    // Anything but a letter to the alliance is stored as one to a player, whatever number the
    // client sent.
    letter.set_mail_send_type_enum(req.send_mail_type() == rules::MAIL_TO_ALLIANCE ? rules::MAIL_TO_ALLIANCE
                                                                                   : rules::MAIL_TO_PLAYER);
    quote(world, writer, req, idOf(receiver), letter);
    deliverMail(world, idOf(receiver), rules::MAIL_INBOX, letter);
    OnLetter::tell(world, idOf(receiver), letter);
    return true;
}

int sendToAlliance(World& world, const Player& writer, const msg::SendMailRequest& req, msg::SendMailResponse& resp) {
    if (!allianceOf(writer)) return noAlliance;
    // The result of post() is ignored on purpose of the group: a member who has blocked the writer
    // is passed over, and the others still get the letter. The answer names the alliance, not its
    // members.
    for (const Player* member : membersOf(world, allianceOf(writer))) post(world, writer, *member, req);
    resp.add_success_names(writer.game().user_info().user_alliance_info().name());
    return done;
}

// Both names are folded before they are compared, and only the writer's kingdom is searched.
// Receivers given by id are not bound to that kingdom.
const Player* neighbourNamed(const World& world, const Player& writer, const std::string& name) {
    for (auto& [id, player] : world.all())
        if (rules::folded(nameOf(player)) == rules::folded(name) && kingdomOf(player) == kingdomOf(writer)) return &player;
    return nullptr;
}

int sendLetter(World& world, Player& writer, const msg::SendMailRequest& req, msg::SendMailResponse& resp) {
    // Title and content are checked before the paths part, so the limits hold for letters to an
    // alliance too.
    if (req.title().empty() || !rules::fits(req.title(), rules::MAIL_TITLE_MAX)) return badRequest;
    if (req.content().empty() || !rules::fits(req.content(), rules::MAIL_CONTENT_MAX)) return badRequest;
    if (req.send_mail_type() == rules::MAIL_TO_ALLIANCE) return sendToAlliance(world, writer, req, resp);
    if (req.dest_names_size() > rules::constant(Constant::mailMultiSendLimit)) return tooManyReceivers;
    for (int i = 0; i < req.dest_names_size(); ++i) {
        // Ids and names run in parallel, and a name without an id is searched for. With three
        // names and one id, the first receiver is found by id and the other two by name.
        const Player* receiver =
            i < req.dest_ids_size() ? world.findPlayer(req.dest_ids(i)) : neighbourNamed(world, writer, req.dest_names(i));
        // An unknown receiver is noted and the loop goes on, but a receiver who has blocked the
        // writer ends the request with an error.
        if (!receiver) resp.add_fail_names(req.dest_names(i));
        else if (post(world, writer, *receiver, req)) resp.add_success_names(nameOf(*receiver));
        else return blockedByReceiver;
    }
    // Without names the loop did nothing, so the request is refused only here.
    return req.dest_names().empty() ? badRequest : done;
}

// --- the block list

int listBlocked(World& world, Player& player, const msg::GetBlackListInfoReq&, msg::GetBlackListInfoResp& resp) {
    for (int64_t id : player.GetExtension(state::mailbox).blocked()) {
        auto& entry = *resp.add_black_list_user_info();
        entry.set_user_id(id);
        const Player* other = world.findPlayer(id);
        // An entry whose player cannot be found keeps its bare id, with which it can still be
        // unblocked.
        if (!other) continue;
        entry.set_user_name(nameOf(*other));
        entry.set_alliance_name(other->game().user_info().user_alliance_info().name());
    }
    return done;
}

int block(World& world, Player& player, const msg::AddToBlackListReq& req, msg::AddToBlackListResp&) {
    const Player* other = world.findPlayer(req.hit_user_id());
    if (!other) return noSuchPlayer;
    // Comes before the limit, so blocking somebody twice succeeds even with a full list, and adds
    // no second entry.
    if (hasBlocked(player, idOf(*other))) return done;
    auto& box = *player.MutableExtension(state::mailbox);
    // Players cannot block themselves. With a limit of 50, the 50th entry is accepted and the 51st
    // refused.
    if (other == &player || box.blocked_size() >= rules::constant(Constant::blackListMax)) return badRequest;
    box.add_blocked(idOf(*other));
    return done;
}

int unblock(World& world, Player& player, const msg::RemoveFromBlackListReq& req, msg::RemoveFromBlackListResp&) {
    const Player* other = world.findPlayer(req.hit_user_id());
    auto& blocked = *player.MutableExtension(state::mailbox)->mutable_blocked();
    // Uses the id of the player found, as block() does when it stores one. If there is no such
    // player, the id from the request is taken, so old entries can be removed too. An id that is
    // not in the list changes nothing.
    blocked.erase(std::remove(blocked.begin(), blocked.end(), other ? idOf(*other) : req.hit_user_id()), blocked.end());
    return done;
}

// Keeps players blocked who get a new id by moving to another kingdom.
const OnMove staysBlocked{[](World& world, Player& was, Player& is) {
    // Searches all players, since a block is stored only with the one who made it. Just those who
    // had blocked the old id are edited, and the new id takes its place in the list.
    for (auto& [id, other] : world.all())
        if (hasBlocked(other, idOf(was)))
            std::ranges::replace(*world.editPlayer(id)->MutableExtension(state::mailbox)->mutable_blocked(), idOf(was), idOf(is));
}};

// Ties each request of the mailbox to its function above; a function without a row here would not
// be called by any request.
const Handler answers[] = {
    {msg::REQUEST_GET_MAIL_LIST, list},  {msg::REQUEST_READ_MAIL, markRead},       {msg::REQUEST_DELETE_MAIL, discard},
    {msg::REQUEST_MARK_MAIL, collect},   {msg::REQUEST_SEND_MAIL, sendLetter},     {msg::REQUEST_BLOCKLIST_GET, listBlocked},
    {msg::REQUEST_BLOCKLIST_ADD, block}, {msg::REQUEST_BLOCKLIST_REMOVE, unblock},
};

}  // namespace

}  // namespace server::mail

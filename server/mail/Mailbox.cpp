/*
 * Keeps each mail as a record of its own and carries it from sending to deletion. sendMail builds
 * a mail from a kind and its parameters, deliverMail stamps it and notifies the player, and
 * fileMail gives it a number and stores it. The time to expiry runs from the moment a mail is met,
 * which is the player's next sync, or at once for a player without an account. Mails prepared in a
 * player's mailbox are filed on arrival, and a move takes the stored ones along to the new player
 * id.
 */
#include "server/mail/Mailbox.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "rules/Constants.h"
#include "rules/Mail.h"
#include "server/JsonText.h"
#include "server/Mail.h"
#include "server/Players.h"

using nlohmann::json;

namespace server {

namespace {

// Parses and writes the whole text again for each change. The text must be valid JSON, or the
// parser throws.
std::string with(const std::string& object, const char* key, json value) {
    json all = json::parse(object);
    all[key] = std::move(value);
    return toJsonText(all);
}

json entries(const std::vector<rules::Amount>& amounts, const char* id = "id", const char* num = "num") {
    // Begun as an array, so an empty list is written as [] and not as null.
    json list = json::array();
    for (const auto& amount : amounts) list.push_back({{id, amount.id}, {num, amount.num}});
    return list;
}

int tabOf(int kind) {
    const auto* row = rules::mailType.find(kind);
    return row ? row->tab : rules::MAIL_INBOX;
}

const OnArrival takePrepared{[](World& world, Player& player) {
    if (!player.HasExtension(state::mailbox)) return;
    auto& prepared = *player.MutableExtension(state::mailbox)->mutable_prepared();
    for (auto& mail : prepared) {
        // A time that is already set stays, since fileMail, unlike deliverMail, does not touch it.
        if (!mail.has_send_time()) mail.set_send_time(int64_t(world.now()));
        fileMail(world, idOf(player), tabOf(mail.type_id()), mail);
    }
    prepared.Clear();
}};

const OnMove takeAlong{[](World& world, Player& was, Player& is) {
    for (auto [key, mail] : mailsOf(world, idOf(was))) {
        // The mail keeps its number, and with it its place in the order. It is copied before the
        // old record goes, because `mail` points to that record.
        world.edit<state::Mail>(keyOfMail(idOf(is), mail->bean().instance_id())) = *mail;
        world.erase<state::Mail>(key);
    }
}};

double expiryOf(const state::Mail& mail) {
    // 0 means no expiry: for collected mails, for those already marked, whose deletion is left to
    // the next sync, and for those the player has not met yet.
    bool stays = mail.tab() == rules::MAIL_COLLECTED || mail.expired() || !mail.has_met();
    return stays ? 0 : mail.met() + rules::constant(rules::Constant::mailActiveTime);
}

// Deletes an expired mail, or only marks it while the player is connected: the client still counts it.
void expire(World& world, int64_t key) {
    if (world.isConnected(ownerOfMail(key))) world.edit<state::Mail>(key).set_expired(true);
    else world.erase<state::Mail>(key);
}

const RecordTimer expiry{expiryOf, expire};

const OnSync countUnread{[](World& world, Player& player, msg::SyncDateResp& resp) {
    int unread[rules::MAIL_COLLECTED] = {};
    for (auto [key, mail] : mailsOf(world, idOf(player))) {
        // Tabs count from 1 here and from 0 for the client, so a mail's tab must lie between 1 and
        // MAIL_COLLECTED to stay within the array. The mail is read before the erase below ends
        // its record.
        if (!mail->bean().read_type() && !mail->expired()) ++unread[mail->tab() - 1];
        if (mail->expired()) world.erase<state::Mail>(key);
        else if (!mail->has_met()) world.edit<state::Mail>(key).set_met(world.now());
    }
    for (int tab = 0; tab < rules::MAIL_COLLECTED; ++tab) {
        auto& entry = *resp.add_mail_un_read();
        entry.set_tab_type(tab);
        entry.set_count(unread[tab]);
    }
}};

}  // namespace

MailParameters::MailParameters(std::initializer_list<std::variant<std::string, int64_t>> values) {
    auto all = nlohmann::json::object();
    for (const auto& value : values) {
        // The names are the places, counted from 1: the values "Bob" and 7 become
        // {"1":"Bob","2":7}.
        std::string name = std::to_string(all.size() + 1);
        std::visit([&](const auto& given) { all[name] = given; }, value);
    }
    text = toJsonText(all);
}

MailParameters MailParameters::ofJson(std::string object) {
    MailParameters parameters;
    parameters.text = std::move(object);
    return parameters;
}

MailParameters& MailParameters::at(const msg::Point& position) {
    text = with(text, "pos", {{"d", position.d()}, {"x", position.x()}, {"y", position.y()}});
    return *this;
}

MailParameters& MailParameters::rewards(const std::vector<rules::Amount>& items) {
    text = with(text, "rewards", rewardRecord(items));
    return *this;
}

std::string rewardRecord(const std::vector<rules::Amount>& items, const std::vector<rules::Amount>& allianceChests,
                         const std::vector<rules::Amount>& monthGifts) {
    return toJsonText({{"items", entries(items)},
                       {"allianceGifts", entries(allianceChests, "chestReward", "chestPara")},
                       {"monthGifts", entries(monthGifts)}});
}

void sendMail(World& world, int64_t userId, int kind, const MailParameters& parameters) {
    msg::MailBean mail;
    mail.set_type_id(kind);
    mail.set_extend_json(parameters.json());
    if (const Player* receiver = world.findPlayer(userId)) deliverMail(world, idOf(*receiver), tabOf(kind), std::move(mail));
}

std::vector<std::pair<int64_t, const state::Mail*>> mailsOf(const World& world, int64_t userId) {
    // Both ends belong to the range: for user 3 it runs from 3 << 32 to (4 << 32) - 1.
    return world.each<state::Mail>(keyOfMail(userId, 0), keyOfMail(userId + 1, 0) - 1);
}

void fileMail(World& world, int64_t userId, int tab, msg::MailBean mail) {
    mail.set_instance_id(world.next("mail"));
    auto& kept = world.edit<state::Mail>(keyOfMail(userId, mail.instance_id()));
    kept.set_tab(tab);
    if (!world.findPlayer(userId)->has_account()) kept.set_met(world.now());  // such a player may never log in
    *kept.mutable_bean() = std::move(mail);
}

void deliverMail(World& world, int64_t userId, int tab, msg::MailBean mail) {
    mail.set_send_time(int64_t(world.now()));
    fileMail(world, userId, tab, std::move(mail));
    msg::CommonNotify news;
    auto& bean = *news.add_common_notify_bean();
    bean.set_type(rules::NEW_MAIL_BEAN);
    bean.set_id(tab - 1);
    bean.set_count(1);
    world.push(userId, msg::REQUEST_NOTIFY_ID::COMMON_BEAN_ID.id, news);
}

bool hasBlocked(const Player& player, int64_t userId) {
    return std::ranges::count(player.GetExtension(state::mailbox).blocked(), userId) > 0;
}

}  // namespace server

// The account service: registration, login, e-mail address and password, and the list of servers.
#include <nlohmann/json.hpp>

#include "proto/requests/Kingdom.h"
#include "rules/Kingdoms.h"
#include "rules/Names.h"
#include "rules/Results.h"
#include "server/Account.h"
#include "server/Buffs.h"
#include "server/Kingdom.h"
#include "server/Players.h"
#include "server/Route.h"

namespace server::accounts {

namespace {

using nlohmann::json;

using enum rules::Result;
constexpr size_t LONGEST_ENTRY = 1000;  // characters in a field of a form; tokens from phones are long

// Wraps each answer in the same envelope: a result, 0 for success, and the data, which is null
// after an error.
WebReply reply(int result, const json& data = nullptr) { return {json{{"result", result}, {"data", data}}.dump()}; }

// Goes through all players until one matches, and asks for an editable player only then.
template <class Is>
Player* find(World& world, Is is) {
    for (auto& [id, player] : world.all())
        if (is(player.account())) return world.editPlayer(id);
    return nullptr;
}
// Finds a player by e-mail address. An exact match goes first: old accounts may differ only in case.
Player* byEmail(World& world, const std::string& email) {
    // Without this check, an empty address would match the first account that has none.
    if (email.empty()) return nullptr;
    Player* exactly = find(world, [&](const state::Account& account) { return account.email() == email; });
    std::string wanted = rules::folded(email);
    return exactly ? exactly
                   : find(world, [&](const state::Account& account) { return rules::folded(account.email()) == wanted; });
}
// Text that does not start with a number becomes id 0.
Player* byId(World& world, const std::string& id) { return world.editPlayer(std::strtoll(id.c_str(), nullptr, 10)); }

// Creates a player under the shield for beginners.
Player& newcomer(World& world) {
    Player& player = world.create();
    grantBuff(player, rules::NEWBIE_SHIELD);
    return player;
}

// The password comes from the caller, as typed or generated, and is not read from the account.
// Callers pass an empty one to keep it out of the answer.
json user(const Player& player, const std::string& password) {
    const auto& info = player.game().user_info();
    return {{"serverId", info.position().d()},
            {"id", info.id()},
            {"name", info.name()},
            {"email", player.account().email()},
            {"password", password}};
}

// Issues a token without any check, so callers must have verified or just set the password.
WebReply welcome(Player& player, const std::string& password) {
    return reply(0, {{"user", user(player, password)}, {"token", issueToken(player)}});
}

// Logs in a player whose password is generated, not typed.
WebReply welcomeWith(Player& player, const std::string& password) {
    // A generated password that already fits is left alone, so repeated logins with the same one
    // do not set it again.
    if (!hasPassword(player, password)) setPassword(player, password);
    return welcome(player, password);
}

// A missing field and one that is too long both come back empty, so callers need only one test. A
// field of 1001 characters is therefore treated as not filled in, not cut.
std::string field(const WebRequest& request, const std::string& name) {
    auto found = request.form.find(name);
    return found == request.form.end() || !rules::fits(found->second, LONGEST_ENTRY) ? "" : found->second;
}

const Route enrol{"POST", "/register", [](World& world, const WebRequest& request) {
                      std::string email = field(request, "email"), password = field(request, "password");
                      // Guests are handled first since they have neither address nor password.
                      // Their random password goes back in the answer, and they need it with their
                      // id for the next login.
                      if (field(request, "guest") == "true") return welcomeWith(newcomer(world), randomText());
                      if (email.empty() || password.empty()) return reply(badForm);
                      // Checked before newcomer(), so that a refused registration leaves no empty
                      // city behind.
                      if (byEmail(world, email)) return reply(emailTaken);
                      Player& player = newcomer(world);
                      player.mutable_account()->set_email(email);
                      setPassword(player, password);
                      return welcome(player, password);
                  }};

// Logs in with a platform account and its token. A user who comes for the first time gets a new city.
WebReply loginFromPhone(World& world, const WebRequest& request) {
    std::string name = field(request, "sdk") + ":" + field(request, "channelUserId"), token = field(request, "token");
    // Tests the user id by itself, because the joined name contains at least the colon and is
    // never empty.
    if (field(request, "channelUserId").empty() || token.empty()) return reply(badForm);
    Player* player = find(world, [&](const state::Account& account) { return account.sdk_user() == name; });
    if (!player) {
        player = &newcomer(world);
        player->mutable_account()->set_sdk_user(name);
    }
    if (!hasSdkToken(*player, token)) return reply(sdkRefused);
    // Players with an e-mail address know their password; it is not sent back.
    return player->account().has_email() ? welcome(*player, "") : welcomeWith(*player, passwordOf(token));
}

// The fields present choose the way in: `sdk` for a platform account, `id` for a guest, otherwise
// the e-mail address. An `id` that is present but empty still counts as a guest's, and leads to
// that error if nobody is found.
const Route login{"GET", "/login", [](World& world, const WebRequest& request) {
                      if (request.form.contains("sdk")) return loginFromPhone(world, request);
                      bool guest = request.form.contains("id");
                      std::string password = field(request, "password");
                      Player* player = guest ? byId(world, field(request, "id")) : byEmail(world, field(request, "email"));
                      if (!player) return reply(guest ? noSuchUser : noSuchEmail);
                      return hasPassword(*player, password) ? welcome(*player, password) : reply(wrongPassword);
                  }};

// Gives an account an address and a new password, after checking the current one. This also
// changes later logins from a phone: with an address set, loginFromPhone no longer replaces the
// password by one made from the token, so the typed one lasts.
const Route bind{"PUT", "/bind", [](World& world, const WebRequest& request) {
                     std::string email = field(request, "email"), password = field(request, "newPassword");
                     Player* player = byId(world, field(request, "id"));
                     if (!player) return reply(noSuchUser);
                     if (!hasPassword(*player, field(request, "password"))) return reply(wrongPassword);
                     if (email.empty() || password.empty()) return reply(badForm);
                     // The player's own address is accepted, which allows changing only the
                     // password.
                     if (Player* owner = byEmail(world, email); owner && owner != player) return reply(emailTaken);
                     player->mutable_account()->set_email(email);
                     setPassword(*player, password);
                     return reply(0, user(*player, password));
                 }};

const Route servers{
    "GET", "/server_list", [](World& world, const WebRequest&) {
        json list = json::array();
        for (int id : KINGDOMS) {
            // at() throws for an unknown id, so each entry of KINGDOMS needs a row in
            // nationConfig.
            const auto& nation = rules::nationConfig.at(id);
            auto lives = [id](const auto& entry) { return kingdomOf(entry.second) == id; };
            list.push_back({{"id", id}, {"ip", "127.0.0.1"}, {"time", nation.openTime}, {"open", nation.ifOpen == 1}});
            // Counts everyone who lives in the kingdom, whether connected or not.
            list.back()["userCount"] = std::count_if(world.all().begin(), world.all().end(), lives);
            msg::GetKingdomInfoResp kingdom;
            // Fills in the king's name, alliance and announcement; whatever it leaves unset is
            // listed as empty text.
            describe(world, id, kingdom);
            list.back()["alliance"] = kingdom.wonder_info().king_info().alliance_name();
            list.back()["user"] = kingdom.wonder_info().king_info().name();
            list.back()["announcement"] = kingdom.wonder_info().announcement();
        }
        return reply(0, list);
    }};

}  // namespace

}  // namespace server::accounts

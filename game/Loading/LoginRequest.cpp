#include "game/Loading/LoginRequest.h"

#include <nlohmann/json.hpp>

#include "game/ClientLog/LogProxy.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/LooseJson.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/System.h"
#include "game/Core/SystemDialog.h"
#include "game/Data/AccountFile.h"
#include "game/Data/ServerInfoData.h"
#include "game/Data/UserData.h"
#include "game/GoldMine/PlatformData.h"
#include "game/Loading/ServerStatus.h"
#include "game/Request/RequestHelper.h"
#include "platform/ChannelKitProxy.h"
#include "platform/Clock.h"
#include "platform/Http.h"
#include "platform/Json.h"
#include "proto/requests/Sync.h"
#include "rules/GoldMine.h"
#include "rules/Results.h"

namespace LoginRequest {

namespace {

using nlohmann::json;
namespace Http = platform::Http;
using AccountFile::Login;
using Form = std::map<std::string, std::string>;
using OnReply = std::function<void(const Http::Response&)>;

// The key in the account file that says who has chosen the account; missing in files of older versions.
constexpr const char* CHOSEN_BY = "chosenBy";
constexpr std::string_view PHONE = "phone", PLAYER = "player";

bool errorShown = false;  // whether this attempt has shown that the server is closed or cannot be reached
int attempt = 0;          // the number of the current login; late answers to earlier ones are ignored

void ask(Http::Request request, OnReply onReply) {
    Http::send(std::move(request), [mine = attempt, onReply = std::move(onReply)](const Http::Response& reply) {
        if (mine == attempt) onReply(reply);
    });
}

void giveUp(const std::string& why) {
    commonDialog2(GetLanByKey("提示"), why);
    failed();
}

// Passes the `data` of a successful reply to `go`; otherwise shows the error, and calls `failed`.
void read(const Http::Response& reply, const std::function<void(const json& data)>& go) {
    json body = platform::parseJson(reply.body);
    if (reply.status != 200) return giveUp(GetLanByKey("Network Timeout"));
    if (!body.is_object() || !body["result"].is_number()) return giveUp(GetLanByKey("服务器错误,连接失败"));
    if (int result = body["result"]) {
        RequestHelper::showErrorTip(result);
        return failed();
    }
    try {
        go(body["data"]);
    } catch (const json::exception&) {  // a value is missing, or of another type
        giveUp(GetLanByKey("服务器错误,连接失败"));
    }
}

std::string encode(const Form& form) {
    std::string text;
    for (auto& [key, value] : script_url_encode(form)) text += (text.empty() ? "" : "&") + key + "=" + value;
    return text;
}

int resultOf(const Http::Response& reply) {
    json body = platform::parseJson(reply.body);
    return body.is_object() && body["result"].is_number() ? int(body["result"]) : -1;
}

// Whether the service refuses the login as unknown or wrong; another login may work.
bool isUnknown(const Http::Response& reply) {
    int result = resultOf(reply);
    return result == rules::noSuchEmail || result == rules::noSuchUser || result == rules::wrongPassword;
}

void writeFunnel(const Http::Response& reply) {
    LogProxy::init4Launch();
    int result = resultOf(reply);
    if (reply.status != 200) LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 4, 1);
    else if (result == 0) LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 4);
    else if (result == rules::sdkUserTaken) LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 4, 2);
    else if (result == rules::sdkRefused) LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 4, 3);
}

// --- the account

// Returns the user's id, which some services send as a string.
int64_t idOf(const json& user) {
    const json& id = user.at("id");
    return (id.is_string() ? json::parse(id.get<std::string>()) : id).get<int64_t>();
}

void saveUser(const json& user, json more = json::object(), std::string_view chosenBy = PLAYER) {
    int64_t id = idOf(user);
    LooseJson known = LooseJson::parse(user.dump());
    std::string email = known["email"].text(), password = known["password"].text();
    // A player who has moved to another kingdom has a new id. The email address is still the same or, for an account without one,
    // the password that the service has generated.
    const char* mark = email.empty() ? "password" : "email";
    std::string own = known[mark].text();
    bool same = id == AccountFile::getUserId() || (!own.empty() && own == AccountFile::getText(mark));
    if (!same) more.update(AccountFile::linksFor(id));
    if (!same || chosenBy == PHONE) more[CHOSEN_BY] = chosenBy;
    if (!same || !password.empty()) more["password"] = password;  // phone logins return none: keeps the saved one
    bool isSure = !email.empty() && !password.empty() && more.contains("gameToken");  // a login with both has worked
    if (!same || isSure) more["asked"] = nullptr;
    more.update({{"userId", id}, {"serverId", known["serverId"].number()}, {"channel", VDConfigHelper::channel().channelId}});
    more.update({{"displayName", known["name"].text()}, {"email", email}});
    AccountFile::write(more);
}

void enter(const Http::Response& reply, const Done& done, std::string_view chosenBy = PLAYER) {
    writeFunnel(reply);
    read(reply, [&](const json& data) {
        saveUser(data.at("user"), {{"gameToken", data.at("token")}}, chosenBy);
        PlatformData::savePlatformInfo({});  // drops the social accounts of the previous player; `done` may add the new one's
        if (std::string id = AccountFile::getLink(); !id.empty()) PlatformData::savePlatformInfo({{rules::SOCIAL_PLATFORM, id}});
        getServerList();
        if (done) done();
    });
}

void sendRegister(const Form& form, OnReply onReply) {
    ++attempt;
    ask({Http::POST, VDConfigHelper::address(VDConfigHelper::getConfig().registerRequest), encode(form)}, std::move(onReply));
}
void sendLogin(const Form& form, OnReply onReply) {
    std::string text = encode(form);
    ++attempt;
    ask({Http::GET, VDConfigHelper::address(VDConfigHelper::getConfig().loginRequest) + "?" + text, text}, std::move(onReply));
}

Form formOf(const Login& login) {
    if (login.email.empty()) return {{"id", std::to_string(AccountFile::getUserId())}, {"password", login.password}};
    return {{"email", login.email}, {"password", login.password}};
}

// Tries the logins until the service knows one. If it knows none, registers a guest, unless an account is saved here.
void loginByAny(std::vector<Login> logins, Done done) {
    if (logins.empty()) return AccountFile::isUsed() ? stranded() : guestRegister(std::move(done));
    const Login login = logins.front();
    logins.erase(logins.begin());
    sendLogin(formOf(login), [=](const Http::Response& reply) {
        if (isUnknown(reply)) return loginByAny(logins, done);
        enter(reply, done);
    });
}

// --- an e-mail address for a guest

void sendBind(const Login& wanted, Done done, OnReply refused);

// After a refused binding: an earlier one may have succeeded although its answer was lost. Tries the logins that the player has
// asked for, and binds `wanted` to the account of the one that works.
void bindAfterLoss(const Login& wanted, std::vector<Login> asked, Done done, Done refused) {
    if (asked.empty()) return refused();
    Login next = asked.front();
    asked.erase(asked.begin());
    sendLogin(formOf(next), [=](const Http::Response& reply) {
        if (isUnknown(reply)) return bindAfterLoss(wanted, asked, done, refused);
        read(reply, [&](const json& data) {
            if (idOf(data.at("user")) != AccountFile::getUserId()) return bindAfterLoss(wanted, asked, done, refused);
            saveUser(data.at("user"), {{"gameToken", data.at("token")}});
            if (next == wanted) done();
            else sendBind(wanted, done, [](const Http::Response& last) { read(last, [](const json&) {}); });
        });
    });
}

void sendBind(const Login& wanted, Done done, OnReply refused) {
    int64_t userId = AccountFile::getUserId();
    Form form{{"email", wanted.email},
              {"newPassword", wanted.password},
              {"id", std::to_string(userId)},
              {"password", AccountFile::getText("password")}};
    Http::send({Http::PUT, VDConfigHelper::address(VDConfigHelper::getConfig().bindEmailRequest), encode(form)},
               [=](const Http::Response& reply) {
                   if (userId != AccountFile::getUserId()) return;  // another player has logged in meanwhile
                   if (int result = resultOf(reply); result == rules::wrongPassword || result == rules::emailTaken)
                       return refused(reply);
                   read(reply, [&](const json& data) {
                       saveUser(data);
                       if (done) done();
                   });
               });
}

// --- the server

// Returns false if the server is closed, and tells the player so, unless this attempt has already shown an error. An unknown
// status counts as open.
bool checkServerStatus(const Http::Response& reply) {
    if (reply.status != 200) {
        UserData::setCurrentServerStatus(0);  // an earlier status may be outdated
        commonDialog2(GetLanByKey("提示"), GetLanByKey("checkCurrentServerStatus Network Timeout"));
        return true;
    }
    auto [closed, message] = readServerStatus(reply.body);
    UserData::setCurrentServerStatus(closed);
    if (!closed || std::exchange(errorShown, true)) return !closed;
    CCDialogManager::clearupAll();
    CCPanelManager::clearup();
    systemDialog(message.empty() ? GetLanByKey("服务器正在维护,请稍后再试...") : message);
    failed();
    return false;
}

void checkCurrentServerStatus(int serverId, Done open) {
    std::string folder = VDConfigHelper::address(rules::definition.at("android_global").serverStatus);
    ask({.url = folder + "serverStatus_" + std::to_string(serverId)}, [open = std::move(open)](const Http::Response& reply) {
        if (checkServerStatus(reply)) open();
    });
}

void loginGame() {
    int serverId = int(AccountFile::getNumber("serverId"));
    const auto* server = ServerInfoData::getNationInfo(serverId);
    if (!server) return giveUp(GetLanByKey("连接服务器失败"));
    errorShown = false;
    // The status check and the connection run in parallel; the first request is sent when both have passed.
    auto oneMore = [answers = std::make_shared<int>(2)] {
        if (--*answers == 0) syncGameTime([] { ready(); }, [] { failed(); });
    };
    checkCurrentServerStatus(serverId, oneMore);
    RequestHelper::connect(server->ip, VDConfigHelper::loginPort(), [oneMore](bool connected) {
        onCheckServerInit(connected);
        if (connected) return oneMore();
        // Waits two seconds, since the status check may show a better reason.
        ScheduleController::schedule(0, 2, 1, [mine = attempt](double, double, int) {
            if (mine != attempt || std::exchange(errorShown, true)) return;
            systemDialog(GetLanByKey("连接服务器失败"));
            failed();
        });
    });
}

ServerInfoData::Server serverOf(const LooseJson& row) {
    ServerInfoData::Server server{row["id"].id(),     row["ip"].text(),   row["announcement"].text(), row["alliance"].text(),
                                  row["user"].text(), row["time"].text(), row["title"].text()};
    server.userCount = std::max(0, row["userCount"].id());
    server.open = row["open"].flag() || row["open"].number();
    return server;
}

}  // namespace

void registerEmail(const std::string& email, const std::string& password, Done done) {
    Login wanted{email, password};
    if (!AccountFile::isUsed()) AccountFile::addPendingLogin(wanted);
    sendRegister(formOf(wanted), [=](const Http::Response& reply) {
        if (resultOf(reply) != rules::emailTaken) return enter(reply, done);
        // The player's own first attempt may have taken the address, if its answer was lost.
        sendLogin(formOf(wanted), [=](const Http::Response& own) { enter(isUnknown(own) ? reply : own, done); });
    });
}
void guestRegister(Done done) {
    sendRegister({{"guest", "true"}}, [done = std::move(done)](const Http::Response& reply) { enter(reply, done); });
}
void login(const std::string& email, const std::string& password, Done done) {
    sendLogin(formOf({email, password}), [done = std::move(done)](const Http::Response& reply) { enter(reply, done); });
}

void loginAgain(Done done) {
    std::vector<Login> logins = AccountFile::pendingLogins();
    Login known{AccountFile::getText("email"), AccountFile::getText("password")};
    if (!known.password.empty()) logins.insert(logins.begin(), known);
    loginByAny(std::move(logins), std::move(done));
}

bool hasChosen() {
    if (!AccountFile::getUserId()) return false;
    std::string by = AccountFile::getText(CHOSEN_BY);
    return by.empty() ? !AccountFile::getText("email").empty() && !AccountFile::getText("password").empty() : by == PLAYER;
}
void setChosen(bool byPlayer) { AccountFile::write({{CHOSEN_BY, byPlayer ? PLAYER : PHONE}}); }

void sdkLogin(const std::string& userId, const std::string& token, const std::string& userName, Done done) {
    Form form{{"sdk", VDConfigHelper::channel().loginSDK},
              {"channel", std::to_string(platform::ChannelKitProxy::channelType())},
              {"channelUserId", userId},
              {"token", token},
              {"channelName", userName.empty() ? "default" : userName}};
    if (int serverId = userName.empty() ? 0 : AccountFile::getServerIdOf(userName)) form["serverId"] = std::to_string(serverId);
    sendLogin(form, [done = std::move(done)](const Http::Response& reply) { enter(reply, done, PHONE); });
}

void bindEmail(const std::string& email, const std::string& password, Done done) {
    Login wanted{email, password};
    std::vector<Login> asked = AccountFile::pendingLogins();
    AccountFile::addPendingLogin(wanted);
    if (!AccountFile::isKept()) return giveUp(GetLanByKey("存储空间不足,账号无法保存在此设备上"));
    sendBind(wanted, done, [=, mine = attempt](const Http::Response& reply) {
        if (mine != attempt) return;  // the login was cancelled or restarted; the next one tries this address, too
        // The saved password is wrong if the account was bound on another device, which sets a new password. If the player used
        // the same address there, `wanted` may work.
        bool isOld = resultOf(reply) == rules::wrongPassword;
        bindAfterLoss(wanted, isOld ? AccountFile::pendingLogins() : asked, done, [=] {
            AccountFile::removePendingLogin(wanted);
            if (isOld) stranded();
            else read(reply, [](const json&) {});
        });
    });
}

void getServerList(Done refreshed) {
    ask({.url = VDConfigHelper::address(VDConfigHelper::getConfig().serverListRequest)},
        [refreshed = std::move(refreshed)](const Http::Response& reply) {
            read(reply, [&](const json&) {
                std::vector<ServerInfoData::Server> servers;
                for (LooseJson row : LooseJson::parse(reply.body)["data"].elements()) servers.push_back(serverOf(row));
                ServerInfoData::syncServerData(std::move(servers));
                refreshed ? refreshed() : loginGame();
            });
        });
}

void leave() { ++attempt; }

ExpiringCallback<int> errorHandler(Done failed) {
    return atAnyTime([failed = std::move(failed)](int result) {
        failed();
        if (result == RequestHelper::noConnection) connectionLost();
        else if (result != rules::loginRefused) RequestHelper::showErrorTip(result);
    });
}

void syncGameTime(Done done, Done failed) {
    double sent = platform::Clock::now();
    auto set = [sent, done = std::move(done)](const msg::SyncTimeResp& resp) {
        System::setDirrefence((sent + platform::Clock::now()) / 2 - double(resp.time()));
        done();
    };
    RequestHelper::sendInBackground(msg::REQUEST_SYNC_TIME, {}, {.onData = set, .onError = errorHandler(std::move(failed))});
}

}  // namespace LoginRequest

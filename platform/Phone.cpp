/*
 * Plays the native side of a phone. A method is reported to the listener in `called` first, and
 * then answered by the game's window, from saved values or over HTTP. The account is kept in
 * `KeyValueStore` as a user id and a sealed token, and `login` creates it when none can be read.
 * The listeners, the window and the pending refusal are variables of this namespace, so a setter
 * affects the calls that come after it.
 */
#include "platform/Phone.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <optional>
#include <random>
#include <string_view>

#include "engine/Files.h"
#include "platform/Http.h"
#include "platform/KeyValueStore.h"
#include "platform/Secrets.h"

namespace platform::Phone {

namespace {

Kind ownKind = ios;
std::optional<Locale> ownLocale;

void log(const std::string& method, const Arguments& arguments) {
    // The variable is read once, at the first call; setting it later has no effect. Even an empty
    // value turns the log on.
    static const bool traced = std::getenv("VOSK_TRACE");
    if (!traced) return;
    std::clog << "phone: " << method;
    for (auto& [name, value] : arguments) std::clog << ' ' << name << '=' << value;
    std::clog << '\n';
}
// Not empty, since `onCall` puts `log` back when it gets an empty listener. Callers therefore use
// it without a check, unlike `told`.
std::function<void(const std::string&, const Arguments&)> called = log;
std::function<void(const std::string&)> told;
// The failure for one request. `login` and `askSocialNetwork` empty it as they report it, so the
// request after that works again.
std::string refusal;
Window window;

// Addresses that may be opened: web pages and app stores. Others could start a program on this machine.
constexpr std::string_view PAGES[] = {"https://", "itms-apps://", "market://"};

// Does what a phone would do when this method is called: shows a dialog, or restarts the game.
void act(const std::string& method, const Arguments& arguments) {
    // A missing argument gives an empty text. A method without "message" therefore shows no dialog
    // below.
    auto argument = [&](const char* name) {
        for (auto& [key, value] : arguments)
            if (key == name) return value;
        return std::string();
    };
    Dialog dialog{argument("title"), argument("message"), argument("okButtonName"), argument("cancelButtonName"), {}};
    // The address is copied into the handler, because `arguments` may be gone when the user
    // confirms.
    if (method == "setStrongUpdateDialog") dialog.confirmed = [url = argument("updateUrl")] { browse(url); };
    if (method == "isExitGame") dialog.confirmed = window.quit;
    if (!dialog.message.empty() && window.show) window.show(dialog);
    bool begins = method == "exitGame" || method == "loginConflict" || method == "restartGame";
    if (begins && window.restart) window.restart();
}

// The name shows the first four characters of the id: "48213377" becomes "Guest 4821". A shorter
// id is shown whole.
Account accountOf(const std::string& userId, const std::string& token) { return {userId, token, "Guest " + userId.substr(0, 4)}; }

// The name for encrypting a user's token, which is then useless for other users.
std::string sealedFor(const std::string& userId) { return "phoneToken of " + userId; }

// Reads the account without changing anything, so `hasAccount` can ask at no cost to the saved
// data. With nothing saved, the sealed text is too short for `unseal`, and the result is nullopt.
std::optional<Account> known() {
    std::string userId = KeyValueStore::getText("phoneUserId"), sealed = KeyValueStore::getText("phoneToken");
    auto token = Secrets::unseal(sealedFor(userId), sealed);
    if (!token) token = Secrets::unseal("phoneToken", sealed);  // the name in earlier versions
    return token ? std::optional(accountOf(userId, *token)) : std::nullopt;
}

// The id is part of the name under which the token is sealed. Both must be saved together, or the
// token no longer opens.
void keep(const Account& account) {
    KeyValueStore::set("phoneUserId", account.userId);
    KeyValueStore::set("phoneToken", Secrets::seal(Secrets::GAME, sealedFor(account.userId), account.accessToken));
    KeyValueStore::flush();
}

// Returns the phone's account, or creates one. An account that cannot be decrypted is saved under another name.
Account account() {
    if (auto former = known()) {
        // `known` also accepts the older name. A token that does not open under the user's own
        // name is sealed again here, so that the fallback is not needed next time.
        if (!Secrets::unseal(sealedFor(former->userId), KeyValueStore::getText("phoneToken"))) keep(*former);
        return *former;
    }
    // An id without a readable token: the sealed text is set aside as it is, since `keep` below
    // overwrites "phoneToken". The flush in `keep` saves this entry as well.
    if (std::string unread = KeyValueStore::getText("phoneUserId"); !unread.empty()) {
        KeyValueStore::set("phoneToken of " + unread, KeyValueStore::getText("phoneToken"));
        engine::complain("the account of this phone cannot be read; it is kept as that of " + unread);
    }
    std::random_device random;
    std::string token;
    // Joins eight random numbers in decimal. Each has up to 10 digits, so the token has at most
    // 80, and its length varies.
    for (int i = 0; i < 8; ++i) token += std::to_string(random());
    Account fresh = accountOf(std::to_string(random()), token);
    keep(fresh);
    return fresh;
}

}  // namespace

Kind kind() { return ownKind; }
void setKind(Kind kind) { ownKind = kind; }

Locale locale() {
    if (ownLocale) return *ownLocale;
    SDL_Locale* preferred = SDL_GetPreferredLocales();
    Locale first{"en", ""};
    // SDL may return no list, and an entry may have no country. The texts are copied into `first`
    // before the list is freed.
    if (preferred && preferred->language) first = {preferred->language, preferred->country ? preferred->country : ""};
    SDL_free(preferred);
    return first;
}
void setLocale(Locale locale) { ownLocale = std::move(locale); }

void browse(const std::string& address) {
    // Refuses spaces, control characters and bytes outside ASCII. Such bytes are negative or above
    // 127, depending on whether `char` is signed, and fail either way.
    bool isPlain = std::ranges::all_of(address, [](char c) { return c > ' ' && c < 127; });
    bool isPage = std::ranges::any_of(PAGES, [&](std::string_view scheme) { return address.starts_with(scheme); });
    if (!isPlain || !isPage) return engine::complain("an address was not opened, since it is no web page");
    if (window.browse) window.browse(address);
}

void call(const std::string& method, const Arguments& arguments) {
    called(method, arguments);
    // Drops the class in front of the name: "Game.exitGame" becomes "exitGame". Without a dot,
    // `rfind` gives npos, and npos + 1 is 0, which leaves the whole name.
    act(method.substr(method.rfind('.') + 1), arguments);
}
void onCall(std::function<void(const std::string&, const Arguments&)> listener) { called = listener ? std::move(listener) : log; }

void onEvent(std::function<void(const std::string&)> listener) { told = std::move(listener); }
void tell(const std::string& event) {
    if (told) told(event);
}

bool hasAccount() { return known().has_value(); }

void login(const std::string& method, LoginAnswer answer) {
    called(method, {});
    // The refusal is taken before `account` runs, so a refused login creates no account. Either
    // way, `answer` runs before `login` returns.
    std::string failure = std::exchange(refusal, {});
    if (!failure.empty()) return answer(failure, {});
    Account known = account();
    // The first upgrade makes up a social id, "94821" for the user "4821". Later upgrades keep it,
    // and from then on logins by other methods report it too.
    if (method == "guestUpgrade" && !KeyValueStore::has("phoneSocialId")) {
        KeyValueStore::set("phoneSocialId", "9" + known.userId);
        KeyValueStore::flush();
    }
    if (KeyValueStore::has("phoneSocialId")) known.bindArray = {{"facebook", KeyValueStore::getText("phoneSocialId")}};
    answer({}, known);
}

void askSocialNetwork(const std::string& method, const Arguments& arguments, const std::string& address, SocialAnswer answer) {
    // Returns before the refusal is looked at, so on a desktop a pending one stays for the next
    // login.
    if (kind() == desktop) return;
    called(method, arguments);
    if (!refusal.empty()) return answer(std::exchange(refusal, {}), {});
    // A refusal is answered at once, but this answer comes with the reply. A status other than 200
    // counts as failure, and the failure's text depends on the method.
    Http::send({.url = address}, [answer, invites = method == "FBInviteFriend"](const Http::Response& reply) {
        if (reply.status == 200) return answer("", reply.body);
        answer(invites ? "failed" : "QV_PLATFORM_GET_FIRENDLIST_FAIL", reply.body);
    });
}

void refuseLogin(std::string failure) { refusal = std::move(failure); }
void setWindow(Window given) { window = std::move(given); }

void getProductInfo(const std::map<std::string, double>& products,
                    std::function<void(const std::map<std::string, std::string>&)> answer) {
    if (kind() == desktop) return;
    std::map<std::string, std::string> prices;
    for (auto& [id, price] : products) {
        char text[32];
        // 0.5 becomes "$0.50". A longer text is cut to fit, and still ends with a null.
        std::snprintf(text, sizeof text, "$%.2f", price);
        prices[id] = text;
    }
    answer(prices);
}

void IOSpurchase(const std::string& productId, const AppStore::Payment& payment, AppStore::Outcome outcome) {
    called("IOSpurchase", {{"productId", productId}, {"orderNumber", payment.orderNumber}});
    AppStore::pay(payment, std::move(outcome));
}

}  // namespace platform::Phone

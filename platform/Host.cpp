/*
 * Answers the game's questions about its device and takes its calls to the platform. Without other
 * instructions it asks SDL for the language and logs the calls; `pretend`, `speak` and `onCall`
 * replace these answers.
 */
#include "platform/Host.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

#include <cstdio>
#include <iostream>
#include <optional>

namespace platform::Host {

namespace {

Kind pretended = ios;
std::optional<Locale> spoken;

void log(const std::string& method, const Arguments& arguments) {
    std::clog << "host: " << method;
    for (auto& [name, value] : arguments) std::clog << ' ' << name << '=' << value;
    std::clog << '\n';
}
std::function<void(const std::string&, const Arguments&)> called = log;

}  // namespace

Kind kind() { return pretended; }
void pretend(Kind kind) { pretended = kind; }

Locale locale() {
    if (spoken) return *spoken;
    SDL_Locale* preferred = SDL_GetPreferredLocales();
    Locale first{"en", ""};
    // The strings are copied before SDL_free releases the list. Without a list, the result stays
    // "en" with no country.
    if (preferred && preferred->language) first = {preferred->language, preferred->country ? preferred->country : ""};
    SDL_free(preferred);
    return first;
}
void speak(Locale locale) { spoken = std::move(locale); }
void call(const std::string& method, const Arguments& arguments) { called(method, arguments); }
// An empty listener restores the log, as calling an empty function would throw.
void onCall(std::function<void(const std::string&, const Arguments&)> listener) { called = listener ? std::move(listener) : log; }

void getProductInfo(const std::map<std::string, double>& products,
                    std::function<void(const std::map<std::string, std::string>&)> answer) {
    // On a desktop `answer` is not called; otherwise it is called before this returns. A price of
    // 5 becomes "$5.00".
    if (kind() == desktop) return;
    std::map<std::string, std::string> prices;
    for (auto& [id, price] : products) {
        char text[32];
        std::snprintf(text, sizeof text, "$%.2f", price);
        prices[id] = text;
    }
    answer(prices);
}

}  // namespace platform::Host

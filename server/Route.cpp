/*
 * Parses the bytes of an HTTP request into method, path and form, finds the answer registered for
 * them and formats the reply. Route constructors fill one shared table, which find searches.
 * readWebRequest keeps nothing between calls: the caller passes everything received so far each
 * time, until the result is whole or broken.
 */
#include "server/Route.h"

#include <algorithm>
#include <charconv>

namespace server {

namespace {

// 1 MiB, applied both to the bytes received and to the announced length of the body.
constexpr size_t largestRequest = 1 << 20;

std::map<std::pair<std::string, std::string>, Route::Answer>& routes() {
    // A local static exists as soon as the first Route constructor needs it, whatever the order in
    // which global objects are initialized.
    static std::map<std::pair<std::string, std::string>, Route::Answer> all;
    return all;
}

std::string decode(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        int code = 0;
        const char* next = text.data() + i + 1;
        // An escape counts only if both characters after the percent sign exist and parse: "%41"
        // gives "A", while "%zz" or a final "%4" stays as written.
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(next, next + 2, code, 16).ptr == next + 2) {
            plain += char(code);
            i += 2;
        } else {
            plain += text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

void readForm(std::string_view text, std::map<std::string, std::string>& form) {
    while (!text.empty()) {
        std::string_view pair = text.substr(0, text.find('&'));
        text.remove_prefix(std::min(text.size(), pair.size() + 1));
        size_t equals = std::min(pair.find('='), pair.size());
        // A repeated key keeps its last value. For "a=1&b", the second pair has no equals sign, so
        // b gets an empty value.
        form[decode(pair.substr(0, equals))] = decode(pair.substr(std::min(pair.size(), equals + 1)));
    }
}

std::string_view fieldOf(std::string_view lowerHead, std::string_view name) {
    // The line break in front keeps the name from matching the end of a longer field name. The 3
    // added below skips that break and the colon.
    size_t at = lowerHead.find("\r\n" + std::string(name) + ":");
    if (at == lowerHead.npos) return {};
    std::string_view value = lowerHead.substr(at + name.size() + 3);
    value = value.substr(0, value.find("\r\n"));
    size_t begin = value.find_first_not_of(" \t"), end = value.find_last_not_of(" \t");
    return begin == value.npos ? std::string_view() : value.substr(begin, end - begin + 1);
}

// Whether a page of another site sends the request: the browser then names an origin or a site, the game does not. The host must
// be a local name, since any domain can resolve to this machine (DNS rebinding).
bool isForeign(std::string_view lowerHead) {
    std::string_view host = fieldOf(lowerHead, "host"), origin = fieldOf(lowerHead, "origin");
    // Cuts off the port: "localhost:80" gives "localhost". Without a colon, rfind returns npos and
    // the host stays whole.
    std::string_view site = fieldOf(lowerHead, "sec-fetch-site"), name = host.substr(0, host.rfind(':'));
    return (!host.empty() && name != "127.0.0.1" && name != "localhost") ||
           (!origin.empty() && origin != "http://" + std::string(host)) ||
           (!site.empty() && site != "none" && site != "same-origin");
}

}  // namespace

std::string printable(std::string_view text) {
    std::string plain(text);
    std::ranges::replace_if(
        plain, [](unsigned char c) { return c < ' ' || c > '~'; }, '?');
    return plain;
}

Route::Route(const std::string& method, const std::string& path, Answer answer) { routes()[{method, path}] = std::move(answer); }

const Route::Answer* Route::find(const std::string& method, std::string_view path) {
    const Answer* best = nullptr;
    size_t longest = 0;
    for (auto& [key, answer] : routes()) {
        auto& [wanted, place] = key;
        // Only a place that ends in a slash matches by prefix, so "/login" does not answer
        // "/login2".
        bool fits = method == wanted && (path == place || (place.ends_with('/') && path.starts_with(place)));
        if (!fits || place.size() <= longest) continue;
        longest = place.size();
        best = &answer;
    }
    return best;
}

ReadRequest readWebRequest(std::string_view bytes) {
    ReadRequest read;
    size_t end = bytes.find("\r\n\r\n"), length = 0;
    // Set before the search for the end of the head matters, so that an endless head is also
    // refused.
    read.broken = bytes.size() > largestRequest;
    if (end == bytes.npos) return read;
    std::string_view head = bytes.substr(0, end), body = bytes.substr(end + 4);
    std::string lower(head);
    std::transform(lower.begin(), lower.end(), lower.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    std::string_view given = fieldOf(lower, "content-length");
    // Without a readable number the length stays 0, and the request is complete at the end of its
    // head.
    std::from_chars(given.data(), given.data() + given.size(), length);
    read.foreign = isForeign(lower);
    if (length > largestRequest) read.broken = true;
    if (body.size() < length) return read;

    std::string_view line = head.substr(0, head.find("\r\n"));
    size_t first = line.find(' '), last = line.rfind(' ');
    // The target lies between the first and the last space. The two are equal if there is one
    // space, or none.
    if (first == last) {
        read.broken = true;
        return read;
    }
    std::string_view target = line.substr(first + 1, last - first - 1);
    size_t question = std::min(target.find('?'), target.size());
    read.whole = true;
    read.request.method = line.substr(0, first);
    read.request.path = decode(target.substr(0, question));
    readForm(target.substr(std::min(target.size(), question + 1)), read.request.form);
    // Read after the URL, so the body's value wins when both give the same key.
    readForm(body.substr(0, length), read.request.form);
    return read;
}

std::string writeWebReply(const WebReply& reply) {
    return "HTTP/1.1 " + std::to_string(reply.status) + (reply.status == 200 ? " OK" : " No") +
           "\r\nContent-Type: " + reply.type + "\r\nContent-Length: " + std::to_string(reply.body.size()) +
           "\r\nConnection: close\r\n\r\n" + reply.body;
}

}  // namespace server

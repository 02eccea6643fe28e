#include "server/Route.h"

#include <algorithm>
#include <charconv>

namespace server {

namespace {

constexpr size_t largestRequest = 1 << 20;

std::map<std::pair<std::string, std::string>, Route::Answer>& routes() {
    static std::map<std::pair<std::string, std::string>, Route::Answer> all;
    return all;
}

std::string decode(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        int code = 0;
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(&text[i + 1], &text[i + 3], code, 16).ptr == &text[i + 3]) {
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
        form[decode(pair.substr(0, equals))] = decode(pair.substr(std::min(pair.size(), equals + 1)));
    }
}

}  // namespace

Route::Route(const std::string& method, const std::string& path, Answer answer) { routes()[{method, path}] = std::move(answer); }

const Route::Answer* Route::find(const std::string& method, std::string_view path) {
    const Answer* best = nullptr;
    size_t longest = 0;
    for (auto& [key, answer] : routes()) {
        auto& [wanted, place] = key;
        bool fits = method == wanted && (path == place || (place.ends_with('/') && path.starts_with(place)));
        if (fits && place.size() > longest) longest = place.size(), best = &answer;
    }
    return best;
}

ReadRequest readWebRequest(std::string_view bytes) {
    ReadRequest read;
    size_t end = bytes.find("\r\n\r\n"), length = 0;
    read.broken = bytes.size() > largestRequest;
    if (end == bytes.npos) return read;
    std::string_view head = bytes.substr(0, end), body = bytes.substr(end + 4);
    std::string lower(head);
    std::transform(lower.begin(), lower.end(), lower.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    if (size_t at = lower.find("\r\ncontent-length: "); at != lower.npos)
        std::from_chars(&lower[at + 18], lower.data() + lower.size(), length);
    if (length > largestRequest) read.broken = true;
    if (body.size() < length) return read;

    std::string_view line = head.substr(0, head.find("\r\n"));
    size_t first = line.find(' '), last = line.rfind(' ');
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
    readForm(body.substr(0, length), read.request.form);
    return read;
}

std::string writeWebReply(const WebReply& reply) {
    return "HTTP/1.1 " + std::to_string(reply.status) + (reply.status == 200 ? " OK" : " No") +
           "\r\nContent-Type: " + reply.type + "\r\nContent-Length: " + std::to_string(reply.body.size()) +
           "\r\nConnection: close\r\n\r\n" + reply.body;
}

}  // namespace server

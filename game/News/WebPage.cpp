/*
 * Turns an HTML page into a flat list of text and picture blocks without building a tree.
 * readWebPage walks from tag to tag and gathers raw markup in one open block; a heading or block
 * element closes it, and plain then resolves its entities through meaningOf. sourceOf takes a
 * picture's address as the tag has it, so resolveAddress is needed afterwards to make it complete.
 * Tag names are found in a folded copy and the text is cut from the original, so folding must keep
 * the position of each byte.
 */
#include "game/News/WebPage.h"

#include <algorithm>
#include <charconv>
#include <map>

#include "engine/Font.h"
#include "game/Core/Texts.h"
#include "rules/Names.h"

namespace {

// Bounds the work for one page: 64 << 10 is 65536 bytes, and no further tag is read once there are
// 200 blocks.
constexpr size_t LONGEST_PAGE = 64 << 10, MOST_BLOCKS = 200;
constexpr auto none = std::string_view::npos;

// Returns the text for an entity such as &mdash; or &#8212;, or an empty string if it is unknown.
std::string meaningOf(std::string_view entity) {
    static const std::map<std::string_view, const char*> names{
        {"amp", "&"},   {"lt", "<"},     {"gt", ">"},    {"quot", "\""}, {"apos", "'"},   {"nbsp", " "},  {"mdash", "—"},
        {"ndash", "–"}, {"hellip", "…"}, {"lsquo", "‘"}, {"rsquo", "’"}, {"sbquo", "‚"},  {"ldquo", "“"}, {"rdquo", "”"},
        {"bdquo", "„"}, {"laquo", "«"},  {"raquo", "»"}, {"bull", "•"},  {"middot", "·"}, {"times", "×"}, {"deg", "°"},
        {"euro", "€"},  {"copy", "©"},   {"reg", "®"},   {"trade", "™"}, {"rarr", "→"},   {"szlig", "ß"}, {"auml", "ä"},
        {"ouml", "ö"},  {"uuml", "ü"},   {"Auml", "Ä"},  {"Ouml", "Ö"},  {"Uuml", "Ü"},   {"eacute", "é"}};
    // Names are case-sensitive: "Auml" and "auml" are different letters.
    if (!entity.starts_with('#')) {
        auto found = names.find(entity);
        return found == names.end() ? "" : found->second;
    }
    bool hexadecimal = entity.size() > 1 && (entity[1] == 'x' || entity[1] == 'X');
    std::string_view digits = entity.substr(hexadecimal ? 2 : 1);
    uint32_t letter = 0;
    // The whole rest must be a number: "#8212" and "#x2014" both give the long dash, while "#12x",
    // a lone "#" and a number beyond 32 bits are rejected. Control characters, below the space,
    // are rejected too.
    auto [end, error] = std::from_chars(digits.begin(), digits.end(), letter, hexadecimal ? 16 : 10);
    if (error != std::errc() || end != digits.end() || letter < ' ') return {};
    std::string text = engine::encode(std::u32string(1, letter));
    return rules::fits(text, 1) ? text : "";
}

// Resolves entities, trims the text, and collapses white space.
std::string plain(std::string_view markup) {
    std::string text;
    for (const std::string& word : StringSplit(markup)) {
        if (!text.empty()) text += ' ';
        // Each entity is resolved once and its result is not read again, so "&amp;lt;" becomes
        // "&lt;" and not "<".
        for (std::string_view rest = word; !rest.empty();) {
            size_t end = rest[0] == '&' ? rest.find(';') : none;
            std::string meaning = end == none ? "" : meaningOf(rest.substr(1, end - 1));
            // Without a known meaning, one byte is copied and the scan goes on behind it. A lone
            // "&" thus stays visible, and letters of several bytes pass through unchanged.
            text += meaning.empty() ? std::string(1, rest[0]) : meaning;
            rest.remove_prefix(meaning.empty() ? 1 : end + 1);
        }
    }
    return text;
}

// Returns the address as written in the tag, with entities resolved, or an empty string without
// one. In <img src="a.png" the search finds position 5, the quote is at 9, and the address runs
// from 10 up to the quote at 15. If the closing mark is missing, the rest of the tag is taken.
std::string sourceOf(std::string_view tag) {
    size_t at = rules::folded(tag).find("src=");
    if (at == none || (at += 4) >= tag.size()) return {};
    char mark = ' ';  // the character that ends the address
    if (tag[at] == '"' || tag[at] == '\'') mark = tag[at++];
    return plain(tag.substr(at, tag.find(mark, at) - at));
}

// Elements that separate paragraphs.
constexpr std::string_view blockElements[] = {
    "address", "article", "aside", "blockquote", "br",  "caption", "dd",      "details", "div",    "dl", "dt",  "figcaption",
    "figure",  "footer",  "h1",    "h2",         "h3",  "h4",      "h5",      "h6",      "header", "hr", "img", "li",
    "main",    "nav",     "ol",    "p",          "pre", "section", "summary", "table",   "tr",     "ul"};

bool isOneOf(std::string_view name, std::initializer_list<std::string_view> names) { return std::ranges::count(names, name); }

}  // namespace

std::vector<WebBlock> readWebPage(std::string_view html) {
    html = html.substr(0, LONGEST_PAGE);
    const std::string lower = rules::folded(html);
    std::vector<WebBlock> blocks;
    WebBlock open{WebBlock::paragraph, ""};
    // Closes the open block and starts one of the given kind. Blocks without text are dropped, so
    // adjacent tags such as </div><div> leave no gaps in the list.
    auto begin = [&](WebBlock::Kind kind) {
        if (std::string text = plain(open.text); !text.empty()) blocks.push_back({open.kind, text});
        open = {kind, ""};
    };
    for (size_t at = 0; at < html.size() && blocks.size() < MOST_BLOCKS;) {
        size_t start = std::min(html.find('<', at), html.size());
        open.text += html.substr(at, start - at);
        size_t end = html.substr(start).starts_with("<!--") ? html.find("-->", start) : html.find('>', start);
        // No tag follows, or the page was cut inside one. The text before it is already in the
        // open block, and the last begin stores it.
        if (end == none) break;
        // In a comment, `end` is at "-->", so the bracket is searched from there; in a tag it is
        // `end` itself.
        at = html.find('>', end) + 1;
        // The search starts one character late so that the slash of a closing tag stays in the
        // name: </p> gives "/p", but <br/> gives "br".
        std::string name = lower.substr(start + 1, lower.find_first_of(" \t\r\n>/", start + 2) - start - 1);
        // Jumps to the closing tag, because a "<" in a script is not markup. If there is none,
        // `at` becomes npos and the loop ends.
        if (isOneOf(name, {"script", "style", "title"})) at = lower.find("</" + name, at);
        else if (name == "h1") begin(WebBlock::title);
        else if (isOneOf(name, {"h2", "h3", "h4", "h5", "h6"})) begin(WebBlock::subtitle);
        else if (std::ranges::count(blockElements, name.substr(name.starts_with('/')))) {
            // A paragraph right after the bullet must not close the block, or the bullet would
            // stand alone above its text.
            bool followsBullet = plain(open.text) == "•" && !name.starts_with('/');  // <li><p>
            if (!followsBullet) begin(WebBlock::paragraph);
        }
        // The block holds at most a bullet here, so the assignment loses no text.
        if (name == "li") open.text = "• ";
        // Cells do not separate blocks, so a row becomes one paragraph; the space keeps the words
        // of neighbouring cells apart.
        if (isOneOf(name, {"td", "th"})) open.text += ' ';
        if (name == "img") blocks.push_back({WebBlock::picture, sourceOf(html.substr(start, end - start))});
    }
    begin(WebBlock::paragraph);
    return blocks;
}

std::string resolveAddress(const std::string& page, const std::string& picture) {
    // The scheme and host, without the slash behind them; the whole address if no slash follows
    // the host.
    std::string site = page.substr(0, page.find('/', page.find("//") + 2));
    if (picture.empty() || picture.starts_with("//") || std::ranges::any_of(picture, [](unsigned char c) { return c <= ' '; }))
        return {};
    // A colon is taken as the sign of a full address. The slash after the site matters: without
    // it, a longer host name that begins with the same letters would match.
    if (picture.find(':') != none) return picture.starts_with(site + "/") ? picture : "";
    // A leading slash counts from the root of the site, anything else from the folder of the page:
    // on news/1.html, img/a.png becomes news/img/a.png.
    return picture.starts_with('/') ? site + picture : page.substr(0, page.rfind('/') + 1) + picture;
}

// What can be read on a web page: its headings, paragraphs and pictures, in their order. Scripts, styles, links and all other
// markup are passed over.
#pragma once

#include <string>
#include <string_view>
#include <vector>

struct WebBlock {
    enum Kind { title, subtitle, paragraph, picture } kind;
    std::string text;  // of a picture, its address as the page gives it
    bool operator==(const WebBlock&) const = default;
};

std::vector<WebBlock> readWebPage(std::string_view html);

// Where a picture of the page lies; empty for one that is not of the page's own site.
std::string resolveAddress(const std::string& page, const std::string& picture);

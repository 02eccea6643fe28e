// Reads the headings, paragraphs and pictures of a web page, in their order. Scripts, styles, links and all other markup are
// ignored.
#pragma once

#include <string>
#include <string_view>
#include <vector>

struct WebBlock {
    enum Kind { title, subtitle, paragraph, picture } kind;
    std::string text;  // for a picture: its address as written in the page
    bool operator==(const WebBlock&) const = default;
};

std::vector<WebBlock> readWebPage(std::string_view html);

// Returns the full address of a picture, or an empty string if it is not on the site of the page.
std::string resolveAddress(const std::string& page, const std::string& picture);

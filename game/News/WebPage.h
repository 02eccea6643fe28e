// Reads the headings, paragraphs and pictures of a web page, in their order. Links become plain text; scripts and styles are
// left out.
#pragma once

#include <string>
#include <string_view>
#include <vector>

struct WebBlock {
    enum Kind { title, subtitle, paragraph, picture } kind;
    std::string text;  // for a picture: its address, which may be relative
    bool operator==(const WebBlock&) const = default;
};

std::vector<WebBlock> readWebPage(std::string_view html);

// Returns the full address of a picture, or an empty string if it is invalid or on another site.
std::string resolveAddress(const std::string& page, const std::string& picture);

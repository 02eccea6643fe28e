/*
 * Loads an XML asset and turns the byte offsets that pugixml reports into line numbers for
 * messages.
 */
#include "engine/XmlFile.h"

#include <algorithm>

#include "engine/Files.h"

namespace engine {

XmlFile::XmlFile(std::string file) : name(std::move(file)) {
    auto content = Files::read(name);
    if (!content) {
        engine::complain(name + ": no such file");
        return;
    }
    text = std::move(*content);
    auto result = document.load_string(text.c_str());
    if (!result) complain(result.offset, result.description());
}

void XmlFile::complain(ptrdiff_t offset, const std::string& what) const {
    auto line = 1 + std::count(text.begin(), text.begin() + std::clamp<ptrdiff_t>(offset, 0, ptrdiff_t(text.size())), '\n');
    engine::complain(name + ":" + std::to_string(line) + ": " + what);
}

void XmlFile::complain(pugi::xml_node where, const std::string& what) const { complain(where.offset_debug(), what); }

}  // namespace engine

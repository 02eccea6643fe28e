#include "tools/layouts/Sources.h"

#include <algorithm>
#include <filesystem>
#include <functional>
#include <regex>

#include "engine/Files.h"

namespace {

// Calls `found` for each match of the pattern in the text, with the line number of the match.
void scan(const std::string& text, const std::regex& pattern, const std::function<void(const std::smatch&, int line)>& found) {
    int line = 1;
    auto counted = text.begin();
    for (std::sregex_iterator it(text.begin(), text.end(), pattern), end; it != end; ++it) {
        line += int(std::count(counted, (*it)[0].first, '\n'));
        counted = (*it)[0].first;
        found(*it, line);
    }
}

const std::regex declaration(R"(\bclass (\w+)[^;{()]*:\s*public (\w+))");
const std::regex layout(R"re(([+<]\s*)?"([\w-]*\.lyt)")re");
const std::regex unknownLayout(R"re(Layout::load\([^"]|[^\w:.>]load\([^")])re");
const std::regex outlet(R"re(\b(?:node|find)<[\w:]+>\("(\w+)"\)|\bnode\("(\w+)"\))re");
// Matches lookups in a part of a screen, such as a cell of a list. The layout of the part may belong to another screen.
const std::regex ofCell(R"re(\bget<[\w:]+>\("(\w+)"\))re");
const std::regex naming(R"re(\bsetName\("(\w+)"\))re");

}  // namespace

Sources::Sources(const std::string& folder) {
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        const auto& path = entry.path();
        if (path.extension() != ".cpp" && path.extension() != ".h") continue;
        read(path.string(), screens[(path.parent_path() / path.stem()).string()]);
    }
    for (auto& [home, screen] : screens)
        for (auto& name : screen.classes) homes[name] = home;
    for (auto& [home, screen] : screens) {
        std::set<std::string> bases = screen.bases;
        for (bool grown = true; grown;) {
            size_t before = bases.size();
            for (auto& base : std::set(bases))
                if (auto found = homes.find(base); found != homes.end()) bases.merge(std::set(screens.at(found->second).bases));
            grown = bases.size() > before;
        }
        if (bases.contains("CommonTopPanel")) pages.insert(screen.layouts.begin(), screen.layouts.end());
    }
}

void Sources::read(const std::string& path, Screen& screen) {
    std::string text = engine::Files::readPath(path).value_or("");
    // Removes comments, since the patterns would also match examples in them.
    text = std::regex_replace(text, std::regex("//[^\n]*"), "");
    if (path.ends_with(".cpp")) screen.file = path;
    scan(text, declaration, [&](auto& match, int) {
        screen.classes.insert(match[1]);
        screen.bases.insert(match[2]);
    });
    scan(text, layout, [&](auto& match, int) {
        std::string name = match[2];
        if (match[1].matched || name[0] == '.') screen.composes = true;
        else screen.layouts.insert(name);
    });
    if (std::regex_search(text, unknownLayout)) screen.composes = true;
    scan(text, outlet, [&](auto& match, int line) { screen.lookups.emplace_back(line, match[1].matched ? match[1] : match[2]); });
    scan(text, ofCell, [&](auto& match, int line) { screen.cellLookups.emplace_back(line, match[1]); });
    scan(text, naming, [&](auto& match, int) { screen.codeNames.insert(match[1]); });
}

// Collects the layouts of a screen and of its base classes, and the names that their code gives to nodes. Returns false if the
// list of layouts may be incomplete, because the code composes names of layouts at run time.
bool Sources::collect(const Screen& screen, std::set<std::string>& layouts, std::set<std::string>& codeNames) const {
    layouts.insert(screen.layouts.begin(), screen.layouts.end());
    codeNames.insert(screen.codeNames.begin(), screen.codeNames.end());
    bool known = !screen.composes;
    for (auto& base : screen.bases)
        if (auto found = homes.find(base); found != homes.end() && &screens.at(found->second) != &screen)
            known = collect(screens.at(found->second), layouts, codeNames) && known;
    return known;
}

std::vector<std::string> Sources::faults(const Names& names) const {
    std::vector<std::string> faults;
    std::set<std::string> anywhere;
    for (auto& [layout, nodes] : names) anywhere.insert(nodes.begin(), nodes.end());
    for (auto& [home, screen] : screens) anywhere.insert(screen.codeNames.begin(), screen.codeNames.end());
    for (auto& [home, screen] : screens) {
        auto at = [&file = screen.file](int line) { return file + ":" + std::to_string(line) + ": "; };
        for (auto& [line, name] : screen.cellLookups)
            if (!anywhere.contains(name)) faults.push_back(at(line) + "no layout has a " + name);
        std::set<std::string> layouts, there;
        if (screen.layouts.empty() || !collect(screen, layouts, there)) continue;
        for (auto& layout : layouts)
            if (auto found = names.find(layout); found != names.end()) there.insert(found->second.begin(), found->second.end());
        for (auto& [line, name] : screen.lookups)
            if (!there.contains(name)) faults.push_back(at(line) + "none of the screen's layouts has a " + name);
    }
    return faults;
}

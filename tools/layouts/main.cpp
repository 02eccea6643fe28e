// Saves a picture of a layout, or checks layouts for faults, without running the game.
//
//     tools/preview farmPanel.lyt farm.png [--language De] [--size 1080x2400]
//     tools/preview --check [PART OF A NAME]
//
// `--check` checks all layouts, or those with this part in the name of their file or folder, in several languages
// and window sizes.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <iostream>
#include <map>
#include <set>

#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"
#include "engine/Stage.h"
#include "engine/Tabs.h"
#include "game/Vosk.h"
#include "tools/layouts/Faults.h"
#include "tools/layouts/LayoutPreview.h"

using engine::Node, engine::Stage;

namespace {

const char* const languages[] = {"En", "De", "Ru", "Chn", "Cht"};
constexpr std::pair<int, int> windows[] = {{1536, 2048}, {640, 960}, {960, 1600}, {1080, 2400}};

void collectNames(const Node& node, std::set<std::string>& names) {
    if (!node.name().empty()) names.insert(node.name());
    for (auto& child : node.children()) collectNames(*child, names);
}

// Selects the next tab of a tab control in the node. Returns false if all tabs have been shown.
bool turnPage(Node& node) {
    auto* tabs = dynamic_cast<engine::Tabs*>(&node);
    if (tabs && tabs->selected() + 1 < tabs->count()) {
        tabs->switchToTab(tabs->selected() + 1);
        return true;
    }
    auto& below = node.children();
    return std::any_of(below.begin(), below.end(), [](auto& child) { return child->visible() && turnPage(*child); });
}

// Collects faults, and prints each of them once, with the languages or window sizes in which it occurs.
class Report {
 public:
    void add(const std::string& fault, const std::string& details = "", const std::string& where = "") {
        auto [entry, isNew] = faults.emplace(fault, details);
        if (isNew) order.push_back(fault);
        if (!where.empty() && places[fault].insert(where).second) entry->second += isNew ? " (" + where : ", " + where;
    }
    size_t print() const {
        for (auto& fault : order) std::cout << fault << faults.at(fault) << (places.contains(fault) ? ")\n" : "\n");
        return order.size();
    }

 private:
    std::vector<std::string> order;
    std::map<std::string, std::string> faults;
    std::map<std::string, std::set<std::string>> places;
};

int check(const std::string& project, const std::string& part) {
    Sources sources(project + "/game");
    std::map<std::string, std::string> layouts;  // "a.lyt" -> "folder/a.lyt"
    Report report;
    for (auto& entry : std::filesystem::recursive_directory_iterator(project + "/assets/layouts")) {
        std::string name = entry.path().filename();
        std::string place = entry.path().parent_path().filename() / name;
        if (!name.ends_with(".lyt") || place.find(part) == place.npos) continue;
        auto [known, isNew] = layouts.emplace(name, place);
        if (!isNew) report.add(name + ": there is " + known->second + " already");
    }
    std::string current;
    engine::onComplaints([&](const std::string& line) {
        // Ignores complaints about texts that the game's code would complete: texts with a placeholder such as "$title", or with
        // a space at their end.
        bool piece = line.find('$') != line.npos || line.ends_with(' ');
        if (!piece) report.add(current + ": " + line);
    });
    Sources::Names names;
    for (const char* language : languages) {
        Vosk::setLanguage(language);
        for (auto [width, height] : windows) {
            Stage::get().resize(width, height);
            auto tell = [&](const std::vector<Fault>& faults, const std::string& where) {
                for (auto& fault : faults) report.add(current + ": " + fault.place + " " + fault.what, fault.details, where);
            };
            for (auto& [layout, place] : layouts) {
                current = layout;
                auto scene = engine::make<Node>();
                Stage::get().show(scene);
                LayoutPreview::show(layout, sources, *scene);
                do {
                    Stage::get().frame(.01f, false);
                    collectNames(*scene, names[layout]);
                    tell(Faults::ofTexts(*scene, false), language);
                    if (language == languages[0])
                        tell(Faults::ofTouches(*scene), std::to_string(width) + "x" + std::to_string(height));
                } while (turnPage(*scene));
            }
        }
    }
    if (part.empty())
        for (auto& fault : sources.faults(names)) report.add(fault);
    size_t faults = report.print();
    std::cout << layouts.size() << " layouts, " << faults << " faults\n";
    return faults > 0 || layouts.empty();
}

int draw(const std::string& project, const std::string& layout, const std::string& picture, const std::string& language,
         int width, int height) {
    Vosk::setLanguage(language);
    if (!Stage::get().openWindow({width, height, "preview", false})) return 1;
    Sources sources(project + "/game");
    auto scene = engine::make<Node>();
    Stage::get().show(scene);
    scene->make<engine::ColorBox>(engine::Color{57, 67, 76, 255})->setSize({4000, 4000});
    LayoutPreview::show(layout, sources, *scene);
    LayoutPreview::guessTexts(*scene);
    for (int i = 0; i < 60; ++i) Stage::get().frame(1 / 30.f);  // plays two seconds, so that animations have started
    return !Stage::get().saveShot(picture);
}

}  // namespace

int main(int count, char** arguments) {
    std::vector<std::string> words;
    std::string language = "En", project = count > 1 ? arguments[1] : ".";
    int width = 960, height = 1600;
    for (int i = 2; i < count; ++i) {
        std::string word = arguments[i];
        if (word == "--language" && i + 1 < count) language = arguments[++i];
        else if (word == "--size" && i + 1 < count) std::sscanf(arguments[++i], "%dx%d", &width, &height);
        else words.push_back(word);
    }
    Vosk::findAssets(project);
    if (!words.empty() && words[0] == "--check") return check(project, words.size() > 1 ? words[1] : "");
    if (words.size() == 2) return draw(project, words[0], words[1], language, width, height);
    std::cerr << "tools/preview NAME.lyt OUT.png [--language De] [--size 1080x2400]\ntools/preview --check [PART OF A NAME]\n";
    return 2;
}

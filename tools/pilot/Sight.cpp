/*
 * Answers questions about what the stage shows by walking the tree of nodes. `shows` goes down
 * from a node to its labels, `nameOf` goes up to the nearest name, and `canSee` asks the stage
 * itself, a second time without toasts if needed. `isKnown` needs no stage: it searches the
 * project's files for the names in an address.
 */
#include "tools/pilot/Sight.h"

#include <algorithm>
#include <filesystem>
#include <sstream>

#include "engine/EditBox.h"
#include "engine/Files.h"
#include "engine/Label.h"
#include "engine/ScrollingText.h"
#include "engine/Stage.h"
#include "game/Core/Frame/Screen.h"

namespace Sight {

bool shows(engine::Node& node, const std::function<bool(const std::string&)>& wanted) {
    // A hidden node hides its whole subtree, so its children are not searched.
    if (!node.visible()) return false;
    if (auto* label = dynamic_cast<engine::Label*>(&node); label && wanted(label->text())) return true;
    for (auto& child : node.children())
        if (shows(*child, wanted)) return true;
    return false;
}

std::optional<std::string> textOf(engine::Node& node) {
    if (auto* label = dynamic_cast<engine::Label*>(&node)) return label->text();
    if (auto* button = dynamic_cast<engine::Button*>(&node)) return button->text();
    if (auto* box = dynamic_cast<engine::EditBox*>(&node)) return box->text();
    if (auto* scrolling = dynamic_cast<engine::ScrollingText*>(&node)) return scrolling->text();
    return {};
}

std::string nameOf(const engine::Node& node) {
    for (const engine::Node* each = &node; each; each = each->parent()) {
        // The node's own name goes before the name of a screen whose layer it is.
        if (!each->name().empty()) return each->name();
        for (const Screen* screen : Screen::all())
            if (&screen->layer() == each) return screen->name();
    }
    return "a node without a name";
}

// Returns true if the player can see the node. Ignores toasts in front of the node, since they disappear by themselves.
bool canSee(engine::Node& node) {
    auto& stage = engine::Stage::get();
    engine::Rect box = node.worldBounds();
    // A node without a size may draw anywhere, so this checks the whole stage.
    if (box.w <= 0 || box.h <= 0) box = {0, 0, stage.size().w, stage.size().h};
    if (stage.shows(node, box)) return true;
    // The layer is hidden only during the second check. A layer that was not on screen returns
    // above, so the last `setVisible` does not reveal it.
    Screen* toasts = Screen::named("Tips");
    if (!toasts || !toasts->layer().onScreen()) return false;
    toasts->layer().setVisible(false);
    bool seen = stage.shows(node, box);
    toasts->layer().setVisible(true);
    return seen;
}

bool isKnown(const std::string& address, const std::string& project) {
    // The files are read once, at the first call, so the `project` of later calls has no effect.
    static const std::string all = [&] {
        std::string texts;
        for (const char* folder : {"/game", "/assets/layouts"})
            for (auto& entry : std::filesystem::recursive_directory_iterator(project + folder))
                if (entry.is_regular_file()) texts += engine::Files::readPath(entry.path()).value_or("");
        return texts;
    }();
    std::istringstream names(address);
    for (std::string name; std::getline(names, name, '/');) {
        // Cuts an index such as "[2]" from "list[2]". Without `min`, a name without a bracket
        // would make `erase` throw, since npos lies beyond its end.
        name.erase(std::min(name.find('['), name.size()));
        // For "slot12" the stem is "slot with its opening quote. It counts if a closing quote, %
        // or $ follows, as in "slot%d".
        std::string stem = '"' + name.substr(0, name.find_last_not_of("0123456789") + 1);
        auto has = [](const std::string& text) { return all.find(text) != all.npos; };
        if (!has('"' + name + '"') && !has(stem + '"') && !has(stem + '%') && !has(stem + '$')) return false;
    }
    return true;
}

}  // namespace Sight

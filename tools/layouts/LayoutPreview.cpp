/*
 * Shows a layout without its game code by loading it at the size of the space it gets, then
 * stretching or centering it through constraints. `show` wraps a page in a title bar frame first
 * and puts the layout into that frame's content node. `guessTexts` is a separate, later step,
 * which walks the finished tree and changes only labels that are still empty.
 */
#include "tools/layouts/LayoutPreview.h"

#include <algorithm>

#include "engine/Constraints.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "game/Core/CCTranslater.h"

using engine::Label, engine::Node;

namespace {

// Pins the four edges with a distance of 0, so that the node takes up its whole parent.
void fill(Node& node) {
    engine::Constraints constraints;
    constraints.left = constraints.right = constraints.top = constraints.bottom = 0;
    node.setConstraints(constraints);
}

}  // namespace

// Returns the node of the layout itself, even for a page, where its parent is the content node of
// the frame and not `on`.
Node& LayoutPreview::show(const std::string& layout, const Sources& sources, Node& on) {
    engine::Layout::showSamples(true);
    Node* room = &on;
    if (sources.isPage(layout)) {
        Node& frame = *on.add(engine::Layout::load("commonPanel.lyt", on.size()));
        fill(frame);
        room = frame.find("content");
    }
    Node& node = *room->add(engine::Layout::load(layout, room->size()));
    if (node.size() == room->size()) {
        fill(node);
    } else if (node.size().w <= room->size().w) {  // centers the layout, unless it is too wide, such as a map
        engine::Constraints constraints = node.constraints() ? *node.constraints() : engine::Constraints();
        // An axis is centered only if the layout sets neither of its edges. With `left` set and
        // `top` and `bottom` unset, the layout keeps its horizontal place and gets only `middleY`.
        auto free = [](float from, float to) { return !engine::isSet(from) && !engine::isSet(to); };
        if (free(constraints.left, constraints.right)) constraints.middleX = 0;
        if (free(constraints.top, constraints.bottom)) constraints.middleY = 0;
        node.setConstraints(constraints);
    }
    return node;
}

void LayoutPreview::guessTexts(Node& node) {
    const char* sentence = "你暂未收藏坐标.使用收藏功能可以标记世界地图上的位置,然后可以在这里进行快速查看.";
    // The first match wins, so the order matters: "titleName" gets the sample of "title", not of
    // "name". The keys are in lower case, as is the name they are compared with.
    const std::pair<const char*, const char*> samples[] = {
        {"btn", "确定"},     {"time", "3d 23:59:59"}, {"level", "21"},      {"num", "123,456"}, {"count", "123,456"},
        {"gold", "123,456"}, {"title", "指挥中心"},   {"name", "指挥中心"}, {"desc", sentence}, {"tip", sentence}};
    if (auto* label = dynamic_cast<Label*>(&node); label && label->text().empty()) {
        // A label without a name borrows the name of its parent, so an unnamed label in "okBtn"
        // still matches "btn".
        std::string name = label->name().empty() && label->parent() ? label->parent()->name() : label->name();
        std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
        auto suits = [&](auto& sample) { return name.find(sample.first) != name.npos; };
        if (auto found = std::find_if(std::begin(samples), std::end(samples), suits); found != std::end(samples))
            label->setText(GetLanByKey(found->second));
    }
    for (auto& child : node.children()) guessTexts(*child);
}

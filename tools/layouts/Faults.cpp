#include "tools/layouts/Faults.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/Button.h"
#include "engine/EditBox.h"
#include "engine/PanZoom.h"
#include "engine/ScrollingText.h"
#include "engine/Slider.h"
#include "engine/Stage.h"
#include "engine/Touch.h"
#include "game/Core/Frame/Screen.h"

using engine::Label, engine::Node, engine::Rect, engine::Stage, engine::Touch, engine::Vec2;

namespace {

template <class... Kinds>
const Node* around(const Node& node) {
    for (const Node* above = node.parent(); above; above = above->parent())
        if ((dynamic_cast<const Kinds*>(above) || ...)) return above;
    return nullptr;
}

bool within(const Rect& inner, const Rect& outer) {
    constexpr float slack = 6;
    return inner.x >= outer.x - slack && inner.y >= outer.y - slack && inner.x + inner.w <= outer.x + outer.w + slack &&
           inner.y + inner.h <= outer.y + outer.h + slack;
}

Rect stage() { return {0, 0, Stage::get().size().w, Stage::get().size().h}; }

std::string nameOf(const Node& node) {
    for (const Node* at = &node; at; at = at->parent())
        if (!at->name().empty()) return at->name();
    return "the layout";
}

std::string sizeOf(const Rect& box) { return std::to_string(std::lround(box.w)) + " x " + std::to_string(std::lround(box.h)); }

void eachVisible(Node& node, const std::function<void(Node&)>& visit) {
    if (!node.visible() || node.opacity() <= 0) return;
    visit(node);
    for (auto& child : node.children()) eachVisible(*child, visit);
}

bool moves(const Node& node) { return node.acting() || (node.parent() && moves(*node.parent())); }

const Screen* screenOf(const Node& node) {
    const Screen* nearest = nullptr;  // inner screens open after outer ones, so the last match is the innermost
    for (const Screen* screen : Screen::all())
        if (isWithin(&node, screen->layer())) nearest = screen;
    return nearest;
}

// Returns true if the text was shrunk below 18 points to fit into its label. Labels whose `smallest` is .5 or less are exempt:
// most show texts that players write, which may shrink further.
bool isTooSmall(const Label& label) {
    constexpr float readable = 18, ofPlayers = .5f;
    return label.textSize() < std::min(readable, label.style().size) && label.style().smallest > ofPlayers;
}

// Returns the area of the letters, without the blank space above and below them.
Rect lettersOf(const Label& label) {
    Rect letters = label.textBounds();
    return label.toWorld().boundsOf({letters.x, letters.y + letters.h * .12f, letters.w, letters.h * .76f});
}

// Simulates a touch at `at`. Returns true if the node, or an ancestor or descendant of the node, takes the touch. Otherwise sets
// `other` to the node that takes the touch instead, or to nullptr if no node does.
bool reached(const Node& node, Vec2 at, const Node*& other) {
    constexpr int finger = 99;
    constexpr Vec2 nowhere{-1e6f, -1e6f};
    Stage& stage = Stage::get();
    stage.touchDown(finger, at);
    const Node* owner = stage.touched(finger);
    stage.touchDown(finger, nowhere);  // cancels the first touch, so that it triggers no button
    stage.touchUp(finger, nowhere);
    if (owner && (isWithin(owner, node) || isWithin(&node, *owner))) return true;
    other = owner;
    return false;
}

}  // namespace

std::vector<Fault> Faults::ofTexts(Node& scene, bool live) {
    std::vector<Fault> faults;
    std::vector<std::pair<Label*, Rect>> seen;
    eachVisible(scene, [&](Node& node) {
        auto* label = dynamic_cast<Label*>(&node);
        if (!label || label->text().empty()) return;
        auto add = [&](const std::string& what, const std::string& more = "") {
            faults.push_back({nameOf(node), what, more + ": \"" + label->text() + "\""});
        };
        if (label->overflows()) add("a text is cut", " in a space of " + sizeOf(label->bounds()));
        if (isTooSmall(*label)) add("a text is too small", " in a space of " + sizeOf(label->bounds()));
        // Does not check the position of texts that move by themselves, or that the player can pan or edit.
        if (moves(node) || around<engine::ScrollingText, engine::PanZoom, engine::EditBox>(node)) return;
        Rect letters = lettersOf(*label);
        const Node* list = around<engine::ScrollView>(node);
        if (!list && !within(letters, stage())) add("a text leaves the screen");
        const Node* box = around<engine::NineSlice>(node);
        bool cutByList = list && box && isWithin(list, *box);  // the box is around a list that scrolls the text
        if (box && !cutByList && box->worldBounds().contains(letters.middle()) && !within(letters, box->worldBounds()))
            add("a text leaves its box", " of " + sizeOf(box->worldBounds()));
        if (!live || (list && !list->worldBounds().contains(letters.middle()))) return;
        for (auto& [other, place] : seen) {
            Rect both = letters.intersection(place);
            if (both.w > 8 && screenOf(*other) == screenOf(node) && both.h > .3f * std::min(letters.h, place.h))
                add("a text lies on \"" + other->text() + "\"");
        }
        seen.emplace_back(label, letters);
    });
    return faults;
}

std::vector<Fault> Faults::ofMissingTexts(Node& scene) {
    std::vector<Fault> faults;
    eachVisible(scene, [&](Node& node) {
        auto* label = dynamic_cast<Label*>(&node);
        if (label && !label->name().empty() && !label->hasBeenSet())
            faults.push_back({label->name(), "was never given a text", ""});
    });
    return faults;
}

std::vector<Fault> Faults::ofTouches(Node& scene) {
    std::vector<Fault> faults;
    eachVisible(scene, [&](Node& node) {
        if (!dynamic_cast<engine::Button*>(&node) && !dynamic_cast<engine::EditBox*>(&node) &&
            !dynamic_cast<engine::Slider*>(&node))
            return;
        auto add = [&](const std::string& what, const std::string& more = "") { faults.push_back({nameOf(node), what, more}); };
        Rect box = node.worldBounds();
        const Node* window = around<engine::ScrollView, engine::PanZoom>(node);
        if (window && !within(box, window->worldBounds())) return;  // the player can scroll the whole button into view
        if (!window && !within(box, stage())) return add("can be tapped, but leaves the screen");

        int hits = 0;
        const Node* other = nullptr;
        for (float x : {.2f, .5f, .8f})
            for (float y : {.2f, .5f, .8f})
                if (reached(node, {box.x + x * box.w, box.y + y * box.h}, other)) ++hits;
        // If the button is fully covered, or covered by a node with another parent, the game probably shows only one of the two.
        bool variants = hits == 0 || (other && other->parent() != node.parent());
        if (hits < 7 && variants) return;
        if (hits < 7) return add("is half covered", other ? " by " + nameOf(*other) : "");

        if (node.parent()->clipping()) return;  // skips the size check, since the parent may hide a part of the button
        Vec2 middle = box.middle();
        float top = middle.y, bottom = middle.y;
        while (top < middle.y + Touch::fingertip / 2 && reached(node, {middle.x, top + 2}, other)) top += 2;
        while (bottom > middle.y - Touch::fingertip / 2 && reached(node, {middle.x, bottom - 2}, other)) bottom -= 2;
        if (top - bottom < Touch::fingertip - 12)
            add("leaves little space for a finger",
                ": " + std::to_string(std::lround(top - bottom)) + (other ? ", beside " + nameOf(*other) : ""));
    });
    return faults;
}

/*
 * Plays one random action per call of `step`: of 100 choices, 2 wait, 8 swipe, 20 tap any point,
 * and 70 tap a button or edit box, or any point if there is none to tap. Every random choice draws
 * from the same generator through `pick`, so one more or one fewer call changes all later steps of
 * a seed. The actions leave their descriptions in `last`, from which `trail` builds the report.
 */
#include "tools/pilot/Wanderer.h"

#include "engine/Button.h"
#include "engine/EditBox.h"
#include "engine/Stage.h"
#include "game/Core/Frame/Screen.h"

using engine::Node, engine::Stage, engine::Vec2;

namespace {

// Collects enabled buttons and edit boxes whose middle lies on the stage, since the tap goes to
// the middle. A disabled button is left out, but its children are still searched.
void gather(Node& node, std::vector<engine::Ref<Node>>& found) {
    if (!node.visible()) return;
    auto* button = dynamic_cast<engine::Button*>(&node);
    if ((button && button->enabled()) || dynamic_cast<engine::EditBox*>(&node)) {
        Vec2 at = node.worldBounds().middle();
        if (engine::Rect{0, 0, Stage::get().size().w, Stage::get().size().h}.contains(at)) found.emplace_back(&node);
    }
    for (auto& child : node.children()) gather(*child, found);
}

std::string addressOf(const Node& node) {
    // Climbs until it meets the layer of a screen, and puts that screen's name in front. The nodes
    // in between are not part of the address.
    for (const Node* above = &node; above; above = above->parent())
        for (Screen* screen : Screen::all())
            if (&screen->layer() == above) return screen->name() + "/" + node.name();
    return node.name();
}

std::string textOf(Vec2 at) { return std::to_string(int(at.x)) + ", " + std::to_string(int(at.y)); }

}  // namespace

double Wanderer::step() {
    size_t choice = pick(100);
    if (choice < 2) {
        note("wait");
        return 30;
    }
    if (choice < 10) {
        swipe();
    } else if (choice < 30 || !tapSomething()) {
        Vec2 at = anywhere();
        // The note comes before the touch, so the trail already holds this step if the touch
        // brings out a fault.
        note("tap " + textOf(at));
        Stage::get().touchDown(0, at);
        Stage::get().touchUp(0, at);
    }
    return pick(4) ? .6 : .05;  // after one step in four, the next step follows while animations still run
}

Vec2 Wanderer::anywhere() { return {float(pick(size_t(Stage::get().size().w))), float(pick(size_t(Stage::get().size().h)))}; }

void Wanderer::swipe() {
    Vec2 from = anywhere(), to = anywhere();
    note("swipe " + textOf(from) + " to " + textOf(to));
    Stage::get().touchDown(0, from);
    // Moves in quarters with a frame after each, so that the game sees a drag and not one jump.
    // From x 100 to x 500, the moves go to 200, 300, 400 and 500.
    for (int i = 1; i <= 4; ++i) {
        Stage::get().touchMove(0, from + (to - from) * (float(i) / 4));
        Stage::get().frame(0, false);
    }
    Stage::get().touchUp(0, to);
}

// Taps a random button or edit box, and types a text into an edit box. Returns false if no button or edit box can be tapped.
bool Wanderer::tapSomething() {
    // Covers empty, negative and non-ASCII input, a number beyond 32 bits, a space, and
    // placeholders as in format strings.
    static const std::string texts[] = {
        "", "7", "250", "99999999999", "-1", "Ada", "Iron Harbour", "%s{1}%d", "Grüße 指挥官 🙂"};
    auto& stage = Stage::get();
    std::vector<engine::Ref<Node>> found;
    gather(*stage.scene(), found);
    while (!found.empty()) {
        // Moves the chosen node to the end and removes it, so each candidate is tried once at most
        // and the loop ends.
        std::swap(found[pick(found.size())], found.back());
        engine::Ref<Node> target = std::move(found.back());
        found.pop_back();
        Vec2 at = target->worldBounds().middle();
        stage.touchDown(0, at);
        // The touch shows which node really takes a tap here. If it is another one, cancelling
        // ends the touch without a tap, and the next candidate follows.
        if (stage.touched(0) != target.get()) {
            stage.touchCancel(0);
            continue;
        }
        note("tap " + addressOf(*target));
        stage.touchUp(0, at);
        if (auto* box = dynamic_cast<engine::EditBox*>(target.get()); box && box->isActive()) {
            const std::string& text = texts[pick(std::size(texts))];
            note("type \"" + text + "\"");
            // Ctrl+A and backspace come first, so that the new text replaces the old one.
            box->press(SDLK_a, KMOD_CTRL);
            box->press(SDLK_BACKSPACE);
            box->type(text);
            box->end();
        }
        return true;
    }
    return false;
}

void Wanderer::note(std::string what) {
    constexpr size_t REMEMBERED = 12;
    last.push_back(std::move(what));
    // Drops the oldest step once there are more than 12.
    if (last.size() > REMEMBERED) last.pop_front();
}

std::string Wanderer::trail() const {
    std::string steps;
    for (const std::string& step : last) steps += (steps.empty() ? "" : "; ") + step;
    return steps;
}

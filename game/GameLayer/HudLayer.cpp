/*
 * Binds the registered entries to the buttons of the same name in a layout. `setup` collects the
 * pairs once, and `refresh` goes through them, asking the entry's functions for number, mark,
 * countdown, text and icon. Derived layers extend both methods and must call these versions.
 */
#include "game/GameLayer/HudLayer.h"

#include "engine/ScrollingText.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/Frame/Effects.h"

using engine::Label, engine::Node, engine::ScrollingText;

namespace {

// Sets the text of a part of a button. An empty text hides the part.
void write(Node& button, std::string_view name, const std::string& text) {
    Node* part = button.find(name);
    if (!part) return;
    part->setVisible(!text.empty());
    // A plain part with children is a frame around its text: the frame is hidden as a whole, but
    // the words go to its first child.
    Node* words = part->children().empty() || dynamic_cast<ScrollingText*>(part) ? part : part->children().front().get();
    // A scrolling text is set only if it differs, so a refresh with the same words does not
    // disturb it.
    if (auto* scrolling = dynamic_cast<ScrollingText*>(words); scrolling && scrolling->text() != text) scrolling->setText(text);
    if (auto* label = dynamic_cast<Label*>(words)) label->setText(text);
}

void show(const HudEntry& entry, Node& button) {
    if (entry.count) {
        int count = entry.count();
        std::string number = count > 0 ? std::to_string(count) : "";
        // 0 hides the number, 7 shows "7", and 120 shows `many`, or "120" if that is nullptr.
        write(button, "num", count > 99 && entry.many ? entry.many : number);
    }
    bool marked = entry.marked && entry.marked();
    if (Node* mark = button.find("mark")) mark->setVisible(marked);
    double left = entry.left && !marked ? entry.left() : 0;
    if (entry.left) write(button, "time", left > 0 ? CCTimeDate::secondToString(left) : "");
    if (entry.text) write(button, "text", entry.text());
    // The cast to a reference throws if the first child is not a sprite, so a layout must put the
    // picture first.
    if (entry.icon) dynamic_cast<engine::Sprite&>(*button.children().front()).setPicture(entry.icon());
}

}  // namespace

void drawTextsOnTop(Node& node) {
    if (dynamic_cast<Label*>(&node)) node.setFloating(true);
    for (auto& child : node.children()) drawTextsOnTop(*child);
}

void HudLayer::setup() {
    load(layout).setGathering(true);
    drawTextsOnTop(layer());
    for (const HudEntry& entry : hudEntries()) {
        auto* button = layer().find<engine::Button>(entry.name);
        if (!button) continue;
        // The click handler and `buttons` refer to the entry itself, so the list of entries must
        // not grow after this point.
        button->onClick([this, &entry] { open(entry); });
        buttons.emplace_back(&entry, button);
        // Parts for which an entry has no function are not touched by a refresh and keep this
        // hidden state.
        for (auto name : {"num", "mark", "time"})
            if (Node* part = button->find(name)) part->setVisible(false);
    }
    if (Node* gold = layer().find("buySprite")) letSparkle(*gold);
}

void HudLayer::refresh() {
    for (auto [entry, button] : buttons) {
        button->setVisible(entry->isShown());
        // Functions of hidden entries, apart from those that decide on visibility, are not called.
        if (button->visible()) show(*entry, *button);
    }
}

/*
 * Reduces a tap to values that can be compared with those of a later one. The constructor finds
 * the node and collects its place, policy and, for a button, its text and digits. `covers` then
 * works on these values alone, without searching the nodes again.
 */
#include "engine/TapTarget.h"

#include <cctype>
#include <cstring>
#include <string_view>
#include <tuple>

#include "engine/Button.h"
#include "engine/TableView.h"

namespace engine {

TapTarget::TapTarget(Node* owner, Vec2 at) {
    Node* hit = owner ? owner->tapTarget(at) : nullptr;
    if (!hit) return;
    on = hit;
    if (&hit->inside() != hit) place = hit->inside().toLocal(at);
    if (auto* button = dynamic_cast<const Button*>(hit)) read(*button);
    if (auto* how = hit->tapPolicy()) policy = *how;
    // Climbs until the parent is the content of a table. There the list and a row such as
    // "key/name" replace the node, so the comparison no longer depends on which node shows the
    // row.
    for (Node* cell = hit; Node* content = cell->parent(); cell = content) {
        auto* list = dynamic_cast<TableView*>(content->parent());
        if (!list || content != &list->content()) continue;
        row = list->keyOf(*cell);
        if (row.empty()) continue;
        row += "/" + hit->name();
        on = list;
        break;
    }
}

void TapTarget::read(const Node& node) {
    if (!node.visible()) return;
    if (auto* label = dynamic_cast<const Label*>(&node))
        for (char c : label->text()) {
            if (std::isdigit(static_cast<unsigned char>(c))) digits += c;
            else if (!std::strchr(" .,:'\xc2\xa0", c)) words += c;  // skips separators, because a lower price may have fewer
        }
    for (auto& child : node.children()) read(*child);
}

bool TapTarget::covers(const TapTarget& later) const {
    bool goesOn = !policy.continuesTo.empty() && policy.continuesTo == later.policy.continuesTo;
    bool same = on && on.get() == later.on.get() && row == later.row && (place - later.place).length() < Touch::fingertip / 2;
    // Compares lengths first, as plain text order would put "950" above "1000".
    auto price = [](const TapTarget& tap) { return std::tuple(tap.digits.size(), std::string_view(tap.digits)); };
    return (goesOn || same) && words == later.words && price(later) <= price(*this);
}

}  // namespace engine

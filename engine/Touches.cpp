#include "engine/Touches.h"

#include <algorithm>

#include "engine/Guard.h"
#include "engine/Stage.h"

namespace engine {

namespace {

bool admitted(const Node& node, Vec2 local) { return (!node.clipping() || node.bounds().contains(local)) && node.admits(local); }

}  // namespace

void Touches::watch(Node& node, Watcher watcher) {
    std::erase_if(watchers, [](auto& entry) { return !entry.first; });
    watchers.emplace_back(Weak<Node>(&node), std::move(watcher));
}

void Touches::tell(const Touch& touch) {
    if (watchers.empty()) return;
    auto all = watchers;
    for (auto& [node, watcher] : all)
        if (node && node->onScreen()) guard(watcher, touch);
}

void Touches::follow(Touch& touch, Vec2 at, Touch::Phase phase) {
    touch.before = touch.at;
    touch.at = at;
    touch.phase = phase;
    if ((at - touch.start).length() >= Touch::tapRange) touch.dragged = true;
}

// Offers the touch to one node. An exception counts as "not claimed".
template <class F>
bool Touches::claims(Node& node, Finger& finger, const F& ask) {
    bool claimed = false;
    guard([&] { claimed = node.running && ask(); });
    if (claimed) finger.owner = Weak<Node>(&node);
    return claimed;
}

bool Touches::offer(Node& node, Vec2 inParent, Finger& finger) {
    if (!node.shown) return false;
    Vec2 local = node.toParent().inverse() * inParent;
    if (!admitted(node, local)) return false;
    Ref<Node> alive(&node);
    if (claims(node, finger, [&] { return node.touchArrived(finger.touch); })) return finger.caught = true;
    auto children = node.children_;  // a callback may change the list
    size_t i = children.size();
    auto next = [&] {
        Node& child = *children[--i];
        return child.parent_ == &node && offer(child, local, finger);
    };
    while (i > 0 && children[i - 1]->zOrder >= 0)
        if (next()) return true;
    if (claims(node, finger, [&] { return node.hit(local) && node.touchBegan(finger.touch); })) return true;
    while (i > 0)
        if (next()) return true;
    return false;
}

void Touches::cancel(Finger& finger) {
    Ref<Node> owner(finger.owner.get());
    finger.owner = {};
    Touch touch = finger.touch;
    touch.phase = Touch::Phase::cancelled;
    if (owner) guard([&] { owner->touchCancelled(touch); });
}

void Touches::down(Node* scene, int id, Vec2 at, bool afresh) {
    if (!scene) return;
    if (auto lost = fingers.find(id); lost != fingers.end()) cancel(lost->second);
    Finger& finger = fingers[id] = Finger{{id, at, at, at}, {}};
    tell(finger.touch);
    offer(*scene, at, finger);
    finger.target = TapTarget(finger.owner.get(), at);
    finger.again = repeats(finger, afresh);
}

// Whether to ignore a tap: after quick taps in the same place, the player may not have seen yet what is there now. A tap counts
//   - after a pause of `glance`, or of `thought` if it could spend something by mistake (`isDear`),
//   - `patience` after the last tap that counted, unless it is dear,
//   - `TapPolicy::cooldown` after the last tap that counted, if the target is the same.
// A tap on nothing, such as a spinner, prolongs the series, and so does a dialog that opens or closes.
bool Touches::repeats(const Finger& finger, bool afresh) {
    constexpr double glance = .45, thought = .7, patience = 1.5;
    const double now = Stage::get().now(), lastBlockerChange = Stage::get().lastBlockerChange;
    const TapTarget& target = finger.target;
    const TapPolicy& policy = target.tapPolicy();
    Vec2 at = finger.touch.at;
    bool goesOn = series && series->target.covers(target),
         isDear = policy.spends && (!goesOn || policy.cooldown == TapPolicy::forever);
    auto since = [&](double moment) { return now - std::max(moment, lastBlockerChange); };
    auto hasSeen = [&] {
        return since(series->last) >= (isDear ? thought : glance) || (!isDear && since(series->counted) >= patience);
    };
    bool follows =
        series && !afresh && !finger.caught && (at - series->at).length() < Touch::fingertip / 2 && (!target || !hasSeen());
    if (!follows) {
        series.reset();
        if (!finger.caught) series = {target, at, now, now};
        return false;
    }
    series->last = now;
    series->at = at;
    if (!goesOn || now - series->counted < policy.cooldown) return true;
    series->counted = now;
    return false;
}

void Touches::move(int id, Vec2 at) {
    auto found = fingers.find(id);
    if (found == fingers.end()) return;
    Finger& finger = found->second;
    follow(finger.touch, at, Touch::Phase::moved);
    tell(finger.touch);
    Ref<Node> owner(finger.owner.get());
    if (!owner) return;
    if (!owner->running) return cancel(finger);
    for (Ref<Node> node = owner; node; node = node->parent_) {
        bool taken = false;
        guard([&] { taken = node->touchMoved(finger.touch); });
        if (!taken) continue;
        if (node != owner) {
            cancel(finger);
            finger.owner = Weak<Node>(node.get());
        }
        break;
    }
}

void Touches::up(int id, Vec2 at) {
    auto found = fingers.find(id);
    if (found == fingers.end()) return;
    Finger finger = found->second;
    fingers.erase(found);
    follow(finger.touch, at, Touch::Phase::ended);
    if (finger.touch.dragged) series.reset();  // a drag ends the series of taps
    tell(finger.touch);
    Ref<Node> owner(finger.owner.get());
    if (!owner) return;
    // Cancels a tap that is to be ignored, and one on a button whose text, apart from numbers, has changed under the finger.
    bool counts = !finger.again && finger.target.says(TapTarget(owner.get(), finger.touch.start));
    if (!owner->running || (!counts && !finger.touch.dragged)) return cancel(finger);
    guard([&] { owner->touchEnded(finger.touch); });
}

void Touches::cancel(int id) {
    if (auto lifted = fingers.extract(id)) cancel(lifted.mapped());
}

void Touches::wheel(Node* scene, Vec2 at, float lines) {
    // The innermost node that uses the wheel gets the event.
    std::function<bool(Node&, Vec2)> offerWheel = [&](Node& node, Vec2 inParent) {
        if (!node.shown) return false;
        Vec2 local = node.toParent().inverse() * inParent;
        if (!admitted(node, local)) return false;
        for (size_t i = node.children_.size(); i-- > 0;)
            if (offerWheel(*node.children_[i], local)) return true;
        bool taken = false;
        guard([&] { taken = node.hit(local) && node.wheel(at, lines); });
        return taken;
    };
    if (scene) offerWheel(*scene, at);
}

void Touches::advance(float seconds) {
    for (auto& [id, finger] : fingers) finger.touch.seconds += seconds;
}

Node* Touches::owner(int id) const {
    auto found = fingers.find(id);
    return found == fingers.end() ? nullptr : found->second.owner.get();
}

bool Touches::holds(const Node& node) const {
    return std::ranges::any_of(fingers, [&](auto& entry) { return isWithin(entry.second.owner.get(), node); });
}

void Touches::forget(const Node& removed) {
    for (auto& [id, finger] : fingers)
        if (isWithin(finger.owner.get(), removed)) finger.owner = {};
}

}  // namespace engine

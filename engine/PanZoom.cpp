/*
 * Shows a pane of content through a view, and moves and zooms it by fingers, wheel or scripted
 * glides. Touches shift the pane at once and add up in travelled, from which update works out a
 * speed; after the last finger is lifted, settle lets the content glide on, pulls it back within
 * its edges and brings the zoom to targetZoom. New movements call halt first, so that two of them
 * do not pull at once. Listeners hear of the changes through notify.
 */
#include "engine/PanZoom.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Gliding.h"
#include "engine/Layout.h"
#include "engine/Stage.h"
#include "engine/Touch.h"

namespace engine {

namespace {
constexpr float soft = .5f;      // fraction of a movement that takes effect beyond an edge
constexpr float farthest = 140;  // points that the content can be moved beyond an edge
// In points per second, like speed.
constexpr float fastEnoughToCatch = 150;
constexpr float wheelZoom = 1.18f;
constexpr int gliding = 1;  // tag of the action that moves or zooms the content
}  // namespace

PanZoom::PanZoom(Ref<Node> content) : pane(std::move(content)) {
    setAnchor({0, 0});
    add(pane);
    setUpdating(true);
}

// The content point in the middle is taken before the size changes, and put back there afterwards.
// At the first size there is no such point yet, so the content is only brought to its edges.
void PanZoom::setSize(Size size) {
    bool first = this->size() == Size{};
    Vec2 before = pane->toLocal(middle());
    Node::setSize(size);
    shift(first ? overhang() : placeFor(before) - pane->position());
}

void PanZoom::setEnableMove(bool yes) {
    movable = yes;
    if (!yes) halt();
}

// Calls a copy, so that the listener may replace itself while it runs.
void PanZoom::notify(Event event) {
    if (auto listener = heard) listener(event);
}

// --- the content's place

Vec2 PanZoom::overhang() const {
    // The shift that would bring the content back to its edges; zero if it is in order.
    if (!edges) return {};
    Rect box = pane->toParent().boundsOf(pane->bounds());
    auto axis = [](float from, float length, float room) {
        if (length <= room) return (room - length) / 2 - from;  // content smaller than the view is centred
        // With room 300 and length 1000, content starting at 40 gives -40, and at -750 it gives
        // 300 + 750 - 1000 = 50.
        return std::max(0.f, room - from - length) - std::max(0.f, from);
    };
    return {axis(box.x, box.w, size().w), axis(box.y, box.h, size().h)};
}

void PanZoom::shift(Vec2 by) {
    if (by == Vec2{}) return;
    pane->setPosition(pane->position() + by);
    notify(Event::moved);
}

// Keeps the content point below around in place, so that point is found before the scale changes.
// From zoom 1 to 2 around x = 100, with the pane's corner at 0, the point would land at 200, so
// the pane moves by -100. Limits are left to the callers.
void PanZoom::scaleTo(float zoom, Vec2 around) {
    if (zoom == this->zoom()) return;
    Vec2 held = pane->toParent().inverse() * around;
    pane->setScale(zoom);
    pane->setPosition(pane->position() + around - pane->toParent() * held);
    notify(Event::zoomed);
}

// Scales the content around the pivot. If it filled the view before, it still does afterwards.
void PanZoom::scaleWithin(float zoom) {
    // Asked before scaling. Content already beyond an edge is not pulled in here, which would make
    // it jump; settle does that gradually.
    bool filled = overhang() == Vec2{};
    scaleTo(zoom, pivot);
    if (filled) shift(overhang());
}

void PanZoom::setZoomRange(float lowest, float highest, float first) {
    least = lowest;
    most = std::max(lowest, highest);
    start = std::clamp(first, least, most);
    setZoom(start);
}

void PanZoom::setZoom(float zoom) {
    halt();
    scaleTo(std::clamp(zoom, least, most), toLocal(middle()));
    shift(overhang());
}

// Moves the pane there to measure the overhang, then puts it back. It avoids shift, so listeners
// hear nothing of the trial.
Vec2 PanZoom::placeFor(Vec2 point) {
    Vec2 now = pane->position();
    pane->setPosition(now + Vec2{size().w / 2, size().h / 2} - pane->toParent() * point);
    Vec2 place = pane->position() + overhang();
    pane->setPosition(now);
    return place;
}

void PanZoom::centre(Vec2 point) {
    halt();
    shift(placeFor(point) - pane->position());
}

// Nodes near enough to the middle cause no movement: in a view 1000 wide, up to 350 to either
// side. The place is worked out anew for each view further up, since centring an inner one has
// moved the node.
void PanZoom::reveal(Node& node) {
    for (Node* above = node.parent(); above; above = above->parent())
        if (auto* view = dynamic_cast<PanZoom*>(above)) {
            Vec2 at = node.toWorld().boundsOf(node.bounds()).middle(), off = view->toLocal(at) - view->bounds().middle();
            if (std::abs(off.x) > view->size().w * .35f || std::abs(off.y) > view->size().h * .19f)
                view->centre(view->pane->toLocal(at));
        }
}

void PanZoom::reset() {
    setZoom(start);
    centre({pane->size().w / 2, pane->size().h / 2});
}

// Leaves settling as it is, so content beyond an edge is still pulled back.
void PanZoom::halt() {
    stop(gliding);
    speed = travelled = {};
    targetZoom = 0;
}

void PanZoom::glideTo(Vec2 point, float seconds, std::function<void()> done, Easing easing) {
    halt();
    // Otherwise settle would pull at the content during the glide.
    settling = false;
    Vec2 from = pane->position(), to = placeFor(point);
    Ref<Action> way = sequence(
        tween(
            seconds, [this, from, to](Node&, float share) { shift(from + (to - from) * share - pane->position()); }, easing),
        call([this, done = std::move(done)] {
            if (done) done();
            notify(Event::rested);
        }));
    way->tag = gliding;
    run(way);
}

void PanZoom::glideTo(const Node& node, float seconds, std::function<void()> done) {
    glideTo(pane->toLocal(node.toWorld().boundsOf(node.bounds()).middle()), seconds, std::move(done));
}

// Starts 7% larger and shrinks to the present zoom: .8 begins at .856. The edges are corrected
// only at the end.
void PanZoom::enter(float seconds) {
    halt();
    float to = zoom();
    pivot = {size().w / 2, size().h / 2};
    Ref<Action> way = tween(
        seconds,
        [this, to](Node&, float share) {
            scaleTo(to * (1.07f - .07f * share), pivot);
            if (share == 1) shift(overhang());
        },
        ease::expoOut);
    way->tag = gliding;
    run(way);
}

// --- fingers

PanZoom::Finger* PanZoom::known(int finger) {
    auto found = std::find_if(fingers.begin(), fingers.end(), [finger](const Finger& f) { return f.id == finger; });
    return found == fingers.end() ? nullptr : &*found;
}

// The spread is the mean distance from the middle: fingers at x = 0 and 100 have the middle 50 and
// the spread 50. A single finger has none.
PanZoom::Grip PanZoom::grip() const {
    Grip grip;
    for (const Finger& finger : fingers) grip.middle = grip.middle + finger.at * (1.f / fingers.size());
    for (const Finger& finger : fingers) grip.spread += (finger.at - grip.middle).length() / fingers.size();
    return grip;
}

// Forgets the finger `lifted`, and those lifted from nodes on the content, for which this view gets no event.
void PanZoom::forgetLifted(int lifted) {
    std::erase_if(fingers,
                  [&](const Finger& finger) { return finger.id == lifted || !isWithin(Stage::get().touched(finger.id), *this); });
    if (!fingers.empty()) return;
    ignoresTaps = false;
    // A pinch may have gone past the limits, so the zoom glides back once no finger is left.
    if (float allowed = std::clamp(zoom(), least, most); allowed != zoom()) {
        targetZoom = allowed;
        settling = true;
    }
    if (std::exchange(dragging, false)) notify(Event::ended);
}

bool PanZoom::touchArrived(const Touch& touch) {
    Vec2 at = toLocal(touch.at);
    if (!hit(at)) return false;
    forgetLifted();
    // Must come before halt, which clears the speed.
    if (speed.length() > fastEnoughToCatch) ignoresTaps = true;  // a finger that stops fast content taps nothing
    if (movable) halt();
    // A copy, because the moves sent below come back to this view and may change its list.
    auto others = fingers;
    fingers.push_back({touch.finger, at});
    if (!others.empty()) ignoresTaps = true;
    // Nodes on the content may own the other touches. A movement to the same place lets `touchMoved` take them over, because
    // `ignoresTaps` is set.
    for (const Finger& finger : others) Stage::get().touchMove(finger.id, toWorld(finger.at));
    return ignoresTaps || !clickable;
}

bool PanZoom::touchMoved(const Touch& touch) {
    Finger* finger = known(touch.finger);
    if (!finger) return false;
    Grip before = grip();
    finger->at = toLocal(touch.at);
    if (!movable) return ignoresTaps;
    if (!dragging) {
        // The finger's place is already updated, so the content does not jump by the distance
        // covered before the drag began.
        if (!touch.dragged && !ignoresTaps) return false;
        dragging = settling = true;
        notify(Event::began);
    }
    Grip now = grip();
    // Fingers 100 apart that move to 120 apart have spreads of 50 and 60, so the zoom grows by
    // 1.2. A single finger, with its spread of 0, is kept from dividing.
    if (before.spread > 1 && now.spread > 1) pinch(now.spread / before.spread, before.middle);
    Vec2 by = now.middle - before.middle;
    travelled = travelled + by;
    push(by);
    return true;
}

// Moves the content. Beyond an edge, it moves more slowly, and not far.
void PanZoom::push(Vec2 by) {
    Vec2 now = pane->position(), out = overhang();
    // Overhang and movement with opposite signs mean that the content is moving further out.
    if (out.x * by.x < 0) by.x *= soft;
    if (out.y * by.y < 0) by.y *= soft;
    pane->setPosition(now + by);
    out = overhang();
    pane->setPosition(now);
    // Up to the limit, out cancels itself and by remains. With an overhang of -160, 20 are taken
    // off again, which leaves 140. One shift means one event.
    shift(by + out - Vec2{std::clamp(out.x, -farthest, farthest), std::clamp(out.y, -farthest, farthest)});
}

void PanZoom::pinch(float factor, Vec2 around) {
    bool outside = factor > 1 ? zoom() >= most : zoom() <= least;
    pivot = around;
    // Past a limit, the factor has the exponent .25: 1.2 becomes about 1.05.
    scaleWithin(zoom() * (outside ? std::pow(factor, soft / 2) : factor));
}

// Of several quick taps in one place, only the first counts: it has already opened or collected what was there.
const TapPolicy* PanZoom::tapPolicy() const {
    static const TapPolicy one{.cooldown = TapPolicy::forever};
    return &one;
}

void PanZoom::touchEnded(const Touch& touch) {
    // Decided before forgetLifted, which clears ignoresTaps with the last finger.
    bool tap = !touch.dragged && !ignoresTaps && clickable;
    forgetLifted(touch.finger);
    if (auto listener = tapped; listener && tap) listener(touch.at);
}

void PanZoom::touchCancelled(const Touch& touch) { forgetLifted(touch.finger); }

bool PanZoom::wheel(Vec2 at, float lines) {
    if (!movable) return false;
    // Read before halt clears it, so quick turns add up: two lines from 1 aim at 1.18 * 1.18 =
    // 1.39, and the next go on from there, not from the zoom reached so far.
    float from = targetZoom > 0 ? targetZoom : zoom();
    halt();
    targetZoom = std::clamp(from * std::pow(wheelZoom, lines), least, most);
    pivot = toLocal(at);
    settling = true;
    return true;
}

// --- gliding and zooming

void PanZoom::update(float seconds) {
    // Fingers lifted from nodes on the content are noticed here, which may end the drag, hence the
    // second test.
    if (dragging) forgetLifted();
    if (!dragging) return settle(seconds);
    // Smooths the speed over frames: 10 points in .02 seconds are 500 a second, and with an old
    // speed of 100 the new one is 30 + 350 = 380. Several fingers leave no speed, so a pinch does
    // not glide on.
    if (seconds > 0) speed = fingers.size() > 1 ? Vec2{} : speed * .3f + travelled * (.7f / seconds);
    travelled = {};
}

void PanZoom::settle(float seconds) {
    if (!settling) return;
    // The share of the remaining way covered in this frame. Being exponential, it does not depend
    // on the frame rate: two short frames get as far as one of double length.
    float near = 1 - std::exp(-Gliding::pull * seconds);
    if (targetZoom > 0) {
        float left = targetZoom / zoom();
        bool there = std::abs(left - 1) < .001f;
        // Goes by ratio, so that zooming looks even: from 1 to 2 with near .5 gives 1.41. The last
        // thousandth is jumped, since the steps would never quite arrive.
        scaleWithin(there ? targetZoom : zoom() * std::pow(left, near));
        if (there) targetZoom = 0;
    }
    Vec2 out = overhang();
    if (speed != Vec2{}) {
        float k = out == Vec2{} ? Gliding::friction : Gliding::frictionOutside, left = std::exp(-k * seconds);
        // The distance covered while the speed decays during the frame, not speed times seconds,
        // so long frames do not overshoot.
        push(speed * ((1 - left) / k));
        speed = speed * left;
        if (speed.length() < Gliding::slowest) speed = {};
    } else if (out != Vec2{}) {
        // The last half point is taken at once, so that the pull comes to an end.
        shift(out.length() < .5f ? out : out * near);
    } else if (targetZoom == 0) {
        // Rest is reported once, when speed, overhang and zoom target are all gone.
        settling = false;
        notify(Event::rested);
    }
}

// --- layout element

void PanZoom::registerElement() {
    Layout::registerElement("panzoom", [](const Layout::Attributes& a) {
        auto view = engine::make<PanZoom>();
        view->setClipping(true);
        view->pane->setAnchor({0, 0});
        view->pane->setSize({a.number("contentW"), a.number("contentH")});
        view->setEdges(a.flag("edges", true));
        // Comes last, because it places the content by the pane's size and the edges. Without
        // least and most, both are 1 and the zoom is fixed.
        view->setZoomRange(a.number("least", 1), a.number("most", 1), a.number("start", a.number("least", 1)));
        return view;
    });
}

}  // namespace engine

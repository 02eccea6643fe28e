/*
 * Moves one child, `pane`, inside a clipped box and turns fingers, wheel and calls from code into
 * a single offset `at`. A drag changes `at` directly and collects `travelled`; `update` turns that
 * into `speed` and, once the finger is gone, lets the content glide or pulls it to `goal`. Content
 * that comes to rest outside its range is pulled back the same way. Offsets are set through
 * `move`, which places the pane and calls hooks and listeners, except in `shift`, which stays
 * silent. With paging, `settle` replaces the glide by an animated scroll to a nearby page.
 */
#include "engine/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/Canvas.h"
#include "engine/Constraints.h"
#include "engine/Gliding.h"
#include "engine/Touch.h"

namespace engine {

namespace {
constexpr float wheelStep = 130;
constexpr float overhang = 60;  // points that a child may draw beyond its box
}  // namespace

// The pane hangs from its upper left corner, so content that grows gets longer at its end and the
// visible part stays put. Updating is needed for the glide, animated scrolling and the fading bar.
ScrollView::ScrollView(Direction direction) : way(direction), pane(engine::make<Node>()) {
    pane->setAnchor({0, 1});
    add(pane);
    setClipping(true);
    setUpdating(true);
}

Vec2 ScrollView::along(Vec2 v) const {
    if (way == Direction::vertical) v.x = 0;
    if (way == Direction::horizontal) v.y = 0;
    return v;
}

Vec2 ScrollView::limit() const {
    return along({std::max(0.f, pane->size().w - size().w), std::max(0.f, pane->size().h - size().h)});
}

// Clamps to the range where the content may rest, which `restBefore` and `restAfter` widen past 0
// and `limit()`. With a limit of 600 and a `restAfter` of 50, 700 becomes 650.
Vec2 ScrollView::within(Vec2 to) const {
    Vec2 most = limit(), before = along({restBefore, restBefore}), after = along({restAfter, restAfter});
    return {std::clamp(to.x, -before.x, most.x + after.x), std::clamp(to.y, -before.y, most.y + after.y)};
}

bool ScrollView::scrollable() const { return limit() != Vec2{}; }

void ScrollView::setSize(Size size) {
    Node::setSize(size);
    Size inner = pane->size();
    if (way == Direction::vertical) inner.w = size.w;
    if (way == Direction::horizontal) inner.h = size.h;
    pane->setSize(inner);
    // The pane must be placed anew because its position depends on the view's height. With paging,
    // the same page now starts at another offset.
    move(paging ? Vec2{lastPage * size.w, lastPage * size.h} : at);
}

void ScrollView::setHighest(float points) {
    highest = points;
    setSize({size().w, points});
}

// --- offset

void ScrollView::move(Vec2 to) {
    // `to` is not clamped here, because a drag or a bounce goes past the ends.
    bool changed = along(to) != at;
    at = along(to);
    // Node coordinates run up, offsets run down: in a view 400 high, an offset of 100 puts the
    // pane's top at 500, which is 100 above the view.
    pane->setPosition({-at.x, size().h + at.y});
    moved();
    if (!changed) return;
    barShown = 1.5f;
    redraw();
    // Calls a copy, so that the listener may replace itself through `onScroll`.
    if (auto listener = scrolled) listener();
    if (int now = page(); paging && now != lastPage) {
        lastPage = now;
        if (auto listener = turned) listener(now);
    }
}

void ScrollView::shift(Vec2 by) {
    at = at + along(by);
    // The goal moves along, so that a running scroll still ends at the same piece of content.
    if (goal) goal = *goal + along(by);
    pane->setPosition({-at.x, size().h + at.y});
    redraw();
}

void ScrollView::setOffset(Vec2 to, bool animated) {
    speed = {};
    goal.reset();
    if (animated) goal = within(along(to));
    else move(within(along(to)));
    // The content may have become shorter: a table measures rows when they come into view.
    if (!animated && within(at) != at) move(within(at));
}

void ScrollView::scrollToEnd(bool animated) {
    // At most ten further jumps follow, so content whose length never settles cannot hang the
    // loop.
    setOffset(limit(), animated);
    // The content may also have become longer.
    for (int i = 0; !animated && i < 10 && at != limit(); ++i) setOffset(limit());
}

void ScrollView::bringIntoView(const Rect& part, bool animated) {
    // Measures from where a running scroll will end, not from where it is now.
    Vec2 to = goal.value_or(at);
    // Turns a y that runs up from the content's bottom into an offset. In content 1000 high, a
    // part at y 100 with height 50 has its top at 850; a view 400 high at offset 0 must then
    // scroll to 850 + 50 - 400 = 500.
    float top = pane->size().h - part.y - part.h;
    if (part.x < to.x || part.w > size().w) to.x = part.x;
    else to.x = std::max(to.x, part.x + part.w - size().w);
    if (top < to.y || part.h > size().h) to.y = top;
    else to.y = std::max(to.y, top + part.h - size().h);
    if (along(to) != at) setOffset(to, animated);
}

void ScrollView::reveal(Node& node) {
    // Goes from the inside out: an inner view has already moved the node when the next one
    // measures it.
    for (Node* above = node.parent(); above; above = above->parent())
        if (auto* view = dynamic_cast<ScrollView*>(above))
            view->bringIntoView((view->pane->toWorld().inverse() * node.toWorld()).boundsOf(node.bounds()));
}

int ScrollView::page() const {
    bool across = way == Direction::horizontal;
    float room = across ? size().w : size().h;
    float done = across ? at.x : at.y;
    return room > 0 ? std::clamp(int(std::lround(done / room)), 0, pages() - 1) : 0;
}
int ScrollView::pages() const {
    bool across = way == Direction::horizontal;
    float room = across ? size().w : size().h;
    float all = across ? pane->size().w : pane->size().h;
    // The .01 forgives rounding in the layout: 1203 / 400 is 3.0075, which still counts as 3 pages
    // and not 4.
    return room > 0 ? std::max(1, int(std::ceil(all / room - .01f))) : 1;
}
void ScrollView::showPage(int page, bool animated) { setOffset({page * size().w, page * size().h}, animated); }

// --- touches

void ScrollView::setLocked(bool yes) {
    locked = yes;
    if (!yes) return;
    // `goal` is kept, since code may scroll a locked view.
    speed = {};
    if (std::exchange(dragging, false)) settle();
}

void ScrollView::take(const Touch& touch) {
    dragging = true;
    finger = touch.finger;
    firstPage = page();
    speed = travelled = {};
    goal.reset();
}

bool ScrollView::touchArrived(const Touch& touch) {
    // Claims a touch that stops fast content, so that it does not also tap something.
    if (locked || speed.length() < 150) return false;
    take(touch);
    return true;
}

bool ScrollView::touchBegan(const Touch& touch) {
    speed = {};
    // Content that fits still accepts a touch, because `touchEnded` may pass it on as a tap.
    return (!locked && scrollable()) || pane->bounds().contains(pane->toLocal(touch.at));
}

bool ScrollView::touchMoved(const Touch& touch) {
    if (!dragging) {
        if (locked || !scrollable()) return false;
        Vec2 went = touch.at - touch.start, wanted = along(went);
        // A drag must run mostly along the scrolling axis, up to about 45 degrees off. For a
        // vertical view, 10 down and 10 across is enough (10 against 9.9); 10 down and 11 across
        // is not (10 against 10.4).
        if (wanted.length() <= Touch::tapRange || (way != Direction::both && wanted.length() < went.length() * .7f)) return false;
        take(touch);
    }
    if (touch.finger != finger) return false;
    // Both points are converted, so that the content keeps up with the finger in a scaled view,
    // too.
    Vec2 step = toLocal(touch.at) - toLocal(touch.before);
    Vec2 by = along({-step.x, step.y}), to = at + by, most = limit();
    // Beyond an end the content follows at .45 of the finger's step, or stops there without
    // bounce. From offset 0, a pull of 20 leads to -9.
    if (to.x < 0 || to.x > most.x) to.x = bounces ? at.x + by.x * .45f : std::clamp(to.x, 0.f, most.x);
    if (to.y < 0 || to.y > most.y) to.y = bounces ? at.y + by.y * .45f : std::clamp(to.y, 0.f, most.y);
    travelled = travelled + by;
    move(to);
    return true;
}

void ScrollView::touchEnded(const Touch& touch) {
    if (!dragging) {
        if (!touch.dragged) tap(pane->toLocal(touch.at));
        return;
    }
    if (touch.finger != finger) return;
    dragging = false;
    released();
    settle();
}

void ScrollView::touchCancelled(const Touch& touch) {
    if (!dragging || touch.finger != finger) return;
    dragging = false;
    settle();
}

void ScrollView::tap(Vec2 inContent) {
    if (auto listener = tapped) listener(inContent);
}

bool ScrollView::wheel(Vec2, float lines) {
    if (locked) return false;
    // Counts from the goal, so that quick turns of the wheel add up instead of restarting from the
    // current offset.
    Vec2 from = goal.value_or(at), to = within(from - along({lines * wheelStep, lines * wheelStep}));
    if (paging) {
        float pages = lines < 0 ? 1 : -1;
        to = from + along({pages * size().w, pages * size().h});
    }
    if (within(to) == from) {
        if (at != from) return false;
        // At the edge, a further turn of the wheel pulls the content like a finger, so that a list can load more.
        float turn = lines < 0 ? wheelStep : -wheelStep;
        // Goes past the edge just long enough for `released()` to see it and perhaps widen
        // `restBefore` or `restAfter`. If the content may now rest further out, it scrolls there
        // from `from`; otherwise the turn is not claimed.
        move(from + along({turn, turn}));
        released();
        to = within(at);
        move(from);
        if (to == from) return false;
    }
    setOffset(to, true);
    return true;
}

// --- movement

void ScrollView::settle() {
    if (!paging) return;
    // Looks .15 seconds ahead, so that a short flick turns the page. With pages of 400, offset 100
    // and speed 800 give 220, which rounds to page 1; without the speed it would be page 0.
    Vec2 aim = at + speed * .15f;
    bool across = way == Direction::horizontal;
    float room = across ? size().w : size().h;
    int to = int(std::lround((across ? aim.x : aim.y) / std::max(1.f, room)));
    showPage(std::clamp(to, std::max(0, firstPage - 1), std::min(pages() - 1, firstPage + 1)), true);
}

void ScrollView::glide(float seconds) {
    bool outside = within(at) != at;
    if (outside && !bounces) speed = {};
    float k = outside ? Gliding::frictionOutside : Gliding::friction, left = std::exp(-k * seconds);
    // The exact distance under exponential friction, so that the glide does not depend on the
    // frame rate.
    Vec2 to = at + speed * ((1 - left) / k);
    speed = speed * left;
    if (!outside && within(to) != to && !bounces) to = within(to);
    // Limits the bounce after a long frame.
    Vec2 edge = within(to);
    to = {std::clamp(to.x, edge.x - 120, edge.x + 120), std::clamp(to.y, edge.y - 120, edge.y + 120)};
    // With the speed at 0, `update` takes its next branch, which pulls the content back if it is
    // outside.
    if (speed.length() < Gliding::slowest) speed = {};
    move(to);
}

void ScrollView::update(float seconds) {
    if (highest > 0 && size().h != std::clamp(contentHeight(), 1.f, highest))
        setSize({size().w, std::clamp(contentHeight(), 1.f, highest)});
    if (dragging) {
        // Smooths the speed over frames: 10 points in .02 seconds are 500 a second, and from rest
        // that gives 350, then 455. While the finger rests, 30 percent remains after each update,
        // so letting go after a pause does not fling.
        if (seconds > 0) speed = speed * .3f + travelled * (.7f / seconds);
        travelled = {};
    } else if (speed != Vec2{}) {
        glide(seconds);
    } else if (goal || within(at) != at) {
        // The goal is clamped again in each frame, as the content's size may change on the way.
        // The remaining distance shrinks exponentially and is skipped below half a point.
        Vec2 to = within(goal.value_or(at)), left = (to - at) * std::exp(-Gliding::pull * seconds);
        if (left.length() < .5f) {
            goal.reset();
            left = {};
        }
        move(to - left);
    } else if (barShown > 0 && limit() != Vec2{} && onScreen()) {
        // Falls by 2 a second, and `drawBar` uses at most 1 as opacity. After a movement, 1.5 thus
        // means a quarter of a second in full and half a second of fading.
        barShown = std::max(0.f, barShown - seconds * 2);
        redraw();
    }
}

// --- layout element

ScrollView::Direction ScrollView::directionOf(const Layout::Attributes& a) {
    std::string word = a.string("direction");
    if (word == "horizontal") return Direction::horizontal;
    if (word == "both") return Direction::both;
    return Direction::vertical;
}

void ScrollView::dress(const Layout::Attributes& a) {
    if (a.has("bar")) setBar(a.text("bar"));
    if (a.has("highest")) setHighest(a.number("highest"));
    setBounce(a.flag("bounce", true));
    setPaging(a.flag("paging"));
    setLocked(a.flag("locked"));
    if (a.has("contentW") || a.has("contentH"))
        pane->setSize({a.number("contentW", pane->size().w), a.number("contentH", pane->size().h)});
}

void ScrollView::registerElement() {
    Layout::registerElement(
        "scroll",
        [](const Layout::Attributes& a) {
            auto view = engine::make<ScrollView>(directionOf(a));
            view->dress(a);
            return view;
        },
        [](Node& node, const Layout::Attributes&) {
            // If the children are arranged by a flow, the content becomes as large as needed.
            auto& view = static_cast<ScrollView&>(node);
            if (!view.pane->constraints()) return;
            Constraints constraints = *view.pane->constraints();
            // The other axis gets its size from the view in `setSize`, so it must not fit the
            // children.
            constraints.fitWidth = view.way != Direction::vertical;
            constraints.fitHeight = view.way != Direction::horizontal;
            view.pane->setConstraints(constraints);
        });
}

// --- drawing

void ScrollView::setBar(std::string_view picture) { bar = picture.empty() ? Picture() : Sheets::picture(picture); }

void ScrollView::drawBar(Canvas& canvas) const {
    if (!bar.texture || barShown <= 0 || limit() == Vec2{}) return;
    bool across = way == Direction::horizontal;
    float room = across ? size().w : size().h;
    float all = across ? pane->size().w : pane->size().h;
    float done = across ? at.x : at.y;
    // The bar is to the view as the view is to the content, but at least 60 long: 400 of 1600
    // gives 100. Overscrolling does not push it out, because `share` is clamped.
    float thick = bar.size().w, length = std::max(60.f, room * room / all), share = std::clamp(done / (all - room), 0.f, 1.f);
    float start = 4 + (room - length - 8) * share;
    // The vertical bar is measured from the top, while y runs up. Halfway, with a length of 100 in
    // 400, `start` is 4 + 292 * .5 = 150, and so is y.
    Rect target = across ? Rect{start, 3, length, thick} : Rect{size().w - thick - 3, room - start - length, thick, length};
    canvas.nineSlice(bar, target, {255, 255, 255, uint8_t(255 * std::min(1.f, barShown))});
}

void ScrollView::drawContent(Canvas& canvas) {
    Canvas::StateScope inner(canvas, pane->toParent(), pane->color(), pane->opacity());
    for (auto& child : pane->children()) {
        // Skips children out of sight, which keeps long lists cheap to draw.
        Rect box = child->toParent().boundsOf(child->bounds());
        bool group = child->size().w <= 0 || child->size().h <= 0;  // its box does not tell where its children are
        if (group || !canvas.outside({box.x - overhang, box.y - overhang, box.w + 2 * overhang, box.h + 2 * overhang}))
            drawPart(canvas, *child);
    }
}

// Only the content scrolls. Other children stay in place.
void ScrollView::drawInside(Canvas& canvas) {
    for (auto& child : children()) {
        if (child != pane) child->drawTree(canvas);
        else if (pane->visible()) drawContent(canvas);
    }
    drawBar(canvas);
}

}  // namespace engine

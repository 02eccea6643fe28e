/*
 * Keeps the tree's links, drawing order, layout and caches in step while nodes change. Changes run
 * upward: a setter marks the node's matrix as old and drops the cached pictures and extents above
 * it, and a parent with a flow lays out its children again. Matrices and extents are worked out
 * only when toParent or reach next asks, mostly while drawing. Children stay sorted by z, on which
 * drawing relies.
 */
#include "engine/Node.h"

#include <algorithm>
#include <stdexcept>

#include "engine/Action.h"
#include "engine/Canvas.h"
#include "engine/Constraints.h"
#include "engine/DrawCache.h"
#include "engine/Files.h"
#include "engine/Guard.h"
#include "engine/Stage.h"

namespace engine {

Node::Node() = default;

// Children that something else refers to outlive their parent, so their pointers to it are
// cleared. The stage must forget a node that was registered there for actions or updates.
Node::~Node() {
    drawCache = nullptr;
    for (auto& child : children_) child->parent_ = nullptr;
    if (acts || updating) Stage::get().forget(*this);
}

// --- tree

void Node::adopt(Ref<Node> child, int z) {
    // Leaving the old parent first keeps the child out of two lists. Moved within a running scene,
    // it gets left() and then entered().
    if (child->parent_) child->detach();
    child->parent_ = this;
    visualBoundsChanged();
    forgetPicture();
    child->zOrder = z;
    sortIn(child);
    // entered() may look at the parent or change the tree, so the child is linked and sorted in
    // before.
    if (running) child->setRunning(true);
    if (constraints_ && constraints_->flow != Constraints::Flow::none) arrange();
    else if (child->constraints_) place(*child);
}

// Needs a list already sorted by z. The node goes after its equals: with z values 0, 0, 5, a new 0
// gets index 2.
void Node::sortIn(const Ref<Node>& child) {
    auto at = std::upper_bound(children_.begin(), children_.end(), child->zOrder,
                               [](int z, const Ref<Node>& other) { return z < other->zOrder; });
    children_.insert(at, child);
}

// self keeps the node alive while the parent's list gives up its reference. The parent pointer is
// cleared before left() runs, so that code already finds no parent.
Ref<Node> Node::detach() {
    Ref<Node> self(this);
    if (!parent_) return self;
    auto& siblings = parent_->children_;
    siblings.erase(std::find(siblings.begin(), siblings.end(), self));
    Node* from = std::exchange(parent_, nullptr);
    from->visualBoundsChanged();
    from->forgetPicture();
    if (running) setRunning(false);
    if (from->constraints_ && from->constraints_->flow != Constraints::Flow::none) from->arrange();
    return self;
}

// The stage takes over the reference from detach, so a node may remove itself in one of its own
// methods. Without a parent, nothing happens.
void Node::remove() {
    if (parent_) Stage::get().dropLater(detach());
}

void Node::removeChildren() {
    while (!children_.empty()) children_.back()->remove();
}

// A node enters before its children and leaves after them. The flag changes before the callbacks,
// so a child added in entered() is started by adopt, and the loop's second call for it returns at
// once.
void Node::setRunning(bool yes) {
    if (running == yes) return;
    running = yes;
    if (yes) guard([this] { entered(); });
    // `entered` and `left` may add or remove children.
    for (size_t i = 0; i < children_.size() && running == yes;) {
        Ref<Node> child = children_[i];
        child->setRunning(yes);
        // If the child has removed itself, the next one now has index i and must not be passed
        // over.
        if (i < children_.size() && children_[i] == child) ++i;
    }
    if (!yes) guard([this] { left(); });
}

// Even an unchanged z has an effect: the node is sorted in after its equals, and so is drawn over
// them.
void Node::setZ(int z) {
    zOrder = z;
    if (!parent_) return;
    Ref<Node> self(this);
    auto& siblings = parent_->children_;
    siblings.erase(std::find(siblings.begin(), siblings.end(), self));
    parent_->sortIn(self);
    parent_->forgetPicture();
}

// Looks at direct children only. Nodes without a tag have -1, so a search for -1 finds the first
// of those.
Node* Node::childByTag(int tag) const {
    for (auto& child : children_)
        if (child->tagNumber == tag) return child.get();
    return nullptr;
}

void Node::throwMissing(std::string_view wanted) const {
    throw std::runtime_error("no " + std::string(wanted) + " of the right kind in " + (name().empty() ? "the node" : name()));
}

// Depth first: a match deep within the first child wins over the second child itself.
Node* Node::find(std::string_view name) {
    if (ownName == name) return this;
    for (auto& child : children_)
        if (Node* found = child->find(name)) return found;
    return nullptr;
}

bool Node::onScreen() const {
    for (const Node* node = this; node; node = node->parent_)
        if (!node->shown) return false;
    return running;
}

void Node::setVisible(bool yes) {
    if (shown == yes) return;
    shown = true;  // otherwise, `redraw` would not reach the ancestors' caches
    redraw();
    shown = yes;
    // The parent's extent counts only shown children, and a flow leaves no room for hidden ones.
    if (parent_) parent_->visualBoundsChanged();
    if (parent_ && parent_->constraints_ && parent_->constraints_->flow != Constraints::Flow::none) parent_->arrange();
}

void Node::setUpdating(bool yes) {
    if (updating == yes) return;
    updating = yes;
    if (yes) Stage::get().startUpdating(*this);
    else Stage::get().stopUpdating(*this);
}

void Node::setCovering(bool yes) {
    if (covers == yes) return;
    covers = yes;
    if (yes) Stage::get().addCover(*this);
}

// --- coordinates

const Affine& Node::toParent() const {
    if (changed) {
        changed = false;
        float ax = anchorPoint.x * content.w, ay = anchorPoint.y * content.h;
        if (angle == 0) {
            // Without rotation, the product below shrinks to this. A box of 100 by 50 with its
            // anchor in the middle, scaled by 2 and placed at (300, 200), has its corner at (300 -
            // 50 * 2, 200 - 25 * 2) = (200, 150).
            matrix = {factor.x, 0, 0, factor.y, pos.x - ax * factor.x, pos.y - ay * factor.y};
        } else {
            // The angle counts clockwise, but with Y up the matrix turns the other way, hence the
            // minus.
            float turn = -angle * float(M_PI) / 180, cos = std::cos(turn), sin = std::sin(turn);
            matrix = Affine{cos * factor.x, sin * factor.x, -sin * factor.y, cos * factor.y, pos.x, pos.y} *
                     Affine{1, 0, 0, 1, -ax, -ay};
        }
    }
    return matrix;
}

Affine Node::toWorld() const {
    Affine world = toParent();
    for (const Node* node = parent_; node; node = node->parent_) world = node->toParent() * world;
    return world;
}

// --- actions

void Node::run(Ref<Action> action) {
    if (!acts) Stage::get().startActing(*this);
    acts = true;
    action->begin(*this);
    actions.push_back(std::move(action));
}

// Only marks the actions. The list keeps its length, so this may be called while it is walked, and
// acting() stays true until they are taken out.
void Node::stop(int actionTag) {
    for (auto& action : actions)
        if (action->tag == actionTag) action->cancelled = true;
}

void Node::stopActions() {
    for (auto& action : actions) action->cancelled = true;
}

// --- named events

void Node::on(std::string event, std::function<void()> listener) {
    if (!listeners) listeners = std::make_unique<std::vector<std::pair<std::string, std::function<void()>>>>();
    listeners->emplace_back(std::move(event), std::move(listener));
}

// Nodes that listen only for other events let this one pass. Of several listeners for one event on
// the same node, the first added gets it and the others do not.
void Node::tell(std::string_view event) {
    for (Ref<Node> node(this); node; node = node->parent_) {
        if (!node->listeners) continue;
        for (auto& [name, listener] : *node->listeners)
            if (name == event) {
                auto call = listener;  // a copy, since the listener may remove its node
                return call();
            }
    }
    complain("no listener for the event " + std::string(event));
}

// --- layout

void Node::setSize(Size size) {
    // Also ends the recursion with place: that calls setSize, which has the parent place the node
    // again, and the second round finds the size unchanged.
    if (content == size) return;
    content = size;
    visualBoundsChanged();
    moved();
    arrange();
    if (parent_ && parent_->constraints_ && parent_->constraints_->flow != Constraints::Flow::none) parent_->arrange();
    else if (parent_ && constraints_) parent_->place(*this);
}

void Node::setConstraints(const Constraints& how) {
    constraints_ = std::make_unique<Constraints>(how);
    if (parent_) parent_->place(*this);
    if (how.flow != Constraints::Flow::none) arrange();
}

void Node::arrange() {
    if (constraints_ && constraints_->flow != Constraints::Flow::none) flow();
    else
        for (auto& child : children_)
            if (child->constraints_) place(*child);
}

namespace {
// A node's length and the place of its anchor, on one axis.
struct Span {
    float length, at;
};
// Both ends set the length, otherwise from wins over to, and to over middle; with none, the place
// stays. Lengths are unscaled, distances are the parent's: with room 300, from 20, to 30 and scale
// 2, the length is 125, it takes 250, and a middle anchor lies at 20 + 125 = 145.
Span span(float room, float length, float from, float to, float middle, float anchor, float at, float scale) {
    if (isSet(from) && isSet(to)) length = std::max(0.f, (room - from - to) / scale);
    float taken = length * scale;
    if (isSet(from)) at = from + anchor * taken;
    else if (isSet(to)) at = room - to - (1 - anchor) * taken;
    else if (isSet(middle)) at = room / 2 + middle + (anchor - .5f) * taken;
    return {length, at};
}
}  // namespace

// The child must have constraints. As Y runs up, the bottom is the start of the vertical axis.
void Node::place(Node& child) const {
    const Constraints& b = *child.constraints_;
    Size size = child.content;
    Span x = span(content.w, size.w, b.left, b.right, b.middleX, child.anchorPoint.x, child.pos.x, child.factor.x);
    Span y = span(content.h, size.h, b.bottom, b.top, b.middleY, child.anchorPoint.y, child.pos.y, child.factor.y);
    child.setSize({x.length, y.length});
    child.setPosition({x.at, y.at});
}

// Like setSize, but without arranging the children: the flows call it halfway through their own
// work, and would start over.
void Node::fit(Size want) {
    if (want == content) return;
    content = want;
    visualBoundsChanged();
    moved();
    if (parent_ && parent_->constraints_ && parent_->constraints_->flow != Constraints::Flow::none) parent_->arrange();
    else if (parent_ && constraints_) parent_->place(*this);
}

void Node::flowGrid() {
    const Constraints& b = *constraints_;
    float room = content.w - b.padding.left - b.padding.right, y = b.padding.top;
    struct Line {
        size_t end;
        float y, w, h;
    };
    std::vector<Line> lines;
    float x = 0, high = 0;
    // One step past the last child closes the last line, even an empty one, so a grid without
    // children is as high as its padding.
    for (size_t i = 0; i <= children_.size(); ++i) {
        if (i < children_.size() && !children_[i]->shown) continue;
        Size s = i < children_.size()
                     ? Size{children_[i]->content.w * children_[i]->factor.x, children_[i]->content.h * children_[i]->factor.y}
                     : Size{};
        // x includes a gap after each child. With room 320 and gap 10, a third child of 100 still
        // fits, as 220 + 100 = 320, and a fourth starts a line. A child wider than the room gets a
        // line of its own, since x is 0 there.
        if (i == children_.size() || (x > 0 && x + s.w > room + .5f)) {
            lines.push_back({i, y, x - b.gap, high});
            y += high + b.gap;
            x = high = 0;
        }
        x += s.w + b.gap;
        high = std::max(high, s.h);
    }
    // Comes before the placing, which measures down from the final content.h.
    if (b.fitHeight) fit({content.w, y - b.gap + b.padding.bottom});
    size_t i = 0;
    for (const Line& line : lines) {
        float at = b.padding.left + std::max(0.f, (room - line.w) * b.align);
        for (; i < line.end; ++i) {
            Node& c = *children_[i];
            if (!c.shown) continue;
            Size s{c.content.w * c.factor.x, c.content.h * c.factor.y};
            // Centres the child in its line: with height 200, line.y 10, line.h 60 and a child 40
            // high, a middle anchor lies at 200 - 10 - 50 + 20 = 160.
            c.setPosition({at + c.anchorPoint.x * s.w, content.h - line.y - (line.h + s.h) / 2 + c.anchorPoint.y * s.h});
            at += s.w + b.gap;
        }
    }
}

// Measures the shown children, fits the box to them, then places them. In a row of width 300 with
// padding 10 on both sides, 200 used and align .5, the first child starts at 10 + (280 - 200) / 2
// = 50. Children that need more than the room start at the padding.
void Node::flow() {
    const Constraints& b = *constraints_;
    if (b.flow == Constraints::Flow::grid) return flowGrid();
    bool row = b.flow == Constraints::Flow::row;
    float used = 0, broadest = 0;
    int count = 0;
    for (auto& child : children_) {
        if (!child->shown) continue;
        Size s = child->content;
        if (count++) used += b.gap;
        used += row ? s.w * child->factor.x : s.h * child->factor.y;
        broadest = std::max(broadest, row ? s.h * child->factor.y : s.w * child->factor.x);
    }
    Size want = content;
    if (b.fitWidth) want.w = (row ? used : broadest) + b.padding.left + b.padding.right;
    if (b.fitHeight) want.h = (row ? broadest : used) + b.padding.top + b.padding.bottom;
    fit(want);
    float room = row ? content.w - b.padding.left - b.padding.right : content.h - b.padding.top - b.padding.bottom;
    float at = std::max(0.f, (room - used) * b.align);
    for (auto& child : children_) {
        if (!child->shown) continue;
        Node& c = *child;
        // Constraints may stretch the child, so its size is read afterwards. Its place along the
        // flow is then overwritten; across the flow it stays if a constraint holds it there.
        if (c.constraints_) place(c);
        Vec2 p = c.pos;
        Size s{c.content.w * c.factor.x, c.content.h * c.factor.y};
        bool heldAcross = c.constraints_ &&
                          (row ? isSet(c.constraints_->top) || isSet(c.constraints_->bottom) || isSet(c.constraints_->middleY)
                               : isSet(c.constraints_->left) || isSet(c.constraints_->right) || isSet(c.constraints_->middleX));
        if (row) {
            p.x = b.padding.left + at + c.anchorPoint.x * s.w;
            if (!heldAcross)
                p.y = b.padding.bottom + (content.h - b.padding.top - b.padding.bottom - s.h) / 2 + c.anchorPoint.y * s.h;
        } else {
            p.y = content.h - b.padding.top - at - (1 - c.anchorPoint.y) * s.h;
            if (!heldAcross) p.x = b.padding.left + c.anchorPoint.x * s.w;
        }
        c.setPosition(p);
        at += (row ? s.w : s.h) + b.gap;
    }
}

// --- drawing

const Rect& Node::reach() const {
    if (reachKnown) return extent;
    // A known extent implies known ones in all shown children it was built from, so
    // visualBoundsChanged may stop at the first unknown node.
    reachKnown = true;
    extent = visualBounds();
    if (!clips)
        for (auto& child : children_)
            if (child->shown) extent = extent.united(child->toParent().boundsOf(child->reach()));
    return extent;
}

void Node::forgetPicture() {
    for (Node* node = this; node; node = node->parent_) {
        if (node->drawCache) node->drawCache = nullptr;
        if (node->apart || !node->shown) return;  // no cache of an ancestor contains it
    }
}

void Node::drawTree(Canvas& canvas) {
    if (!shown || alpha <= 0 || (canvas.behind() && !aroundCover)) return;
    constexpr uint32_t aWhile = 64;
    // With redrawn at 100, a node counts as still from drawing 165 on. A new node starts out as
    // not still.
    bool still = drawings - redrawn > aWhile;
    // What changed lately stays out of the recording, so that its next change does not spoil the
    // ancestor's cache.
    if (canvas.recording() && (!still || floats || gathers)) return canvas.drawApart(*this);
    if (floats && canvas.keepForLater(*this)) return;
    Canvas::StateScope scope(canvas, toParent(), tint, alpha, still);
    if (clips && !canvas.clip(bounds())) return;
    // The box is tested first, because reach may have to visit the whole subtree. It is still
    // needed: children may stick out of the box.
    if (!children_.empty() && canvas.outside(bounds()) && canvas.outside(reach())) {
        if (canvas.recording()) canvas.recordUnseen(*this, scope);
        return;
    }
    size_t gathered = gathers ? canvas.gather() : 0;
    if (children_.empty()) drawInside(canvas);
    else canvas.drawCached(drawCache, [&] { drawInside(canvas); });
    if (gathers) canvas.drawGathered(gathered);
}

// Relies on the order by z: the first loop stops at the first child that is not below 0, and the
// last goes on from there.
void Node::drawInside(Canvas& canvas) {
    size_t i = 0;
    for (; i < children_.size() && children_[i]->zOrder < 0; ++i) children_[i]->drawTree(canvas);
    if (!canvas.behind() || canvas.uncovers(*this)) guard([&] { draw(canvas); });
    for (; i < children_.size(); ++i) children_[i]->drawTree(canvas);
}

}  // namespace engine

// A node of the screen's tree: a place, a box, and what is drawn in it.
//
// Y runs up. A node's position is that of its anchor point in its parent, whose origin is the parent's lower left corner; the
// anchor stays in place when the node is scaled or rotated. Colour and opacity pass on to the children.
//
// The tree owns its nodes. A removed node leaves the tree at once, and gets no more touches and updates. It is destroyed later: a
// button may remove the screen that contains it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Ref.h"

namespace engine {

class Action;
class Canvas;
struct Constraints;
struct DrawCache;
struct TapPolicy;
struct Touch;

class Node : public RefCounted {
 public:
    Node();
    ~Node() override;

    // --- place and look
    Vec2 position() const { return pos; }
    void setPosition(Vec2 at) { change(pos, at); }
    Size size() const { return content; }
    virtual void setSize(Size size);
    Vec2 anchor() const { return anchorPoint; }
    void setAnchor(Vec2 share) { change(anchorPoint, share); }
    Vec2 scale() const { return factor; }
    void setScale(float k) { setScale({k, k}); }
    void setScale(Vec2 k) { change(factor, k); }
    float rotation() const { return angle; }
    void setRotation(float degreesClockwise) { change(angle, degreesClockwise); }
    bool visible() const { return shown; }
    void setVisible(bool yes);
    float opacity() const { return alpha; }
    void setOpacity(float share) {
        if (alpha != share) {
            alpha = share;
            redraw();
        }
    }
    virtual Color color() const { return tint; }
    virtual void setColor(Color c) {
        if (tint != c) {
            tint = c;
            redraw();
        }
    }
    // The node and its descendants are seen and touched only within the node's box.
    bool clipping() const { return clips; }
    void setClipping(bool yes) {
        clips = yes;
        redraw();
        visualBoundsChanged();
    }
    // Declares the node's own picture opaque: while it fills the stage, nothing behind it is drawn.
    void setCovering(bool yes);
    // Floating nodes, such as the names of buildings, are drawn last within the nearest gathering ancestor, by rising z: no
    // neighbour hides them, and they share draw calls.
    void setFloating(bool yes) {
        floats = yes;
        redraw();
    }
    void setGathering(bool yes) {
        gathers = yes;
        redraw();
    }

    // --- tree
    // Children are drawn by rising z, equal ones in the order in which they got it; those below 0 lie behind their parent.
    template <class T>
    T* add(Ref<T> child, int z = 0) {
        adopt(Ref<Node>(child), z);
        return child.get();
    }
    template <class T, class... Args>
    T* make(Args&&... args) {
        return add(engine::make<T>(std::forward<Args>(args)...));
    }
    void remove();  // destroys the node by the end of the frame, unless something else refers to it
    void removeChildren();
    Ref<Node> detach();  // removes the node, to add it elsewhere; its actions go on there
    Node* parent() const { return parent_; }
    const std::vector<Ref<Node>>& children() const { return children_; }
    int z() const { return zOrder; }
    void setZ(int z);
    int tag() const { return tagNumber; }
    void setTag(int tag) { tagNumber = tag; }
    const std::string& name() const { return ownName; }
    void setName(std::string name) { ownName = std::move(name); }
    virtual Node& inside() { return *this; }  // where a layout puts the node's children
    Node* childByTag(int tag) const;
    Node* find(std::string_view name);  // this node or its first descendant of that name
    template <class T>
    T* find(std::string_view name) {
        return dynamic_cast<T*>(find(name));
    }
    // `find` for a node that must exist, such as a label of a cell: throws if it does not.
    template <class T = Node>
    T& get(std::string_view name) {
        T* found = find<T>(name);
        if (!found) throwMissing(name);
        return *found;
    }
    [[noreturn]] void throwMissing(std::string_view name) const;
    bool inScene() const { return running; }  // whether it belongs to the top scene
    bool onScreen() const;                    // like `inScene`, and neither it nor an ancestor is hidden

    // --- coordinates
    const Affine& toParent() const;
    Affine toWorld() const;
    Vec2 toWorld(Vec2 local) const { return toWorld() * local; }
    Vec2 toLocal(Vec2 world) const { return toWorld().inverse() * world; }
    Rect bounds() const { return {0, 0, content.w, content.h}; }
    Rect worldBounds() const { return toWorld().boundsOf(bounds()); }

    // --- actions
    void run(Ref<Action> action);
    void stop(int actionTag);
    void stopActions();
    bool acting() const { return !actions.empty(); }

    // --- layout: how the node depends on its parent's box, and its children on its own; see Constraints.h
    void setConstraints(const Constraints& constraints);
    const Constraints* constraints() const { return constraints_.get(); }
    void arrange();  // lays out the children

    // --- named events, which go up from the node where they happen to the nearest one that listens for them
    void on(std::string event, std::function<void()> listener);
    void tell(std::string_view event);

    // --- objects that the node keeps alive
    void keep(std::shared_ptr<void> object) { kept.push_back(std::move(object)); }

    // --- touches; see Touch.h
    virtual bool hit(Vec2 local) const { return bounds().contains(local); }
    virtual bool admits(Vec2 /*local*/) const { return true; }  // false keeps touches and the wheel from the whole subtree
    virtual bool touchArrived(const Touch&) { return false; }   // before the children, even beside the node; true claims it
    virtual bool touchBegan(const Touch&) { return false; }     // true claims the touch
    virtual bool touchMoved(const Touch&) { return false; }     // the owner first, then its ancestors, until one returns true
    virtual void touchEnded(const Touch&) {}
    virtual void touchCancelled(const Touch&) {}
    virtual bool wheel(Vec2 /*at*/, float /*lines*/) { return false; }
    virtual Node* tapTarget(Vec2 /*world*/) { return this; }  // the target of a tap there: the node, a part of it, or nullptr
    virtual const TapPolicy* tapPolicy() const { return nullptr; }

    // --- frame
    virtual void update(float /*seconds*/) {}  // called in each frame after `setUpdating(true)`, while the node is `inScene`
    void setUpdating(bool yes);
    virtual void draw(Canvas&) {}                           // draws the node itself
    virtual Rect visualBounds() const { return bounds(); }  // the area that `draw` may cover
    void drawTree(Canvas&);                                 // draws the node and its children
    // Drops the cached drawing. Setters of `Node` do so if needed; a subclass must do so when its fields change the look.
    void redraw() {
        redrawn = drawings;
        forgetPicture();
    }

 protected:
    virtual void entered() {}  // `inScene` has become true
    virtual void left() {}     // `inScene` has become false
    // Draws the children with z < 0, the node itself, then the other children. Override it to leave some out or change them.
    virtual void drawInside(Canvas& canvas);
    // Call it when `visualBounds` returns something else.
    void visualBoundsChanged() {
        for (Node* node = this; node && node->reachKnown; node = node->parent_) node->reachKnown = false;
    }

 private:
    friend class Stage;
    friend class Touches;
    friend class Canvas;
    friend struct DrawCache;
    void adopt(Ref<Node> child, int z);
    void setRunning(bool yes);
    void sortIn(const Ref<Node>& child);
    void place(Node& child) const;
    void flow();
    void flowGrid();
    void fit(Size want);

    // Returns a box around all that the node and its descendants draw, by which nodes outside of the clipping area are skipped.
    // Cached in `extent`; if a node's cache is invalid, those of the ancestors that depend on it are, too.
    const Rect& reach() const;
    void forgetPicture();
    template <class T>
    void change(T& place, T to) {
        if (place == to) return;
        place = to;
        moved();
    }
    void moved() {
        changed = true;
        redraw();
        if (parent_) parent_->visualBoundsChanged();
    }

    // What every frame reads is kept together, for the CPU's cache.
    mutable Affine matrix;
    float alpha = 1;
    int zOrder = 0;
    Color tint;
    mutable bool changed = true, reachKnown = false;
    bool shown = true, running = false, clips = false;
    bool covers = false, aroundCover = false, floats = false, gathers = false;
    bool acts = false, updating = false;
    bool apart = false;                   // left out of its ancestors' caches, and drawn in every frame
    static inline uint32_t drawings = 1;  // rises with each frame drawn
    uint32_t redrawn = drawings;          // `drawings` at the last `redraw`
    std::unique_ptr<DrawCache> drawCache;
    Size content;
    std::vector<Ref<Node>> children_;
    Node* parent_ = nullptr;

    mutable Rect extent;
    int tagNumber = -1;
    float angle = 0;
    Vec2 pos, anchorPoint{.5f, .5f}, factor{1, 1};
    std::vector<Ref<Action>> actions;
    std::vector<std::shared_ptr<void>> kept;
    std::unique_ptr<Constraints> constraints_;
    std::unique_ptr<std::vector<std::pair<std::string, std::function<void()>>>> listeners;
    std::string ownName;
};

// Whether the node is `outer` itself or one of its descendants; false for nullptr.
inline bool isWithin(const Node* node, const Node& outer) {
    while (node && node != &outer) node = node->parent();
    return node;
}

}  // namespace engine

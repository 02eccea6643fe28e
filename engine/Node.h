// A thing on the screen: a place in the tree, a box, and what is drawn in it.
//
// Y runs up. A node's position is that of its anchor point in its parent, whose origin is the parent's lower left corner; scale
// and rotation turn around the anchor. Colour and opacity pass on to the children.
//
// The tree owns its nodes. What is removed leaves the tree at once and dies at the end of the frame, so that a button may remove
// the screen it stands on; from then on none of its callbacks runs again.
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
struct Box;
struct Haste;
struct Memo;
struct Touch;

class Node : public Counted {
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
        if (alpha != share) alpha = share, redraw();
    }
    virtual Color color() const { return tint; }
    virtual void setColor(Color c) {
        if (tint != c) tint = c, redraw();
    }
    // Children are seen and touched only within this node's box.
    bool clipping() const { return clips; }
    void setClipping(bool yes) { clips = yes, redraw(), forgetReach(); }
    // Says that this node's own picture is opaque: while it fills the stage, nothing behind it is drawn.
    void setCovering(bool yes);
    // Floating nodes, such as the names of buildings, are drawn after all else of the nearest gathering node above them: nothing
    // of their neighbours hides them, and they cost no draw calls between these. Among themselves, they are drawn by rising z.
    void setFloating(bool yes) { floats = yes, redraw(); }
    void setGathering(bool yes) { gathers = yes, redraw(); }

    // --- tree
    // Children are drawn by rising z, equal ones in the order in which they came; those below 0 lie behind their parent.
    template <class T>
    T* add(Ref<T> child, int z = 0) {
        adopt(Ref<Node>(child), z);
        return child.get();
    }
    template <class T, class... Args>
    T* make(Args&&... args) {
        return add(engine::make<T>(std::forward<Args>(args)...));
    }
    void remove();  // for good
    void removeChildren();
    Ref<Node> detach();  // to be added elsewhere, with its actions running on
    Node* parent() const { return above; }
    const std::vector<Ref<Node>>& children() const { return below; }
    int z() const { return zOrder; }
    void setZ(int z);
    int tag() const { return tagNumber; }
    void setTag(int tag) { tagNumber = tag; }
    const std::string& name() const { return ownName; }
    void setName(std::string name) { ownName = std::move(name); }
    virtual Node& inside() { return *this; }  // where a layout puts the node's children
    Node* childByTag(int tag) const;
    Node* find(std::string_view name);  // this node or the first below it with that name
    template <class T>
    T* find(std::string_view name) {
        return dynamic_cast<T*>(find(name));
    }
    // The same for a node that must be there, such as an outlet of a cell: throws with its name when it is not.
    template <class T = Node>
    T& get(std::string_view name) {
        T* found = find<T>(name);
        if (!found) lacks(name);
        return *found;
    }
    [[noreturn]] void lacks(std::string_view name) const;
    bool inScene() const { return running; }  // stands in the running scene
    bool onScreen() const;                    // ... and neither it nor a node above it is hidden

    // --- coordinates
    const Affine& toParent() const;
    Affine toWorld() const;
    Vec2 toWorld(Vec2 local) const { return toWorld() * local; }
    Vec2 toLocal(Vec2 world) const { return toWorld().inverse() * world; }
    Rect bounds() const { return {0, 0, content.w, content.h}; }
    Rect worldBounds() const { return toWorld().box(bounds()); }

    // --- actions
    void run(Ref<Action> action);
    void stop(int actionTag);
    void stopActions();
    bool acting() const { return !actions.empty(); }

    // --- layout: how the node holds on to its parent's box; see Layout.h
    void hold(const Box& box);
    const Box* held() const { return box.get(); }
    void arrange();  // places the children that hold on to this node's box

    // --- named events, which climb from the node where they happen until a node above listens for them
    void on(std::string event, std::function<void()> listener);
    void tell(std::string_view event);

    // --- what may stand at the node, and dies with it
    void keep(std::shared_ptr<void> object) { kept.push_back(std::move(object)); }

    // --- touches; see Touch.h
    virtual bool hit(Vec2 local) const { return bounds().contains(local); }
    virtual bool admits(Vec2 /*local*/) const { return true; }  // false keeps a touch from this node and all below it
    virtual bool touchArrived(const Touch&) { return false; }   // before the children are asked; true claims the touch
    virtual bool touchBegan(const Touch&) { return false; }     // true claims the touch
    virtual bool touchMoved(const Touch&) { return false; }  // the owner first, then the nodes above it; true takes or keeps it
    virtual void touchEnded(const Touch&) {}
    virtual void touchCancelled(const Touch&) {}
    virtual bool wheel(Vec2 /*at*/, float /*lines*/) { return false; }
    virtual Node* meant(Vec2 /*world*/) { return this; }  // what a tap there is for: the node, a part of it, or nothing
    virtual const Haste* haste() const { return nullptr; }

    // --- frame
    virtual void update(float /*seconds*/) {}  // only after `setUpdating(true)`
    void setUpdating(bool yes);
    virtual void draw(Canvas&) {}                    // what the node itself shows
    virtual Rect inked() const { return bounds(); }  // where it does
    void drawTree(Canvas&);                          // the node and its children
    // Says that the node looks different from now on, since what is still is drawn from memory. All of `Node` that changes its
    // look does so; who draws by anything else must say when that changes.
    void redraw() { redrawn = drawings, forgetPicture(); }

 protected:
    virtual void entered() {}  // came into the running scene
    virtual void left() {}     // went out of it
    // Draws the node's own picture among its children, all of them in the node's plane. A node that leaves some
    // of them out, or shows them in another light, overrides this.
    virtual void drawInside(Canvas& canvas);
    // Says that `inked` gives another place from now on.
    void forgetReach() {
        for (Node* node = this; node && node->reachKnown; node = node->above) node->reachKnown = false;
    }

 private:
    friend class Stage;
    friend class Touches;
    friend class Canvas;
    friend struct Memo;
    void adopt(Ref<Node> child, int z);
    void setRunning(bool yes);
    void sortIn(const Ref<Node>& child);
    void place(Node& child) const;
    void flow();
    void flowGrid();
    void fit(Size want);

    // Where the node and all below it show something, so that what lies outside of the window is passed over as a whole. Known
    // until something moves in there; while it is not, neither is that of any node above.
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
        if (above) above->forgetReach();
    }

    // What every frame reads stands together.
    mutable Affine matrix;
    float alpha = 1;
    int zOrder = 0;
    Color tint;
    mutable bool changed = true, reachKnown = false;
    bool shown = true, running = false, clips = false;
    bool covers = false, aroundCover = false, floats = false, gathers = false;
    bool acts = false, updating = false;
    bool apart = false;                   // asked in every frame, since what stands around it is remembered
    static inline uint32_t drawings = 1;  // of the stage so far
    uint32_t redrawn = drawings;          // when it was last new
    std::unique_ptr<Memo> memo;
    Size content;
    std::vector<Ref<Node>> below;
    Node* above = nullptr;

    mutable Rect extent;
    int tagNumber = -1;
    float angle = 0;
    Vec2 pos, anchorPoint{.5f, .5f}, factor{1, 1};
    std::vector<Ref<Action>> actions;
    std::vector<std::shared_ptr<void>> kept;
    std::unique_ptr<Box> box;
    std::unique_ptr<std::vector<std::pair<std::string, std::function<void()>>>> listeners;
    std::string ownName;
};

}  // namespace engine

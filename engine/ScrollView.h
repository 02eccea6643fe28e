// A view of content that may be larger than the view. The content follows the finger, glides on, and bounces back at its ends. A
// drag takes the touch over from a button inside. Touches outside of the view are ignored.
//
// An offset is the distance that the content is scrolled from its upper left corner; right and down are positive.
#pragma once

#include <functional>
#include <optional>
#include <string_view>

#include "engine/Layout.h"
#include "engine/Texture.h"

namespace engine {

class ScrollView : public Node {
 public:
    enum class Direction { vertical, horizontal, both };
    explicit ScrollView(Direction direction = Direction::vertical);
    Direction direction() const { return way; }

    Node& content() const { return *pane; }  // the node that scrolls; as wide as a vertical view, as high as a horizontal one
    Node& inside() override { return *pane; }

    Vec2 offset() const { return at; }
    Vec2 limit() const;  // the largest offset
    void setOffset(Vec2 to, bool animated = false);
    void scrollToStart(bool animated = false) { setOffset({}, animated); }
    void scrollToEnd(bool animated = false);
    void bringIntoView(const Rect& part, bool animated = false);  // `part`: in the content's coordinates
    static void reveal(Node& node);                               // scrolls all views around a node until it is visible
    bool moving() const { return dragging || goal || speed != Vec2{}; }

    void setLocked(bool yes);  // the player cannot scroll; code still can
    void setBounce(bool yes) { bounces = yes; }
    void setBar(std::string_view picture);  // picture of the scroll bar, which appears at first and while the content moves
    void setHighest(float points);          // makes the view as high as its content, up to this limit

    // With paging, the player scrolls from page to page; a page is as large as the view.
    void setPaging(bool yes) { paging = yes; }
    int page() const;
    int pages() const;
    void showPage(int page, bool animated = false);

    void onScroll(std::function<void()> listener) { scrolled = std::move(listener); }  // called at each movement
    void onPage(std::function<void(int page)> listener) { turned = std::move(listener); }
    // Taps that no node in the content claims.
    void onTap(std::function<void(Vec2 inContent)> listener) { tapped = std::move(listener); }

    void setSize(Size size) override;
    bool touchArrived(const Touch& touch) override;
    bool touchBegan(const Touch& touch) override;
    bool touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    bool wheel(Vec2 at, float lines) override;
    void update(float seconds) override;

    static void registerElement();  // the layout element `scroll`

 protected:
    void drawInside(Canvas& canvas) override;
    static Direction directionOf(const Layout::Attributes& a);
    void dress(const Layout::Attributes& a);
    virtual void moved() {}     // the content may have moved, or the view's size changed
    virtual void released() {}  // the player has let go of the content, or has turned the wheel at an edge
    virtual void tap(Vec2 inContent);
    virtual void drawPart(Canvas& canvas, Node& part) { part.drawTree(canvas); }  // draws a child of the content
    virtual bool scrollable() const;
    virtual float contentHeight() const { return pane->size().h; }
    void move(Vec2 to);
    // Keeps the visible part in place after a change before it; calls no listener.
    void shift(Vec2 by);
    // How far beyond its start and its end the content may come to rest.
    float restBefore = 0, restAfter = 0;

 private:
    Vec2 within(Vec2 offset) const;
    Vec2 along(Vec2 v) const;  // sets the axis that does not scroll to 0
    void glide(float seconds);
    void take(const Touch& touch);
    void settle();
    void drawContent(Canvas& canvas);  // draws the visible children
    void drawBar(Canvas& canvas) const;

    Direction way;
    Ref<Node> pane;
    Vec2 at, speed, travelled;
    std::optional<Vec2> goal;
    bool dragging = false, locked = false, bounces = true, paging = false;
    int finger = 0, lastPage = 0, firstPage = 0;  // `lastPage`: last one given to the listener; `firstPage`: where the drag began
    Picture bar;
    float barShown = 3, highest = 0;
    std::function<void()> scrolled;
    std::function<void(int)> turned;
    std::function<void(Vec2)> tapped;
};

}  // namespace engine

// A window onto content that may be larger than itself. The content follows the finger, glides on, and comes back from beyond its
// end; a drag takes over from a button inside, and touches count only within the window.
//
// Offsets say how far the player has scrolled from the upper left corner of the content: right and down are positive.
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

    Node& content() const { return *pane; }  // what moves; as wide as the window, or as high when it scrolls sideways
    Node& inside() override { return *pane; }

    Vec2 offset() const { return at; }
    Vec2 limit() const;  // the largest offset
    void setOffset(Vec2 to, bool animated = false);
    void scrollToStart(bool animated = false) { setOffset({}, animated); }
    void scrollToEnd(bool animated = false);
    void bringIntoView(const Rect& part, bool animated = false);  // of the content
    static void reveal(Node& node);                               // scrolls all views around a node so that it can be seen
    bool moving() const { return dragging || goal || speed != Vec2{}; }

    void setLocked(bool yes);  // the player cannot scroll; code still can
    void setBounce(bool yes) { bounces = yes; }
    void setBar(std::string_view picture);  // shows where one is while the content moves
    void setHighest(float points);          // makes the view as high as its content, but no higher than this

    // Comes to rest only at whole windows.
    void setPaging(bool yes) { paging = yes; }
    int page() const;
    int pages() const;
    void showPage(int page, bool animated = false);

    void onScroll(std::function<void()> listener) { scrolled = std::move(listener); }  // at each movement
    void onPage(std::function<void(int page)> listener) { turned = std::move(listener); }
    void onTap(std::function<void(Vec2 inContent)> listener) { tapped = std::move(listener); }  // beside buttons and the like

    void setSize(Size size) override;
    bool touchArrived(const Touch& touch) override;
    bool touchBegan(const Touch& touch) override;
    bool touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    bool wheel(Vec2 at, float lines) override;
    void update(float seconds) override;

    static void registerElement();  // the element `scroll`

 protected:
    void drawInside(Canvas& canvas) override;
    static Direction directionOf(const Layout::Attributes& a);
    void dress(const Layout::Attributes& a);
    virtual void moved() {}     // the content moved or the window changed
    virtual void released() {}  // the player let go of the content
    virtual void tap(Vec2 inContent);
    virtual void drawPart(Canvas& canvas, Node& part) { part.drawTree(canvas); }  // a child of the content
    virtual bool scrollable() const;
    virtual float contentHeight() const { return pane->size().h; }
    void move(Vec2 to);
    void shift(Vec2 by);  // after content changed above what is seen, so that it seems to stand still
    // How far past the start and the end the content may rest.
    float restBefore = 0, restAfter = 0;

 private:
    Vec2 within(Vec2 offset) const;
    Vec2 along(Vec2 v) const;  // without the axis that does not scroll
    void glide(float seconds);
    void take(const Touch& touch);
    void settle();
    void drawContent(Canvas& canvas);  // what of it can be seen
    void drawBar(Canvas& canvas) const;

    Direction way;
    Ref<Node> pane;
    Vec2 at, speed, travelled;
    std::optional<Vec2> goal;
    bool dragging = false, locked = false, bounces = true, paging = false;
    int finger = 0, lastPage = 0, firstPage = 0;  // the last one told; the one from which the player drags
    Picture bar;
    float barShown = 0, highest = 0;
    std::function<void()> scrolled;
    std::function<void(int)> turned;
    std::function<void(Vec2)> tapped;
};

}  // namespace engine

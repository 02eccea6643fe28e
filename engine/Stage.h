// The window and its frames: scenes, touches, actions and drawing, one after the other on one thread.
//
// The stage is always 960 design points wide, and its height depends on the window. A window that is wider than a tablet or
// taller than a phone gets black bars. The stage also works without a window, for tests.
#pragma once

#include <SDL.h>

#include <functional>
#include <string>
#include <vector>

#include "engine/Canvas.h"
#include "engine/Node.h"
#include "engine/Touches.h"

namespace engine {

class Stage {
 public:
    static constexpr float designWidth = 960;

    static Stage& get();

    struct Window {
        int width = 540, height = 900;  // 0: chosen to suit the screen
        std::string title;
        bool visible = true;  // false: draws off screen, for `saveShot`
    };
    bool openWindow(const Window& window);  // returns false, and reports the reason, if drawing is impossible
    void closeWindow();
    SDL_Renderer* renderer() const { return sdlRenderer; }
    Size size() const { return {designWidth, height}; }
    float pixelsPerPoint() const { return scale_; }
    void resize(int width, int height);
    SDL_Rect inWindow(const Rect& world) const;  // in SDL's window coordinates

    // --- scenes: the top one runs and is drawn
    void show(Ref<Node> scene);  // replaces all scenes
    void push(Ref<Node> scene);
    void pop();
    Node* scene(size_t fromTop = 0) const;
    size_t scenes() const { return stack.size(); }

    // --- frames
    void frame(float seconds, bool drawing = true);
    void run();  // runs frames in real time, until `quit` or the window closes
    void quit() { quitting = true; }
    void setVsync(bool yes);  // false: frames do not wait for the display, so that loading is faster
    using Hook = std::function<void(float seconds)>;
    void everyFrame(Hook hook) { hooks.push_back(std::move(hook)); }  // hooks run before actions, in the order added
    bool saveShot(const std::string& path);
    // For tests: whether drawing from caches gives the same pixels as drawing without them. Renews all caches.
    bool isDrawCacheValid();
    // Whether hiding a node would change a pixel in this part of the stage. A node that draws nothing, such as an area for taps,
    // counts as visible if its parent is.
    bool shows(Node& node, const Rect& part);

    // --- input, in world coordinates
    // Ignores a tap that follows another one in the same place too quickly; see `Touches::repeats`.
    void press(int finger, Vec2 at) { touches.down(scene(), finger, at, false); }
    void touchDown(int finger, Vec2 at) { touches.down(scene(), finger, at, true); }  // never ignored
    void touchMove(int finger, Vec2 at);
    void touchUp(int finger, Vec2 at);
    void touchCancel(int finger) { touches.cancel(finger); }
    Node* touched(int finger) const { return touches.owner(finger); }
    bool isHeld(const Node& node) const { return touches.holds(node); }  // whether the node or a descendant owns a touch
    void turnWheel(Vec2 at, float lines);
    // Calls `watcher` when any touch begins, moves or ends, whichever node owns it, while `node` is on the screen.
    void watchTouches(Node& node, std::function<void(const Touch&)> watcher) { touches.watch(node, std::move(watcher)); }
    using EventHook = std::function<bool(const SDL_Event&)>;
    void everyEvent(EventHook hook) { eventHooks.push_back(std::move(hook)); }

    const Canvas& canvas() const { return paint; }
    double now() const { return time; }  // seconds of all frames so far
    double lastBlockerChange = 0;        // when a `Blocker`, such as that of a dialog, last appeared or disappeared

 private:
    friend class Node;
    Stage() = default;
    void startActing(Node& node) { acting.push_back(&node); }
    void startUpdating(Node& node) { updating.push_back(&node); }
    void stopUpdating(Node& node);
    void forget(Node& node);  // called by the node's destructor
    void dropLater(Ref<Node> node);
    void destroyRemoved();
    void addCover(Node& node) { covers.emplace_back(&node); }
    Node* coverOfAll();
    void setTop(Ref<Node> scene);
    void act(float seconds);
    void update(float seconds);
    void draw();
    void draw(const Rect* part);
    bool hasPicture(Node& node);
    bool readPixels(void* rgba);
    void handle(const SDL_Event& event);
    Vec2 toWorld(int x, int y) const;  // from window coordinates
    Vec2 toWorld(Vec2 share) const;    // from fractions of the window's width and height

    SDL_Window* sdlWindow = nullptr;
    SDL_Renderer* sdlRenderer = nullptr;
    SDL_Rect view{0, 0, 960, 1600};  // the stage, in pixels of the window
    float height = 1600, scale_ = 1;
    std::vector<Ref<Node>> stack, removed;
    std::vector<Node*> acting, updating;  // null: a node that has left the list
    std::vector<Weak<Node>> covers;
    std::vector<Hook> hooks;
    std::vector<EventHook> eventHooks;
    Touches touches;
    Canvas paint;
    double time = 0;
    bool quitting = false, vsync = true;
};

}  // namespace engine

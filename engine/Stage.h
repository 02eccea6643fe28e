// The window with its frames: scenes, touches, actions and drawing, one after the other on one thread.
//
// The stage is always 960 design points wide; how high it is depends on the window, and one of another shape than a phone's or a
// tablet's gets bars. It also works without a window, for tests and for long stretches of time that nobody watches.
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
        int width = 540, height = 900;  // 0: as the screen has room for it
        std::string title;
        bool visible = true;  // without it, the pictures exist only for `shot`
    };
    bool openWindow(const Window& window);  // false, with a complaint, when the machine has no way to draw
    void closeWindow();
    SDL_Renderer* renderer() const { return sdlRenderer; }
    Size size() const { return {designWidth, height}; }
    float pixelsPerPoint() const { return scale_; }
    void resize(int width, int height);
    SDL_Rect inWindow(const Rect& world) const;  // as SDL counts the window's places

    // --- scenes: the top one runs and is drawn
    void show(Ref<Node> scene);  // in place of all
    void push(Ref<Node> scene);
    void pop();
    Node* scene(size_t fromTop = 0) const;
    size_t scenes() const { return stack.size(); }

    // --- frames
    // Goes on by `seconds`; without `drawing`, nothing is shown.
    void frame(float seconds, bool drawing = true);
    void run();  // real time, until `quit` or the window closes
    void quit() { quitting = true; }
    void setVsync(bool yes);  // false: frames do not wait for the display, while something is loaded in them
    using Hook = std::function<void(float seconds)>;
    void everyFrame(Hook hook) { hooks.push_back(std::move(hook)); }  // before the actions, in the order of registration
    bool saveShot(const std::string& path);
    // Whether the stage looks as it does when every node is asked anew, and none from memory; afterwards, all there is is
    // remembered.
    bool isDrawCacheValid();
    // Whether a player sees something of a node in a part of the stage: that looks different without it. What has no picture,
    // such as a place to tap, is seen with what it stands on.
    bool shows(Node& node, const Rect& part);

    // --- input, also from the pilot; window pixels become world points in `run`
    // A finger or the mouse comes down: soon after another time in the same place, that is the second half of a double click.
    void press(int finger, Vec2 at) { touches.down(scene(), finger, at, false); }
    void touchDown(int finger, Vec2 at) { touches.down(scene(), finger, at, true); }  // after a pause
    void touchMove(int finger, Vec2 at);
    void touchUp(int finger, Vec2 at);
    void touchCancel(int finger) { touches.cancel(finger); }
    Node* touched(int finger) const { return touches.owner(finger); }
    bool isHeld(const Node& node) const { return touches.holds(node); }  // by a finger, somewhere within it
    void turnWheel(Vec2 at, float lines);
    // Hears of every touch, whoever takes it, as long as the node is on the screen.
    void watchTouches(Node& node, std::function<void(const Touch&)> watcher) { touches.watch(node, std::move(watcher)); }
    using EventHook = std::function<bool(const SDL_Event&)>;
    void everyEvent(EventHook hook) { eventHooks.push_back(std::move(hook)); }

    const Canvas& canvas() const { return paint; }
    double now() const { return time; }  // seconds of all frames so far
    double unveiled = 0;                 // when something else has come to lie under the fingers, such as a page

 private:
    friend class Node;
    Stage() = default;
    void startActing(Node& node) { acting.push_back(&node); }
    void startUpdating(Node& node) { updating.push_back(&node); }
    void stopUpdating(Node& node);
    void forget(Node& node);  // which dies just now
    void dropLater(Ref<Node> node);
    void bury();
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
    Vec2 toWorld(int x, int y) const;  // of the mouse
    Vec2 toWorld(Vec2 share) const;    // of the window's width and height

    SDL_Window* sdlWindow = nullptr;
    SDL_Renderer* sdlRenderer = nullptr;
    SDL_Rect view{0, 0, 960, 1600};  // the stage, in pixels of the window
    float height = 1600, scale_ = 1;
    std::vector<Ref<Node>> stack, dying;
    std::vector<Node*> acting, updating;  // with holes where a node has died
    std::vector<Weak<Node>> covers;
    std::vector<Hook> hooks;
    std::vector<EventHook> eventHooks;
    Touches touches;
    Canvas paint;
    double time = 0;
    bool quitting = false, vsync = true;
};

}  // namespace engine

// The window with its frames: scenes, touches, actions and drawing, one after the other on one thread.
//
// The stage is always 960 design points wide; how high it is depends on the window. It also works without a window, for tests and
// for long stretches of time that nobody watches.
#pragma once

#include <SDL.h>

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/Canvas.h"
#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

class Stage {
   public:
    static constexpr float designWidth = 960;

    static Stage& get();

    struct Window {
        int width = 540, height = 900;
        std::string title;
        bool visible = true;           // without it, the pictures exist only for `shot`
    };
    bool openWindow(const Window& window);    // false, with a complaint, when the machine has no way to draw
    void closeWindow();
    SDL_Renderer* renderer() const { return sdlRenderer; }
    Size size() const { return {designWidth, height}; }
    float pixels() const { return pixelsPerPoint; }
    void resize(int width, int height);

    // --- scenes: the top one runs and is drawn
    void show(Ref<Node> scene);        // in place of the top one
    void push(Ref<Node> scene);
    void pop();
    Node* scene(size_t fromTop = 0) const;
    size_t scenes() const { return stack.size(); }

    // --- frames
    // Goes on by `seconds`; without `drawing`, nothing is shown.
    void frame(float seconds, bool drawing = true);
    void run();                        // real time, until `quit` or the window closes
    void quit() { quitting = true; }
    using Hook = std::function<void(float seconds)>;
    void everyFrame(Hook hook) { hooks.push_back(std::move(hook)); }    // before the actions, in the order of registration
    bool saveShot(const std::string& path);

    // --- input, also from the pilot; window pixels become world points in `run`
    void touchDown(int finger, Vec2 at);
    void touchMove(int finger, Vec2 at);
    void touchUp(int finger, Vec2 at);
    Node* touched(int finger) const;   // who owns the touch
    void turnWheel(Vec2 at, float lines);
    // Asked before the tree, highest first; one that claims keeps the touch from all others.
    void setTouchPriority(Node& node, int priority);
    using EventHook = std::function<bool(const SDL_Event&)>;
    void everyEvent(EventHook hook) { eventHooks.push_back(std::move(hook)); }

    const Canvas& canvas() const { return paint; }
    double now() const { return time; }     // seconds of all frames so far

   private:
    friend class Node;
    Stage() = default;
    void startActing(Node& node) { acting.push_back(Ref<Node>(&node)); }
    void startUpdating(Node& node) { updating.push_back(&node); }
    void stopUpdating(Node& node);
    void dropLater(Ref<Node> node) { dying.push_back(std::move(node)); }
    void setTop(Ref<Node> scene);
    void act(float seconds);
    void draw();
    void handle(const SDL_Event& event);
    Vec2 toWorld(int x, int y) const;

    struct Finger {
        Touch touch;
        Weak<Node> owner;
    };
    bool offer(Node& node, Finger& finger);

    SDL_Window* sdlWindow = nullptr;
    SDL_Renderer* sdlRenderer = nullptr;
    int windowWidth = 960, windowHeight = 1600;
    float height = 1600, pixelsPerPoint = 1;
    std::vector<Ref<Node>> stack;
    std::vector<Ref<Node>> acting, dying;
    std::vector<Node*> updating;
    std::vector<Hook> hooks;
    std::vector<EventHook> eventHooks;
    std::vector<std::pair<int, Weak<Node>>> first;
    std::map<int, Finger> fingers;
    Canvas paint;
    double time = 0;
    bool quitting = false;
};

}  // namespace engine

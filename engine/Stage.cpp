#include "engine/Stage.h"

#include <SDL_image.h>

#include <algorithm>

#include "engine/Action.h"
#include "engine/Files.h"
#include "engine/Guard.h"

namespace engine {

Stage& Stage::get() {
    static Stage* it = new Stage;    // outlives every static that still holds a node
    return *it;
}

bool Stage::openWindow(const Window& window) {
    if (!window.visible) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) {
        complain(std::string("no window: ") + SDL_GetError());
        return false;
    }
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    sdlWindow = SDL_CreateWindow(window.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, window.width, window.height, flags);
    sdlRenderer = sdlWindow ? SDL_CreateRenderer(sdlWindow, -1, window.visible ? SDL_RENDERER_PRESENTVSYNC : 0) : nullptr;
    if (!sdlRenderer) {
        complain(std::string("no window: ") + SDL_GetError());
        return false;
    }
    int w, h;
    SDL_GetRendererOutputSize(sdlRenderer, &w, &h);
    resize(w, h);
    return true;
}

void Stage::closeWindow() {
    if (sdlRenderer) SDL_DestroyRenderer(std::exchange(sdlRenderer, nullptr));
    if (sdlWindow) SDL_DestroyWindow(std::exchange(sdlWindow, nullptr));
}

void Stage::resize(int width, int newHeight) {
    windowWidth = width;
    windowHeight = newHeight;
    pixelsPerPoint = width / designWidth;
    height = newHeight / pixelsPerPoint;
    for (auto& scene : stack) scene->setSize(size());
}

// --- scenes

void Stage::setTop(Ref<Node> scene) {
    scene->setAnchor({0, 0});
    scene->setPosition({0, 0});
    scene->setSize(size());
    stack.push_back(scene);
    scene->setRunning(true);
}

void Stage::show(Ref<Node> scene) {
    if (!stack.empty()) {
        Ref<Node> old = std::move(stack.back());
        stack.pop_back();
        old->setRunning(false);
        dropLater(old);
    }
    setTop(std::move(scene));
}

void Stage::push(Ref<Node> scene) {
    if (!stack.empty()) stack.back()->setRunning(false);
    setTop(std::move(scene));
}

void Stage::pop() {
    if (stack.empty()) return;
    Ref<Node> old = std::move(stack.back());
    stack.pop_back();
    old->setRunning(false);
    dropLater(old);
    if (!stack.empty()) stack.back()->setRunning(true);
}

Node* Stage::scene(size_t fromTop) const { return fromTop < stack.size() ? stack[stack.size() - 1 - fromTop].get() : nullptr; }

// --- frames

void Stage::act(float seconds) {
    // Nodes that leave the running scene keep their actions and go on when they come back. What begins now has its first step in the
    // next frame.
    for (size_t i = 0, now = acting.size(); i < now; ++i) {
        Ref<Node> node = acting[i];
        if (node->running) {
            auto& actions = node->actions;
            for (size_t a = 0, known = actions.size(); a < known && node->running; ++a) {
                Ref<Action> action = actions[a];
                if (action->cancelled) continue;
                float left = 0;
                guard([&] { left = action->step(*node, seconds); });
                if (left >= 0) action->cancelled = true;
            }
            std::erase_if(actions, [](const Ref<Action>& action) { return action->cancelled; });
        }
    }
    // A node that nobody else holds any more will never come back.
    std::erase_if(acting, [](const Ref<Node>& node) { return node->actions.empty() || (!node->running && node->holders() == 1); });
}

void Stage::stopUpdating(Node& node) {
    auto at = std::find(updating.begin(), updating.end(), &node);
    if (at != updating.end()) *at = nullptr;
}

void Stage::frame(float seconds, bool drawing) {
    time += seconds;
    for (auto& [finger, state] : fingers) state.touch.seconds += seconds;
    for (size_t i = 0; i < hooks.size(); ++i) guard(hooks[i], seconds);
    act(seconds);
    for (size_t i = 0; i < updating.size(); ++i)
        if (Node* node = updating[i]; node && node->running) guard([&] { node->update(seconds); });
    std::erase(updating, nullptr);
    if (drawing && sdlRenderer) draw();
    while (!dying.empty()) {
        auto now = std::move(dying);
        dying.clear();
    }
}

void Stage::draw() {
    SDL_RenderSetClipRect(sdlRenderer, nullptr);
    SDL_SetRenderDrawColor(sdlRenderer, 0, 0, 0, 255);
    SDL_RenderClear(sdlRenderer);
    paint.begin(sdlRenderer, windowHeight, pixelsPerPoint);
    if (!stack.empty()) stack.back()->drawTree(paint);
    paint.end();
}

bool Stage::saveShot(const std::string& path) {
    if (!sdlRenderer) return false;
    draw();
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, windowWidth, windowHeight, 32, SDL_PIXELFORMAT_RGBA32);
    SDL_RenderSetClipRect(sdlRenderer, nullptr);
    bool saved = SDL_RenderReadPixels(sdlRenderer, nullptr, surface->format->format, surface->pixels, surface->pitch) == 0 &&
                 IMG_SavePNG(surface, path.c_str()) == 0;
    if (!saved) complain(path + ": " + SDL_GetError());
    SDL_FreeSurface(surface);
    return saved;
}

void Stage::run() {
    Uint64 last = SDL_GetPerformanceCounter();
    while (!quitting) {
        SDL_Event event;
        while (SDL_PollEvent(&event)) handle(event);
        Uint64 now = SDL_GetPerformanceCounter();
        float seconds = float(double(now - last) / SDL_GetPerformanceFrequency());
        last = now;
        frame(seconds);
        SDL_RenderPresent(sdlRenderer);
    }
}

// --- input

Vec2 Stage::toWorld(int x, int y) const {
    int w, h;
    SDL_GetWindowSize(sdlWindow, &w, &h);    // mouse positions are in window units, which may be coarser than pixels
    return {x * designWidth / w, (h - y) * height / h};
}

void Stage::handle(const SDL_Event& event) {
    for (auto& hook : eventHooks)
        if (hook(event)) return;
    switch (event.type) {
        case SDL_QUIT: quit(); break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
                int w, h;
                SDL_GetRendererOutputSize(sdlRenderer, &w, &h);
                resize(w, h);
            }
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID) touchDown(0, toWorld(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID) touchMove(0, toWorld(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID) touchUp(0, toWorld(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL: {
            int x, y;
            SDL_GetMouseState(&x, &y);
            turnWheel(toWorld(x, y), event.wheel.preciseY);
            break;
        }
        case SDL_FINGERDOWN: touchDown(1 + int(event.tfinger.fingerId), {event.tfinger.x * designWidth, (1 - event.tfinger.y) * height}); break;
        case SDL_FINGERMOTION: touchMove(1 + int(event.tfinger.fingerId), {event.tfinger.x * designWidth, (1 - event.tfinger.y) * height}); break;
        case SDL_FINGERUP: touchUp(1 + int(event.tfinger.fingerId), {event.tfinger.x * designWidth, (1 - event.tfinger.y) * height}); break;
    }
}

void Stage::setTouchPriority(Node& node, int priority) {
    std::erase_if(first, [&](auto& entry) { return !entry.second || entry.second.get() == &node; });
    auto at = std::find_if(first.begin(), first.end(), [&](auto& entry) { return entry.first < priority; });
    first.insert(at, {priority, Weak<Node>(&node)});
}

bool Stage::offer(Node& node, Finger& finger) {
    if (!node.shown || !node.admits(node.toLocal(finger.touch.at))) return false;
    if (node.touchArrived(finger.touch)) return finger.owner = Weak<Node>(&node), true;
    auto children = node.below;
    for (size_t i = children.size(); i-- > 0;) {
        if (children[i]->order < 0) {
            // The node itself lies before its children below 0.
            if (node.hit(node.toLocal(finger.touch.at)) && node.touchBegan(finger.touch)) return finger.owner = Weak<Node>(&node), true;
            for (size_t j = i + 1; j-- > 0;)
                if (offer(*children[j], finger)) return true;
            return false;
        }
        if (offer(*children[i], finger)) return true;
    }
    if (!node.hit(node.toLocal(finger.touch.at)) || !node.touchBegan(finger.touch)) return false;
    finger.owner = Weak<Node>(&node);
    return true;
}

void Stage::touchDown(int id, Vec2 at) {
    if (stack.empty()) return;
    Finger& finger = fingers[id] = Finger{{id, at, at, at}, {}};
    auto listeners = first;
    guard([&] {
        for (auto& [priority, node] : listeners)
            if (node && node->onScreen() && node->hit(node->toLocal(at)) && node->touchBegan(finger.touch)) {
                finger.owner = node;
                return;
            }
        offer(*stack.back(), finger);
    });
}

Node* Stage::touched(int finger) const {
    auto found = fingers.find(finger);
    return found == fingers.end() ? nullptr : found->second.owner.get();
}

void Stage::touchMove(int id, Vec2 at) {
    auto found = fingers.find(id);
    if (found == fingers.end()) return;
    Finger& finger = found->second;
    finger.touch.before = finger.touch.at;
    finger.touch.at = at;
    if ((at - finger.touch.start).length() > Touch::tapRange) finger.touch.dragged = true;
    guard([&] {
        Ref<Node> owner(finger.owner.get());
        for (Ref<Node> node = owner; node; node = node->above) {
            if (!node->touchMoved(finger.touch)) continue;
            if (node != owner) {
                owner->touchCancelled(finger.touch);
                finger.owner = Weak<Node>(node.get());
            }
            break;
        }
    });
}

void Stage::touchUp(int id, Vec2 at) {
    auto found = fingers.find(id);
    if (found == fingers.end()) return;
    found->second.touch.at = at;
    Finger finger = found->second;
    fingers.erase(found);
    guard([&] {
        if (Ref<Node> owner = finger.owner.get(); owner) {
            if (owner->running) owner->touchEnded(finger.touch);
            else owner->touchCancelled(finger.touch);
        }
    });
}

void Stage::turnWheel(Vec2 at, float lines) {
    // The innermost node that wants it gets it.
    std::function<bool(Node&)> offerWheel = [&](Node& node) {
        if (!node.visible() || !node.admits(node.toLocal(at))) return false;
        for (size_t i = node.below.size(); i-- > 0;)
            if (offerWheel(*node.below[i])) return true;
        return node.hit(node.toLocal(at)) && node.wheel(at, lines);
    };
    if (!stack.empty()) offerWheel(*stack.back());
}

}  // namespace engine

#include "engine/Stage.h"

#include <SDL_image.h>

#include <algorithm>

#include "engine/Action.h"
#include "engine/Desktop.h"
#include "engine/Files.h"
#include "engine/Font.h"
#include "engine/Guard.h"
#include "engine/Unpacker.h"

namespace engine {

Stage& Stage::get() {
    static Stage* it = new Stage;  // outlives every static that still holds a node
    return *it;
}

bool Stage::openWindow(const Window& window) {
    // Overrides the driver that some desktops set in the environment, which would override a normal hint.
    if (!window.visible) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    // Where SDL 2 runs on top of SDL 3, the window would otherwise have half its size on a Wayland screen at 200 %.
    SDL_SetHintWithPriority("SDL_VIDEO_WAYLAND_SCALE_TO_DISPLAY", "0", SDL_HINT_OVERRIDE);
    if (SDL_Init(SDL_INIT_VIDEO) != 0) {
        complain(std::string("no window: ") + SDL_GetError());
        return false;
    }
    // If the display does not answer, SDL silently chooses a driver that draws off screen.
    std::string_view driver = SDL_GetCurrentVideoDriver();
    if (window.visible && (driver == "offscreen" || driver == "dummy") && !SDL_getenv("SDL_VIDEODRIVER")) {
        complain("no window: the display does not answer");
        return false;
    }
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that activates the window also reaches the game
    SDL_SetHint("SDL_IME_SUPPORT_EXTENDED_TEXT", "1");    // otherwise, SDL splits the text that is being composed
    SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, window.width, window.height};
    if (window.visible) place = placeOfWindow(window.width, window.height);
    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    sdlWindow = SDL_CreateWindow(window.title.c_str(), place.x, place.y, place.w, place.h, flags);
    if (sdlWindow) sdlRenderer = SDL_CreateRenderer(sdlWindow, -1, window.visible ? SDL_RENDERER_PRESENTVSYNC : 0);
    if (!sdlRenderer) {
        complain(std::string("no window: ") + SDL_GetError());
        return false;
    }
    SDL_StopTextInput();  // on by default, but only an `EditBox` needs it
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
    constexpr float lowest = 1280, highest = 2134;
    view.w = std::clamp(int(newHeight * designWidth / lowest), 1, std::max(1, width));
    scale_ = view.w / designWidth;
    view.h = std::min(newHeight, int(highest * scale_));
    view.x = (width - view.w) / 2;
    view.y = (newHeight - view.h) / 2;
    height = view.h / scale_;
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
    if (!stack.empty()) stack.back()->setRunning(false);
    for (; !stack.empty(); stack.pop_back()) dropLater(stack.back());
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
    // Actions pause while their node is not in the running scene. Those that a step adds to its own node wait for the next frame.
    for (size_t i = 0, now = acting.size(); i < now; ++i) {
        if (!acting[i] || !acting[i]->running) continue;
        Ref<Node> node(acting[i]);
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
    std::erase_if(acting, [](Node* node) {
        if (node) node->acts = !node->actions.empty();
        return !node || !node->acts;
    });
}

void Stage::update(float seconds) {
    for (size_t i = 0; i < updating.size(); ++i) {
        if (!updating[i] || !updating[i]->running) continue;
        Ref<Node> node(updating[i]);
        guard([&] { node->update(seconds); });
    }
    std::erase(updating, nullptr);
}

void Stage::stopUpdating(Node& node) { std::replace(updating.begin(), updating.end(), &node, static_cast<Node*>(nullptr)); }

void Stage::forget(Node& node) {
    if (node.updating) stopUpdating(node);
    if (node.acts) std::replace(acting.begin(), acting.end(), &node, static_cast<Node*>(nullptr));
}

void Stage::dropLater(Ref<Node> node) {
    touches.forget(*node);
    removed.push_back(std::move(node));
}

void Stage::destroyRemoved() {
    while (!removed.empty()) {
        auto now = std::move(removed);
        removed.clear();
    }
}

void Stage::frame(float seconds, bool drawing) {
    time += seconds;
    touches.advance(seconds);
    destroyRemoved();  // nodes removed since the last frame, for example by touches
    for (size_t i = 0; i < hooks.size(); ++i) {
        guard(hooks[i], seconds);
        destroyRemoved();
    }
    act(seconds);
    update(seconds);
    if (drawing && sdlRenderer) draw();
    else Unpacker::finish();  // otherwise, unpacked pictures would pile up
    destroyRemoved();
}

// Returns the latest covering node that is opaque and fills the stage, or nullptr.
Node* Stage::coverOfAll() {
    std::erase_if(covers, [](auto& node) { return !node || !node->covers; });
    for (size_t i = covers.size(); i-- > 0;) {
        Node* cover = covers[i].get();
        float alpha = cover->onScreen();
        for (Node* node = cover; node; node = node->parent_)
            alpha *= node->clips || node->angle != 0 ? 0 : node->alpha * node->tint.a / 255;
        if (alpha < .999f) continue;
        Rect box = cover->worldBounds();
        if (box.x < 1 && box.y < 1 && box.x + box.w > designWidth - 1 && box.y + box.h > height - 1) return cover;
    }
    return nullptr;
}

void Stage::draw() {
    draw(nullptr);
    ++Node::drawings;
}

void Stage::draw(const Rect* part) {
    SDL_RenderSetViewport(sdlRenderer, &view);
    SDL_RenderSetClipRect(sdlRenderer, nullptr);
    SDL_SetRenderDrawColor(sdlRenderer, 0, 0, 0, 255);
    if (!part) SDL_RenderClear(sdlRenderer);
    Font::tidy();
    paint.begin(sdlRenderer, view.h, scale_);
    if (part) paint.fill(*part, {0, 0, 0});
    Node* cover = coverOfAll();
    for (Node* node = cover; node; node = node->parent_) node->aroundCover = true;
    paint.startBehind(cover);
    if (!stack.empty() && (!part || paint.clip(*part))) stack.back()->drawTree(paint);
    for (Node* node = cover; node; node = node->parent_) node->aroundCover = false;
    paint.end();
}

// Reads what has been drawn, in the size that the stage knows. The window itself may just have been resized.
bool Stage::readPixels(void* rgba) {
    return SDL_RenderReadPixels(sdlRenderer, &view, SDL_PIXELFORMAT_RGBA32, rgba, view.w * 4) == 0;
}

bool Stage::saveShot(const std::string& path) {
    if (!sdlRenderer) return false;
    draw();
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, view.w, view.h, 32, SDL_PIXELFORMAT_RGBA32);
    bool saved = readPixels(surface->pixels) && IMG_SavePNG(surface, path.c_str()) == 0;
    if (!saved) complain(path + ": " + SDL_GetError());
    SDL_FreeSurface(surface);
    return saved;
}

bool Stage::isDrawCacheValid() {
    if (!sdlRenderer) return true;
    auto picture = [this](bool caching) {
        paint.setCaching(caching);
        draw();
        std::vector<uint32_t> pixels(size_t(view.w) * size_t(view.h));
        readPixels(pixels.data());
        return pixels;
    };
    draw();  // labels notice a new scale now, and adapt to it in the next drawing
    auto cached = picture(true);
    bool valid = cached == picture(false);
    paint.setCaching(true);
    constexpr uint32_t anAge = 1000;  // frames after which every cache is outdated
    Node::drawings += anAge;
    draw();
    return valid;
}

// Whether a node draws anything, wherever it is and however transparent.
bool Stage::hasPicture(Node& node) {
    float alpha = std::exchange(node.alpha, 1);
    paint.begin(sdlRenderer, view.h, scale_);
    {
        Canvas::StateScope inTheCorner(paint, node.toParent().inverse(), {}, 1);
        node.drawTree(paint);
    }
    paint.end();
    node.alpha = alpha;
    return paint.quads() > 0;
}

bool Stage::shows(Node& node, const Rect& wanted) {
    Rect part = wanted.intersection({0, 0, designWidth, height});
    if (!sdlRenderer || !node.onScreen() || part.w <= 0 || part.h <= 0) return false;
    const float k = scale_;
    SDL_Rect box{view.x + int(part.x * k), view.y + int((height - part.y - part.h) * k), int(part.w * k) + 1,
                 int(part.h * k) + 1};
    auto picture = [&](float alpha) {
        std::swap(node.alpha, alpha);
        draw(&part);
        std::swap(node.alpha, alpha);
        std::vector<uint32_t> pixels(size_t(box.w) * size_t(box.h));
        SDL_RenderReadPixels(sdlRenderer, &box, SDL_PIXELFORMAT_RGBA32, pixels.data(), box.w * 4);
        return pixels;
    };
    paint.setCaching(false);
    bool seen = picture(0) != picture(node.alpha), bare = !seen && !hasPicture(node);
    paint.setCaching(true);
    return seen || (bare && node.parent_ && shows(*node.parent_, part));
}

void Stage::run() {
    Uint64 last = SDL_GetPerformanceCounter();
    while (!quitting) {
        SDL_Event event;
        while (SDL_PollEvent(&event)) handle(event);
        Uint64 now = SDL_GetPerformanceCounter();
        float seconds = float(double(now - last) / SDL_GetPerformanceFrequency());
        last = now;
        bool seen = !(SDL_GetWindowFlags(sdlWindow) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED));
        frame(seconds, seen);
        if (!seen) {  // timers and connections need only a few frames a second
            if (vsync) SDL_Delay(100);
            continue;
        }
        SDL_RenderPresent(sdlRenderer);
        // Limits the frame rate to about 60 a second, because a display that is off does not make the program wait.
        double spent = double(SDL_GetPerformanceCounter() - now) / SDL_GetPerformanceFrequency(), room = 1 / 60. - .001 - spent;
        if (vsync && room > 0) SDL_Delay(Uint32(room * 1000));
    }
}

void Stage::setVsync(bool yes) {
    vsync = yes;
    if (sdlRenderer) SDL_RenderSetVSync(sdlRenderer, yes);
}

// --- input

Vec2 Stage::toWorld(int x, int y) const {
    int w, h;
    SDL_GetWindowSize(sdlWindow, &w, &h);  // mouse positions are in window units, which may be coarser than pixels
    return toWorld(Vec2{float(x) / w, float(y) / h});
}

Vec2 Stage::toWorld(Vec2 share) const {
    Vec2 pixel{share.x * (view.w + 2 * view.x) - view.x, share.y * (view.h + 2 * view.y) - view.y};
    return {pixel.x / scale_, height - pixel.y / scale_};
}

SDL_Rect Stage::inWindow(const Rect& world) const {
    int width = 0;
    if (sdlWindow) SDL_GetWindowSize(sdlWindow, &width, nullptr);
    float unit = width / float(view.w + 2 * view.x), k = scale_ * unit;
    return {int(view.x * unit + world.x * k), int(view.y * unit + (height - world.y - world.h) * k), int(world.w * k),
            int(world.h * k)};
}

void Stage::handle(const SDL_Event& event) {
    for (auto& hook : eventHooks)
        if (hook(event)) return;
    switch (event.type) {
        case SDL_QUIT:
            quit();
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
                int w, h;
                SDL_GetRendererOutputSize(sdlRenderer, &w, &h);
                resize(w, h);
            }
            // Without focus, the window may not be told when the mouse button is released.
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) touches.cancel(0);
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
                press(0, toWorld(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID) touchMove(0, toWorld(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
                touchUp(0, toWorld(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL: {
            int x, y;
            SDL_GetMouseState(&x, &y);
            turnWheel(toWorld(x, y), event.wheel.preciseY);
            break;
        }
        case SDL_FINGERDOWN:
            press(1 + int(event.tfinger.fingerId), toWorld(Vec2{event.tfinger.x, event.tfinger.y}));
            break;
        case SDL_FINGERMOTION:
            touchMove(1 + int(event.tfinger.fingerId), toWorld(Vec2{event.tfinger.x, event.tfinger.y}));
            break;
        case SDL_FINGERUP:
            touchUp(1 + int(event.tfinger.fingerId), toWorld(Vec2{event.tfinger.x, event.tfinger.y}));
            break;
    }
}

void Stage::touchMove(int finger, Vec2 at) { touches.move(finger, at); }
void Stage::touchUp(int finger, Vec2 at) { touches.up(finger, at); }
void Stage::turnWheel(Vec2 at, float lines) { touches.wheel(scene(), at, lines); }

}  // namespace engine

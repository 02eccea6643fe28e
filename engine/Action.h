// Actions that change a node over time, such as moving and fading, and combinations of them.
//
//     node->run(sequence(moveBy(.3f, {0, 40}), call([] { ... })));
//
// An action that is under way ends early with its node, or when it is stopped.
#pragma once

#include <functional>
#include <vector>

#include "engine/Node.h"

namespace engine {

class Action : public RefCounted {
 public:
    virtual void begin(Node&) {}
    // Advances the action by `seconds`. Returns the time left over at its end, or a negative number while it still runs.
    virtual float step(Node&, float seconds) = 0;

    int tag = 0;
    bool cancelled = false;
};

using Easing = float (*)(float share);
namespace ease {
float linear(float t);
float in(float t);
float out(float t);
float inOut(float t);
float expoIn(float t);
float expoOut(float t);
float backIn(float t);
float backOut(float t);
float bounceOut(float t);
float elasticOut(float t);
}  // namespace ease

// Calls `set` in every frame with the eased progress, which is 1 at the end. `start` runs when the action begins.
Ref<Action> tween(float seconds, std::function<void(Node&, float share)> set, Easing easing = ease::linear,
                  std::function<void(Node&)> start = {});

Ref<Action> moveTo(float seconds, Vec2 to, Easing easing = ease::linear);
Ref<Action> moveBy(float seconds, Vec2 by, Easing easing = ease::linear);
Ref<Action> bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 to, Easing easing = ease::linear);
Ref<Action> jumpBy(float seconds, Vec2 by, float height, int jumps);
Ref<Action> scaleTo(float seconds, Vec2 to, Easing easing = ease::linear);
Ref<Action> fadeTo(float seconds, float opacity, Easing easing = ease::linear);
Ref<Action> tintTo(float seconds, Color color);
Ref<Action> rotateBy(float seconds, float degrees, Easing easing = ease::linear);
Ref<Action> wait(float seconds);
Ref<Action> call(std::function<void()> function);
Ref<Action> removeNode();
Ref<Action> sequence(std::vector<Ref<Action>> steps);
Ref<Action> parallel(std::vector<Ref<Action>> parts);
Ref<Action> repeat(std::function<Ref<Action>()> make, int times = 0);  // 0: forever

template <class... Steps>
Ref<Action> sequence(Ref<Action> first, Steps... rest) {
    return sequence(std::vector<Ref<Action>>{first, rest...});
}
template <class... Parts>
Ref<Action> parallel(Ref<Action> first, Parts... rest) {
    return parallel(std::vector<Ref<Action>>{first, rest...});
}

}  // namespace engine

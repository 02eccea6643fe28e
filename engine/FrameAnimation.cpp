/*
 * Turns a name pattern or a list of pictures into an action that swaps a sprite's picture as time
 * passes. Both forms of frames() end in one Frames object, and they ensure that its list is never
 * empty, because step() divides by the length. begin() resets the counters, so it has to run
 * before step(). The layout element puts the same action on a new sprite, between an optional
 * delay and an optional event.
 */
#include "engine/FrameAnimation.h"

#include <cmath>

#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"

namespace engine {

namespace {

std::vector<Picture> numbered(std::string_view pattern, int last) {
    std::vector<Picture> pictures;
    size_t mark = pattern.find('#');
    // If pictures 0, 1 and 3 exist, `last` -1 gives 0 and 1, while `last` 3 gives 0, 1 and 3.
    if (mark != pattern.npos)
        for (int n = 0; last < 0 || n <= last; ++n) {
            std::string name = std::string(pattern.substr(0, mark)) + std::to_string(n) + std::string(pattern.substr(mark + 1));
            if (Sheets::has(name)) pictures.push_back(Sheets::picture(name));
            else if (last < 0) break;
        }
    if (pictures.empty()) pictures.push_back(Sheets::picture(pattern));  // the name has no #, or no picture exists
    return pictures;
}

class Frames final : public Action {
 public:
    Frames(std::vector<Picture> pictures, float perSecond, int times)
        : pictures(std::move(pictures)), perSecond(perSecond), times(times) {}

    void begin(Node& node) override {
        passed = 0;
        rounds = 0;
        // No index equals the length, so show() cannot take the first picture for one already
        // shown.
        shown = pictures.size();
        show(node, 0);
    }
    float step(Node& node, float seconds) override {
        // Counts in pictures, not seconds.
        passed += seconds * perSecond;
        float all = float(pictures.size());
        rounds += int(passed / all);
        if (times && rounds >= times) {
            show(node, pictures.size() - 1);
            // Returns the seconds past the last full round: with 4 pictures at 10 a second,
            // `passed` 4.5 leaves .05. Until the end, step() returns -1.
            return (passed - all * int(passed / all)) / perSecond;
        }
        passed = std::fmod(passed, all);
        show(node, std::min(size_t(passed), pictures.size() - 1));
        return -1;
    }

 private:
    void show(Node& node, size_t number) {
        if (number == shown) return;
        shown = number;
        if (auto* sprite = dynamic_cast<Sprite*>(&node)) sprite->setPicture(pictures[number]);
    }
    std::vector<Picture> pictures;
    float perSecond, passed = 0;
    int times, rounds = 0;
    size_t shown = 0;
};

}  // namespace

Ref<Action> frames(std::string_view pictures, float perSecond, int times, int last) {
    return frames(numbered(pictures, last), perSecond, times);
}

Ref<Action> frames(std::vector<Picture> pictures, float perSecond, int times) {
    if (pictures.empty()) pictures.push_back(Sheets::placeholder());
    // The lower limit keeps step() from dividing by 0.
    return make<Frames>(std::move(pictures), std::max(.001f, perSecond), times);
}

void registerFrames() {
    Layout::registerElement("frames", [](const Layout::Attributes& a) {
        auto sprite = make<Sprite>();
        if (a.flag("mirrored")) sprite->setMirrored(true);
        std::vector<Ref<Action>> steps;
        if (a.has("delay")) steps.push_back(wait(a.number("delay")));
        steps.push_back(frames(a.string("pictures"), a.number("fps", 12), int(a.number("times"))));
        // The lambda holds a plain pointer, so the sprite must outlive the sequence. With `times`
        // 0 the frames never end, and this step is not reached.
        if (a.has("tell")) steps.push_back(call([it = sprite.get(), event = a.string("tell")] { it->tell(event); }));
        sprite->run(sequence(std::move(steps)));
        return sprite;
    });
}

}  // namespace engine

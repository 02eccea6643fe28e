/*
 * Shows the time left until a moment as text or as a filling bar. Both forms of countDown() only
 * supply the way to show it, and count() does the timing. Each tick reads the clock anew instead
 * of subtracting a second, so late or skipped ticks don't add up to an error.
 */
#include "game/Common/Countdown.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/Sprite.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/System.h"

using engine::Label, engine::Node;

namespace {

// Calls `show` now and once a second, then `ended`. A hidden child holds the timer, so that it ends with the node.
void count(Node& node, double end, std::function<void(double left)> show, std::function<void()> ended) {
    constexpr int CLOCK = 0x7ff0;
    if (Node* old = node.childByTag(CLOCK)) old->remove();
    // Rounded up, so 0 appears only when the end is reached: .2 seconds left still show as 1.
    auto left = [end] { return std::max(0., std::ceil(end - System::getEpochTime())); };
    show(left());
    if (left() == 0) return;

    Node* clock = node.make<Node>();
    clock->setTag(CLOCK);
    clock->setVisible(false);
    auto timers = std::make_shared<Timers>();
    // The function must not use `timers` itself: a captured shared pointer would make the timers
    // keep themselves alive.
    timers->every(1, [=] {
        // Ticks outside the running scene do nothing; an end that passes meanwhile is noticed at
        // the first tick after the return.
        if (!clock->parent() || !clock->inScene()) return;
        show(left());
        if (left() > 0) return;
        clock->remove();
        if (ended) ended();
    });
    clock->keep(std::move(timers));
}

}  // namespace

void countDown(Label& label, double end, std::function<void()> ended) {
    count(
        label, end, [&label](double left) { label.setText(CCTimeDate::secondToString(left)); }, std::move(ended));
}

void countDown(Node& bar, double start, double end, std::string caption, std::function<void()> ended) {
    // At least 1, so that a start at or after the end can't cause a division by zero.
    auto show = [&bar, whole = std::max(1., end - start), caption](double left) {
        showTimeLeft(bar, left, left / whole, caption);
    };
    count(bar, end, show, std::move(ended));
}

void showTimeLeft(Node& bar, double seconds, double share, const std::string& caption) {
    // The share is what remains, so the bar grows: 30 of 120 seconds left are a share of .25 and
    // fill .75.
    bar.get<engine::ProgressBar>("progressBar").setValue(float(std::clamp(1 - share, 0., 1.)));
    bar.get<Label>("timeLabel").setText(caption + (caption.empty() ? "" : " ") + CCTimeDate::secondToString(seconds));
}

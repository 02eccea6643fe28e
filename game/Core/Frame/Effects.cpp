/*
 * Provides small animations for labels and nodes, and helpers that set colours and portraits. An
 * animation first stops the node's running actions, so that two do not change the same text or
 * colour, and then runs its steps as one sequence with `done` at the end.
 */
#include "game/Core/Frame/Effects.h"

#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/Core/Numbers.h"
#include "game/Core/Texts.h"
#include "rules/Channels.h"

using engine::call, engine::Node, engine::sequence;

bool CCLabelMagicAction::run(engine::Label& label, float seconds, double from, double to, std::function<void()> done) {
    if (seconds <= 0 || from == to) return false;
    auto count = [&label, from, to](Node&, float share) {
        label.setText(numberAddThousandSeparator(from + (to - from) * share));
    };
    label.stopActions();
    label.run(sequence(engine::tween(seconds, count), call(done ? std::move(done) : [] {})));
    return true;
}

bool CCLabelMagicAction::waiting(engine::Label& label, float seconds, int dots, std::function<void()> done) {
    if (seconds <= 0 || dots < 1 || dots > 6) return false;
    auto show = [&label, text = label.text(), seconds, dots](Node&, float share) {
        // The limit keeps the last moment from counting as another second. For 3 seconds and 2
        // dots, the label shows 1, 2 and 1 dots; without the limit it would jump to 2 at the very
        // end.
        int second = std::min(int(share * seconds), int(std::ceil(seconds)) - 1);
        label.setText(text + std::string(size_t(second % dots + 1), '.'));
    };
    label.stopActions();
    label.run(sequence(engine::tween(seconds, show), call(done ? std::move(done) : [] {})));
    return true;
}

void CCEffectAction::runJumpAction(Node& node) {
    node.stopActions();
    // Each round goes up 15 and down 15, so the node does not drift.
    node.run(engine::repeat([] { return sequence(engine::jumpBy(.5f, {0, 15}, 5, 1), engine::jumpBy(.5f, {0, -15}, 5, 1)); }));
}

void onTouchEffectAction(Node& node, std::function<void()> done, float seconds, bool stay) {
    constexpr engine::Color dark{128, 128, 105};
    node.stopActions();
    // Clears the tint that a stopped action may have left halfway.
    node.setColor({});
    std::vector<engine::Ref<engine::Action>> steps{engine::tintTo(seconds, dark)};
    if (!stay) steps.push_back(engine::tintTo(seconds, {}));
    // Comes after the way back too: with the default .2 seconds and no `stay`, `done` runs about
    // .4 seconds after the tap.
    if (done) steps.push_back(call(std::move(done)));
    node.run(sequence(std::move(steps)));
}

void letSparkle(Node& button) {
    if (rules::isOn(&rules::DeveloperConfig::btnSparkEnabled)) button.add(engine::Layout::load("goldSpark.lyt", button.size()));
}

void setTextColor(engine::Label& label, engine::Color color) {
    engine::TextStyle style = label.style();
    style.color = color;
    label.setStyle(style);
}

void UsePlatformIconIfBind(int64_t userId, int iconId, engine::Sprite& node, const std::string& url) {
    if (userId) iconId = std::max(iconId, 1);  // players who have not chosen a portrait have the first one
    std::string portrait = fillText("playerAvator_%d_s.png", iconId);
    node.setPicture(engine::Sheets::has(portrait) ? portrait : "playerAvator_0_s.png", true);
    // Comes last, so that a social picture can replace the portrait.
    showSocialPicture(userId, node, url);
}

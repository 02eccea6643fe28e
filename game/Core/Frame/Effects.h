// Small effects that many screens share. Each takes the place of the actions that still run on the node.
#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/Core/Hook.h"

namespace CCLabelMagicAction {
// Counts the number of the label up or down. False, and nothing happens, when there is nothing to count.
bool run(engine::Label& label, float seconds, double from, double to, std::function<void()> done = {});
// Dots come and go behind the text, one more each second.
bool waiting(engine::Label& label, float seconds, int dots, std::function<void()> done = {});
}  // namespace CCLabelMagicAction

namespace CCEffectAction {
void runJumpAction(engine::Node& node);  // hops until it is stopped
}

// A tapped thing darkens for a moment; then `done` runs. With `stay`, it remains dark.
void onTouchEffectAction(engine::Node& node, std::function<void()> done = {}, float seconds = .2f, bool stay = false);

// Stars over a button that leads to the gold store, where the developer's switch `btnSparkEnabled` is on.
void letSparkle(engine::Node& button);

void setTextColor(engine::Label& label, engine::Color color);

// The portrait of a player, as large as the node is, or the picture of his social account, which `url` may name.
void UsePlatformIconIfBind(int64_t userId, int iconId, engine::Sprite& node, const std::string& url = {});
inline Hook<void(int64_t userId, engine::Sprite& node, const std::string& url)> showSocialPicture;

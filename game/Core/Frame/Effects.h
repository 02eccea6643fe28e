// Small effects that many screens share. Animations stop all other actions of their node.
#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/Core/Hook.h"

namespace CCLabelMagicAction {
// Counts the number of the label from `from` to `to`. Does nothing, and returns false, if they are equal or `seconds` is 0.
bool run(engine::Label& label, float seconds, double from, double to, std::function<void()> done = {});
// Animates dots behind the text: one more each second, up to `dots` (at most 6), then one again.
bool waiting(engine::Label& label, float seconds, int dots, std::function<void()> done = {});
}  // namespace CCLabelMagicAction

namespace CCEffectAction {
void runJumpAction(engine::Node& node);  // jumps until the node's actions are stopped
}

// Darkens a tapped node for a moment, then calls `done`. With `stay`, the node remains dark.
void onTouchEffectAction(engine::Node& node, std::function<void()> done = {}, float seconds = .2f, bool stay = false);

// Adds sparkling stars to a button that leads to the gold store, if the developer's switch `btnSparkEnabled` is on.
void letSparkle(engine::Node& button);

void setTextColor(engine::Label& label, engine::Color color);

// Shows a player's portrait in the size of the node, or the picture of their social account; `url` is its address, if known.
void UsePlatformIconIfBind(int64_t userId, int iconId, engine::Sprite& node, const std::string& url = {});
inline Hook<void(int64_t userId, engine::Sprite& node, const std::string& url)> showSocialPicture;

// Functions that the pages of the gold mine share.
#pragma once

#include <string>

#include "engine/Node.h"

namespace msg {
class SocialUserInfo;
}

namespace GoldMineCells {

void showFriend(engine::Node& cell, const msg::SocialUserInfo& user);  // fills goldMineUnit1.lyt, but not its buttons
void showPlayer(engine::Node& cell, const msg::SocialUserInfo& user);  // shows the portrait, name and kingdom
void showProgress(engine::Node& bar, int reached, int goal);           // fills goldMineBar.lyt; the bar is full if `goal` is 0
engine::Ref<engine::Node> heading(const std::string& text, engine::Size room);
void openManual();

// Flags for what happens only once, saved on the device for each player.
bool hasHappened(const std::string& flag);
void setHappened(const std::string& flag);
void addGuide(const std::string& flag, const std::string& text);
void addReferrerGuide();

}  // namespace GoldMineCells

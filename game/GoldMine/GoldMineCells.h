// What the pages of the gold mine share.
#pragma once

#include <string>

#include "engine/Node.h"

namespace msg {
class SocialUserInfo;
}

namespace GoldMineCells {

void showFriend(engine::Node& cell, const msg::SocialUserInfo& user);  // goldMineUnit1.lyt, without its buttons
void showWho(engine::Node& cell, const msg::SocialUserInfo& user);     // his face, name and kingdom
void showProgress(engine::Node& bar, int reached, int goal);           // goldMineBar.lyt; a goal of 0: nothing is left
engine::Ref<engine::Node> heading(const std::string& text, engine::Size room);
void openManual();

// What happens once for each player on a device.
bool hasHappened(const std::string& flag);
void setHappened(const std::string& flag);
void addGuide(const std::string& flag, const std::string& text);
void addReferrerGuide();

}  // namespace GoldMineCells

/*
 * Gives other code plain functions for opening profiles and letters, so that it needs to know none
 * of the panel classes. It also registers the power display of the HUD as a way to the player's
 * own profile.
 */
#include "game/Profile/Profiles.h"

#include "game/Common/FramedPage.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Mail/MailHelper.h"
#include "game/Mail/MailWritePanel.h"
#include "game/Profile/AllianceProfilePanel.h"
#include "game/Profile/PlayerProfilePanel.h"

namespace {

void openOwn() {
    // Has to come first, as it would otherwise close the new profile too.
    UserData::closeAllPanel();
    openPlayerProfile(UserData::getUserId());
}
const HudEntry::Registration power{{"powerSprite", openOwn}};

}  // namespace

void openPlayerProfile(int64_t userId) { UIViewLayer::open<PlayerProfilePanel>(userId); }

void openAllianceProfile(int64_t allianceId) {
    FramedPage::open<AllianceProfilePanel>("AllianceProfileFrame", GetLanByKey("联盟简介"), allianceId);
}

void writeMailTo(const std::string& name, int64_t userId) {
    if (MailHelper::isEffectiveReciver(userId)) MailWritePanel::toPlayer(name, userId);
}

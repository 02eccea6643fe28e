// LATER(alliance): these screens are on their way.
#include "game/Alliance/AllianceController.h"
#include "game/Alliance/AlliancePanel.h"
#include "game/Avatar/Avatars.h"
#include "game/Help/HelpDetailPanel.h"
#include "game/Profile/Profiles.h"
#include "game/Rename/RenamePanel.h"

// Gives these entry points empty bodies, so that code calling them links. A call opens no page,
// and a callback passed to it is dropped without being run.
void AllianceController::open() {}
void AlliancePanel::open(int, std::function<void()>) {}
void openPlayerProfile(int64_t) {}
void openAllianceProfile(int64_t) {}
void HelpDetailPanel::open(int) {}
void RenamePanel::open(int, std::function<void()>) {}
void ChangeNamePanel::open(int, std::string, std::function<void()>) {}
void AvatarOfPlayer::open() {}
void AvatarOfCommander::open() {}

// The player's city as the rest of the game knows it: one scene to drag and to zoom, in which every building stands on its slot.
//
//     MainScene::show();                             // its slots are still empty
//     MainScene::setupBuildAsync(progress, done);    // one building a frame
//     MainScene::setupRequestNotifyAndSchedulers();
//
// Without a city, every other function does nothing. City.h is what stands behind it.
#pragma once

#include <functional>
#include <utility>

#include "engine/PanZoom.h"
#include "game/Core/Hook.h"

namespace msg {
class RewardNotifyResp;
}

namespace MainScene {

void show();                             // in place of the running scene
engine::Node* layer();                   // the ground with all that stands on it; nullptr without a city
engine::PanZoom* zoomController();       // moves and scales it
void setupRequestNotifyAndSchedulers();  // after every full sync; takes the place of what an earlier call began

// --- the buildings
void setupBuild();
void setupBuildAsync(std::function<void(int total, int index)> progress = {}, std::function<void()> done = {});
void destoryBuilds();  // before the game data goes
void reloadBuilds();   // after a resync in place: only what has changed is built anew
void changeSurface(int posId, int kind, int level, int state = 0);  // state: one of rules::BUILD_STATUS
void removeSurface(int posId, int kind);
void updateFloorVisible();  // the command center has a new level: what is free, locked or hidden now

void onStartAni(int kind);  // the buildings of a kind work
void onStopAni(int kind);

// --- taps
void buildById(int kind, int posId);  // opens the page of a building
bool isClickTile();                   // a tapped building is about to open its page
void forgetTap();                     // ... and no longer is: the player has turned to something else, or its data goes
// The nearest to that point at which a tap opens the place, for what points at it; all in the world.
engine::Vec2 tapPointOn(const engine::Node& place, engine::Vec2 wanted);

// --- what other screens put in
inline Hook<void()> guide;                  // goes on with the tutorial; without one, nothing is kept from the player
inline Hook<const engine::Node*()> framed;  // the one place that the tutorial lets him tap
inline Hook<void(int posId)> tileTapped;    // the mission guide hears of every tap on a slot
inline Hook<bool(int posId)> leadsTo;       // whether its arrow has sent the player there
inline Hook<bool()> canCollectGold;         // the gold mine has its daily gold ready
inline Hook<void()> collectGold;
inline Hook<void(const msg::RewardNotifyResp&)> showReward;  // what a purchase or a gift has brought
int guideStep();  // one of GuideStep; a player whom no tutorial leads may do everything

}  // namespace MainScene

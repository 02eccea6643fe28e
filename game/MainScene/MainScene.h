// The interface of the player's city: a scene that can be dragged and zoomed, with a slot for each building.
//
//     MainScene::show();                             // its slots are still empty
//     MainScene::setupBuildAsync(progress, done);    // one building a frame
//     MainScene::setupRequestNotifyAndSchedulers();
//
// All functions can be called while there is no city. City.h is the implementation.
#pragma once

#include <functional>
#include <utility>

#include "engine/PanZoom.h"
#include "game/Core/Hook.h"

namespace msg {
class RewardNotifyResp;
}

namespace MainScene {

void show();                             // replaces all scenes
engine::Node* layer();                   // the ground and everything on it; nullptr without a city
engine::PanZoom* zoomController();       // drags and zooms the ground
void setupRequestNotifyAndSchedulers();  // call it after every full load; replaces the handlers of an earlier call

// --- the buildings
void setupBuild();
void setupBuildAsync(std::function<void(int total, int index)> progress = {}, std::function<void()> done = {});
void destoryBuilds();                                               // empties all slots
void reloadBuilds();                                                // rebuilds only what has changed
void changeSurface(int posId, int kind, int level, int state = 0);  // state: one of rules::BUILD_STATUS
void removeSurface(int posId, int kind);
void updateFloorVisible();  // call it when the command center has a new level: shows which slots are free, locked or hidden

void onStartAni(int kind);  // animates all buildings of a kind as working
void onStopAni(int kind);

// --- taps
void buildById(int kind, int posId);  // opens the page of a building
bool isClickTile();                   // whether a tapped building is about to open its page
void forgetTap();                     // cancels the tap that is about to open a page
// Returns a point near `wanted` at which a tap opens `place`, for arrows that point at a building; or `wanted`, if there is none.
// Both are in world coordinates.
engine::Vec2 tapPointOn(const engine::Node& place, engine::Vec2 wanted);

// --- hooks for other modules
inline Hook<void()> guide;                  // continues the tutorial, if it is not over
inline Hook<const engine::Node*()> framed;  // the only node that the tutorial lets the player tap
inline Hook<void(int posId)> tileTapped;    // tells the mission guide which slot was tapped
inline Hook<bool(int posId)> leadsTo;       // whether the slot is the next step of the mission guide
inline Hook<bool()> canCollectGold;
inline Hook<void()> collectGold;
inline Hook<void(const msg::RewardNotifyResp&)> showReward;
int guideStep();  // the tutorial's next step; END_GUIDE_ID without a tutorial

}  // namespace MainScene

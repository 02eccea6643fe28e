// A stack of scenes: the city, on it the world map, and on either the view of all kingdoms; or a loading scene alone. Persistent
// layers, such as the toasts, move to the running scene.
#pragma once

#include <vector>

#include "engine/Node.h"
#include "game/Core/Hook.h"

enum SCENE_TYPE { INVALID_SCENE = -1, MAIN_SCENE, MAP_SCENE, LOADING_SCENE, WORLD_SCENE };

namespace CCSceneManager {

void show(engine::Ref<engine::Node> scene, SCENE_TYPE type);  // replaces all scenes
void push(engine::Ref<engine::Node> scene, SCENE_TYPE type);  // above the running scene
void pop();

engine::Node* getRunningScene();  // nullptr before the first scene
SCENE_TYPE getRunningSceneType();
inline bool getIsValid() { return getRunningSceneType() != INVALID_SCENE; }
inline bool getIsMainScene() { return getRunningSceneType() == MAIN_SCENE; }
inline bool getIsMapScene() { return getRunningSceneType() == MAP_SCENE; }
inline bool getIsWorldScene() { return getRunningSceneType() == WORLD_SCENE; }

// Adds a layer that moves from scene to scene without interrupting its actions. Loading scenes do not get it.
void addPersistentLayer(engine::Ref<engine::Node> layer, int z);

// Set by the screens: detaches and returns the nodes that move to the running scene at every change, even to a loading scene.
inline Hook<std::vector<engine::Ref<engine::Node>>()> detachPersistent;

}  // namespace CCSceneManager

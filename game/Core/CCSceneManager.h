// Which scene runs: the city, the world map above it, the kingdoms above either, or a loading scene alone. And the layers, such
// as the toasts, that stand on whichever of the game's scenes runs.
#pragma once

#include <vector>

#include "engine/Node.h"
#include "game/Core/Hook.h"

enum SCENE_TYPE { INVALID_SCENE = -1, MAIN_SCENE, MAP_SCENE, LOADING_SCENE, WORLD_SCENE };

namespace CCSceneManager {

void show(engine::Ref<engine::Node> scene, SCENE_TYPE type);  // in place of all
void push(engine::Ref<engine::Node> scene, SCENE_TYPE type);  // above it
void pop();

engine::Node* getRunningScene();  // nullptr before the first
SCENE_TYPE getRunningSceneType();
inline bool getIsValid() { return getRunningSceneType() != INVALID_SCENE; }
inline bool getIsMainScene() { return getRunningSceneType() == MAIN_SCENE; }
inline bool getIsMapScene() { return getRunningSceneType() == MAP_SCENE; }
inline bool getIsWorldScene() { return getRunningSceneType() == WORLD_SCENE; }

// From now on the layer moves along with its running actions, from scene to scene; a loading scene does without it.
void addPersistentLayer(engine::Ref<engine::Node> layer, int z);

// Takes off a scene that goes what must come along to the next one, whichever that is.
inline Hook<std::vector<engine::Ref<engine::Node>>()> detachPersistent;

}  // namespace CCSceneManager

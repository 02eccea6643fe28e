/*
 * Switches scenes on the stage and carries shared layers along. `show`, `push` and `pop` go
 * through `changeScene`, which detaches the layers, makes the change and adds them to the scene
 * that is then running. A scene's type is stored as the tag of its node, so it is set before the
 * change, after which `changeScene` reads it.
 */
#include "game/Core/CCSceneManager.h"

#include <utility>
#include <vector>

#include "engine/Stage.h"

namespace {

using engine::Stage;

std::vector<std::pair<engine::Ref<engine::Node>, int>>& persistentLayers() {
    static auto* it = new std::vector<std::pair<engine::Ref<engine::Node>, int>>;  // kept until the process ends
    return *it;
}

// Detaches the persistent layers first, because `change` may destroy the old scene.
void changeScene(const std::function<void()>& change) {
    for (auto& [layer, z] : persistentLayers()) layer->detach();
    auto persistent = CCSceneManager::detachPersistent();
    change();
    for (auto& layer : persistent) CCSceneManager::getRunningScene()->add(layer, layer->z());
    // The layers stay in the list while a loading scene runs, and return with the next change to
    // another scene.
    if (!CCSceneManager::getIsValid() || CCSceneManager::getRunningSceneType() == LOADING_SCENE) return;
    for (auto& [layer, z] : persistentLayers()) CCSceneManager::getRunningScene()->add(layer, z);
}

}  // namespace

void CCSceneManager::show(engine::Ref<engine::Node> scene, SCENE_TYPE type) {
    scene->setTag(type);
    changeScene([&] { Stage::get().show(scene); });
}

void CCSceneManager::push(engine::Ref<engine::Node> scene, SCENE_TYPE type) {
    scene->setTag(type);
    changeScene([&] { Stage::get().push(scene); });
}

void CCSceneManager::pop() {
    changeScene([] { Stage::get().pop(); });
}

engine::Node* CCSceneManager::getRunningScene() { return Stage::get().scene(); }

SCENE_TYPE CCSceneManager::getRunningSceneType() {
    engine::Node* scene = getRunningScene();
    return scene ? SCENE_TYPE(scene->tag()) : INVALID_SCENE;
}

void CCSceneManager::addPersistentLayer(engine::Ref<engine::Node> layer, int z) {
    persistentLayers().emplace_back(layer, z);
    // If no suitable scene is running, the layer waits in the list until `changeScene` adds it.
    if (getIsValid() && getRunningSceneType() != LOADING_SCENE) getRunningScene()->add(layer, z);
}

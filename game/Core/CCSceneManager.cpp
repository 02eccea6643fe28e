#include "game/Core/CCSceneManager.h"

#include <utility>
#include <vector>

#include "engine/Stage.h"

namespace {

using engine::Stage;

std::vector<std::pair<engine::Ref<engine::Node>, int>>& travellers() {
    static auto* it = new std::vector<std::pair<engine::Ref<engine::Node>, int>>;  // outlives the stage
    return *it;
}

// They get off before a scene goes, so that none dies with it.
void changeScene(const std::function<void()>& change) {
    for (auto& [layer, z] : travellers()) layer->detach();
    auto insisting = CCSceneManager::takeAlong();
    change();
    for (auto& layer : insisting) CCSceneManager::getRunningScene()->add(layer, layer->z());
    if (!CCSceneManager::getIsValid() || CCSceneManager::getRunningSceneType() == LOADING_SCENE) return;
    for (auto& [layer, z] : travellers()) CCSceneManager::getRunningScene()->add(layer, z);
}

}  // namespace

// A scene's tag is its type.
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

void CCSceneManager::travel(engine::Ref<engine::Node> layer, int z) {
    travellers().emplace_back(layer, z);
    if (getIsValid() && getRunningSceneType() != LOADING_SCENE) getRunningScene()->add(layer, z);
}

#include "game/Map/GameMapScene.h"

#include "engine/Layout.h"
#include "game/Core/AudioProxy.h"

engine::Ref<engine::Node> GameMapScene::make(const msg::Point*) {
    auto scene = engine::make<engine::Node>();
    scene->add(engine::Layout::load("gameMap.lyt"));
    AudioProxy::playMusic(AudioConfig::worldMusic);
    return scene;
}

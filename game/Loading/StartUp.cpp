#include "game/Loading/StartUp.h"

#include <filesystem>

#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Skeleton.h"
#include "engine/Texture.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Vosk.h"
#include "platform/AssetManager.h"
#include "rules/Table.h"

namespace StartUp {

namespace {

std::string wantedLanguage;

void useUpdate() {
    const std::string& newer = platform::AssetManager::folder();
    if (newer.empty()) return;
    engine::Files::addFolder(newer);
    rules::updateTables(newer);
    engine::Layout::forget();
    engine::Sheets::forget();
}

void translate() {
    CCTranslater::getSystemLanguage();
    if (!Vosk::speak(wantedLanguage)) Vosk::speak("En");
}

}  // namespace

void open(const std::string& language) {
    wantedLanguage = language;
    reloadScriptFiles();
}

void reloadScriptFiles() {
    for (auto step : {useUpdate, translate, LogProxy::init4Launch}) step();
}

std::vector<Step> scriptFiles() {
    std::vector<Step> steps;
    for (const std::string& module : rules::modulesToLoad()) steps.push_back([module] { rules::loadModule(module); });
    return steps;
}

std::vector<Step> resources() {
    std::vector<Step> steps;
    for (const std::filesystem::path figure : engine::Files::list("skeletons"))
        steps.push_back([name = figure.stem().string()] { engine::Skeleton::load(name); });
    return steps;
}

}  // namespace StartUp

/*
 * Sets up files, texts and the log, and hands out the remaining loading work as lists of small
 * functions for the caller to run one by one. open keeps the wanted language and runs the set-up
 * at once; reloadScriptFiles repeats the set-up later with that same language. The lists are built
 * from the files and the saved account as they stand at the time of the call, so ask for them
 * after the set-up.
 */
#include "game/Loading/StartUp.h"

#include <filesystem>

#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Skeleton.h"
#include "engine/Texture.h"
#include "engine/Unpacker.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/AccountFile.h"
#include "game/Vosk.h"
#include "platform/AssetManager.h"
#include "rules/Kingdoms.h"
#include "rules/Store.h"

namespace StartUp {

namespace {

std::string wantedLanguage;

void useUpdate() {
    const std::string& newer = platform::AssetManager::folder();
    if (newer.empty()) return;
    engine::Files::addFolder(newer);
    rules::updateTables(newer);
    // Layouts and sheets cached so far may come from the older files, so both caches are emptied
    // once the new folder is in place.
    engine::Layout::clearCache();
    engine::Sheets::clearCache();
}

void translate() {
    CCTranslater::getSystemLanguage();
    if (!Vosk::setLanguage(wantedLanguage)) Vosk::setLanguage("En");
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
    // Some tables depend on the kingdom. A new player's kingdom is known only after the login.
    if (int kingdom = int(AccountFile::getNumber("serverId")); rules::nationConfig.find(kingdom)) {
        // These two calls run while the list is being built, and so come before the first table
        // step.
        VDConfigHelper::loadUserEnvScriptFile(kingdom);
        rules::storeOf(kingdom);
    }
    // The name is captured by value because the step runs after this loop has ended.
    for (const std::string& module : rules::modulesToLoad()) steps.push_back([module] { rules::loadModule(module); });
    return steps;
}

std::vector<Step> resources() {
    std::vector<Step> steps;
    for (const std::filesystem::path figure : engine::Files::list("skeletons"))
        steps.push_back([name = figure.stem().string()] { engine::Skeleton::load(name); });
    // The city opens with these large pictures.
    for (const char* picture : {"city_ground_0_0.png", "city_ground_1_0.png", "city_ground_2_0.png", "city_ground_0_1.png",
                                "city_ground_1_1.png", "city_ground_2_1.png", "city_wall_u.png"})
        steps.push_back([picture] {
            engine::Sheets::picture(picture);
            engine::Unpacker::finish();
        });
    for (const char* layout : {"newCityScene.lyt", "mainPanel.lyt"}) steps.push_back([layout] { engine::Layout::load(layout); });
    return steps;
}

}  // namespace StartUp

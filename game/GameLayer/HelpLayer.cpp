#include "game/GameLayer/HelpLayer.h"

#include "engine/Action.h"
#include "game/Core/CCSceneManager.h"
#include "game/Data/RadarDataHelper.h"

void HelpLayer::setup() {
    HudLayer::setup();
    node("alertLight").run(engine::repeat([] { return sequence(engine::fadeTo(.7f, 0), engine::fadeTo(.7f, 1)); }));
}

void HelpLayer::refresh() {
    HudLayer::refresh();
    layer().setVisible(!CCSceneManager::getIsWorldScene());
    auto alarm = RadarDataHelper::getAlarm();
    if (alarm == RadarDataHelper::NO_ALARM) return;
    std::string number = std::to_string(alarm) + ".png";
    node<engine::Button>("radarAlert").setPicture("main_bottom_radar_" + number);
    node<engine::Sprite>("alertLight").setPicture("main_bottom_radar_light_" + number);
}

/*
 * Lets the alarm light pulse without end and, on each refresh, picks the radar pictures by the
 * alarm's number.
 */
#include "game/GameLayer/HelpLayer.h"

#include "engine/Action.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/Texts.h"
#include "game/Data/RadarDataHelper.h"

void HelpLayer::setup() {
    HudLayer::setup();
    node("alertLight").run(engine::repeat([] { return sequence(engine::fadeTo(.7f, 0), engine::fadeTo(.7f, 1)); }));
}

void HelpLayer::refresh() {
    HudLayer::refresh();
    layer().setVisible(!CCSceneManager::getIsWorldScene());
    auto alarm = RadarDataHelper::getAlarm();
    // Without an alarm the former pictures stay. An alarm numbered 2 would load
    // main_bottom_radar_2.png and the light to match.
    if (alarm == RadarDataHelper::NO_ALARM) return;
    node<engine::Button>("radarAlert").setPicture(fillText("main_bottom_radar_%d.png", int(alarm)));
    node<engine::Sprite>("alertLight").setPicture(fillText("main_bottom_radar_light_%d.png", int(alarm)));
}

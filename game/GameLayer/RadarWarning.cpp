/*
 * Starts one endless fade of the frame between full and half opacity; each refresh sets visibility
 * and colour, with the alarm's value as index into the colours.
 */
#include "game/GameLayer/RadarWarning.h"

#include "engine/Action.h"
#include "game/Data/RadarDataHelper.h"

void RadarWarning::setup() {
    load("radarWarning.lyt");
    node("frame").run(engine::repeat([] { return sequence(engine::fadeTo(2.5f, 1), engine::fadeTo(1.5f, .5f)); }));
}

void RadarWarning::refresh() {
    constexpr engine::Color colors[] = {{}, {18, 255, 18}, {66, 143, 255}, {255, 15, 15}};
    auto alarm = RadarDataHelper::getAlarm();
    node("frame").setVisible(alarm != RadarDataHelper::NO_ALARM);
    node("frame").setColor(colors[alarm]);
}

/*
 * Starts a fade of the fire only when the burning state changes; `burns` remembers the last one,
 * so frequent refreshes do not restart it.
 */
#include "game/GameLayer/DestroyLayer.h"

#include "engine/Action.h"
#include "game/Animation/WorkerManager.h"
#include "game/GameLayer/GameLayerPanel.h"

void DestroyLayer::setup() {
    HudLayer::setup();
    node("fire").setVisible(burns);
}

void DestroyLayer::refresh() {
    bool now = GameLayerPanel::getDestroyTime() > 0;
    if (now == burns) return;
    burns = now;
    auto& fire = node("fire");
    // Ends a fade still under way; otherwise its `over` could hide a fire that has just started
    // again.
    fire.stopActions();
    fire.setVisible(true);
    if (burns) {
        WorkerManager::setVisible(false);
        fire.run(engine::fadeTo(3, 1));
    } else {
        auto over = [&fire] {
            fire.setVisible(false);
            WorkerManager::setVisible(true);
        };
        fire.run(sequence(engine::fadeTo(9, 0), engine::call(over)));
    }
}

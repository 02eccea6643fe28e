/*
 * Shows a dialog for certain levels and, when it is dismissed, flies an icon from each marked
 * picture to the matching button on the main screen. `open` decides whether there is anything to
 * show, `setup` loads the layout from `guides`, and `fly` starts the animations just before the
 * dialog closes. The moving icons belong to the dialog layer's parent, so they go on after the
 * dialog is gone.
 */
#include "game/Buildings/UnLockPanel.h"

#include <map>

#include "engine/Action.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "rules/Items.h"

namespace {

struct Feature {
    const char *marker, *icon, *button;  // where the picture `icon` starts, and the button where it lands
};
struct Guide {
    const char* layout;
    std::vector<Feature> features;
};
const std::map<int, Guide> guides = {
    {3, {"cityUpgradeGuide2.lyt", {{"timeChest", "main_right_icon_light_4.png", "topLayer/randomRewardNode"}}}},
    {4, {"cityUpgradeGuide4.lyt", {{"casino", "main_right_icon_light_2.png", "topLayer/casinoSprite"}}}},
    {5,
     {"cityUpgradeGuide3.lyt",
      {{"buffIcon", "main_right_icon_light_1.png", "topLayer/buffIBgSprite"},
       {"eventIcon", "main_right_icon_light_3.png", "topLayer/eventBgSprite"}}}},
};

// The light grows from a tenth to its full size while it fades out, then removes itself after half
// a second.
void burst(engine::Node& scene, engine::Vec2 at) {
    auto* light = scene.add(engine::make<engine::Sprite>("guide_animation_light.png"), UIViewLayer::TAG_REWARD_LAYER);
    light->setPosition(at);
    light->setScale(.1f);
    light->run(engine::sequence(engine::parallel(engine::scaleTo(.5f, {1, 1}), engine::fadeTo(.5f, 0)), engine::removeNode()));
}

}  // namespace

void UnLockPanel::open(int level) {
    // This comes before the lookup in `guides`, so a new player is taken back even if the level
    // has no dialog.
    if (level < rules::NEWBIE_ENDS && !CCSceneManager::getIsMainScene()) GameLayerPanel::switchToMainScene();
    if (guides.contains(level)) UIViewLayer::open<UnLockPanel>(level);
}

void UnLockPanel::setup() {
    // `at` throws for a level without an entry; `open` has checked this beforehand.
    load(guides.at(level).layout);
    for (const char* button : {"continueBtn", "closeBtn"})
        node<engine::Button>(button).onClick([this] {
            // The flight has to start before `close`, because it reads the positions of the
            // markers inside the dialog.
            fly();
            close();
        });
}

void UnLockPanel::fly() {
    engine::Node& scene = *layer().parent();
    for (const Feature& feature : guides.at(level).features) {
        engine::Node* button = Screen::find(feature.button);
        // A button that is missing or out of view is skipped, and the other icons still fly.
        if (!button || !button->onScreen()) continue;
        // Marker and button lie under different parents, so both points are converted through
        // world coordinates into those of the scene.
        engine::Vec2 from = scene.toLocal(node(feature.marker).worldBounds().middle());
        engine::Vec2 to = scene.toLocal(button->worldBounds().middle());
        button->setOpacity(0);
        // The wait is as long as the flight, so the button appears when its icon lands.
        button->run(engine::sequence(engine::wait(1), engine::fadeTo(.2f, 1)));
        auto* icon = scene.add(engine::make<engine::Sprite>(feature.icon), UIViewLayer::TAG_REWARD_LAYER);
        icon->setPosition(from);
        icon->setScale(node(feature.marker).scale());
        icon->run(engine::scaleTo(1, {.8f, .8f}));
        auto flight = engine::bezierTo(1, from + engine::Vec2{0, 100}, to + engine::Vec2{0, 50}, to, engine::ease::inOut);
        // The burst comes before the removal, and `to` is copied because this function has ended
        // by then.
        icon->run(engine::sequence(flight, engine::call([&scene, to] { burst(scene, to); }), engine::removeNode()));
    }
}

/*
 * Dresses a stage for a hero's state, which decides the room, the portrait, the bars and whether
 * slots are visible. show() may be called repeatedly for one stage: it replaces the pictures and
 * reuses the measuring child that it finds by name. Between calls that child keeps the pictures
 * fitted to the stage.
 */
#include "game/Commader/CommanderView.h"

#include <algorithm>

#include "engine/Constraints.h"
#include "engine/Sprite.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Core/Texts.h"
#include "game/Forge/ForgeGoods.h"
#include "rules/Commander.h"

using engine::Sprite;

namespace {

constexpr float PORTRAIT_SHARE = .9f;  // the fraction of the stage's height or width that the portrait fills

// Any state besides caught and killed gets the ordinary room, and likewise the ordinary portrait
// in portraitOf().
const char* roomOf(int heroState) {
    if (heroState == rules::HERO_CAUGHT) return "commander_panel_captured_bg.png";
    return heroState == rules::HERO_KILLED ? "commander_panel_executed_bg.png" : "commander_panel_bg.png";
}

std::string portraitOf(int heroId, int heroState) {
    if (heroState == rules::HERO_CAUGHT) return CommaderHelper::captiveAvatar(heroId);
    return heroState == rules::HERO_KILLED ? "commander_memorial.png" : CommaderHelper::largeAvatar(heroId);
}

// The room takes the larger ratio and covers the stage, the portrait takes the smaller one and
// fits inside. On a stage of 400 by 300, pictures of 200 by 100 have the ratios 2 and 3: the room
// is scaled by 3, the portrait by .9 * 2 = 1.8.
void fitPictures(engine::Node& stage) {
    engine::Size space = stage.size();
    auto& room = stage.get("commanderBgSprite");
    room.setScale(std::max(space.w / room.size().w, space.h / room.size().h));
    auto& portrait = stage.get("petPhotoSprite");
    portrait.setScale(PORTRAIT_SHARE * std::min(space.w / portrait.size().w, space.h / portrait.size().h));
}

// Fills the stage, and fits the pictures again whenever its size changes.
class Measure : public engine::Node {
 public:
    void setSize(engine::Size size) override {
        Node::setSize(size);
        // Without a parent there is no stage to fit yet.
        if (parent()) fitPictures(*parent());
    }
};

}  // namespace

namespace CommanderView {

engine::Node& slot(engine::Node& stage, int number) { return stage.get(fillText("equipmentBtn_%d", number)); }

void show(engine::Node& stage, int heroId, int heroState) {
    stage.get<Sprite>("commanderBgSprite").setPicture(roomOf(heroState));
    auto& portrait = stage.get<Sprite>("petPhotoSprite");
    portrait.setPicture(portraitOf(heroId, heroState));
    if (!stage.find("measure")) {
        auto* measure = stage.make<Measure>();
        measure->setName("measure");
        measure->setConstraints({.left = 0, .right = 0, .top = 0, .bottom = 0});
    }
    // Needed even if the measure exists, since new pictures can differ in size while the stage
    // stays the same.
    fitPictures(stage);

    stage.get("barsSprite").setVisible(heroState == rules::HERO_CAUGHT);
    stage.get("petEquipmentNode").setVisible(rules::canLearn(heroState));
    // Slots count from 1. Each is emptied here, so a caller has to put in the equipment after this
    // call.
    for (int number = 1; number <= SLOTS; ++number)
        ForgeGoods::showEmpty(slot(stage, number), fillText("item_d%d.png", rules::getKindOfSlot(number)));
}

}  // namespace CommanderView

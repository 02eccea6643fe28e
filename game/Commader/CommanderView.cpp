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

// Limits of the portrait's size, which keep it between the slots: a fraction of the stage's height, and a scale. On a tall stage
// the slots are at the height of the portrait's head, so it may be larger.
constexpr float PORTRAIT_SHARE = .86f, LARGEST_PORTRAIT = 1.9f, HEIGHT_PER_SCALE = 530;

const char* roomOf(int heroState) {
    if (heroState == rules::HERO_CAUGHT) return "commander_panel_captured_bg.png";
    return heroState == rules::HERO_KILLED ? "commander_panel_executed_bg.png" : "commander_panel_bg.png";
}

void fitPictures(engine::Node& stage) {
    engine::Size room = stage.size();
    auto& ground = stage.get("commanderBgSprite");
    ground.setScale(std::max(room.w / ground.size().w, room.h / ground.size().h));
    auto& portrait = stage.get("petPhotoSprite");
    portrait.setScale(
        std::min(std::max(LARGEST_PORTRAIT, room.h / HEIGHT_PER_SCALE), PORTRAIT_SHARE * room.h / portrait.size().h));
}

// Fills the stage, and fits the pictures again whenever the size of the stage changes.
class Measure : public engine::Node {
 public:
    void setSize(engine::Size size) override {
        Node::setSize(size);
        if (parent()) fitPictures(*parent());
    }
};

}  // namespace

namespace CommanderView {

engine::Node& slot(engine::Node& stage, int number) { return stage.get(fillText("equipmentBtn_%d", number)); }

void show(engine::Node& stage, int heroId, int heroState) {
    stage.get<Sprite>("commanderBgSprite").setPicture(roomOf(heroState));
    auto& portrait = stage.get<Sprite>("petPhotoSprite");
    portrait.setPicture(heroState == rules::HERO_KILLED ? "commander_memorial.png" : CommaderHelper::largeAvatar(heroId));
    if (!stage.find("measure")) {
        auto* measure = stage.make<Measure>();
        measure->setName("measure");
        measure->setConstraints({.left = 0, .right = 0, .top = 0, .bottom = 0});
    }
    fitPictures(stage);

    stage.get("barsSprite").setVisible(heroState == rules::HERO_CAUGHT);
    stage.get("petEquipmentNode").setVisible(rules::canLearn(heroState));
    for (int number = 1; number <= SLOTS; ++number)
        ForgeGoods::showEmpty(slot(stage, number), fillText("item_d%d.png", rules::getKindOfSlot(number)));
}

}  // namespace CommanderView

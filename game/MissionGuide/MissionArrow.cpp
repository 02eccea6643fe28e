#include "game/MissionGuide/MissionArrow.h"

#include <algorithm>
#include <optional>

#include "engine/Action.h"
#include "engine/ScrollView.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/MainScene/MainScene.h"

using engine::Node;

namespace {

constexpr const char* NAME = "MissionGuide";
constexpr float GLIDES_IN = .5f;  // seconds
constexpr float TIP_AT = .1f;     // height of the tip within the target, as a part of the target's height
constexpr float LENGTH = 100;
constexpr float STAYS_FOR = .7f;

// Follows its target, which may still slide into place. Disappears at the next touch, and when a page or a dialog opens. Touches
// within STAYS_FOR seconds do not count, as they may belong to the quick taps that called the arrow.
class Pointer : public Node {
 public:
    Pointer(Node& target, std::function<void()> dismiss) : target(&target), dismiss(std::move(dismiss)) { setUpdating(true); }
    bool hit(engine::Vec2) const override { return true; }
    bool touchBegan(const engine::Touch&) override {
        if (age > STAYS_FOR) dismiss();
        return false;
    }
    void update(float seconds) override {
        age += seconds;
        if (!target || !target->inScene() || CCPanelManager::top() != page || CCDialogManager::getDialogNum()) return dismiss();
        setPosition(parent()->toLocal(spot ? target->toWorld(*spot) : lowerEdge()));
    }
    // Finds a point where a tap opens the target: buildings have gaps, and others may be in front. The arrow must not cover the
    // suggested quest, as a tap there only restarts the guide.
    void aimInCity() {
        if (!target) return;
        engine::Vec2 wanted = lowerEdge();
        if (Node* quest = Screen::find("topLayer/taskNode")) {
            engine::Rect bar = quest->worldBounds(), box = target->worldBounds();
            wanted.y = std::clamp(bar.y + bar.h + LENGTH, wanted.y, box.y + box.h / 2);
        }
        spot = target->toLocal(MainScene::tapPointOn(*target.get(), wanted));
    }

 private:
    engine::Vec2 lowerEdge() const {
        engine::Rect box = target->worldBounds();
        return {box.x + box.w / 2, box.y + box.h * TIP_AT};
    }

    engine::Weak<Node> target;
    const Screen* const page = CCPanelManager::top();  // nullptr: the city
    std::optional<engine::Vec2> spot;                  // the point to aim at, on the target; none: its lower edge
    float age = 0;
    std::function<void()> dismiss;
};

class Arrow : public Screen {
 public:
    Arrow(Node& target, bool inCity) : Screen(NAME), target(&target), inCity(inCity) {}

 private:
    void setup() override {
        auto* pointer = layer().make<Pointer>(*target.get(), [this] { close(); });
        auto& arrow = *pointer->make<engine::Sprite>("arrowUp.png");
        arrow.setName("arrow");
        arrow.setAnchor({.5f, 1});
        arrow.setColor({154, 29, 169});
        arrow.run(engine::repeat([] {
            return sequence(engine::scaleTo(.6f, {1.1f, 1.1f}), engine::scaleTo(.5f, {1.4f, 1.4f}));
        }));
        pointer->update(0);
        arrow.setVisible(!inCity);
        auto arrived = whileOpen([pointer, &arrow] {
            pointer->aimInCity();
            arrow.setVisible(true);
        });
        if (inCity) MainScene::zoomController()->glideTo(*target.get(), GLIDES_IN, arrived);
    }
    // The address "MissionGuide/target" finds the node that the arrow points at.
    Node* outlet(std::string_view name) override { return name == "target" ? target.get() : Screen::outlet(name); }

    engine::Weak<Node> target;
    const bool inCity;
};

}  // namespace

namespace MissionArrow {

bool pointAt(const std::string& address) {
    remove();
    Node* target = Screen::find(address);
    if (!target || !target->onScreen()) return false;
    engine::ScrollView::reveal(*target);
    Screen::open<Arrow>(*CCSceneManager::getRunningScene(), UIViewLayer::TAG_MISSION_GUIDE, *target,
                        address.starts_with("city/"));
    return true;
}

void remove() {
    if (Screen* arrow = Screen::named(NAME)) arrow->close();
}

bool isShown() { return Screen::named(NAME); }

}  // namespace MissionArrow

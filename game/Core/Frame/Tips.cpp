#include "game/Core/Frame/Tips.h"

#include <algorithm>
#include <utility>

#include "engine/Action.h"
#include "engine/Constraints.h"
#include "engine/ScrollingText.h"
#include "engine/Stage.h"
#include "game/Core/BroadcastHelper.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/RewardTip.h"

void Marquee::setup() {
    load("broadCast.lyt");
    auto& strip = node("topNode");
    auto& text = node<engine::ScrollingText>("broadCastLabel");
    strip.setVisible(false);
    text.onEnd([] { BroadcastHelper::rollFunc(); });
    fill(BroadcastHelper::show, [&strip, &text](const std::string& words) {
        strip.setVisible(!words.empty());
        text.setText(words);
    });
    node<engine::Button>("closeBtn").onClick([] {
        BroadcastHelper::setRolling(false);
        BroadcastHelper::show("");
    });
}

void Tips::setup() {
    timers.every(0, [this] { makeWay(); });
    fill(RewardTipDialog::arrived, [this] {
        if (!waits) showToast();
    });
    fill(RewardTipDialog::cleared, [this] {
        waits = false;
        if (toast) std::exchange(toast, nullptr)->remove();
    });
}

// Moves the toast over the title of a page, or above the newest dialog. If there is no space, removes it until that dialog is no
// longer the newest.
void Tips::makeWay() {
    auto& all = Screen::all();
    auto top = std::find_if(all.rbegin(), all.rend(), [](Screen* screen) { return dynamic_cast<Dialog*>(screen); });
    Dialog* dialog = top == all.rend() ? nullptr : static_cast<Dialog*>(*top);
    if (waits && (!dialog || inTheWay.get() != &dialog->layer())) showToast();
    Screen* page = CCPanelManager::top();  // perhaps in a scene below this one, as under the view of all kingdoms
    engine::Vec2 home = page && page->layer().inScene() ? engine::Vec2{-40, 174} : engine::Vec2{};
    if (!toast || !dialog) return layer().setPosition(home);
    constexpr float GAP = 6;
    float edge = dialog->top(), high = layer().size().h - toast->constraints()->top, low = high - toast->size().h;
    float up = std::max(home.y, edge + GAP - low);
    layer().setPosition({home.x, up});
    if (high + up < layer().size().h) return;
    waits = true;
    inTheWay = engine::Weak<engine::Node>(&dialog->layer());
    std::exchange(toast, nullptr)->remove();
}

void Tips::showToast() {
    if (toast || (!std::exchange(waits, false) && !RewardTipDialog::next(next))) return;
    toast = &load("rewardTip.lyt");
    node<engine::Label>("titleLabel").setText(next.title);
    node<engine::Label>("textLabel").setText(next.text);
    if (next.icon.empty()) node("iconSprite").setVisible(false);
    else node<engine::Sprite>("iconSprite").setPicture(next.icon);

    constexpr float away = 60;
    engine::Vec2 place = toast->position();
    toast->setPosition({place.x, place.y + away});
    toast->setOpacity(0);
    toast->run(engine::sequence(
        engine::parallel(engine::moveTo(.2f, place, engine::ease::out), engine::fadeTo(.2f, 1)), engine::wait(2.1f),
        engine::parallel(engine::moveBy(.2f, {0, away}, engine::ease::in), engine::fadeTo(.2f, 0)), engine::call([this] {
            toast->remove();
            toast = nullptr;
            showToast();
        })));
}

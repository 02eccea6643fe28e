/*
 * Dims the scene behind a dialog, lets its box grow and, for the last open screen, plays a
 * shrinking copy of the ending. frame() makes the shade and load() the box, and leave() needs both
 * for the animation. Without a box or a scene it leaves the way other screens do.
 */
#include "game/Core/Frame/Dialog.h"

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "engine/Constraints.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"

namespace {

// Goes on drawing a dialog that has closed, while it shrinks.
class ClosingDialog : public engine::Node {
 public:
    explicit ClosingDialog(engine::Ref<engine::Node> dialog) : dialog(std::move(dialog)) {}
    void draw(engine::Canvas& canvas) override { dialog->drawTree(canvas); }

 protected:
    void left() override { remove(); }  // otherwise the animation would continue when the player returns to the scene

 private:
    engine::Ref<engine::Node> dialog;
};

}  // namespace

void Dialog::frame() {
    shade = layer().make<engine::Blocker>(engine::Color{8, 10, 14, 150});
    shade->setOpacity(0);
    shade->run(engine::fadeTo(.15f, 1));
}

engine::Node& Dialog::load(std::string_view layout) {
    box = &Screen::load(layout);
    engine::Constraints middle = box->constraints() ? *box->constraints() : engine::Constraints();
    // Overrides only the centring, so other constraints from the layout still apply.
    middle.middleX = middle.middleY = 0;
    box->setAnchor({.5f, .5f});
    box->setConstraints(middle);
    if (auto* close = box->find<engine::Button>("closeBtn")) close->onClick([this] { this->close(); });
    box->setScale(0);
    box->run(engine::scaleTo(.25f, {1, 1}));
    return *box;
}

// The anchor is the box's middle: at y 400 with a height of 300, the upper edge is at 550.
float Dialog::top() const { return box ? box->position().y + box->size().h / 2 : 0; }

void Dialog::leave() {
    engine::Node* scene = layer().parent();
    // Relies on this dialog being off the list of screens already; otherwise it would count itself
    // and `last` would be false.
    bool last = CCDialogManager::getDialogNum() == 0 && CCPanelManager::getPanelNum() == 0;
    if (!scene || !box || !last) return Screen::leave();
    int z = layer().z();
    // Captures the nodes instead of `this`, so the animation does not need the Dialog object;
    // ClosingDialog keeps their layer alive. It starts from the present scale, so a box closed at
    // 0.4 shrinks from 0.4.
    auto shrink = [box = box, shade = shade, from = box->scale().x](engine::Node& picture, float share) {
        box->setScale(from * (1 - share));
        shade->setOpacity(1 - share);
        picture.redraw();
    };
    scene->add(engine::make<ClosingDialog>(layer().detach()), z)
        ->run(engine::sequence(engine::tween(.2f, shrink), engine::removeNode()));
}

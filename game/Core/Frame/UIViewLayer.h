// Where panels and dialogs stand: on the running scene, above its HUD, in the order in which they were opened.
#pragma once

#include "engine/Stage.h"
#include "game/Core/Frame/Screen.h"

namespace UIViewLayer {

int nextPanelOrder();

// Opens a screen as a panel on the running scene.
template <class T, class... Args>
T* open(Args&&... args) {
    return Screen::open<T>(*engine::Stage::get().scene(), nextPanelOrder(), std::forward<Args>(args)...);
}

}  // namespace UIViewLayer

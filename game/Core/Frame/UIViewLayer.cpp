#include "game/Core/Frame/UIViewLayer.h"

int UIViewLayer::nextPanelOrder() {
    static int last = 1000;
    return ++last;
}

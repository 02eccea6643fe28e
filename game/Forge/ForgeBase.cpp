/*
 * Going back closes the page before the previous one is opened.
 */
#include "game/Forge/ForgeBase.h"

void ForgeBasePanel::goBack() {
    close();
    if (wayBack) wayBack();
}

#include "game/Forge/ForgeBase.h"

#include "game/Request/RequestHelper.h"

void ForgeBasePanel::goBack() {
    close();
    if (wayBack) wayBack();
}

void ForgeBasePanel::closed() { RequestHelper::closeLoadingPanel(requestIndex); }

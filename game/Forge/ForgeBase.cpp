#include "game/Forge/ForgeBase.h"

#include "engine/Texture.h"
#include "game/Request/RequestHelper.h"

void ForgeBasePanel::goBack() {
    close();
    if (wayBack) wayBack();
    else engine::Sheets::drop("equipment");
}

void ForgeBasePanel::closed() { RequestHelper::closeLoadingPanel(requestIndex); }

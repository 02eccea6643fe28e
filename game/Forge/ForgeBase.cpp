#include "game/Forge/ForgeBase.h"

#include "engine/Texture.h"

void ForgeBasePanel::goBack() {
    close();
    if (wayBack) wayBack();
    else engine::Sheets::drop("equipment");
}

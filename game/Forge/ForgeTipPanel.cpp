/*
 * Fills the dialog with the frame, name and description that ForgeGood gives for the type and id
 * passed to `open`.
 */
#include "game/Forge/ForgeTipPanel.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"

using engine::Label;

void ForgeTipPanel::open(COMBINE_TYPE type, int id, int64_t count) {
    CCDialogManager::closeDialog("ForgeTipPanel");
    UIViewLayer::open<ForgeTipPanel>(type, rules::Amount{id, count});
}

void ForgeTipPanel::setup() {
    load("equipTipPanel.lyt");
    ForgeGood good = ForgeGood::of(type, goods.id);
    ForgeGoods::showFrame(node("frame"), good);
    node<Label>("tipTitleLabel").setText(type == COMBINE_TYPE::GEM ? GetLanByKey("勋章") : GetLanByKey("材料"));
    // A count of 0, the default of `open`, asks for a plain description, so the name stands
    // without a number.
    node<Label>("equipNameLabel").setText(goods.num ? counted(good.name, double(goods.num)) : good.name);
    node<Label>("equipDescLabel").setText(good.desc);
}

/*
 * Builds a dialog whose confirm button leads to buying gold, with `lacksGold` as the condition
 * that keeps it valid.
 */
#include "game/CommonItem/RechargeTip.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonTopPanel.h"

void openRechargeTip(std::function<bool()> lacksGold) {
    commonDialog(GetLanByKey("提示"), GetLanByKey("金币不足,请充值后再试."),
                 Expiring(std::move(lacksGold), [] { CommonTopPanel::buyGold(); }), {}, {.confirm = GetLanByKey("充值")});
}

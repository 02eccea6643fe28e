/*
 * Looks up a help text by its row, translates it and shows it in the one label of a dialog.
 */
#include "game/Core/Frame/CommonHelpInfoSPanel.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "rules/Notices.h"

void CommonHelpInfoSPanel::open(int help) {
    UIViewLayer::open<CommonHelpInfoSPanel>(GetLanByKey(rules::helpPanelDesc.at(help).helpDesc));
}

void CommonHelpInfoSPanel::setup() {
    load("helpPanel1.lyt");
    node<engine::Label>("helpInfoLabel").setText(text);
}

#include "game/Core/Frame/CommonHelpInfoSPanel.h"

#include "engine/ScrollView.h"

void CommonHelpInfoSPanel::setup() {
    load("helpPanel1.lyt");
    node<engine::Label>("helpInfoLabel").setText(text);
    auto& view = node<engine::ScrollView>("helpNode");
    view.setSize({view.size().w, std::min(view.size().h, view.content().size().h)});
}

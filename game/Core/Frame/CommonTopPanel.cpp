#include "game/Core/Frame/CommonTopPanel.h"

#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"

void CommonTopPanel::frame() {
    Panel::frame();
    load("commonPanel.lyt");
    setContent(node("content"));
    setTitle(title);
    node<engine::Button>("backBtn").onClick([this] { goBack(); });
    node<engine::Button>("commonBuySprite").onClick([] { buyGold(); });

    auto showGold = [&label = node<engine::Label>("commonGoldNumberLabel")] {
        label.setText(numberAddThousandSeparator(double(UserData::getGold())));
    };
    timers.every(1, showGold);
    showGold();
}

void CommonTopPanel::setTitle(const std::string& text) { node<engine::Label>("commonTitleLabe").setText(text); }

// Wraps a building's page for members of an alliance. Other players see an invitation to join one.
//
//     const BuildingPage page{{rules::BUILDING_ID_EMBASSY}, BuildingPanel::show<AllianceOnlyPage<EmbassyPanel>>};
#pragma once

#include "game/Alliance/AllianceRecommendedPanel.h"
#include "game/Data/AllianceDataHelper.h"

template <class Page>
class AllianceOnlyPage : public Screen {
 public:
    explicit AllianceOnlyPage(int posId) : Screen("AllianceOnlyPage"), posId(posId) {}

 private:
    void setup() override { setContent(layer()); }
    void refresh() override {
        int64_t now = AllianceDataHelper::getAllianceId();
        if ((page || prompt) && now == allianceId) return;
        if (page) page->close();
        if (prompt) prompt->remove();
        allianceId = now;
        page = now ? Screen::open<Page>(layer(), 0, posId) : nullptr;
        prompt = now ? nullptr : &AllianceRecommendedPanel::insideOtherPanel(layer());
    }

    const int posId;
    int64_t allianceId = 0;  // the alliance that the page was opened for; 0: none
    Screen* page = nullptr;
    engine::Node* prompt = nullptr;
};

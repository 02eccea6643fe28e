// What a building does for the members of an alliance. Who has none, or has just lost his, is led to one in its place.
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
    int64_t allianceId = 0;  // for whose members the page is
    Screen* page = nullptr;
    engine::Node* prompt = nullptr;
};

// The page of a building: its header, and below that either content for what the building does or the conditions of its next
// level.
//
//     BuildingPanel::show<StoreHousePanel>(posId);
//
// The content for what the building does is a screen of its own, created with the slot id each time it is shown.
#pragma once

#include "game/BuildingsHelper/BuildingTip.h"
#include "game/Core/Frame/CommonTopPanel.h"

class BuildingPanel : public CommonTopPanel {
 public:
    using Content = std::function<Screen*(engine::Node& room)>;
    BuildingPanel(int kind, int posId, Content own, bool confirming = false);

    template <class Own>
    static void show(int posId) {
        open(posId, [posId](engine::Node& room) { return Screen::open<Own>(room, 0, posId); });
    }
    static void build(int kind, int posId);  // shows the conditions of a new building on a free slot
    static void goToStrongHold(int posId);   // opens the command center's page with the conditions of its next level

 private:
    static void open(int posId, Content own);
    void setup() override;
    void goBack() override;
    engine::Node* outlet(std::string_view name) override;
    void changeContent();

    const int kind, posId;
    const Content own;
    const bool confirming;  // true: opens with the conditions of the next level
    BuildingTip* tip = nullptr;
    Screen* content = nullptr;
};

// Registers the page that a tap on a building of these kinds opens. It is declared beside the class of the page:
//
//     const BuildingPage page{{rules::BUILDING_ID_STORE_HOUSE}, BuildingPanel::show<StoreHousePanel>};
struct BuildingPage {
    using Open = void (*)(int posId);
    BuildingPage(std::initializer_list<int> kinds, Open open);
};

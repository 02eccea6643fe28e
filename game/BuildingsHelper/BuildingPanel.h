// The page of a building: its head, and below it either what the building does or what its next level takes.
//
//     BuildingPanel::show<StoreHousePanel>(posId);
//
// What a building does is a screen of its own, made with the tile and placed below the head; it is made anew whenever it shows.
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
    static void build(int kind, int posId);  // what it takes to put this kind on a free tile
    static void goToStrongHold(int posId);   // straight to what its next level takes

 private:
    static void open(int posId, Content own);
    void setup() override;
    void goBack() override;
    engine::Node* outlet(std::string_view name) override;
    void changeContent();

    const int kind, posId;
    const Content own;
    const bool confirming;  // it opens on what the next level takes
    BuildingTip* tip = nullptr;
    Screen* content = nullptr;
};

// What a tap on a building of these kinds opens. It stands beside the screen that it names:
//
//     const BuildingPage page{{rules::BUILDING_ID_STORE_HOUSE}, BuildingPanel::show<StoreHousePanel>};
struct BuildingPage {
    using Open = void (*)(int posId);
    BuildingPage(std::initializer_list<int> kinds, Open open);
};

// The city: its buildings on their slots, and what a tap on them opens.
#pragma once

#include "game/Core/Frame/Screen.h"

namespace msg {
class BuildingRecord;
}

class MainScene : public Screen {
   public:
    MainScene() : Screen("city") {}
    static void show();    // in place of the running scene

   private:
    void setup() override;
    void raise(int posId, const msg::BuildingRecord& building);
    engine::Node* outlet(std::string_view name) override;
};

// The page of the military school: the commander's bonus on experience, and how much experience a successor keeps.
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "rules/Buildings.h"

namespace {

class GymonsPanel : public Screen {
 public:
    explicit GymonsPanel(int /*posId*/) : Screen("GymonsPanel") {}

 private:
    void setup() override {
        constexpr int school = rules::BUILDING_ID_HEROS_SCHOOL;
        int level = std::max(1, BuildingDataHelper::getMaxBuildLv(school));  // shows level 1 while the school is being built
        load("gymonsPanel.lyt");
        node<engine::Label>("expBonusLabel").setText(DecimalToPercent(rules::getEffect(school, level, 0)));
        node<engine::Label>("expSavedLabel").setText(DecimalToPercent(rules::getEffect(school, level, 1)));
        node<engine::Button>("upgradeCenterBtn").onClick([level] { CommonDescPanel::openBuilding(school, level); });
    }
};

const BuildingPage page{{rules::BUILDING_ID_HEROS_SCHOOL}, BuildingPanel::show<GymonsPanel>};

}  // namespace

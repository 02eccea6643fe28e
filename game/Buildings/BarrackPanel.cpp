// The pages of the war factory and of the wall: all kinds of troops or traps, each with the number in the city, or a lock.
#include "game/Buildings/TroopInfoStatus.h"
#include "game/Buildings/TroopRequest.h"
#include "game/Buildings/UnitBoard.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/BuildingsHelper/QueuePage.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/TroopTrapData.h"
#include "proto/troops.pb.h"
#include "rules/BuildingStrings.h"

using engine::Label, engine::Node, rules::BlockStateConfig;

namespace {

// The shared page of troops and traps. A derived class supplies the number owned, the type in work
// and the text of the total; this class builds one cell per entry of `units` in setup() and
// afterwards changes only what the cells show, in refresh().
class UnitPage : public QueuePage {
 protected:
    UnitPage(std::string name, int posId, int job, const rules::Table<rules::UnitKind>& units)
        : QueuePage(std::move(name), posId, job), units(units) {}
    virtual int64_t owned(int type) const = 0;
    virtual int typeInWork() const = 0;
    virtual std::string totalText() const = 0;

 private:
    void setup() override {
        loadPage("barrackPanel.lyt");
        for (const auto& [type, unit] : units) {
            // The type is copied into the handler, because a tap comes long after the loop
            // variable is gone. `kind` is read through `this` at the time of the tap.
            auto open = [this, type = type] { UIViewLayer::open<TrainingTroopPanel>(kind, type); };
            cells.emplace_back(type, &addUnitCell(node("grid"), type, unit, open));
        }
    }

    void refresh() override {
        QueuePage::refresh();
        constexpr engine::Color dimmed{160, 160, 160};
        node<Label>("troopAmountLabel").setText(totalText());
        for (auto [type, cell] : cells) {
            // Both states are written on each refresh, so a kind that is unlocked while the page
            // is open loses its grey tint and its lock and shows its number.
            bool locked = TroopTrapData::isLocked(units.at(type));
            cell->get("troopIcon").setColor(locked ? dimmed : engine::Color());
            cell->get("lockedIconSprite").setVisible(locked);
            cell->get("troopNumberLabel").setVisible(!locked);
            cell->get<Label>("troopNumberLabel").setText(getDisplay(double(owned(type))));
        }
    }

    // Needs a running job: typeInWork() reads the job's record without a null check, and
    // `units.at` throws for a type that the table lacks.
    std::string jobText() const override {
        return GetLanByKey(units.at(typeInWork()).troopName) + " " + GetLanByKey(rules::BuildingStrings::STR_TRAINING);
    }

    void cancel() override {
        // Copies `kind` instead of capturing `this`, so the confirmed action does not depend on
        // the page still being there.
        askToCancel(GetLanByKey("提示"), GetLanByKey("取消当前部队生产,你会损失生产所耗资源的50%,你确认要取消吗?"),
                    [kind = kind] { return TroopRequest::cancelTraining(kind); });
    }

    // A reference, not a copy: the table must outlive the page. Both derived classes pass a table
    // from `rules`.
    const rules::Table<rules::UnitKind>& units;
    // Pairs of unit type and cell. The pointers stay usable because nothing here removes a cell
    // from the grid once setup() has added it.
    std::vector<std::pair<int, Node*>> cells;
};

class BarrackPanel : public UnitPage {
 public:
    explicit BarrackPanel(int posId) : UnitPage("BarrackPanel", posId, BlockStateConfig::TRAINING_TROOPS, rules::troopConfig) {}

 private:
    int64_t owned(int type) const override { return TroopTrapData::getOwnTroopNum(type); }
    int typeInWork() const override { return TrainingState.getInfo()->troop_type(); }
    std::string totalText() const override {
        return GetLanByKey("当前部队总数:") + numberAddThousandSeparator(TroopTrapData::getHomeTroopNum());
    }
};

class WallPanel : public UnitPage {
 public:
    explicit WallPanel(int posId) : UnitPage("WallPanel", posId, BlockStateConfig::CONSTRUCTING_TRAPS, rules::trapConfig) {}

 private:
    int64_t owned(int type) const override { return TroopTrapData::getTrapNumByType(type); }
    int typeInWork() const override { return TrainingTrapState.getInfo()->trap_type(); }
    std::string totalText() const override {
        return GetLanByKey("当前城防总数/最大上限:") + numberAddThousandSeparator(TroopTrapData::getTotalTrapNum()) + "/" +
               numberAddThousandSeparator(TroopTrapData::getTroopLimit(kind));
    }
};

// Both classes are local to this file, so these two objects are what ties them to their kinds of
// building.
const BuildingPage factory{{rules::BUILDING_ID_ARMS_FACTORY}, BuildingPanel::show<BarrackPanel>};
const BuildingPage wall{{rules::BUILDING_ID_WALL}, BuildingPanel::show<WallPanel>};

}  // namespace

// The page of the technology centre: the running research, and the trees that the building's level unlocks.
#include "engine/Layout.h"
#include "game/Buildings/TechHelper.h"
#include "game/Buildings/TechTreePanel.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/BuildingsHelper/QueuePage.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"
#include "game/MissionGuide/MissionGuideHelper.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/Jobs.h"
#include "rules/Research.h"

using engine::Label, engine::Node;

namespace {

// The row of tree 2 is the outlet `tree2`.
class TechnologyPanel : public QueuePage {
 public:
    explicit TechnologyPanel(int posId) : QueuePage("TechnologyPanel", posId, rules::BlockStateConfig::TECHNOLOGY) {}

 private:
    void setup() override {
        loadPage("technologyPanel.lyt");
        Node& trees = node("trees");
        for (const auto& [id, tree] : rules::techTree) {
            // A tree above the building's level gets no row, and refresh leaves it out too, as it
            // goes by rows.
            if (level < tree.unlockLevel) continue;
            Node& row = *trees.add(engine::Layout::load("academyMainPanel.lyt", trees.size()));
            row.setName("tree" + std::to_string(id));
            row.get<engine::Sprite>("unitIcon").setPicture(tree.treeIcon);
            row.get<Label>("unitTitleLabel").setText(GetLanByKey(tree.title));
            // The tree opens between the two calls to MissionGuideHelper, so the guides go on with
            // the tree on screen. The ID is copied, as the handler outlives the loop.
            row.get<engine::Button>(row.name()).onClick([id = id] {
                MissionGuideHelper::isValidGuide(id);
                UIViewLayer::open<TechTreePanel>(id);
                GuideController::continueResearchGuide();
                MissionGuideHelper::nextGuide();
            });
            // The pointer stays good as long as the row remains in trees, which owns it.
            rows.emplace_back(id, &row);
        }
        // Comes after the loop, so that the guide finds the rows in place.
        GuideController::researchPageOpened();
    }

    // Adds up the levels of each tree's technologies: one at 3 of 10 and one at 0 of 5 give
    // "3/15". The base class refreshes its own part first.
    void refresh() override {
        QueuePage::refresh();
        for (auto [tree, row] : rows) {
            size_t reached = 0, levels = 0;
            for (const auto& [id, kind] : rules::tech) {
                if (kind.techTab != tree) continue;
                reached += size_t(UserData::getTechLv(id));
                levels += kind.levels.size();
            }
            row->get<Label>("reachedLabel").setText(std::to_string(reached) + "/" + std::to_string(levels));
        }
    }

    // Valid only during a research, because getResearchText looks up the running technology.
    std::string jobText() const override { return TechHelper::getResearchText(); }

    // The technology is noted when the question is asked. If its research has ended by the time
    // the player agrees, requestCancel finds another job or none and does nothing. The 50% is
    // fixed in the text, while the refund follows rules::Constant::cancelResearch, so a change of
    // one needs a change of the other.
    void cancel() override {
        askToCancel(GetLanByKey("取消科技升级"), GetLanByKey("取消当前科技研究,你会损失研究所耗资源的50%,你确认要取消吗?"),
                    [techId = TechHelper::getRunningTech()] { return TechHelper::requestCancel(techId); });
    }

    std::vector<std::pair<int, Node*>> rows;
};

// Constructing this constant ties the building to its page; nothing else here refers to it.
const BuildingPage technology{{rules::BUILDING_ID_TECHNOLOGY}, BuildingPanel::show<TechnologyPanel>};

}  // namespace

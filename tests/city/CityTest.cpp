// The city's view without a window: its buildings, figures and trains, and which of them gets a tap.
#include <map>
#include <set>

#include "engine/Files.h"
#include "engine/Stage.h"
#include "game/Animation/Traffic.h"
#include "game/Animation/Worker.h"
#include "game/Animation/WorkerManager.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/NewbieGuide.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/MainScene/City.h"
#include "game/MainScene/MainScene.h"
#include "game/MissionGuide/MissionArrow.h"
#include "proto/sync.pb.h"
#include "tests/GameTest.h"

using engine::Vec2;

namespace {

// Runs the real city view on a stage of fixed size and plays the player's part with simulated
// touches and time. Tests put building records into the client's data, call open() to build the
// city from them, then tap slots and advance the clock, since a tap takes effect after a delay.
// The outcome is read from the number of open pages, from a hook that reports the tapped slot, or
// from the nodes in the scene. Scene, pages and tutorial state are shared by the whole process, so
// the destructor resets them after each test.
class CityView : public GameTest {
 protected:
    CityView() {
        engine::Stage::get().resize(960, 1600);
        // The fixture is constructed anew for each test, but the static variable lets the layer
        // start just once per process.
        static bool started = (UIViewLayer::start(), true);
        EXPECT_TRUE(started);
    }
    // Runs even if an ASSERT ended the test early, so a tutorial step or an open page cannot leak
    // into the next test.
    ~CityView() override {
        MainScene::guide = nullptr;
        NewbieGuideStep = END_GUIDE_ID;
        closeAll();
        CCSceneManager::show(engine::make<engine::Node>(), LOADING_SCENE);
    }

    // The id is derived from the slot, for example 1004 for slot 4. Adding a building to the same
    // slot again therefore changes the existing one, and a job can name its building by the same
    // sum.
    static void addBuilding(int posId, int kind, int level) {
        msg::BuildingRecord building;
        building.set_id(1000 + posId);
        building.set_pos_id(posId);
        building.set_config_id(kind);
        building.set_level(level);
        BuildingDataHelper::setBuildingData(building);
    }
    // Buildings have to be added before this call to appear at once; later changes to the data
    // need changeSurface or reloadBuilds. It may be called again within a test to build the city
    // anew.
    static City& open() {
        MainScene::show();
        MainScene::setupBuild();
        MainScene::setupRequestNotifyAndSchedulers();
        WorkerManager::setVisible(false);  // workers could cover the buildings that a test taps
        return *City::get();
    }
    // Moves in steps of a tenth of a second, so that delays and animations run as they would over
    // many frames. In each step the clock goes first, because the timers and the frame after it
    // read the new time. Rounding can leave a tiny rest above zero and so add one more step.
    static void advance(double seconds) {
        for (; seconds > 0; seconds -= .1) {
            platform::Clock::advance(.1);
            ScheduleController::update(.1);
            engine::Stage::get().frame(.1f, false);
        }
    }
    static Vec2 middle(int posId) {
        auto& slot = City::get()->slot(posId)->node;
        // Must come before the bounds are read: revealing the slot can move the view, and with it
        // the slot's place on the stage.
        engine::PanZoom::reveal(slot);
        return slot.worldBounds().middle();
    }
    // No time passes between touching down and letting go, so just the distance decides whether
    // this counts as a tap. A zero distance is a plain tap.
    static void drag(Vec2 from, Vec2 by) {
        auto& stage = engine::Stage::get();
        stage.touchDown(0, from);
        stage.touchMove(0, from + by);
        stage.touchUp(0, from + by);
    }
    static void tap(int posId) { drag(middle(posId), {}); }
    static size_t pages() { return CCPanelManager::getPanelNum(); }
    static void closeAll() {
        CCDialogManager::clearup();
        CCPanelManager::clearup();
    }
    // The label must exist, as the result of find is used unchecked. A test that expects no label
    // has to search the node itself.
    static std::string textOf(int posId, const char* label) {
        return City::get()->slot(posId)->node.find<engine::Label>(label)->text();
    }
};

// FREE and LOCKED get no building in CitySlots. LOCKED opens at city level 3, so the level 2 set
// there keeps it closed.
constexpr int CENTER = 1, WALL = 2, FACTORY = 4, FREE = 5, LOCKED = 15, FARM = 29;

class CitySlots : public CityView {
 protected:
    CitySlots() {
        addBuilding(CENTER, rules::BUILDING_ID_STRONG_HOLD, 2);
        addBuilding(FACTORY, rules::BUILDING_ID_ARMS_FACTORY, 3);
        addBuilding(FARM, rules::BUILDING_ID_FARM, 1);
        open();
    }
};

}  // namespace

// The limit lies between the two distances: a finger that moves 19 points still taps, one that
// moves 20 drags.
TEST_F(CitySlots, OpenAPageAfterATapButNotAfterADrag) {
    drag(middle(FARM), {0, 19});
    // The tap is accepted at once but its page opens later, so for a moment there is a clicked
    // tile and no page.
    EXPECT_TRUE(MainScene::isClickTile());
    EXPECT_EQ(pages(), 0u);
    advance(.5);
    EXPECT_EQ(pages(), 1u);
    closeAll();

    // Waits until taps are accepted again. Otherwise the drag might open nothing merely because it
    // follows the last tap too soon.
    advance(1);
    drag(middle(FARM), {0, 20});
    advance(1);
    EXPECT_EQ(pages(), 0u);
}

// Every slot from 3 to 27 is occupied, so the labels are surrounded by other buildings that could
// take the tap instead. The hook reports which slot really got it.
TEST_F(CityView, OpensTheBuildingOfATappedNameLabel) {
    addBuilding(CENTER, rules::BUILDING_ID_STRONG_HOLD, 21);
    for (int posId = 3; posId <= 27; ++posId) addBuilding(posId, rules::BUILDING_ID_ARMS_FACTORY, 21);
    City& city = open();
    int opened = 0;
    MainScene::tileTapped = [&opened](int posId) { opened = posId; };
    for (int posId = 3; posId <= 27; ++posId) {
        engine::Node* name = city.slot(posId)->node.find("buildingNameLabel");
        engine::PanZoom::reveal(*name);
        drag(name->worldBounds().middle(), {});
        // Covers both the delay of this tap and the pause before the next one is accepted.
        advance(1);
        EXPECT_EQ(opened, posId);
        closeAll();
    }
    MainScene::tileTapped = nullptr;
}

TEST_F(CityView, OpensTheSlotUnderTheTipOfAMissionArrow) {
    addBuilding(CENTER, rules::BUILDING_ID_STRONG_HOLD, 21);
    addBuilding(WALL, rules::BUILDING_ID_WALL, 21);
    // Fills the odd slots and leaves the even ones from 4 on empty, so that the arrow is tried on
    // buildings and on bare slots alike. Slots up to 27 get factories, those from 29 on farms.
    for (int posId = 3; posId <= 67; posId += 2)
        addBuilding(posId, posId <= 27 ? rules::BUILDING_ID_ARMS_FACTORY : rules::BUILDING_ID_FARM, 21);
    open();
    int opened = 0;
    MainScene::tileTapped = [&opened](int posId) { opened = posId; };
    for (int posId = CENTER; posId <= 67; ++posId) {
        ASSERT_TRUE(MissionArrow::pointAt("city/slot_" + std::to_string(posId)));
        advance(1);
        // The origin of the arrow's parent is the point where the tip rests, whatever the arrow's
        // animation does around it.
        drag(Screen::find("MissionGuide/arrow")->parent()->toWorld(Vec2{}), {});
        advance(1);
        EXPECT_EQ(opened, posId);
        closeAll();
    }
    MainScene::tileTapped = nullptr;
}

TEST_F(CitySlots, IgnoreATapJustAfterTheLastOneOpenedAPage) {
    tap(FARM);
    advance(.5);
    closeAll();
    // Comes half a second after the first tap and must be dropped, not postponed: no page has
    // opened even 0.6 seconds later. By then the pause is over and the third tap works.
    tap(FACTORY);
    advance(.6);
    EXPECT_EQ(pages(), 0u);
    tap(FACTORY);
    advance(.5);
    EXPECT_EQ(pages(), 1u);
}

TEST_F(CitySlots, ForgetATapWhenTheSceneChangesOrAllPagesClose) {
    tap(FARM);
    // Leaves the city while the tap is still waiting for its page, which must cancel it for good.
    GameLayerPanel::switchToMapScene();
    advance(1);
    GameLayerPanel::switchToMainScene();
    advance(1);
    EXPECT_EQ(pages(), 0u) << "the page must not open when the player comes back";

    tap(FARM);
    // No page is open yet at this point, but closing them all must also drop the tap that is about
    // to open one.
    GameLayerPanel::closeAllPanel();
    advance(.5);
    EXPECT_EQ(pages(), 0u) << "nor over a page opened since";
}

TEST_F(CitySlots, AcceptTapsAgainAfterAReloadDuringATap) {
    tap(FARM);
    MainScene::destoryBuilds();
    // Removes the timers too, including one that would have ended the tap. The new setup must
    // therefore clear the tap's state itself, or the city would go on waiting and refuse further
    // taps.
    ScheduleController::unscheduleAll();
    MainScene::setupBuild();
    MainScene::setupRequestNotifyAndSchedulers();
    advance(1);
    // Closes whatever the first tap may have left, so that the page counted below belongs to the
    // factory.
    closeAll();
    tap(FACTORY);
    advance(.5);
    EXPECT_EQ(pages(), 1u);
}

TEST_F(CitySlots, ShowTheCityLevelThatUnlocksThem) {
    EXPECT_EQ(textOf(LOCKED, "unLockLabel"), "城市等级3");
    // A locked slot answers with a tip dialog instead of a page.
    tap(LOCKED);
    advance(.5);
    EXPECT_TRUE(Screen::named("CommonTipDialog3"));
    closeAll();

    BuildingDataHelper::updateBuildingLv(CENTER, 1);
    // The data has to change first, then the surface is updated to level 3. That alone must free
    // the slot, without building the city anew.
    MainScene::changeSurface(CENTER, rules::BUILDING_ID_STRONG_HOLD, 3);
    EXPECT_FALSE(City::get()->slot(LOCKED)->node.find("unLockLabel"));
    advance(1);
    tap(LOCKED);
    advance(.5);
    EXPECT_EQ(pages(), 1u);
}

TEST_F(CitySlots, OpenDuringTheTutorialOnlyIfItsStepAllowsIt) {
    // An empty function is enough to make the tutorial count as running; the destructor removes it
    // again.
    MainScene::guide = [] {};
    struct Step {
        int step, posId;
        bool opens;
    };
    // The first entry names its type, and the type of the list is deduced from it. The cases pair
    // slots that a step allows with others it must refuse, such as the farm and the empty field
    // next to it in step 1004.
    for (auto [step, posId, opens] : {Step{1004, CENTER, false},
                                      {1004, FREE, false},
                                      {1004, FARM, true},
                                      {1004, FARM + 1, false},
                                      {1010, FARM, false},
                                      {1010, FACTORY, false},
                                      {1010, CENTER, true},
                                      {1030, FACTORY, true},
                                      {1030, CENTER, false},
                                      {1050, FARM, true}}) {
        NewbieGuideStep = step;
        tap(posId);
        advance(1);
        EXPECT_EQ(pages(), opens ? 1u : 0u) << "slot " << posId << " in step " << step;
        closeAll();
    }
}

// Creation must not depend on timers: they are paused and each update passes zero seconds, yet
// every update has to add one building. With 40 buildings, `done` follows in update 41.
TEST_F(CityView, CreatesOneBuildingPerFrameEvenWithPausedTimers) {
    std::vector<std::pair<int, int>> progress;
    int done = 0;
    for (int posId = 1; posId <= 40; ++posId) addBuilding(posId, posId <= 20 ? posId : 3, 1);
    MainScene::show();
    ScheduleController::pause();
    MainScene::setupBuildAsync([&](int total, int index) { progress.emplace_back(total, index); }, [&] { ++done; });
    for (int frame = 1; frame <= 40; ++frame) {
        EXPECT_EQ(done, 0);
        ScheduleController::update(0);
        EXPECT_EQ(progress.back(), std::pair(40, frame));
    }
    ScheduleController::update(0);  // `done` is called in the frame after the last building
    EXPECT_EQ(done, 1);
    ScheduleController::resume();

    BuildingDataHelper::updateBuildingInfo(1, nullptr);
    State::unload();
    // With no buildings left, `done` must be called within this call, as no update follows. The
    // progress callback may be empty.
    MainScene::setupBuildAsync({}, [&] { ++done; });
    EXPECT_EQ(done, 2) << "with nothing to build";
}

TEST_F(CityView, UpdatesOnlyChangedBuildingsAfterAResync) {
    for (int posId : {1, 3, 4, 5, 6}) addBuilding(posId, posId == 1 ? 1 : 8, 3);
    City& city = open();
    std::map<int, engine::Node*> before;
    // Remembers the first child of each slot. If slot 3 still has the same one after the resync,
    // its unchanged building was not created again.
    for (int posId : {3, 4, 5, 6}) before[posId] = city.slot(posId)->node.children().front().get();

    addBuilding(4, 8, 4);
    addBuilding(5, 9, 3);  // now another kind of building, at the same level
    // A null record removes the building, so slot 6 must end up showing nothing.
    BuildingDataHelper::updateBuildingInfo(6, nullptr);
    addBuilding(7, 8, 1);
    MainScene::reloadBuilds();
    EXPECT_EQ(city.slot(3)->node.children().front().get(), before[3]);
    EXPECT_TRUE(city.slot(4)->shows(8, 4, 0));
    EXPECT_TRUE(city.slot(5)->shows(9, 3, 0));
    EXPECT_TRUE(city.slot(6)->shows(0, 0, 0));
    EXPECT_TRUE(city.slot(7)->shows(8, 1, 0));
}

TEST_F(CitySlots, ShowSmokeWhileTrainingAndALabelWhileUpgrading) {
    auto& factory = City::get()->slot(FACTORY)->node;
    auto smokes = [&] { return factory.find("particle1") != nullptr; };
    // Works for both kinds of record, as each has a block state. The job starts at NOON and lasts
    // 600 seconds, and since the test never advances the clock, it cannot run out.
    auto job = [](auto record) {
        record.mutable_block_state()->set_start_time(int64_t(NOON));
        record.mutable_block_state()->set_duration(600);
        return record;
    };
    EXPECT_FALSE(smokes());
    msg::TrainingTroopState training;
    training.set_troop_type(1);
    TrainingState.sync(job(training));
    EXPECT_TRUE(smokes());

    msg::BuildingJob upgrade;
    upgrade.set_building_id(1000 + FACTORY);
    upgrade.set_pos_id(FACTORY);
    upgrade.set_state(rules::BUILD_STATUS::BUILDING_UPGRADING);
    BuildingState.sync(job(upgrade));
    // The training still runs, but an upgrade takes precedence and stops the smoke. It returns as
    // soon as the upgrade is cleared, with no new training message.
    EXPECT_FALSE(smokes());
    EXPECT_EQ(textOf(FACTORY, "buildingNameLabel"), "升级中");
    BuildingState.clearup();
    EXPECT_TRUE(smokes());
    EXPECT_EQ(textOf(FACTORY, "buildingNameLabel"), "军工厂");
    TrainingState.clearup();
    EXPECT_FALSE(smokes());
}

// Levels 5 and 6 lie on either side of one step in the number of figures, 18 and 19 on either side
// of another. The city is opened again for each level, so figures left over from the last round
// would spoil the count.
TEST_F(CityView, ShowsMoreFiguresAtHigherCityLevels) {
    for (auto [level, figures] : {std::pair(1, 7), {5, 7}, {6, 14}, {18, 23}, {19, 29}}) {
        addBuilding(CENTER, rules::BUILDING_ID_STRONG_HOLD, level);
        open();
        auto& nodes = MainScene::layer()->children();
        // Recognizes figures by their type, so they are counted although open() has hidden them.
        auto isWorker = [](auto& node) { return dynamic_cast<Worker*>(node.get()) != nullptr; };
        EXPECT_EQ(std::count_if(nodes.begin(), nodes.end(), isWorker), figures) << "at level " << level;
    }
}

TEST_F(CityView, HidesFiguresBehindBuildingsButNotInFrontOfThem) {
    City& city = open();
    // The shape of a building in points, with the slope of its edges. `head` is the height of a figure.
    constexpr float ground = -40, halfWidth = 112, slope = .577f, roof = 60, head = 36;
    for (auto& [id, from] : rules::npcAnimationConfig)
        for (int next : from.parm) {
            const auto& to = rules::npcAnimationConfig.at(next);
            // A figure keeps one depth for a whole stretch of its path, the greater of its two
            // ends. For ends at (2, 5) and (3, 1) these are 343 and 508, so 508 counts.
            int z = std::max(from.coordx * 169 + from.coordy, to.coordx * 169 + to.coordy);
            for (auto& [posId, slot] : city.slots())
                for (float way = 0; way <= 1 && posId > 2; way += .05f) {
                    // Position relative to the middle of the building's ground, which lies 40
                    // points below the slot's own position. Slots 1 and 2 are left out of the
                    // check.
                    float x = float(from.posx + (to.posx - from.posx) * way) - slot.node.position().x;
                    float y = float(from.posy + (to.posy - from.posy) * way) - slot.node.position().y - ground;
                    // Half the depth of the diamond-shaped ground at this x: about 64.6 in the
                    // middle, 32.3 at x = 56 and nothing from 112 on.
                    float edge = (halfWidth - std::abs(x)) * slope;
                    if (edge <= 0) continue;  // the figure walks beside the building
                    // In the middle of the building this means y from 64.6 to 124.6: the feet are
                    // past the rear edge, but the building still rises in front of them.
                    bool behind = y > edge && y < edge + roof;
                    // Here the feet are in front of the building while the head still overlaps it,
                    // in the middle for y from -100.6 to -64.6.
                    bool before = y < -edge && y > -edge - head;
                    // Behind a building the figure needs a smaller z than the slot; in front of it
                    // the same or a greater one.
                    EXPECT_FALSE(behind ? z >= slot.node.z() : before && z < slot.node.z())
                        << "from " << id << " to " << next << ", at slot " << posId;
                }
        }
}

TEST_F(CityView, GivesAtMostOneFigurePerAreaASpeechSignToTap) {
    addBuilding(CENTER, rules::BUILDING_ID_STRONG_HOLD, 21);
    open();
    std::vector<Worker*> workers;
    for (auto& thing : MainScene::layer()->children())
        if (auto* worker = dynamic_cast<Worker*>(thing.get())) workers.push_back(worker);
    Worker* talker = nullptr;
    // Looks once a minute for an hour, since the figures with a sign change over time. The last
    // one found is used for the taps below.
    for (int minute = 0; minute < 60; ++minute) {
        advance(60);
        std::map<int, int> talkers;
        for (Worker* worker : workers)
            if (!worker->quiet()) {
                ++talkers[worker->area()];
                talker = worker;
            }
        for (auto [area, count] : talkers) EXPECT_EQ(count, 1) << "in area " << area;
    }
    ASSERT_TRUE(talker);
    auto speechSign = [talker] { return talker->find("talker")->worldBounds().middle(); };
    auto speaks = [talker] { return talker->find("talkLabel") != nullptr; };

    // Brings the figure into view, as its sign must be on the stage to be touched.
    MainScene::zoomController()->centre(talker->position());
    drag(speechSign(), {});
    advance(1);
    EXPECT_FALSE(speaks()) << "while hidden";
    // The tap passed through the hidden figure and may have opened a building behind it.
    closeAll();
    WorkerManager::setVisible(true);
    drag(speechSign(), {});
    advance(.2);
    EXPECT_TRUE(speaks());
    advance(12.5);
    EXPECT_FALSE(speaks());
    EXPECT_TRUE(talker->quiet());
}

TEST_F(CityView, ShowsOnlyOneRailwayTrainAtATime) {
    addBuilding(CENTER, rules::BUILDING_ID_STRONG_HOLD, 1);
    open();
    auto trains = [] {
        auto& nodes = MainScene::layer()->children();
        // A train is recognized by the smoke node somewhere below it.
        return std::count_if(nodes.begin(), nodes.end(), [](auto& node) { return node->find("smoke"); });
    };
    TrainManager::start();  // the open city has already started its train, and must not get a second one
    int most = 0, arrivals = 0, before = 0;
    for (int second = 0; second < 1200; ++second) {
        advance(1);
        int now = int(trains());
        most = std::max(most, now);
        // Counts each rise in the number of trains, such as from 0 to 1. Without the minimum of
        // three arrivals, a single train that never leaves would pass as well.
        arrivals += now > before;
        before = now;
    }
    EXPECT_EQ(most, 1);
    EXPECT_GE(arrivals, 3);
}

// What the main screen shows around the city and the map.
#include "engine/Files.h"
#include "engine/ScrollView.h"
#include "engine/Stage.h"
#include "game/Core/BroadcastHelper.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/SetHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserVip.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/TimeList.h"
#include "game/GameLayer/TopLayer.h"
#include "game/Map/GameMapScene.h"
#include "rules/IconNames.h"
#include "tests/GameTest.h"

using engine::Label, engine::Node;

namespace {

// Checks the bars, lists and signs that stay on top of the city and the map. Each test enters a
// prepared account with an empty node as the main scene, lets GameLayerPanel attach its layers to
// it, then clicks buttons by their address and reads the labels. Changes to the player's data or
// to a hook show after the next update, so an advance or an explicit update comes before the
// check. Hooks that refer to a test's own variables are reset at its end.
class Hud : public GameTest {
 protected:
    Hud() {
        // Starts both layers once per process, although each test constructs its own fixture.
        static bool started = (UIViewLayer::start(), GameLayerPanel::start(), true);
        EXPECT_TRUE(started);
    }
    ~Hud() override {
        CCDialogManager::clearup();
        CCPanelManager::clearup();
        CCSceneManager::show(engine::make<Node>(), LOADING_SCENE);
    }

    // The scene has to be running before the layers are set up on it. The clock starts at NOON, so
    // after the final second it stands at NOON + 1, on which the times in the tests are based.
    void enter(const std::string& name) {
        GameTest::enter(name);
        auto city = engine::make<Node>();
        CCSceneManager::show(city, MAIN_SCENE);
        GameLayerPanel::setup(*city);
        advance(1);
    }
    // Makes a single jump with one frame, however long the time. A test that needs updates in
    // between has to call it repeatedly.
    void advance(double seconds) {
        tick(seconds);
        engine::Stage::get().frame(float(seconds), false);
    }
    void tap(const char* address) {
        auto* button = dynamic_cast<engine::Button*>(Screen::find(address));
        // A button that is hidden cannot be tapped by a player, so that counts as a failure here.
        // The ASSERT leaves just this method; the calling test goes on.
        ASSERT_TRUE(button && button->onScreen()) << address;
        button->click();
    }
    // Reads the number on a badge and gives an empty text if the badge is hidden, so that a
    // missing reminder can be compared like a number.
    static std::string text(const char* address, const char* part) {
        Node* node = Screen::find(address)->find(part);
        return node->onScreen() ? node->children().front()->find<Label>("numLabel")->text() : "";
    }
};

}  // namespace

TEST_F(Hud, OpensPagesOnlyWhileTheBottomBarIsEnabled) {
    enter("new");
    tap("bottomLayer/items");
    EXPECT_EQ(GameLayerPanel::getOpenPanelNum(), 1u);
    GameLayerPanel::setBottomClickEnable(false);
    tap("bottomLayer/mail");
    // The disabled bar still closes the items page but does not open the mail, so the count falls
    // from 1 to 0.
    EXPECT_EQ(GameLayerPanel::getOpenPanelNum(), 0u) << "what was open is closed all the same";
    GameLayerPanel::setBottomClickEnable(true);
    tap("bottomLayer/mail");
    EXPECT_EQ(GameLayerPanel::getOpenPanelNum(), 1u);

    tap("bottomLayer/alliance");
    EXPECT_EQ(GameLayerPanel::getOpenPanelNum(), 0u) << "not at this level of the command center";
    // The refusal is explained in a dialog, which is counted apart from the pages.
    EXPECT_EQ(CCDialogManager::getDialogNum(), 1u);
}

TEST_F(Hud, RemindsAllianceOfficersToRecruitMembers) {
    enter("grown");
    EXPECT_EQ(text("bottomLayer/alliance", "num"), "1");
    // One rank below vice leader is the highest that gets no reminder, so the two changes test
    // both sides of the limit.
    UserAllianceData::setUserAlliLevel(UserAllianceData::RANK_VICE_LEADER - 1);
    advance(1);
    EXPECT_EQ(text("bottomLayer/alliance", "num"), "") << "after a demotion";
    UserAllianceData::setUserAlliLevel(UserAllianceData::RANK_VICE_LEADER);
    advance(1);
    EXPECT_EQ(text("bottomLayer/alliance", "num"), "1");
    // A recruitment moments ago, by the test's clock, silences the reminder even for an officer.
    SetHelper::setRecruitTime(NOON);
    advance(1);
    EXPECT_EQ(text("bottomLayer/alliance", "num"), "");
    // Takes back the setting, so that a later test does not find a recent recruitment.
    SetHelper::setRecruitTime(0);
}

TEST_F(Hud, KeepsItsLayersInOrderWhenTheSceneChanges) {
    enter("besieged");
    struct Place {
        Node* node;
        int z;
        // Compares the node's address along with its depth, so a layer that was created again in
        // the new scene would not count as the same.
        bool operator==(const Place&) const = default;
    };
    auto places = [] {
        std::vector<Place> all;
        for (auto name : {"helpLayer", "timeList", "bottomLayer"}) {
            Node* layer = Screen::find(name)->parent();
            // The layers must move along to whichever scene is running, rather than stay behind in
            // the one just left.
            EXPECT_EQ(layer->parent(), CCSceneManager::getRunningScene()) << name;
            all.push_back({layer, layer->z()});
        }
        return all;
    };
    auto before = places();
    tap("bottomLayer/switchSprite");
    EXPECT_TRUE(CCSceneManager::getIsMapScene());
    EXPECT_EQ(places(), before);
    tap("bottomLayer/items");
    // With a page open, this tap merely closes it; a second one would be needed to change the
    // scene.
    tap("bottomLayer/switchSprite");
    EXPECT_TRUE(CCSceneManager::getIsMapScene()) << "the first tap leads back from the page";
    CCSceneManager::push(engine::make<Node>(), WORLD_SCENE);
    GameLayerPanel::update();
    EXPECT_FALSE(Screen::find("timeList")->onScreen() || Screen::find("helpLayer")->onScreen())
        << "none of this is for the kingdoms";
    tap("bottomLayer/switchSprite");
    EXPECT_TRUE(CCSceneManager::getIsMapScene() && Screen::find("timeList")->onScreen());
    auto sliding = std::make_shared<bool>(true);
    // The function stays in place as long as the shared flag is true, and clearing the flag ends
    // it. While the map slides, the button must not leave it.
    GameMapScene::isSliding.fillWhile(sliding, [] { return true; });
    tap("bottomLayer/switchSprite");
    EXPECT_TRUE(CCSceneManager::getIsMapScene());
    *sliding = false;
    tap("bottomLayer/switchSprite");
    EXPECT_TRUE(CCSceneManager::getIsMainScene());
    EXPECT_EQ(places(), before);
}

TEST_F(Hud, KeepsATimerRowInPlaceWhenRowsAboveItEnd) {
    enter("new");
    int ended = 0;
    // Each update asks for the rows again. With `ended` at 2 the list begins at march2, so march8
    // moves up from the ninth row to the seventh.
    TimeList::marchItems = [&ended] {
        std::vector<TimeItem> items;
        for (int i = ended; i < 20; ++i) items.push_back({"march" + std::to_string(i), rules::TIME_LIST_ICON::BUILDING, "", {}});
        return items;
    };
    GameLayerPanel::update();
    tap("timeList/controlSquenceBtn");
    // Scrolls down first, so that the list has room to make up for the rows that vanish above.
    static_cast<engine::ScrollView*>(Screen::find("timeList/rows"))->setOffset({0, 450});
    Node* row = Screen::find("timeList/march8");
    float y = row->worldBounds().y;
    ended = 2;
    GameLayerPanel::update();
    // The row must be the same node, not a new one with the same name, and keep its height on the
    // screen. For that the list has to scroll back by the height of the two lost rows.
    EXPECT_EQ(Screen::find("timeList/march8"), row) << "a finger may be on it";
    EXPECT_FLOAT_EQ(row->worldBounds().y, y);
    TimeList::marchItems = nullptr;
}

TEST_F(Hud, AnnouncesTheQuizOnceEvenAfterAPause) {
    std::vector<std::string> shown;
    BroadcastHelper::show.fillWhile(std::make_shared<bool>(true), [&](const std::string& text) { shown.push_back(text); });
    enter("grown");
    // The clock reads NOON + 91 at the first check, 309 seconds before the quiz, and NOON + 131 at
    // the second, 269 seconds before it. The announcement falls due in between.
    GameLayerPanel::quizStart = [] { return NOON + 400; };
    advance(90);
    EXPECT_EQ(shown.size(), 0u);
    advance(40);  // jumps past the time of the announcement, as if the game had been paused
    EXPECT_EQ(shown.size(), 1u);
    advance(1);
    EXPECT_EQ(shown.size(), 1u);

    GameLayerPanel::quizStart = [] { return NOON + 1000; };
    // Jumps from NOON + 132 to NOON + 1132, past both the announcement and the start at NOON +
    // 1000. An announcement made now would come too late, so there must be none.
    advance(1000);
    EXPECT_EQ(shown.size(), 1u) << "it runs already";
    GameLayerPanel::quizStart = nullptr;
    BroadcastHelper::show = nullptr;
}

TEST_F(Hud, AlternatesBetweenOffersWithTheirCountdowns) {
    // The two offers differ in their ends, so the countdown reveals which one is shown.
    TopLayer::offers = [] {
        return std::vector<TopLayer::Offer>{{"main_top_buy.png", NOON + 3600}, {"main_top_buy.png", NOON + 60}};
    };
    enter("grown");
    auto countdown = [] { return Screen::find("topLayer/goldEventTimeLabel"); };
    ASSERT_TRUE(countdown());
    EXPECT_EQ(static_cast<Label*>(countdown())->text(), "00:59:59");
    for (int i = 0; i < 10; ++i) advance(1);
    // Eleven seconds after NOON, the second offer has 60 - 11 = 49 seconds left. The first would
    // show 00:59:49.
    EXPECT_EQ(static_cast<Label*>(countdown())->text(), "00:00:49");
    TopLayer::offers = [] { return std::vector<TopLayer::Offer>(); };
    advance(1);
    EXPECT_FALSE(countdown()->onScreen());
    TopLayer::offers = nullptr;
}

TEST_F(Hud, UpdatesTheOpenVipPageWhenThePlayerBecomesSuperVip) {
    enter("grown");
    tap("topLayer/vipSprite");
    // Finds the label anew at each call, so it also works if the page has rebuilt its contents.
    auto benefits = [] { return static_cast<Label*>(Screen::find("VIPPanel/benefitsLabel"))->text(); };
    EXPECT_NE(benefits().find("VIP 6"), std::string::npos);
    UserData::increaseVipPoints(200000);
    // The page stays open while the points arrive; it has to notice the new rank by itself.
    advance(1);
    EXPECT_NE(benefits().find("SVIP 1"), std::string::npos);
    tap("VIPPanel/nextBtn");
    EXPECT_NE(benefits().find("SVIP 2"), std::string::npos);
}

TEST_F(Hud, ShowsFireForThreeMinutesAfterALostDefence) {
    enter("besieged");
    Node* fire = Screen::find("destroyLayer/fire");
    EXPECT_TRUE(fire->visible());
    advance(180);
    // By now the clock reads NOON + 191, more than three minutes after the account was entered.
    advance(10);
    EXPECT_FALSE(fire->visible());
    // Sets a defence one second before the current time, which lights the fire again.
    UserData::setLastDefendTime(int64_t(NOON + 190));
    advance(1);
    EXPECT_TRUE(fire->visible());
    // The defence is still recent, so the fire can go out just because it now counts as won.
    UserData::setLastDefendVictory(true);
    advance(1);
    advance(10);
    EXPECT_FALSE(fire->visible());
}

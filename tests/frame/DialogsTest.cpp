// Pages, dialogs, toasts and the like, in a scene without a window.
#include <gtest/gtest.h>

#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Stage.h"
#include "game/Commader/CommanderView.h"
#include "game/Core/BroadcastHelper.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/Panel.h"
#include "game/Core/RewardTip.h"
#include "game/NewbieGuide/Spotlight.h"
#include "rules/Commander.h"

// Shows an empty main scene before a test and clears both managers after it, so that dialogs and
// pages left open are not counted by the next test. The aliases below only give this fixture other
// suite names.
class Dialogs : public ::testing::Test {
 protected:
    Dialogs() {
        for (const char* folder : {"assets", "build/assets"}) engine::Files::addFolder(folder);
        CCSceneManager::show(engine::make<engine::Node>(), MAIN_SCENE);
        // A static local is initialized once per process, so start() runs for the first fixture
        // only, after a scene exists. The comma operator then yields true.
        static bool started = (UIViewLayer::start(), true);
        EXPECT_TRUE(started);
    }
    ~Dialogs() override {
        CCDialogManager::clearup();
        CCPanelManager::clearup();
    }

    void tap(const char* address, int finger = 0) {
        press(address, finger);
        release(finger);
    }
    // Remembers the middle of the node, because release() lifts the finger at the same spot even
    // if the node has moved or gone. ASSERT_TRUE leaves this method alone, so tap() still goes on
    // to release() after a failure.
    void press(const char* address, int finger) {
        engine::Node* node = Screen::find(address);
        ASSERT_TRUE(node) << address;
        fingerPositions[finger] = node->worldBounds().middle();
        engine::Stage::get().touchDown(finger, fingerPositions[finger]);
    }
    void release(int finger) { engine::Stage::get().touchUp(finger, fingerPositions[finger]); }
    // Runs frames of 0.05 seconds instead of a single long one, so that timers and animations pass
    // through their intermediate states. Durations round up to whole frames: 2.01 seconds become
    // 41 frames.
    void advance(double seconds) {
        for (double left = seconds; left > 0; left -= .05) engine::Stage::get().frame(.05f, false);
    }
    std::map<int, engine::Vec2> fingerPositions;
};

using CommanderStage = Dialogs;
using Panels = Dialogs;
using Toasts = Dialogs;
using TutorialSpotlight = Dialogs;

TEST_F(Dialogs, RunOnlyOneCallbackIfSeveralButtonsArePressed) {
    int confirmed = 0, cancelled = 0;
    commonDialog("title", "text", atAnyTime([&] { ++confirmed; }), atAnyTime([&] { ++cancelled; }));
    advance(.3);
    // Both fingers are down before either is lifted. The first one lifted decides: detailsBtn
    // confirms, and the later release on racallBtn must not cancel as well.
    press("CommonTipDialog2/racallBtn", 1);
    press("CommonTipDialog2/detailsBtn", 2);
    release(2);
    release(1);
    engine::Stage::get().touchDown(3, fingerPositions[2]);  // taps a button while the closing dialog still shrinks
    engine::Stage::get().touchUp(3, fingerPositions[2]);
    EXPECT_EQ(confirmed, 1);
    EXPECT_EQ(cancelled, 0);
    // No frame has run since the release, so the dialog stops counting at once, not when its
    // animation ends.
    EXPECT_EQ(CCDialogManager::getDialogNum(), 0u);
}

TEST_F(Panels, RefreshEverySecondAndAfterPushesWhileVisible) {
    struct Page : Panel {
        Page(std::string name, int& shown) : Panel(std::move(name)), shown(shown) {}
        void setup() override { load("listPage.lyt"); }
        void refresh() override { ++shown; }
        int& shown;
    };
    int below = 0, above = 0;
    // Returns the counts since the previous call and resets them, so that an expectation covers
    // only the time since the one before.
    auto takeRefreshes = [&] { return std::pair(std::exchange(below, 0), std::exchange(above, 0)); };
    engine::Stage::get().everyFrame([](float seconds) { ScheduleController::update(seconds); });
    UIViewLayer::open<Page>("below", std::ref(below));
    EXPECT_EQ(takeRefreshes(), std::pair(1, 0));
    advance(.5);
    EXPECT_EQ(takeRefreshes(), std::pair(0, 0));
    Pushes::bumpRevision();
    advance(.05);
    EXPECT_EQ(takeRefreshes(), std::pair(1, 0)) << "after a push";
    advance(3);
    EXPECT_EQ(takeRefreshes(), std::pair(3, 0)) << "once a second";
    auto* page = UIViewLayer::open<Page>("above", std::ref(above));
    // The new page refreshes on opening and after one and two seconds, which makes three. The
    // extra .01 adds a frame, so that rounding cannot leave the second tick just out of reach.
    advance(2.01);
    EXPECT_EQ(takeRefreshes(), std::pair(0, 3));
    page->close();
    advance(.05);
    EXPECT_EQ(takeRefreshes(), std::pair(1, 0)) << "visible again";
}

TEST_F(TutorialSpotlight, BlocksTapsInAWindowThatHasGrown) {
    auto& stage = engine::Stage::get();
    engine::Node* scene = CCSceneManager::getRunningScene();
    // The spotlight is made at a height of 1300, and the tap lands at 2000. The button spans the
    // whole grown window, so a spotlight that kept its first size would let the tap through.
    stage.resize(960, 1300);
    auto* behind = scene->make<engine::Button>();
    int taps = 0;
    behind->onClick([&] { ++taps; });
    behind->setSize({960, 2100});
    behind->setPosition({480, 1050});
    scene->make<Spotlight>(true);
    stage.resize(960, 2100);
    stage.touchDown(0, {480, 2000});
    stage.touchUp(0, {480, 2000});
    // The stage outlives this test, so the next one must not inherit the height of 2100.
    stage.resize(960, 1600);
    EXPECT_EQ(taps, 0);
}

TEST_F(Dialogs, CloseOneAtATimeBeginningWithTheNewest) {
    std::string closed;
    commonDialog2("title", "A", atAnyTime([&] { closed += "A"; }));
    // Closing B opens C from within the callback. C is then newer than A and must close first,
    // hence BCA.
    commonDialog2("title", "B", atAnyTime([&] {
                      closed += "B";
                      commonDialog2("title", "C", atAnyTime([&] { closed += "C"; }));
                  }));
    advance(.3);
    for (int i = 0; i < 3; ++i) {
        tap("CommonTipDialog3/okBtn");
        advance(.3);
    }
    EXPECT_EQ(closed, "BCA");
}

TEST_F(Panels, OpenOnlyOnceAndCloseAllDialogs) {
    struct Page : Panel {
        Page() : Panel("Page") {}
        void setup() override {}
    };
    commonDialog2("title", "text");
    EXPECT_TRUE(UIViewLayer::open<Page>());
    EXPECT_FALSE(UIViewLayer::open<Page>());
    // Opening the page has closed the dialog, and the refused second page adds nothing to the
    // count.
    EXPECT_EQ(CCPanelManager::getPanelNum(), 1u);
    EXPECT_EQ(CCDialogManager::getDialogNum(), 0u);
    CCPanelManager::popByName("Page");
    EXPECT_FALSE(CCPanelManager::checkExsit("Page"));
}

TEST_F(Dialogs, AreRemovedIfTheirSetupThrows) {
    struct Broken : Dialog {
        Broken() : Dialog("Broken") {}
        void setup() override { throw std::runtime_error("no data"); }
    };
    EXPECT_THROW(UIViewLayer::open<Broken>(), std::runtime_error);
    EXPECT_EQ(CCDialogManager::getDialogNum(), 0u);
}

TEST_F(Dialogs, StayClosedWhenTheirSceneReturns) {
    auto& scene = *CCSceneManager::getRunningScene();
    size_t before = scene.children().size();
    // The callback leaves the scene while its dialog is closing. No frame runs between the tap and
    // pop(), so the dialog must be gone from the scene without finishing its animation.
    commonDialog2("title", "text", atAnyTime([] { CCSceneManager::push(engine::make<engine::Node>(), MAP_SCENE); }));
    advance(.3);
    tap("CommonTipDialog3/okBtn");
    CCSceneManager::pop();
    EXPECT_EQ(scene.children().size(), before);
}

TEST_F(Toasts, AppearOneByOneAndStayAcrossSceneChanges) {
    auto shown = [] {
        auto* title = dynamic_cast<engine::Label*>(Screen::find("Tips/titleLabel"));
        return title && title->onScreen() ? title->text() : "";
    };
    // All three wait in line at once. A still shows after two seconds and B after three, so a
    // toast lasts between two and three seconds.
    for (const char* title : {"A", "B", "C"}) RewardTipDialog::add(title, "text");
    advance(1);
    EXPECT_EQ(shown(), "A");
    CCSceneManager::push(engine::make<engine::Node>(), MAP_SCENE);
    advance(1);
    EXPECT_EQ(shown(), "A");
    advance(1);
    EXPECT_EQ(shown(), "B");
    CCSceneManager::push(engine::make<engine::Node>(), LOADING_SCENE);
    // Nine seconds would use up both B and C if the loading scene did not hold the toasts back.
    advance(9);
    EXPECT_EQ(shown(), "");
    CCSceneManager::pop();
    EXPECT_EQ(shown(), "B") << "it has not been visible yet";
    advance(2.5);
    EXPECT_EQ(shown(), "C");
    advance(2.5);
    EXPECT_EQ(shown(), "");
}

// Records the shown texts, with a dot for an empty one. A shows when pushed and B on the first
// roll. Once the marquee is closed, D shows when pushed, ahead of the waiting C. The last roll
// finds nothing left and shows an empty text.
TEST(Marquee, ShowsOneTextAtATimeAndSkipsBlankOnes) {
    std::string shown;
    BroadcastHelper::show = [&shown](const std::string& text) { shown += text.empty() ? "." : text; };
    for (const char* text : {"", "A", "\n", "B", "C"}) BroadcastHelper::push(text);
    BroadcastHelper::rollFunc();
    BroadcastHelper::setRolling(false);  // the player closes the marquee
    BroadcastHelper::push("D");
    BroadcastHelper::rollFunc();
    BroadcastHelper::rollFunc();
    EXPECT_EQ(shown, "ABDC.");
}

TEST_F(CommanderStage, FitsBackgroundAndCommanderToItsHeight) {
    auto stage = engine::Layout::load("commanderStage.lyt", {960, 1400});
    CommanderView::show(*stage, 1, rules::HERO_IN_HOME);
    for (float height : {500.f, 1400.f}) {
        stage->setSize({960, height});
        EXPECT_GE(stage->get("commanderBgSprite").worldBounds().h, height) << "no bands above and below";
        EXPECT_LT(stage->get("petPhotoSprite").worldBounds().h, height) << "the cap is not cut off";
        EXPECT_GT(stage->get("petPhotoSprite").worldBounds().h, height / 2);
    }
}

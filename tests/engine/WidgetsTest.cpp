/*
 * Checks lists, scroll views, buttons, edit boxes, the amount picker, progress bars and timelines
 * by using them as a player would. A test puts a widget at a fixed place in a new scene, sends
 * touches, keys or wheel turns to the shared Stage, and passes the time in by hand. Many
 * expectations compare a position before and after a change, so the order of touch, change and
 * frame is part of what is tested. Rows are plain nodes of known height, which makes scroll
 * offsets easy to work out.
 */
#include <SDL.h>
#include <gmock/gmock.h>

#include "engine/AmountPicker.h"
#include "engine/Blocker.h"
#include "engine/Constraints.h"
#include "engine/Stage.h"
#include "engine/TableView.h"
#include "engine/Timeline.h"
#include "engine/Touch.h"

using namespace engine;

namespace {

// The Ref keeps the scene alive for the whole test, and the nodes made by put() belong to that
// scene. The stage outlives the fixture, which therefore leaves an empty scene behind.
class Widgets : public testing::Test {
 protected:
    Widgets() {
        stage.resize(960, 1600);
        scene = engine::make<Node>();
        stage.show(scene);
    }
    ~Widgets() override { stage.show(engine::make<Node>()); }

    template <class T, class... Args>
    T& put(const Rect& box, Args&&... args) {
        T* node = scene->make<T>(std::forward<Args>(args)...);
        node->setAnchor({0, 0});
        node->setPosition({box.x, box.y});
        node->setSize({box.w, box.h});
        return *node;
    }
    void tap(Vec2 at) {
        stage.touchDown(0, at);
        stage.touchUp(0, at);
    }
    // Makes 20 even moves without a frame in between, so no time passes during the drag. Call
    // rest() afterwards to let springs and glides come to an end.
    void drag(Vec2 from, Vec2 to) {
        stage.touchDown(0, from);
        for (int i = 1; i <= 20; ++i) stage.touchMove(0, from + (to - from) * (i / 20.f));
        stage.touchUp(0, to);
    }
    void rest() {
        for (int i = 0; i < 300; ++i) stage.frame(1 / 60.f, false);
    }
    static Ref<Node> box(float height) {
        auto node = engine::make<Node>();
        node->setSize({900, height});
        return node;
    }

    Stage& stage = Stage::get();
    Ref<Node> scene;
};

using AmountPickers = Widgets;
using Buttons = Widgets;
using EditBoxes = Widgets;
using ProgressBars = Widgets;
using ScrollViews = Widgets;
using TableViews = Widgets;
using Timelines = Widgets;

TEST_F(TableViews, CreateCellsOnlyForRowsInView) {
    auto& list = put<TableView>({0, 100, 960, 1000});
    int made = 0;
    list.setRows(1000, [&](int row) {
        ++made;
        // Rows are 120 and 80 high in turn, 100 on average, so about ten fit into the list, and
        // 1000 rows are about 100000 points long.
        return box(row % 2 ? 80 : 120);
    });
    EXPECT_LT(made, 20);
    int most = 0;
    for (float y = 0; y < 90000; y += 400) {
        list.setOffset({0, y});
        most = std::max(most, list.liveCells());
    }
    EXPECT_LT(most, 25);
    list.scrollToEnd();
    ASSERT_TRUE(list.cell(999));
    EXPECT_EQ(list.rowBounds(999).y, 100);
}

TEST_F(TableViews, KeepVisibleRowsInPlaceWhenRowsAboveThemChange) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    list.setRows(100, [&](int) { return box(100); });
    list.setOffset({0, 3050});
    // With 100 points per row, row 35 begins at 3500, inside the visible part from 3050 to 4050.
    float before = list.rowBounds(35).y;
    Node* seen = list.cell(35);
    list.insertRows(3, 2);
    EXPECT_EQ(list.cell(37), seen);
    EXPECT_EQ(list.rowBounds(37).y, before);
    list.eraseRows(0);
    // Takes the place of the erased row but is 333 high instead of 100. The number of rows is the
    // same again, yet the offset must still be corrected.
    list.insert(0, box(333));
    EXPECT_EQ(list.cell(37), seen);
    EXPECT_EQ(list.rowBounds(37).y, before);
    seen->setSize({900, 250});  // a visible row that grows pushes the next ones down
    stage.frame(0, false);
    EXPECT_EQ(list.rowBounds(37).y, before - 150);
    // y is the lower edge of a row. The next row was 100 below, and is pushed down by another 150.
    EXPECT_EQ(list.rowBounds(38).y, before - 250);
}

TEST_F(TableViews, KeepTheirScrollPositionWhenAllRowsAreUpdated) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    // Two rows are 40 high and the rest 120. Moving the title from row 5 to row 6 swaps two
    // heights above row 50, so their sum, and with it the place of row 50, stays the same.
    auto rows = [this](int title) { return [=, this](int row) { return box(row == 0 || row == title ? 40 : 120); }; };
    list.setRows(100, rows(5));
    for (float y = 0; y < 6000; y += 400) list.setOffset({0, y});
    float before = list.rowBounds(50).y;
    list.changeRows(100, rows(6));
    EXPECT_EQ(list.rowBounds(50).y, before);
    list.changeRows(99, rows(6));
    EXPECT_EQ(list.rowBounds(50).y, before);

    std::vector<TableView::RowState> people;
    for (int i = 0; i < 100; ++i) people.push_back({std::to_string(i), {}});
    list.setRows(0, [this](int) { return box(100); });
    list.updateChangedRows(people);
    list.setOffset({0, 5000});
    before = list.rowBounds(60).y;
    // Row 60 goes to 59 through this removal, and to 61 through the two rows added in front. What
    // was row 50, the first visible one, is 49 when it is swapped to the start, so the list must
    // hold on to another visible row.
    people.erase(people.begin() + 3);
    std::swap(people[0], people[49]);  // moves the first visible row to the start
    people.insert(people.begin(), {{"new", {}}, {"another", {}}});
    list.updateChangedRows(people);
    EXPECT_EQ(list.rowBounds(61).y, before);
    list.scrollToStart();
    // At the very start the rule is different: the offset stays 0, so the new row is seen at once.
    people.insert(people.begin(), {"newest", {}});
    list.updateChangedRows(people);
    EXPECT_EQ(list.offset().y, 0);
}

TEST_F(TableViews, RecreateOnlyRowsWhoseLooksHaveChanged) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    using Rows = std::vector<std::string>;  // for each row, its key and its look
    Rows rows, made;
    list.append(box(100));
    // Row 0 is the one appended before and is not part of `rows`, hence row - 1. The callback
    // reads `rows`, which must therefore be set before the update.
    list.changeRows(1, [&](int row) {
        made.push_back(rows[size_t(row - 1)]);
        return box(100);
    });
    // Each pair holds the rows to show and those that must be made for it. From a1 c1 d1 to d1 x1
    // a2 c1, the rows d1 and c1 only move and are kept; x is a new key, and a has a new look.
    const std::pair<Rows, Rows> changes[] = {{{"a1", "b1", "c1", "d1"}, {"a1", "b1", "c1", "d1"}},
                                             {{"a1", "b1", "c1", "d1"}, {}},
                                             {{"a1", "b2", "c1", "d1"}, {"b2"}},
                                             {{"a1", "c1", "d1"}, {}},
                                             {{"d1", "x1", "a2", "c1"}, {"x1", "a2"}},
                                             {{"D1"}, {"D1"}},
                                             {{}, {}}};
    for (const auto& [now, anew] : changes) {
        made.clear();
        rows = now;
        std::vector<TableView::RowState> looks;
        for (const auto& row : rows) looks.push_back({row.substr(0, 1), row.substr(1)});
        list.updateChangedRows(looks);
        EXPECT_EQ(made, anew);
        EXPECT_EQ(list.rows(), int(now.size()) + 1) << "with the row that was appended before";
    }
}

TEST_F(TableViews, ScrollWithoutAClickIfADragBeginsOnAButton) {
    auto& list = put<TableView>({0, 200, 960, 1000});
    int clicks = 0, taps = 0;
    list.setRows(50, [&](int) {
        auto cell = box(100);
        auto* button = cell->make<Button>();
        button->setSize({200, 90});
        button->setPosition({100, 50});
        button->onClick([&] { ++clicks; });
        return cell;
    });
    list.onTap([&](int row) { taps += row; });
    // The list's top is at y = 1200, so y = 1050 is in row 1, on its button, and y = 950 is in row
    // 2, beside the button. The second tap therefore adds 2 to `taps`.
    tap({130, 1050});
    EXPECT_EQ(clicks, 1);
    tap({700, 950});
    EXPECT_EQ(taps, 2);
    drag({130, 950}, {130, 650});  // begins on a button, and scrolls beyond the top; the list then springs back
    EXPECT_LT(list.offset().y, 0);
    rest();
    EXPECT_EQ(list.offset().y, 0);
    drag({130, 650}, {130, 950});
    EXPECT_NEAR(list.offset().y, 300, Touch::tapRange);
    // After scrolling by about 300, the button of row 2 lies here, just above the top edge at
    // 1200.
    tap({130, 1230});  // above the list, where the clipped part of a cell must not react
    EXPECT_EQ(clicks, 1);
}

TEST_F(Buttons, IgnoreTapsTooSoonAfterAnotherTapOrAChange) {
    // A player who taps quickly may hit another button in the same place: one that has just appeared, or one that a spinner
    // covered for a moment.
    enum Change { none, replaced, justReplaced, covered };
    // One tap each: what the button says and allows, and what happens to it before that tap.
    struct Step {
        std::string text;
        TapPolicy policy;
        Change change = none;
    };
    const TapPolicy claim{.continuesTo = "claim"}, use{.continuesTo = "pack", .cooldown = 0, .spends = true},
        buy{.cooldown = TapPolicy::paid, .spends = true}, yes{.spends = true}, once{.cooldown = TapPolicy::forever};
    struct Case {
        const char* what;
        std::vector<Step> steps;
        float pace;
        std::vector<size_t> acted;
    };
    // `pace` is the time from tap to tap, and `acted` lists the steps whose tap counts. Taps every
    // .25 seconds count at 0 and .5, but every .4 seconds all of them do. After a new text a pause
    // of .5 is enough, while a player who goes on tapping every .4 is still ignored .8 seconds
    // after the change.
    for (const Case& c : std::vector<Case>{
             {"a double click acts once", {{"Train"}, {"Train"}}, .11f, {0}},
             {"quick taps on one button", {{"Train"}, {"Train"}, {"Train"}, {"Train"}}, .25f, {0, 2}},
             {"slower taps on one button", {{"Train"}, {"Train"}, {"Train"}}, .4f, {0, 1, 2}},
             {"a new text on the same button", {{"Start"}, {"Speed Up"}, {"Speed Up"}, {"Start"}}, .4f, {0, 3}},
             {"a new text, and further taps", {{"Start"}, {"Speed Up"}, {"Speed Up"}, {"Speed Up"}, {"Speed Up"}}, .4f, {0, 4}},
             {"a new text, and time to read it", {{"Start"}, {"Speed Up"}}, .5f, {0, 1}},
             {"a button that has just appeared", {{"Upgrade"}, {"Upgrade", {}, justReplaced}, {"Upgrade"}}, .5f, {0, 2}},
             {"the price falls, and rises", {{"Finish 1,000", yes}, {"Finish 999", yes}, {"Finish 1,200", yes}}, .4f, {0, 1}},
             {"one dialog after the other",
              {{"OK", yes}, {"OK", yes, replaced}, {"OK", yes}, {"OK", yes}, {"OK", yes}},
              .6f,
              {0}},
             {"one dialog after the other, with a pause", {{"OK", yes}, {"OK", yes, replaced}}, .75f, {0, 1}},
             {"a button that continues another one",
              {{"Claim", claim}, {"Claim", claim, replaced}, {"Start", {}, replaced}},
              .4f,
              {0, 1}},
             {"pack after pack",
              {{"Use", use}, {"Use", use}, {"Use", use, replaced}, {"Buy & Use 40", buy, replaced}},
              .06f,
              {0, 1, 2}},
             {"a spinner in between", {{"Use", use}, {"Use", use, covered}, {"Use", use}}, .5f, {0, 2}},
             {"a spinner, and then an offer to buy",
              {{"Use", use}, {"Use", use, covered}, {"Buy & Use 40", buy, replaced}},
              .5f,
              {0}},
             {"another item",
              {{"Use", use}, {"Use", {.continuesTo = "chest", .cooldown = 0, .spends = true}, replaced}},
              .6f,
              {0}},
             {"a button for one tap only", {{"", once}, {"", once}, {"", once}}, .4f, {0}},
             {"a button that takes gold", {{"Buy", buy}, {"Buy", buy}, {"Buy", buy}, {"Buy", buy}}, .4f, {0, 3}}}) {
        std::vector<size_t> acted;
        Button* button = nullptr;
        // The long pause keeps the taps of one case from affecting the next.
        stage.frame(5, false);
        for (size_t i = 0; i < c.steps.size(); ++i) {
            const Step& step = c.steps[i];
            bool isNew = !button || step.change == replaced || step.change == justReplaced;
            if (button && isNew) button->remove();
            if (isNew) button = &put<Button>({300, 300, 200, 90});
            button->setText(step.text);
            button->setTapPolicy(step.policy);
            // `i` is captured by reference, which works because the click comes within the same
            // pass. The button must be removed before `i` and `acted` go out of scope.
            button->onClick([&] { acted.push_back(i); });
            // The pace is split so that the last .05 seconds come after the change: a spinner then
            // lies over the button when the finger comes down, or a blocker has changed just
            // before.
            stage.frame(c.pace - .05f, false);
            if (step.change == justReplaced) stage.lastBlockerChange = stage.now();
            Ref<Node> spinner(step.change == covered ? scene->make<Blocker>() : nullptr);
            stage.frame(.05f, false);
            stage.press(0, {400, 350});
            stage.touchUp(0, {400, 350});
            if (spinner) spinner->remove();
        }
        button->remove();
        EXPECT_EQ(acted, c.acted) << c.what;
    }
}

TEST_F(Buttons, IgnoreATapIfTheirTextChangesDuringIt) {
    auto& button = put<Button>({300, 300, 200, 90});
    int clicks = 0;
    button.onClick([&] { ++clicks; });
    // `clicks` is not reset: the first pass raises it to 1, and the second must leave it there.
    for (const char* says : {"Help 2", "Speed Up"}) {  // the tap still counts if only a number in the text changes
        button.setText("Help 1");
        stage.touchDown(0, {400, 350});
        button.setText(says);
        stage.touchUp(0, {400, 350});
        EXPECT_EQ(clicks, 1) << says;
    }
}

TEST_F(TableViews, ScrollTheFullDistanceOfEachQuickSwipe) {
    auto& list = put<TableView>({0, 200, 960, 1000});
    list.setRows(500, [&](int) { return box(100); });
    float before = 0;
    for (int swipe = 0; swipe < 4; ++swipe) {
        stage.press(0, {400, 400});
        // Ten moves of 40 points within about a tenth of a second. At most 10 of the 400 points
        // may be lost, even when a swipe starts .1 seconds after the last one was released.
        for (float y = 400; y <= 800; y += 40) {
            stage.touchMove(0, {400, y});
            stage.frame(.01f, false);
        }
        stage.touchUp(0, {400, 800});
        EXPECT_GT(list.offset().y, before + 390);
        before = list.offset().y;
        stage.frame(.1f, false);
    }
}

TEST_F(TableViews, OpenThePressedRowIfRowsAreInsertedDuringTheTap) {
    auto& list = put<TableView>({0, 200, 960, 1000});
    std::vector<std::string> letters{"one", "two", "three"}, opened;
    list.setRows(3, [&](int row) {
        auto cell = box(100);
        auto* button = cell->make<Button>();
        button->setSize({200, 90});
        button->setPosition({100, 50});
        button->onClick([&opened, name = letters[size_t(row)]] { opened.push_back("button of " + name); });
        return cell;
    });
    list.onTap([&](int row) { opened.push_back(letters[size_t(row)]); });
    for (Vec2 at : {Vec2{600, 1050}, Vec2{100, 1050}}) {
        // The first touch falls on row 1, "two". The new row pushes it to 2, and under the finger
        // there is now another row, yet "two" must open. In the second pass row 1 is "one", and
        // the finger is on its button.
        stage.touchDown(0, at);
        // The names must change before the list does, because the callback that makes a row reads
        // them.
        letters.insert(letters.begin(), "new");
        list.insertRows(0, 1);
        list.scrollToStart();
        stage.frame(.1f, false);
        stage.touchUp(0, at);
    }
    EXPECT_EQ(opened, (std::vector<std::string>{"two", "button of one"}));
}

TEST_F(TableViews, OpenThePressedRowAfterAnUpdateUnlessItIsGone) {
    auto& list = put<TableView>({0, 200, 960, 1000});
    std::vector<TableView::RowState> people{{"Pavel", "1"}, {"Vera", "1"}};
    std::vector<std::string> opened;
    list.setRows(0, [&](int row) {
        auto cell = box(100);
        auto* button = cell->make<Button>();
        button->setSize({200, 90});
        button->setPosition({100, 50});
        button->onClick([&opened, who = people[size_t(row)]] { opened.push_back("button of " + who.key + who.looks); });
        return cell;
    });
    list.onTap([&](int row) { opened.push_back(people[size_t(row)].key); });
    list.updateChangedRows(people);
    // Updates the list while the finger is down, and once more after it is lifted. The button
    // keeps the name and look it was made with, so the result tells which one was clicked.
    auto pressWhile = [&](Vec2 at, std::vector<TableView::RowState> now) {
        stage.touchDown(0, at);
        people = std::move(now);
        list.updateChangedRows(people);
        stage.frame(.1f, false);
        stage.touchUp(0, at);
        list.updateChangedRows(people);
    };
    const Vec2 row{600, 1150}, button{100, 1150};
    // The finger is on the topmost row each time. Pavel still opens after Boris has come in above
    // him. Boris's button counts when his look changes from 1 to 2, and when he moves to the end.
    // Then Vera, and at last Pavel, are gone before the finger is lifted, so nothing opens.
    pressWhile(row, {{"Boris", "1"}, {"Pavel", "1"}, {"Vera", "1"}});
    pressWhile(button, {{"Boris", "2"}, {"Pavel", "1"}, {"Vera", "1"}});
    pressWhile(button, {{"Vera", "1"}, {"Pavel", "1"}, {"Boris", "2"}});
    pressWhile(row, {{"Pavel", "1"}});
    pressWhile(button, {});
    EXPECT_EQ(opened, (std::vector<std::string>{"Pavel", "button of Boris1", "button of Boris2"}));
}

TEST_F(TableViews, ScrollBackToTheStartWhenCleared) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    for (int i = 0; i < 50; ++i) list.append(box(100));
    list.scrollToEnd();
    list.clear();
    rest();
    EXPECT_EQ(list.offset().y, 0);
    EXPECT_EQ(list.limit().y, 0);
}

TEST_F(TableViews, AdaptTheirHeightToTheirRowsUpToALimit) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    list.setHighest(500);
    auto heightOf = [&](int rows) {
        list.setRows(rows, [](int) { return box(100); });
        stage.frame(1 / 60.f, false);
        return list.size().h;
    };
    EXPECT_EQ(heightOf(0), 500);  // an empty list keeps its height, up to the limit, since rows may still come
    EXPECT_EQ(heightOf(2), 200);
    EXPECT_EQ(heightOf(30), 500);
    EXPECT_EQ(heightOf(1), 100);
}

TEST_F(TableViews, AcceptANodeDetachedFromAPanelAsARow) {
    Ref<Node> panel = box(1000);
    auto* inner = panel->make<Node>();
    Constraints edges;
    edges.left = edges.right = edges.top = edges.bottom = 10;
    inner->setConstraints(edges);
    auto& list = put<TableView>({0, 0, 960, 500});
    list.append(inner->detach());
    list.append(box(100));
    rest();
    // Margins of 10 in a panel 1000 high make the row 980 high, and it keeps this height. Its
    // width follows the list from now on: 960 - 20 = 940.
    EXPECT_EQ(list.limit().y, 980 + 100 - 500);
    EXPECT_EQ(list.cell(0)->size().w, 940);
    EXPECT_TRUE(list.cell(1));  // the cell exists although it is out of view
}

TEST_F(TableViews, StopGlidingWhenTouchedOrLocked) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    list.setRows(500, [&](int) { return box(100); });
    // Moves 50 points per frame and lets go at full speed, so the list must still be moving. A
    // failed ASSERT in here leaves the lambda, not the test.
    auto fling = [&] {
        stage.touchDown(0, {500, 100});
        for (int i = 1; i <= 8; ++i) {
            stage.touchMove(0, {500, 100 + i * 50.f});
            stage.frame(1 / 60.f, false);
        }
        stage.touchMove(0, {500, 550});
        stage.touchUp(0, {500, 550});
        stage.frame(1 / 60.f, false);
        ASSERT_TRUE(list.moving());
    };
    fling();
    stage.touchDown(0, {500, 500});
    stage.frame(1 / 60.f, false);
    stage.touchUp(0, {500, 500});
    EXPECT_FALSE(list.moving());
    fling();
    list.setLocked(true);
    EXPECT_FALSE(list.moving());
}

TEST_F(ScrollViews, TurnAWholePageEvenIfTheSwipeIsCancelled) {
    auto& view = put<ScrollView>({0, 0, 960, 300}, ScrollView::Direction::horizontal);
    view.content().setSize({5 * 960, 300});
    view.setPaging(true);
    // Moves 800 points to the left, less than a page of 960, and leaves the finger down. The view
    // must then complete the page by itself.
    auto swipe = [&] {
        stage.touchDown(0, {900, 100});
        for (int i = 1; i <= 4; ++i) {
            stage.touchMove(0, {900 - i * 200.f, 100});
            stage.frame(1 / 60.f, false);
        }
    };
    swipe();
    stage.touchUp(0, {100, 100});
    rest();
    EXPECT_EQ(view.offset().x, 960);
    swipe();
    stage.push(engine::make<Node>());  // the new scene takes the touch from the list
    stage.touchUp(0, {100, 100});
    // The view's scene must be shown again before time passes, so that the page can finish
    // turning.
    stage.pop();
    rest();
    EXPECT_EQ(view.offset().x, 2 * 960);
}

TEST_F(ProgressBars, EndAtTheValueThatWasSetLast) {
    auto& bar = put<ProgressBar>({0, 0, 300, 30});
    bar.animateTo(.5f, 2);
    // This one ends a second earlier than the first, which would drag the bar back to .5 if it
    // still ran. In the same way setValue() must stop the animation to .2.
    bar.animateTo(.9f, 1);
    rest();
    EXPECT_FLOAT_EQ(bar.value(), .9f);
    bar.animateTo(.2f, 1);
    bar.setValue(.7f);
    rest();
    EXPECT_FLOAT_EQ(bar.value(), .7f);
}

TEST_F(TableViews, LoadMoreRowsOnceWhenPulledBeyondTheEnd) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    // 1200 points of rows in a list of 1000 leave 200 to scroll. The drag of 100 stays within
    // that; those of 600 go beyond the end, but while the first request is open the second must
    // not ask again.
    list.setRows(12, [&](int) { return box(100); });
    int asked = 0, ends = 0;
    list.onPull(TableView::Edge::end, {"pull", "let go", [&] { ++asked; }});
    list.onEnd([&] { ++ends; });
    drag({500, 300}, {500, 400});
    EXPECT_EQ(asked, 0);
    drag({500, 300}, {500, 900});
    drag({500, 300}, {500, 900});
    EXPECT_EQ(asked, 1);
    rest();
    EXPECT_GT(ends, 0);
    EXPECT_GT(list.offset().y, list.limit().y);  // the list shows its loading sign until the answer arrives
    // The rows come before endPull(), so the offset already lies within the new limit when the
    // sign goes, and the list has no reason to spring back.
    list.insertRows(12, 10);
    list.endPull(TableView::Edge::end);
    float kept = list.offset().y;
    rest();
    EXPECT_EQ(list.offset().y, kept);
}

TEST_F(TableViews, LoadMoreRowsWhenTheWheelTurnsBeyondAnEnd) {
    auto& list = put<TableView>({0, 0, 960, 1000});
    list.setRows(12, [&](int) { return box(100); });
    auto turn = [&](int lines) {
        stage.turnWheel({500, 300}, lines);
        rest();
    };
    // Negative turns go towards the end. The first turn reaches it, and one more shows whether the
    // list goes beyond.
    turn(-20);
    turn(-1);
    EXPECT_EQ(list.offset(), list.limit());  // without a listener, the list does not go beyond its end
    int older = 0, newer = 0;
    list.onPull(TableView::Edge::start, {"pull", "let go", [&] { ++newer; }});
    list.onPull(TableView::Edge::end, {"pull", "let go", [&] { ++older; }});
    turn(-1);
    turn(-1);
    EXPECT_EQ(older, 1);
    EXPECT_GT(list.offset().y, list.limit().y);
    list.insertRows(12, 10);
    list.endPull(TableView::Edge::end);
    turn(20);
    EXPECT_EQ(newer, 0);  // the first turn only reaches the start of the list; the next one loads newer rows
    turn(1);
    EXPECT_EQ(newer, 1);
    EXPECT_EQ(older, 1);
}

TEST_F(EditBoxes, AcceptOnlyLettersOfTheirKeyboardUpToTheirLimit) {
    using Keyboard = EditBox::Keyboard;
    struct Case {
        Keyboard keyboard;
        int limit;
        bool lines, capitals;
        const char *typed, *text;
    };
    // A limit of 0 means none. With a limit of 4, "a" and the thumb with its skin tone take 1 + 2
    // characters, so the flag, which needs two, is left out as a whole. A box of one line turns a
    // line break into a space. Capitals follow the start, a full stop with a space, and a line
    // break, but not a comma.
    for (auto& c : std::vector<Case>{
             {Keyboard::text, 3, false, false, "Жюль", "Жюл"},
             {Keyboard::text, 4, false, false, "a👍🏽🇩🇪", "a👍🏽"},  // each emoji here has two characters
             {Keyboard::number, 5, false, false, "1a2-3", "123"},
             {Keyboard::phone, 4, false, false, "+1 *x", "+1*"},
             {Keyboard::email, 0, false, false, "a b@ü.c", "ab@.c"},
             {Keyboard::text, 0, false, false, "a\nb\x07", "a b"},
             {Keyboard::text, 0, true, true, "yes. no\nöl, ja", "Yes. No\nÖl, ja"}}) {
        auto& box = put<EditBox>({0, 0, 600, 80});
        box.setKeyboard(c.keyboard);
        box.setLimit(c.limit);
        box.setManyLines(c.lines);
        box.setCapitals(c.capitals);
        box.begin();
        for (char32_t letter : decode(c.typed)) box.type(encode({&letter, 1}));
        EXPECT_EQ(box.text(), c.text) << c.typed;
    }
}

TEST_F(EditBoxes, CapitalizeAReplacedWordButNotACorrectedLetter) {
    // In the input, < is Backspace, * selects all, and ^ deletes the first letter.
    for (auto [typed, text] :
         {std::pair{"e<eBay", "eBay"}, {"eBay^e", "eBay"}, {"port<<<<pier", "Pier"}, {"port*pier", "Pier"}}) {
        // In "e<eBay" the box first writes E; whoever deletes that single letter and types e again
        // wants a small one. Deleting the whole word, or typing over a selection of everything,
        // starts a new text, which gets its capital as usual.
        auto& box = put<EditBox>({0, 0, 600, 80});
        box.setCapitals(true);
        box.begin();
        for (char letter : std::string(typed))
            if (letter == '<') box.press(SDLK_BACKSPACE);
            else if (letter == '*') box.press(SDLK_a, KMOD_CTRL);
            else if (letter == '^') {
                box.press(SDLK_HOME);
                box.press(SDLK_DELETE);
            } else box.type({&letter, 1});
        EXPECT_EQ(box.text(), text) << typed;
    }
}

TEST_F(EditBoxes, HandleEditingKeysAndFinishOnATapElsewhere) {
    auto& box = put<EditBox>({100, 100, 600, 80});
    std::string last, ended;
    box.onChange([&](const std::string& text) { last = text; });
    box.onEnd([&](const std::string& text) { ended = text; });
    tap({300, 140});
    ASSERT_TRUE(box.isActive());
    box.type("one two three");
    // The first key takes the caret to the start of "three"; the second selects back to the start
    // of "two", with the space.
    box.press(SDLK_LEFT, KMOD_CTRL);
    box.press(SDLK_LEFT, KMOD_CTRL | KMOD_SHIFT);  // selects "two "
    box.type("2 ");
    EXPECT_EQ(last, "one 2 three");
    box.press(SDLK_END);
    box.press(SDLK_BACKSPACE);
    box.type("👍");
    box.type("🏽");  // SDL may send one emoji in two events
    box.press(SDLK_BACKSPACE);
    // A composed character becomes part of the text when the player confirms it, or when the box loses the focus.
    box.compose("早");
    EXPECT_EQ(box.text(), "one 2 thre");
    // The box at y = 100 would be covered, so it has to rise above 500. It returns to 100 once it
    // loses the focus. The height is static and must be set back to 0 for later tests.
    EditBox::setKeyboardHeight(500);
    stage.frame(1, false);
    EXPECT_GE(box.worldBounds().y, 500);
    tap({900, 1500});
    stage.frame(1, false);
    EXPECT_FALSE(box.isActive());
    EXPECT_EQ(ended, "one 2 thre早");
    EXPECT_TRUE(box.touchEndedEditing());
    EXPECT_TRUE(box.touchClosedKeyboard());
    EXPECT_EQ(box.worldBounds().y, 100);
    EditBox::setKeyboardHeight(0);
}

TEST_F(EditBoxes, ChangeTheFocusOnTabAndSubmitOnReturn) {
    auto& page = put<Node>({0, 0, 960, 1600});
    auto *name = page.make<EditBox>(), *hidden = page.make<EditBox>(), *letter = page.make<EditBox>();
    auto* other = scene->make<Node>()->make<EditBox>();  // on another page, so that Tab does not reach it
    auto* send = page.make<Button>();
    send->setName("sendBtn");
    std::string sent;
    send->onClick([&] { sent = name->text(); });
    name->setReturn("sendBtn");
    hidden->setVisible(false);
    letter->setManyLines(true);

    name->begin();
    name->type("Ada\n");  // as if pasted from a text with a line break
    // Tab skips the hidden box. From the last box it goes round to the first, without leaving the
    // page.
    name->press(SDLK_TAB);
    EXPECT_TRUE(letter->isActive());
    letter->type("Dear");
    letter->press(SDLK_RETURN);
    letter->type("Bob");
    EXPECT_EQ(letter->text(), "Dear\nBob");
    letter->press(SDLK_TAB);
    EXPECT_TRUE(name->isActive());
    name->type("Eve");  // replaces the old text, which Tab has selected
    name->press(SDLK_TAB);
    // Tab selects the old text in a box of one line, but in one with many lines the new letter is
    // added at the end.
    letter->type("!");
    EXPECT_EQ(letter->text(), "Dear\nBob!");
    name->begin();
    // Return finds the button by the name given to setReturn(), clicks it and ends the editing.
    name->press(SDLK_RETURN);
    EXPECT_EQ(sent, "Eve");
    EXPECT_FALSE(name->isActive() || other->isActive());

    name->setText("");
    name->begin();  // like the box of a chat, which takes the focus again after each line
    name->press(SDLK_RETURN, 0, true);
    EXPECT_EQ(sent, "Eve");  // holding the key down does not send the text again

    auto* password = page.make<EditBox>();
    password->setReturn("sendBtn");
    // While the button is disabled, Return goes to the next visible empty box instead, which is
    // the one for the password.
    send->setEnabled(false);
    name->type("Eve");
    name->press(SDLK_RETURN);
    EXPECT_TRUE(password->isActive());
    password->type("x");
    password->press(SDLK_RETURN);
    EXPECT_TRUE(password->isActive());  // the button is disabled and no visible box is empty, so this one keeps the focus
}

TEST_F(Buttons, AreClickedEvenIfTheTapClosesTheKeyboard) {
    auto& box = put<EditBox>({0, 100, 600, 80});
    auto& send = put<Button>({700, 100, 200, 90});
    int sent = 0;
    send.onClick([&] { ++sent; });
    box.begin();
    EditBox::setKeyboardHeight(600);
    stage.frame(1, false);
    // The keyboard has pushed the page up, so this is where the button is now. It moves back while
    // the finger is down, and lifting the finger at the old place must still count as a click.
    Vec2 at = send.worldBounds().middle();
    stage.touchDown(0, at);
    EditBox::setKeyboardHeight(0);
    stage.frame(.15f, false);
    stage.touchUp(0, at);
    EXPECT_EQ(sent, 1);
    stage.frame(1, false);
    EXPECT_EQ(box.worldBounds().y, 100);
}

TEST_F(AmountPickers, KeepSliderAndNumberBoxEqualAndInRange) {
    auto amount = engine::make<AmountPicker>();
    auto* slider = amount->make<Slider>("", "", "");
    slider->setName("slider");
    slider->setSize({500, 80});
    slider->setPosition({400, 400});
    auto* number = amount->make<EditBox>();
    number->setName("numberBox");
    // connect() is given no pointers, so the slider and the box are recognised by their names and
    // must exist before this call.
    amount->connect();
    scene->add(amount, 0);
    int64_t reported = -1;
    amount->onChange([&](int64_t value) { reported = value; });
    amount->setRange(1, 300);
    EXPECT_EQ(number->text(), "1");
    Rect track = slider->worldBounds();
    tap({track.x + track.w, track.middle().y});
    EXPECT_EQ(reported, 300);
    number->begin();
    number->press(SDLK_a, KMOD_CTRL);
    number->press(SDLK_BACKSPACE);  // the box may be empty while the player types; this counts as the minimum
    EXPECT_EQ(number->text(), "");
    EXPECT_EQ(amount->value(), 1);
    number->type("9999");
    EXPECT_EQ(number->text(), "300");
    EXPECT_EQ(slider->value(), 300);
    number->end();
    number->setSize({200, 80});
    number->setPosition({400, 700});
    // Tapping the box selects the number in it, so the typed 2 replaces 300 instead of joining it.
    tap(number->worldBounds().middle());
    number->type("2");
    EXPECT_EQ(amount->value(), 2) << "not 3002";
    amount->setRange(0, 0);
    EXPECT_FALSE(slider->enabled());
}

TEST_F(Timelines, MoveNodesFromKeyToKeyAndSendTheirEvents) {
    auto* star = scene->make<Node>();
    star->setName("star");
    star->setPosition({100, 100});
    auto* line = scene->make<Timeline>();
    Timeline::Key first, second;
    first.node = second.node = "star";
    // dy is a distance from the place where the star stands, not a position. Halfway through the 2
    // seconds it is 40, hence y = 100 + 40, and at the end 100 + 80.
    first.values[Timeline::dy] = 0;
    second.values[Timeline::dy] = 80;
    second.at = 2;
    // Sent when this key is reached: not yet after one second, and just once by the end.
    second.tell = "there";
    line->add(first);
    line->add(second);
    int reported = 0;
    scene->on("there", [&] { ++reported; });
    line->play();
    stage.frame(1, false);
    EXPECT_EQ(star->position().y, 140);
    EXPECT_EQ(reported, 0);
    stage.frame(5, false);
    EXPECT_EQ(star->position().y, 180);
    EXPECT_EQ(reported, 1);
    line->play();
    stage.frame(5, false);
    EXPECT_EQ(star->position().y, 180);  // the animation starts from the same place again

    Constraints top;
    top.top = 100;
    star->setConstraints(top);
    line->play();
    // The size changes while the animation runs. The star's own place becomes 2000 - 100 = 1900,
    // and after one of two seconds the timeline adds 40.
    scene->setSize({960, 2000});
    stage.frame(1, false);
    EXPECT_EQ(star->position().y, 1940);  // the star keeps its distance from the top of a taller window
}

}  // namespace

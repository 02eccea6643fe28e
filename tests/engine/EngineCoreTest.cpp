/*
 * Checks the core of the engine: which node a touch reaches, what becomes of actions and callbacks
 * when the tree changes, which nodes are drawn, and how texts and layouts are fitted. Tests that
 * need a stage start with an empty scene, add nodes, send touches by finger number and let time
 * pass through frame(). Line breaking and emoji are tested as plain functions on strings.
 * Listeners that refer to a test's own variables must be replaced before those variables go.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "engine/Button.h"
#include "engine/Files.h"
#include "engine/Font.h"
#include "engine/Guard.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Lines.h"
#include "engine/Stage.h"

using namespace engine;

namespace {

// The fixture holds no Ref to the scene: `scene` is a plain pointer, valid as long as the stage
// keeps that scene. The stage itself is shared by the tests, so each begins and ends with a new
// empty scene.
class EmptyStage : public testing::Test {
 protected:
    void SetUp() override {
        stage.resize(960, 1600);
        stage.show(make<Node>());
        scene = stage.scene();
    }
    void TearDown() override {
        stage.show(make<Node>());
        stage.frame(0);
    }

    template <class T = Node, class... Args>
    T* put(Node* into, Rect box, Args&&... args) {
        // The parent owns the node. With the anchor at {0, 0}, the position is the lower left
        // corner of the box, so `box` can be read as a rectangle within `into`.
        T* node = into->make<T>(std::forward<Args>(args)...);
        node->setAnchor({0, 0});
        node->setPosition({box.x, box.y});
        node->setSize({box.w, box.h});
        return node;
    }
    void tap(Vec2 at) {
        stage.touchDown(0, at);
        stage.touchUp(0, at);
    }

    Stage& stage = Stage::get();
    Node* scene = nullptr;
};

// Claims a touch by returning true from touchBegan(), and keeps the phases it receives in their
// order. A move is recorded too, but answered with false, because `record(touch) && false` calls
// record() first.
class Listener : public Node {
 public:
    std::vector<Touch::Phase> received;
    bool touchBegan(const Touch& touch) override { return record(touch); }
    bool touchMoved(const Touch& touch) override { return record(touch) && false; }
    void touchEnded(const Touch& touch) override { record(touch); }
    void touchCancelled(const Touch& touch) override { record(touch); }

 private:
    bool record(const Touch& touch) {
        received.push_back(touch.phase);
        return true;
    }
};

using Labels = EmptyStage;
using NodeTree = EmptyStage;
using TouchInput = EmptyStage;

TEST_F(TouchInput, ReachesTheTopmostVisibleNode) {
    // A clipping list of 400 x 400 with a button that sticks out of it, a city behind it, and a blocker that comes and goes.
    std::string receiver;
    auto* city = put<Listener>(scene, {0, 0, 960, 1600});
    auto* list = put(scene, {100, 100, 400, 400});
    list->setClipping(true);
    // The button spans x from 400 to 600 on the stage, but its list ends at 500. So {450, 150}
    // hits the button, while {550, 150} falls through to the city. The blocker is made last and
    // thus lies in front, open only from y = 1300 upwards.
    put<Button>(list, {300, 0, 200, 100})->onClick([&] { receiver = "button"; });
    put<Button>(scene, {100, 1400, 200, 100})->onClick([&] { receiver = "hud"; });
    auto* blocker = scene->make<Blocker>();
    blocker->letThrough({{0, 1300, 960, 300}});
    blocker->onTap([&] { receiver = "blocker"; });

    struct Case {
        const char* what;
        bool blocked;
        Vec2 at;
        const char* receiver;
    };
    for (const Case& c :
         {Case{"a button", false, {450, 150}, "button"}, Case{"what the list cuts off", false, {550, 150}, "city"},
          Case{"a button under a blocker", true, {450, 150}, "blocker"},
          Case{"a button where the blocker is open", true, {150, 1450}, "hud"},
          Case{"beside that button", true, {700, 1450}, "city"}}) {
        receiver.clear();
        city->received.clear();
        blocker->setVisible(c.blocked);
        tap(c.at);
        // The name is appended, not assigned: a touch that reached two nodes would read
        // "buttoncity" and fail.
        if (!city->received.empty()) receiver += "city";
        EXPECT_EQ(receiver, c.receiver) << c.what;
    }
}

TEST_F(TouchInput, ReachesTheFrontNodeWhileAnotherNodeWatches) {
    auto* behind = put<Listener>(scene, {0, 0, 960, 1600});
    auto* front = put<Listener>(scene, {0, 0, 960, 1600});
    std::vector<Touch::Phase> watched;
    stage.watchTouches(*behind, [&](const Touch& touch) { watched.push_back(touch.phase); });
    tap({500, 500});
    using enum Touch::Phase;
    EXPECT_TRUE(behind->received.empty());
    EXPECT_EQ(front->received, (std::vector{began, ended}));
    EXPECT_EQ(watched, (std::vector{began, ended}));
}

TEST_F(TouchInput, CountsAsATapOnlyIfTheSameFingerDidNotDrag) {
    auto* blocker = scene->make<Blocker>();
    int taps = 0;
    blocker->onTap([&] { ++taps; });
    // `expected` is the sum over both passes: 19 points still make a tap, 20 do not. The finger
    // returns to its start before it is lifted, so the greatest distance counts, not the last one.
    for (auto [distance, expected] : {std::pair{19, 1}, {20, 1}}) {
        stage.touchDown(0, {500, 500});
        stage.touchMove(0, {500, 500.f + distance});
        stage.touchMove(0, {500, 500});
        stage.touchUp(0, {500, 500});
        EXPECT_EQ(taps, expected) << distance;
    }
    // The second finger drags by more than the limit, which must not spoil the tap of the first.
    stage.touchDown(0, {500, 500});
    stage.touchDown(1, {100, 100});
    stage.touchMove(1, {300, 300});
    stage.touchUp(1, {300, 300});
    stage.touchUp(0, {500, 500});
    EXPECT_EQ(taps, 2);
}

TEST_F(NodeTree, StopsActionsAndTouchesOfAScreenClosedByItsButton) {
    struct Life {
        int& count;
        ~Life() { --count; }
    };
    int alive = 1, later = 0;
    auto* screen = put(scene, {0, 0, 960, 1600});
    // Life counts down in its destructor, so `alive` shows whether the screen, which holds the
    // only pointer to it, still exists.
    screen->keep(std::shared_ptr<Life>(new Life{alive}));
    screen->run(repeat([&] { return sequence(wait(.1f), call([&] { ++later; })); }));
    put(scene, {0, 0, 1, 1})->run(sequence(removeNode(), call([&] { ++later; })));
    auto* button = put<Button>(screen, {0, 0, 200, 100});
    button->onClick([&] {
        screen->remove();
        EXPECT_EQ(alive, 1) << "the screen lives until its callback has returned";
    });
    auto* other = put<Listener>(screen, {500, 500, 100, 100});
    // Keeps this node alive after its screen is gone, since the test still reads what it received:
    // the beginning of the touch and nothing more.
    Ref<Node> keep(other);
    stage.touchDown(1, {550, 550});
    tap({100, 50});
    stage.touchUp(1, {550, 550});
    EXPECT_EQ(other->received.size(), 1u) << "a removed node receives no further touches";
    stage.frame(1);
    EXPECT_EQ(alive, 0);
    EXPECT_EQ(later, 0);
}

TEST_F(NodeTree, KeepsActionsAndTouchesOfANodeMovedToAnotherScene) {
    auto* layer = put<Listener>(scene, {0, 0, 960, 1600});
    layer->run(moveTo(1, {100, 0}));
    stage.frame(.25f);
    stage.touchDown(0, {500, 500});
    // The Ref keeps the layer alive while it has no parent. Of the action's one second, .25 passes
    // before this and .25 after the layer joins the new scene, which gives x = 25 and then 50; the
    // 5 seconds in between do not count.
    Ref<Node> held = layer->detach();
    stage.frame(5);
    EXPECT_FLOAT_EQ(layer->position().x, 25) << "actions pause while the node is in no scene";
    stage.push(make<Node>());
    stage.scene()->add(held);
    stage.frame(.25f);
    stage.touchUp(0, {500, 500});
    EXPECT_FLOAT_EQ(layer->position().x, 50);
    EXPECT_EQ(layer->received.back(), Touch::Phase::ended);
    EXPECT_EQ(stage.scene(1), scene);
    stage.pop();
}

TEST_F(NodeTree, RunsTheOtherCallbacksAfterOneThrows) {
    std::vector<std::string> errors;
    onErrors([&](const std::string& error) { errors.push_back(error); });
    int steps = 0;
    scene->run(call([] { throw std::runtime_error("first"); }));
    scene->run(sequence(wait(.1f), call([&] { ++steps; })));
    put<Button>(scene, {0, 0, 200, 100})->onClick([] { throw std::runtime_error("second"); });
    // The tap comes before the frame in which the actions run, hence "second" ahead of "first" in
    // the list.
    tap({100, 50});
    stage.frame(1);
    // The listener refers to the local `errors`, so it must be taken away before the test returns.
    onErrors({});
    EXPECT_EQ(steps, 1);
    EXPECT_EQ(errors, (std::vector<std::string>{"second", "first"}));
}

TEST_F(NodeTree, SkipsNodesOutsideTheWindowUntilTheyComeIntoView) {
    struct DrawCounter : Node {
        int times = 0;
        void draw(Canvas&) override { ++times; }
    };
    // The group stands at y = -900, below the window. Each change brings the leaf into it, for
    // example by moving it up 1000 points, to y = 100, or by making it 1000 high, so that it
    // reaches from -900 to 100.
    auto* group = put(scene, {0, -900, 10, 10});
    auto* inner = put(group, {0, 0, 10, 10});
    auto* leaf = put<DrawCounter>(inner, {0, 0, 10, 10});
    auto isDrawn = [&] {
        Canvas canvas;
        canvas.begin(nullptr, 1600, 1);
        leaf->times = 0;
        scene->drawTree(canvas);
        return leaf->times > 0;
    };
    using Change = std::function<void(bool in)>;
    for (auto& [what, change] : std::vector<std::pair<const char*, Change>>{
             {"the leaf moves",
              [&](bool in) {
                  leaf->setPosition({0, in ? 1000.f : 0});
              }},
             {"what it stands on moves",
              [&](bool in) {
                  inner->setPosition({0, in ? 1000.f : 0});
              }},
             {"the leaf grows",
              [&](bool in) {
                  leaf->setSize({10, in ? 1000.f : 10});
              }},
             {"the group is turned to it",
              [&](bool in) {
                  // Half a turn around the group's corner takes the leaf from 1000 below it to
                  // 1000 above it, so its upper edge comes to y = -900 + 1000 = 100.
                  leaf->setPosition({0, in ? -1000.f : 0});
                  group->setRotation(in ? 180 : 0);
              }},
             {"it is taken elsewhere", [&](bool in) { (in ? scene : inner)->add(leaf->detach()); }},
         }) {
        // Each change is undone at the end of its pass, so the next one starts again with a hidden
        // leaf.
        EXPECT_FALSE(isDrawn()) << "before " << what;
        change(true);
        EXPECT_TRUE(isDrawn()) << what;
        change(false);
    }
}

// `width` is the number of letters that fit on a line; a Chinese letter counts as two.
TEST(LineBreaking, FollowsTheRulesOfEachLanguage) {
    // In `lines` a bar stands for a break. In the first case 需要1000金币 takes 4 + 4 + 4 = 12 of 13,
    // and 和 would make 14. A line may also end early: "Finish their work" has 17 letters and would
    // fit into 18, but "first" is not left alone.
    struct Case {
        const char *text, *lines;
        float width;
    };
    for (const Case& c : {
             Case{"需要1000金币和Oil Barrels。", "需要1000金币|和Oil|Barrels。", 13},
             Case{"建筑“农场”升级，成功", "建筑|“农场”|升级，|成功", 6},
             Case{"攻击+10%防御", "攻击|+10%防|御", 6},
             Case{"Stufe 5 der Mauer", "Stufe 5|der Mauer", 9},
             Case{"die E-Mail-Adresse", "die E-Mail-|Adresse", 12},
             Case{"Truppenkapazität", "Truppen-|kapazität", 9},
             Case{"Verteidigungsgebäude", "Verteidigungs-|gebäude", 15},
             Case{"Mannschaft", "Mann-|schaft", 7},
             Case{"12345678901234", "12345678|901234", 8},
             Case{"ที่นี่", "ที่|นี่", 4},
             Case{"это 10 000 в час", "это|10 000|в час", 7},
             Case{"мир — и точка", "мир —|и точка", 7},
             Case{"Защита ПТ-САУ II", "Защита|ПТ-САУ II", 12},
             Case{"Öl × 12 und Holz × 9", "Öl × 12 und|Holz × 9", 16},
             Case{"Ida hat Lv. 5", "Ida hat|Lv. 5", 12},
             Case{"Angriff +5 %", "Angriff|+5 %", 11},
             Case{"bei <N:1 X:5 Y:6> gewonnen", "bei|<N:1 X:5 Y:6>|gewonnen", 15},
             Case{"Finish their work first", "Finish their|work first", 18},
             Case{"They are busy. Finish that first.", "They are busy.|Finish that first.", 27},
             Case{"没有粮食就没有军队", "没有粮食就没|有军队", 16},
             Case{"Gold\nund Öl", "Gold|und Öl", 20},
             Case{"a\u00adb zu\u00adsam\u00admen", "ab zusam-|men", 9},
             Case{"", "", 5},
             // Spaces and invisible letters at the end of a line do not cause a break. An accent does, although it has no width.
             Case{"W          \u200b", "W", 5},
             Case{"W          \t", "W", 5},
             Case{"W          \u0301", "W|\u0301", 5},
             Case{"          ", "", 5},
             Case{"宽宽\u200b", "宽|宽", 1},
         }) {
        std::string got;
        // A zero-width space counts as one here, although it is invisible. The cases that end in
        // one therefore test the rule for line ends, not the measured width.
        auto advance = [](char32_t letter) {
            if (letter == 0x301) return 0.f;
            return letter >= 0x2e80 ? 2.f : 1.f;
        };
        Lines broken = breakLines(decode(c.text), c.width, advance);
        for (auto& line : broken.lines) got += (&line == &broken.lines[0] ? "" : "|") + encode(line);
        EXPECT_EQ(got, c.lines);
    }
    // A width of 0 leaves the text on one line. Four Arabic letters become three, since lam and
    // alef share one shape, and the number moves to the left end.
    EXPECT_EQ(encode(breakLines(decode("\u0633\u0644\u0627\u0645 5"), 0, {}).lines[0]), "5 \ufee1\ufefc\ufeb3")
        << "Arabic letters are joined, and written from right to left";
    std::string next;  // the edge where each letter ends: in Hebrew, the left one
    // The eight letters appear as "cd 12 בא", each one wide. The first Hebrew letter lies from 8
    // to 7 and the second ends at 6; the digits, read from left to right, end at 4 and 5, and "cd"
    // at 1 and 2.
    for (Place place : placeLetters(decode("אב 12 cd"), [](char32_t) { return 1.f; })) next += std::to_string(int(place.to));
    EXPECT_EQ(next, "76545212");
}

TEST(Emoji, OfSeveralCodePointsCountAsOneLetter) {
    const std::vector<Font::Face> faces{{"/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc"},
                                        {"/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf"}};
    Font::use(faces, faces);
    for (auto [text, letters] : {std::pair{"👍🏽", 1},
                                 {"🇩🇪🇫🇷🇮", 3},  // a flag consists of two characters, and the last flag has only one
                                 {"👨‍👩‍👧❤️", 2},
                                 {"👩🏻‍❤️‍💋‍👨🏼", 1},
                                 {"🏴󠁧󠁢󠁥󠁮󠁧󠁿", 1},
                                 {"1️⃣#⃣", 2}}) {
        // decode() packs an emoji of several code points into one char32_t, and encode() must give
        // back exactly the same bytes.
        std::u32string decoded = decode(text);
        EXPECT_EQ(decoded.size(), letters) << text;
        EXPECT_EQ(encode(decoded), text);
        for (char32_t letter : decoded) EXPECT_EQ(Font::advance(letter, false), Font::advance(U'👍', false)) << text;
    }
    EXPECT_EQ(decode("12#क्\u200dष").size(), 7) << "no emoji";
    EXPECT_EQ(encode(decode("\U000e01f0")), "\ufffd") << "no text contains the letter of an emoji";

    std::u32string madeUp;
    // Makes 6400 different pairs of joined emoji, and then a chain of 1000. However many there
    // are, no text may be damaged on its way through decode() and encode().
    for (char32_t i = 0; i < 80 * 80; ++i) madeUp += {0x1f600 + i / 80, 0x200d, 0x1f600 + i % 80, ' '};
    for (int i = 0; i < 1000; ++i) madeUp += U"👍\u200d";
    EXPECT_EQ(encode(decode(encode(madeUp))), encode(madeUp));
    // This must come after the flood above. The first emoji is known from the start of the test
    // and stays one letter; the second is new, finds no room and remains two code points, which
    // makes three.
    EXPECT_EQ(decode("👍🏽👍🏿").size(), 3) << "the number of stored emoji is limited";
}

TEST_F(Labels, WrapShrinkOrShortenTextsThatDoNotFit) {
    // The test uses no font. Then a letter is .6 times as wide, and a line 1.2 times as high, as the size of the text.
    struct Case {
        const char* what;
        Size space;
        bool wrap;
        const char* text;
        bool overflows, excerpt = false;
    };
    for (const Case& c : {Case{"shrinks on one line", {100, 0}, false, "Kommandozen", false},
                          Case{"wraps", {100, 40}, true, "one two three", false},
                          Case{"ends in dots", {100, 20}, true, "far more words than there is room for", true},
                          Case{"shows its beginning", {100, 0}, false, "far more words than there is room for", false, true}}) {
        auto* label = scene->make<Label>("", TextStyle{.size = 20, .excerpt = c.excerpt});
        label->setMaxSize(c.space, c.wrap);
        label->setText(c.text);
        EXPECT_EQ(label->overflows(), c.overflows) << c.what;
        EXPECT_LE(label->size().w, c.space.w) << c.what;
        EXPECT_EQ(label->text(), c.text);
    }
}

class Layouts : public EmptyStage {
 protected:
    Layouts() {
        std::filesystem::create_directories(folder + "/layouts");
        Files::addFolder(folder);
        onComplaints([this](const std::string& line) { complaints.push_back(line); });
    }
    ~Layouts() override {
        // The listener set in the constructor refers to this fixture, so another must replace it
        // before the fixture goes. The cache is cleared because its files no longer exist.
        onComplaints([](const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); });
        std::filesystem::remove_all(folder);
        Layout::clearCache();
    }
    void write(const std::string& name, const std::string& text) { std::ofstream(folder + "/layouts/" + name) << text; }

    std::string folder = std::filesystem::temp_directory_path() / ("layouts-" + std::to_string(::getpid()));
    std::vector<std::string> complaints;
};

TEST_F(Layouts, KeepDistancesToTheEdgesInWindowsOfAnyHeight) {
    write("page.lyt", R"(<layout>
        <node name="bar" left="0" right="0" top="0" h="100"/>
        <node name="list" left="20" right="20" top="120" bottom="140"><node name="cell" left="10" right="10" top="10" h="50"/></node>
        <node name="button" cx="0" bottom="30" w="300" h="90"/>
        <node name="sign" cx="0" cy="0" w="100" h="100"/>
    </layout>)");
    Ref<Node> page = Layout::load("page.lyt");
    for (float height : {1280.f, 1440.f, 1600.f, 2133.f}) {
        page->setSize({960, height});
        auto box = [&](const char* name) { return page->find(name)->worldBounds(); };
        EXPECT_EQ(box("bar"), (Rect{0, height - 100, 960, 100}));
        // y is counted from the bottom, so `top` depends on the height. The list loses 120 + 140 =
        // 260 of it. The cell begins 10 below the list's top, at height - 130, and is 50 high,
        // hence height - 180.
        EXPECT_EQ(box("list"), (Rect{20, 140, 920, height - 260}));
        EXPECT_EQ(box("cell"), (Rect{30, height - 180, 900, 50}));
        EXPECT_EQ(box("button"), (Rect{330, 30, 300, 90}));
        EXPECT_EQ(box("sign"), (Rect{430, height / 2 - 50, 100, 100}));
    }
}

TEST_F(Layouts, ReportFaultsWithFileAndLineAndLoadTheRest) {
    struct Case {
        const char *file, *text, *complaint;
        const char* remains;
    };
    for (const Case& c :
         {Case{"kind.lyt", "<layout>\n<buton/>\n<node name='rest'/></layout>", "layouts/kind.lyt:2: no element named buton",
               "rest"},
          Case{"number.lyt", "<layout>\n\n<node w='5x' name='rest'/></layout>", "layouts/number.lyt:3: w=\"5x\" is no number",
               "rest"},
          Case{"use.lyt", "<layout><node name='rest'/>\n<use layout='gone.lyt'/></layout>",
               "layouts/use.lyt:2: there is no layout gone.lyt", "rest"},
          Case{"circle.lyt", "<layout><node name='rest'/><use layout='circle.lyt'/></layout>",
               "layouts/circle.lyt:1: layouts use one another in a circle", "rest"},
          Case{"cut.lyt", "<layout>\n<node name='rest'/>\n<node", "layouts/cut.lyt:3: Error parsing start element tag", "rest"},
          Case{"missing.lyt", nullptr, "layouts/missing.lyt: no such file", ""}}) {
        // A null text means that no file is written. The complaints of earlier cases stay in the
        // list, so each case looks for its own; the number in it is the line of the fault.
        if (c.text) write(c.file, c.text);
        Ref<Node> made = Layout::load(c.file);
        EXPECT_THAT(complaints, testing::Contains(c.complaint));
        EXPECT_TRUE(made->find(c.remains)) << c.file;
    }
}

}  // namespace

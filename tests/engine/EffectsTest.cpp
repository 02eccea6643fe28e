/*
 * Checks how pannable views, animations, particles, skeletons and tile maps react to touches and
 * to time. A fixture puts a new scene of 960 x 1600 points on the one shared Stage, and a test
 * adds nodes to it. Time is passed in by hand through frame(), so the expected numbers can be
 * worked out from the steps. Skeleton tests must write their SVG files into the registered
 * temporary folder before they create a skeleton.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/Button.h"
#include "engine/Files.h"
#include "engine/FrameAnimation.h"
#include "engine/PanZoom.h"
#include "engine/Particles.h"
#include "engine/Skeleton.h"
#include "engine/Sprite.h"
#include "engine/Stage.h"
#include "engine/TileMap.h"

using namespace engine;
using testing::Contains;

namespace {

class EffectScene : public testing::Test {
 protected:
    EffectScene() {
        stage.resize(960, 1600);
        scene = engine::make<Node>();
        stage.show(scene);
    }
    ~EffectScene() override { stage.show(engine::make<Node>()); }

    void advance(float seconds) {
        for (float t = 0; t < seconds; t += 1 / 60.f) stage.frame(1 / 60.f, false);
    }

    // An ofstream creates no folders, hence the first step. The temporary stream closes at the end
    // of its statement, so the file is complete when it is loaded.
    void write(const std::string& name, const std::string& text) {
        std::filesystem::create_directories(std::filesystem::path(folder + name).parent_path());
        std::ofstream(folder + name) << text;
    }
    // The listener stays installed after the test, so the list is static. Nothing empties it, and
    // tests therefore search it for a message instead of comparing it as a whole. Call this before
    // loading a faulty file.
    std::vector<std::string>& complaints() {
        static std::vector<std::string> all;
        onComplaints([](const std::string& line) { all.push_back(line); });
        return all;
    }

    Stage& stage = Stage::get();
    Ref<Node> scene;
    const std::string folder = [] {
        std::string path = testing::TempDir() + "effects/";
        Files::addFolder(path);
        return path;
    }();
};

using Actions = EffectScene;
using FrameAnimations = EffectScene;
using ParticleSources = EffectScene;
using Skeletons = EffectScene;
using TileLayers = EffectScene;
using TileMaps = EffectScene;

// A view that pans and zooms an area of 2000 x 3000 points, with a button in its middle.
class PanZoomView : public EffectScene {
 protected:
    // The content has its anchor at the lower left corner. Centred on {1000, 1500} at zoom 1, it
    // stands at {480 - 1000, 800 - 1500} = {-520, -700}, and the button lies under `middle`. Its
    // position may go from {-1040, -1400} to {0, 0} before an edge comes into view.
    PanZoomView() {
        view = scene->make<PanZoom>();
        view->setSize(stage.size());
        view->content().setAnchor({0, 0});
        view->content().setSize({2000, 3000});
        view->setZoomRange(1, 2, 1);
        view->centre({1000, 1500});
        button = view->content().make<Button>();
        button->setSize({200, 200});
        button->setPosition({1000, 1500});
        button->onClick([this] { ++clicks; });
        view->onTap([this](Vec2) { ++taps; });
        view->onEvent([this](PanZoom::Event event) { events.push_back(event); });
    }
    Vec2 at() const { return view->content().position(); }
    // Leaves the finger down, so the caller must lift it. The frames give the drag its speed: 200
    // points in 10 steps are 1200 points per second.
    void drag(Vec2 by, int steps) {
        stage.touchDown(0, middle);
        for (int i = 1; i <= steps; ++i) {
            stage.touchMove(0, middle + by * (float(i) / steps));
            stage.frame(1 / 60.f, false);
        }
    }

    const Vec2 middle{480, 800};
    PanZoom* view;
    Button* button;
    int clicks = 0, taps = 0;
    std::vector<PanZoom::Event> events;
};

TEST_F(PanZoomView, ClicksButtonsOnTapsButNotOnDrags) {
    stage.touchDown(0, middle);
    stage.touchUp(0, middle + Vec2{5, 5});
    EXPECT_EQ(clicks, 1);
    stage.touchDown(0, {100, 100});
    stage.touchUp(0, {100, 100});
    EXPECT_EQ(taps, 1);

    Vec2 before = at();
    drag({60, 0}, 10);
    stage.touchMove(0, middle);  // ends on the button where the drag began, which is no tap
    stage.touchUp(0, middle);
    EXPECT_EQ(clicks + taps, 2);
    advance(3);
    EXPECT_NE(at(), before);

    view->setEnableClick(false);
    stage.touchDown(0, view->content().toWorld(button->position()));
    stage.touchUp(0, view->content().toWorld(button->position()));
    EXPECT_EQ(clicks + taps, 2);
}

TEST_F(PanZoomView, GlidesOnAfterADragAndStopsAtItsEdges) {
    drag({200, 0}, 10);
    stage.touchUp(0, middle + Vec2{200, 0});
    float released = at().x;
    advance(.2f);
    EXPECT_GT(at().x, released + 20);
    advance(3);
    EXPECT_EQ(events.front(), PanZoom::Event::began);
    EXPECT_EQ(events.back(), PanZoom::Event::rested);

    // Together these drags go far beyond the lower left corner. The content may overshoot it by
    // less than 200 points, and then springs back.
    for (int i = 0; i < 3; ++i) {
        drag({400, 700}, 5);
        stage.touchUp(0, middle + Vec2{400, 700});
        advance(.3f);
    }
    EXPECT_LT(at().x, 200);
    advance(3);
    EXPECT_EQ(at(), (Vec2{0, 0}));
}

TEST_F(PanZoomView, ZoomsWithTwoFingersWithoutClicking) {
    stage.touchDown(0, middle - Vec2{50, 0});  // the button owns the first touch until the second finger comes
    stage.touchDown(1, middle + Vec2{50, 0});
    EXPECT_EQ(stage.touched(0), view);
    stage.touchMove(0, middle - Vec2{75, 0});
    stage.touchMove(1, middle + Vec2{75, 0});
    // The fingers were 100 points apart and are now 150, hence 1.5. Their midpoint has not moved,
    // so the button stays under it.
    EXPECT_NEAR(view->zoom(), 1.5, .001);
    EXPECT_NEAR(view->content().toWorld(button->position()).x, middle.x, .1);
    stage.touchMove(0, middle - Vec2{300, 0});
    stage.touchMove(1, middle + Vec2{300, 0});
    EXPECT_GT(view->zoom(), 2);  // the zoom may exceed its limit while the fingers are down
    stage.touchUp(0, middle - Vec2{300, 0});
    stage.touchUp(1, middle + Vec2{300, 0});
    EXPECT_EQ(clicks + taps, 0);
    advance(2);
    EXPECT_EQ(view->zoom(), 2);

    stage.turnWheel({100, 100}, -20);
    advance(2);
    EXPECT_EQ(view->zoom(), 1);
    EXPECT_EQ(clicks + taps, 0);
}

TEST_F(PanZoomView, GlidesToANodeButNotBeyondTheEdgesOfItsContent) {
    view->setEnableMove(false);
    button->setPosition({100, 2000});
    bool arrived = false;
    // Centring the button would take {480 - 100, 800 - 2000} = {380, -1200}. An x above 0 would
    // uncover the left edge, so the glide ends at {0, -1200}.
    view->glideTo(*button, .5f, [&] { arrived = true; });
    stage.touchDown(0, middle);  // a finger does not stop the movement while panning is disabled
    stage.touchMove(0, {0, 0});
    advance(1);
    EXPECT_TRUE(arrived);
    EXPECT_EQ(at(), (Vec2{0, -1200}));
    stage.touchUp(0, middle);
}

TEST_F(FrameAnimations, KeepTheirSpeedAtAnyFrameRate) {
    std::vector<Picture> pictures;
    for (int width : {1, 2, 3, 4}) pictures.push_back({nullptr, {0, 0, float(width), 1}, 1, {}});
    auto* once = scene->make<Sprite>();
    auto* always = scene->make<Sprite>();
    bool ended = false;
    once->run(sequence(wait(.1f), frames(pictures, 10, 2), call([&] { ended = true; })));
    always->run(frames(pictures, 10));
    EXPECT_EQ(always->size().w, 1);
    // The width of a picture tells which one is shown. After its wait, `once` is .15 seconds into
    // the animation, at the second picture; `always` is at .25, the third. Two rounds of four
    // pictures take .8 seconds, so `once` ends at .9, which is after .85 and before 1.85.
    stage.frame(.25f, false);
    EXPECT_EQ(once->size().w, 2);
    EXPECT_EQ(always->size().w, 3);
    stage.frame(.6f, false);
    EXPECT_FALSE(ended);
    stage.frame(1, false);
    EXPECT_TRUE(ended);
    EXPECT_EQ(once->size().w, 4);  // the animation has ended, and its last picture stays
    EXPECT_EQ(always->size().w, 3);
}

TEST_F(Actions, AreStillOnTimeAfterManyHours) {
    auto* army = scene->make<Node>();
    army->run(moveTo(36000, {36000, 0}));
    // A float that summed up these steps would drift: between 16384 and 32768 seconds, adding .1
    // really adds about .0996, which loses about a minute. One point of tolerance is one second
    // here.
    for (int i = 0; i < 350000; ++i) stage.frame(.1f, false);
    EXPECT_NEAR(army->position().x, 35000, 1);
}

TEST_F(ParticleSources, RespectTheirLimitsAndCallOnFinishOnce) {
    Ref<Particles> source(scene->make<Particles>());
    source->style().rate = 100;
    source->style().total = 40;
    source->style().life = {1, 1};
    int finished = 0;
    source->onFinish([&] {
        ++finished;
        source->remove();
    });
    // 100 per second make 25 in .25 seconds. Another .1 would make 35, but `most` holds them at
    // 30. With a life of one second they are still there at .85, so onFinish has to wait.
    stage.frame(.25f, false);
    EXPECT_EQ(source->count(), 25);
    source->style().most = 30;
    stage.frame(.1f, false);
    EXPECT_EQ(source->count(), 30);
    source->stop();
    stage.frame(.5f, false);
    EXPECT_EQ(source->count(), 30);
    EXPECT_EQ(finished, 0);
    advance(3);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(source->inScene());

    auto* another = scene->make<Particles>();
    another->style() = source->style();
    another->style().most = 300;
    // 90 particles would be due by now and `most` allows 300, so it is `total` that limits them to
    // 40.
    stage.frame(.9f, false);
    EXPECT_EQ(another->count(), 40);
}

TEST_F(Skeletons, AreHitWhereTheAnimationHasMovedTheirParts) {
    write("skeletons/arm.svg", R"svg(<svg viewBox="-50 -100 100 100">
        <g transform="translate(0 -50)">
            <animateTransform class="wave" type="rotate" values="0; 90; 0" keyTimes="0; 0.25; 1" dur="4s"/>
            <g transform="translate(30 0)">
                <image href="hand.png" x="-5" y="-5" width="10" height="10"/>
            </g>
        </g>
    </svg>)svg");
    // In SVG y grows downwards, on the stage upwards. The foot is the origin, in the middle of the
    // lower edge of the viewBox, and the hand is 50 above it and 30 to the right.
    auto* arm = scene->make<Skeleton>("arm", "wave");
    arm->setPosition({500, 500});
    auto touches = [&](Vec2 fromFoot) { return arm->hit(arm->toLocal(Vec2{500, 500} + fromFoot)); };
    EXPECT_TRUE(touches({30, 50}));
    EXPECT_FALSE(touches({-30, 50}));
    arm->setMirrored(true);
    EXPECT_TRUE(touches({-30, 50}));
    // The keyTime .25 of 4 seconds is reached after one second. The hand then hangs 30 below its
    // joint, which is 50 above the foot, hence {0, 20}. Three more seconds complete the round.
    arm->advance(1);  // turns the mirrored arm a quarter counterclockwise
    EXPECT_TRUE(touches({0, 20}));
    EXPECT_FALSE(touches({-30, 50}));
    arm->advance(3);
    EXPECT_TRUE(touches({-30, 50}));
}

TEST_F(Skeletons, ReportFaultsWithFileAndLineAndShowTheRest) {
    auto& messages = complaints();
    write("skeletons/faulty.svg", R"svg(<svg viewBox="0 0 10 10">
        <image href="hand.png" width="10" height="10"/>
        <path d="M0,0"/>
        <g><animateTransform type="rotate" values="0; 1" keyTimes="0" dur="1s"/></g>
    </svg>)svg");
    EXPECT_TRUE(scene->make<Skeleton>("faulty")->hit({5, 5}));
    EXPECT_THAT(messages, Contains("skeletons/faulty.svg:3: a skeleton has no path"));
    EXPECT_THAT(messages, Contains("skeletons/faulty.svg:4: an animation needs dur, values and as many rising keyTimes"));
    EXPECT_TRUE(scene->make<Skeleton>("missing")->hit({24, 24}));
    EXPECT_THAT(messages, Contains("skeletons/missing.svg: no such file"));
}

TEST_F(TileMaps, ConvertTilesToPointsAndBackEvenOutsideTheMap) {
    // The width is (3 + 2) * 100 and the height (3 + 2) * 50. Tile {x, y} has its middle at {200 +
    // 100 * (x - y), 200 - 50 * (x + y)}.
    auto* map = scene->make<TileMap>(3, 2, Size{200, 100});
    EXPECT_EQ(map->size(), (Size{500, 250}));
    EXPECT_EQ(map->middleOf({0, 0}), (Vec2{200, 200}));  // the topmost tile; a higher x is further down to the right
    EXPECT_EQ(map->middleOf({1, 0}), (Vec2{300, 150}));
    EXPECT_EQ(map->middleOf({0, 1}), (Vec2{100, 150}));
    for (int x = -3; x < 6; ++x)
        for (int y = -3; y < 6; ++y)
            for (Vec2 off : {Vec2{0, 0}, Vec2{90, 0}, Vec2{-90, 0}, Vec2{0, 45}, Vec2{0, -45}})
                EXPECT_EQ(map->tileAt(map->middleOf({x, y}) + off), (Tile{x, y}));

    Tile tapped{-1, -1};
    map->onTap([&](Tile tile) { tapped = tile; });
    stage.touchDown(0, {300, 150});
    stage.touchUp(0, {300, 150});
    EXPECT_EQ(tapped, (Tile{1, 0}));
}

TEST_F(TileLayers, FindAndRemoveNodesByTileAndTag) {
    auto* map = scene->make<TileMap>(3, 2, Size{200, 100});
    TileLayer* layer = map->addLayer(2);
    enum { forest = 100, city = 201, sign = 700 };
    Node* near = layer->put(engine::make<Node>(), {2, 1}, city);
    Node* far = layer->put(engine::make<Node>(), {0, 0}, city);
    Node* wood = layer->put(engine::make<Node>(), {2, 1}, forest);
    layer->put(engine::make<Node>(), {2, 1}, sign);
    EXPECT_EQ(layer->at({2, 1}, city), near);
    EXPECT_EQ(layer->at({1, 1}, city), nullptr);
    // The tag decides the order first, so the forest precedes both cities although it was added
    // later. With equal tags, the tile further up comes first.
    EXPECT_EQ(layer->children()[0].get(), wood);
    EXPECT_EQ(layer->children()[1].get(), far);
    far->remove();
    EXPECT_EQ(layer->at({0, 0}, city), nullptr);
    // clearAt() spares the given tag and removes the rest of the tile, here a city and the sign.
    // removeAt() removes the given tag.
    layer->clearAt({2, 1}, forest);
    EXPECT_EQ(layer->children().size(), 1);
    EXPECT_EQ(layer->at({2, 1}, forest), wood);
    layer->removeAt({2, 1}, forest);
    EXPECT_EQ(layer->children().size(), 0);
}

}  // namespace

/*
 * Draws through the one shared Stage in a real window and checks the result. The first test reads
 * the pixels back and looks for any that a stretched white texture failed to cover. The second
 * changes a tree of nodes at random, lets the stage draw some frames and then asks it whether its
 * draw cache is still valid. Each test opens the window and shows a scene of its own before it
 * draws.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/Stage.h"

using namespace engine;

namespace {

// Fills its bounds with a 9 by 9 texture. Borders of 3 on each side split it into nine pieces of 3
// by 3, whose seams are what the test looks at.
class NineSliceNode : public Node {
 public:
    explicit NineSliceNode(Ref<Texture> texture) : texture(texture) {}
    void draw(Canvas& canvas) override { canvas.nineSlice({texture, {0, 0, 9, 9}, 1, {3, 3, 3, 3}}, bounds()); }

 private:
    Ref<Texture> texture;
};

// Uses SDL's software renderer. It rounds to whole pixels, which could leave gaps between the pieces.
TEST(Canvas, DrawsNineSlicesWithoutGaps) {
    Stage& stage = Stage::get();
    // SDL reads this hint when it creates a renderer, so it must be set before the window opens.
    // It is reset afterwards, or later renderers in this process would follow it too.
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
    ASSERT_TRUE(stage.openWindow({422, 704, "test", false}));
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    stage.show(make<Node>());
    auto texture = Texture::empty(9, 9);
    std::vector<Uint32> white(81, 0xffffffff), pixels(422 * 704);
    // A row takes 36 bytes, 9 pixels of 4 bytes. White with full alpha is the same in any channel
    // order, so the comparison below needs no conversion.
    texture->update({0, 0, 9, 9}, white.data(), 36);
    Node* frame = stage.scene()->make<NineSliceNode>(texture);
    // The uneven steps give the edges ever new fractions of a pixel, and so different roundings.
    // The last frame, at i = 59, spans 321.83 to 592.93 across and 694.7 to 1052 upwards. The
    // pixel loops don't clamp, so frames must stay inside the window.
    for (int i = 0; i < 60; ++i) {
        frame->setPosition({300 + i * .37f, 500 + i * 3.3f});
        frame->setSize({100 + i * 2.9f, 80 + i * 4.7f});
        stage.frame(0);
        SDL_RenderReadPixels(stage.renderer(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(), 422 * 4);
        float k = stage.pixelsPerPoint(), high = stage.size().h;
        Rect box = frame->worldBounds();
        int darkPixels = 0;
        // Nodes count y upwards from the bottom, pixel rows downwards from the top, hence the
        // subtraction from the height. Two pixels are left out at each side, as rounding may move
        // the outer edge; only gaps inside matter.
        for (int y = int((high - box.y - box.h) * k) + 2; y < int((high - box.y) * k) - 2; ++y)
            for (int x = int(box.x * k) + 2; x < int((box.x + box.w) * k) - 2; ++x)
                darkPixels += pixels[size_t(y * 422 + x)] != 0xffffffff;
        ASSERT_EQ(darkPixels, 0) << "pixels of a frame at " << box.x << ", " << box.y;
    }
    stage.show(make<Node>());  // the window stays open, since the graphics driver leaks memory when it closes
    stage.frame(0, false);
}

// Changes nodes at random, and draws frames in between. What is drawn from a cache must look the same as a new drawing.
TEST(DrawCache, MatchesAFreshDrawingAfterRandomChanges) {
    Stage& stage = Stage::get();
    ASSERT_TRUE(stage.openWindow({96, 160, "test", false}));
    auto scene = make<Node>();
    stage.show(scene);
    // A fixed seed, so that a failure can be repeated with the same build. One more or one less
    // call of random changes everything that follows.
    std::mt19937 generator(20);
    auto random = [&](int count) { return int(generator() % unsigned(count)); };
    auto randomPoint = [&] { return Vec2{float(random(1100) - 50), float(random(1700) - 50)}; };
    auto randomColor = [&] {
        // Two colors in three are opaque, the rest have a random alpha.
        return Color{uint8_t(random(256)), uint8_t(random(256)), uint8_t(random(256)), uint8_t(random(3) ? 255 : random(256))};
    };
    // Weak, because changes destroy nodes while their entries stay in the list.
    std::vector<Weak<Node>> nodes{scene.get()};
    // Tries until it meets a living node. This ends because the scene is in the list and stays
    // alive throughout the test.
    auto randomNode = [&] {
        for (;;)
            if (Node* node = nodes[size_t(random(int(nodes.size())))].get()) return node;
    };
    // The return type is spelled out because the branches return references to different classes.
    // Half of the cases, 6 to 11, give a plain color box.
    auto makeRandomNode = [&]() -> Ref<Node> {
        switch (random(12)) {
            case 0:
            case 1:
            case 2:
                return make<Node>();
            case 3: {
                auto button = make<Button>();
                button->make<ColorBox>(randomColor())->setSize({80, 80});
                return button;
            }
            case 4:
                return make<Label>("text");
            case 5: {
                auto view = make<ScrollView>(ScrollView::Direction::both);
                view->content().setSize({900, 900});
                // The box inside the view is listed as well, so that changes also hit scrolled
                // content.
                nodes.emplace_back(view->content().make<ColorBox>(randomColor()));
                return view;
            }
            default:
                return make<ColorBox>(randomColor());
        }
    };
    auto addNode = [&] {
        Node* parent = random(2) ? randomNode() : scene.get();
        Node* node = parent->add(makeRandomNode(), random(5) - 2);
        node->setSize({float(random(500)), float(random(500))});
        node->setPosition(parent == scene.get() ? randomPoint() : Vec2{float(random(300)), float(random(300))});
        nodes.emplace_back(node);
    };
    for (int i = 0; i < 40; ++i) addNode();

    const std::vector<std::pair<const char*, std::function<void(Node&)>>> changes{
        {"moves",
         [&](Node& node) {
             node.setPosition(node.parent() == scene.get() ? randomPoint() : Vec2{float(random(300)), float(random(300))});
         }},
        {"grows",
         [&](Node& node) {
             node.setSize({float(random(400)), float(random(400))});
         }},
        {"is scaled", [&](Node& node) { node.setScale(.5f + float(random(10)) / 10); }},
        {"is turned", [&](Node& node) { node.setRotation(float(random(4) * 90)); }},
        {"is dyed", [&](Node& node) { node.setColor(randomColor()); }},
        {"fades", [&](Node& node) { node.setOpacity(std::min(1.f, float(random(6)) / 3)); }},
        {"is hidden or shown", [&](Node& node) { node.setVisible(random(4)); }},
        {"changes its place among others", [&](Node& node) { node.setZ(random(5) - 2); }},
        {"clips", [&](Node& node) { node.setClipping(!random(6)); }},
        {"floats", [&](Node& node) { node.setFloating(!random(8)); }},
        {"gathers", [&](Node& node) { node.setGathering(!random(8)); }},
        {"is pressed, scrolled or written anew",
         [&](Node& node) {
             if (auto* button = dynamic_cast<Button*>(&node))
                 random(2) ? void(button->touchBegan({})) : button->touchCancelled({});
             if (auto* view = dynamic_cast<ScrollView*>(&node)) view->setOffset({float(random(300)), float(random(300))});
             if (auto* label = dynamic_cast<Label*>(&node)) label->setText(std::to_string(random(1000)));
         }},
        {"is disabled or enabled",
         [&](Node& node) {
             if (auto* button = dynamic_cast<Button*>(&node)) button->setEnabled(!button->enabled());
         }},
        {"is seen in another window", [&](Node&) { stage.resize(random(2) ? 96 : 60, random(2) ? 160 : 100); }},
        {"is away for a while",
         [&](Node&) {
             stage.push(make<Node>());
             stage.frame(0);
             stage.pop();
         }},
        {"goes",
         [&](Node& node) {
             // The node may be destroyed here and must not be used afterwards. Its children leave
             // the tree with it, while just one new node replaces them.
             node.remove();
             addNode();
         }},
        {"goes elsewhere",
         [&](Node& node) {
             Node* to = randomNode();
             // Walks from the target up to the root. If the node itself is on that path, moving it
             // would put it inside its own subtree, so nothing is done.
             for (Node* up = to; up; up = up->parent())
                 if (up == &node) return;
             to->add(node.detach(), random(5) - 2);
         }},
    };
    std::string lastChanges;
    for (int round = 0; round < 400; ++round) {
        for (int i = random(3); i >= 0; --i) {
            Node* node = randomNode();
            // The scene has to stay the root: several changes remove a node or move it to another
            // parent.
            if (node == scene.get()) continue;
            auto& [what, change] = changes[size_t(random(int(changes.size())))];
            // Noted before the change runs, newest first, with the older text cut to 200
            // characters.
            lastChanges = std::string(what) + "; " + lastChanges.substr(0, 200);
            change(*node);
        }
        // Removals can take whole subtrees, so the scene is topped up by one node a round while it
        // has fewer than 20 children.
        if (scene->children().size() < 20) addNode();
        // Two rounds in three draw 0 to 3 frames, so changes can also pile up undrawn. The others
        // draw 80, a long time without any change.
        for (int frames = random(3) ? random(4) : 80; frames > 0; --frames) stage.frame(0);
        ASSERT_TRUE(stage.isDrawCacheValid()) << "in round " << round << ", last of all a node " << lastChanges;
    }
}

}  // namespace

#include <gtest/gtest.h>

#include <random>

#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/Stage.h"

using namespace engine;

namespace {

class Frame : public Node {
 public:
    explicit Frame(Ref<Texture> texture) : texture(texture) {}
    void draw(Canvas& canvas) override { canvas.nineSlice({texture, {0, 0, 9, 9}, 1, {3, 3, 3, 3}}, bounds()); }

 private:
    Ref<Texture> texture;
};

// Uses SDL's software renderer. It rounds to whole pixels, which could leave gaps between the pieces.
TEST(Drawing, LeavesNoCracksBetweenThePiecesOfAFrame) {
    Stage& stage = Stage::get();
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
    ASSERT_TRUE(stage.openWindow({422, 704, "test", false}));
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    stage.show(make<Node>());
    auto texture = Texture::empty(9, 9);
    std::vector<Uint32> white(81, 0xffffffff), seen(422 * 704);
    texture->update({0, 0, 9, 9}, white.data(), 36);
    Node* frame = stage.scene()->make<Frame>(texture);
    for (int i = 0; i < 60; ++i) {
        frame->setPosition({300 + i * .37f, 500 + i * 3.3f});
        frame->setSize({100 + i * 2.9f, 80 + i * 4.7f});
        stage.frame(0);
        SDL_RenderReadPixels(stage.renderer(), nullptr, SDL_PIXELFORMAT_RGBA32, seen.data(), 422 * 4);
        float k = stage.pixelsPerPoint(), high = stage.size().h;
        Rect box = frame->worldBounds();
        int dark = 0;
        for (int y = int((high - box.y - box.h) * k) + 2; y < int((high - box.y) * k) - 2; ++y)
            for (int x = int(box.x * k) + 2; x < int((box.x + box.w) * k) - 2; ++x)
                dark += seen[size_t(y * 422 + x)] != 0xffffffff;
        ASSERT_EQ(dark, 0) << "pixels of a frame at " << box.x << ", " << box.y;
    }
    stage.show(make<Node>());  // the window stays open, since the graphics driver leaks memory when it closes
    stage.frame(0, false);
}

// Changes nodes at random, and draws frames in between. What is drawn from a cache must look the same as a new drawing.
TEST(Drawing, RemembersOnlyWhatIsStillSo) {
    Stage& stage = Stage::get();
    ASSERT_TRUE(stage.openWindow({96, 160, "test", false}));
    auto scene = make<Node>();
    stage.show(scene);
    std::mt19937 random(20);
    auto any = [&](int count) { return int(random() % unsigned(count)); };
    auto point = [&] { return Vec2{float(any(1100) - 50), float(any(1700) - 50)}; };
    auto paint = [&] { return Color{uint8_t(any(256)), uint8_t(any(256)), uint8_t(any(256)), uint8_t(any(3) ? 255 : any(256))}; };
    std::vector<Weak<Node>> nodes{scene.get()};
    auto pick = [&] {
        for (;;)
            if (Node* node = nodes[size_t(any(int(nodes.size())))].get()) return node;
    };
    auto sort = [&]() -> Ref<Node> {
        switch (any(12)) {
            case 0:
            case 1:
            case 2:
                return make<Node>();
            case 3: {
                auto button = make<Button>();
                button->make<ColorBox>(paint())->setSize({80, 80});
                return button;
            }
            case 4:
                return make<Label>("text");
            case 5: {
                auto view = make<ScrollView>(ScrollView::Direction::both);
                view->content().setSize({900, 900});
                nodes.emplace_back(view->content().make<ColorBox>(paint()));
                return view;
            }
            default:
                return make<ColorBox>(paint());
        }
    };
    auto grow = [&] {
        Node* parent = any(2) ? pick() : scene.get();
        Node* node = parent->add(sort(), any(5) - 2);
        node->setSize({float(any(500)), float(any(500))});
        node->setPosition(parent == scene.get() ? point() : Vec2{float(any(300)), float(any(300))});
        nodes.emplace_back(node);
    };
    for (int i = 0; i < 40; ++i) grow();

    const std::vector<std::pair<const char*, std::function<void(Node&)>>> changes{
        {"moves",
         [&](Node& node) {
             node.setPosition(node.parent() == scene.get() ? point() : Vec2{float(any(300)), float(any(300))});
         }},
        {"grows",
         [&](Node& node) {
             node.setSize({float(any(400)), float(any(400))});
         }},
        {"is scaled", [&](Node& node) { node.setScale(.5f + float(any(10)) / 10); }},
        {"is turned", [&](Node& node) { node.setRotation(float(any(4) * 90)); }},
        {"is dyed", [&](Node& node) { node.setColor(paint()); }},
        {"fades", [&](Node& node) { node.setOpacity(std::min(1.f, float(any(6)) / 3)); }},
        {"is hidden or shown", [&](Node& node) { node.setVisible(any(4)); }},
        {"changes its place among others", [&](Node& node) { node.setZ(any(5) - 2); }},
        {"clips", [&](Node& node) { node.setClipping(!any(6)); }},
        {"floats", [&](Node& node) { node.setFloating(!any(8)); }},
        {"gathers", [&](Node& node) { node.setGathering(!any(8)); }},
        {"is pressed, scrolled or written anew",
         [&](Node& node) {
             if (auto* button = dynamic_cast<Button*>(&node)) any(2) ? void(button->touchBegan({})) : button->touchCancelled({});
             if (auto* view = dynamic_cast<ScrollView*>(&node)) view->setOffset({float(any(300)), float(any(300))});
             if (auto* label = dynamic_cast<Label*>(&node)) label->setText(std::to_string(any(1000)));
         }},
        {"is disabled or enabled",
         [&](Node& node) {
             if (auto* button = dynamic_cast<Button*>(&node)) button->setEnabled(!button->enabled());
         }},
        {"is seen in another window", [&](Node&) { stage.resize(any(2) ? 96 : 60, any(2) ? 160 : 100); }},
        {"is away for a while",
         [&](Node&) {
             stage.push(make<Node>());
             stage.frame(0);
             stage.pop();
         }},
        {"goes",
         [&](Node& node) {
             node.remove();
             grow();
         }},
        {"goes elsewhere",
         [&](Node& node) {
             Node* to = pick();
             for (Node* up = to; up; up = up->parent())
                 if (up == &node) return;
             to->add(node.detach(), any(5) - 2);
         }},
    };
    std::string story;
    for (int round = 0; round < 400; ++round) {
        for (int i = any(3); i >= 0; --i) {
            Node* node = pick();
            if (node == scene.get()) continue;
            auto& [what, change] = changes[size_t(any(int(changes.size())))];
            story = std::string(what) + "; " + story.substr(0, 200);
            change(*node);
        }
        if (scene->children().size() < 20) grow();
        for (int frames = any(3) ? any(4) : 80; frames > 0; --frames) stage.frame(0);
        ASSERT_TRUE(stage.isDrawCacheValid()) << "in round " << round << ", last of all a node " << story;
    }
}

}  // namespace

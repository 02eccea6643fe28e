/*
 * Builds a random tree of nodes, then changes it for 400 rounds and after each round asks the
 * stage whether what it remembers is still right. The lambdas share one random generator and a
 * list of weak node references: one picks a living node, one adds a new node, and a table pairs
 * each kind of change with its words for the failure message. The scene itself is passed over when
 * changes are made, so the tree keeps its root.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Stage.h"

using namespace engine;

namespace {

// Changes nodes in any way and order, with frames in between. Whatever is drawn from memory must look as if it were drawn anew.
TEST(Drawing, RemembersOnlyWhatIsStillSo) {
    Stage& stage = Stage::get();
    ASSERT_TRUE(stage.openWindow({96, 160, "test", false}));
    auto scene = make<Node>();
    stage.show(scene);
    // The fixed seed gives each run of the same build the same nodes and changes, so a failing
    // round can be repeated.
    std::mt19937 random(20);
    auto any = [&](int count) { return int(random() % unsigned(count)); };
    auto point = [&] { return Vec2{float(any(1100) - 50), float(any(1700) - 50)}; };
    auto paint = [&] { return Color{uint8_t(any(256)), uint8_t(any(256)), uint8_t(any(256)), uint8_t(any(3) ? 255 : any(256))}; };
    std::vector<Weak<Node>> nodes{scene.get()};
    // Nodes that have been removed leave empty references behind, which are passed over. The loop
    // ends because the scene is the first entry and stays alive.
    auto pick = [&] {
        for (;;)
            if (Node* node = nodes[size_t(any(int(nodes.size())))].get()) return node;
    };
    auto grow = [&] {
        Node* parent = any(2) ? pick() : scene.get();
        Node* node = any(3) ? parent->add<Node>(make<Fill>(paint()), any(5) - 2) : parent->make<Node>();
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
        {"goes", [&](Node& node) { node.remove(), grow(); }},
        {"goes elsewhere",
         [&](Node& node) {
             Node* to = pick();
             // A target inside the node's own subtree would make the node its own ancestor, so
             // such a move is dropped.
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
            // The newest change comes first, so cutting at 200 characters loses the oldest.
            story = std::string(what) + "; " + story.substr(0, 200);
            change(*node);
        }
        if (scene->children().size() < 20) grow();
        // Two of three rounds draw 0 to 3 frames, the others 80. With 0, the changes of several
        // rounds pile up before the next frame.
        for (int frames = any(3) ? any(4) : 80; frames > 0; --frames) stage.frame(0);
        ASSERT_TRUE(stage.remembersWell()) << "in round " << round << ", last of all a node " << story;
    }
}

}  // namespace

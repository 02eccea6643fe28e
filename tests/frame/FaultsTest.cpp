/*
 * Builds a scene with known layout mistakes beside similar nodes that are in order, and compares
 * the complete list of reported faults with the expected one. Texts are checked before the buttons
 * are added, so the first list holds faults of texts only. Because whole lists are compared, a
 * fault reported for a correct node fails the test too.
 */
#include <gmock/gmock.h>

#include "engine/Button.h"
#include "engine/Stage.h"
#include "game/Vosk.h"
#include "tools/layouts/Faults.h"

using engine::Label, engine::Node;

namespace {

// Anchors the node at its corner, so that the box gives the corner's position and not the middle.
// A box without a width leaves the size alone, which lets a label keep the size of its text.
template <class T, class... Args>
T& put(Node& on, const char* name, engine::Rect box, Args&&... args) {
    T* node = on.make<T>(std::forward<Args>(args)...);
    node->setName(name);
    node->setAnchor({0, 0});
    node->setPosition({box.x, box.y});
    if (box.w) node->setSize({box.w, box.h});
    return *node;
}

std::string listed(const std::vector<Fault>& faults) {
    std::string list;
    for (auto& fault : faults) list += fault.place + " " + fault.what + "\n";
    return list;
}

}  // namespace

TEST(Faults, IncludeTextsThatDoNotFitAndButtonsHardToTap) {
    Vosk::findAssets(".");
    Vosk::setLanguage("Chn");
    auto& stage = engine::Stage::get();
    stage.resize(960, 1600);
    auto scene = engine::make<Node>();
    stage.show(scene);

    Node& card = put<engine::NineSlice>(*scene, "card", {100, 1000, 300, 200});
    put<Label>(card, "fits", {20, 20}, "Bauzeit");
    put<Label>(card, "wide", {20, 140}, "Beschleunigung der Bauzeit");
    put<Label>(*scene, "out", {900, 500}, "Bauzeit");
    put<Label>(*scene, "below", {100, 700}, "Bauzeit");
    put<Label>(*scene, "upon", {120, 704}, "Forschung");
    put<Label>(*scene, "cut", {100, 300}, "Beschleunigung").setMaxSize({60, 30}, false);
    constexpr engine::Size narrow{120, 30};
    put<Label>(*scene, "small", {400, 300}, "Beschleunigung", engine::TextStyle{.size = 20}).setMaxSize(narrow, false);
    // Same text, size and limits as "small", but its style allows shrinking to .5, so it is not
    // reported.
    put<Label>(*scene, "player", {600, 300}, "Beschleunigung", engine::TextStyle{.size = 20, .smallest = .5f})
        .setMaxSize(narrow, false);
    EXPECT_EQ(listed(Faults::ofTexts(*scene, true)),
              "wide a text leaves its box\nout a text leaves the screen\nupon a text lies on \"Bauzeit\"\ncut a text is cut\n"
              "small a text is too small\n");

    // The boxes end at 1040 and begin at 1044, yet "first" counts as half covered: the check
    // considers more than the drawn box. The equally low "alone" has no neighbour and passes.
    put<engine::Button>(*scene, "first", {500, 1000, 200, 40});
    put<engine::Button>(*scene, "second", {500, 1044, 200, 40});
    put<engine::Button>(*scene, "alone", {500, 800, 40, 40});
    put<engine::Button>(*scene, "lost", {-100, 800, 200, 90});
    EXPECT_EQ(listed(Faults::ofTouches(*scene)), "first is half covered\nlost can be tapped, but leaves the screen\n");
    stage.show(engine::make<Node>());
}

/*
 * Draws the effects of the workbench. A spark is a particle node added to the bench itself, so it
 * can cross from an input to the result; the stars belong to the layout and are only shown, hidden
 * and coloured.
 */
#include "game/Forge/ForgeBench.h"

#include "engine/Action.h"
#include "engine/Layout.h"
#include "engine/Particles.h"
#include "game/Core/Texts.h"

using engine::Color, engine::Particles;

namespace {

void tint(Particles& particles, int quality) {
    static const Color colors[] = {{26, 26, 26}, {255, 255, 255}, {40, 230, 40}, {0, 85, 230}, {255, 50, 255}, {255, 170, 38}};
    // Qualities 1 to 6 pick entries 0 to 5; others, such as 0, get the first colour.
    Color color = colors[quality >= 1 && quality <= int(std::size(colors)) ? quality - 1 : 0], faded = color;
    faded.a = 0;
    particles.style().colors = {color, color, faded};
}

}  // namespace

engine::Node& ForgeBench::place(int number) const { return bench.get(fillText("itemNode_%d", number)); }

void ForgeBench::sendSpark(int from, int quality, float seconds) const {
    // The places are converted to the bench's coordinates, in which the spark moves.
    auto middleOf = [this](int number) { return bench.toLocal(place(number).worldBounds().middle()); };
    auto* spark = static_cast<Particles*>(bench.add(engine::Layout::load("forgeSpark.lyt", {0, 0}), 1));
    tint(*spark, quality);
    spark->setPosition(middleOf(from));
    spark->removeWhenFinished();
    spark->run(engine::sequence(engine::moveTo(seconds, middleOf(RESULT)), engine::call([spark] { spark->stop(); })));
}

void ForgeBench::glow(int quality) const {
    auto& stars = bench.get<Particles>("particle");
    stars.setVisible(quality > 0);
    tint(stars, quality);
}

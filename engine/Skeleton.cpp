/*
 * Draws a jointed figure described by an SVG file. `RigReader` turns the file into a `Rig`, a flat
 * list of parts with their animation tracks, which `rigOf` caches and all figures of that name
 * share. A `Skeleton` adds its own state: slots with pictures and dyes, the chosen animation and
 * the time. `pose` computes a matrix and a colour per part for that time, and `draw` and `hit`
 * call it before they use `poses`. Parents must come before their children in the list, since
 * `pose` makes a single pass.
 */
#include "engine/Skeleton.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "engine/Canvas.h"
#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/XmlFile.h"

namespace engine {

// All positions are in the file's coordinates, whose y runs down.
struct Skeleton::Rig {
    using Values = std::array<float, 4>;
    enum class Kind { translate, rotate, scale, opacity, color };

    // The animation of one property of a part.
    struct Track {
        Kind kind;
        int animation;  // -1: runs always
        float seconds;
        // As long as `values`, not empty and never falling; `readTrack` refuses other tracks, and
        // `at` relies on it.
        std::vector<float> times;  // from 0 to 1
        std::vector<Values> values;

        // Repeats the track endlessly and blends linearly between neighbouring keys. With 2
        // seconds, times 0, .5, 1 and values 0, 10, 0, time 2.5 is 1.25 rounds, so the share is
        // .25, halfway to the second key: 5.
        Values at(double time) const {
            double rounds = time / seconds;
            float share = float(rounds - std::floor(rounds));
            // The first key later than `share`. The key before it is not later, so the division
            // below never gets 0, even if two keys have the same time; such a pair makes a sudden
            // jump.
            size_t next = std::upper_bound(times.begin(), times.end(), share) - times.begin();
            if (next == 0 || next == times.size()) return values[next ? next - 1 : 0];
            float k = (share - times[next - 1]) / (times[next] - times[next - 1]);
            Values now;
            for (size_t i = 0; i < now.size(); ++i) now[i] = values[next - 1][i] + (values[next][i] - values[next - 1][i]) * k;
            return now;
        }
    };

    struct Part {
        // Index in `parts`, always smaller than the part's own; -1 at the top level.
        int parent;
        std::string name, picture;  // a bone has no picture
        Affine rest;
        float opacity = 1;
        Rect box;  // a width or height of 0 means that of the picture
        std::vector<Track> tracks;
    };

    Rect view{-24, -48, 48, 48};
    std::vector<Part> parts;
    // A name's index here is the number that tracks store in `animation`.
    std::vector<std::string> animations;

    int animation(std::string_view name) const {
        auto found = std::find(animations.begin(), animations.end(), name);
        return found == animations.end() ? -1 : int(found - animations.begin());
    }
};

namespace {

using Rig = Skeleton::Rig;
using Kind = Rig::Kind;
using Values = Rig::Values;

Affine transform(Kind kind, const Values& v) {
    if (kind == Kind::translate) return {1, 0, 0, 1, v[0], v[1]};
    if (kind == Kind::scale) return {v[0], 0, 0, v[1], 0, 0};
    float angle = v[0] * float(M_PI) / 180, cos = std::cos(angle), sin = std::sin(angle);
    if (v[1] == 0 && v[2] == 0) return {cos, sin, -sin, cos, 0, 0};
    // Read from right to left: brings the centre to the origin, turns, and moves it back, so that
    // the point (v[1], v[2]) stays where it is.
    return Affine{1, 0, 0, 1, v[1], v[2]} * Affine{cos, sin, -sin, cos, 0, 0} * Affine{1, 0, 0, 1, -v[1], -v[2]};
}

// Clamps before rounding, so that 255 does not wrap around to 0.
uint8_t byte(float value) { return uint8_t(std::clamp(value, 0.f, 255.f) + .5f); }

// Returns the colour by which a picture is multiplied to be tinted.
Color dye(Color c) {
    // Blends from white to the colour by its alpha. A value of 55 with alpha 128 gives 155; alpha
    // 0 gives white, which changes nothing.
    auto mix = [&](int value) { return uint8_t(255 + (value - 255) * c.a / 255); };
    return {mix(c.r), mix(c.g), mix(c.b), 255};
}

class RigReader {
 public:
    RigReader(const XmlFile& file, Rig& rig) : file(file), rig(rig) {
        pugi::xml_node svg = file.root();
        if (auto box = numbers(svg, svg.attribute("viewBox").value()); box.size() == 4 && box[2] > 0 && box[3] > 0)
            rig.view = {box[0], box[1], box[2], box[3]};
        else file.complain(svg, "a skeleton needs a viewBox=\"x y width height\"");
        readChildren(svg, -1);
    }

 private:
    // Reads numbers separated by blanks or commas. At the first thing that is no number it
    // complains and returns what it has so far.
    std::vector<float> numbers(pugi::xml_node where, const char* text) const {
        std::vector<float> all;
        for (const char* at = text; *at;) {
            char* end;
            float value = std::strtof(at, &end);
            if (end == at) {
                file.complain(where, "numbers expected, not \"" + std::string(at) + "\"");
                break;
            }
            all.push_back(value);
            // Blanks at the end must be skipped here, or `strtof` would find no number after them
            // and cause a complaint.
            at = end;
            while (*at == ' ' || *at == ',') ++at;
        }
        return all;
    }

    // Missing numbers become 0 and those after the fourth are dropped. A single scale factor holds
    // for both axes, and "#ff8000" becomes 255, 128, 0.
    Values values(pugi::xml_node where, Kind kind, const std::string& text) const {
        Values v{};
        if (size_t mark = text.find('#'); kind == Kind::color && mark != text.npos) {
            unsigned long rgb = std::strtoul(text.c_str() + mark + 1, nullptr, 16);
            return {float(rgb >> 16 & 255), float(rgb >> 8 & 255), float(rgb & 255), 0};
        }
        auto given = numbers(where, text.c_str());
        std::copy_n(given.begin(), std::min(given.size(), v.size()), v.begin());
        if (kind == Kind::scale && given.size() == 1) v[1] = v[0];
        return v;
    }

    // Leaves `kind` unset if it returns false, so callers must check the result first.
    bool kindOf(pugi::xml_node where, std::string_view word, Kind& kind) const {
        static const std::map<std::string_view, Kind> kinds = {{"translate", Kind::translate},
                                                               {"rotate", Kind::rotate},
                                                               {"scale", Kind::scale},
                                                               {"opacity", Kind::opacity},
                                                               {"color", Kind::color}};
        auto found = kinds.find(word);
        if (found == kinds.end()) {
            file.complain(where, "a skeleton does not support " + std::string(word));
            return false;
        }
        kind = found->second;
        return true;
    }

    // Parses the attribute `transform`, such as "translate(3 4) rotate(30)".
    Affine rest(pugi::xml_node xml) const {
        Affine all;
        std::string_view text = xml.attribute("transform").value();
        for (size_t open; (open = text.find('(')) != text.npos;) {
            // Without a closing bracket the last character takes its place, which keeps `close +
            // 1` within the text.
            size_t close = std::min(text.find(')', open), text.size() - 1);
            std::string_view word = text.substr(0, open);
            word.remove_prefix(std::min(word.find_first_not_of(" ,"), word.size()));
            Kind kind;
            // Appends on the right, so the last operation listed acts on the picture first:
            // "translate(3 4) rotate(30)" turns it and then moves it.
            if (kindOf(xml, word, kind))
                all = all * transform(kind, values(xml, kind, std::string(text.substr(open + 1, close - open - 1))));
            text.remove_prefix(close + 1);
        }
        return all;
    }

    void readTrack(pugi::xml_node xml, Rig::Part& part) {
        Rig::Track track{};
        bool moves = std::string_view(xml.name()) == "animateTransform";
        if (!kindOf(xml, xml.attribute(moves ? "type" : "attributeName").value(), track.kind)) return;
        std::string name = xml.attribute("class").value(), duration = xml.attribute("dur").value();
        track.animation = name.empty() ? -1 : rig.animation(name);
        // Several parts may use the same class; their tracks get the same number and play
        // together.
        if (!name.empty() && track.animation < 0) {
            track.animation = int(rig.animations.size());
            rig.animations.push_back(name);
        }
        // `strtof` stops at the unit, so "500ms" gives 500 * .001 = .5 and "2s" gives 2.
        track.seconds = std::strtof(duration.c_str(), nullptr) * (duration.ends_with("ms") ? .001f : 1);
        std::string text = xml.attribute("values").value();
        for (size_t from = 0, to; from < text.size(); from = to + 1) {
            to = std::min(text.find(';', from), text.size());
            track.values.push_back(values(xml, track.kind, text.substr(from, to - from)));
        }
        std::string times = xml.attribute("keyTimes").value();
        std::replace(times.begin(), times.end(), ';', ' ');
        track.times = numbers(xml, times.c_str());
        // Spreads the keys evenly if no times are given: three values get 0, .5 and 1. The `max`
        // avoids a division by 0 for a single value.
        if (track.times.empty())
            for (size_t i = 0; i < track.values.size(); ++i)
                track.times.push_back(float(i) / std::max<size_t>(1, track.values.size() - 1));
        if (track.seconds > 0 && !track.values.empty() && track.times.size() == track.values.size() &&
            std::is_sorted(track.times.begin(), track.times.end()))
            part.tracks.push_back(std::move(track));
        else file.complain(xml, "an animation needs dur, values and as many rising keyTimes");
    }

    void readChildren(pugi::xml_node xml, int parent) {
        for (pugi::xml_node child : xml.children()) {
            if (child.type() != pugi::node_element) continue;
            std::string_view kind = child.name();
            if (kind == "g" || kind == "image") {
                // The index is taken before the part is added and is passed on instead of a
                // reference, because the recursion makes `parts` grow and may move its elements.
                int number = int(rig.parts.size());
                Rig::Part part{parent,      child.attribute("id").value(),          child.attribute("href").value(),
                               rest(child), child.attribute("opacity").as_float(1), {},
                               {}};
                part.box = {child.attribute("x").as_float(), child.attribute("y").as_float(), child.attribute("width").as_float(),
                            child.attribute("height").as_float()};
                rig.parts.push_back(std::move(part));
                readChildren(child, number);
            } else if (kind == "animate" || kind == "animateTransform") {
                if (parent >= 0) readTrack(child, rig.parts[parent]);
            } else {
                file.complain(child, "a skeleton has no " + std::string(kind));
            }
        }
    }

    const XmlFile& file;
    Rig& rig;
};

// Reads a file once per name and keeps the rig until the program ends. A rig without parts, such
// as that of an unreadable file, gets one part with the picture "?", so that something shows.
std::shared_ptr<const Rig> rigOf(std::string_view name) {
    static std::map<std::string, std::shared_ptr<const Rig>, std::less<>> rigs;
    auto found = rigs.find(name);
    if (found != rigs.end()) return found->second;
    auto rig = std::make_shared<Rig>();
    XmlFile file("skeletons/" + std::string(name) + ".svg");
    if (file.root()) RigReader(file, *rig);
    if (rig->parts.empty()) rig->parts.push_back({-1, "", "?", {}, 1, {-24, -48, 48, 48}, {}});
    return rigs[std::string(name)] = rig;
}

}  // namespace

// Fills the cache ahead of time, so that the first figure need not wait for the file. Pictures are
// not requested yet.
void Skeleton::load(std::string_view name) { rigOf(name); }

Skeleton::Skeleton(std::string_view name, std::string_view first) : rig(rigOf(name)) {
    // Slots keep the order of the file, which is also the drawing order: later parts cover earlier
    // ones.
    for (size_t i = 0; i < rig->parts.size(); ++i) {
        const Rig::Part& part = rig->parts[i];
        if (part.picture.empty()) continue;
        const Picture& picture = Sheets::picture(part.picture);
        Rect box = part.box;
        Size own = picture.size();
        if (box.w <= 0) box.w = own.w;
        if (box.h <= 0) box.h = own.h;
        slots.push_back({i, picture, box, {}});
    }
    const Rect& view = rig->view;
    setSize({view.w, view.h});
    // Puts the file's origin at the node's position. For the view -24, -48, 48, 48 the anchor is
    // (.5, 0), the middle of the lower edge.
    setAnchor({-view.x / view.w, 1 + view.y / view.h});
    if (!first.empty()) play(first);
    setUpdating(true);
}

Skeleton::~Skeleton() = default;

void Skeleton::play(std::string_view name) {
    // With an unknown name this is -1, and just the tracks without a class keep running.
    animation = rig->animation(name);
    if (animation < 0) complain("a skeleton has no animation named " + std::string(name));
    time = 0;
    // No valid time, so `pose` computes anew even if the last pose was also at time 0.
    posed = -1;
    redraw();
}

void Skeleton::setPicture(std::string_view slot, std::string_view picture) {
    // Slots with this name all change, and their boxes stay, so a picture of another size is
    // stretched to fit.
    for (Slot& one : slots)
        if (rig->parts[one.part].name == slot) one.picture = Sheets::picture(picture);
    redraw();
}

void Skeleton::tint(std::string_view slot, Color color) {
    for (Slot& one : slots)
        if (rig->parts[one.part].name == slot) one.dye = dye(color);
    redraw();
}

// --- pose

// Converts the file's coordinates to those of this node.
Affine Skeleton::root() const {
    const Rect& view = rig->view;
    // Flips y, and when mirrored also x around the file's origin. The origin is where the anchor
    // lies, so a mirrored figure stays in place.
    return {mirrored ? -1.f : 1.f, 0, 0, -1, -view.x, view.y + view.h};
}

void Skeleton::pose() const {
    // `draw` and `hit` may both ask within one frame; the pose is computed once per time.
    if (posed == time) return;
    posed = time;
    poses.resize(rig->parts.size());
    for (size_t i = 0; i < poses.size(); ++i) {
        const Rig::Part& part = rig->parts[i];
        // Tracks add to the resting state in the order of the file; they do not replace it.
        Pose now{part.rest, {255, 255, 255, byte(part.opacity * 255)}};
        for (const Rig::Track& track : part.tracks) {
            if (track.animation >= 0 && track.animation != animation) continue;
            Values v = track.at(time);
            if (track.kind == Kind::opacity) now.color.a = byte(now.color.a * v[0]);
            else if (track.kind == Kind::color) now.color = now.color * Color{byte(v[0]), byte(v[1]), byte(v[2]), 255};
            else now.matrix = now.matrix * transform(track.kind, v);
        }
        // The parent's entry already holds its own ancestors, so one product is enough. Opacity
        // multiplies as well: half of a half is a quarter.
        if (part.parent >= 0) now = {poses[part.parent].matrix * now.matrix, poses[part.parent].color * now.color};
        poses[i] = now;
    }
}

bool Skeleton::hit(Vec2 local) const {
    pose();
    // Goes back from the node to the file's coordinates, and below from there into the part's own,
    // where its box is upright. Boxes count, not pixels, and parts with alpha 0 are left out.
    Vec2 at = root().inverse() * local;
    for (const Slot& slot : slots)
        if (poses[slot.part].color.a && slot.box.contains(poses[slot.part].matrix.inverse() * at)) return true;
    return false;
}

Rect Skeleton::visualBounds() const { return root().boundsOf(rig->view); }

void Skeleton::draw(Canvas& canvas) {
    Affine root = this->root();
    const Rect& view = rig->view;
    if (canvas.outside(root.boundsOf(view))) return;
    pose();
    const Texture* texture = nullptr;
    for (const Slot& slot : slots) {
        if (!slot.picture.texture) continue;
        // Announces a texture when it differs from the last one, so neighbouring slots from the
        // same sheet share one call.
        if (slot.picture.texture.get() != texture && !canvas.pieces(*(texture = slot.picture.texture.get()), root.boundsOf(view)))
            return;
        const Pose& now = poses[slot.part];
        const Rect& to = slot.box;
        // The file's y runs down, so the box starts at its lower edge and has a negative height.
        // Together with the flip in `root` this keeps the picture upright.
        canvas.piece(slot.picture.source, {to.x, to.y + to.h, to.w, -to.h}, root * now.matrix, now.color * slot.dye);
    }
}

void Skeleton::registerElement() {
    Layout::registerElement("skeleton", [](const Layout::Attributes& a) {
        auto figure = engine::make<Skeleton>(a.string("figure"), a.string("animation"));
        figure->setMirrored(a.flag("mirrored"));
        if (a.has("dye")) figure->tint(a.string("slot"), a.color("dye"));
        return figure;
    });
}

}  // namespace engine

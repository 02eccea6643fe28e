/*
 * Turns an XML layout into a tree of nodes, with element makers, parsed files, theme entries and
 * the translator in one shared reader. A load builds its root recursively: attributes are gathered
 * from the element, its styles and the theme, a registered maker creates the node, general
 * attributes are applied, children are added, and an optional finishing step runs. A `use` element
 * starts the same process on another file with its own arguments, while `repeat` builds its
 * children several times. Elements that cannot be built become placeholders, so the rest of the
 * screen still appears. Attribute strings may point into parsed files, so the cache must outlive a
 * running load.
 */
#include "engine/Layout.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <cstring>
#include <forward_list>
#include <map>
#include <memory>
#include <sstream>

#include "engine/AmountPicker.h"
#include "engine/Button.h"
#include "engine/CheckBox.h"
#include "engine/Constraints.h"
#include "engine/Files.h"
#include "engine/FrameAnimation.h"
#include "engine/Guard.h"
#include "engine/PanZoom.h"
#include "engine/Particles.h"
#include "engine/PatternLine.h"
#include "engine/ScrollingText.h"
#include "engine/Skeleton.h"
#include "engine/Stage.h"
#include "engine/TableView.h"
#include "engine/Tabs.h"
#include "engine/Timeline.h"
#include "engine/XmlFile.h"

namespace engine {

namespace {

struct Reader {
    // Each file is parsed once and kept until clearCache(). Elements and theme entries refer to
    // these documents without owning them.
    std::map<std::string, std::unique_ptr<XmlFile>, std::less<>> files;
    struct Kind {
        std::function<Ref<Node>(const Layout::Attributes&)> make;
        std::function<void(Node&, const Layout::Attributes&)> finish;
    };
    // Makers by element name. `finish` may be empty and is tested before it is called.
    std::map<std::string, Kind, std::less<>> kinds;
    std::function<std::string(const std::string&)> translate = [](const std::string& text) { return text; };
    bool samples = false;

    // The result is cached even if its document has no root, so a file that is added or mended
    // later is noticed only after clearCache().
    const XmlFile& file(std::string_view name) {
        auto found = files.find(name);
        if (found == files.end()) found = files.emplace(name, std::make_unique<XmlFile>(Files::locate("layouts", name))).first;
        return *found->second;
    }
    // Returns an entry of the theme: a style, a colour, or the defaults of a kind of element. Empty if there is none.
    pugi::xml_node themed(std::string_view kind, std::string_view name) {
        // The index is filled at the first question. If two entries share both tag and name, the
        // later one wins.
        if (theme.empty())
            for (pugi::xml_node entry : file("theme.xml").document.child("theme").children())
                theme[entry.name()][entry.attribute("name").value()] = entry;
        auto entries = theme.find(kind);
        if (entries == theme.end()) return {};
        auto found = entries->second.find(name);
        return found == entries->second.end() ? pugi::xml_node() : found->second;
    }
    // Entries by tag, then by their attribute `name`. They are handles into the cached theme.xml
    // and become invalid when that file is dropped.
    std::map<std::string, std::map<std::string, pugi::xml_node, std::less<>>, std::less<>> theme;
};

Reader& reader() {
    static Reader it;
    return it;
}

using Arguments = std::map<std::string, std::string, std::less<>>;

// The attributes of one XML element while it is being built. The strings it returns may belong to
// it, so a maker must copy what it wants to keep.
class Element final : public Layout::Attributes {
 public:
    Element(const XmlFile& file, pugi::xml_node xml, const Arguments& arguments) : file(file), xml(xml), arguments(arguments) {
        const char* given = xml.attribute("style").value();
        // The style itself may be an argument, as in style="$look". If that argument was not
        // given, the result is nullptr and the element goes on without a style.
        if (*given == '$') given = replaced(given);
        // A style may name another one as its `base`.
        for (std::string_view style = given ? given : ""; !style.empty(); style = defaults.back().attribute("base").value()) {
            auto found = reader().themed("style", style);
            if (!found) {
                // An unknown style ends the chain, but the styles found so far and the defaults of
                // the element's kind still apply.
                complain("no style named " + std::string(style));
                break;
            }
            defaults.push_back(found);
        }
        // Added last, because lookup takes the first match: for one attribute, a style beats its
        // base, and both beat the defaults of the kind.
        if (auto usual = reader().themed("element", xml.name())) defaults.push_back(usual);
    }

    const char* text(const char* name) const override {
        const char* given = stated(name);
        bool isEmpty = !given || !*given;
        return isEmpty && reader().samples && !std::strcmp(name, "text") ? stated("sample") : given;
    }
    void complain(const std::string& what) const override { file.complain(xml, what); }
    const pugi::xml_node& node() const { return xml; }

 private:
    const char* stated(const char* name) const {
        // An own attribute ends the search even if it is empty or names an argument that was not
        // given; the theme is then not asked. Theme values are returned as written, without
        // replacing arguments.
        if (auto own = xml.attribute(name)) return replaced(own.value());
        for (auto& entry : defaults)
            if (auto given = entry.attribute(name)) return given.value();
        return nullptr;
    }
    // Replaces arguments, as in "$title" or "item_$quality.png". Returns nullptr for a "$title" that was not given.
    const char* replaced(const char* value) const {
        const char* mark = std::strchr(value, '$');
        if (!mark) return value;
        if (mark == value) {
            // The whole rest is tried as a name first, so a value that is just one argument is
            // returned without a copy.
            auto found = arguments.find(std::string_view(value + 1));
            if (found != arguments.end()) return found->second.c_str();
            // Letters and digits alone make a plain reference, which counts as not given.
            // Something like "$a.png" goes on to the replacement below.
            if (std::all_of(value + 1, value + std::strlen(value), [](unsigned char c) { return std::isalnum(c); }))
                return nullptr;
        }
        // Callers hold pointers to several composed values at once. A list never moves its strings
        // when another is added, as a vector might.
        std::string& whole = composed.emplace_front(value);
        // A name ends at the first character that is neither letter nor digit. With quality = "3",
        // "item_$quality.png" has its mark at 5 and `end` at 13, and becomes "item_3.png". Unknown
        // names stay in the text.
        for (size_t at = 0; (at = whole.find('$', at)) != whole.npos; ++at) {
            size_t end = at + 1;
            while (end < whole.size() && std::isalnum(static_cast<unsigned char>(whole[end]))) ++end;
            auto found = arguments.find(std::string_view(whole).substr(at + 1, end - at - 1));
            if (found != arguments.end()) whole.replace(at, end - at, found->second);
        }
        return whole.c_str();
    }
    // File and arguments are only referred to, so both must outlive the element.
    const XmlFile& file;
    pugi::xml_node xml;
    const Arguments& arguments;
    std::vector<pugi::xml_node> defaults;  // theme entries for the attributes that the element lacks, the most specific first
    mutable std::forward_list<std::string> composed;
};

Label::Align alignment(std::string_view word) {
    if (word == "middle") return Label::Align::middle;
    if (word == "right") return Label::Align::right;
    return Label::Align::left;
}

Constraints::Flow flowNamed(std::string_view word) {
    if (word == "row") return Constraints::Flow::row;
    if (word == "grid") return Constraints::Flow::grid;
    return Constraints::Flow::column;
}

void dress(Sprite& sprite, const Layout::Attributes& a) {
    if (a.has("room")) sprite.fitIntoSquare(a.number("room"));
    if (a.has("picture")) sprite.setPicture(a.text("picture"));
    if (a.flag("mirrored")) sprite.setMirrored(true);
    if (a.string("hit") == "pixel") sprite.setHitByPixel(true);
}

Ref<Node> makeLabel(const Layout::Attributes& a) {
    auto label = make<Label>();
    label->setAlign(alignment(a.string("align")));
    label->setStyle(a.textStyle());
    // Between two edges, the width is known only once the node is placed. Until then a width of 1
    // stands in, because 0 would mean no limit; stretching the label later sets the real one.
    bool wide = a.has("w") || (a.has("left") && a.has("right"));
    if (wide) label->setMaxSize({a.number("w", 1), a.number("h")}, a.flag("wrap", true));
    if (a.has("text")) label->setText(a.words("text"));
    return label;
}

Ref<Node> makeButton(const Layout::Attributes& a) {
    auto button = make<Button>();
    if (a.has("picture")) button->setPicture(a.text("picture"));
    // A size without a text also styles the title, which suits a button whose text is set by code.
    if (a.has("text") || a.has("size")) {
        Label& title = button->title();
        TextStyle style = a.textStyle();
        // Replaces the fallback of .7 from textStyle(), so button titles may shrink further. A
        // stated `smallest` still counts.
        style.smallest = a.number("smallest", .55f);
        title.setStyle(style);
        if (a.flag("wrap")) title.setMaxSize({title.size().w, 0});
        title.setText(a.words("text"));
    }
    if (a.has("icon")) {
        auto icon = button->make<Sprite>(a.text("icon"));
        icon->setName("icon");
        Constraints constraints;
        constraints.middleX = a.number("iconX");
        constraints.middleY = a.number("iconY");
        icon->setConstraints(constraints);
        // The longer side becomes `iconSize`: an icon of 120 x 80 with iconSize 60 is scaled by
        // .5.
        if (a.has("iconSize")) icon->setScale(a.number("iconSize") / std::max(icon->size().w, icon->size().h));
    }
    // The event name is copied, since the attributes are gone when a tap comes. The button is
    // captured as a plain pointer because the handler belongs to that same button.
    if (a.has("click")) button->onClick([it = button.get(), event = a.string("click")] { it->tell(event); });
    if (!a.flag("enabled", true)) button->setEnabled(false);
    bool spends = a.flag("spends");
    // `once` goes before `spends`: a button with both gets the endless cooldown, yet is still
    // marked as spending.
    float cooldown = a.flag("once") ? TapPolicy::forever : spends ? TapPolicy::paid : TapPolicy::doubleClick;
    button->setTapPolicy({.continuesTo = a.string("onward"), .cooldown = cooldown, .spends = spends});
    return button;
}

template <class T>
Ref<Node> makePicture(const Layout::Attributes& a) {
    auto sprite = make<T>();
    dress(*sprite, a);
    return sprite;
}

Ref<Node> makeProgress(const Layout::Attributes& a) {
    auto bar = make<ProgressBar>();
    dress(*bar, a);
    bar->setValue(a.number("value"));
    return bar;
}

void registerBasics() {
    auto& kinds = reader().kinds;
    // Layout::registerElement() calls this function too. The entries made directly below must
    // exist before the loop registers the others, or the two functions would call each other
    // without end.
    if (!kinds.empty()) return;
    kinds["layout"] = kinds["node"] = {[](const Layout::Attributes&) { return Ref<Node>(make<Node>()); }};
    kinds["sprite"] = {makePicture<Sprite>};
    kinds["slice"] = {makePicture<NineSlice>};
    kinds["fill"] = {[](const Layout::Attributes&) { return Ref<Node>(make<ColorBox>()); }};
    kinds["label"] = {makeLabel};
    kinds["button"] = {makeButton};
    kinds["progress"] = {makeProgress};
    for (auto registerElement :
         {ScrollView::registerElement, TableView::registerElement, EditBox::registerElement, Slider::registerElement,
          AmountPicker::registerElement, CheckBox::registerElement, Tabs::registerElement, ScrollingText::registerElement,
          Timeline::registerElement, PanZoom::registerElement, Particles::registerElement, Skeleton::registerElement,
          PatternLine::registerElement, registerFrames})
        registerElement();
}

// Sets what every element can have: name, place, size and look.
void furnish(Node& node, const Element& a, std::string_view kind) {
    // Also runs on the root of a used layout, a second time, with the attributes of the `use`
    // element and an empty kind. Most settings are therefore touched only when stated.
    if (auto name = a.text("name")) node.setName(name);
    if (a.has("anchor")) {
        float x = .5f, y = .5f;
        // Numbers that are missing keep .5, so anchor="0" gives {0, .5}.
        std::sscanf(a.text("anchor"), "%f %f", &x, &y);
        node.setAnchor({x, y});
    }
    Size size = node.size();
    bool isLabel = kind == "label", isPicture = kind == "sprite" || kind == "slice" || kind == "fill" || kind == "progress";
    // A side that is not stated keeps its present size: w="250" on a node of 100 x 40 gives 250 x
    // 40. Labels are left out because makeLabel() has used these numbers as limits for the text.
    if (!isLabel && (a.has("w") || a.has("h"))) node.setSize({a.number("w", size.w), a.number("h", size.h)});
    if (a.has("scale")) node.setScale(a.number("scale"));
    if (a.has("rotation")) node.setRotation(a.number("rotation"));
    if (a.has("opacity")) node.setOpacity(a.number("opacity"));
    // Elsewhere `color` means the colour of the text, which textStyle() reads, so it must not tint
    // the node.
    if (isPicture && a.has("color")) node.setColor(a.color("color"));
    // The number is the duration of one turn and its sign the direction: spin="-4" turns by -360
    // degrees in 4.
    if (a.has("spin")) node.run(repeat([turn = a.number("spin")] { return rotateBy(std::abs(turn), turn < 0 ? -360 : 360); }));
    if (a.has("tag")) node.setTag(int(a.number("tag")));
    if (!a.flag("visible", true)) node.setVisible(false);
    if (a.flag("clip")) node.setClipping(true);
    if (a.flag("float")) node.setFloating(true);
    if (a.flag("gather")) node.setGathering(true);
    node.setPosition({a.number("x"), a.number("y")});

    // `edges` places the node in its parent; `lines` arranges the children of an inner node, if
    // there is one.
    Constraints edges, lines;
    // A distance of 0 is a real constraint, so missing edges need a special value.
    edges.left = a.number("left", unset);
    edges.right = a.number("right", unset);
    edges.top = a.number("top", unset);
    edges.bottom = a.number("bottom", unset);
    edges.middleX = a.number("cx", unset);
    edges.middleY = a.number("cy", unset);
    bool holds = false;
    for (float edge : {edges.left, edges.right, edges.top, edges.bottom, edges.middleX, edges.middleY})
        holds = holds || isSet(edge);
    // If a node keeps its children in an inner node, as a scroll view does, the inner node gets the flow.
    Node& inside = node.inside();
    // Without an inner node, place and flow share one object and are handed over in a single call.
    Constraints& constraints = &inside == &node ? edges : lines;
    if (auto flow = a.text("flow")) {
        constraints.flow = flowNamed(flow);
        constraints.gap = a.number("gap");
        // The more special attribute wins: pad="10" padX="20" padTop="5" gives {20, 5, 20, 10}.
        float pad = a.number("pad"), x = a.number("padX", pad), y = a.number("padY", pad);
        constraints.padding = {x, a.number("padTop", y), x, a.number("padBottom", y)};
        if (a.string("line") == "middle") constraints.align = .5f;
        if (a.string("line") == "end") constraints.align = 1;
        std::string fit = a.string("fit");
        constraints.fitWidth = fit.find('w') != std::string::npos;
        constraints.fitHeight = fit.find('h') != std::string::npos;
    }
    if (holds || edges.flow != Constraints::Flow::none) node.setConstraints(edges);
    if (lines.flow != Constraints::Flow::none) inside.setConstraints(lines);
}

Ref<Node> placeholder() {
    auto sign = make<Sprite>();
    sign->setPicture(Sheets::placeholder());
    return sign;
}

Ref<Node> build(const XmlFile& file, pugi::xml_node xml, const Arguments& arguments, int depth);

void buildChildren(Node& into, const XmlFile& file, pugi::xml_node xml, const Arguments& arguments, int depth) {
    for (pugi::xml_node child : xml.children()) {
        // Comments and text between the elements create nothing.
        if (child.type() != pugi::node_element) continue;
        Element a(file, child, arguments);
        if (std::string_view(child.name()) == "repeat") {
            // Each `repeat` counts in its own copy, so $n is unknown outside it, and an inner
            // `repeat` hides the outer number.
            Arguments counted = arguments;
            for (int n = 1, count = int(a.number("count")); n <= count; ++n) {
                counted["n"] = std::to_string(n);
                // The children go straight into the parent; `repeat` makes no node itself. With
                // count="3", name="slot$n" gives slot1, slot2 and slot3.
                buildChildren(into, file, child, counted, depth);
            }
        } else if (Ref<Node> node = build(file, child, arguments, depth)) into.add(node, int(a.number("z")));
    }
}

Ref<Node> build(const XmlFile& file, pugi::xml_node xml, const Arguments& arguments, int depth) {
    Element a(file, xml, arguments);
    std::string_view kind = xml.name();
    if (kind == "use") {
        // Depth grows only when a layout uses another, not with nested elements. The limit ends a
        // circle before the stack is exhausted.
        if (depth > 16) {
            a.complain("layouts use one another in a circle");
            return placeholder();
        }
        const XmlFile& used = reader().file(a.string("layout"));
        pugi::xml_node root = used.document.document_element();
        if (!root) {
            a.complain("there is no layout " + a.string("layout"));
            return placeholder();
        }
        // The root of the used layout contains default values for its arguments.
        Arguments given;
        // A root attribute with a mark, such as text="$title", asks for an argument and is no
        // default. Taking it would make the mark itself the value.
        for (auto& attribute : root.attributes())
            if (!std::strchr(attribute.value(), '$')) given[attribute.name()] = attribute.value();
        // Values are read through `a`, so marks in them are replaced by the arguments of the outer
        // layout. One that was not given leaves the root's default in place.
        for (auto& attribute : xml.attributes())
            if (const char* value = a.text(attribute.name())) given[attribute.name()] = value;
        Ref<Node> node = build(used, root, given, depth + 1);
        // Comes after the root has been built, so that name, place and size on the `use` element
        // win over those of the root.
        furnish(*node, a, "");
        Node* content = node->find("content");
        // These children are written in the outer file, so they keep its arguments and its depth.
        // They go into the node named "content" if the used layout has one, else into its root.
        buildChildren(content ? *content : *node, file, xml, arguments, depth);
        return node;
    }
    auto found = reader().kinds.find(kind);
    if (found == reader().kinds.end()) {
        a.complain("no element named " + std::string(kind));
        return placeholder();
    }
    const auto& [make, finish] = found->second;
    Ref<Node> node;
    // A maker that fails or returns nothing costs only this element and its children, not the
    // whole screen.
    if (!guard([&] { node = make(a); }) || !node) {
        a.complain("cannot create this " + std::string(kind));
        return placeholder();
    }
    furnish(*node, a, kind);
    buildChildren(node->inside(), file, xml, arguments, depth);
    if (finish) finish(*node, a);
    return node;
}

}  // namespace

std::string Layout::Attributes::string(const char* name, const char* fallback) const {
    const char* given = text(name);
    return given ? given : fallback;
}

float Layout::Attributes::number(const char* name, float fallback) const {
    const char* given = text(name);
    if (!given) return fallback;
    char* end;
    float value = std::strtof(given, &end);
    // A faulty value is reported, but the fallback is not used: "12px" gives 12, and "abc" or an
    // empty value gives 0.
    if (end == given || *end) complain(std::string(name) + "=\"" + given + "\" is no number");
    return value;
}

bool Layout::Attributes::flag(const char* name, bool fallback) const {
    const char* given = text(name);
    // Only the exact word "true" counts. Any other stated value, even "yes" or "1", is false, also
    // where the fallback is true.
    return given ? std::strcmp(given, "true") == 0 : fallback;
}

std::vector<float> Layout::Attributes::numbers(const char* name) const {
    std::vector<float> all;
    std::istringstream given(string(name));
    for (std::string word; given >> word;) {
        char* end;
        // Faulty words are reported but still take a place, so the numbers after them keep their
        // positions.
        all.push_back(std::strtof(word.c_str(), &end));
        if (*end) complain(std::string(name) + "=\"" + word + "\" is no number");
    }
    return all;
}

std::vector<Color> Layout::Attributes::colors(const char* name) const {
    std::vector<Color> all;
    std::istringstream given(string(name));
    for (std::string word; given >> word;) {
        if (word[0] != '#') {
            auto named = reader().themed("color", word);
            if (!named) {
                complain("no colour named " + word);
                // An unknown colour takes no place in the result; if it was the only one, color()
                // returns its fallback.
                continue;
            }
            word = named.attribute("value").value();
        }
        unsigned long bits = std::strtoul(word.c_str() + 1, nullptr, 16);
        // Six digits lack opacity, so a full one is appended: #ff8000 becomes ff8000ff, which is
        // {255, 128, 0, 255}.
        if (word.size() == 7) bits = bits << 8 | 0xff;
        all.push_back({uint8_t(bits >> 24), uint8_t(bits >> 16), uint8_t(bits >> 8), uint8_t(bits)});
    }
    return all;
}

Color Layout::Attributes::color(const char* name, Color fallback) const {
    auto given = colors(name);
    return given.empty() ? fallback : given.front();
}

std::string Layout::Attributes::words(const char* name) const {
    const char* given = text(name);
    return given ? reader().translate(given) : "";
}

TextStyle Layout::Attributes::textStyle() const {
    TextStyle style;
    // The fallbacks repeat the initial values of TextStyle. As each field is assigned here,
    // changing a default there does not change layouts.
    style.size = number("size", 28);
    style.bold = flag("bold");
    style.color = color("color");
    style.outline = number("outline");
    style.outlineColor = color("outlineColor", {0, 0, 0, 200});
    style.smallest = number("smallest", .7f);
    style.shadow = number("shadow");
    style.shadowColor = color("shadowColor", {0, 0, 0, 160});
    style.excerpt = flag("excerpt");
    return style;
}

Ref<Node> Layout::load(std::string_view name, Size room) {
    registerBasics();
    const XmlFile& file = reader().file(name);
    pugi::xml_node root = file.document.document_element();
    Ref<Node> node;
    if (root) {
        node = build(file, root, {}, 0);
    } else {
        // Without a root, the caller still gets a node as large as the room, with a placeholder in
        // its middle.
        node = make<Node>();
        Constraints middle;
        middle.middleX = middle.middleY = 0;
        node->add(placeholder())->setConstraints(middle);
    }
    // Only the root's own attribute is asked, not the theme. Otherwise the node is anchored at its
    // corner {0, 0}.
    if (!root.attribute("anchor")) node->setAnchor({0, 0});
    Size size = node->size();
    // Width and height are filled separately: a root with only h="330" gets the width of the room
    // and keeps its height.
    node->setSize({size.w > 0 ? size.w : room.w, size.h > 0 ? size.h : room.h});
    return node;
}

Ref<Node> Layout::load(std::string_view file) { return load(file, Stage::get().size()); }

void Layout::translateWith(std::function<std::string(const std::string&)> translate) {
    // Texts are translated while nodes are built, so this affects only later loads.
    reader().translate = std::move(translate);
}
void Layout::showSamples(bool yes) { reader().samples = yes; }
bool Layout::showsSamples() { return reader().samples; }
void Layout::registerElement(const std::string& element, std::function<Ref<Node>(const Attributes&)> make,
                             std::function<void(Node&, const Attributes&)> finish) {
    // The built-in kinds must come first. Otherwise a map filled by this call would look complete
    // and they would never be added, and a replacement for one of them could not last.
    registerBasics();
    reader().kinds[element] = {std::move(make), std::move(finish)};
}
void Layout::clearCache() {
    // Theme entries point into the cached files, so both must go together. Clearing during a load
    // would leave its elements with dangling references.
    reader().theme.clear();
    reader().files.clear();
}

}  // namespace engine

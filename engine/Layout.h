// Screens described as data: reads a `.lyt` file into nodes.
//
//     <layout>                                                  as large as the space it is loaded for
//         <use layout="dialog.lyt" title="农场"/>                another layout; its $title is replaced
//         <slice style="card" left="20" right="20" top="130" h="330">
//             <label name="levelLabel" style="heading" left="30" top="24"/>
//             <button name="upgradeBtn" style="green" text="升级" right="30" bottom="24" w="250"/>
//         </slice>
//     </layout>
//
// Edges (left, right, top, bottom) are distances to the parent's edges, cx and cy to its middle, so that one layout serves every
// window. Attributes that an element does not have itself come from the theme. See assets/layouts/README.md.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Label.h"

namespace engine {

namespace Layout {

// Creates the nodes of a layout. Errors are reported, and placeholders replace elements that cannot be created.
Ref<Node> load(std::string_view file, Size room);
Ref<Node> load(std::string_view file);  // `room`: the size of the stage

void translateWith(std::function<std::string(const std::string&)> translate);

// For previews of a layout without the code that fills it: empty texts show their attribute `sample`, and lists empty rows.
void showSamples(bool yes);
bool showsSamples();

// The attributes of an element: its own, else those of the theme.
class Attributes {
 public:
    virtual ~Attributes() = default;
    virtual const char* text(const char* name) const = 0;  // nullptr when not given
    bool has(const char* name) const { return text(name); }
    std::string string(const char* name, const char* fallback = "") const;
    float number(const char* name, float fallback = 0) const;
    bool flag(const char* name, bool fallback = false) const;
    std::string words(const char* name) const;                 // a text in the player's language
    TextStyle textStyle() const;                               // from `size`, `bold`, `color` and so on
    Color color(const char* name, Color fallback = {}) const;  // #rrggbb, #rrggbbaa or a colour of the theme
    std::vector<float> numbers(const char* name) const;        // "4 20 0"
    std::vector<Color> colors(const char* name) const;
    virtual void complain(const std::string& what) const = 0;  // reports a fault with file and line
};

// Adds a kind of element, or replaces one. `finish` runs after the element's children have been added.
void registerElement(const std::string& element, std::function<Ref<Node>(const Attributes&)> make,
                     std::function<void(Node&, const Attributes&)> finish = {});

void clearCache();  // files are read again when they are next needed

}  // namespace Layout

}  // namespace engine

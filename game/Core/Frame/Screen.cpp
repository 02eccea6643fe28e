#include "game/Core/Frame/Screen.h"

#include <algorithm>
#include <vector>

#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/TableView.h"

namespace {
// The open screens, the newest last.
std::vector<Screen*>& openScreens() {
    static auto* list = new std::vector<Screen*>;
    return *list;
}
}  // namespace

Screen::~Screen() {
    *opened = false;
    std::erase(openScreens(), this);
}

void Screen::start(std::shared_ptr<Screen> self, engine::Node& container, int z) {
    auto layer = engine::make<engine::Node>();
    layer->setAnchor({0, 0});
    layer->setSize(container.size());
    root = layer.get();
    root->keep(std::move(self));
    container.add(layer, z);
    *opened = true;
    openScreens().push_back(this);
    setup();
}

void Screen::close() {
    if (!*opened) return;
    *opened = false;
    timers.clear();
    pushes.clear();
    std::erase(openScreens(), this);
    closed();
    root->remove();
}

engine::Node& Screen::load(std::string_view layout) { return *root->add(engine::Layout::load(layout, root->size())); }

engine::Ref<engine::Node> Screen::standIn(std::string_view name, engine::Ref<engine::Node> made) {
    engine::complain(title + " finds no " + std::string(name) + " of the right kind in its layout");
    made->setVisible(false);
    root->add(made);
    return made;
}

Screen* Screen::named(std::string_view name) {
    auto& all = openScreens();
    auto found = std::find_if(all.rbegin(), all.rend(), [name](Screen* screen) { return screen->title == name; });
    return found == all.rend() ? nullptr : *found;
}

engine::Node* Screen::find(std::string_view address) {
    size_t slash = address.find('/');
    Screen* screen = named(address.substr(0, slash));
    if (!screen || slash == std::string_view::npos) return screen ? screen->root : nullptr;
    std::string_view path = address.substr(slash + 1);
    return path.find_first_of("[/") == path.npos ? screen->outlet(path) : engine::TableView::lookUp(*screen->root, path);
}

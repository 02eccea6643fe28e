#include "game/Core/Frame/Screen.h"

#include <algorithm>
#include <vector>

#include "engine/Constraints.h"
#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/TableView.h"

namespace {
std::vector<Screen*>& openScreens() {
    static auto* list = new std::vector<Screen*>;
    return *list;
}

engine::Constraints filling() {
    engine::Constraints constraints;
    constraints.left = constraints.right = constraints.top = constraints.bottom = 0;
    return constraints;
}
}  // namespace

const std::vector<Screen*>& Screen::all() { return openScreens(); }

Screen::~Screen() {
    *opened = false;
    std::erase(openScreens(), this);
}

void Screen::start(std::shared_ptr<Screen> screen, engine::Node& container, int z) {
    auto layer = engine::make<engine::Node>();
    layer->setAnchor({0, 0});
    layer->setConstraints(filling());
    container.add(layer, z);
    Screen& self = *screen;
    self.root = self.content = layer.get();
    self.root->keep(std::move(screen));
    *self.opened = true;
    openScreens().push_back(&self);
    self.frame();
    self.loaded = false;
    self.setup();
    if (!self.isOpen()) return;
    self.clock.atEndOfFrame([&self](double seconds) { self.refreshWhenDue(seconds); });
    self.refreshNow();
}

// Refreshes the screen once a second, and after answers and pushes. A hidden screen is refreshed as soon as it becomes visible.
void Screen::refreshWhenDue(double seconds) {
    constexpr double OLD = 1;
    age = root->onScreen() ? age + seconds : OLD;
    if (!root->onScreen() || (age < OLD && revision == Pushes::revision())) return;
    if (age >= OLD) age = 0;  // answers and pushes do not reset the age, so that countdowns tick evenly
    refreshNow();
}

void Screen::refreshNow() {
    revision = Pushes::revision();
    refreshFrame();
    if (loaded) refresh();
}

void Screen::raise(engine::Node& container) {
    auto& open = openScreens();
    std::rotate(std::find(open.begin(), open.end(), this), std::find(open.begin(), open.end(), this) + 1, open.end());
    container.add(root->detach(), root->z());
}

void Screen::close() {
    if (!*opened) return;
    *opened = false;
    timers.clear();
    clock.clear();
    pushes.clear();
    std::erase(openScreens(), this);
    closed();
    leave();
}

engine::Node& Screen::load(std::string_view layout) {
    loaded = true;
    engine::Node& loaded = *content->add(engine::Layout::load(layout, content->size()));
    if (!loaded.constraints() && loaded.size() == content->size()) loaded.setConstraints(filling());
    return loaded;
}

engine::Ref<engine::Node> Screen::placeholder(std::string_view name, engine::Ref<engine::Node> made) {
    engine::complain(title + " finds no " + std::string(name) + " of the right kind in its layout");
    made->setVisible(false);
    root->add(made);
    return made;
}

Screen* Screen::named(std::string_view name) {
    auto& all = openScreens();
    auto found = std::find_if(all.rbegin(), all.rend(), [name](Screen* screen) { return screen->title == name; });
    if (found != all.rend()) return *found;
    int number = name.empty() ? 0 : name.back() - '0';
    for (Screen* screen : all)
        if (screen->title == name.substr(0, name.size() - 1) && --number == 0) return screen;
    return nullptr;
}

engine::Node* Screen::find(std::string_view address) {
    size_t slash = address.find('/');
    Screen* screen = named(address.substr(0, slash));
    if (!screen || slash == std::string_view::npos) return screen ? screen->root : nullptr;
    std::string_view path = address.substr(slash + 1);
    return path.find_first_of("[/") == path.npos ? screen->outlet(path) : engine::TableView::lookUp(*screen->root, path);
}

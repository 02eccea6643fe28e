// What stands behind a screen, a dialog or a cell: it loads a layout, fills it, and is gone when its nodes are.
//
//     class PrisonPanel : public Panel {
//         void setup() override {  // builds
//             load("prisonPanel.lyt");
//             node<Button>("releaseBtn").onClick([this] { release(); });
//         }
//         void refresh() override {  // shows what is so now
//             node<Label>("countLabel").setText(std::to_string(PrisonHelper::prisoners().size()));
//         }
//     };
//     UIViewLayer::open<PrisonPanel>();
//
// `refresh` runs after `setup`, then once a second, and at the end of a frame in which an answer or a push came: as long as the
// screen can be seen, and not before it has loaded a layout. It only shows, and leaves alone what the player has typed, chosen or
// scrolled to. What is the same costs next to nothing: nodes notice it, and lists do by `updateRows` and `updateChangedRows`.
//
// Nothing needs to be undone by hand: timers and pushes are members, and what `whileOpen` wraps no longer runs once the screen is
// closed. Pages are made on `Panel` or `CommonTopPanel`, boxes on `Dialog`; a `Screen` of its own is a part of another one.
#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "engine/Button.h"
#include "engine/Label.h"
#include "game/Core/Expiring.h"
#include "game/Core/Frame/PageKey.h"
#include "game/Core/Hook.h"
#include "game/Core/ScheduleController.h"
#include "game/Request/Pushes.h"

class Screen {
 public:
    virtual ~Screen();

    // Makes the screen on `container`; it lives until it is closed or its nodes go.
    template <class T, class... Args>
    static T* open(engine::Node& container, int z, Args&&... args) {
        auto screen = make<T>(std::forward<Args>(args)...);
        start(screen, container, z);
        return screen.get();
    }
    template <class T, class... Args>
    static std::shared_ptr<T> make(Args&&... args) {
        auto kept = std::make_tuple(keep(args)...);
        auto screen = std::make_shared<T>(std::forward<Args>(args)...);
        screen->again = [kept = std::move(kept)]() -> std::shared_ptr<Screen> {
            auto construct = [](auto&&... each) { return std::make_shared<T>(std::forward<decltype(each)>(each)...); };
            return std::apply(construct, std::tuple(kept));
        };
        return screen;
    }
    static void start(std::shared_ptr<Screen> screen, engine::Node& container, int z);
    void raise(engine::Node& container);  // above all that is open, where it stands anew
    void close();
    bool isOpen() const { return *opened; }

    enum class Kind { part, panel, dialog, notice };
    virtual Kind kind() const { return Kind::part; }
    // Closes by its own buttons alone, as long as the game is not left or loaded anew, and goes along from scene to scene.
    virtual bool isPersistent() const { return false; }
    // What the bars around every page lead to, such as the chat, has nothing to do with the pages below it.
    virtual bool standsAlone() const { return false; }
    const std::string& name() const { return title; }
    engine::Node& layer() const { return *root; }

    // The node that an address such as "BuildingPanel/upgradeBtn" names, or nullptr.
    static engine::Node* find(std::string_view address);
    static Screen* named(std::string_view name);  // the newest of several; "PlayerProfilePanel2" is the second of them
    static const std::vector<Screen*>& all();     // that are open, the newest last
    PageKey key;
    std::function<std::shared_ptr<Screen>()> again;  // makes another one in the same way

 protected:
    explicit Screen(std::string name) : title(std::move(name)) {}
    virtual void frame() {}  // what stands around the content, before `setup`
    virtual void refreshFrame() {}
    virtual void setup() = 0;
    virtual void refresh() {}
    virtual void closed() {}
    virtual void leave() { root->remove(); }  // how the nodes go
    virtual engine::Node* outlet(std::string_view name) { return root->find(name); }

    virtual engine::Node& load(std::string_view layout);  // onto the content, as large as it
    void setContent(engine::Node& node) { content = &node, loaded = true; }
    // A named node of the layout; a missing one is reported and does nothing.
    template <class T = engine::Node>
    T& node(std::string_view name) {
        if (T* found = dynamic_cast<T*>(root->find(name))) return *found;
        if constexpr (std::is_default_constructible_v<T>) return *static_cast<T*>(standIn(name, engine::make<T>()).get());
        else throw std::runtime_error(title + " finds no " + std::string(name) + " of the right kind in its layout");
    }

    template <class F>
    auto whileOpen(F function) {
        return Expiring([opened = opened] { return *opened; }, std::move(function));
    }
    // ... and `holds` does
    template <class Holds, class F>
    auto whileOpen(Holds holds, F function) {
        return Expiring([opened = opened, holds = std::move(holds)] { return *opened && holds(); }, std::move(function));
    }

    template <class Signature, class F>
    void fill(Hook<Signature>& hook, F function) {  // until the screen is closed
        hook.fillWhile(opened, std::move(function));
    }

    Timers timers;
    Pushes pushes;

 private:
    template <class Arg>
    static auto keep(Arg& arg) {
        if constexpr (std::is_copy_constructible_v<std::decay_t<Arg>>) return std::decay_t<Arg>(arg);
        else return std::ref(arg);
    }
    void follow(double seconds);
    void lookAgain();
    engine::Ref<engine::Node> standIn(std::string_view name, engine::Ref<engine::Node> made);

    std::string title;
    engine::Node* root = nullptr;
    engine::Node* content = nullptr;
    std::shared_ptr<bool> opened = std::make_shared<bool>(false);
    Timers clock;
    bool loaded = false;    // its own layout, which may have waited for the server
    double age = 0;         // of what it shows, in seconds
    unsigned revision = 0;  // that it has taken in
};

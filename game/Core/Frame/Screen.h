// The code of a page, a dialog or any other part of the display: it loads a layout and fills it. It is destroyed together with
// its nodes.
//
//     class PrisonPanel : public Panel {
//         void setup() override {  // builds
//             load("prisonPanel.lyt");
//             node<Button>("releaseBtn").onClick([this] { release(); });
//         }
//         void refresh() override {  // shows the current state
//             node<Label>("countLabel").setText(std::to_string(PrisonHelper::prisoners().size()));
//         }
//     };
//     UIViewLayer::open<PrisonPanel>();
//
// `refresh` runs after `setup` and then, while the screen is visible, once a second and in each frame in which an answer or a
// push has come. It never runs before a layout is loaded. It must leave alone what the player has typed, chosen or
// scrolled to. Setting an unchanged value costs next to nothing: nodes compare it, and so do the lists' `updateRows` and
// `updateChangedRows`.
//
// Nothing needs to be undone by hand: timers and subscriptions are members, and functions wrapped in `whileOpen` do nothing once
// the screen is closed. Pages derive from `Panel` or `CommonTopPanel`, boxes from `Dialog`, all else from `Screen`.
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

    // Creates the screen on `container`. It is open until `close` is called or its nodes are destroyed.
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
    void raise(engine::Node& container);  // makes it the newest screen, in `container`
    void close();
    bool isOpen() const { return *opened; }

    enum class Kind { part, panel, dialog, notice };
    virtual Kind kind() const { return Kind::part; }
    // If true, the screen moves from scene to scene, and `CCDialogManager::clearup` does not close it.
    virtual bool isPersistent() const { return false; }
    // True for pages that open above any other page and do not belong to it, such as the chat.
    virtual bool standsAlone() const { return false; }
    const std::string& name() const { return title; }
    engine::Node& layer() const { return *root; }

    // Returns the node with an address such as "BuildingPanel/upgradeBtn", or nullptr.
    static engine::Node* find(std::string_view address);
    static Screen* named(std::string_view name);  // the newest of that name; "PlayerProfilePanel2": the second one
    static const std::vector<Screen*>& all();     // the open screens, the newest last
    PageKey key;
    std::function<std::shared_ptr<Screen>()> again;  // creates another screen from the same arguments

 protected:
    explicit Screen(std::string name) : title(std::move(name)) {}
    virtual void frame() {}  // builds what surrounds the content; called before `setup`
    virtual void refreshFrame() {}
    virtual void setup() = 0;
    virtual void refresh() {}
    virtual void closed() {}
    virtual void leave() { root->remove(); }  // overrides can add a closing animation
    virtual engine::Node* outlet(std::string_view name) { return root->find(name); }

    virtual engine::Node& load(std::string_view layout);  // adds a layout, made for the size of the content area
    void setContent(engine::Node& node) {
        content = &node;
        loaded = true;
    }
    // Returns a named node of the screen. If there is none of type `T`, reports this and returns a hidden substitute, or throws
    // if `T` needs arguments.
    template <class T = engine::Node>
    T& node(std::string_view name) {
        if (T* found = dynamic_cast<T*>(root->find(name))) return *found;
        if constexpr (std::is_default_constructible_v<T>) return *static_cast<T*>(placeholder(name, engine::make<T>()).get());
        else throw std::runtime_error(title + " finds no " + std::string(name) + " of the right kind in its layout");
    }

    template <class F>
    auto whileOpen(F function) {
        return Expiring([opened = opened] { return *opened; }, std::move(function));
    }
    // The result calls `function` only while the screen is open and `holds` returns true.
    template <class Holds, class F>
    auto whileOpen(Holds holds, F function) {
        return Expiring([opened = opened, holds = std::move(holds)] { return *opened && holds(); }, std::move(function));
    }

    template <class Signature, class F>
    void fill(Hook<Signature>& hook, F function) {  // valid until the screen closes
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
    void refreshWhenDue(double seconds);
    void refreshNow();
    engine::Ref<engine::Node> placeholder(std::string_view name, engine::Ref<engine::Node> made);

    std::string title;
    engine::Node* root = nullptr;
    engine::Node* content = nullptr;
    std::shared_ptr<bool> opened = std::make_shared<bool>(false);
    Timers clock;
    bool loaded = false;    // whether the content has a layout; some screens first wait for the server
    double age = 0;         // seconds since the last regular refresh, which runs once a second; `OLD` while hidden
    unsigned revision = 0;  // `Pushes::revision` at the last refresh
};

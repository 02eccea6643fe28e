// The subscriptions of a screen or a service to pushes. They end when this object is destroyed: a screen has it as a member; a
// service whose state is in a namespace can have a `Loaded<Pushes>`, which ends with the game data.
//
//     pushes.on(CALLBACK_TYPE::HERO, [this](const msg::HeroInfo& hero) { show(hero); });
//     pushes.on(CALLBACK_TYPE::USER_DEFENDS, [this] { refresh(); });        // callbacks may ignore the data
//
// Most handlers in Notify/ update the player's data before they call the subscribers. Callbacks of one kind run in the order of
// their registration.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <type_traits>
#include <vector>

#include "game/Request/CallbackType.h"

class Pushes {
 public:
    Pushes() = default;
    Pushes(const Pushes&) = delete;
    ~Pushes() { clear(); }

    template <class Data, class F>
    void on(CallbackType<Data> kind, F callback) {
        add(kind.id, [callback = std::move(callback)](const void* data) {
            if constexpr (std::is_invocable_v<const F&>) callback();
            else callback(*static_cast<const Data*>(data));
        });
    }
    void clear();

    // Calls the subscribers of a kind. One that is added meanwhile is first called the next time; one that is removed is skipped.
    template <class Data>
    static void tell(CallbackType<Data> kind, const Data& data) {
        run(kind.id, &data);
    }
    static void tell(CallbackType<> kind) { run(kind.id, nullptr); }

    // Increases with every push and every answer, since both may change the player's data.
    static unsigned revision() { return count; }
    static void bumpRevision() { ++count; }

 private:
    struct Entry;
    using Entries = std::vector<std::shared_ptr<Entry>>;
    using Callback = std::function<void(const void* data)>;
    static std::map<int, Entries>& registry();
    static void run(int kind, const void* data);
    void add(int kind, Callback callback);

    static inline unsigned count = 0;
    Entries entries;
};

// Global state that ends with the game data, and is created again at its next use.
//
//     Loaded<Inventory> inventory;      // until the game data is unloaded
//     Synced<Job> job;                  // also destroyed when a sync replaces all data
//
//     inventory->add(item);             // created by the first use
//
// Objects are destroyed in reverse order of creation.
#pragma once

#include <memory>

namespace State {

class Holder {
 public:
    virtual void drop() = 0;

 protected:
    explicit Holder(bool synced) : synced(synced) {}
    ~Holder();
    void built();

 private:
    friend void emptyAll(bool syncedOnly);
    bool synced;
};

void unload();  // call it before the game data is loaded again, and when the player leaves the game
void resync();  // call it before a sync replaces all data

}  // namespace State

template <class T, bool everySync = false>
class Loaded final : State::Holder {
 public:
    Loaded() : Holder(everySync) {}
    T& operator*() {
        if (!value) {
            value = std::make_unique<T>();
            built();
        }
        return *value;
    }
    T* operator->() { return &**this; }

 private:
    void drop() override { value.reset(); }
    std::unique_ptr<T> value;
};

template <class T>
using Synced = Loaded<T, true>;

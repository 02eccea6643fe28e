// State that lives as long as the game data does.
//
//     Loaded<Inventory> inventory;      // until the game data is unloaded
//     Synced<Job> job;                  // also emptied before a resync in place
//
//     inventory->add(item);             // built at its first use
//
// What was built last goes first. Nobody keeps a list of things to reset.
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

void unload();  // the game data goes: before a reload, and at the end
void resync();  // the server is about to tell everything anew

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

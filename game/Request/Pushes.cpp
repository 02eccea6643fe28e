#include "game/Request/Pushes.h"

#include "engine/Guard.h"

struct Pushes::Entry {
    int kind;
    Callback callback;
    bool gone = false;
};

// Never destroyed, because some objects unsubscribe after main has ended.
std::map<int, Pushes::Entries>& Pushes::registry() {
    static auto* it = new std::map<int, Entries>;
    return *it;
}

void Pushes::add(int kind, Callback callback) {
    entries.push_back(std::make_shared<Entry>(Entry{kind, std::move(callback)}));
    registry()[kind].push_back(entries.back());
}

void Pushes::clear() {
    for (auto& entry : entries) {
        entry->gone = true;
        std::erase(registry()[entry->kind], entry);
    }
    entries.clear();
}

void Pushes::run(int kind, const void* data) {
    bumpRevision();
    Entries running = registry()[kind];  // a copy, because callbacks open and close screens
    for (auto& entry : running)
        if (!entry->gone) engine::guard(entry->callback, data);
}

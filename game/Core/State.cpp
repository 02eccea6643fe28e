#include "game/Core/State.h"

#include <algorithm>
#include <vector>

namespace State {

namespace {
// In order of creation. Never destroyed, because statics of other files still unregister at exit.
std::vector<Holder*>& alive() {
    static auto* list = new std::vector<Holder*>;
    return *list;
}
}  // namespace

void Holder::built() { alive().push_back(this); }
Holder::~Holder() { std::erase(alive(), this); }

void emptyAll(bool syncedOnly) {
    for (size_t i = alive().size(); i-- > 0;) {
        Holder* holder = alive()[i];
        if (syncedOnly && !holder->synced) continue;
        alive().erase(alive().begin() + long(i));
        holder->drop();
        i = std::min(i, alive().size());  // `drop` may have removed others from the list
    }
}

void unload() { emptyAll(false); }
void resync() { emptyAll(true); }

}  // namespace State

/*
 * Collects the registered services, sorted by `Order`, and starts them one after another with the
 * sync message.
 */
#include "game/Data/LoadFunction.h"

#include <map>

#include "engine/Guard.h"
#include "game/Request/RequestHelper.h"

namespace {

struct Entry {
    LoadFunction::Start start;
    bool everySync;
};
// The static map is created on first use, so global objects in other source files can register in
// any order of initialization.
std::multimap<LoadFunction::Order, Entry>& entries() {
    static std::multimap<LoadFunction::Order, Entry> all;
    return all;
}

}  // namespace

LoadFunction::LoadFunction(Order order, Start start, bool everySync) { entries().insert({order, {std::move(start), everySync}}); }

// If a service throws an exception, the others start nevertheless.
void LoadFunction::run(const msg::SyncDateResp& resp, bool onlyEverySync) {
    RequestHelper::RetryScope retry;
    for (auto& [order, entry] : entries())
        if (entry.everySync || !onlyEverySync) engine::guard(entry.start, resp);
}

/*
 * Collects the entries that other files register, finds them by name, and decides whether one is
 * shown and what a tap does.
 */
#include "game/GameLayer/HudEntries.h"

#include <stdexcept>

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/BuildingDataHelper.h"

namespace {

// A static inside a function is created on first use, so registrations in other files work in
// whatever order their globals are initialized.
std::vector<HudEntry>& entered() {
    static std::vector<HudEntry> all;
    return all;
}

}  // namespace

HudEntry::Registration::Registration(const HudEntry& entry) { entered().push_back(entry); }

const std::vector<HudEntry>& hudEntries() { return entered(); }

const HudEntry& hudEntry(std::string_view name) {
    for (const HudEntry& entry : hudEntries())
        if (entry.name == name) return entry;
    throw std::logic_error("the main screen has no entry named " + std::string(name));
}

bool HudEntry::isShown() const {
    // An entry with a refusal stays visible below its level, so that the tap can explain what is
    // missing.
    return (refusal || BuildingDataHelper::getCCLevel() >= level) && (!shown || shown()) && (!text || !text().empty());
}

void HudEntry::tap() const {
    if (refusal && BuildingDataHelper::getCCLevel() < level) return commonDialog2(GetLanByKey("提示"), GetLanByKey(refusal));
    if (logged) LogProxy::sendLog(log, {{logged, 1}});
    open();
}

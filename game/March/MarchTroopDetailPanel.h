// Who marches in one of the player's marches: the commander, and the troops kind by kind.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "rules/Resources.h"

struct MarchKey;

class MarchTroopDetailPanel : public Dialog {
 public:
    MarchTroopDetailPanel(bool withCommander, std::vector<rules::Amount> troops)
        : Dialog("MarchTroopDetailPanel"), withCommander(withCommander), troops(std::move(troops)) {}
    static void open(const MarchKey& key);  // nothing when it is gone

 private:
    void setup() override;
    void addTitle(const char* title);
    void addLine(const std::string& name, const std::string& value);

    const bool withCommander;
    const std::vector<rules::Amount> troops;
};

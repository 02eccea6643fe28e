// Lists the commander and the troops of one of the player's marches.
#pragma once

#include <optional>
#include <vector>

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTroop.h"
#include "rules/Resources.h"

class MarchTroopDetailPanel : public Dialog {
 public:
    explicit MarchTroopDetailPanel(const MarchKey& key) : Dialog("MarchTroopDetailPanel"), key(key) {}
    static void open(const MarchKey& key);  // does nothing if the march is over

 private:
    void setup() override;
    void refresh() override;
    void addTitle(const char* title);
    void addLine(const std::string& picture, const std::string& name, const std::string& value);

    const MarchKey key;
    std::optional<std::vector<rules::Amount>> shown;
};

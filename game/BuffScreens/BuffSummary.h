// Dialogs with the totals of the player's buffs, as of their opening; one line for each effect.
//
//     UIViewLayer::open<ProfileBuffPanel>();
#pragma once

#include "game/Common/StatLines.h"
#include "game/Core/Frame/Dialog.h"

class BuffSummary : public Dialog {
 protected:
    using Dialog::Dialog;
    void show(const std::string& header, const rules::Table<rules::InforTab>& sections,
              const rules::Table<rules::InforLine>& lines, const StatOf& valueOf);
};

// The buffs of the commander alone: skills, equipment, and the medals in it.
class CommanderBuffPanel : public BuffSummary {
 public:
    CommanderBuffPanel() : BuffSummary("CommanderBuffPanel") {}

 private:
    void setup() override;
};

// The buffs of all sources, and the capacities that they raise.
class ProfileBuffPanel : public BuffSummary {
 public:
    ProfileBuffPanel() : BuffSummary("ProfileBuffPanel") {}

 private:
    void setup() override;
};

// What the buffs add up to at the moment the dialog opens, one line an effect.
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

// Only what the commander brings: his skills, what he wears and the medals in it.
class CommanderBuffPanel : public BuffSummary {
 public:
    CommanderBuffPanel() : BuffSummary("CommanderBuffPanel") {}

 private:
    void setup() override;
};

// All sources, and the capacities that they raise.
class ProfileBuffPanel : public BuffSummary {
 public:
    ProfileBuffPanel() : BuffSummary("ProfileBuffPanel") {}

 private:
    void setup() override;
};

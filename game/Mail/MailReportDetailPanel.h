// The details of a battle report: survivors and losses by player and kind of unit. Against rebels, only the player's side.
#pragma once

#include <array>

#include "game/Core/Frame/Dialog.h"
#include "game/Core/LooseJson.h"
#include "rules/Troops.h"

class MailReportDetailPanel : public Dialog {
 public:
    MailReportDetailPanel(LooseJson report, bool againstRebels)
        : Dialog(againstRebels ? "MailBebelReportDetailPanel" : "MailReportDetailPanel"),
          report(std::move(report)),
          againstRebels(againstRebels) {}

 private:
    struct Row {
        const char* layout;
        std::vector<std::pair<const char*, std::string>> texts{};
        const char* hidden = nullptr;
        std::string troopIcon{};
    };
    void setup() override;
    void addSide(bool attacker);
    void addUnits(const std::string& title, const rules::Table<rules::UnitKind>& table, LooseJson survived, LooseJson fallen);

    LooseJson report;
    bool againstRebels;
    std::vector<Row> rows;
};

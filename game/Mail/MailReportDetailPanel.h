// The details of a battle report: for each player and kind of unit, how many survived and how many were lost. After a battle with
// rebels, only the player's own side.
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
    };
    void setup() override;
    void addSide(bool attacker);
    void addUnits(const std::string& title, const rules::Table<rules::UnitKind>& table, LooseJson survived, LooseJson fallen);

    LooseJson report;
    bool againstRebels;
    std::vector<Row> rows;
};

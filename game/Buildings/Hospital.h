// The page of a maintenance center: the wounded by kind, the choice among them with its cost, and the repair that runs. It
// begins with nobody chosen.
#pragma once

#include <vector>

#include "game/BuildingsHelper/QueuePage.h"

class HospitalPanel : public QueuePage {
 public:
    explicit HospitalPanel(int posId);

 private:
    void setup() override;
    void refresh() override;
    std::string jobText() const override;
    void cancel() override;

    void showChoice();
    void showWounded();
    void choose(int type);
    void healTroop(bool instant);

    std::vector<int> shown;  // the kinds that have a cell
};

// The page of a maintenance center: the wounded by kind, the selection with its costs, and the running repair. Nothing is
// selected when the page opens.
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

    std::vector<int> shown;  // kinds of troops that have a cell
};

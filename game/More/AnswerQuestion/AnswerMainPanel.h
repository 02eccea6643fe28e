// The quiz itself: one question after the other, each with its countdown and its result, beside the best three. What it shows
// follows from the contest's state, so the player may leave and come back.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class AnswerMainPanel : public CommonTopPanel {
 public:
    AnswerMainPanel();
    static void open();  // or says that it is not the time

 private:
    void setup() override;
    void update();
    void answer(int choice);
    void askWhereItStands();
    void showQuestion();
    void showPlaces();
    void finish();
    void showOutlook();  // on the reward
    engine::Button& row(int index);

    int64_t shownPoints = 0;
    double waitsUntil = 0;  // for an answer, or with another try after a refusal
    bool finished = false;
};

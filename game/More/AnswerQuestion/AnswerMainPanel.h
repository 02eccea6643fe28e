// The page of the quiz: one question after the other, with a countdown and a result, and the three best players. It only shows
// the state of AnswerDataHelper, so the player may leave and come back.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class AnswerMainPanel : public CommonTopPanel {
 public:
    AnswerMainPanel();
    static void open();  // joins the quiz if necessary, and opens the page; or says that no quiz is running

 private:
    void setup() override;
    void update();
    void answer(int choice);
    void requestStatus();
    void showQuestion();
    void showPlaces();
    void finish();
    void showOutlook();  // says when the reward comes, or that there is none
    engine::Button& row(int index);

    int64_t shownPoints = 0;
    double waitsUntil = 0;  // no answer is sent before this time: a request is pending, or has failed
    bool finished = false;
};

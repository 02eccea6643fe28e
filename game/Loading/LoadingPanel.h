// The spinner over a page, a dialog or the scene while a request waits for its answer. It blocks touches as its LoadingMode says.
// It appears after a short delay, so that fast answers show no spinner.
//
// With HOLD_PAGE and ONLY_SPINNER, it belongs to the page or dialog that is topmost after the tap has been handled, and closes
// with it: a player who leaves the page need not wait for the answer.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "game/Request/RequestHelper.h"

class LoadingPanel : public Screen {
 public:
    static constexpr float timeout = 75;  // seconds

    explicit LoadingPanel(RequestHelper::LoadingMode mode) : Screen("LoadingPanel"), mode(mode) {}
    static void start();  // from now on, requests open and close their spinners

 private:
    void setup() override;
    void attachToTop();
    void setReconnecting(bool yes);

    RequestHelper::LoadingMode mode;
    class Cover;
    Cover* cover = nullptr;
};

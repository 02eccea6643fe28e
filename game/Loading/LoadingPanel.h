// What lies over a page, a dialog or the scene while a request waits for its answer: it keeps touches from what is below, as its
// mode says, and shows that something is under way. An answer that comes at once leaves no time to see it.
//
// It stands on whatever is on top once the tap that led to the request has been dealt with, and goes with that: who leaves a page
// need not wait for its answer.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "game/Request/RequestHelper.h"

class LoadingPanel : public Screen {
 public:
    static constexpr float timeout = 75;  // seconds

    explicit LoadingPanel(RequestHelper::LoadingMode mode) : Screen("LoadingPanel"), mode(mode) {}
    static void start();  // every request has its own from now on

 private:
    void setup() override;
    void settle();
    void setReconnecting(bool yes);

    RequestHelper::LoadingMode mode;
    class Cover;
    Cover* cover = nullptr;
};

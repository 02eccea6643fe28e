// What lies over the scene while a request waits for its answer: it keeps touches from the screens below, as its mode says, and
// shows that something is under way. An answer that comes at once leaves no time to see it.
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
    void setReconnecting(bool yes);

    RequestHelper::LoadingMode mode;
};

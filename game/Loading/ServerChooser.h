// With `--server choose`, lets the developer pick login server and language before the game begins.
#pragma once

#include <functional>

#include "game/Core/Frame/Screen.h"

class ServerChooser : public Screen {
 public:
    explicit ServerChooser(std::function<void()> done) : Screen("ServerChooser"), done(std::move(done)) {}
    static void start(std::function<void()> done);  // calls `done` when the developer has chosen an address

 private:
    void setup() override;
    void choose(const std::string& ip);

    std::function<void()> done;
    std::string typed;
};

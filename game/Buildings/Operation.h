// The building requests, and what their answers do to the player's city.
#pragma once

#include <functional>

namespace Operation {

int upgrade(int posId, std::function<void()> onView = {});

}  // namespace Operation

// Registers screens that a scenario can open directly, with the command `open NAME`. A player would need many taps to reach them,
// or cannot reach them at all. The .cpp files in this folder register screens like this:
//
//     const Demo levelPack{"levelPack", PurchaseEventPanel::open};
#pragma once

#include <functional>
#include <map>
#include <string>

std::map<std::string, std::function<void()>>& demos();

struct Demo {
    Demo(const std::string& name, std::function<void()> show) { demos()[name] = std::move(show); }
};
